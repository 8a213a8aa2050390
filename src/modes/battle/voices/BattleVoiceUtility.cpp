/*
 * Chooses a speaker and a line for the turning points of a battle, and hands them to the speaker's
 * UnitSounds or straight to the sound manager. Where groups come in, the methods look for those
 * that can speak, roll for a group line and otherwise fall back to the usual one. The constructor
 * fixes the list of groups and seeds the generator that the later choices draw from, so the
 * battle's units and stage must be there before it. Answers and cut-ins share a record of what was
 * said, and PlayLoseVoice speaks for the unit that SelectLoseVoiceUnit left behind.
 */
#include "modes/battle/voices/BattleVoiceUtility.h"

#include "battle/BattleManager.h"
#include "battle/unit/UnitCtrl.h"
#include "core/util/Random.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterVoiceGroup.h"
#include "modes/battle/voices/UnitSounds.h"
#include "modes/battle/voices/VoiceTimingData.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "sound/SoundManager.h"

using enum eVoiceType;

constexpr int SPECIAL_RATE = 50;   // percent
constexpr int WIN_VOICE_GROUP_UNIT_ID = 0;   // lines of the whole group
constexpr float HALF_MAGNIFICATION = 0.5f, LOW_MAGNIFICATION = 0.2f;

static MasterVoiceGroup& Groups() { return *MasterDataManager::Instance()->masterVoiceGroup; }

static List<int> IdsOf(const List<Ref<UnitCtrl>>& units)
{
    List<int> ids;
    for (const Ref<UnitCtrl>& unit : units)
        ids.Add(unit->UnitId);
    return ids;
}

static bool IsFilledBy(const Master::VoiceGroup& group, const List<int>& unitIds)
{
    // The places are asked one by one against the whole list, and a single place that nobody takes
    // rules the group out. Nothing here uses up a unit once it has matched.
    auto places = group.CloneGroupUnitList();
    for (auto place : places)
        if (!place->IsExist(unitIds))
            return false;
    // A group without places passes the loop unhindered, so it is refused here.
    return !places.IsEmpty();
}

BattleVoiceUtility::BattleVoiceUtility(BattleManager& battle)
    : battleManager(battle)
{
    // Decided once: until the lines are released the list stays empty, the lookups over it find no
    // group and the usual lines are left. A later release needs a new object to take effect.
    if (UserData::Instance()->IsReleaseSpecialVoice())
        voiceGroupIdList = GetEnableSpecialVoiceGroupIdList(IdsOf(battle.UnitList));
    // Seeded by the stage, so the same seed and the same order of calls lead to the same choices.
    // An added or dropped draw shifts all that follow.
    TempData::Instance()->InitXorShiftRandom(battle.Stage->Seed);
}

List<int> BattleVoiceUtility::GetEnableSpecialVoiceGroupIdList(const List<int>& unitIds)
{
    List<int> ids;
    for (auto group : Groups().dictionary())
        if (IsFilledBy(*group, unitIds))
            ids.Add(group->GroupId);
    return ids;
}

// Voices have random numbers of their own, which begin anew with each battle.
int BattleVoiceUtility::getRandomNumber(int min, int max)
{
    // A number is drawn even if the range leaves no choice. The upper end is excluded: 10 with a
    // range of 1 to 4 gives 1 + 10 % 3 = 2. An empty range gives min, so callers that index a list
    // must make sure first that it isn't empty.
    uint32_t number = TempData::Instance()->XorShiftRandom->Next();
    return max > min ? min + static_cast<int>(number % static_cast<uint32_t>(max - min)) : min;
}

bool BattleVoiceUtility::isSelectSpecialVoice()
{
    // 0 to 49 out of 0 to 99 win, which is half. While the lines aren't released, the roll is
    // skipped and no number is used up.
    return UserData::Instance()->IsReleaseSpecialVoice() && getRandomNumber(0, 100) < SPECIAL_RATE;
}

List<VoiceGroupIdSet> BattleVoiceUtility::getEnableGroupList(const List<int>& unitIds) const
{
    // There is one entry for each place of a group, so in an even draw a group of three places has
    // three times the chance of a group of one.
    List<VoiceGroupIdSet> places;
    for (int id : voiceGroupIdList)
        if (auto group = Groups().Get(id); IsFilledBy(*group, unitIds))
            for (int place : group->CloneGroupUnitIdList())
                places.Add({id, place});
    return places;
}

List<int> BattleVoiceUtility::getEnebleGroupIdList(int unitId, const List<int>* present) const
{
    List<int> ids;
    // With present, the group must also be filled by those units now. With null it is enough that
    // it was filled when the battle began, even if some have fallen since.
    for (int id : voiceGroupIdList)
        if (auto group = Groups().Get(id); group->IsExist(unitId) && (!present || IsFilledBy(*group, *present)))
            ids.Add(id);
    return ids;
}

