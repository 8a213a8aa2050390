/*
 * Answers what the selected event's bosses are, whether they are open, limited or beaten, and what
 * a try costs. Most answers join two sources found by boss id: the fixed master row and the
 * player's status in SelectedEvent(), so an event has to be selected first. UnlockBosses goes the
 * other way: it writes received news into those statuses and sets save flags for openings still to
 * be announced. IsBossAppear reads such flags to hold a boss back until its announcement is done.
 */
#include "modes/rizuzuz/RizuzuzBosses.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/RizuzuzRecords.h"
#include "data/master/MasterDataManager.h"
#include "data/master/enemy/MasterEnemyParameter.h"
#include "data/master/quest/MasterWaveGroupData.h"
#include "data/master/rizuzuz/MasterRizuzuzBoss.h"
#include "data/master/rizuzuz/MasterRizuzuzSpecialBattle.h"
#include "data/master/rizuzuz/MasterRizuzuzSpecialBossTicketCount.h"
#include "data/master/unit/MasterUnitEnemyData.h"
#include "modes/rizuzuz/RizuzuzQuests.h"
#include "modes/rizuzuz/RizuzuzRequests.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "player/TempData.h"
#include "rules/RizuzuzReserves.h"

using namespace RizuzuzUtility;
using Difficulity = eRizuzuzBossDifficulity;

static Difficulity DifficulityOf(const Master::RizuzuzBoss& boss) { return Difficulity(boss.difficulty); }

// Gives -1 when the event has no boss of this difficulty; IsBossExist turns that value down.
int RizuzuzUtility::GetCurrentEventBossId(Difficulity difficulty)
{
    auto boss = SelectedEvent().GetBossData(difficulty);
    return boss ? boss->boss_id : -1;
}

Difficulity RizuzuzUtility::GetCurrentEventBossDifficulity(int bossId)
{
    auto boss = GetRizuzuzBossInfo(bossId);
    return boss ? DifficulityOf(*boss) : Difficulity::INVALID_VALUE;
}

Ref<const Master::RizuzuzBoss> RizuzuzUtility::GetRizuzuzBossInfo(int bossId)
{
    return SelectedEvent().MasterRizuzuzBossDic.Get(bossId, nullptr);
}

Ref<const Master::RizuzuzBoss> RizuzuzUtility::GetRizuzuzBossInfoFromAreaId(int areaId)
{
    for (const auto& [id, boss] : SelectedEvent().MasterRizuzuzBossDic)
        if (boss->area_id == areaId)
            return boss;
    return nullptr;
}

Shared<RizuzuzEventBossStatus> RizuzuzUtility::GetEventBossStatusInfo(int bossId)
{
    for (const Shared<RizuzuzEventBossStatus>& boss : SelectedEvent().RizuzuzEventBossStatusList)
        if (boss->BossId == bossId)
            return boss;
    return nullptr;
}

bool RizuzuzUtility::IsBossExist(int bossId) { return bossId >= 1 && GetEventBossStatusInfo(bossId); }

// Follows boss, wave group and first wave to the first enemy in it, and gives 0 when the boss or
// the waves are missing.
int RizuzuzUtility::GetEnemyIdFromBossId(int bossId, int specialBattleMode)
{
    auto master = MasterDataManager::Instance();
    auto boss = GetRizuzuzBossInfo(bossId);
    if (!boss)
        return 0;
    int waveGroupId = boss->wave_group_id_1;
    // The special boss changes its waves with the battle mode, so its group comes from the row for
    // event and mode instead of its own. For the others the mode has no effect.
    if (DifficulityOf(*boss) == Difficulity::SPECIAL) {
        auto mode = master->masterRizuzuzSpecialBattle->Get(SelectedEvent().SelectedEventId, specialBattleMode);
        waveGroupId = mode ? mode->wave_group_id : 0;
    }
    auto waves = master->masterWaveGroupData->GetWaveGroup(waveGroupId);
    return waves.IsEmpty() ? 0 : waves[0]->enemy_id[0];
}

// Goes on from the enemy id to its unit and that unit's figure; a break anywhere in the chain ends
// in 0.
int RizuzuzUtility::GetEnemyPrefabIdFromBossId(int bossId, int specialBattleMode)
{
    auto master = MasterDataManager::Instance();
    auto enemy = master->masterEnemyParameter->GetFromAllKind(GetEnemyIdFromBossId(bossId, specialBattleMode));
    auto figure = enemy ? master->masterUnitEnemyData->Get(enemy->unit_id) : nullptr;
    return figure ? figure->prefab_id : 0;
}

