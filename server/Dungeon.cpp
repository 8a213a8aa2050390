/*
 * Keeps a player's run through the dungeon and judges what he asks for and reports. Making a
 * Dungeon reads the books, its methods change them in memory, and nothing of the run lasts until
 * Save writes them. Enter builds all floors of a run at once, Begin checks a party and notes it,
 * and End takes over what both sides have left, gives rewards and moves on to the next floor. The
 * noted party ties Begin to End: while it is empty, no battle counts as begun.
 */
#include "server/Dungeon.h"

#include "core/util/Random.h"
#include "data/CurrencyRecords.h"
#include "data/DeckRecords.h"
#include "data/UnitDefine.h"
#include "data/ePartyType.h"
#include "player/InitSettingParameter.h"
#include "rules/eCampaignCategory.h"
#include "server/Adventurer.h"
#include "server/ArenaPeople.h"
#include "server/Days.h"
#include "server/Household.h"
#include "server/Lenders.h"
#include "server/Presents.h"
#include "server/Replays.h"
#include "server/Rewards.h"

namespace {

// The parts of the player's own record that are needed to check a party: his characters, the
// stories he has read, which count for their bonus, and the settings with the lowest level
// allowed.
struct Explorer {
    void Fields(FieldList& list);

    List<Shared<UnitData>> unitList;
    List<int> readStoryIds;
    InitSettingParameter iniSetting;
};
// What is read of somebody from the arena to make him an opponent: his name, his characters, and
// the decks that tell which of them defend.
struct Shadows {
    void Fields(FieldList& list);

    UserInfo userInfo;
    List<Shared<UnitData>> unitList;
    List<DeckData> deckList;
};

}

FIELDS(Dungeon::Floor, quest, units)
FIELDS(Dungeon::Run, areaId, questId, isComplete, floors, units, lent, party, battles, ended, endedQuestId)
FIELDS(Dungeon::Book, run, day, entries, runs, clearedAreas)
FIELDS(Dungeon::Books, Optional(dungeon))
FIELDS(Explorer, unitList, readStoryIds, iniSetting)
FIELDS(Shadows, userInfo, unitList, deckList)

static constexpr int TYPE = static_cast<int>(eDungeonType::NORMAL);

// run refers into books, so "run = {}" empties the run that Save will write. A copied Dungeon
// would still refer to the books of the first one.
Dungeon::Dungeon(Visit& visit) : visit(visit), books(visit.player.Read<Books>()), run(books.dungeon.run)
{
    // Only the count of entries belongs to a day; a run that has begun goes on past midnight. If
    // nobody saves after this, the next visit simply does it again.
    if (int64_t today = DayOf(visit.time); books.dungeon.day != today) {
        books.dungeon.day = today;
        books.dungeon.entries = 0;
    }
}

// The column becomes part of the SQL as it stands, so it has to be a name from this code and not
// words of a request.
int Dungeon::OfArea(const char* column, int areaId)
{
    return book.NumberOf(std::string("SELECT ") + column + " FROM dungeon_area_data WHERE dungeon_area_id = ", areaId);
}

int Dungeon::OfQuest(const char* column, int questId)
{
    return book.NumberOf(std::string("SELECT ") + column + " FROM dungeon_quest_data WHERE quest_id = ", questId);
}

// The way in

int Dungeon::TriesOfDay()
{
    constexpr int USUAL = 1, RATE = 1000;
    int tries = USUAL;
    std::string condition =
        "campaign_category = " + std::to_string(static_cast<int>(eCampaignCategory::CHALLENGE_NUM_DUNGEON));
    // Campaign values are in thousandths, and several campaigns add up. One with a value of 2000
    // gives 2 more, 3 tries in all; what is left of a thousand is dropped.
    for (int id : book.CampaignsAt(visit.time, condition))
        tries += book.NumberOf("SELECT value FROM campaign_schedule WHERE id = ", id) / RATE;
    return tries;
}

List<RestChallengeInfo> Dungeon::TriesLeft()
{
    int most = TriesOfDay();
    // When a campaign ends during the day, more may be used than there are: 3 entries of 1 try
    // leave 0, not -2.
    return {{eDungeonType::NORMAL, std::max(0, most - books.dungeon.entries), most}};
}

