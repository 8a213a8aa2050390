// The bosses that the clan has defeated in a period, lap by lap. What comes after the last one is asked for when that
// one is seen.
#pragma once

#include "modes/clan_battle/DamageHistory.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUIButton;
class CustomUILabel;
class UITexture;

struct SubjugationInfo {
    int LapCount = 0;
    ::BossHistory BossHistory;   // of nobody: the lap's title
};

class PartsClanBattleSubjugationPlate final : public CustomUIScrollContentObject {
public:
    static constexpr int LAP_COUNT_TITLE_HEIGHT = 40, SUBJUGATION_INFO_HEIGHT = 132;

    void Initialize(const SubjugationInfo& info, Action<const SubjugationInfo&> onTap);
    void Fields(FieldList& list) override;

private:
    void ShowThumbnail(const BossHistory& boss);

    Ref<SceneObject> lapCount, subjugationInfo;   // one of the two
    Ref<CustomUILabel> lapCountLabel, bossNameLabel, clearTimeLabel;
    Ref<CustomUIButton> button;
    Ref<UITexture> bossThumbNail;
};

class PartsClanBattleSubjugationScrollController final : public CustomUIScrollContentController {
public:
    void Initialize(const List<BossHistory>& historyList, Action<const SubjugationInfo&> onTap, Action<int> onNextPage);
    void AddList(int page, const List<BossHistory>& historyList);

private:
    void Add(const List<BossHistory>& historyList);
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    Dictionary<int, List<BossHistory>> infoDictionary;   // by lap, as the laps have come
    List<SubjugationInfo> plateList;
    List<int> sizeList;
    Action<const SubjugationInfo&> platePushCallback;
    Action<int> requestNextPageCallback;
    int lastRequestPageCount = 0;
    int requestedRows = 0;   // with so many the next page was asked for
};
