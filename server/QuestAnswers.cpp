// The quests of the main story: they are fought, or over at once for who has mastered them. What the enemies drop is
// decided at the start and kept, with the party that went. The end is believed as the game tells it, but only once.
#include "core/util/Random.h"
#include "data/CurrencyRecords.h"
#include "data/DeckRecords.h"
#include "data/QuestDefine.h"
#include "data/ShopRecords.h"
#include "data/UnitData.h"
#include "data/UnitUtility.h"
#include "modes/quest/QuestRequests.h"
#include "modes/quest/skip/SkipRequests.h"
#include "player/InitSettingParameter.h"
#include "server/Api.h"
#include "server/QuestBook.h"
#include "server/Quests.h"
#include "server/Replays.h"
#include "server/Rewards.h"

namespace {

// The quest that a player fights, or has fought last
struct Adventure {
    void Fields(FieldList& list);

    std::string token;
    List<int> party;
    Shared<QuestStartReceiveParam> begun;   // as it was answered, like the next one
    Shared<QuestFinishReceiveParam> ended;
};

struct Memory {
    void Fields(FieldList& list);

    Adventure adventure;
};

struct Adventurer {
    void Fields(FieldList& list);

    ::UserInfo userInfo;
    List<UserQuestInfo> questList;
};

struct Companions {
    void Fields(FieldList& list);

    List<UnitData> unitList;
    List<UserChara> userCharaInfo;
};

struct Purse {
    void Fields(FieldList& list);

    ::UserGold userGold;
};

struct Surroundings {
    void Fields(FieldList& list);

    List<DeckData> deckList;
    List<int> campaignList;   // that run for him
    InitSettingParameter iniSetting;
};

// Grows by a point every few minutes until it is full; more than that stays as it is.
struct Stamina {
    Stamina(UserInfo& user, int most, const Surroundings& around, int64_t now)
        : user(user), most(most), secondsForAPoint(around.iniSetting.QuestSetting->RecoveryTime), now(now)
    {
        int64_t left = std::max<int64_t>(0, user.StaminaFullRecoveryTime - now);
        int missing = static_cast<int>((left + secondsForAPoint - 1) / secondsForAPoint);
        user.UserStamina = missing > 0 ? most - missing : std::max(user.UserStamina, most);
        // At least a second: the game still counts a point as missing that comes this very moment.
        sinceLastPoint = std::max<int64_t>(1, missing * int64_t(secondsForAPoint) - left);
    }

    void Require(int cost) const
    {
        if (user.UserStamina < cost)
            throw Refusal("You don't have enough stamina.");
    }

    void Spend(int cost)
    {
        user.UserStamina -= std::min(cost, user.UserStamina);
        user.StaminaFullRecoveryTime =
            user.UserStamina < most ? now + (most - user.UserStamina) * int64_t(secondsForAPoint) - sinceLastPoint : 0;
    }

    UserInfo& user;
    int most, secondsForAPoint;
    int64_t now, sinceLastPoint;
};

}

FIELDS(Adventure, token, party, begun, ended)
FIELDS(Memory, Optional(adventure))
FIELDS(Adventurer, userInfo, questList)
FIELDS(Companions, unitList, userCharaInfo)
FIELDS(Purse, userGold)
FIELDS(Surroundings, deckList, campaignList, iniSetting)

static UserQuestInfo& RecordOf(int questId, List<UserQuestInfo>& quests)
{
    for (UserQuestInfo& quest : quests)
        if (quest.QuestId == questId)
            return quest;
    quests.Add({.QuestId = questId});
    return quests[quests.Count() - 1];
}

static List<int> PartyForQuests(const Surroundings& around)
{
    List<int> party;
    for (const DeckData& deck : around.deckList)
        if (deck.DeckNumber == ePartyType::QUEST)
            party = deck.UnitIds();
    party.RemoveAll([](int unit) { return unit == UnitDefine::INVALID_UNIT_ID; });
    return party;
}

static void CountTries(UserQuestInfo& record, int count, QuestBook& book)
{
    int limit = book.Of("daily_limit", record.QuestId) * (1 + record.DailyRecoveryCount);
    record.DailyClearCount += count;
    if (limit > 0 && record.DailyClearCount > limit)
        throw Refusal("You can't try this quest so often today.");
}

// Only a little stamina goes at the start. The rest is the price of a victory.
static int StaminaAtStart(int questId, int cost, QuestBook& book)
{
    return std::min(cost, book.Of("stamina_start", questId));
}

