// Both arenas. The grand one answers the same with records of its own.
#include "data/ArenaParameters.h"
#include "data/CurrencyRecords.h"
#include "data/UnitDataForView.h"
#include "modes/arena/GrandArenaRequests.h"
#include "server/Arena.h"
#include "server/ArenaPeople.h"
#include "server/People.h"

// Fills what the search lists and rankings of both arenas have in common. Opponent can be any
// record that has these fields. The parties, and the wins in the grand arena, are left to the
// callers, since their types differ.
template <class Opponent>
static Shared<Opponent> Describe(Visit& visit, const ArenaOffer& offer)
{
    People::Portrait person = People::PortraitOf(ArenaPeople::Meet(visit.players, offer.ViewerId));
    auto opponent = MakeShared<Opponent>();
    opponent->ViewerId = offer.ViewerId;
    opponent->Rank = offer.Rank;
    opponent->UserName = person.user.UserName;
    opponent->TeamLevel = person.user.TeamLevel;
    opponent->FavoriteUnit = person.favorite;
    opponent->Emblem = person.user.Emblem;
    return opponent;
}

// Serves the search list of the normal arena, where a rival has one party. So each offer must hold
// at least Parties[0]. The units go out as they are, while TellRanking turns them into their form
// for viewing.
static List<Shared<SearchOpponent>> Describe(Visit& visit, const List<ArenaOffer>& offers)
{
    List<Shared<SearchOpponent>> opponents;
    for (const ArenaOffer& offer : offers) {
        auto opponent = Describe<SearchOpponent>(visit, offer);
        opponent->ArenaDeck = offer.Parties[0].Units;
        opponents.Add(opponent);
    }
    return opponents;
}

// Some rivals don't let others see one of their parties before the fight.
static bool IsHidden(int viewerId, int party)
{
    // The choice hangs on the id alone, so a rival hides the same party in each answer. Id 9 is
    // divisible by 3, and 9 / 3 % 2 is 1, so party 2 is hidden; id 12 gives 12 / 3 % 2 = 0 and
    // hides party 1. With ids above zero, party 0 stays in sight.
    constexpr int ONE_OF = 3;
    return People::IsOneOfThem(viewerId) && viewerId % ONE_OF == 0 && party == 1 + viewerId / ONE_OF % 2;
}

// Turns one party of an offer into what others may see of it.
static List<Shared<UnitDataForView>> View(const ArenaOffer& offer, int party)
{
    List<Shared<UnitDataForView>> units;
    // A hidden party becomes a single unit with the mask's id, whatever its real size. The return
    // comes before the units are read, so neither their number nor their kind gets into the
    // answer.
    if (IsHidden(offer.ViewerId, party)) {
        units.Add(MakeShared<UnitDataForView>());
        units[0]->Id = ArenaDefine::MASK_ID;
        return units;
    }
    for (const Shared<UnitData>& unit : offer.Parties[party].Units)
        units.Add(unit->CreateUnitDataForView());
    return units;
}

// Serves both the search and the ranking of the grand arena, so parties are masked alike in both.
// Each offer must hold three parties, and their order here is their order in the deck.
static List<Shared<GrandArenaSearchOpponent>> DescribeGrand(Visit& visit, const List<ArenaOffer>& offers)
{
    List<Shared<GrandArenaSearchOpponent>> opponents;
    for (const ArenaOffer& offer : offers) {
        auto opponent = Describe<GrandArenaSearchOpponent>(visit, offer);
        // The wins aren't part of the offer and are looked up for each opponent by his id.
        opponent->WinningNumber = Arena::WinsOf(visit, offer.ViewerId);
        opponent->GrandArenaDeck =
            MakeShared<GrandArenaDeck>(GrandArenaDeck{View(offer, 0), View(offer, 1), View(offer, 2)});
        opponents.Add(opponent);
    }
    return opponents;
}

// Works for both arenas because their answers give these three fields the same names. It only
// reads the arena, so whoever calls it has to call CatchUp before.
template <class Answer>
static void TellCoins(const Arena& arena, Answer& answer)
{
    answer.RewardInfo = MakeShared<InventoryInfo>(arena.Coins());
    answer.RewardHourNum = arena.CoinsAnHour();
    answer.IsTimeRewardMax = arena.IsPurseFull();
}

