// Co-op quests from their start on. What is won belongs to everybody who has set out, also to whoever lost the
// connection.
#include "data/CurrencyRecords.h"
#include "modes/coop/session/CoopRequests.h"
#include "server/CoopHall.h"
#include "server/CoopPlayer.h"
#include "server/CoopQuest.h"
#include "server/Days.h"
#include "server/Household.h"
#include "server/Presents.h"
#include "server/QuestBook.h"
#include "server/Replays.h"
#include "server/Rewards.h"

// The same visit as if another player made it: his account, but the players, downloads, store,
// lobbies and time of the present one. RewardAll needs it because Reward works on visit.player,
// and the one who reports is just one of those who have won. The id must belong to a known player,
// as what the search returns is dereferenced at once.
static Visit Of(Visit& visit, int viewerId)
{
    Player player = *visit.players.FindByViewerId(viewerId);
    return {player, visit.players, visit.downloads, visit.store, visit.lobbies, visit.time};
}

// The admin begins it with the parties as they are now. The others get the same.
static CoopStartReceiveParam BeginQuest(Visit& visit, const CoopStartPostParam& request)
{
    int viewerId = visit.player.viewerId;
    bool hasTicket = CoopPlayer(visit.player).Tickets() > 0;
    CoopHall hall(visit);
    Lobby& lobby = hall.FindOwn(request.lobbyId);
    // The first request that gets past this must come from the admin. From then on the quest
    // exists, and later requests skip the block and are told of the same one, so a repeated start
    // doesn't replace a battle that is going on.
    if (!lobby.quest) {
        if (!lobby.IsAdmin(viewerId) || !lobby.MayBeginQuest())
            throw Refusal("The others aren't ready yet.");
        // CoopQuest expects its members in the order in which they fight, so BattleOrder decides
        // here who plays first.
        List<CoopMemberUnit> members;
        for (int member : lobby.BattleOrder())
            members.Add(CoopPlayer(*visit.players.FindByViewerId(member)).Party());
        lobby.quest = std::make_shared<CoopQuest>(lobby.rules.questId, members, static_cast<int>(visit.time));
    }
    // The ticket itself is taken in Reward, after a victory.
    if (request.useTicket > 0 && hasTicket)
        lobby.UseTicket(viewerId);
    CoopStartReceiveParam answer = lobby.quest->TellStart();
    Replays::Expect(visit, {answer.BattleLogId});
    return answer;
}

// A seat that was kept free brings more.
static List<InventoryInfo> DropsOf(int questId, bool isWithTicket, QuestBook& book)
{
    constexpr int PLACES = 3, WITH_TICKET = 3;
    Query row = book.master.Query("SELECT " + MasterBook::Columns("repeat_reward_image_N", PLACES) +
                                  " FROM cooperation_quest_data WHERE quest_id = " + std::to_string(questId));
    List<InventoryInfo> drops;
    // Each filled place gives one item, or three with a ticket: three filled places bring three
    // items without it and nine with it. A place whose id is 0 is skipped, and a quest without a
    // row gives an empty list.
    int count = isWithTicket ? WITH_TICKET : 1;
    if (row.Step())
        for (int i = 0; i < PLACES; i++)
            if (int id = row.GetInt(i))
                drops.Add({.Id = id, .Type = eInventoryType::Item, .Count = count, .Received = count});
    return drops;
}

static CoopQuest::Prize Reward(Visit visit, int questId, bool isUsingTicket)
{
    CoopPlayer player(visit.player);
    // Nothing is taken unless he asked for it. If the ticket can't be taken any more, he still
    // gets the single drops.
    bool isWithTicket = isUsingTicket && Rewards::Take(visit.player, {.Id = CoopPlayer::TICKET,
                                                                      .Type = eInventoryType::Item,
                                                                      .Count = 1});
    QuestBook book;
    CoopQuest::Prize prize{DropsOf(questId, isWithTicket, book)};
    // A copy, because the rewards of a first victory are given together with the drops but must
    // stay out of prize.drops, which is what the answer shows.
    List<InventoryInfo> all = prize.drops;
    if (!player.HasCleared(questId))   // the game knows these by itself
        all.AddRange(book.RewardsOf(book.NumberOf(
            "SELECT clear_reward_group_id FROM cooperation_quest_data WHERE quest_id = ", questId)));
    prize.presents = Presents::Give(visit, all);
    // Read after Presents::Give, so that the stock includes what he has just got.
    for (InventoryInfo& drop : prize.drops)
        drop.Stock = Rewards::StockOf(visit.player, drop);
    // Has to follow HasCleared above: counted earlier, a first victory could pass for a repeated
    // one and bring no clear reward.
    player.CountWin(visit.player, questId, visit.time);
    return prize;
}

static void RewardAll(Visit& visit, const Lobby& lobby)
{
    // The lobby must still find everybody in the order, also whoever is away, since the result of
    // Find is dereferenced. The prizes stay in the quest, where TellResult finds them whenever a
    // player asks.
    for (int viewerId : lobby.quest->Order())
        lobby.quest->prizes.Set(viewerId, Reward(Of(visit, viewerId), lobby.quest->questId,
                                                 lobby.Find(viewerId)->isUsingTicket));
}

