// How the clans stand in the battle that is on.
#pragma once

#include "ui/screen/ViewBase.h"

class ClanBattleRankingPanel;
class CustomUIButton;

class ViewClanBattleRanking final : public ViewBase {
public:
    void StartView() override;
    void FinishFadeIn() override;
    void FinishView() override { callbackFinishView(); }
    void OnBackKey() override;
    void Fields(FieldList& list) override;

private:
    void Begin();

    Ref<ClanBattleRankingPanel> rankings;
    Ref<CustomUIButton> howToButton, helpButton, lastMonthButton;
};