static ArenaInfoReceiveParam TellArena(Visit& visit, const ArenaInfoPostParam&)
{
    Arena arena(visit, eArena::NORMAL);
    // Comes before anything is read. The rank, the offers and the coins below are then all told
    // from the same arena after it has caught up.
    arena.CatchUp();
    ArenaInfoReceiveParam answer;
    answer.ArenaInfo = arena.Tell<ArenaInfo>();
    // This arena uses one party for attack and one for defence, so only the first of each list is
    // told. The grand arena sends the whole lists.
    answer.AttackDeck = MakeShared<DeckData>(arena.AttackDecks()[0]);
    answer.DefendDeck = MakeShared<DeckData>(arena.DefenceDecks()[0]);
    answer.SearchOpponent = Describe(visit, arena.Offers());
    TellCoins(arena, answer);
    return answer;
}

static GrandArenaInfoReceiveParam TellGrandArena(Visit& visit, const GrandArenaInfoPostParam&)
{
    Arena arena(visit, eArena::GRAND);
    // As in TellArena, this has to precede the reading of decks, offers and coins.
    arena.CatchUp();
    GrandArenaInfoReceiveParam answer;
    answer.GrandArenaInfo = arena.Tell<GrandArenaInfo>();
    answer.AttackDeckList = arena.AttackDecks();
    answer.DefendDeckList = arena.DefenceDecks();
    answer.SearchOpponent = DescribeGrand(visit, arena.Offers());
    TellCoins(arena, answer);
    return answer;
}

static ArenaSearchReceiveParam Search(Visit& visit, const ArenaSearchPostParam&)
{
    ArenaSearchReceiveParam answer;
    // The temporary Arena lives until the end of the whole statement, and so outlasts the
    // description of what it has found.
    answer.SearchOpponent = Describe(visit, Arena(visit, eArena::NORMAL).Search());
    return answer;
}

static GrandArenaSearchReceiveParam SearchGrand(Visit& visit, const GrandArenaSearchPostParam&)
{
    GrandArenaSearchReceiveParam answer;
    answer.SearchOpponent = DescribeGrand(visit, Arena(visit, eArena::GRAND).Search());
    return answer;
}

// An opponent who stands elsewhere comes with a code of its own, and the player decides again.
template <eArena KIND, int STANDS_ELSEWHERE, class Answer, class Request>
static Answer Apply(Visit& visit, const Request& request)
{
    Arena arena(visit, KIND);
    // The opponent's rank is compared only after the arena has caught up, since ranks move with
    // time.
    arena.CatchUp();
    Answer answer;
    answer.BattleViewerId = request.battleViewerId;
    // Hold gives zero when the opponent still has the rank that the player was shown, and
    // otherwise the rank he has now. If the player saw 420 and the rival now has 418, the answer
    // carries 418 together with the special result code. The client can then correct its list and
    // apply again.
    answer.TrueRank = arena.Hold(request.battleViewerId, request.opponentRank);
    if (answer.TrueRank)
        visit.resultCode = STANDS_ELSEWHERE;
    return answer;
}

// Gives up what Hold has reserved in Apply. There is nothing to tell, so it has no answer type.
template <eArena KIND, class Request>
static void Cancel(Visit& visit, const Request& request)
{
    Arena(visit, KIND).Release(request.battleViewerId);
}

// Begins the fight with the opponent held by Apply. The token tells a repeated request from a new
// one: the same token brings back the same fight. The number of battles left is what the client
// believes, for Begin to compare.
template <eArena KIND, class Answer, class Request>
static Answer Start(Visit& visit, const Request& request)
{
    ArenaFight fight = Arena(visit, KIND).Begin(request.token, request.battleViewerId, request.remainBattleNumber);
    Answer answer;
    answer.MyViewerId = fight.Attacker;
    answer.BattleViewerId = fight.Defender;
    answer.BattleId = fight.Id;
    answer.WaveInfoList = fight.Battles;
    return answer;
}

