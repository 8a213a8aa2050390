/*
 * Keeps the rules of the tower and its state between requests. The constructor reads the player's
 * books and finds the running season; the methods then change the books only in memory until the
 * caller saves them. Enter turns the books to a new season, and the methods that recover, fight or
 * give up refuse until it has. Begin stores the battle and its answer, Finish checks the report
 * against them, and a win moves the player to the next floor. Life of own units, of enemies and of
 * the rented one lives on in the climb from battle to battle.
 */
#include "server/Tower.h"

#include "battle/eBattleTreasureBoxType.h"
#include "core/time/TimeUtil.h"
#include "core/util/Random.h"
#include "data/ClanBattleRecords.h"
#include "data/UnitData.h"
#include "data/UnitDefine.h"
#include "server/ClanBattle.h"
#include "server/Days.h"
#include "server/Household.h"
#include "server/Lenders.h"
#include "server/Presents.h"
#include "server/Replays.h"
#include "server/Rewards.h"

using UnitDefine::DISPATCH_UNIT_ID;

// Save writes Books alone. Climber is read from the same player, but changes to it are not stored
// by it.
FIELDS(Tower::Climber, userInfo, userClan, unitList, readStoryIds, deckList, iniSetting)
FIELDS(Tower::Fight, token, questId, isRehearsal, party, Optional(battle), Optional(begun), Optional(ended))
FIELDS(Tower::Climb, Optional(units), Optional(enemies), Optional(dayOfRecovery), Optional(recoveries),
       Optional(lenderViewerId), Optional(rented), Optional(fight), Optional(battles), Optional(clearedTime),
       Optional(exQuests), Optional(extraFight), Optional(extraLenderViewerId), Optional(extraLentUnitId))
FIELDS(Tower::Books, towerStatus, Optional(towerClimb))

Tower::Tower(Visit& visit) : visit(visit), books(visit.player.Read<Books>()), climber(visit.player.Read<Climber>())
{
    Query row = book.master.Query("SELECT tower_schedule_id, max_tower_area_id, start_time, recovery_disable_time"
                                  " FROM tower_schedule WHERE " +
                                  MasterBook::During(visit.time));
    // Without a running season no Tower comes into being, so the methods can rely on season and
    // area being set.
    if (!row.Step())
        throw Refusal("The tower is closed now.");
    season = row.GetInt(0);
    area = row.GetInt(1);
    seasonStart = TimeUtil::ToUnixTime(row.GetText(2));
    lastRecovery = TimeUtil::ToUnixTime(row.GetText(3));
}

void Tower::RequireSeason() const
{
    // Until Enter has run, the climb is still that of the older season, with its tired units and
    // its rental.
    if (books.towerStatus.LastLoginScheduleId != season)
        throw Refusal("A new season has begun. Come in once more.");
}

int Tower::HighestFloor()
{
    return book.NumberOf("SELECT max_floor_num FROM tower_area_data WHERE tower_area_id = ", area);
}

int Tower::NextQuest()
{
    int floor = books.towerStatus.ClearedFloorNum + 1;
    // With 12 floors cleared it is the quest of floor 13; if 12 is the highest, it is 0.
    return floor > HighestFloor()
               ? 0
               : book.NumberOf("SELECT tower_quest_id FROM tower_quest_data WHERE floor_num = ", floor);
}

int Tower::RecoveriesLeft() const
{
    constexpr int RECOVERIES_OF_A_DAY = 3;
    const Climb& climb = books.towerClimb;
    // The count isn't reset at the turn of the day but ignored once its day is past: two
    // recoveries leave one today and three tomorrow.
    int spent = climb.dayOfRecovery == DayOf(visit.time) ? climb.recoveries : 0;
    return visit.time > lastRecovery ? 0 : std::max(0, RECOVERIES_OF_A_DAY - spent);
}

int Tower::HpOf(const Shared<UnitData>& unit)
{
    // The bonus is set on the shared unit itself, so whoever else holds the unit sees it too.
    // Begin relies on this: the units in its answer get their bonus when StateOf asks for their
    // life.
    unit->BonusParam = book.BonusOf(unit->Id, climber.readStoryIds);
    return book.HpOf(*unit);
}

// The unit is shared with the climber's list, not copied. Null if the player doesn't have it.
Shared<UnitData> Tower::Owned(int unitId) const
{
    for (const Shared<UnitData>& unit : climber.unitList)
        if (unit->Id == unitId)
            return unit;
    return nullptr;
}

