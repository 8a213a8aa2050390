// What the sheet beside an icon tells: of goods, of units, of skills.
#pragma once

#include "engine/base/List.h"
#include "engine/base/Shared.h"

#include <functional>
#include <string>

class Texture;
class UnitIcon;
enum class eInventoryType : int;
struct DungeonUnit;
struct UnitDataForView;
struct UnitParameter;

struct PopUpContent {
    Ref<Texture> picture = nullptr;
    std::function<void(UnitIcon&)> fillUnitIcon = nullptr;   // instead of the picture
    std::string name, description;
    int possession = -1;   // how many the player has; -1: that isn't told

    // Below the rest, if there is anything
    std::string subHeader = "", subDescription = "";
    List<Shared<UnitParameter>> units = {};

    static PopUpContent OfItem(int itemId, eInventoryType type);
    static PopUpContent OfUnopenedEquipment(int textureId);
    static PopUpContent OfRoomItemLevels(int missionId, int index);   // which that mission allows
    static PopUpContent OfOdds(int oddsNameId);                       // what a box can still hold
    static PopUpContent OfSkill(int skillId, int skillLevel, int atk, int magicAtk);
    static PopUpContent OfOwnUnit(int unitId);
    static PopUpContent OfUnit(const Shared<UnitDataForView>& unit, bool isShadow);   // an enemy, or another player's
    static PopUpContent OfDungeonUnit(const Shared<DungeonUnit>& unit, bool isShadow);
};
