// One of the two arenas by the server's books: who stands where, who may fight whom, and how it has ended. A fight has
// one battle here and up to three in the grand arena. The server fights all of them itself, whatever the game tells:
//
//     Arena arena(visit, eArena::NORMAL);
//     arena.Hold(request.battleViewerId, request.opponentRank);
//     ArenaFight fight = arena.Begin(request.token, request.battleViewerId, request.remainBattleNumber);
//     ArenaRecord record = arena.End(fight.Id, request.arenaWaveResultList);
//
// Nothing happens in the background. What the others did since the last request is made up for at the next one.
#pragma once

#include "data/ArenaRecords.h"
#include "data/DeckRecords.h"
#include "modes/arena/ArenaRequests.h"
#include "modes/arena/battle/ArenaJudge.h"
#include "server/Api.h"
#include "server/ServerTables.h"
#include "server/UnitBook.h"

enum class eArena { NORMAL = 1, GRAND };

struct ArenaParty {
    void Fields(FieldList& list);

    List<Shared<UnitData>> Units;
};

// A rival as the player was shown him. He fights with this party, whatever he changes meanwhile.
struct ArenaOffer {
    void Fields(FieldList& list);

    int ViewerId = 0;
    int Rank = 0;
    List<ArenaParty> Parties;
};

struct ArenaFight {
    void Fields(FieldList& list);

    int Id = 0;
    int Attacker = 0, Defender = 0;
    std::string Token;
    List<Shared<ArenaWaveInfo>> Battles;   // all that there may be
    List<ArenaVerdict> Verdicts;           // of those that were fought
};

// As the player remembers it, whoever of the two he was
struct PastFight {
    bool IsChallenge() const { return self == fight.Attacker; }
    int Opponent() const { return IsChallenge() ? fight.Defender : fight.Attacker; }
    const List<Shared<UnitData>>& OwnParty(int battle) const;
    const List<Shared<UnitData>>& OtherParty(int battle) const;
    int ResultOf(int battle) const;   // an eArenaResult, as the next

    ArenaFight fight;
    int self;
    int64_t time;
    int result;
};

struct ArenaRecord {
    int before = 0, now = 0;   // the best rank
    Shared<InventoryInfo> reward;
};

class Arena : ServerTables {
public:
    // What the game itself knows an answer to. In the grand arena all but the first are 2100 more.
    enum Code {
        CHALLENGES_LEFT = 1014,
        MUST_REST = 1200,
        IN_BATTLE = 1201,
        IS_NOT_HELD = 1204,
        NOT_ON_OFFER = 1212,
        WAITED_TOO_LONG = 1213,
    };

    static void MakeTables(DBProxy& database);
    static int RankOf(DBProxy& database, eArena kind, int viewerId);   // 0: he has never been there
    static int GroupOf(DBProxy& database, eArena kind, int viewerId);  // the same
    static int WinsOf(Visit& visit, int viewerId);                     // in the grand arena
    Arena(Visit& visit, eArena kind);
    void CatchUp();   // who comes for the first time gets the last rank

    // Looking
    template <class Info>
    Shared<Info> Tell()
    {
        auto info = MakeShared<Info>();
        TellStanding(*info);
        info->MaxBattleNumber = CHALLENGES;
        if constexpr (requires { info->WinningNumber; })
            info->WinningNumber = own.Wins;
        return info;
    }
    int Group() const { return 1 + ladder / LADDERS_OF_A_GROUP; }
    List<ArenaOffer> Ranking(int page, int limit);   // of his group, everybody with who defends him
    List<DeckData> AttackDecks() const { return DecksFrom(firstAttackDeck); }
    List<DeckData> DefenceDecks() const { return DecksFrom(firstDefenceDeck); }
    const List<ArenaOffer>& Offers();   // always three
    const List<ArenaOffer>& Search();   // others

    // Fighting
    int Hold(int viewerId, int shownRank);   // 0, or where he really stands: then the player decides again
    void Release(int viewerId);
    ArenaFight Begin(const std::string& token, int viewerId, int shownChallenges);
    ArenaRecord End(int fightId, const List<ArenaWaveResult>& told);

