/*
 * Starts, ends and skips quests, and pays for them. Begin takes the first part of the stamina,
 * draws the waves with their drops and stores them with the party in Memory; Finish reads them
 * back, judges the fight by the hp reported and lets Reward pay a victory. Skip does all of it in
 * one visit, with tickets and without a party. Memory holds one adventure at a time, and its begun
 * and ended answers tell whether a fight is running and what a repeated request gets to hear. The
 * two lessons use the same Begin and Reward, but their fight is won without a report.
 */
#include "server/QuestRuns.h"

#include "core/util/Random.h"
#include "data/CurrencyRecords.h"
#include "data/DeckRecords.h"
#include "data/QuestDefine.h"
#include "data/ShopRecords.h"
#include "data/UnitData.h"
#include "data/UnitUtility.h"
#include "rules/QuestUtility.h"
#include "server/Adventurer.h"
#include "server/ClanBattle.h"
#include "server/Lessons.h"
#include "server/Market.h"
#include "server/Presents.h"
#include "server/Replays.h"
#include "server/Rewards.h"
#include "server/ThirdFloor.h"

namespace {

// The quest that a player fights, or has fought last
struct Adventure {
    void Fields(FieldList& list);

    // Sent along with the start. Only a request with the same one, not empty, counts as a
    // repetition.
    std::string token;
    // Who went at the start. They get the experience at the end, even if the deck has been changed
    // since.
    List<int> party;
    Shared<QuestStartReceiveParam> begun;   // as it was answered, like the next one
    // Null while the fight is still running. A defeat sets it too.
    Shared<QuestFinishReceiveParam> ended;
};

// An empty one, where begun is null, means that there is no fight to finish.
struct Memory {
    void Fields(FieldList& list);

    Adventure adventure;
};

// Like the structs below, a part of the player's data that is read by itself. This one is also
// written back, once RaiseParty has changed it.
struct Companions {
    void Fields(FieldList& list);

    List<UnitData> unitList;
    List<UserChara> userCharaInfo;
};

struct Purse {
    void Fields(FieldList& list);

    ::UserGold userGold;
};

struct Parties {
    void Fields(FieldList& list);

    List<DeckData> deckList;
};

}

FIELDS(Adventure, token, party, begun, ended)
FIELDS(Memory, Optional(adventure))
FIELDS(Companions, unitList, userCharaInfo)
FIELDS(Purse, userGold)
FIELDS(Parties, deckList)

List<int> QuestRuns::PartyOf(const Player& player, ePartyType type)
{
    // Stays empty when there is no deck of this type or all its places are empty, which Begin
    // refuses.
    List<int> party;
    for (const DeckData& deck : player.Read<Parties>().deckList)
        if (deck.DeckNumber == type)
            party = deck.UnitIds();
    party.RemoveAll([](int unit) { return unit == UnitDefine::INVALID_UNIT_ID; });
    return party;
}

// Only a little stamina goes at the start. The rest is the price of a victory.
static int StaminaAtStart(int questId, int cost, QuestBook& book)
{
    // The smaller one is taken because a campaign can push the cost below stamina_start, and the
    // rest at the victory would then be negative. With a cost of 10 and a start of 2, 2 go now and
    // 8 later; with a cost of 1, 1 goes now and nothing later.
    return std::min(cost, book.Of("stamina_start", questId));
}