List<DungeonArea> Dungeon::OpenAreas()
{
    DungeonArea open{eDungeonType::NORMAL, {}};
    Query rows = book.master.Query("SELECT dungeon_area_id FROM dungeon_area_data WHERE dungeon_type = " +
                                   std::to_string(TYPE) + " AND " + MasterBook::During(visit.time) +
                                   " ORDER BY dungeon_area_id");
    // An area is added before asking whether it was cleared, so the first one not cleared is the
    // last in the list. With 31001 cleared and 31002 not, both are open and no later one is looked
    // at.
    for (bool isOpen = true; isOpen && rows.Step();) {
        open.DungeonAreaIds.Add(rows.GetInt(0));
        isOpen = ClearedAreas().Contains(rows.GetInt(0));
    }
    return {open};
}

DungeonEnterAreaReceiveParam Dungeon::Enter(int areaId)
{
    // Whoever is in this area already skips all checks and pays no try. That is how the game finds
    // its way back into a run after a restart.
    if (run.areaId != areaId) {
        if (run.areaId != 0)
            throw Refusal("You are still in another dungeon.");
        int opening = OfArea("open_quest_id", areaId);
        // There are two locks: the areas before this one must be cleared, and so must the quest
        // that opens it.
        if (!OpenAreas()[0].DungeonAreaIds.Contains(areaId) ||
            Adventurer(visit.player, visit.time).RecordOf(opening).ClearFlg < 1)
            throw Refusal("This dungeon isn't open.");
        if (TriesLeft()[0].Count < 1)
            throw Refusal("You have been down there often enough today.");
        // BeginRun can still refuse when there are no floors. That costs no try, because the
        // exception also skips the caller's Save.
        books.dungeon.entries++;
        BeginRun(areaId);
    }
    DungeonEnterAreaReceiveParam answer;
    answer.QuestId = run.questId;
    answer.Complete = run.isComplete;
    answer.AreaQuestList = Quests();
    answer.DungeonUnit = run.units;
    answer.RestChallengeCount = TriesLeft();
    return answer;
}

void Dungeon::BeginRun(int areaId)
{
    // Counted first, since the number goes into the luck of this run's shadows and battles.
    books.dungeon.runs++;
    run = {};
    // Must be set before the floors are made: AddShadows and AddBoss look up the area through it.
    run.areaId = areaId;
    List<int> quests;
    Query rows = book.master.Query("SELECT quest_id FROM dungeon_quest_data WHERE dungeon_area_id = " +
                                   std::to_string(areaId) + " ORDER BY floor_num");
    while (rows.Step())
        quests.Add(rows.GetInt(0));
    if (quests.IsEmpty())
        throw Refusal("This dungeon has no floors yet.");
    // All floors are made now and kept, so the same opponents wait there however often the player
    // comes back. Floor numbers begin at 1.
    for (int i = 0; i < quests.Count(); i++)
        run.floors.Add(MakeFloor(quests[i], i + 1, quests.Count()));
    run.questId = quests[0];
}

Dungeon::Floor Dungeon::MakeFloor(int questId, int floorNumber, int count)
{
    Floor floor;
    floor.quest = MakeShared<DungeonQuest>();
    floor.quest->QuestId = questId;
    floor.quest->LimitTime = OfQuest("limit_time", questId);
    floor.quest->Background = OfQuest("background", questId);
    floor.quest->ChestId = OfQuest("chest_id", questId);
    // The boss has the last floor: of five floors, 1 to 4 get shadows and 5 the boss. A single
    // floor would be the boss's.
    if (floorNumber < count)
        AddShadows(floor, floorNumber);
    else
        AddBoss(floor);
    // The units hold what is needed to fight them; the states made here hold what they have left,
    // and are what the player sees of the floor.
    for (const Shared<UnitData>& unit : floor.units) {
        auto state = MakeShared<DungeonUnit>();
        state->UnitId = unit->Id;
        state->Level = unit->UnitLevel;
        state->Rarity = unit->UnitRarity;
        state->PromotionLevel = unit->PromotionLevel;
        state->Power = unit->Power;
        // Only AddShadows sets a viewer, so none means the boss, whose hit points come from the
        // enemies' table and not from a character's values.
        bool isPerson = floor.quest->VersusViewerId != 0;
        if (isPerson)
            state->SkinData = unit->SkinData ? unit->SkinData : MakeShared<SkinData>();
        for (const EquipSlot& slot : unit->UniqueEquipSlot)
            state->UniqueEquippedList.Add(slot.IsSlot);
        state->Hp = state->MaxHp =
            isPerson ? book.HpOf(*unit) : book.NumberOf("SELECT hp FROM enemy_parameter WHERE enemy_id = ", unit->Id);
        floor.quest->VersusUnitList.Add(state);
    }
    return floor;
}

