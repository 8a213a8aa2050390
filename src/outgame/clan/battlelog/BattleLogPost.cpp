/*
 * Builds the logs of finished battles and posts them as JSON to the clan's chat. Each kind of
 * battle has its own entry point, which describes the units of both sides, ranks their damage and
 * adds the result. MakeLog does the shared part for battles with one fight, while the grand arena
 * and the extra tower floors collect three parties themselves. All of them end in
 * execPostClanChatBattleLog, which checks that posting is possible and sends the log before the
 * comment. The parties must be described before ReportOf runs, since it reads promotion levels
 * from them.
 */
#include "outgame/clan/battlelog/BattleLogPost.h"

#include "battle/unit/UnitCtrl.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/ArenaParameters.h"
#include "data/ClanChatRecords.h"
#include "data/UnitParameter.h"
#include "data/UnitRecords.h"
#include "data/eSystemId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/enemy/MasterEnemyParameter.h"
#include "engine/base/Json.h"
#include "modes/clan_battle/ClanBattleTempData.h"
#include "modes/clan_battle/MyLog.h"
#include "modes/tower/TowerTempData.h"
#include "network/ApiManager.h"
#include "outgame/clan/ClanUtility.h"
#include "outgame/clan/battlelog/ClanChatBattleLog.h"
#include "outgame/clan/chat/ClanChatRequests.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "rules/UnitDamageInfo.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUIButton.h"

// Limits the enemies in the damage report of a log made by MakeLog; the player's own units aren't
// limited.
static constexpr int MOST_ENEMIES = 5;

eBattleLogReleaseState ClanUtility::GetBattleLogReleaseState()
{
    auto user = UserData::Instance();
    int64_t from = user->ClanChatBattleLogReleaseTime;
    // A time of 0 means that no release is set. The release second itself already counts: with
    // from at 1000, 999 is too early and 1000 is not.
    if (from == 0 || user->NowUnixTime() < from)
        return eBattleLogReleaseState::NOT_RELEASE;
    if (!UserUtil::CheckReleaseContents(eSystemId::CLAN))
        return eBattleLogReleaseState::NOT_RELEASE_CLAN;
    // Membership is asked last, so a player without a clan hears of that only when nothing else is
    // in the way.
    return user->IsInClan() ? eBattleLogReleaseState::RELEASE : eBattleLogReleaseState::NOT_JOIN_CLAN;
}

void ClanUtility::ShowBattleLogPostedDialog()
{
    DialogManager::Instance()->OpenSubmit(ConstText::Name(eTextId::BATTLE_LOG_POST_FINISH_TITLE),
                                          ConstText::Name(eTextId::BATTLE_LOG_POST_FINISH_TO_CHAT),
                                          {.label = DialogSubmit::eButtonLabel::CLOSE});
}

static void Send(eClanChatMessageType type, const std::string& text, Action<> onSent, Action<int> onRefused)
{
    auto api = ApiManager::Instance();
    // The parameter has to be queued before Exec, which sends it and takes the two callbacks.
    api->AddClanChatPostParam({UserData::Instance()->UserClan->ClanId, static_cast<int>(type), text});
    api->Exec(std::move(onSent), std::move(onRefused));
}

// The battle goes first, and then the comment as a message of its own.
static void execPostClanChatBattleLog(const std::string& log, const ClanUtility::BattleLogPost& post)
{
    // Gives up silently: neither finish nor the error handler is called.
    if (ClanUtility::GetBattleLogReleaseState() != eBattleLogReleaseState::RELEASE)
        return;
    Action<> finish = post.finish ? post.finish : Action<>(&ClanUtility::ShowBattleLogPostedDialog);
    // The callback runs after this function has returned, so it holds copies of the button, the
    // comment and finish instead of the reference to post. If the battle is refused, the comment
    // isn't sent either.
    Send(eClanChatMessageType::BATTLE_LOG, log,
         Bind(ApiManager::Instance(), [button = post.sendButton, comment = post.comment, finish] {
             // Only a battle that got through disables the button; after a refusal it stays as it
             // was.
             if (button)
                 button->SetEnabled(false);
             if (comment.empty())
                 return finish();
             // finish is now the callback of the second message, so it runs only once the comment
             // has been sent too.
             Send(eClanChatMessageType::MESSAGE, comment, finish, nullptr);
         }),
         &ClanUtility::OnErrorClanApiRequest);
}

