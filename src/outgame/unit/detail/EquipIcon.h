// A place for one piece of equipment. What is worn has its colours, and tells how far it is enhanced; a mark tells what can
// be done about the others.
#pragma once

#include "engine/scene/Component.h"

class Animator;
class ItemIcon;
class UISprite;
struct EquipSlot;

class EquipIcon final : public Component {
public:
    void Show(int unitId, int slotIndex);         // equipment of the unit's rank
    void ShowUnique(int unitId, int slotIndex);   // what belongs to it alone; a lock where there is nothing
    void ShowAsWorn();
    void PlayEquipTween();   // it has just been put on

    Ref<ItemIcon> EquipImage;
    void Fields(FieldList& list) override;

private:
    void ShowState(const EquipSlot& slot, bool isObtainable);

    Ref<UISprite> BlankBadgeSprite;          // yellow: it can be put on at once; white: with more levels or gold
    Ref<SceneObject> AvailableBadgeSprite;   // quests have it
    Ref<SceneObject> noticeIcon;             // it can be enhanced
    Ref<Animator> animator;
};