    void MoveTo(int group);   // to its last rank, and for some days

    // Fights that are over, the newest first. Only those are kept.
    List<PastFight> History();
    PastFight Recall(int fightId);
    void RequireSameEnd(const PastFight& past, int battle);   // else it can't be shown again

    // For jewels; answer what is left
    Shared<UserJewel> EndRest();
    Shared<UserJewel> RenewChallenges();

    // Coins come by themselves.
    InventoryInfo Coins() const;
    int CoinsAnHour() const;
    bool IsPurseFull() const;
    InventoryInfo TakeCoins(int& presents);

private:
    static constexpr int LADDERS_OF_A_GROUP = 10;   // more than there are arenas
    static constexpr int LOST = 0, WON = 1, OPEN = -1, LEFT = 2;   // results of fights, for who has attacked
    static constexpr int CHALLENGES = 5;        // a day
    static constexpr int HOURS_OF_COINS = 24;   // more don't wait for him

    // What only the player himself needs
    struct Account {
        void Fields(FieldList& list);

        int Best = 0;
        int Wins = 0;
        int Used = 0;   // challenges of this day
        int64_t Day = 0;
        int64_t RestUntil = 0;
        int Coins = 0;
        int64_t CoinsSince = 0;
        int64_t AttackedUntil = 0;
        int Searches = 0;
        int64_t StaysUntil = 0;   // in his group
        int64_t PaidDay = 0;   // when he was last rewarded
        List<ArenaOffer> Offers;
    };
    struct Accounts {   // of both arenas
        void Fields(FieldList& list);

        Account arenaAccount, grandArenaAccount;
        int arenaFights = 0;   // that he has begun and fought to their end; some missions ask for them
    };

    bool IsGrand() const { return kind == eArena::GRAND; }
    std::string TableOf(const std::string& name) const;   // of the master data
    [[noreturn]] void Refuse(Code code, const std::string& reason) const;
    void Save();
    static Query PlaceOf(DBProxy& database, eArena kind, int viewerId);
    static int LadderOf(DBProxy& database, eArena kind, int viewerId);
    int RankOf(int viewerId);   // 0: he isn't in this group
    int LastRank();
    int HeldYesterday();   // attacks on him
    void TellStanding(ArenaStanding& standing);

    List<DeckData> DecksFrom(ePartyType first) const;
    void MakeMissingDecks();
    // Fewer when somebody attacks with nobody
    List<ArenaParty> PartiesOf(const Player& player, ePartyType first, UnitBook& book) const;

    List<int> ChooseRanks();
    ArenaOffer Show(int viewerId, int theirRank, UnitBook& book) const;
    void Offer();
    ArenaOffer& OfferOf(int viewerId);
    void RequireChallenge() const;
    void HoldUntil(int viewerId, int64_t time);
    bool IsHeld(int viewerId);
    void LetGo();

    ArenaFight Prepare(int attacker, const List<ArenaParty>& party, int defender, const List<ArenaParty>& opponents);
    void Keep(const ArenaFight& fight, int result, int64_t time);
    static int ResultFor(int viewerId, int attacker, int result);   // an eArenaResult
    List<PastFight> ReadFights(PreparedQuery rows);
    std::optional<ArenaFight> OpenFight();
    void GiveUpOpenFight();
    static bool Judge(ArenaFight& fight);   // whether the attacker has won
    void TakeRank(int winner, int loser);   // if that is a better one
    ArenaRecord RaiseBest();
    Shared<UserJewel> Pay(int ArenaSetting::*price);   // null: nothing
    void RewardDays();

    // What happens meanwhile (ArenaRivals.cpp)
    void Open();
    void Enter();
    void CollectCoins();
    void MoveRivals();
    void SufferAttacks();
    void SufferAttack(int64_t time);

    Visit& visit;
    const eArena kind;
    const int self;
    const ePartyType firstAttackDeck, firstDefenceDeck;
    const int parties;
    Accounts accounts;
    Account& own;
    int ladder;   // the arena and the group, by which places are written down
    int rank;     // 0: he was never here
};