int BattleVoiceUtility::getGroupUnitIdFromUnitId(int groupId, int unitId)
{
    // The first place that takes the unit wins. 0 stands for none, and PlayWaveStartVoice then
    // turns to the usual line.
    for (auto place : Groups().Get(groupId)->CloneGroupUnitList())
        if (place->IsExist(unitId))
            return place->GroupUnitId;
    return 0;
}

List<Ref<UnitCtrl>> BattleVoiceUtility::getUnitListIncludedGroup(const List<Ref<UnitCtrl>>& units, int groupUnitId)
{
    auto members = MasterDataManager::Instance()->masterVoiceGroupChara->Get(groupUnitId);
    List<Ref<UnitCtrl>> included = units;
    // Without an entry for this place everybody is removed, so the callers get an empty list
    // rather than a failure.
    included.RemoveAll([&](const Ref<UnitCtrl>& unit) { return !members || !members->IsExist(unit->UnitId); });
    return included;
}

List<Ref<UnitCtrl>> BattleVoiceUtility::GetAliveUnitList() const
{
    List<Ref<UnitCtrl>> alive = battleManager.UnitList;
    // Summons and phantoms neither speak nor help to fill a group where this list is used.
    alive.RemoveAll([](const Ref<UnitCtrl>& unit) { return unit->IsDead || unit->IsSummonOrPhantom(); });
    return alive;
}

void BattleVoiceUtility::PlayBattleStartVoice(const List<int>& unitIds)
{
    if (unitIds.IsEmpty())
        return;
    // This runs without an object, and the seeded generator is set up by the constructor, so the
    // draws here come from the global one.
    auto any = [](const List<int>& ids) { return ids[Random::Global().Int(0, ids.Count())]; };
    List<int> groups = GetEnableSpecialVoiceGroupIdList(unitIds);
    bool isSpecial = !groups.IsEmpty() && UserData::Instance()->IsReleaseSpecialVoice() &&
                     Random::Global().Int(0, 100) < SPECIAL_RATE;
    if (isSpecial) {
        int group = any(groups);
        // The place is drawn apart from the group, and as the group is filled, somebody in the
        // party can take it.
        SoundManager::Instance()->PlaySpecialVoiceByOuterSource(group, any(Groups().Get(group)->CloneGroupUnitIdList()),
                                                                SPECIAL_BATTLE_START, 1);
    } else {
        SoundManager::Instance()->PlayVoice(any(unitIds), BATTLE_START);
    }
}

void BattleVoiceUtility::PlayWaveStartVoice(UnitCtrl& unit) const
{
    // The roll comes before the search, so a number is spent even if the unit belongs to no group.
    if (isSelectSpecialVoice())
        if (List<int> groups = getEnebleGroupIdList(unit.UnitId, nullptr); !groups.IsEmpty()) {
            int group = groups[getRandomNumber(0, groups.Count())];
            if (int place = getGroupUnitIdFromUnitId(group, unit.UnitId))
                return UnitSounds::Of(unit).PlaySpecialVoice(group, place, SPECIAL_WAVE_START);
        }
    UnitSounds::Of(unit).PlayVoice(WAVE_START);
}

void BattleVoiceUtility::PlayNextStageVoice(bool isLastWave) const
{
    List<Ref<UnitCtrl>> alive = GetAliveUnitList();
    if (alive.IsEmpty())
        return;
    // Groups are judged by those still alive, so one that has lost its only unit for a place drops
    // out.
    List<VoiceGroupIdSet> places = getEnableGroupList(IdsOf(alive));
    if (!places.IsEmpty() && isSelectSpecialVoice()) {
        VoiceGroupIdSet place = places[getRandomNumber(0, places.Count())];
        List<Ref<UnitCtrl>> speakers = getUnitListIncludedGroup(alive, place.GroupUnitId);
        // If nobody fits the drawn place, the usual line below is spoken after all.
        if (!speakers.IsEmpty())
            return UnitSounds::Of(*speakers[getRandomNumber(0, speakers.Count())])
                .PlaySpecialVoice(place.GroupId, place.GroupUnitId, isLastWave ? SPECIAL_LAST_WAVE : SPECIAL_NEXT_WAVE);
    }
    UnitSounds::Of(*alive[getRandomNumber(0, alive.Count())]).PlayVoice(isLastWave ? LAST_WAVE : NEXT_WAVE);
}