// The pointer is good only while the entry stays in units; Keep and Recover take entries out.
const TowerUnit* Tower::Used(int unitId) const
{
    for (const Shared<TowerUnit>& unit : books.towerClimb.units)
        if (unit->UnitId == unitId)
            return unit.Get();
    return nullptr;
}

TowerTopReceiveParam Tower::Enter()
{
    if (books.towerStatus.LastLoginScheduleId != season) {
        // The whole climb is emptied: tired units, enemies, rental, fight and the spent
        // recoveries. Only the time of the last clear and the extra quests are carried over. The
        // number of cleared floors is in towerStatus and isn't touched.
        Climb last = std::exchange(books.towerClimb, {});
        books.towerClimb.clearedTime = last.clearedTime;
        books.towerClimb.exQuests = last.exQuests;
        books.towerStatus.LastLoginScheduleId = season;
    }
    TowerTopReceiveParam answer;
    answer.NextQuestId = NextQuest();
    answer.UserUnit = books.towerClimb.units;
    answer.VersusUserUnit = books.towerClimb.enemies;
    answer.RemainResetCount = RecoveriesLeft();
    for (const ClearedExQuestList& quest : books.towerClimb.exQuests)
        answer.ClearedExQuestIds.Add(quest.QuestId);
    answer.IsJoinedClan = IsInClan();
    answer.LastLoginScheduleId = season;
    return answer;
}

int Tower::Recover()
{
    RequireSeason();
    if (RecoveriesLeft() == 0)
        throw Refusal("You can't recover any more today.");
    Climb& climb = books.towerClimb;
    int64_t today = DayOf(visit.time);
    // Compares with the old day, so it has to come before that day is overwritten. The first
    // recovery of a day sets the count to 1, whatever it was before.
    climb.recoveries = climb.dayOfRecovery == today ? climb.recoveries + 1 : 1;
    climb.dayOfRecovery = today;
    // Who isn't in this list counts as well and has full life. The enemies and the rented unit
    // keep the life that they have.
    climb.units.Clear();
    return RecoveriesLeft();
}

// Once he has rented somebody, it is only him for the whole season.
List<Shared<ClanDispatchUnit>> Tower::Lenders()
{
    List<Shared<ClanDispatchUnit>> lent = Lenders::Of(visit, Lenders::Purpose::BATTLES);
    const Climb& climb = books.towerClimb;
    // This can be asked before Enter, when the climb may still hold a rental of an older season;
    // that one must not bind him any more.
    bool isOfSeason = climb.rented && books.towerStatus.LastLoginScheduleId == season;
    for (const Shared<ClanDispatchUnit>& unit : lent) {
        unit->Energy = Setting().InitialEnergy;
        if (!isOfSeason)
            continue;
        unit->CurrentSupportUnit =
            unit->OwnerViewerId == climb.lenderViewerId && unit->UnitData->Id == climb.rented->UnitId;
        // With a valid rental everybody else is shut out; without one, Enable stays as Lenders::Of
        // set it.
        unit->Enable = unit->CurrentSupportUnit;
        if (unit->CurrentSupportUnit) {
            // The life left from the last battle counts, but never more than the lender's unit has
            // now.
            unit->Hp = std::min(unit->Hp, climb.rented->Hp);
            unit->Energy = climb.rented->Energy;
        }
    }
    return lent;
}

TowerUnit Tower::StateOf(const Shared<UnitData>& unit)
{
    const TowerUnit* known = Used(unit->Id);
    int hp = HpOf(unit);
    TowerUnit state = known ? *known : TowerUnit{.UnitId = unit->Id, .Hp = hp, .Energy = Setting().InitialEnergy};
    // The unit's full life may have sunk since the last battle: 5000 kept with a full life of 4500
    // now gives 4500.
    state.Hp = std::min(state.Hp, hp);
    return state;
}

// Checks the player's own units only; Begin has taken out the place of the borrowed one before. A
// rehearsal is free of the limit on how many may be used, but not of the other conditions.
void Tower::RequireFit(const List<int>& party, bool isRehearsal)
{
    int used = books.towerClimb.units.Count();
    for (int id : party) {
        Shared<UnitData> unit = Owned(id);
        if (!unit || unit->UnitLevel < climber.iniSetting.ClanBattleSetting->BorderUnitLevel)
            throw Refusal("Not everybody in your party is strong enough.");
        const TowerUnit* known = Used(id);
        if (known && known->Hp == 0)
            throw Refusal("Somebody in your party can't go on.");
        // Only newcomers count: with 12 used and a party of five, three of them known, it becomes
        // 14.
        used += !known;
    }
    // A limit of 0 means that there is none.
    if (int most = Setting().UsableUnitCount; most && used > most && !isRehearsal)
        throw Refusal("You can't send so many characters up the tower.");
}