// Further down there are more, and they are stronger. Whose shadows they are changes from run to run.
void Dungeon::AddShadows(Floor& floor, int floorNumber)
{
    constexpr int FIRST = 2, MOST = 5, BELOW_FIRST = 6, NEIGHBOURS = 12;
    // With a recommended level of 20, floor 1 looks for people around level 15 and floor 4 for
    // level 18.
    int level = OfArea("recommend_level", run.areaId) - BELOW_FIRST + floorNumber;
    List<ArenaPeople::Rival> rivals;
    for (int group = 1; group <= ArenaPeople::Groups(); group++)
        rivals.AddRange(ArenaPeople::All(group));
    // The nearest to that level come first, whether above or below it.
    rivals.Sort([level](const ArenaPeople::Rival& one, const ArenaPeople::Rival& other) {
        return std::abs(one.level - level) < std::abs(other.level - level);
    });
    // The seed is made of player, run and floor, so the same run would always meet the same people
    // and the next run others. The list must be longer than NEIGHBOURS, or the pick could lie
    // beyond its end.
    int pick = Random(visit.player.viewerId + 31 * books.dungeon.runs + floorNumber).Int(0, NEIGHBOURS);
    Player rival = ArenaPeople::Meet(visit.players, rivals[pick].viewerId);
    auto shadows = rival.Read<Shadows>();
    floor.quest->VersusViewerId = rival.viewerId;
    floor.quest->Name = shadows.userInfo.UserName;
    // Only the defence deck counts, and its order decides who comes along. Floor 1 takes up to 2
    // characters, floors 2 and 3 up to 3, floor 4 up to 4, and from floor 6 on it stays at 5.
    for (const DeckData& deck : shadows.deckList)
        for (int unitId : deck.DeckNumber == ePartyType::ARENA_DEF ? deck.UnitIds() : List<int>())
            for (const Shared<UnitData>& unit : shadows.unitList)
                if (unit->Id == unitId && floor.units.Count() < std::min(FIRST + floorNumber / 2, MOST))
                    floor.units.Add(unit);
}

void Dungeon::AddBoss(Floor& floor)
{
    // Only the first enemy of the wave group is used.
    int enemyId = book.NumberOf("SELECT enemy_id_1 FROM wave_group_data WHERE wave_group_id = ",
                                OfArea("wave_group_id", run.areaId));
    floor.units.Add(book.Enemy(enemyId));
}

List<Shared<DungeonQuest>> Dungeon::Quests() const
{
    List<Shared<DungeonQuest>> quests;
    for (const Floor& floor : run.floors)
        quests.Add(floor.quest);
    return quests;
}

Dungeon::Floor& Dungeon::FloorOf(int questId)
{
    for (Floor& floor : run.floors)
        if (floor.quest->QuestId == questId)
            return floor;
    throw Refusal("This floor isn't in your dungeon.");
}

// Battles

// Whoever he has borrowed stays with him, also when his owner has other plans by now.
List<Shared<ClanDispatchUnit>> Dungeon::Lent()
{
    List<Shared<ClanDispatchUnit>> all;
    bool isListed = false;
    for (const Shared<ClanDispatchUnit>& offer : Lenders::Of(visit, Lenders::Purpose::DUNGEON)) {
        // Owner and character must both fit, as several owners may lend the same character.
        bool isHis = run.lent && run.lent->OwnerViewerId == offer->OwnerViewerId &&
                     run.lent->UnitData->Id == offer->UnitData->Id;
        isListed |= isHis;
        // The run's own entry takes the offer's place, because it carries the wounds and the
        // energy of earlier battles. Once somebody is borrowed, all others are shown but can't be
        // chosen.
        all.Add(isHis ? run.lent : offer);
        if (!isHis && run.lent)
            all.Last()->Enable = 0;
    }
    // His owner has withdrawn him, but he was paid for, so he is put in front.
    if (run.lent && !isListed)
        all.Insert(0, run.lent);
    return all;
}

// Somebody who hasn't fought in this run gets a fresh state with full hit points. It isn't added
// to the run here; KeepState does that after a battle.
Shared<DungeonUnit> Dungeon::StateOf(const UnitData& unit)
{
    for (const Shared<DungeonUnit>& state : run.units)
        if (state->UnitId == unit.Id)
            return state;
    auto state = MakeShared<DungeonUnit>();
    state->UnitId = unit.Id;
    state->Hp = state->MaxHp = book.HpOf(unit);
    return state;
}