std::optional<eVoiceType> BattleVoiceUtility::UbResponceVoiceType(int skillIcon)
{
    constexpr int SECOND_FORM = 1000;   // the same pictures once more
    // 2003 is above 2000, becomes 1003 and is thanked for. The step is taken once: 3003 becomes
    // 2003, which no case names, and is applauded.
    switch (skillIcon > 2 * SECOND_FORM ? skillIcon - SECOND_FORM : skillIcon) {
    case 1003:   // heals
    case 1005:   // protects
    case 1006:   // strengthens
    case 1016:   // cures, or gives energy
        return THANKS;
    case 1017:
        // An empty result means that nobody answers, for 1017 as for 2017.
        return {};
    default:
        return APPLAUD;
    }
}

// What they say as members of a group with the unit is heard the first time for sure, and then now and then.
void BattleVoiceUtility::PlayDialogueVoice(eVoiceType voiceType, const UnitCtrl& unit,
                                           const List<Ref<UnitCtrl>>& otherUnits)
{
    // Whatever isn't THANKS counts as applause for a group line, while the usual line at the end
    // keeps the type as given.
    eVoiceType special = voiceType == THANKS ? SPECIAL_THANKS : SPECIAL_APPLAUD;
    List<int> present = IdsOf(otherUnits);
    // The unit itself helps to fill the group, though the speakers are taken from otherUnits
    // alone.
    present.Add(unit.UnitId);
    // Places are those that somebody present can speak for. Unheard has an entry for each such
    // unit that hasn't yet said its line of this type for the group, and so carries the unit's id
    // too.
    List<VoiceGroupIdSet> places, unheard;
    for (int group : getEnebleGroupIdList(unit.UnitId, &present))
        for (auto place : Groups().Get(group)->CloneGroupUnitList()) {
            List<Ref<UnitCtrl>> members = getUnitListIncludedGroup(otherUnits, place->GroupUnitId);
            if (!members.IsEmpty())
                places.Add({group, place->GroupUnitId});
            for (const Ref<UnitCtrl>& member : members)
                if (!heard.contains({member->UnitId, group, special}))
                    unheard.Add({group, place->GroupUnitId, member->UnitId});
        }

    if (!unheard.IsEmpty()) {
        VoiceGroupIdSet line = unheard[getRandomNumber(0, unheard.Count())];
        // Noted when the line is chosen, so the next call passes over it. Thanks and applause are
        // noted apart.
        heard.insert({line.UnitId, line.GroupId, special});
        // The id was taken from a member of otherUnits, so the search for it succeeds.
        Ref<UnitCtrl> speaker = otherUnits[IdsOf(otherUnits).IndexOf(line.UnitId)];
        return UnitSounds::Of(*speaker).PlaySpecialVoice(line.GroupId, line.GroupUnitId, special);
    }
    if (!places.IsEmpty() && isSelectSpecialVoice()) {
        VoiceGroupIdSet place = places[getRandomNumber(0, places.Count())];
        // A place was kept only if it had members among the same units, so this list can't be
        // empty.
        List<Ref<UnitCtrl>> members = getUnitListIncludedGroup(otherUnits, place.GroupUnitId);
        Ref<UnitCtrl> speaker = members[getRandomNumber(0, members.Count())];
        return UnitSounds::Of(*speaker).PlaySpecialVoice(place.GroupId, place.GroupUnitId, special);
    }
    // At least one other unit must be given, as the draw picks an index into the list.
    UnitSounds::Of(*otherUnits[getRandomNumber(0, otherUnits.Count())]).PlayVoice(voiceType);
}

// What he has for a group is heard in each battle, and then again now and then.
int BattleVoiceUtility::SelectCutinGroup(const UnitCtrl& unit)
{
    List<int> present = IdsOf(GetAliveUnitList());
    List<int> groups = getEnebleGroupIdList(unit.UnitId, &present);
    if (groups.IsEmpty())
        return 0;
    List<int> fresh = groups;
    // Groups this unit hasn't called yet go first and need no roll. Once all are used up, a roll
    // decides between one of them and 0.
    fresh.RemoveAll([&](int group) { return heard.contains({unit.UnitId, group, SPECIAL_CUT_IN}); });
    if (fresh.IsEmpty())
        return isSelectSpecialVoice() ? groups[getRandomNumber(0, groups.Count())] : 0;
    int group = fresh[getRandomNumber(0, fresh.Count())];
    heard.insert({unit.UnitId, group, SPECIAL_CUT_IN});
    return group;
}

