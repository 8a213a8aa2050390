// The clan's battle: its bosses on their map, the player's tries, and who has hit them last. When he comes back he
// first sees what has fallen meanwhile, and what that brings him (ClanBattleNews.cpp).
#pragma once

#include "ui/screen/ViewBase.h"

class CustomUIButton;
class CustomUILabel;
class ParticleSystem;
class PartsClanBattleCPGauge;
class PartsClanBattleLog;
class PartsClanBattleMap;
struct ClanBattleRewardEffectData;

class ViewClanBattleTop final : public ViewBase {
public:
    void StartView() override;
    void FinishFadeIn() override;
    void FinishView() override;
    void Fields(FieldList& list) override;

private:
    void Begin();
    void LoadMap();
    void setClanTopButtons();
    void setClanTopLabels();
    void ShowPeriod();
    void ShowRank();
    void OnClanButton();
    void OnDisabledChallengeCount();
    void updateView();   // the server is asked anew
    void Reload();

    // What he is told, one after the other
    void openNoticeInfoDialog(Action<> finish);
    void TellNews();
    void rewardEffectProcces();
    Routine ShowCompletedLap();
    Routine ShowFall(int orderNum, bool isLapComplete);
    Routine PlayClearEffect();
    Routine WaitForDialogs();
    void ShowRewards(Action<> callback);
    void openMonsterLevelUp(Action<> callback);
    void openCarryOverDialog(Action<> callback);

    Ref<SceneObject> mapNode, logNode;
    Ref<CustomUILabel> periodTitleLabel, lapLabel, rankingLabel;
    Ref<CustomUILabel> challengeCountLabel, carryOverLabel;
    Ref<SceneObject> cpGaugeNode;
    Ref<CustomUIButton> challengeCountButton, rankingButton, subjugationInfoButton, gotoMyLogButton, shopButon,
        clanButton, howToButton, helpButton;
    Ref<SceneObject> noMapLabel, pauseNode;   // instead of bosses, over those that rest
    Ref<CustomUILabel> nextPeriodLabel;       // when they fight again
    Ref<ParticleSystem> sleep;

    Ref<PartsClanBattleMap> partsClanBattleMap;
    Ref<PartsClanBattleLog> partsClanBattleLog;
    Ref<PartsClanBattleCPGauge> partsClanBattleCPGauge;
    Shared<ClanBattleRewardEffectData> oldestRewardEffectData;   // empty: nothing has fallen
    bool isInIntervalTerm = false;
    bool isFirstVisit = false;       // a tutorial comes before all else
    bool isTapClanButton = false;    // what is known of the clan is kept then
};
