// Where the game of timing begins: all points, the next reward, and two who would like to bake.
#pragma once

#include "ui/screen/ViewBase.h"

class CustomUIButton;
class CustomUILabel;
struct PctTopReceiveParam;

class ViewMinigamePctTop final : public ViewBase {
public:
    void StartView() override;
    void FinishFadeIn() override;
    void FinishView() override { callbackFinishView(); }
    void Fields(FieldList& list) override;

private:
    void ConnectButtons();
    void ShowItems();
    void ShowPoints(const PctTopReceiveParam& answer);
    void SelectCharacter(int unitId);

    Ref<CustomUIButton> howToPlayButton, helpButton, rewardListButton, tollieButton, varenneButton;
    Ref<CustomUILabel> totalPointLabel, nextBonusPointLabel;
    List<Ref<CustomUILabel>> itemNumLabels;     // by row
    List<Ref<CustomUILabel>> unitPointLabels;   // in the order of the answer
};