bool RizuzuzUtility::IsUnlockBoss(int bossId, bool checkChallengeLimit)
{
    auto status = GetEventBossStatusInfo(bossId);
    // A boss without a status counts as unlocked here, while IsBossAppear(int) says no for the
    // same boss. The two can't be exchanged.
    if (!status)
        return true;
    return !(checkChallengeLimit && (IsBossDailyLimit(bossId) || IsBossKillLimit(bossId))) && status->IsUnlocked == 1;
}

bool RizuzuzUtility::IsBossDailyLimit(int bossId)
{
    auto status = GetEventBossStatusInfo(bossId);
    auto boss = MasterDataManager::Instance()->masterRizuzuzBoss->Get(bossId);
    // A limit of 0 means none. With a limit of 3, the third kill of the day reaches it.
    return status && boss && boss->daily_limit > 0 && status->DailyKillCount >= boss->daily_limit;
}

bool RizuzuzUtility::IsBossKillLimit(int bossId)
{
    auto status = GetEventBossStatusInfo(bossId);
    auto boss = MasterDataManager::Instance()->masterRizuzuzBoss->Get(bossId);
    // This limit comes from the received top data, not from the master row, and holds for the
    // special boss alone. Until that data is there, no limit applies.
    Shared<RizuzuzTopReceiveParam> top = SelectedEvent().TopReceiveParam;
    return status && boss && DifficulityOf(*boss) == Difficulity::SPECIAL && top && top->SpecialBattleInfo &&
           top->SpecialBattleInfo->KillLimit > 0 && status->KillNum >= top->SpecialBattleInfo->KillLimit;
}

// Stricter than the other two overloads: the boss must be unlocked and below its limits, and its
// opening must no longer be waiting as a save flag. A special boss never passes.
bool RizuzuzUtility::IsBossAppear(const Master::RizuzuzBoss& boss)
{
    if (!IsUnlockBoss(boss.boss_id, true))
        return false;
    switch (DifficulityOf(boss)) {
    case Difficulity::NORMAL:
        return !CheckRizuzuzSave(eSaveType::MAP_BOSS_UNLOCK_RESERVE);
    case Difficulity::HARD:
        return !CheckRizuzuzSave(eSaveType::MAP_HARD_UNLOCK_RESERVE);
    case Difficulity::VERY_HARD:
        return !CheckRizuzuzSave(eSaveType::VERY_HARD_BOSS_UNLOCK_RESERVE);
    default:
        return false;
    }
}

// Looks at the unlock state alone, without limits or waiting announcements.
bool RizuzuzUtility::IsBossAppear(int bossId)
{
    auto status = GetEventBossStatusInfo(bossId);
    return status && status->IsUnlocked != 0;
}

bool RizuzuzUtility::IsBossAppear()
{
    for (const Shared<RizuzuzEventBossStatus>& boss : SelectedEvent().RizuzuzEventBossStatusList)
        if (boss->IsUnlocked != 0)
            return true;
    return false;
}

bool RizuzuzUtility::IsBossKill()
{
    for (const Shared<RizuzuzEventBossStatus>& boss : SelectedEvent().RizuzuzEventBossStatusList)
        if (boss->KillNum > 0)
            return true;
    return false;
}

bool RizuzuzUtility::IsBossFirstDefeat(int bossId)
{
    auto status = GetEventBossStatusInfo(bossId);
    // True between the first kill and the second: one kill, and the boss has come back for its
    // second appearance. With one kill and one appearance it is still false.
    return status && status->KillNum == 1 && status->AppearNum == 2;
}

bool RizuzuzUtility::IsBossSkipEnable(int bossId)
{
    auto status = GetEventBossStatusInfo(bossId);
    auto boss = GetRizuzuzBossInfo(bossId);
    // Both master values have to be above 0 for skipping to exist at all. With a condition of 3,
    // two one-blow kills are too few and three are enough.
    return status && boss && boss->oneblow_count_of_skip_condition > 0 && boss->required_skip_ticket_count > 0 &&
           status->OneblowKillCount >= boss->oneblow_count_of_skip_condition;
}

