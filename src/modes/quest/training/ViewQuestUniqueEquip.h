// The quests that bring what unique equipment is made of.
#pragma once

#include "ui/screen/ViewBase.h"

class CustomUIButton;
class PartsUniqueEquipQuestScrollController;

class ViewQuestUniqueEquip final : public ViewBase {
public:
    void StartView() override;
    void FinishFadeIn() override;
    void FinishView() override;
    void Fields(FieldList& list) override;

private:
    Ref<PartsUniqueEquipQuestScrollController> scrollController;
    Ref<CustomUIButton> helpButton, howToPlayButton;
};
