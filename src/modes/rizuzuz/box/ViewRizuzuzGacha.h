// The box of prizes of a story event. From here the player draws for his tickets, looks at what is left and at what comes,
// and goes on to the next box.
#pragma once

#include "ui/screen/ViewBase.h"

class CustomUIButton;
class CustomUILabel;
class ParticleSystem;
class UITexture;
namespace Master {
struct EventGachaData;
}

// How many a button draws, and for how many tickets
struct BoxDrawButton {
    void Fields(FieldList& list);

    Ref<CustomUIButton> GachaButton;
    Ref<CustomUILabel> CountLabel, UseTicketLabel;
};

class ViewRizuzuzGacha final : public ViewBase {
public:
    void StartView() override;
    void FinishFadeIn() override;
    void FinishView() override { callbackFinishView(); }

    void Fields(FieldList& list) override;

private:
    void startSlideOut() override;
    void initalize();
    void ConnectButtons();
    void OnReset();   // there is another box now
    void updateGachaButton();
    void updateLineupButton();
    void updateGachaCountButton(const BoxDrawButton& button, int pullCount, bool enable, bool isMaxPull);
    void ShowResetEffect(bool isShown);
    void Draw(int pullCount);
    void onClickGachaPullButtonDisable(int pullCount);
    void EndTutorial();

    Ref<UITexture> gachaTopTexture;
    Ref<SceneObject> thumbEffectParent;
    Ref<CustomUIButton> nowRewardViewButton, lineupResetButton;   // the second one once there may be another box
    Ref<CustomUILabel> lineupResetButtonLabel;
    Ref<SceneObject> resetEffectParent;
    Ref<CustomUIButton> detailButton;   // all boxes
    BoxDrawButton pullOneButton, pullMultiButton;
    Ref<CustomUILabel> infoLabel, scheduleLabel, ticketCountLabel;
    Ref<CustomUIButton> optionButton, howToPlayButton, helpButton;

    Ref<const Master::EventGachaData> gachaData;
    int gachaRemainCount = 0;
    int haveTicketCount = 0;
    int gachaMultiPullCount = 0;
    bool isGachaReset = false;
    Ref<ParticleSystem> resetButtonEffect;
};