Shared<UnitData> Dungeon::Owned(int unitId)
{
    auto explorer = visit.player.Read<Explorer>();
    for (const Shared<UnitData>& unit : explorer.unitList)
        if (unit->Id == unitId) {
            // The bonus is worked out anew from the stories read, whatever the record holds.
            unit->BonusParam = book.BonusOf(unitId, explorer.readStoryIds);
            return unit;
        }
    return nullptr;
}

Shared<UnitData> Dungeon::RequireFighter(const DungeonBattleStartUnit& place)
{
    int border = visit.player.Read<Explorer>().iniSetting.DungeonSetting->BorderUnitLevel;
    if (place.ownerViewerId != visit.player.viewerId) {
        // Lent turns off everybody but the one already borrowed, so the test of Enable also keeps
        // a second lender out for the rest of the run. A borrowed character who has fallen stays
        // out too.
        for (const Shared<ClanDispatchUnit>& lent : Lent())
            if (lent->OwnerViewerId == place.ownerViewerId && lent->UnitData->Id == place.unitId && lent->Enable &&
                lent->Hp > 0 && lent->UnitData->UnitLevel >= border)
                return lent->UnitData;
        throw Refusal("Nobody lends you this character now.");
    }
    Shared<UnitData> unit = Owned(place.unitId);
    if (!unit)
        throw Refusal("You don't have all of these characters.");
    if (unit->UnitLevel < border)
        throw Refusal("Characters must reach level " + std::to_string(border) + " first.");
    if (StateOf(*unit)->Hp < 1)
        throw Refusal("Somebody of your party can't fight any more.");
    return unit;
}

// Paid for once, he comes along until the player leaves.
void Dungeon::Borrow(const DungeonBattleStartUnit& place, DungeonBattleStartReceiveParam& answer)
{
    // It must be the same one as before, since RequireFighter has refused any other.
    if (run.lent)
        return;
    // Call this after RequireFighter: it has found the same offer in the same list, so run.lent is
    // surely set after the loop.
    for (const Shared<ClanDispatchUnit>& lent : Lent())
        if (lent->OwnerViewerId == place.ownerViewerId && lent->UnitData->Id == place.unitId)
            run.lent = lent;
    run.lent->CurrentSupportUnit = 1;
    Lenders::Rent(visit, *run.lent);
    // Read after the rent was paid, so that the game shows what is left.
    answer.UserGold = Household(visit).Purse();
}

DungeonBattleStartReceiveParam Dungeon::Begin(int questId, const List<DungeonBattleStartUnit>& party)
{
    if (run.areaId == 0 || run.isComplete || questId != run.questId)
        throw Refusal("This floor doesn't come next.");
    DungeonBattleStartReceiveParam answer;
    // A battle that was begun and never ended is forgotten here.
    run.party.Clear();
    int borrowed = 0;
    for (const DungeonBattleStartUnit& place : party) {
        // An empty place in the party. It isn't noted, so the count below is of real fighters.
        if (place.unitId == 0)
            continue;
        // The character alone counts, not its owner: his own and a borrowed one of the same kind
        // can't go together.
        for (const DungeonBattleStartUnit& other : run.party)
            if (other.unitId == place.unitId)
                throw Refusal("Nobody can be there twice.");
        answer.UserUnit.Add(RequireFighter(place));
        run.party.Add(place);
        if (place.ownerViewerId == visit.player.viewerId)
            continue;
        if (++borrowed > 1)
            throw Refusal("You can only borrow one character.");
        Borrow(place, answer);
    }
    if (run.party.IsEmpty() || run.party.Count() > UnitDefine::PARTY_UNIT_NUM)
        throw Refusal("Nobody is in your party.");
    // Gives each battle of the run another seed, also when a floor is tried again.
    run.battles++;
    // After a defeat the same floor is fought again. Without this, End would take the new report
    // for a repeated one and give the old answer.
    run.ended = nullptr;
    answer.VersusUserUnit = FloorOf(questId).units;
    answer.BattleLogId = static_cast<int>(visit.time);
    Replays::Expect(visit, {answer.BattleLogId});
    answer.Seed =
        Random(visit.player.viewerId + 1009 * books.dungeon.runs + run.battles).Int(1, std::numeric_limits<int>::max());
    return answer;
}

