/*
 * Keeps the player's units with their character records, and tells from the stored notices what
 * can be done with a unit. UpdateUnitParameter takes in a unit: a known one is replaced, while a
 * new one also gets its equipment ids, its character and a refresh of what depends on possession.
 * The notice queries only read UnitNotification; for a unit without an entry they answer no, an
 * empty list or IMPOSSIBLE.
 */
#include "data/UnitParameter.h"
#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitPromotion.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/OwnUnits.h"
#include "rules/StoryUtility.h"
#include "rules/UnitNotificationInfo.h"

using UnitDefine::UnitContentsCategory;

// The server says what lies in the places, but for a new unit not what belongs there.
static void FillEquipSlots(UnitData& unit)
{
    // Only the ids are filled in; the rest of each slot stays as sent. Without a promotion row
    // nothing changes, and the shorter of the two lists sets the limit.
    auto promotion = MasterDataManager::Instance()->masterUnitPromotion->Get(unit.Id, unit.PromotionLevel);
    for (int i = 0; promotion && i < std::min(unit.EquipSlot.Count(), promotion->equip_slot.Count()); i++)
        unit.EquipSlot[i].Id = promotion->equip_slot[i];
}

void UserData::UpdateUnitParameter(const Shared<UnitData>& unitData)
{
    int unitId = unitData->Id;
    if (!unitData->BonusParam)   // before its power is worked out, which counts it
        StoryUtility::AddCharaStoryBonusParamEachUnit(*unitData);
    if (auto known = UnitParameterDictionary.TryGet(unitId)) {
        // Data without a skin takes over the one from the known unit, which would be lost with the
        // replacement below.
        if (!unitData->SkinData && (*known)->UniqueData->SkinData)
            unitData->UpdateSkinData(*(*known)->UniqueData->SkinData);
        *known = MakeShared<UnitParameter>(unitData);
        return;
    }

    // Comes before the UnitParameter is made, so that it is built from slots with their ids.
    FillEquipSlots(*unitData);
    UnitParameterDictionary.Add(unitId, MakeShared<UnitParameter>(unitData));
    AddCharacterOf(unitId);
    // Only a unit of class 1 asks for the character and guild stories to be made again; further
    // classes don't.
    if (UnitUtility::GetClassId(unitId) == 1)
        TempData::Instance()->IsRecreateCharacterStory = TempData::Instance()->IsRecreateGuildStory = true;
    // Comes last, when the new unit is already in the dictionary.
    UnitUtility::UpdateSameCharaPossession(true);
}

// Each character that he has a unit of has its record, whether the server sent one or not.
void UserData::AddCharacterOf(int unitId)
{
    int charaId = UnitUtility::GetCharaId(unitId);
    // A second unit of the same character leaves the existing record untouched. A new record has
    // only its id set.
    if (IsMyCharacter(charaId))
        return;
    auto chara = MakeShared<UserChara>();
    chara->CharaId = charaId;
    CharaParameterDictionary.Add(charaId, chara);
}

void UserData::ApplyMasterData()
{
    for (const auto& [unitId, unit] : UnitParameterDictionary) {
        // The master data goes in first, so that the calculation works with the current values.
        unit->SetMasterData();
        unit->CalcUnitData();
    }
}

void UserData::DeleteGuestUnitData()
{
    // The ids are collected first, because removing a unit inside the loop would change the
    // dictionary while it is being walked.
    List<int> guests;
    for (const auto& [unitId, unit] : UnitParameterDictionary)
        if (UnitUtility::JudgeIsGuest(unitId))
            guests.Add(unitId);
    for (int unitId : guests)
        UnitParameterDictionary.Remove(unitId);
}

static bool HasAnyNotice(const UnitNotificationInfo& notice)
{
    // Only these five raise the general mark. Another category can still be asked for through
    // IsNotificationUnitCategory.
    for (UnitContentsCategory category : {UnitContentsCategory::EQUIP_ALL, UnitContentsCategory::EVOLUTION,
                                          UnitContentsCategory::UNLOCK, UnitContentsCategory::SKILL,
                                          UnitContentsCategory::LEVEL_UP})
        if (notice.Has(category))
            return true;
    return false;
}

bool UserData::IsNotificationUnitExist() const
{
    for (const auto& [unitId, notice] : UnitNotification)
        if (HasAnyNotice(*notice))
            return true;
    return false;
}

bool UserData::IsNotificationUnit(int unitId) const
{
    auto notice = UnitNotification.Get(unitId, nullptr);
    return notice && HasAnyNotice(*notice);
}

bool UserData::IsNotificationUnitCategory(int unitId, UnitContentsCategory category) const
{
    auto notice = UnitNotification.Get(unitId, nullptr);
    return notice && notice->Has(category);
}

bool UserData::IsNotificationClassUnlock(int classId) const
{
    // Asks for the unlock notice alone; any other notice on a unit of that class doesn't count.
    for (const auto& [unitId, notice] : UnitNotification)
        if (UnitUtility::GetClassId(unitId) == classId && notice->IsNoticeUnlock)
            return true;
    return false;
}

bool UserData::IsUnlockUnit(int unitId) const
{
    // Units of a class above 1 are never reported here, even with an unlock notice;
    // IsNotificationClassUnlock covers those by class.
    return UnitUtility::GetClassId(unitId) <= 1 && IsNotificationUnitCategory(unitId, UnitContentsCategory::UNLOCK);
}

bool UserData::IsLowSkillLevel(int unitId, int skillId, int checkLevel) const
{
    auto notice = UnitNotification.Get(unitId, nullptr);
    auto skill = notice ? notice->SkillInfo.TryGet(skillId) : nullptr;
    // Level 4 is low against a checkLevel of 5, level 5 is not. A skill without an entry is not
    // reported as low.
    return skill && skill->SkillLevel < checkLevel;
}

List<int> UserData::GetTutorialEnhanceSlot(int unitId) const
{
    auto notice = UnitNotification.Get(unitId, nullptr);
    return notice ? notice->IsNoticeSlotsEnhance(false) : List<int>();
}

bool UserData::IsEquipEnhanceSlot(int unitId, int slotIndex, bool isUnique) const
{
    auto notice = UnitNotification.Get(unitId, nullptr);
    // The unique list may be empty and is checked for that. Otherwise slotIndex is used as it
    // comes, so the caller must pass one that lies within the chosen list.
    if (!notice || (isUnique && notice->UniqueSlotList.IsEmpty()))
        return false;
    return (isUnique ? notice->UniqueSlotList : notice->SlotList)[slotIndex].IsEnhance;
}

UnitDefine::UniqueEquipOverLimitStatus UserData::IsOverLimitEnhanceSlot(int unitId, int slotIndex) const
{
    auto notice = UnitNotification.Get(unitId, nullptr);
    // An empty unique list gives the same answer as a unit without a notice.
    return notice && !notice->UniqueSlotList.IsEmpty() ? notice->UniqueSlotList[slotIndex].OverLimitStatus
                                                       : UnitDefine::UniqueEquipOverLimitStatus::IMPOSSIBLE;
}

bool UserData::IsSelecSlotUniqueEquip(int unitId, int slotIndex) const
{
    auto notice = UnitNotification.Get(unitId, nullptr);
    return notice && !notice->UniqueSlotList.IsEmpty() && notice->UniqueSlotList[slotIndex].CanEquip();
}
