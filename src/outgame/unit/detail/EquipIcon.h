// A place for one piece of equipment. What is worn has its colours; a mark tells what can be done about the others.
#pragma once

#include "engine/scene/Component.h"

class Animator;
class ItemIcon;
class UISprite;
struct EquipSlot;

class EquipIcon final : public Component {
public:
    void Show(int unitId, const EquipSlot& slot);
    void ShowAsWorn();
    void PlayEquipTween();   // it has just been put on

    Ref<ItemIcon> EquipImage;
    void Fields(FieldList& list) override;

private:
    Ref<UISprite> BlankBadgeSprite;          // yellow: it can be put on at once; white: with more levels or gold
    Ref<SceneObject> AvailableBadgeSprite;   // quests have it
    Ref<Animator> animator;
};