// Nothing of the battle is kept: wounds stay as they were before it. Word of another floor is
// passed over without a refusal.
void Dungeon::GiveUpBattle(int questId)
{
    if (questId == run.questId)
        run.party.Clear();
}

static void Change(DungeonUnit& state, const DungeonQueryUnit& told)
{
    // Reports are bent into what is possible: 99999999 hit points become MaxHp, and fewer than
    // none become 0. Whoever has fallen also loses his energy.
    state.Hp = std::clamp(told.hp, 0, state.MaxHp);
    state.Energy = state.Hp == 0 ? 0 : std::clamp(told.energy, 0, static_cast<int>(UnitDefine::MAX_ENERGY));
    // Counters are replaced skill by skill; those the report doesn't mention stay.
    for (const SkillLimitCounter& skill : told.skillLimitCounter) {
        state.SkillLimitCounter.RemoveAll([&](const SkillLimitCounter& old) { return old.skillId == skill.skillId; });
        state.SkillLimitCounter.Add(skill);
    }
}

// Only those who went there; whoever isn't told of has not changed.
void Dungeon::KeepState(const List<DungeonQueryUnit>& told)
{
    // Going by the noted party leaves out anybody the game reports who wasn't sent into this
    // battle.
    for (const DungeonBattleStartUnit& place : run.party)
        for (const DungeonQueryUnit& left : told) {
            if (left.unitId != place.unitId || left.ownerViewerId != place.ownerViewerId)
                continue;
            // The borrowed one's state lives in run.lent and not among the run's units, where he
            // could be mistaken for the player's own character.
            if (place.ownerViewerId != visit.player.viewerId) {
                run.lent->Hp = std::clamp(left.hp, 0, book.HpOf(*run.lent->UnitData));
                run.lent->Energy = std::clamp(left.energy, 0, static_cast<int>(UnitDefine::MAX_ENERGY));
                continue;
            }
            if (Shared<UnitData> unit = Owned(place.unitId)) {
                Shared<DungeonUnit> state = StateOf(*unit);
                // He may have grown since the last battle, and Change needs the new limit.
                state->MaxHp = book.HpOf(*unit);
                Change(*state, left);
                // The old entry goes before the state is added, so each character is listed once.
                run.units.RemoveAll([&](const Shared<DungeonUnit>& old) { return old->UnitId == unit->Id; });
                run.units.Add(state);
            }
        }
}

bool Dungeon::KeepOpponents(const List<DungeonQueryUnit>& told)
{
    bool areAllDown = true;
    for (const Shared<DungeonUnit>& opponent : FloorOf(run.questId).quest->VersusUnitList) {
        // Whoever has fallen stays down, whatever is told later. An opponent the report leaves out
        // keeps his hit points, and so prevents a win.
        for (const DungeonQueryUnit& left : told)
            if (left.unitId == opponent->UnitId && opponent->Hp > 0)
                Change(*opponent, left);
        areAllDown &= opponent->Hp == 0;
    }
    return areAllDown;
}

DungeonBattleFinishReceiveParam Dungeon::End(const DungeonBattleFinishPostParam& told)
{
    if (run.ended && run.endedQuestId == told.questId)
        return *run.ended;   // the first answer was lost on its way
    if (run.party.IsEmpty() || told.questId != run.questId)
        throw Refusal("This battle hasn't begun.");
    // Both must come before the party is cleared, as KeepState goes through it. Wounds count on
    // both sides after a defeat too.
    KeepState(told.userUnit);
    bool isWon = KeepOpponents(told.versusUserUnit);
    run.party.Clear();

    DungeonBattleFinishReceiveParam answer;
    if (isWon) {
        // Must be known before Reward, which pays more for the last floor.
        run.isComplete = run.floors.Last().quest->QuestId == run.questId;
        Reward(run.questId, answer);
        if (run.isComplete && !ClearedAreas().Contains(run.areaId))
            RewardFirstClear(answer);
        // Compares with the floor told of and not with run.questId, which changes inside the loop
        // and would be carried on to the last floor.
        for (int i = 1; !run.isComplete && i < run.floors.Count(); i++)
            if (run.floors[i - 1].quest->QuestId == told.questId)
                run.questId = run.floors[i].quest->QuestId;
    }
    answer.QuestId = run.questId;
    answer.Complete = run.isComplete;
    answer.AreaQuestList = Quests();
    answer.RestChallengeCount = TriesLeft();
    // Kept after a defeat as well, so that the same report sent twice neither pays nor wounds
    // twice.
    run.ended = MakeShared<DungeonBattleFinishReceiveParam>(answer);
    run.endedQuestId = told.questId;
    return answer;
}