// The boss must belong to the selected event, and a special one must have a status as well.
int RizuzuzUtility::GetUseBossTicketNum(int bossId)
{
    auto boss = GetRizuzuzBossInfo(bossId);
    if (DifficulityOf(*boss) != Difficulity::SPECIAL)
        return boss->use_ticket_num;
    int attackNum = GetEventBossStatusInfo(bossId)->AttackNum;
    // Takes the first range that holds the number of attacks so far; a negative end leaves the
    // range open. After 5 attacks, a row from 1 to 3 is passed over and one from 4 to -1 gives the
    // price. Without a fitting row the result is 0.
    for (auto price : MasterDataManager::Instance()->masterRizuzuzSpecialBossTicketCount->dictionary())
        if (price->challenge_count_from <= attackNum &&
            (price->challenge_count_to < 0 || attackNum <= price->challenge_count_to))
            return price->use_ticket_num;
    return 0;
}

// A special boss already beaten settles it. Otherwise one points round at or before the current
// mode is enough, so in mode 3 a points round in mode 2 counts.
bool RizuzuzUtility::HasReachedPoints()
{
    if (auto boss = GetEventBossStatusInfo(GetCurrentEventBossId(Difficulity::SPECIAL)); boss && boss->KillNum > 0)
        return true;
    Shared<RizuzuzTopReceiveParam> top = SelectedEvent().TopReceiveParam;
    if (!top || !top->SpecialBattleInfo)
        return false;
    for (auto round : MasterDataManager::Instance()->masterRizuzuzSpecialBattle->GetListWithEventId(
             SelectedEvent().SelectedEventId))
        if (round->mode <= top->SpecialBattleInfo->Mode &&
            eRizuzuzSpecialPurpose(round->purpose_type) == eRizuzuzSpecialPurpose::GET_POINT)
            return true;
    return false;
}

// Copies into the existing object, so those who share the status see the change. The daily and
// one-blow kill counts and IsForceUnlocked keep their old values.
static void TakeOver(const RizuzuzEventBossStatus& news, RizuzuzEventBossStatus& boss)
{
    boss.Hp = news.Hp;
    boss.AppearNum = news.AppearNum;
    boss.AttackNum = news.AttackNum;
    boss.IsUnlocked = news.IsUnlocked;
    boss.KillNum = news.KillNum;
}

static void ReserveOpeningOf(int bossId)
{
    switch (GetCurrentEventBossDifficulity(bossId)) {
    case Difficulity::VERY_HARD:
        SetRizuzuzSave(eSaveType::VERY_HARD_BOSS_UNLOCK_RESERVE);
        SetRizuzuzSave(eSaveType::TOP_VERY_HARD_BOSS_UNLOCK_RESERVE);
        break;
    case Difficulity::HARD:
        SetRizuzuzSave(eSaveType::TOP_HARD_BOSS_UNLOCK_RESERVE);
        break;
    case Difficulity::NORMAL: {
        auto normal = GetEventBossStatusInfo(GetCurrentEventBossId(Difficulity::NORMAL));
        // NORMAL_BOSS_FORCE_UNLOCK is set below together with the reserve, so a second piece of
        // news about the same boss stops here and isn't announced again.
        if ((normal && normal->IsForceUnlocked != 0) || CheckRizuzuzSave(eSaveType::NORMAL_BOSS_FORCE_UNLOCK))
            break;   // the first screen announces it, or has done so
        SetRizuzuzSave(eSaveType::TOP_NORMAL_BOSS_UNLOCK_RESERVE);
        SetRizuzuzSave(eSaveType::NORMAL_BOSS_FORCE_UNLOCK);
        break;
    }
    default:
        break;
    }
}

void RizuzuzUtility::UnlockBosses(const List<RizuzuzEventBossStatus>& bosses)
{
    for (const RizuzuzEventBossStatus& news : bosses) {
        for (const Shared<RizuzuzEventBossStatus>& boss : SelectedEvent().RizuzuzEventBossStatusList)
            if (boss->BossId == news.BossId) {
                TakeOver(news, *boss);
                SelectedEvent().ViewRizuzuzMapStartId = GetNewQuestId(SelectedEvent().SelectedAreaType);
            }
        // Stands outside the inner loop, so the flags are set even when the status list doesn't
        // hold this boss.
        ReserveOpeningOf(news.BossId);
    }
}

std::string RizuzuzUtility::CreateRizuzuzBossName(int bossId)
{
    // There are just two names: everything but NORMAL takes the hard one, VERY_HARD and SPECIAL
    // included.
    bool isNormal = GetCurrentEventBossDifficulity(bossId) == Difficulity::NORMAL;
    return ConstText::Format(
        eTextId::EVENT_BOSS_NAME_FORMAT,
        ConstText::Name(isNormal ? eTextId::QUEST_DIFFICULTY_NORMAL : eTextId::QUEST_DIFFICULTY_HARD));
}
