// Downloads what the title found missing, and goes on to the game. There is no way back.
#pragma once

#include "ui/screen/ViewBase.h"

class PartsAssetsDownload;

class ViewAssetsDownload final : public ViewBase {
public:
    void StartView() override;
    void FinishFadeIn() override;
    void FinishView() override { callbackFinishView(); }
    void OnBackKey() override {}

private:
    void FitToScreen();
    Routine Download();
    Routine FetchMissing();
    Routine LoadAfterTutorial();
    Routine AwaitRunningDownload();

    Ref<PartsAssetsDownload> partsAssetsDownload;
};
