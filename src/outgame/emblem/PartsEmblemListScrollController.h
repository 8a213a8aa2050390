// A list of emblems, as the emblem screen and the choice for the profile card show it. Those that the player owns since
// the last list are marked as new, once.
#pragma once

#include "data/master/emblem/MasterEmblemData.h"
#include "outgame/emblem/SortDefine.h"
#include "ui/widget/CustomUIScrollContentController.h"

class PartsEmblemListScrollController final : public CustomUIScrollContentController {
public:
    using Emblems = List<MasterEmblemData::Row>;

    void InitEmblemList(const Emblems& allEmblemList, const List<int>& releaseEmblemList, int currentId, int selectedId,
                        SortDefine::eSortOrder order, SortDefine::eSortFilterType filter,
                        Action<int> onClickEmblemCallback);

    void OrderSort(SortDefine::eSortOrder order);
    void SetSort(SortDefine::eSortFilterType filter);
    void OpenSortFilterDialog(Action<SortDefine::eSortFilterType> callback);
    void SwitchSortOrder(const Action<SortDefine::eSortOrder>& callback);

    // Emblems of the chosen kind stand together at one end; none is left out.
    static void Sort(Emblems& emblems, SortDefine::eSortOrder order, SortDefine::eSortFilterType filter);

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;
    void MarkNewEmblems();
    void onClickEmblem(int emblemId);

    Emblems allEmblemList;
    List<int> releaseEmblemList, newAppearEmblemIdList;
    int currentId = -1, selectedId = -1;
    SortDefine::eSortFilterType sortFilterType = SortDefine::eSortFilterType::NONE;
    SortDefine::eSortOrder sortOrder = SortDefine::eSortOrder::ASC;
    Action<int> onClickEmblemCallback;
};