static QuestStartReceiveParam BeginQuest(Visit& visit, const QuestStartPostParam& request)
{
    QuestBook book;
    Adventure last = visit.player.Read<Memory>().adventure;
    bool isSentAgain = last.begun && !last.ended && !request.token.empty() && last.token == request.token &&
                       last.begun->QuestId == request.questId;
    if (isSentAgain)
        return *last.begun;

    auto player = visit.player.Read<Adventurer>();
    auto around = visit.player.Read<Surroundings>();
    List<int> party = PartyForQuests(around);
    if (party.IsEmpty())
        throw Refusal("Nobody is in your party.");
    if (!book.IsOpen(request.questId, player.questList, player.userInfo.TeamLevel, visit.time))
        throw Refusal("This quest isn't open.");
    CountTries(RecordOf(request.questId, player.questList), 1, book);
    Stamina stamina(player.userInfo, book.MaxStamina(player.userInfo.TeamLevel), around, visit.time);
    int cost = book.StaminaFor(request.questId, around.campaignList, visit.time);
    stamina.Require(cost);
    stamina.Spend(StaminaAtStart(request.questId, cost, book));

    QuestStartReceiveParam answer;
    answer.QuestId = request.questId;
    answer.LimitTime = book.Of("limit_time", request.questId);
    answer.QuestWaveInfo = book.Waves(request.questId);
    answer.EnemyList = book.EnemiesIn(answer.QuestWaveInfo);
    answer.UserInfo = Rewards::StaminaOf(player.userInfo);
    answer.BattleLogId = static_cast<int>(visit.time);
    answer.Seed = Random::Global().Int(1, std::numeric_limits<int>::max());
    visit.player.Write(player);
    Replays::Remember(visit, party, answer.BattleLogId);
    visit.player.Write(Memory{{request.token, party, MakeShared<QuestStartReceiveParam>(answer), nullptr}});
    return answer;
}

