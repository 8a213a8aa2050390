// A finger that rests on an icon is told what that is.
//
//     Dialogs::TellWhenHeld(*icon, eInventoryType::Item);
#pragma once

#include "data/UnitData.h"
#include "engine/base/Callback.h"

class Component;
class CustomUIButton;
class ItemIcon;
class UnitIcon;
enum class eInventoryType : int;
struct DungeonUnit;
struct UnitDataForView;

namespace Dialogs {

// From now on the icon tells this of itself, whenever it is held. Without an id it tells nothing. The first tutorial
// has no time for it.
void TellWhenHeld(ItemIcon& icon, eInventoryType type);
void TellWhenHeld(CustomUIButton& icon, int itemId, eInventoryType type);
void TellWhenHeld(UnitIcon& icon, const Shared<UnitDataForView>& unit, bool isShadow = false);
void TellRoomItemLevelsWhenHeld(CustomUIButton& icon, int missionId, int index);

// Nothing opens while another one is open, or without a finger. These close when it is lifted.
void OpenDialogPopUpItem(const Component& icon, int itemId, eInventoryType type, Action<> closeCallback = nullptr);
void OpenDialogPopUpNotExistItem(const Component& icon, int textureId, Action<> closeCallback = nullptr);
void OpenDialogPopUpRoomItemLvUp(const Component& icon, int missionId, int index, Action<> closeCallback = nullptr);
void OpenDialogPopBoxGachaRandomRewardData(const Component& icon, int oddsNameId, Action<> closeCallback = nullptr);
void OpenDialogPopUpUnit(const Component& icon, const Shared<UnitDataForView>& unit, bool useShadowIcon,
                         Action<> closeCallback = nullptr, bool isFriend = false);   // a friend is the player's own
void OpenDialogPopUpUnit(const Component& icon, const Shared<DungeonUnit>& unit, bool useShadowIcon,
                         Action<> closeCallback = nullptr);
void OpenDialogPopUpOthersUnit(const Component& icon, const Shared<UnitDataForView>& unit,
                               Action<> closeCallback = nullptr);

// There is more to read about skills: these stay until they are closed. What the unit could still put on may make it
// stronger than it is.
void OpenDialogPopUpSkill(const Component& icon, int skillId, int skillLevel, int unitId, Action<> closeCallback,
                          int addedAtk = 0, int addedMagicAtk = 0);
void OpenDialogPopUpNotHaveUnitSkill(const Component& icon, int skillId, const UnitData& unit,
                                     Action<> closeCallback);   // at the unit's level

// In a battle, which goes on behind it, until the finger on the unit's panel is lifted.
void OpenDialogPopUnitSkillWithData(const Component& panel, int skillId, int skillLevel, const UnitData& unit);

}