// Shared by both finishes, since the three fields have the same names in their answers.
template <class Answer>
static void TellRecord(const ArenaRecord& record, Answer& answer)
{
    answer.OldRecord = record.before;
    answer.NewRecord = record.now;
    answer.HighestRankReward = record.reward;
}

static ArenaFinishReceiveParam Finish(Visit& visit, const ArenaFinishPostParam& request)
{
    Arena arena(visit, eArena::NORMAL);
    ArenaFinishReceiveParam answer;
    // End must come before Tell. The other way round, the answer would show the rank from before
    // the battle.
    TellRecord(arena.End(request.battleId, request.arenaWaveResultList), answer);
    answer.ArenaInfo = arena.Tell<ArenaInfo>();
    return answer;
}

static GrandArenaFinishReceiveParam FinishGrand(Visit& visit, const GrandArenaFinishPostParam& request)
{
    Arena arena(visit, eArena::GRAND);
    GrandArenaFinishReceiveParam answer;
    // The same order as in Finish, and the same End: it takes a list of results, which here has
    // one for each battle fought.
    TellRecord(arena.End(request.battleId, request.arenaWaveResultList), answer);
    answer.GrandArenaInfo = arena.Tell<GrandArenaInfo>();
    return answer;
}

// PAY is a method of Arena given at compile time, so that ending the rest and renewing the
// challenges share this code. It must take no arguments and return the player's jewels.
template <class Answer, class Request, Shared<UserJewel> (Arena::*PAY)()>
static Answer Buy(Visit& visit, const Request&)
{
    Arena arena(visit, eArena::NORMAL);
    Answer answer;
    // Paying comes first, so that ArenaInfo already shows what was bought.
    answer.UserJewel = (arena.*PAY)();
    answer.ArenaInfo = arena.Tell<ArenaInfo>();
    return answer;
}

// Differs from Buy in the arena and in the name and type of the field that tells about it.
template <class Answer, class Request, Shared<UserJewel> (Arena::*PAY)()>
static Answer BuyGrand(Visit& visit, const Request&)
{
    Arena arena(visit, eArena::GRAND);
    Answer answer;
    answer.UserJewel = (arena.*PAY)();
    answer.GrandArenaInfo = arena.Tell<GrandArenaInfo>();
    return answer;
}

template <eArena KIND, class Answer, class Request>
static Answer TakeCoins(Visit& visit, const Request&)
{
    Answer answer;
    // AddPresentCount is handed to Arena::TakeCoins to be filled in, so the answer has to exist
    // before the call.
    answer.RewardInfo = MakeShared<InventoryInfo>(Arena(visit, KIND).TakeCoins(answer.AddPresentCount));
    return answer;
}

// Page and limit go on unchecked; which of them are allowed is up to Arena::Ranking.
static ArenaRankingReceiveParam TellRanking(Visit& visit, const ArenaRankingPostParam& request)
{
    ArenaRankingReceiveParam answer;
    for (const ArenaOffer& place : Arena(visit, eArena::NORMAL).Ranking(request.page, request.limit)) {
        auto row = Describe<RankingSearchOpponent>(visit, place);
        for (const Shared<UnitData>& unit : place.Parties[0].Units)
            row->ArenaDeck.Add(unit->CreateUnitDataForView());
        answer.Ranking.Add(row);
    }
    return answer;
}

static GrandArenaRankingReceiveParam TellGrandRanking(Visit& visit, const GrandArenaRankingPostParam& request)
{
    GrandArenaRankingReceiveParam answer;
    answer.Ranking = DescribeGrand(visit, Arena(visit, eArena::GRAND).Ranking(request.page, request.limit));
    return answer;
}

// One list for both arenas: a group is open when the player can come to it from either.
static GrandArenaGetDestinationGroupReceiveParam TellGroups(Visit& visit, const GrandArenaGetDestinationGroupPostParam&)
{
    // Groups are counted from 1. With own groups 1 and 2, both are open, since each can be reached
    // from the other arena. With 2 in both, only group 2 is closed.
    int own = Arena(visit, eArena::NORMAL).Group(), ownGrand = Arena(visit, eArena::GRAND).Group();
    GrandArenaGetDestinationGroupReceiveParam answer;
    for (int group = 1; group <= ArenaPeople::Groups(); group++)
        answer.GroupList.Add({group, group != own || group != ownGrand});
    return answer;
}