static ClanChatUnitData Describe(const UnitData& unit, int viewerId, bool isDead)
{
    // The values are given by position and must follow the order of the struct's members.
    ClanChatUnitData posted{viewerId, unit.Id, unit.UnitRarity, unit.UnitLevel, unit.PromotionLevel, isDead, {}};
    // Slots without equipment are added as well, so the index in the list remains the number of
    // the slot.
    for (const EquipSlot& slot : unit.UniqueEquipSlot)
        posted.unique_equipped_list.Add(slot.IsSlot);
    return posted;
}

// Describes the units as they stand at the end of the battle: less than 1 HP counts as dead.
// Summons and phantoms are left out, and ownerOf decides unit by unit whose viewer id is written.
static List<ClanChatUnitData> createClanChatUnitDataList(const List<Ref<UnitCtrl>>& units,
                                                         const std::function<int(int unitId)>& ownerOf)
{
    List<ClanChatUnitData> party;
    for (const Ref<UnitCtrl>& unit : units)
        if (!unit->IsSummonOrPhantom())
            party.Add(Describe(*unit->UnitParameter->UniqueData, ownerOf(unit->UnitId), unit->Hp < 1));
    return party;
}

// The strongest first
static List<ClanChatDamageReport> ReportOf(List<Shared<UnitDamageInfo>> damages, const List<ClanChatUnitData>& party)
{
    damages.Sort([](const Shared<UnitDamageInfo>& a, const Shared<UnitDamageInfo>& b) {
        // Equal damage is ordered by the lower unit id, so that the order doesn't depend on how
        // the list came in.
        return a->damage != b->damage ? a->damage > b->damage : a->unitId < b->unitId;
    });
    List<ClanChatDamageReport> report;
    for (const Shared<UnitDamageInfo>& one : damages) {
        // The promotion level is taken from the party, and 1 stands in for a unit that isn't
        // there. The loop runs backwards without stopping, so the first of several entries with
        // the same id wins.
        int rank = 1;
        for (int i = party.Count() - 1; i >= 0; i--)
            if (party[i].id == one->unitId)
                rank = party[i].promotion_level;
        report.Add({one->viewerId, one->unitId, one->rarity, rank, one->damage});
    }
    return report;
}

// A unit that the player has borrowed for the battle belongs to somebody else.
template <class Log>
static Log MakeLog(eClanChatBattleType type, const ClanUtility::BattleSide& own, const ClanUtility::BattleSide& enemy,
                   int battleLogId, int enemyViewerId, int borrowedUnitId = 0, int lenderId = 0)
{
    int self = UserData::Instance()->UserInfo->ViewerId;
    Log log;
    log.battle_type = static_cast<int>(type);
    log.battle_log_id = battleLogId;
    // Only the borrowed unit gets the lender's viewer id, the others get the player's. The arena
    // passes neither argument and leaves both at 0.
    log.unit_data = createClanChatUnitDataList(own.units, [=](int unitId) {
        return unitId == borrowedUnitId ? lenderId : self;
    });
    log.enemy_data = createClanChatUnitDataList(enemy.units, [enemyViewerId](int) { return enemyViewerId; });
    log.damage_report = ReportOf(own.damages, log.unit_data);
    List<ClanChatDamageReport> enemies = ReportOf(enemy.damages, log.enemy_data);
    // ReportOf has sorted the enemies, so the limit keeps the strongest: of seven, the two with
    // the least damage are dropped. They follow the player's units, and the two groups aren't
    // sorted together.
    for (int i = 0; i < enemies.Count() && i < MOST_ENEMIES; i++)
        log.damage_report.Add(enemies[i]);
    return log;
}

void ClanUtility::PostClanChatArenaBattleLog(const BattleSide& own, const BattleSide& enemy, int battleLogId,
                                             bool isWon, const BattleLogPost& post)
{
    // The opponent's viewer id is read from the first damage entry of his side, and is 0 if there
    // is none.
    int opponent = enemy.damages.IsEmpty() ? 0 : enemy.damages[0]->viewerId;
    auto log = MakeLog<ClanChatArenaBattleLog>(eClanChatBattleType::ARENA, own, enemy, battleLogId, opponent);
    log.win_or_lose = isWon;
    execPostClanChatBattleLog(ToJson(log), post);
}

