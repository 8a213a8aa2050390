// After a battle of a quest or of the tower that was only watched: who fought, what each of them has done, and the way back.
#pragma once

#include "engine/scene/Component.h"

class CustomUIButton;

class PartsQuestReplayResult final : public Component {
public:
    void Initialize();
    void Fields(FieldList& list) override;

private:
    Ref<CustomUIButton> partyDetailButton, reportButton, nextButton;
};
