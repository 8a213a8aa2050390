// What the player reads of a boss before he fights it, or rehearses: how much life it has left, what it gives, and how
// many tries he has.
#pragma once

#include "modes/quest/detail/PartsQuestDetailBase.h"
#include "outgame/item/ItemIconRow.h"

class PartsClanBattleCPGauge;
class TabObject;
class UIPanel;
class UIProgressBar;
class UISprite;
class UnitSkeletonController;
struct BossInfo;
enum class eTextId : int;
namespace Master {
struct ClanBattleBossGroup;
}

struct ClanBattleDetailData {
    int LapNum = 0;
    Shared<::BossInfo> BossInfo;
    Ref<const Master::ClanBattleBossGroup> BossGroup;
    bool IsAlreadyDead = false;
    bool IsUnrelease = false;   // others come before it
};

class PartsClanBattleQuestDetail final : public PartsQuestDetailBase {
public:
    void Settings(int questId, const QuestDetailCallbacks& given) override;   // then the data
    void SetClanBattleDetailData(const ClanBattleDetailData& data);

    void StartShow() override;
    void StartHide() override;
    void SetDepth(int depth) override;
    void Fields(FieldList& list) override;

private:
    void Init() override;
    void Update() override;
    void onEditButton() override;

    bool IsRehearsal() const;
    int ShownHp() const;   // a fallen boss stands up for rehearsals
    bool canFreeRehearsalChallenge() const;

    void onClickTab(int tab);
    void ShowTab();
    void updateBossInfo();
    void updateBossDisplay();
    void createEnemyUnit();
    void ShowSeason();
    void settingEditButton();
    void SetEditButton(eTextId whyNot);   // NONE: he can fight
    void updateRecentlyAttackMemberLabel();
    void ShowRewards();
    void DisableReload();
    void onClickReload();
    void onClickDamageReport();

    Ref<CustomUILabel> priodEndTimeLabel, challengeCountLabel;
    Ref<CustomUIButton> damageReportButton, rankingRewardButton, cpInfoButton, detailButton, reloadButton;
    Ref<CustomUILabel> recentlyAttackMemberLabel;
    Ref<TabObject> battleTypeTab;
    Ref<CustomUILabel> alertProduction;
    Ref<SceneObject> alertRehearsal, rehearsalLabelParent;   // notes on either tab
    Ref<CustomUILabel> alertRehearsalLabel, rehearsalAlartLabel;
    Ref<CustomUILabel> scoreLabel, carryOverLabel;
    Ref<SceneObject> rewardParent;
    Ref<UIProgressBar> bossHpSlider;
    Ref<CustomUILabel> bossHpLabel, bossNameLabel, bossLevelLabel;
    Ref<SceneObject> cpGaugeNode, bossParent;
    Ref<UIPanel> overUIParent;   // before the boss

    ItemIconRow rewardIcons;
    Ref<UnitSkeletonController> bossUnitSkeletonCtrl;
    Ref<PartsClanBattleCPGauge> partsClanBattleCPGauge;
    ClanBattleDetailData data;
    int currentHp = 0;   // as the server has told last
    int bossDepth = 0;
    float reloadDisabledTime = 0;
    bool needsMorePoints = false;   // the way leads to quests then
};

namespace Dialogs {

void OpenClanBattleQuestDetail(const ClanBattleDetailData& data, Action<> onChallenge, Action<> onClosed);

}
