// A way from the quest screen, and what is said on it: whether it is open, and what is new there.
#pragma once

#include "engine/scene/Component.h"

class CustomUIButton;
class CustomUILabel;
class UISprite;

class QuestButton final : public Component {
public:
    void SetOpen(bool isOpen);                  // the others are dimmed, and say why
    void SetReason(const std::string& reason);  // "" for none

    Ref<CustomUIButton> Button;
    Ref<SceneObject> Disable;                   // lies over it as long as it is closed
    Ref<CustomUILabel> Label;
    Ref<UISprite> LockIcon;
    Ref<SceneObject> Campaign, NoticeBadge, ClanBattleHeld;

    void Fields(FieldList& list) override;
};