void ClanUtility::PostClanChatClanBattleLog(const BattleSide& own, const BattleSide& enemy, int battleLogId,
                                            int clanBattleId, int lapNum, int orderNum, int damage, bool isOnlyAuto,
                                            const BattleLogPost& post)
{
    auto store = ClanBattleTempData::CreateInstance();
    // The enemy belongs to no player, hence the viewer id 0. The supporting unit is written under
    // its owner's id.
    auto log = MakeLog<ClanChatClanBattleLog>(eClanChatBattleType::CLAN_BATTLE, own, enemy, battleLogId, 0,
                                              store->SupportUnitId, store->SupportOwnerId);
    log.clan_battle_id = clanBattleId;
    log.lap_num = lapNum;
    log.order_num = orderNum;
    log.damage = damage;
    log.operation_type = isOnlyAuto;
    execPostClanChatBattleLog(ToJson(log), post);
}

// Who was left standing isn't kept.
ClanChatClanBattleLog ClanUtility::DescribeClanBattle(const MyLog& past, int clanBattleId)
{
    // Every unit gets this mark, the boss too. It doesn't show, because the card of a clan battle
    // leaves marksDead off.
    constexpr int FALLEN = 1;
    int self = UserData::Instance()->UserInfo->ViewerId;
    ClanChatClanBattleLog log;
    log.battle_type = static_cast<int>(eClanChatBattleType::CLAN_BATTLE);
    log.battle_log_id = past.BattleLogId;
    log.from_mylog = 1;
    List<Shared<UnitDamageInfo>> damages;
    for (const MyLogUnitData& unit : past.Units) {
        // A viewer id of 0 in the record stands for the player himself.
        int owner = unit.ViewerId ? unit.ViewerId : self;
        log.unit_data.Add({owner, unit.UnitId, unit.UnitRarity, unit.UnitLevel, unit.PromotionLevel, FALLEN, {}});
        for (const EquipSlot& slot : unit.UniqueEquipSlot)
            log.unit_data.Last().unique_equipped_list.Add(slot.IsSlot);
        damages.Add(MakeShared<UnitDamageInfo>(owner, unit.UnitId, unit.Damage, unit.UnitRarity, unit.SkinData));
        // Adds up a total in case the record has none. Units with 100 and 250 give 350, which is
        // used below only if TotalDamage is 0.
        log.damage += unit.Damage;
    }
    log.damage_report = ReportOf(damages, log.unit_data);
    // The record supplies the boss's id and damage; rarity, level and promotion level come from
    // the master data. If the boss isn't found there, enemy_data stays empty, and BattleLogCard
    // makes no card of such a log.
    auto boss = past.Enemy ? MasterDataManager::Instance()->masterEnemyParameter->GetFromAllKind(past.Enemy->EnemyId)
                           : nullptr;
    if (boss) {
        int id = past.Enemy->EnemyId;
        log.enemy_data.Add({0, id, boss->rarity, boss->level, boss->promotion_level, FALLEN, {}});
        // Added after ReportOf has sorted the units, so the boss comes last whatever damage it
        // did.
        log.damage_report.Add({0, id, boss->rarity, boss->promotion_level, past.Enemy->Damage});
    }
    log.clan_battle_id = clanBattleId;
    log.lap_num = past.LapNum;
    log.order_num = past.OrderNum;
    log.damage = past.TotalDamage ? past.TotalDamage : log.damage;
    log.operation_type = past.IsAuto;
    return log;
}

void ClanUtility::PostClanMyLogChatClanBattleLog(const MyLog& past, int clanBattleId, const BattleLogPost& post)
{
    execPostClanChatBattleLog(ToJson(DescribeClanBattle(past, clanBattleId)), post);
}

void ClanUtility::PostClanChatTowerBattleLog(const BattleSide& own, const BattleSide& enemy, int battleLogId,
                                             int questId, bool isWon, bool isOnlyAuto, const TowerTempData& tower,
                                             const BattleLogPost& post)
{
    auto log = MakeLog<ClanChatTowerBattleLog>(eClanChatBattleType::TOWER, own, enemy, battleLogId, 0,
                                               tower.DispatchUnitId, tower.DispatchOwnerId);
    log.quest_id = questId;
    log.win_or_lose = isWon;
    // The total counts the player's side only, from the same entries that fill the damage report.
    for (const Shared<UnitDamageInfo>& one : own.damages)
        log.damage += one->damage;
    log.operation_type = isOnlyAuto;
    execPostClanChatBattleLog(ToJson(log), post);
}