// To each his own
template <class Answer>
static Answer TellResult(Visit& visit, const CoopQuest& quest)
{
    Answer answer;
    // Both kinds of answer have the wave's result as their base, so one assignment fills either.
    static_cast<CoopWaveResultReceiveParam&>(answer) = quest.Result();
    // Until the quest is won nobody has a prize, and the reward fields keep their defaults.
    if (const CoopQuest::Prize* prize = quest.prizes.TryGet(visit.player.viewerId)) {
        answer.QuestReward = prize->drops;
        answer.AddPresentCount = prize->presents;
        answer.UserGold = Household(visit).Purse();
    }
    Replays::Expect(visit, {answer.BattleLogId});
    return answer;
}

// The first one decides; a new admin who asks again hears the same.
static CoopWaveFinishReceiveParam EndWave(Visit& visit, const CoopWaveFinishPostParam& request)
{
    CoopHall hall(visit);
    Lobby& lobby = hall.FindOwn(request.lobbyId);
    if (!lobby.quest || !lobby.IsAdmin(visit.player.viewerId))
        throw Refusal("Somebody else reports for you.");
    // Rewards are handed out inside this block, so a report that is repeated after the decision
    // doesn't bring them twice.
    if (!lobby.quest->IsDecided()) {
        // Finish isn't even asked unless a wave is running. If it refuses, the wave stays
        // undecided and can be reported again.
        if (!lobby.IsInWave() || !lobby.quest->Finish(request, std::bind_front(&Lobby::IsThere, &lobby)))
            throw Refusal("This battle can't have ended like that.");
        if (lobby.quest->IsWon())
            RewardAll(visit, lobby);
        // Comes after the rewards, so that whoever asks for the result on hearing of the decision
        // finds his prize there.
        lobby.TellDecision();
    }
    return TellResult<CoopWaveFinishReceiveParam>(visit, *lobby.quest);
}

static CoopWaveResultReceiveParam TellWave(Visit& visit, const CoopWaveResultPostParam& request)
{
    CoopHall hall(visit);
    Lobby& lobby = hall.FindOwn(request.lobbyId);
    // Before the decision the quest still holds the result of the wave before, which a player
    // would take for this one.
    if (!lobby.quest || !lobby.quest->IsDecided())
        throw Refusal("This battle isn't over.");
    return TellResult<CoopWaveResultReceiveParam>(visit, *lobby.quest);
}

static CoopCheckResumeReceiveParam CheckReturn(Visit& visit, const CoopCheckResumePostParam& request)
{
    int viewerId = visit.player.viewerId;
    CoopHall hall(visit);
    Lobby* lobby = visit.lobbies.Find(request.lobbyId);
    bool mayReturn = lobby && lobby->MayReturn(viewerId);
    // 0 means that he doesn't want to return. The answer is empty also when there was nothing to
    // give up, so declining too late is no error.
    if (request.doResume == 0) {
        if (mayReturn)
            lobby->GiveUp(viewerId);
        return {};
    }
    if (!mayReturn)
        throw Refusal("The others have finished the quest.");
    lobby->ExpectBack(viewerId);
    return {{}, MakeShared<NodeSetInfo>(visit.lobbies.node)};
}

// The first lobby that would take him back, or nothing if there is none.
std::optional<CooperationQuestResume> Lobbies::QuestToReturnTo(Visit& visit)
{
    CoopHall hall(visit);
    for (auto& [id, lobby] : visit.lobbies.all)
        if (lobby.MayReturn(visit.player.viewerId))
            return CooperationQuestResume{id, lobby.rules.questId};
    return {};
}

static CoopResumeReceiveParam TellQuest(Visit& visit, const CoopResumePostParam& request)
{
    CoopPlayer player(visit.player);
    CoopHall hall(visit);
    Lobby& lobby = hall.FindOwn(request.lobbyId);
    // CheckReturn has tested this too, but the quest may have ended between the two requests.
    if (!lobby.MayReturn(player.viewerId)) {
        lobby.ExpectBack(player.viewerId);   // nobody waits for him
        throw Refusal("The others have finished the quest.");
    }
    CoopResumeReceiveParam answer = lobby.quest->TellNow();
    // The quest doesn't know what this player has cleared or how the lobby stands, so both are
    // added here.
    answer.ClearedQuest = player.coopRecord.cleared;
    answer.LobbyFiniteState = static_cast<int>(lobby.StateForReturn());
    return answer;
}

void AddCoopQuestAnswers(Api& api)
{
    // After the start, each wave is closed by the admin's wave_finish, and the others read the
    // outcome with wave_result. Whoever was cut off goes through check_resume and then
    // quest_resume.
    api.Add("cooperation/quest_start", BeginQuest);
    api.Add("cooperation/wave_finish", EndWave);
    api.Add("cooperation/wave_result", TellWave);
    api.Add("cooperation/check_resume", CheckReturn);
    api.Add("cooperation/quest_resume", TellQuest);
}