QuestStartReceiveParam QuestRuns::Begin(Visit& visit, int questId, const std::string& token, ePartyType type)
{
    // This comes before any check or payment. Otherwise a start whose answer got lost would cost
    // stamina twice and draw other drops, or be refused for want of stamina. Once the fight has
    // ended, the same token begins a new one.
    Adventure last = visit.player.Read<Memory>().adventure;
    if (last.begun && !last.ended && !token.empty() && last.token == token && last.begun->QuestId == questId)
        return *last.begun;   // it was sent again

    List<int> party = PartyOf(visit.player, type);
    if (party.IsEmpty())
        throw Refusal("Nobody is in your party.");
    Adventurer player(visit.player, visit.time);
    QuestBook& book = player.book;
    if (!player.IsOpen(questId))
        throw Refusal("This quest isn't open.");
    player.RequireTries(questId, 1);
    int cost = player.StaminaFor(questId);
    player.RequireStamina(cost);
    player.SpendStamina(StaminaAtStart(questId, cost, book));
    player.Save();

    QuestStartReceiveParam answer;
    answer.QuestId = questId;
    answer.LimitTime = book.Of("limit_time", questId);
    // The luck of the drops is decided here. Reward pays from this answer as it is kept in Memory
    // and doesn't draw again.
    answer.QuestWaveInfo = book.Waves(questId, player.User().TeamLevel);
    answer.EnemyList = book.EnemiesIn(answer.QuestWaveInfo);
    // Read after the stamina was spent, so that the game shows what is left.
    answer.UserInfo = Rewards::StaminaOf(player.User());
    answer.BattleLogId = static_cast<int>(visit.time);
    answer.Seed = Random::Global().Int(1, std::numeric_limits<int>::max());
    Replays::Remember(visit, party, answer.BattleLogId);
    // Replaces whatever adventure was there. One that was still running is lost, along with the
    // stamina it has cost.
    visit.player.Write(Memory{{token, party, MakeShared<QuestStartReceiveParam>(answer), nullptr}});
    return answer;
}

// 0 for a defeat. Whoever has fallen costs a star, but never the last one.
static int StarsFor(const List<UnitHpInfo>& units, int viewerId)
{
    // Units of any other viewer id are enemies, and one that still stands makes it a defeat at
    // once. So does a report without enemies, such as an empty list. With a CLEAR_STAR_MAX of 3,
    // one fallen companion leaves 2 stars, and three leave 3 - min(2, 3) = 1.
    int fallen = 0, enemies = 0;
    for (const UnitHpInfo& unit : units)
        if (unit.viewerId == viewerId)
            fallen += unit.hp <= 0;
        else if (unit.hp > 0)
            return 0;
        else
            enemies++;
    return enemies == 0 ? 0 : QuestDefine::CLEAR_STAR_MAX - std::min(2, fallen);
}

// Only adds up what was drawn with the waves, so the same waves give the same result each time.
static QuestResult DropsIn(const List<WaveEnemyInfoList>& waves)
{
    QuestResult drops;
    for (const WaveEnemyInfoList& wave : waves)
        for (const WaveEnemyInfo& enemy : wave.EnemyInfoList) {
            drops.AcquiredGold += enemy.DropGold;
            drops.RewardList.AddRange(enemy.DropReward);
        }
    return drops;
}

// The player's experience goes to his profile, which he still has to save. For what he can't use he gets coins.
static Shared<LevelInfo> RaiseTeam(MasterBook& book, UserInfo& user, int exp, List<InventoryInfo>& coins)
{
    // The level has to be noted before AddExperience changes the user, and the total after it,
    // because the game shows the way from one to the other. The list of coins is replaced, not
    // added to.
    auto levels = MakeShared<LevelInfo>();
    levels->Team = MakeShared<GaugeInfo>(GaugeInfo{.StartLevel = user.TeamLevel});
    coins = Rewards::ForSurplus(book.AddExperience(user, exp));
    levels->Team->Total = user.TeamExp;
    return levels;
}

