// The chapters of the main story.
#pragma once

#include "ui/screen/ViewBase.h"

class CustomUIButton;
class PartsStoryPlateController;

// Keeps no chapters or locks of its own: StartView asks for them anew each time, and later calls
// rely on the plates it filled.
class ViewStoryMainTop final : public ViewBase {
public:
    void StartView() override;
    void FinishFadeIn() override;
    void FinishView() override { callbackFinishView(); }
    void OnBackKey() override;
    void Fields(FieldList& list) override;

private:
    Ref<CustomUIButton> howToPlayButton;
    Ref<PartsStoryPlateController> storyController;
};
