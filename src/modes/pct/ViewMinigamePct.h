// The screen of one round. Who comes from a story plays for nothing but the cake.
#pragma once

#include "ui/screen/ViewBase.h"

class PartsMinigamePct;

class ViewMinigamePct final : public ViewBase {
public:
    void StartView() override;
    void FinishFadeIn() override;
    void FinishView() override { callbackFinishView(); }
    void OnBackKey() override {}   // the menu leads out

private:
    void AskForStart();
    void CreateField(int skinIndex, int seed);

    Ref<PartsMinigamePct> partsMinigame;
    int startSeed = 0;
};
