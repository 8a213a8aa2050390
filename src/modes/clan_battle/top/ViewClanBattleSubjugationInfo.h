// The bosses that the clan has defeated, period by period. A tap tells who has done how much.
#pragma once

#include "modes/clan_battle/DamageHistory.h"
#include "ui/screen/ViewBase.h"

class CustomUIButton;
class PartsClanBattlePeriodTab;
class PartsClanBattleSubjugationScrollController;

class ViewClanBattleSubjugationInfo final : public ViewBase {
public:
    void StartView() override;
    void FinishFadeIn() override;
    void FinishView() override { callbackFinishView(); }
    void OnBackKey() override;
    void Fields(FieldList& list) override;

private:
    void requestClanBattleBossHistory(int page);
    void Show(int page, const List<BossHistory>& bosses);
    void changePeriod(int period);

    Ref<CustomUIButton> howToButton, helpButton;
    Ref<PartsClanBattlePeriodTab> clanBattlePeriodTab;
    Ref<SceneObject> alertObject;   // nothing has fallen yet
    Ref<PartsClanBattleSubjugationScrollController> scrollController;

    int viewPeriod = 1;
    bool isAllDataFetched = false;
};
