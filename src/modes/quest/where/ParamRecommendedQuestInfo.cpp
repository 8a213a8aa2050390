/*
 * Builds the flat list of what a unit still needs and later takes out what is done. ListOf puts
 * the quest section first and adds the enhancements only once their tutorial is over, while
 * Refresh works on those same lines in place. Both bring the unit's slots up to date before
 * reading them, and both ask CanBeEnhanced, so they agree on what may be listed.
 */
#include "modes/quest/where/ParamRecommendedQuestInfo.h"

#include "data/ItemUtil.h"
#include "data/UnitData.h"
#include "data/master/inventory/InterfaceEquipmentData.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "player/UserData.h"
#include "rules/OwnUnits.h"
#include "rules/UnitEquipment.h"
#include "rules/UnitNotificationInfo.h"

using Line = ParamRecommendedQuestInfo;

static bool IsMissing(const EquipSlot& slot)
{
    auto status = UnitDefine::UnitEquipmentStatus(slot.Status);
    return status == UnitDefine::UnitEquipmentStatus::NO_POSSESION ||
           status == UnitDefine::UnitEquipmentStatus::NO_POSSESION_CANNOT_CRAFT;
}

// Two places may lack the same piece.
static int CountPlaces(const UnitData& unit, int equipId)
{
    int count = 0;
    // A match adds 1 and anything else 0, so two missing slots with the same id give 2. A slot
    // that holds the piece already isn't counted.
    for (const EquipSlot& slot : unit.EquipSlot)
        count += slot.Id == equipId && IsMissing(slot);
    return count;
}

static void AddQuests(List<Line>& lines, const UnitData& unit)
{
    for (const auto& [equipId, quests] : UnitUtility::GetUnitObtainEquipmentQuestList(unit.Id)) {
        int places = CountPlaces(unit, equipId);
        if (places == 0 || quests.Count() == 0)
            continue;
        lines.Add({.Type = Line::eType::QuestHead, .ItemId = equipId, .RequireNum = places});
        UnitUtility::Materials needed;
        UnitUtility::GetCraftRequireNum(needed, equipId);
        // If a piece takes 5 of a material and is missing in 2 places, the line asks for 10. A
        // material that the craft list doesn't name counts as 1 for each place. Only the first
        // quest of each list is offered, and a material without quests gets no line.
        for (const auto& [material, list] : quests)
            if (!list.IsEmpty())
                lines.Add({.Type = Line::eType::Quest,
                           .ItemId = material,
                           .RequireNum = needed.Get(material, 1) * places,
                           .QuestId = list[0]});
    }
    // Only now is it known whether a title is needed. Position 0 is right because ListOf calls
    // this while the list is still empty.
    if (!lines.IsEmpty())
        lines.Insert(0, {.Type = Line::eType::QuestTitle});
}

static bool CanBeEnhanced(const UnitData& unit, int slotId, bool isUnique)
{
    if (isUnique)
        return UnitUtility::IsUniqueEquipmentStrength(unit, slotId);
    // Ordinary slots go by the player's notices. A unit without one, or a slot beyond its list,
    // counts as not to be enhanced.
    const Shared<UnitNotificationInfo>* notice = UserData::Instance()->UnitNotification.TryGet(unit.Id);
    return notice && slotId < (*notice)->SlotList.Count() && (*notice)->SlotList[slotId].IsEnhance;
}

// What lacks nothing comes first.
static void AddEnchants(List<Line>& lines, const UnitData& unit)
{
    List<Line> enchants;
    auto add = [&](const List<EquipSlot>& slots, bool isUnique) {
        for (int i = 0; i < slots.Count(); i++)
            if (CanBeEnhanced(unit, i, isUnique))
                enchants.Add({.Type = Line::eType::EquipEnchant, .Enchant = ParamEquipEnchant::Best(unit, i, slots[i].Id)});
    };
    // Unique slots are looked at only when the unit wears such a piece.
    if (UnitUtility::CheckEquippedUnique(unit))
        add(unit.UniqueEquipSlot, true);
    add(unit.EquipSlot, false);
    if (enchants.IsEmpty())
        return;
    // The enchants are sorted in a list of their own, so the quest lines already in place aren't
    // moved.
    enchants.Sort([](const Line& a, const Line& b) { return a.Enchant.Error < b.Enchant.Error; });
    lines.Add({.Type = Line::eType::EquipEnchantTitle});
    lines.AddRange(enchants);
}

List<Line> Line::ListOf(int unitId)
{
    List<Line> lines;
    UnitUtility::UpdateUnitEquipmentSlot(unitId);
    const UnitData& unit = UnitUtility::OwnUnit(unitId);
    AddQuests(lines, unit);
    if (TutorialUtility::IsTheEndEquipEnchantTutorial())
        AddEnchants(lines, unit);
    return lines;
}

// From the last one, so that headings see whether anything is left below them. An enhancement is planned anew.
void Line::Refresh(List<Line>& lines, int unitId)
{
    UnitUtility::UpdateUnitEquipmentSlot(unitId);
    const UnitData& unit = UnitUtility::OwnUnit(unitId);
    // A head counts the finished piece and a quest line its material, each against the number for
    // all places: of 10 required, 9 keep the line.
    auto isEnough = [](const Line& line) {
        return UserData::Instance()->SearchPossession(eInventoryType::Equip, line.ItemId) >= line.RequireNum;
    };
    for (int i = lines.Count() - 1; i >= 0; i--) {
        Line& line = lines[i];
        // The line below has already been kept or removed by now. Once a head's last quest is
        // gone, the next head or title stands there, or nothing, and the head goes too.
        auto isFollowedBy = [&](Line::eType type) { return i + 1 < lines.Count() && lines[i + 1].Type == type; };
        bool isDone = false;
        switch (line.Type) {
        case Line::eType::QuestTitle: isDone = !isFollowedBy(Line::eType::QuestHead); break;
        case Line::eType::QuestHead: isDone = isEnough(line) || !isFollowedBy(Line::eType::Quest); break;
        case Line::eType::Quest: isDone = isEnough(line); break;
        case Line::eType::EquipEnchantTitle: isDone = !isFollowedBy(Line::eType::EquipEnchant); break;
        case Line::eType::EquipEnchant:
            int slotId = line.Enchant.SlotId, equipId = line.Enchant.EquipId;
            isDone = !CanBeEnhanced(unit, slotId, ItemUtil::GetEquipmentData(equipId)->IsUnique());
            // The new plan may lack something else than before, but the line keeps its place, as
            // nothing is sorted here.
            if (!isDone)
                line.Enchant = ParamEquipEnchant::Best(unit, slotId, equipId);
        }
        if (isDone)
            lines.RemoveAt(i);
    }
}
