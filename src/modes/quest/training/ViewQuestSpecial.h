// Training: where gold is earned, and where experience is.
#pragma once

#include "ui/screen/ViewBase.h"

class CustomUIButton;
class CustomUILabel;

class ViewQuestSpecial final : public ViewBase {
public:
    // The choice of training leaves this view through TempData, not through a field.
    void StartView() override;
    void FinishFadeIn() override;
    void FinishView() override;
    void Fields(FieldList& list) override;

private:
    Ref<CustomUIButton> buttonManaQuest, buttonExpQuest, buttonHelp, buttonHowToPlay;
    Ref<CustomUILabel> manaQuestComment, expQuestComment;
    // Each shows while a campaign for its own training is open, or the one for tries that both
    // share.
    Ref<SceneObject> goldCampaignTag, expCampaignTag;
};