Shared<UnitData> Tower::Borrow(int ownerViewerId, int unitId, bool isRehearsal)
{
    for (const Shared<ClanDispatchUnit>& unit : Lenders()) {
        if (unit->OwnerViewerId != ownerViewerId || unit->UnitData->Id != unitId)
            continue;
        if (!unit->Enable || unit->Hp == 0)
            throw Refusal("This character can't come along.");
        // The first real battle makes the rental. Later ones find CurrentSupportUnit set and don't
        // rent again, and a rehearsal borrows without leaving a trace in the climb.
        if (!unit->CurrentSupportUnit && !isRehearsal) {
            Lenders::Rent(visit, *unit);
            books.towerClimb.lenderViewerId = ownerViewerId;
            // The life at the time of renting stays as MaxHp, which Keep uses as the upper limit
            // for reports.
            books.towerClimb.rented = MakeShared<TowerUnit>(
                TowerUnit{.UnitId = unitId, .Hp = unit->Hp, .Energy = unit->Energy, .MaxHp = unit->Hp});
        }
        return unit->UnitData;
    }
    throw Refusal("Nobody lends this character any more.");
}

List<Shared<TowerUnit>> Tower::Enemies()
{
    // These are the stored units themselves, so IsWon changes them in place.
    if (!books.towerClimb.enemies.IsEmpty())
        return books.towerClimb.enemies;
    List<Shared<TowerUnit>> enemies;
    for (const Shared<UnitData>& enemy : TowerClears::EnemiesOf(NextQuest())) {
        int hp = book.NumberOf("SELECT hp FROM tower_enemy_parameter WHERE enemy_id = ", enemy->Id);
        enemies.Add(MakeShared<TowerUnit>(
            TowerUnit{.UnitId = enemy->Id, .IdentifyNum = enemy->IdentifyNum, .Hp = hp, .MaxHp = hp}));
    }
    // Fresh enemies aren't stored here; IsWon does that after the first battle that leaves one
    // standing.
    return enemies;
}

List<int> Tower::PartyOf(ePartyType type) const
{
    List<int> party;
    for (const DeckData& deck : climber.deckList)
        if (deck.DeckNumber == type)
            party = deck.UnitIds();
    // Empty places go, but the 1 for the borrowed unit stays for Begin to find.
    party.RemoveAll([](int id) { return id == UnitDefine::INVALID_UNIT_ID; });
    return party;
}

// Checks everything before the old fight is replaced, so a refused start leaves that fight as it
// was.
TowerBattleStartReceiveParam Tower::Begin(const TowerBattleStartPostParam& request, bool isRehearsal)
{
    RequireSeason();
    Fight& fight = books.towerClimb.fight;
    // A repeated request gets the stored answer, with the same seed and log id. This holds only
    // while the battle has no end, and an empty token never counts as a repetition.
    if (fight.begun && !fight.ended && !request.token.empty() && fight.token == request.token &&
        fight.questId == request.questId && fight.isRehearsal == isRehearsal)
        return *fight.begun;   // it was sent again
    // The 0 is ruled out by itself, because NextQuest is also 0 when all floors are cleared.
    if (request.questId == 0 || request.questId != NextQuest())
        throw Refusal("You aren't on this floor.");

    List<int> party = PartyOf(ePartyType::TOWER);
    // Remove stands first so that the 1 leaves the party even if no unit was named; RequireFit
    // would refuse it as a unit that he doesn't own.
    bool hasLent = party.Remove(DISPATCH_UNIT_ID) && request.supportUnitId != 0;
    RequireFit(party, isRehearsal);

    TowerBattleStartReceiveParam answer;
    TowerClears::Battle battle;
    for (int id : party) {
        answer.UserUnit.Add(Owned(id));
        battle.states.Add(MakeShared<TowerUnit>(StateOf(Owned(id))));
    }
    if (hasLent) {
        answer.UserUnit.Add(Borrow(request.ownerViewerId, request.supportUnitId, isRehearsal));
        if (books.towerClimb.rented) {
            // A copy, since the counter is cleared in the next step and the rental in the climb
            // must keep its own. In a rehearsal without a rental there is no state to add.
            battle.states.Add(MakeShared<TowerUnit>(*books.towerClimb.rented));
            battle.states.Last()->SkillLimitCounter.Clear();   // whoever is borrowed begins to count anew
        }
    }
    if (answer.UserUnit.IsEmpty())
        throw Refusal("Nobody is in your party.");
    answer.VersusUserUnit = TowerClears::EnemiesOf(request.questId);
    answer.UserInfo = Rewards::StaminaOf(climber.userInfo);
    answer.UserGold = Household(visit).Purse();
    answer.BattleLogId = static_cast<int>(visit.time);
    answer.Seed = Random::Global().Int(1, std::numeric_limits<int>::max());
    Replays::Remember(visit, party, answer.BattleLogId);
    battle.seed = answer.Seed;
    battle.party = answer.UserUnit;
    // The fight is replaced as a whole, with an empty end, which opens the way for Finish. The
    // party in it holds own units only; Keep recognises the rented one separately.
    fight = {request.token, request.questId, isRehearsal,
             party,         battle,          MakeShared<TowerBattleStartReceiveParam>(answer),
             nullptr};
    return answer;
}