// What he can't carry goes to his presents. Answers how much he has taken.
int Dungeon::Give(const InventoryInfo& reward, DungeonBattleFinishReceiveParam& answer)
{
    int room = Rewards::RoomFor(visit.player, reward);
    // Gold is taken whole or not at all: with room for 500, a reward of 800 goes to the presents.
    // Of 5 items with room for 3, he takes 3.
    int taken = reward.Type == eInventoryType::Gold && room < reward.Count ? 0 : std::min(room, reward.Count);
    answer.AddPresentCount += Presents::Share(visit, reward, taken);
    if (reward.Type == eInventoryType::Gold) {
        answer.UserGold = Household(visit).Purse();
    } else {
        InventoryInfo now = reward;
        now.Stock = Rewards::StockOf(visit.player, reward);
        // One answer may give the same thing twice, and only the entry with the latest stock is to
        // remain.
        answer.ItemData.RemoveAll([&](const InventoryInfo& old) { return old.Id == now.Id; });
        answer.ItemData.Add(now);
    }
    return taken;
}

// Deeper floors and harder areas give more. Coins come from all of them.
void Dungeon::Reward(int questId, DungeonBattleFinishReceiveParam& answer)
{
    constexpr int COINS = 20, GOLD = 800, GOLD_ID = 94002, PICTURES = 3, FIRST_EQUIPMENT = 100000;
    // Floor 1 of 31001 is worth 1: 20 coins and 800 gold. Floor 5 of 31002, when it is the last,
    // is worth 5 + 2 + 4 = 11: 220 coins, 8800 gold and 1 + 11 / 3 = 4 of each thing pictured. The
    // last digit of an area is taken as its rank, counted from 1.
    int worth = OfQuest("floor_num", questId) + 2 * (run.areaId % 10 - 1) + (run.isComplete ? 4 : 0);
    answer.RewardList = {Rewards::Coins(eCurrencyId::DungeonCoin, COINS * worth),
                         {.Id = GOLD_ID, .Type = eInventoryType::Gold, .Count = GOLD * worth}};
    for (int i = 1; i <= PICTURES; i++) {
        int id = OfQuest(("reward_image_" + std::to_string(i)).c_str(), questId);
        // 0 means that there is no such picture. The size of an id tells items from equipment.
        if (id != 0)
            answer.RewardList.Add({.Id = id,
                                   .Type = id < FIRST_EQUIPMENT ? eInventoryType::Item : eInventoryType::Equip,
                                   .Count = 1 + worth / 3});
    }
    // By reference, so that what he received is written into the answer's own list.
    for (InventoryInfo& reward : answer.RewardList)
        reward.Received = Give(reward, answer);
}

// The game knows these from its master data; here they are only given.
void Dungeon::RewardFirstClear(DungeonBattleFinishReceiveParam& answer)
{
    // Noted before the rewards are looked up: an area without any is still cleared and opens the
    // next.
    books.dungeon.clearedAreas.Add(run.areaId);
    answer.FirstAreaClearFlag = 1;
    constexpr int REWARDS = 5;
    Query row = book.master.Query("SELECT " +
                                  MasterBook::Columns("reward_type_N, reward_id_N, reward_num_N", REWARDS) +
                                  " FROM quest_reward_data WHERE reward_group_id = " +
                                  std::to_string(OfArea("reward_group_id", run.areaId)));
    if (!row.Step())
        return;
    // Things for the room go straight to the presents, without asking for space.
    for (const InventoryInfo& reward : MasterBook::RewardsIn(row, REWARDS))
        if (reward.Type == eInventoryType::RoomItem)
            Presents::Give(visit, {reward});
        else
            Give(reward, answer);
}

void Dungeon::Leave(int areaId)
{
    // Leaving when he is in no dungeon is no mistake, so a repeated request does no harm.
    if (run.areaId != 0 && run.areaId != areaId)
        throw Refusal("You are in another dungeon.");
    // Wounds, the borrowed character and the last answer go with the run. Entries, the number of
    // runs and the cleared areas are kept beside it and stay.
    run = {};
}