// Looks up the HP that a unit had left after the given wave. Both ids must match, since both
// players may have the same unit in their decks. A unit or wave without a record counts as
// standing.
static bool HasFallen(int unitId, int viewerId, int wave)
{
    const auto& left = TempData::Instance()->UnitRemainingHpInfoList;
    if (wave < left.Count())
        for (const Shared<UnitHpInfo>& unit : left[wave])
            if (unit->unitId == unitId && unit->viewerId == viewerId)
                return unit->hp < 1;
    return false;
}

static List<ClanChatUnitData> PartyOf(const List<Shared<UnitData>>& deck, int viewerId, int wave)
{
    List<ClanChatUnitData> party;
    for (const Shared<UnitData>& unit : deck)
        party.Add(Describe(*unit, viewerId, HasFallen(unit->Id, viewerId, wave)));
    return party;
}

void ClanUtility::PostClanChatGrandArenaBattleLog(const List<List<Shared<UnitDamageInfo>>>& ownDamages,
                                                  const List<List<Shared<UnitDamageInfo>>>& enemyDamages,
                                                  const List<int>& battleLogIds, const List<int>& winOrLose,
                                                  const BattleLogPost& post)
{
    constexpr int WAVES = 3;
    ClanChatGrandArenaBattleLog log;
    log.battle_type = static_cast<int>(eClanChatBattleType::GRAND_ARENA);
    log.battle_log_id_list = battleLogIds;
    log.win_or_lose_list = winOrLose;
    List<ClanChatUnitData> own[WAVES], enemies[WAVES];
    List<ClanChatDamageReport> reports[WAVES];
    auto user = UserData::Instance();
    const List<Shared<ArenaWaveInfo>>& waves = user->GrandArenaParameters->WaveInfoList;
    // The lists have three places whatever happens, so a wave keeps its index in all of them;
    // places beyond the planned waves stay empty.
    for (int i = 0; i < WAVES && i < waves.Count(); i++) {
        // A wave was fought only if both sides have a damage list for it.
        bool wasFought = i < enemyDamages.Count() && i < ownDamages.Count();
        int opponent = wasFought && !enemyDamages[i].IsEmpty() ? enemyDamages[i][0]->viewerId : 0;
        own[i] = PartyOf(waves[i]->UserArenaDeck, user->UserInfo->ViewerId, i);
        enemies[i] = PartyOf(waves[i]->VsUserArenaDeck, opponent, i);
        // The decks of a wave that wasn't fought are still posted, so the card can show them, but
        // its report stays empty.
        if (!wasFought)
            continue;
        reports[i] = ReportOf(ownDamages[i], own[i]);
        // The enemies follow the player's own units here as well, but without the limit that
        // MakeLog sets.
        reports[i].AddRange(ReportOf(enemyDamages[i], enemies[i]));
    }
    log.unit_data_list = MakeShared<ClanChatUnitDataList>(ClanChatUnitDataList{own[0], own[1], own[2]});
    log.enemy_data_list = MakeShared<ClanChatUnitDataList>(ClanChatUnitDataList{enemies[0], enemies[1], enemies[2]});
    log.damage_report_list =
        MakeShared<ClanChatDamageReportList>(ClanChatDamageReportList{reports[0], reports[1], reports[2]});
    execPostClanChatBattleLog(ToJson(log), post);
}

// The damage entries name an enemy only by its id, so its other values are looked up among the
// floor's enemies. One that isn't found is posted with rarity, level and promotion level 1.
static ClanChatUnitData DescribeEnemy(const TowerTempData& tower, int unitId, bool isDead)
{
    for (const Shared<TowerUnit>& enemy : tower.ExEnemyUnitList)
        if (enemy->UnitId == unitId)
            return {0, unitId, enemy->Rarity, enemy->Level, enemy->PromotionLevel, isDead, {}};
    return {0, unitId, 1, 1, 1, isDead, {}};
}

