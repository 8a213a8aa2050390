// What a draw has brought, and whether there shall be another one.
#pragma once

#include "outgame/gacha/PresentedItems.h"
#include "rules/GachaPull.h"
#include "ui/screen/ViewBase.h"

class CustomUIButton;
class CustomUILabel;
class PartsGachaResultIcon;
class TweenAlpha;
class UIPanel;
struct GachaRewardInfo;

class ViewGachaResult final : public ViewBase {
public:
    void StartView() override;
    void FinishFadeIn() override;
    void FinishView() override { callbackFinishView(); }
    void OnBackKey() override { GoToGachaTop(); }

    void Fields(FieldList& list) override;

private:
    void OnDestroy() override;
    void initialize();
    void setResultButtonNode();
    bool MayDrawAgain() const;
    void StartNormalPresentation();
    void EndNormalPresentation();
    void StartIconAnimation(int index);
    void StartExchangeAnimation(int index);
    Routine ShowResults();
    void SlideInButtons();
    void ExplainReward(PartsGachaResultIcon& icon, const GachaRewardInfo& reward);
    void onClickReturn();
    void onClickAgain();
    void GoToGachaTop();

    Ref<UIPanel> itemsUIPanel;
    List<Ref<SceneObject>> gachaIconNodeList;   // in it; a place for each
    Ref<SceneObject> twoButtonNode, oneButtonNode;
    Ref<CustomUIButton> againButton, cancelButton, singleOkButton;
    Ref<CustomUILabel> singleOkButtonLabel;
    Ref<TweenAlpha> allButtonTweenAlpha;
    Ref<SceneObject> alertMemoryPieceCoinMessageParentObject;   // somebody was exchanged
    Ref<SceneObject> alertSendPresentMessageParentObject;       // some of it lies in the present box
    Ref<SceneObject> haveGachaCeilingPointObject;
    Ref<CustomUILabel> beforeGachaCeilingPointLabel, afterGachaCeilingPointLabel;

    GachaPullParameter gachaPullParameter;
    List<Ref<PartsGachaResultIcon>> gachaResultIconList;
    bool isNormalGachaPlay = false;
    bool isTargetGachaCeiling = false;
    bool isCeilingExchange = false;   // he has the points for a unit now
    int drawType = -1;
    PresentedItems presentedItems;
    int startedIcons = 0;
    bool isChangeAnimeSePlay = false;   // once, however many are exchanged
    bool hasButtons = false;
};
