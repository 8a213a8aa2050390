// Units grow by what they are given, by what they learn, and by what they wear.
#include "outgame/equipment/EquipmentRequests.h"
#include "outgame/unit/GrowthRequests.h"
#include "server/Household.h"
#include "server/Lessons.h"

// The answers below follow one course: open the household, find the unit in it, change it, and let
// Save make the answer. UnitOf gives a reference, so the changes are made in the household itself.
static UseExpItemReceiveParam UseExpItem(Visit& visit, const UseExpItemPostParam& request)
{
    Household home(visit);
    UnitData& unit = home.UnitOf(request.unitId);
    home.Feed(unit, request.itemList);
    return home.Save<UseExpItemReceiveParam>(unit);
}

static UnitEquipReceiveParam Equip(Visit& visit, const UnitEquipPostParam& request)
{
    Household home(visit);
    UnitData& unit = home.UnitOf(request.unitId);
    home.PutOn(unit, request.equipSlotNum);
    // Asked for after PutOn, so it is what remains when the piece has been taken. Places count
    // from 1 in the request and from 0 in the list.
    InventoryInfo left = home.HeldPiece(unit.EquipSlot[request.equipSlotNum - 1].Id);
    auto answer = home.Save<UnitEquipReceiveParam>(unit);
    answer.EquipData = left;
    return answer;
}

// The tutorial goes through the same Equip as the ordinary request, so its pieces are taken and
// saved in the same way. Its places count from 0: its 2 is place 3 there.
TutorialUnitEquip Lessons::PutOn(Visit& visit, int unitId, int slot)
{
    UnitEquipReceiveParam answer = Equip(visit, {.unitId = unitId, .equipSlotNum = slot + 1});
    return {answer.UnitData, MakeShared<InventoryInfo>(answer.EquipData)};
}

// Goes through the places in the order of the request; they count from 1.
static void PutOnAll(Household& home, UnitData& unit, const List<int>& slots)
{
    for (int slot : slots)
        home.PutOn(unit, slot);
}

static UnitCraftEquipReceiveParam CraftAndEquip(Visit& visit, const UnitCraftEquipPostParam& request)
{
    Household home(visit);
    UnitData& unit = home.UnitOf(request.unitId);
    // Fed first, so that PutOn meets the unit as it has grown.
    home.Feed(unit, request.itemList);
    home.PutOn(unit, request.equipSlotNum);
    return home.Save<UnitCraftEquipReceiveParam>(unit);
}

static UnitMultiEquipReceiveParam EquipAll(Visit& visit, const UnitMultiEquipPostParam& request)
{
    Household home(visit);
    UnitData& unit = home.UnitOf(request.unitId);
    home.Feed(unit, request.itemList);
    PutOnAll(home, unit, request.equipSlotNumList);
    return home.Save<UnitMultiEquipReceiveParam>(unit);
}

static AutomaticEnhanceReceiveParam EnhanceAll(Visit& visit, const AutomaticEnhancePostParam& request)
{
    Household home(visit);
    UnitData& unit = home.UnitOf(request.unitId);
    // The order matters: the unit first grows, then gets its pieces, and its skills are raised
    // last, when both are done.
    home.Feed(unit, request.itemList);
    PutOnAll(home, unit, request.equipSlotNumList);
    home.RaiseSkills(unit, request.skillLevelupList);
    return home.Save<AutomaticEnhanceReceiveParam>(unit);
}

static UnitUniqueEquipReceiveParam EquipUnique(Visit& visit, const UnitUniqueEquipPostParam& request)
{
    Household home(visit);
    UnitData& unit = home.UnitOf(request.unitId);
    home.PutOnUnique(unit, request.equipSlotNum);
    // PutOnUnique has already refused a place that doesn't exist, so the index is within the list.
    InventoryInfo left = home.HeldPiece(unit.UniqueEquipSlot[request.equipSlotNum - 1].Id);
    auto answer = home.Save<UnitUniqueEquipReceiveParam>(unit);
    answer.EquipData = left;
    return answer;
}

static UnitCraftEquipUniqueReceiveParam CraftAndEquipUnique(Visit& visit, const UnitCraftEquipUniquePostParam& request)
{
    Household home(visit);
    UnitData& unit = home.UnitOf(request.unitId);
    home.PutOnUnique(unit, request.equipSlotNum);
    // What the piece took is known only after it has been made. The check stands before Save, so a
    // request that names other parts is refused before that.
    home.RequireUsed(request.equipRecipeList, request.itemRecipeList);
    return home.Save<UnitCraftEquipUniqueReceiveParam>(unit);
}