// Reads the result kept for one of the player's parties. If the party or unit has none, it counts
// as standing.
static bool HasFallen(const TowerTempData& tower, int unitId, int party)
{
    if (party < tower.ExWaveResultInfoList.Count())
        for (const TowerWaveResultUnitInfo& unit : tower.ExWaveResultInfoList[party].unitInfoList)
            if (unit.unitId == unitId)
                return !unit.isAlive;
    return false;
}

static bool IsAmong(const List<Shared<UnitDamageInfo>>& damages, int unitId)
{
    for (const Shared<UnitDamageInfo>& one : damages)
        if (one->unitId == unitId)
            return true;
    return false;
}

// Whom the next party doesn't meet any more has fallen.
static bool HasEnemyFallen(const TowerTempData& tower, int unitId, const List<List<Shared<UnitDamageInfo>>>& enemyDamages,
                           int party)
{
    // If party 0 met enemies 1 and 2 and party 1 only 2, then 1 fell to party 0 and 2 survived it.
    if (party + 1 < enemyDamages.Count())
        return !IsAmong(enemyDamages[party + 1], unitId);
    // After the last party there is no later list to compare with. The recorded dead are asked
    // first, and otherwise a cleared floor means that the enemy has fallen.
    for (const TowerQueryUnit& fallen : tower.AlreadyDeadExEnemyList)
        if (fallen.unitId == unitId)
            return true;
    return tower.IsClearExQuest;
}

void ClanUtility::PostClanChatTowerExBattleLog(const TowerTempData& tower,
                                               const List<List<Shared<UnitDamageInfo>>>& ownDamages,
                                               const List<List<Shared<UnitDamageInfo>>>& enemyDamages,
                                               const BattleLogPost& post)
{
    constexpr int PARTIES = 3;
    ClanChatTowerExBattleLog log;
    log.battle_type = static_cast<int>(eClanChatBattleType::TOWER_EX);
    log.battle_log_id_list = tower.BattleLogIdList;
    log.quest_id = tower.CurrentExQuestId;
    log.win_or_lose = tower.IsClearExQuest;
    for (bool isAuto : tower.AutoClearFlagList)
        log.operation_type_list.Add(isAuto);
    const TowerExPartyInfo& decks = *tower.ExPartyInfo;
    const List<Shared<UnitData>>* parties[] = {&decks.First, &decks.Second, &decks.Third};
    List<ClanChatUnitData> own[PARTIES], enemies[PARTIES];
    List<ClanChatDamageReport> reports[PARTIES];
    for (int i = 0; i < PARTIES; i++) {
        for (const Shared<UnitData>& unit : *parties[i])
            own[i].Add(Describe(*unit,
                                unit->Id == tower.ExDispatchUnitId ? tower.ExDispatchOwnerId
                                                                   : UserData::Instance()->UserInfo->ViewerId,
                                HasFallen(tower, unit->Id, i)));
        // The party's own units are already added and get posted even if it didn't fight. Skipping
        // the rest also keeps it out of damage_list, whose length tells the card how many parties
        // fought.
        if (i >= ownDamages.Count() || i >= enemyDamages.Count())
            continue;
        for (const Shared<UnitDamageInfo>& enemy : enemyDamages[i])
            enemies[i].Add(DescribeEnemy(tower, enemy->unitId, HasEnemyFallen(tower, enemy->unitId, enemyDamages, i)));
        reports[i] = ReportOf(ownDamages[i], own[i]);
        reports[i].AddRange(ReportOf(enemyDamages[i], enemies[i]));
        int damage = 0;
        for (const Shared<UnitDamageInfo>& one : ownDamages[i])
            damage += one->damage;
        // A total of 0 is added too, as a party that did no damage has still fought.
        log.damage_list.Add(damage);
    }
    log.unit_data_list = MakeShared<ClanChatUnitDataList>(ClanChatUnitDataList{own[0], own[1], own[2]});
    log.enemy_data_list = MakeShared<ClanChatUnitDataList>(ClanChatUnitDataList{enemies[0], enemies[1], enemies[2]});
    log.damage_report_list =
        MakeShared<ClanChatDamageReportList>(ClanChatDamageReportList{reports[0], reports[1], reports[2]});
    execPostClanChatBattleLog(ToJson(log), post);
}