// Nobody rises above highestLevel, which is the level of the team. Therefore RaiseTeam has to run
// first, or a level that the team has just won wouldn't count yet. Members of the party that
// aren't among the player's units are passed over.
static void RaiseParty(Visit& visit, const List<int>& party, int highestLevel, int questId, LevelInfo& levels)
{
    QuestBook book;
    int unitExp = book.Of("unit_exp", questId), bond = book.Of("love", questId);
    auto companions = visit.player.Read<Companions>();
    for (UnitData& unit : companions.unitList) {
        if (!party.Contains(unit.Id))
            continue;
        // Both this level and the bond below are noted before they change, since the answer tells
        // where each gauge began.
        int levelBefore = unit.UnitLevel, charaId = UnitUtility::GetCharaId(unit.Id);
        book.AddExperience(unit, unitExp, highestLevel);
        levels.Unit.Add({.StartLevel = levelBefore, .Total = unit.UnitExp, .UnitId = unit.Id});
        for (UserChara& character : companions.userCharaInfo) {
            if (character.CharaId != charaId)
                continue;
            int bondBefore = character.LoveLevel;
            book.AddBond(character, bond, unit.UnitRarity);
            levels.Love.Add({.StartLevel = bondBefore, .Total = character.CharaLove, .CharaId = charaId});
        }
    }
    visit.player.Write(companions);
}

// Expects a victory, so now is at least 1. From 0 to 3 stars pays both groups, from 0 to 2 only
// the first, from 2 to 3 only the second, and from 3 to 3, or to fewer, nothing.
static List<InventoryInfo> RewardsForStars(int questId, int before, int now, QuestBook& book)
{
    List<InventoryInfo> rewards;
    if (before == 0)
        rewards.AddRange(book.RewardsOf(book.Of("clear_reward_group", questId)));
    if (before != now && now == QuestDefine::CLEAR_STAR_MAX)
        rewards.AddRange(book.RewardsOf(book.Of("rank_reward_group", questId)));
    return rewards;
}

// After training the game only tells of them, and finds them among the presents.
static int GiveCoins(Visit& visit, int questId, const List<InventoryInfo>& coins)
{
    // In both cases the result is added to the count of new presents in the answer.
    if (!QuestUtility::IsTrainingQuest(questId))
        return Presents::Give(visit, coins);
    for (const InventoryInfo& reward : coins)
        Presents::Share(visit, reward, 0);
    return coins.Count();
}

// Pays a victory: first the drops and the rewards for stars, then the record, the stamina and the
// experience, and last what depends on those. It doesn't touch Memory, so its callers have to
// close the adventure, or it could be paid again.
static void Reward(Visit& visit, const Adventure& adventure, QuestFinishReceiveParam& answer)
{
    // Read before anything is recorded. Once the new stars are in, a first victory would look like
    // a later one.
    int questId = answer.QuestId, starsBefore = Adventurer(visit.player, visit.time).RecordOf(questId).ClearFlg;
    QuestBook book;
    QuestResult drops = DropsIn(adventure.begun->QuestWaveInfo);
    List<InventoryInfo> rewards = RewardsForStars(questId, starsBefore, answer.ClearFlag, book);
    rewards.AddRange(drops.RewardList);
    rewards.Add({.Type = eInventoryType::Gold, .Count = drops.AcquiredGold});
    answer.AddPresentCount = Presents::Give(visit, rewards);

    // Made after the rewards were given, so that it goes on from what they have left of the
    // player.
    Adventurer player(visit.player, visit.time);
    player.CountWins(questId, 1);
    UserQuestInfo& record = player.RecordOf(questId);
    // A worse victory doesn't take away stars that were won before.
    record.ClearFlg = std::max(starsBefore, answer.ClearFlag);
    record.ResultType = answer.ResultType = 1;
    int cost = player.StaminaFor(questId);
    // The other part of what Begin took: both sides use StaminaAtStart, so together they make up
    // the cost.
    player.SpendStamina(cost - StaminaAtStart(questId, cost, book));
    answer.LevelInfo = RaiseTeam(book, player.User(), book.Of("team_exp", questId), answer.Rewards);
    RaiseParty(visit, adventure.party, player.User().TeamLevel, questId, *answer.LevelInfo);
    answer.ReleaseContents = ThirdFloor::OpenBetween(answer.LevelInfo->Team->StartLevel, player.User().TeamLevel, visit);
    answer.UserInfo = Rewards::StaminaOf(player.User());
    // Has to follow the new stars and the new level, because quests open by both.
    answer.UnlockQuestList = player.OpenQuestsAfter(questId);
    // Saved before the coins, the clan and the trader, which work on the player's data themselves.
    player.Save();
    answer.FlagExchangeTeamExp = !answer.Rewards.IsEmpty();
    answer.AddPresentCount += GiveCoins(visit, questId, answer.Rewards);
    // Counts the whole cost, not just the part that was paid at the end.
    answer.ClanPoint = ClanBattle::Earn(visit, cost);
    answer.LimitedShopList = Market::MeetTrader(visit, 1);
}