// Whoever was shown another rank or other stars has asked twice.
static void RequireSame(int now, int shown)
{
    // Any difference counts, upwards or downwards. If 3 was shown and the unit is at 4, the
    // request is refused.
    if (now != shown)
        throw Refusal("Your character has changed in the meantime.");
}

static UnitPromotionReceiveParam Promote(Visit& visit, const UnitPromotionPostParam& request)
{
    Household home(visit);
    UnitData& unit = home.UnitOf(request.unitId);
    // Must come before Promote; otherwise a request sent twice would raise the unit by two ranks.
    RequireSame(unit.PromotionLevel, request.currentPromotionLevel);
    home.Promote(unit);
    return home.Save<UnitPromotionReceiveParam>(unit);
}

static UnitEquipPromotionReceiveParam EquipAllAndPromote(Visit& visit, const UnitEquipPromotionPostParam& request)
{
    Household home(visit);
    UnitData& unit = home.UnitOf(request.unitId);
    home.Feed(unit, request.itemList);
    // Fills only the empty places, and PutOn wants them counted from 1, hence i + 1.
    for (int i = 0; i < unit.EquipSlot.Count(); i++)
        if (!unit.EquipSlot[i].IsSlot)
            home.PutOn(unit, i + 1);
    // This request doesn't name the rank that was shown, so the list of pieces has to do. If it
    // comes twice, the empty places of the new rank take pieces that aren't in the list, and it is
    // refused before a second promotion.
    home.RequireUsed(request.equipRecipeList);   // the next rank takes other pieces
    home.Promote(unit);
    return home.Save<UnitEquipPromotionReceiveParam>(unit);
}

static UnitEvolutionReceiveParam AddStar(Visit& visit, const UnitEvolutionPostParam& request)
{
    Household home(visit);
    UnitData& unit = home.UnitOf(request.unitId);
    // Checked before the star is added, so a repeated request doesn't pay for another one.
    RequireSame(unit.UnitRarity, request.currentUnitRarity);
    home.AddStar(unit);
    // This answer holds a list of units instead of one, so the unit is put in here and Tell fills
    // in the rest, in place of Save.
    UnitEvolutionReceiveParam answer;
    answer.UnitDataList.Add(Household::AsItIsNow(unit));
    home.Tell(answer);
    return answer;
}

static SkillLevelUpReceiveParam RaiseSkills(Visit& visit, const SkillLevelUpPostParam& request)
{
    Household home(visit);
    UnitData& unit = home.UnitOf(request.unitId);
    home.RaiseSkills(unit, request.skillLevelupList);
    return home.Save<SkillLevelUpReceiveParam>(unit);
}

static SkillSetFreeReceiveParam LendSkill(Visit& visit, const SkillSetFreePostParam& request)
{
    Household home(visit);
    UnitData& unit = home.UnitOf(request.unitId);
    // Both units are looked up in the same household, the one that learns and the one that lends.
    home.LendSkill(unit, request.location, home.UnitOf(request.originUnitId), request.originLocation);
    return home.Save<SkillSetFreeReceiveParam>(unit);
}

static SkillRemoveFreeReceiveParam ForgetSkill(Visit& visit, const SkillRemoveFreePostParam& request)
{
    Household home(visit);
    UnitData& unit = home.UnitOf(request.unitId);
    // If no skill is set at that location nothing is removed, and the answer is the same as after
    // a removal.
    unit.FreeSkill.RemoveAll([&](const SkillLevelInfo& skill) { return skill.SlotNumber == request.location; });
    return home.Save<SkillRemoveFreeReceiveParam>(unit);
}

// Ties each path to its answer. Equip is also reached without a path, through Lessons::PutOn, so a
// change to it changes the tutorial too.
void AddUnitAnswers(Api& api)
{
    api.Add("skill/set_free", LendSkill);
    api.Add("skill/remove_free", ForgetSkill);
    api.Add("item/exp", UseExpItem);
    api.Add("skill/level_up", RaiseSkills);
    api.Add("unit/automatic_enhance", EnhanceAll);
    api.Add("unit/craft_equip", CraftAndEquip);
    api.Add("unit/craft_equip_unique", CraftAndEquipUnique);
    api.Add("unit/equip", Equip);
    api.Add("unit/equip_promotion", EquipAllAndPromote);
    api.Add("unit/equip_unique", EquipUnique);
    api.Add("unit/evolution", AddStar);
    api.Add("unit/multi_equip", EquipAll);
    api.Add("unit/promotion", Promote);
}
