// The list of an arena's past fights, attacks and defences, the newest first.
#pragma once

#include "modes/arena/ArenaHistoryRecords.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUIButton;
class CustomUILabel;
class PartsEmblemAndUserInfo;
class UISprite;
class UnitIcon;

class ParamDialogArenaBattleHistory final : public ParamDialogCommonAbstract {
public:
    explicit ParamDialogArenaBattleHistory(bool isGrand);

    const bool IsGrand;
    List<Shared<GrandArenaHistoryInfo>> HistoryList;   // those of the other arena have no numbers of battles
    int LastFight = 0;                                 // that the player has looked at; 0: the list begins at its top
    Action<int> OnPushDetailButton;                    // these get the fight's log id
    Action<int> OnPushDamageRankButton;                // null: a fight has several reports
};

class PartsArenaBattleHistoryList final : public CustomUIScrollContentObject {
public:
    void InitParam(const GrandArenaHistoryInfo& historyInfo, const ParamDialogArenaBattleHistory& dialog);
    void Fields(FieldList& list) override;

private:
    void ShowOpponent(const OpponentUser& opponent);
    void SetUpButton(Ref<CustomUIButton> button, const Action<int>& onPush, const GrandArenaHistoryInfo& historyInfo);

    Ref<UISprite> mark;
    Ref<CustomUILabel> markLabel, challenge, battleTime;
    Ref<SceneObject> favoriteIconParent;
    Ref<PartsEmblemAndUserInfo> opponentInfo;
    Ref<CustomUILabel> power;
    Ref<CustomUILabel> battles;   // in the grand arena: won and lost ones
    Ref<CustomUIButton> detailButton, damageRankButton;

    Ref<UnitIcon> favoriteIcon;
};

class PartsArenaBattleHistoryListController final : public CustomUIScrollContentController {
public:
    void HistoryListCreate(Shared<ParamDialogArenaBattleHistory> dialog);

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    Shared<ParamDialogArenaBattleHistory> param;
};

class PartsDialogArenaBattleHistory final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> given) override;
    void SetDepth(int depth) override { historyList->SetSortOrder(depth + 1); }
    void Fields(FieldList& list) override;

private:
    Ref<PartsArenaBattleHistoryListController> historyList;
    Ref<SceneObject> emptyLabel;
};