// Closes the fight that Begin has stored. After a defeat there are no drops, no experience and no
// try counted, and the rest of the stamina isn't asked for. The answer is kept in either case, so
// that asking twice doesn't pay twice.
QuestFinishReceiveParam QuestRuns::Finish(Visit& visit, int questId, const List<UnitHpInfo>& units, bool isForReplays)
{
    auto memory = visit.player.Read<Memory>();
    const Adventure& adventure = memory.adventure;
    // Also true after GiveUp, which leaves begun null.
    if (!adventure.begun || adventure.begun->QuestId != questId)
        throw Refusal("This quest hasn't begun.");
    if (adventure.ended)
        return *adventure.ended;   // the first answer was lost on its way

    QuestFinishReceiveParam answer;
    answer.QuestId = questId;
    answer.ClearFlag = StarsFor(units, visit.player.viewerId);
    if (answer.ClearFlag > 0)
        Reward(visit, adventure, answer);
    if (answer.ClearFlag > 0 && isForReplays)
        Replays::Keep(visit, *adventure.begun, answer.ClearFlag);
    // Reward has saved through an Adventurer of its own, so the record is fetched anew to include
    // the win just counted.
    Adventurer player(visit.player, visit.time);
    UserQuestInfo& record = player.RecordOf(questId);
    record.ResultType = answer.ResultType;   // as the game keeps it, also of a defeat
    answer.DailyClearCount = record.DailyClearCount;
    player.Save();
    // From here on the fight is over. The memory was read before Reward and is written back whole,
    // so a change made to it in between would be lost.
    memory.adventure.ended = MakeShared<QuestFinishReceiveParam>(answer);
    visit.player.Write(memory);
    return answer;
}

void QuestRuns::GiveUp(Player& player) { player.Write(Memory()); }

static void TakeTickets(Visit& visit, int count, List<InventoryInfo>& left)
{
    InventoryInfo tickets{.Id = QuestDefine::SKIP_TICKET_ID, .Type = eInventoryType::Item, .Count = count};
    if (!Rewards::Take(visit.player, tickets))
        throw Refusal("You don't have enough tickets.");
    // Asked after the tickets were taken: the game gets the number that remains.
    tickets.Stock = Rewards::StockOf(visit.player, tickets);
    left.Add(tickets);
}

static List<QuestResult> Run(int questId, int count, int teamLevel)
{
    QuestBook book;
    List<QuestResult> results;
    for (int i = 0; i < count; i++) {
        // Waves draws anew for each run, so several runs at once have as much luck as single ones.
        results.Add(DropsIn(book.Waves(questId, teamLevel)));
        results.Last().AcquiredTeamExp = book.Of("team_exp", questId);
    }
    return results;
}

static List<InventoryInfo> RewardsOf(const List<QuestResult>& results)
{
    List<InventoryInfo> rewards;
    for (const QuestResult& result : results) {
        rewards.AddRange(result.RewardList);
        // Gold joins the list as a reward like the others, one entry for each run, so that
        // Presents::Give can hand out everything together.
        rewards.Add({.Type = eInventoryType::Gold, .Count = result.AcquiredGold});
    }
    return OrganizeRewardList(rewards);
}