void BattleVoiceUtility::PlayCutinVoice(UnitCtrl& unit)
{
    UnitSounds& own = UnitSounds::Of(unit);
    // Without a cut-in no group is sought, so no number is drawn and no first call is used up.
    int group = unit.PlayCutInFlag ? SelectCutinGroup(unit) : 0;
    auto data = group == 0 ? nullptr
                           : ResourceManager::Instance()->LoadResourceImmediately<VoiceTimingData>(
                                 eResourceId::VOICE_TIMING_DATA, unit.UnitId, false);
    const VoiceTimingSet* timing = data ? data->Find(group, battleManager.battleTimeScale.SpeedupFlag()) : nullptr;
    // Set anew each time, also to nothing, so that the timing of an earlier burst doesn't linger.
    // PlayUbVoices reads it, so this has to run before that.
    own.specialTiming = timing ? std::optional(*timing) : std::nullopt;
    // If there is timing but its cut-in is switched off, neither branch speaks. The usual voice is
    // for the case without timing, and a negative delay silences that too.
    if (timing && timing->Cutin.Enable)
        own.PlaySpecialVoice(group, getGroupUnitIdFromUnitId(group, unit.UnitId), SPECIAL_CUT_IN, timing->Cutin.Delay);
    else if (!timing && own.CutInVoiceDelay() >= 0)
        own.PlayVoice(CUT_IN, unit.PlayCutInFlag ? 1 : 2, own.CutInVoiceDelay());
}

// By how much of them was left
BattleVoiceUtility::eConditionType BattleVoiceUtility::getWinCondition() const
{
    // One unit is enough to break either claim. Shares of 0.9 and 0.6 give VICTORY, 0.15 and 0.1
    // give NARROW, and 0.9 and 0.1 give NOMAL. The fallen aren't left out here, and an empty list
    // counts as VICTORY.
    bool isVictory = true, isNarrow = true;
    for (const Ref<UnitCtrl>& unit : battleManager.UnitList) {
        isVictory &= unit->LifeAmount() >= HALF_MAGNIFICATION;
        isNarrow &= unit->LifeAmount() <= LOW_MAGNIFICATION;
    }
    return isVictory ? eConditionType::VICTORY : isNarrow ? eConditionType::NARROW : eConditionType::NOMAL;
}

void BattleVoiceUtility::PlayWinVoice(bool isNomalOnly) const
{
    List<Ref<UnitCtrl>> alive = GetAliveUnitList();
    List<VoiceGroupIdSet> places = getEnableGroupList(IdsOf(alive));
    // The roll comes before isNomalOnly is asked, so it uses up a number either way when there are
    // places.
    if (!places.IsEmpty() && isSelectSpecialVoice() && !isNomalOnly) {
        // The order must be that of eConditionType, whose value is the index: VICTORY, NOMAL,
        // NARROW.
        static constexpr eVoiceType LINES[] = {SPECIAL_CLEAR_WIN, SPECIAL_WIN, SPECIAL_CLOSE_GAME};
        int group = places[getRandomNumber(0, places.Count())].GroupId;
        SoundManager::Instance()->PlaySpecialVoiceByOuterSource(group, WIN_VOICE_GROUP_UNIT_ID,
                                                                LINES[static_cast<int>(getWinCondition())], 1);
        return;
    }
    if (alive.IsEmpty())
        return;
    // Gives 1 to 3, and is drawn before the speaker. Swapping the two draws would change both
    // results for a given seed.
    int index = getRandomNumber(1, 4);
    SoundManager::Instance()->PlayVoice(alive[getRandomNumber(0, alive.Count())]->PrefabId, WIN, index);
}

void BattleVoiceUtility::SelectLoseVoiceUnit()
{
    List<Ref<UnitCtrl>> units = battleManager.UnitList;
    // The fallen stay in the choice. If nobody is left, PlayVoiceUnitId keeps its value, which is
    // 0 at first.
    units.RemoveAll([](const Ref<UnitCtrl>& unit) { return unit->IsSummonOrPhantom(); });
    if (!units.IsEmpty())
        PlayVoiceUnitId = units[getRandomNumber(0, units.Count())]->UnitId;
}

void BattleVoiceUtility::PlayLoseVoice(bool isNomalOnly)
{
    // Null, because by now the group's members needn't be alive.
    List<int> groups = getEnebleGroupIdList(PlayVoiceUnitId, nullptr);
    if (!groups.IsEmpty() && isSelectSpecialVoice() && !isNomalOnly) {
        int group = groups[getRandomNumber(0, groups.Count())];
        // UnitSounds needs the unit itself, so it is looked up by its id. If it isn't in the list,
        // the usual line follows.
        for (const Ref<UnitCtrl>& unit : battleManager.UnitList)
            if (unit->UnitId == PlayVoiceUnitId) {
                PlayVoiceIndex = 2;
                return UnitSounds::Of(*unit).PlaySpecialVoice(group, getGroupUnitIdFromUnitId(group, unit->UnitId), SPECIAL_LOSE);
            }
    }
    // The index is set even when there is nobody to speak, as the id is checked only for the
    // sound.
    PlayVoiceIndex = getRandomNumber(1, 4);
    if (PlayVoiceUnitId != 0)
        SoundManager::Instance()->PlayVoice(PlayVoiceUnitId, LOSE, PlayVoiceIndex);
}