// What the game tells of its battle is believed as far as it is possible at all.
static int Limited(int value, int most) { return std::clamp(value, 0, most); }

// Writes down how one unit came out of the battle. Whoever is neither in the fight's party nor the
// rented unit of that lender is refused.
void Tower::Keep(const TowerQueryUnit& result)
{
    Climb& climb = books.towerClimb;
    bool isRented =
        climb.rented && result.ownerViewerId == climb.lenderViewerId && result.unitId == climb.rented->UnitId;
    if (!isRented && !climb.fight.party.Contains(result.unitId))
        throw Refusal("Somebody has fought who wasn't in your party.");
    // For the rented unit this is the stored object itself, so the changes below reach the climb
    // and nothing has to be added. An own unit gets a new record.
    Shared<TowerUnit> unit = isRented ? climb.rented : MakeShared<TowerUnit>(TowerUnit{.UnitId = result.unitId});
    // With a full life of 7000, a report of 9000 is kept as 7000 and one of -50 as 0.
    unit->Hp = Limited(result.hp, isRented ? unit->MaxHp : HpOf(Owned(result.unitId)));
    unit->Energy = Limited(result.energy, UnitDefine::MAX_ENERGY);
    unit->SkillLimitCounter = result.skillLimitCounter;
    if (isRented)
        return;
    // One entry for each unit, because RequireFit counts the entries as characters used.
    climb.units.RemoveAll([&](const Shared<TowerUnit>& old) { return old->UnitId == unit->UnitId; });
    climb.units.Add(unit);
}

// Needs the floor not yet counted as cleared, since Enemies builds fresh ones for the next quest.
bool Tower::IsWon(const List<TowerQueryUnit>& report)
{
    List<Shared<TowerUnit>> enemies = Enemies();
    bool isAnybodyLeft = false;
    for (const Shared<TowerUnit>& enemy : enemies) {
        for (const TowerQueryUnit& left : report)
            if (left.identifyNum == enemy->IdentifyNum && enemy->Hp > 0) {
                enemy->Hp = Limited(left.hp, enemy->MaxHp);
                enemy->Energy = Limited(left.energy, UnitDefine::MAX_ENERGY);
            }
        isAnybodyLeft |= enemy->Hp > 0;
    }
    // Emptied after a win, or the beaten enemies would be taken for those of the next floor.
    books.towerClimb.enemies = isAnybodyLeft ? enemies : List<Shared<TowerUnit>>();
    return !isAnybodyLeft;
}

// What is in a box that the master data don't fill
static InventoryInfo Find(eBattleTreasureBoxType box)
{
    static const InventoryInfo FINDS[] = {
        {.Id = 94002, .Type = eInventoryType::Gold, .Count = 2000},   // wood
        {.Id = 20002, .Type = eInventoryType::Item, .Count = 2},
        {.Id = 22002, .Type = eInventoryType::Item, .Count = 3},
    };
    // Kinds count from 1 and go round: 1 gives the first find, 3 the third, and 4 the first again.
    // RewardsOf passes no 0.
    return FINDS[(static_cast<int>(box) - 1) % static_cast<int>(std::size(FINDS))];
}