// 0 for a defeat. Whoever has fallen costs a star, but never the last one.
static int StarsFor(const List<UnitHpInfo>& units, int viewerId)
{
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

static Shared<LevelInfo> RaiseParty(Visit& visit, UserInfo& user, const List<int>& party, int questId, QuestBook& book)
{
    auto levels = MakeShared<LevelInfo>();
    auto companions = visit.player.Read<Companions>();
    levels->Team = MakeShared<GaugeInfo>(GaugeInfo{.StartLevel = user.TeamLevel});
    book.AddExperience(user, book.Of("team_exp", questId));
    levels->Team->Total = user.TeamExp;

    int unitExp = book.Of("unit_exp", questId), bond = book.Of("love", questId);
    for (UnitData& unit : companions.unitList) {
        if (!party.Contains(unit.Id))
            continue;
        int levelBefore = unit.UnitLevel, charaId = UnitUtility::GetCharaId(unit.Id);
        book.AddExperience(unit, unitExp, user.TeamLevel);
        levels->Unit.Add({.StartLevel = levelBefore, .Total = unit.UnitExp, .UnitId = unit.Id});
        for (UserChara& character : companions.userCharaInfo) {
            if (character.CharaId != charaId)
                continue;
            int bondBefore = character.LoveLevel;
            book.AddBond(character, bond, unit.UnitRarity);
            levels->Love.Add({.StartLevel = bondBefore, .Total = character.CharaLove, .CharaId = charaId});
        }
    }
    visit.player.Write(companions);
    return levels;
}

static List<int> OpenNextQuests(Adventurer& player, int questId, QuestBook& book, int64_t now)
{
    List<int> opened;
    for (int next : book.QuestsAfter(questId)) {
        bool isKnown = false;
        for (const UserQuestInfo& quest : player.questList)
            isKnown |= quest.QuestId == next;
        if (isKnown || !book.IsOpen(next, player.questList, player.userInfo.TeamLevel, now))
            continue;
        player.questList.Add({.QuestId = next});
        opened.Add(next);
    }
    return opened;
}

static List<InventoryInfo> RewardsForStars(int questId, int before, int now, QuestBook& book)
{
    List<InventoryInfo> rewards;
    if (before == 0)
        rewards.AddRange(book.RewardsOf(book.Of("clear_reward_group", questId)));
    if (before != now && now == QuestDefine::CLEAR_STAR_MAX)
        rewards.AddRange(book.RewardsOf(book.Of("rank_reward_group", questId)));
    return rewards;
}

// What he can't carry is lost.
static void Reward(Visit& visit, const Adventure& adventure, int starsBefore, QuestFinishReceiveParam& answer)
{
    QuestBook book;
    QuestResult drops = DropsIn(adventure.begun->QuestWaveInfo);
    List<InventoryInfo> rewards = RewardsForStars(answer.QuestId, starsBefore, answer.ClearFlag, book);
    rewards.AddRange(drops.RewardList);
    rewards.Add({.Type = eInventoryType::Gold, .Count = drops.AcquiredGold});
    Rewards::Give(visit.player, rewards);

    auto player = visit.player.Read<Adventurer>();
    auto around = visit.player.Read<Surroundings>();
    UserQuestInfo& record = RecordOf(answer.QuestId, player.questList);
    record.ClearFlg = std::max(starsBefore, answer.ClearFlag);
    record.ResultType = answer.ResultType = 1;
    int cost = book.StaminaFor(answer.QuestId, around.campaignList, visit.time);
    Stamina(player.userInfo, book.MaxStamina(player.userInfo.TeamLevel), around, visit.time)
        .Spend(cost - StaminaAtStart(answer.QuestId, cost, book));
    answer.LevelInfo = RaiseParty(visit, player.userInfo, adventure.party, answer.QuestId, book);
    answer.UserInfo = Rewards::StaminaOf(player.userInfo);
    answer.UnlockQuestList = OpenNextQuests(player, answer.QuestId, book, visit.time);
    visit.player.Write(player);
}

static QuestFinishReceiveParam FinishQuest(Visit& visit, const QuestFinishPostParam& request)
{
    auto memory = visit.player.Read<Memory>();
    const Adventure& adventure = memory.adventure;
    if (!adventure.begun || adventure.begun->QuestId != request.questId)
        throw Refusal("This quest hasn't begun.");
    if (adventure.ended)
        return *adventure.ended;   // the first answer was lost on its way

    auto quests = visit.player.Read<Adventurer>().questList;
    const UserQuestInfo& record = RecordOf(request.questId, quests);
    QuestFinishReceiveParam answer;
    answer.QuestId = request.questId;
    answer.ClearFlag = StarsFor(request.unitHpList, visit.player.viewerId);
    answer.DailyClearCount = record.DailyClearCount;
    if (answer.ClearFlag > 0)
        Reward(visit, adventure, record.ClearFlg, answer);
    if (answer.ClearFlag > 0 && request.autoClear == 1)
        Replays::Keep(visit, *adventure.begun, answer.ClearFlag);
    memory.adventure.ended = MakeShared<QuestFinishReceiveParam>(answer);
    visit.player.Write(memory);
    return answer;
}

// What the start has cost is gone, and the drops go with it.
static void RetireFromQuest(Visit& visit, const QuestRetirePostParam&)
{
    visit.player.Write(Memory());
}

static QuestSkipReceiveParam QuestSkip(Visit& visit, const QuestSkipPostParam& request)
{
    QuestBook book;
    bool isMastered = false;
    for (const UserQuestInfo& quest : visit.player.Read<Adventurer>().questList)
        isMastered |= quest.QuestId == request.questId && quest.ClearFlg == QuestDefine::CLEAR_STAR_MAX;
    if (request.randomCount < 1 || !isMastered)
        throw Refusal("You have to master this quest first.");
    InventoryInfo tickets{
        .Id = QuestDefine::SKIP_TICKET_ID, .Type = eInventoryType::Item, .Count = request.randomCount};
    if (!Rewards::Take(visit.player, tickets))
        throw Refusal("You don't have enough tickets.");

    QuestSkipReceiveParam answer;
    List<InventoryInfo> rewards;
    int exp = book.Of("team_exp", request.questId);
    for (int i = 0; i < request.randomCount; i++) {
        QuestResult result = DropsIn(book.Waves(request.questId));
        result.AcquiredTeamExp = exp;
        rewards.AddRange(result.RewardList);
        rewards.Add({.Type = eInventoryType::Gold, .Count = result.AcquiredGold});
        answer.QuestResultList.Add(result);
    }
    if (!Rewards::Give(visit.player, rewards))
        throw Refusal("You can't carry that much.");

    auto player = visit.player.Read<Adventurer>();
    CountTries(RecordOf(request.questId, player.questList), request.randomCount, book);
    UserInfo& user = player.userInfo;
    auto around = visit.player.Read<Surroundings>();
    Stamina stamina(user, book.MaxStamina(user.TeamLevel), around, visit.time);
    int cost = book.StaminaFor(request.questId, around.campaignList, visit.time) * request.randomCount;
    stamina.Require(cost);
    stamina.Spend(cost);
    answer.LevelInfo = MakeShared<LevelInfo>();
    answer.LevelInfo->Team = MakeShared<GaugeInfo>(GaugeInfo{.StartLevel = user.TeamLevel});
    book.AddExperience(user, exp * request.randomCount);
    answer.LevelInfo->Team->Total = user.TeamExp;
    visit.player.Write(player);

    tickets.Stock = Rewards::StockOf(visit.player, tickets);
    answer.ItemList.Add(tickets);
    answer.UserGold = MakeShared<UserGold>(visit.player.Read<Purse>().userGold);
    answer.UserInfo = Rewards::StaminaOf(user);
    return answer;
}

void Quests::ForgetTries(Player& player)
{
    auto adventurer = player.Read<Adventurer>();
    for (UserQuestInfo& quest : adventurer.questList)
        quest.DailyClearCount = quest.DailyRecoveryCount = 0;
    player.Write(adventurer);
}

void AddQuestAnswers(Api& api)
{
    api.Add("quest/start", BeginQuest);
    api.Add("quest/finish", FinishQuest);
    api.Add("quest/retire", RetireFromQuest);
    api.Add("quest/quest_skip", QuestSkip);
}
