// Who has done most to the boss of the world raid: at the left the player, at the right the others, of all players or of his
// clan.
#pragma once

#include "modes/sekai/ranking/PartsGlobalRaidRankingHub.h"
#include "ui/screen/ViewBase.h"

class CustomUIButton;
class CustomUILabel;
class PartsGlobalRaidRankingEmblem;
class TabObject;

class ViewGlobalRaidRanking final : public ViewBase {
public:
    void StartView() override;
    void FinishFadeIn() override;
    void FinishView() override { callbackFinishView(); }
    void Fields(FieldList& list) override;

private:
    using eRankingType = GlobalRaidDefine::eRankingType;

    void ConnectButtons();
    void Ask(bool isMyRank, Action<> then = nullptr);
    void onReceiveRankInfo(int rank, int64_t damage);
    void ShowParticles();

    Ref<CustomUIButton> howToButton, helpButton, rankRewardButton, myRankButton;
    Ref<TabObject> rankingKindTab;
    Ref<SceneObject> unitIconParent;
    Ref<CustomUILabel> userNameLabel, damageLabel, powewrLabel;
    Ref<PartsGlobalRaidRankingEmblem> partsEmblem;
    Ref<PartsGlobalRaidRankingHub> partsRankingHub;

    eRankingType rankingType = eRankingType::WHOLE;
    int rank = 0;   // 0: none
    bool isFadeInEnd = false;
};