// Box by box, as they fall, and then the furniture
List<InventoryInfo> Tower::RewardsOf(int questId)
{
    constexpr int BOXES = 10;
    List<InventoryInfo> rewards;
    std::string where = " WHERE tower_quest_id = " + std::to_string(questId);
    Query fixed = book.master.Query(
        "SELECT " + MasterBook::Columns("reward_type_N, reward_id_N, reward_num_N", BOXES) +
        " FROM tower_quest_data JOIN tower_quest_fix_reward_group USING (fix_reward_group_id)" + where);
    if (fixed.Step())
        rewards = MasterBook::RewardsIn(fixed, BOXES);
    Query drawn = book.master.Query("SELECT " + MasterBook::Columns("treasure_type_N", BOXES) +
                                    " FROM tower_quest_data JOIN tower_quest_odds_group USING (odds_group_id)" + where);
    // Without a row the count is 0, so the loop doesn't read any columns.
    for (int i = 0, count = drawn.Step() ? BOXES : 0; i < count; i++)
        if (int box = drawn.GetInt(i))
            rewards.Add(Find(eBattleTreasureBoxType(box)));
    if (int furniture =
            book.NumberOf("SELECT additional_reward_id FROM tower_quest_data WHERE tower_quest_id = ", questId))
        rewards.Add({.Id = furniture, .Type = eInventoryType::RoomItem, .Count = 1});
    for (InventoryInfo& reward : rewards)
        reward.Received = reward.Count;
    return rewards;
}

void Tower::Reward(TowerBattleFinishReceiveParam& answer)
{
    // Takes the cleared quest from the answer, so Finish may put the next one there only
    // afterwards.
    answer.RewardList = RewardsOf(answer.QuestId);
    answer.AddPresentCount = Presents::Give(visit, answer.RewardList);
    // Read after the presents are given, so that gold among them is already counted.
    answer.UserGold = Household(visit).Purse();
    answer.UserInfo = Rewards::StaminaOf(climber.userInfo);
    answer.ClanPoint = ClanBattle::Earn(visit, STAMINA_OF_A_QUEST);
}

// Takes the life of all who fought first, whether won or lost, and only then looks at the enemies.
// A rehearsal can't be finished here, so it brings neither wounds nor rewards.
TowerBattleFinishReceiveParam Tower::Finish(const TowerBattleFinishPostParam& report)
{
    RequireSeason();
    Fight& fight = books.towerClimb.fight;
    if (!fight.begun || fight.isRehearsal || fight.questId != report.questId)
        throw Refusal("This battle hasn't begun.");
    // Comes before anything is changed; the same report would otherwise count the battle twice.
    if (fight.ended)
        return *fight.ended;   // the first answer was lost on its way
    for (const TowerQueryUnit& unit : report.userUnit)
        Keep(unit);

    fight.battle.isAuto = report.autoClear;
    for (const TowerQueryUnit& unit : report.userUnit)
        if (unit.hp <= 0)
            fight.battle.fallen.Add(unit.unitId);
    // The bound is included: if it were 3, a fourth battle would still be added, but not a fifth.
    // Later ones still count for wounds and enemies.
    if (books.towerClimb.battles.Count() <= TowerClears::MOST_BATTLES)
        books.towerClimb.battles.Add(fight.battle);
    TowerBattleFinishReceiveParam answer;
    answer.QuestId = report.questId;
    if (IsWon(report.versusUserUnit)) {
        // Takes the battles out and leaves an empty list, with which the next floor begins.
        List<TowerClears::Battle> battles = std::exchange(books.towerClimb.battles, {});
        TowerClears::Keep(visit, report.questId, battles, battles.Count());
        Reward(answer);
        books.towerStatus.ClearedFloorNum++;
        books.towerClimb.clearedTime = visit.time;
        // After the step up, so this is the quest of the new floor, or 0 if that was the last.
        answer.QuestId = NextQuest();
    }
    answer.IsJoinedClan = IsInClan();
    answer.ClanMemberInfo = ClanMates(false);
    // Stored only when the answer is complete, because a repeated report gets exactly this.
    fight.ended = MakeShared<TowerBattleFinishReceiveParam>(answer);
    return answer;
}

void Tower::GiveUp()
{
    RequireSeason();
    // Without a begun battle a later Finish is refused. Wounds from earlier battles, the enemies'
    // life and the rental stay, as they aren't part of the fight.
    books.towerClimb.fight = {};
}
