/*
 * Keeps the emblems of a list in order and fills the scrolled plates from them. InitEmblemList
 * stores the state, marks new emblems and ends in OrderSort, which sorts, rebuilds the plates and
 * saves the order. A changed filter or direction goes through OrderSort again. A tap merely moves
 * the frame on existing plates and tells the owner.
 */
#include "outgame/emblem/PartsEmblemListScrollController.h"

#include "outgame/emblem/EmblemDialogs.h"
#include "outgame/emblem/PartsEmblemContent.h"
#include "player/SaveDataManager.h"
#include "resource/ResourceId.h"
#include "ui/unit/PartsOrderButton.h"

#include <tuple>

using SortDefine::eSortFilterType, SortDefine::eSortOrder;

void PartsEmblemListScrollController::InitEmblemList(const Emblems& emblems, const List<int>& owned, int current,
                                                     int selected, eSortOrder order, eSortFilterType filter,
                                                     Action<int> callback)
{
    allEmblemList = emblems;
    releaseEmblemList = owned;
    currentId = current;
    selectedId = selected;
    sortFilterType = filter;
    onClickEmblemCallback = std::move(callback);
    // Must precede OrderSort, since the plates look up their new mark in newAppearEmblemIdList.
    MarkNewEmblems();
    OrderSort(order);
}

void PartsEmblemListScrollController::MarkNewEmblems()
{
    auto save = SaveDataManager::Instance();
    List<int> seen = save->EmblemNewAppeared();
    bool hasNew = false;
    for (int id : releaseEmblemList)
        if (seen.AddIfNoContains(id)) {
            // The list isn't emptied here, so marks outlast another InitEmblemList on this
            // controller, although the id is saved as seen at once.
            newAppearEmblemIdList.Add(id);
            hasNew = true;
        }
    if (!hasNew)
        return;
    save->SetEmblemNewAppeared(seen);
    save->Save();
}

void PartsEmblemListScrollController::Sort(Emblems& emblems, eSortOrder order, eSortFilterType filter)
{
    bool isAscending = order == eSortOrder::ASC;
    // The first key puts the chosen kind last when ascending and first when descending. With ARENA
    // (5) chosen, types 1, 5, 9 become 1, 9, 5 ascending and 5, 9, 1 descending. Within a type,
    // disp_oder rises both ways.
    auto place = [&](const MasterEmblemData::Row& emblem) {
        bool isChosen = filter != eSortFilterType::NONE && emblem->type == static_cast<int>(filter);
        return std::tuple(isChosen == isAscending, isAscending ? emblem->type : -emblem->type, emblem->disp_oder);
    };
    emblems.Sort([&](const auto& a, const auto& b) { return place(a) < place(b); });
}

void PartsEmblemListScrollController::OrderSort(eSortOrder order)
{
    sortOrder = order;
    Sort(allEmblemList, order, sortFilterType);
    Create(eResourceId::SCROLL_ITEM_PARTS_EMBLEM_PLATE, allEmblemList.Count(), true);
    auto save = SaveDataManager::Instance();
    save->SetEmblemListSortOrder(static_cast<int>(order));
    save->Save();
}

void PartsEmblemListScrollController::SetSort(eSortFilterType filter)
{
    // Unlike the order, the filter isn't saved here; that is left to the owner's callback.
    sortFilterType = filter;
    OrderSort(sortOrder);
}

void PartsEmblemListScrollController::OpenSortFilterDialog(Action<eSortFilterType> callback)
{
    Dialogs::OpenSortDialog(sortFilterType,
                            Bind(this,
                                 [this, callback](eSortFilterType filter) {
                                     SetSort(filter);
                                     callback(filter);
                                 }),
                            true);
}

void PartsEmblemListScrollController::SwitchSortOrder(const Action<eSortOrder>& callback)
{
    eSortOrder order = UnitSort::Opposite(sortOrder);
    callback(order);
    OrderSort(order);
}

void PartsEmblemListScrollController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsEmblemContent>(
        contents, dataIndex, allEmblemList.Count(), [this](PartsEmblemContent& plate, int index) {
            // dataIndex counts places in the sorted list, so sorting must be followed by Create.
            int id = allEmblemList[index]->emblem_id;
            plate.Initialize(id,
                             {.isRelease = releaseEmblemList.Contains(id),
                              .isCurrent = id == currentId,
                              .isSelected = id == selectedId,
                              .isNewAppear = newAppearEmblemIdList.Contains(id)},
                             Bind(this, &PartsEmblemListScrollController::onClickEmblem));
        });
}

void PartsEmblemListScrollController::onClickEmblem(int emblemId)
{
    // Plates filled later take their frame from selectedId; those that exist already are updated
    // in the loop.
    selectedId = emblemId;
    for (const auto& [plate, contents] : CurUIScrollContent()->ContentDic())
        for (const auto& content : contents)
            dynamic_cast<PartsEmblemContent&>(*content).ChangeSelectedEmblem(emblemId);
    onClickEmblemCallback(emblemId);
}