static ArenaMoveGroupReceiveParam MoveGroup(Visit& visit, const ArenaMoveGroupPostParam& request)
{
    Arena arena(visit, eArena::NORMAL);
    // Whether the player may go there is decided in MoveTo. It precedes Tell so that the answer
    // has the new group and rank.
    arena.MoveTo(request.groupId);
    ArenaMoveGroupReceiveParam answer;
    answer.ArenaInfo = arena.Tell<ArenaInfo>();
    return answer;
}

// Moves the player in the grand arena only; his group in the normal one stays.
static GrandArenaMoveGroupReceiveParam MoveGrandGroup(Visit& visit, const GrandArenaMoveGroupPostParam& request)
{
    Arena arena(visit, eArena::GRAND);
    arena.MoveTo(request.groupId);
    GrandArenaMoveGroupReceiveParam answer;
    answer.GrandArenaInfo = arena.Tell<GrandArenaInfo>();
    return answer;
}

// Ties each path to its function. The arena is named apart from the path, in a template argument
// or in the function itself, so the two must be kept in step by hand.
void AddArenaAnswers(Api& api)
{
    using enum eArena;
    api.Add("arena/info", TellArena);
    api.Add("arena/search", Search);
    // The arena, the code and the answer type can't be deduced from a call, so they are spelled
    // out here.
    api.Add(
        "arena/apply",
        Apply<NORMAL, ArenaApplyReceiveParam::RC_ARENA_RANK_DIFF_ERROR, ArenaApplyReceiveParam, ArenaApplyPostParam>);
    api.Add("arena/cancel", Cancel<NORMAL, ArenaCancelPostParam>);
    api.Add("arena/start", Start<NORMAL, ArenaStartReceiveParam, ArenaStartPostParam>);
    api.Add("arena/finish", Finish);
    api.Add("arena/cancel_interval",
            Buy<ArenaIntervalCancelReceiveParam, ArenaIntervalCancelPostParam, &Arena::EndRest>);
    api.Add("arena/reset_battle_number",
            Buy<ArenaResetBattleNumberReceiveParam, ArenaResetBattleNumberPostParam, &Arena::RenewChallenges>);
    api.Add("arena/time_reward_accept",
            TakeCoins<NORMAL, ArenaTimeRewardAcceptReceiveParam, ArenaTimeRewardAcceptPostParam>);
    api.Add("arena/ranking", TellRanking);
    api.Add("arena/move_group", MoveGroup);

    api.Add("grand_arena/info", TellGrandArena);
    api.Add("grand_arena/search", SearchGrand);
    api.Add("grand_arena/apply", Apply<GRAND, GrandArenaApplyReceiveParam::RC_GRAND_ARENA_RANK_DIFF_ERROR,
                                       GrandArenaApplyReceiveParam, GrandArenaApplyPostParam>);
    api.Add("grand_arena/cancel", Cancel<GRAND, GrandArenaCancelPostParam>);
    api.Add("grand_arena/start", Start<GRAND, GrandArenaStartReceiveParam, GrandArenaStartPostParam>);
    api.Add("grand_arena/finish", FinishGrand);
    api.Add("grand_arena/cancel_interval",
            BuyGrand<GrandArenaCancelIntervalReceiveParam, GrandArenaCancelIntervalPostParam, &Arena::EndRest>);
    api.Add("grand_arena/reset_battle_number", BuyGrand<GrandArenaResetBattleNumberReceiveParam,
                                                        GrandArenaResetBattleNumberPostParam, &Arena::RenewChallenges>);
    api.Add("grand_arena/time_reward_accept",
            TakeCoins<GRAND, GrandArenaTimeRewardAcceptReceiveParam, GrandArenaTimeRewardAcceptPostParam>);
    api.Add("grand_arena/ranking", TellGrandRanking);
    // Has no counterpart under "arena/", since TellGroups answers for both.
    api.Add("grand_arena/get_destination_group", TellGroups);
    api.Add("grand_arena/move_group", MoveGrandGroup);
}