QuestSkipReceiveParam QuestRuns::Skip(Visit& visit, int questId, int count)
{
    // A count below 1 must not go on, as the tickets and the stamina are multiplied by it and
    // would be negative.
    if (count < 1 || Adventurer(visit.player, visit.time).RecordOf(questId).ClearFlg < QuestDefine::CLEAR_STAR_MAX)
        throw Refusal("You have to master this quest first.");
    QuestSkipReceiveParam answer;
    TakeTickets(visit, count, answer.ItemList);
    answer.QuestResultList = Run(questId, count, visit.player.Read<Profile>().userInfo.TeamLevel);
    answer.AddPresentCount = Presents::Give(visit, RewardsOf(answer.QuestResultList));
    Adventure last = visit.player.Read<Memory>().adventure;
    // Only a running fight in the same quest is given up. One in another quest can still be
    // finished.
    if (last.begun && !last.ended && last.begun->QuestId == questId)
        GiveUp(visit.player);

    Adventurer player(visit.player, visit.time);
    if (!player.IsOpen(questId))
        throw Refusal("This quest isn't open.");
    player.RequireTries(questId, count);
    player.CountWins(questId, count);
    // Nothing was paid at a start, so the whole price is due at once: three runs at 10 cost 30.
    int cost = player.StaminaFor(questId) * count;
    player.RequireStamina(cost);
    player.SpendStamina(cost);
    UserInfo& user = player.User();
    // The runs are added up first, so that what is too much is turned into coins once for all of
    // them.
    int exp = player.book.Of("team_exp", questId) * count;
    answer.LevelInfo = RaiseTeam(player.book, user, exp, answer.BonusRewardList);
    answer.FlagExchangeTeamExp = !answer.BonusRewardList.IsEmpty();
    answer.DailyClearCount = player.RecordOf(questId).DailyClearCount;
    player.Save();
    answer.AddPresentCount += Presents::Give(visit, answer.BonusRewardList);
    if (!QuestUtility::IsTrainingQuest(questId))
        answer.ClanPoint = ClanBattle::Earn(visit, cost);
    answer.LimitedShopList = Market::MeetTrader(visit, count);

    // Read last, when the gold of the drops and whatever came after it are already in.
    answer.UserGold = MakeShared<UserGold>(visit.player.Read<Purse>().userGold);
    answer.UserInfo = Rewards::StaminaOf(user);
    return answer;
}

TutorialQuestStart Lessons::BeginQuest(Visit& visit, int questId)
{
    Adventurer player(visit.player, visit.time);
    // Without stars the quest counts as never won, so WinQuest pays the rewards of a first victory
    // and of all stars. It has to be saved before Begin, which reads the player for itself.
    player.RecordOf(questId).ClearFlg = 0;
    player.Save();
    return QuestRuns::Begin(visit, questId, "");
}

TutorialQuestFinish Lessons::WinQuest(Visit& visit)
{
    Adventure adventure = visit.player.Read<Memory>().adventure;
    if (!adventure.begun)
        throw Refusal("This quest hasn't begun.");
    QuestFinishReceiveParam answer;
    answer.QuestId = adventure.begun->QuestId;
    // There is no report of the fight here, so the stars are simply set to the full number.
    answer.ClearFlag = QuestDefine::CLEAR_STAR_MAX;
    Reward(visit, adventure, answer);
    QuestRuns::GiveUp(visit.player);   // there is nothing left to finish

    Adventurer player(visit.player, visit.time);
    GaugeInfo& team = *answer.LevelInfo->Team;
    // Makes sure that the team has reached the next level after this quest. If that level needs 60
    // points in all and the team has 25, 35 are added; if it has 70 already, the difference is
    // negative and nothing is.
    int needed = player.book.NumberOf("SELECT total_exp FROM experience_team WHERE team_level = ", team.StartLevel + 1);
    player.book.AddExperience(player.User(), std::max(0, needed - team.Total));
    // team refers into the answer, so the gauge there shows the points just added as well.
    team.Total = player.User().TeamExp;
    answer.UserInfo = Rewards::StaminaOf(player.User());
    player.Save();
    return answer;
}
