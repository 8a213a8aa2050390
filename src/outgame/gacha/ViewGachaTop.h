// The gacha: a tab for each that is open, what it offers, and the buttons that draw from it.
#pragma once

#include "core/time/TimeUtil.h"
#include "rules/GachaPull.h"
#include "ui/screen/ViewBase.h"

class CustomUIButton;
class CustomUILabel;
class PartsGachaButton;
class PartsViewGachaTopOneShotGacha;
class TabObject;

class ViewGachaTop final : public ViewBase {
public:
    // What the player has to pay with
    struct PartsGachaHaveInfo {
        void Fields(FieldList& list);

        Ref<SceneObject> MultiPullTicketObject, SinglePullTicketObject, JewelObject, CeilingPointObject;
        Ref<CustomUILabel> MultiPullTicketNumLabel, SinglePullTicketNumLabel, FreeJewelNumLabel, OnerousJewelNumLabel,
            CeilingPointLabel;
    };

    void StartView() override;
    void FinishFadeIn() override;
    void FinishView() override;
    void NotifyChangeUserGameCurrency() override { Refresh(); }
    void NotifyChangeJewel() override { Refresh(); }

    void Fields(FieldList& list) override;

private:
    void Init() override;
    void startSlideOut() override;

    void initialize();   // once the server has told what there is
    void SetTabs();
    void Refresh();
    void onClickGachaTab(int selectTab);
    void setGachaInfo();
    void setExplainText();
    void setUserHaveInfo();
    void setBadges();
    void setBackGroundMovie();
    Routine ChangeMovie();

    // The free draws, which come back at some times of the day
    void setNormalGachaParameters();
    void StartNormalGachaTimer(bool bringsDraws);
    Routine Restart();

    void onClickGachaPullButton(const GachaPullParameter& pull);
    void startBuyGoldGacha();
    void startBuyJewelGacha();
    void onClickUnitInformationButton();
    void onPushGachaDetailButton();
    void openGachaExchangePointRsetDialog(Action<> goOn);
    void FinishNotices();

    GachaDefine::eGachaType SelectedType() const;
    const Shared<GachaParameter>& Selected() const { return gachas[selectGachaTabIndex]; }

    Ref<TabObject> gachaTab;                // five tabs, of which the last ones may be hidden
    List<Ref<SceneObject>> arrayTabBadge;   // at their corners: something is free there
    Ref<CustomUILabel> gachaNameLabel, gachaCommentLabel, gachaCommentBottomLabel, gachaPeriodDateLabel;
    Ref<CustomUIButton> gachaUnitDetailButton, gachaDetailButton, gachaExchangeLineupButton;
    PartsGachaHaveInfo haveInfo;

    Ref<SceneObject> partsNormalGachaObject, partsOtherGachaObject;   // the parts that differ
    Ref<PartsViewGachaTopOneShotGacha> oneShotGachaParts;
    Ref<PartsGachaButton> partsLimitedButton, partsSingleButton, partsMultiButton;
    Ref<SceneObject> platinumBalloonObject;
    Ref<CustomUIButton> normalGachaPullButton;
    Ref<CustomUILabel> normalGachaPullFinishLabel, normalGachaPlayRemainDateTimeLabel;
    Ref<SceneObject> normalGachaBg;   // the others have movies

    List<Shared<GachaParameter>> gachas;   // of the tabs
    int selectGachaTabIndex = 0;
    bool isInitialize = false;
    bool isGachaAnimationViewChange = false;   // a draw is under way
    Routine gachaResetTimeRoutine;
};
