/*
 * Plays both arenas through the client's own requests and checks what their answers leave in the
 * client's data. A fight has a fixed order: entering or searching brings the offers, applying
 * selects and holds a rival, starting brings the seed and the stage, and only then can the battle
 * be reckoned and finished. The steps share the selected index, the arena's parameters and the
 * stage in TempData, so each relies on the one before. A request returns an empty string when it
 * succeeds, and otherwise a text of which the tests look for a part.
 */
#include "data/ArenaParameters.h"
#include "data/BattleStage.h"
#include "data/UnitParameter.h"
#include "modes/arena/GrandArenaRequests.h"
#include "modes/arena/battle/ArenaJudge.h"
#include "outgame/mission/MissionData.h"
#include "outgame/mission/MissionRequests.h"
#include "outgame/party/DeckRequests.h"
#include "outgame/profile/ProfileRecords.h"
#include "player/TempData.h"
#include "rules/PresentInfo.h"
#include "rules/StoryUtility.h"
#include "rules/UnitDamageInfo.h"
#include "server/TestClans.h"

// A player who comes to the arenas for the first time. His battles are fought without a screen, and told as the game
// does.
struct ArenasOfServer : ClansOfServer {
    // Offers are sorted by rank with the best first, so the last one stands nearest to the player.
    enum { NEAR = 2, FAR = 0 };   // of the opponents on offer

    // Asks user() each time, so it shows what the latest answer has left there. Whatever a test
    // wants to compare later must be copied first.
    static ArenaParameters& Arena() { return *user()->ArenaParameters; }
    static GrandArenaParameters& GrandArena() { return *user()->GrandArenaParameters; }

    template <class Request>
    std::string Send(void (ApiManager::*add)(const Request&), const Request& request = {})
    {
        return Ask<Request>(request, add);
    }
    std::string Enter() { return Send(&ApiManager::AddArenaInfoPostParam); }
    std::string EnterGrand() { return Send(&ApiManager::AddGrandArenaInfoPostParam); }
    std::string Apply(int index)
    {
        // Must be set before the opponent is asked for. Start and FightIt read the same selection
        // later.
        Arena().SelectedEnemyIndex = index;
        const SearchOpponent& opponent = *Arena().GetSelectedSearchOpponent();
        return Send<ArenaApplyPostParam>(&ApiManager::AddArenaApplyPostParam, {opponent.ViewerId, opponent.Rank});
    }
    // Needs Apply before it. A test that starts several fights for one player gives each its own
    // token, because a token sent twice means the same fight.
    std::string Start(const std::string& token = "a")
    {
        return Send<ArenaStartPostParam>(
            &ApiManager::AddArenaStartPostParam,
            {token, Arena().GetSelectedSearchOpponent()->ViewerId, Arena().ArenaInfo->BattleNumber});
    }

    // As it really goes between the two
    static ArenaWaveResult Fight(int seed, const List<int>& party, const List<Shared<UnitParameter>>& opponents,
                                 int opponentId, int number = 1)
    {
        // The seed, the two ids and the two parties are all that the judge gets. With the same
        // ones the server must come to the same verdict, otherwise it refuses the result.
        ArenaCase battle{seed, user()->UserInfo->ViewerId, opponentId, {}, {}};
        // Empty places have no unit in the dictionary and are left out, so a party may have fewer
        // than five.
        for (int unitId : party)
            if (auto unit = user()->UnitParameterDictionary.Get(unitId, nullptr))
                battle.Party.Add(unit->UniqueData);
        for (const Shared<UnitParameter>& unit : opponents)
            battle.Opponents.Add(unit->UniqueData);
        ArenaVerdict verdict = JudgeArenaBattle(battle);
        return {verdict.Damages, verdict.Units, number, verdict.RemainTime};
    }
    // Reckons the fight that Start has just opened. It needs the seed and stage from that answer,
    // and the client's party must be the one the server knows.
    static ArenaWaveResult FightIt()
    {
        const BattleStage& stage = *TempData::Instance()->BattleStageData;
        return Fight(Arena().Seed, user()->FindPartyUnitIdArray(ePartyType::ARENA), stage.CurrentBattleWaves[0],
                     Arena().GetSelectedSearchOpponent()->ViewerId);
    }
    // Zero stands for the fight under way. Another number lets a test name a wrong one.
    std::string Finish(const List<ArenaWaveResult>& results, int fight = 0)
    {
        return Send<ArenaFinishPostParam>(
            &ApiManager::AddArenaFinishPostParam,
            {fight ? fight : TempData::Instance()->BattleStageData->ArenaBattleId, results});
    }
    // Checks only that the three requests are accepted. That the battle was really won shows in
    // the rank, which the callers compare.
    void WinAgainst(int index)
    {
        EXPECT_EQ("", Apply(index));
        EXPECT_EQ("", Start());
        EXPECT_EQ("", Finish({FightIt()}));
    }
};

TEST_F(ArenasOfServer, OfferThreeRivalsWhoGrowStrongerTowardsTheTop)
{
    EXPECT_EQ("", Enter());
    int rank = Arena().ArenaInfo->Rank;
    EXPECT_GT(rank, 400);
    // The first round looks at the offers that came on entering, the later ones at those of a new
    // search.
    for (int round = 0; round < 4; round++) {
        EXPECT_EQ(3, Arena().SearchOpponent.Count());
        for (int i = 0; i < 3; i++) {
            const SearchOpponent& rival = *Arena().SearchOpponent[i];
            // Each rival is compared with the next one, and the last with the player: with ranks
            // 300, 350 and 400 and an own rank of 420, all three checks hold.
            EXPECT_LT(rival.Rank, i < NEAR ? Arena().SearchOpponent[i + 1]->Rank : rank);
            EXPECT_GE(rival.ArenaDeck.Count(), 3) << rival.UserName;
            EXPECT_LE(rival.UserName.size(), 10);
        }
        EXPECT_GT(Arena().SearchOpponent[FAR]->TeamLevel, Arena().SearchOpponent[NEAR]->TeamLevel);
        EXPECT_EQ("", Send(&ApiManager::AddArenaSearchPostParam));
    }
}

// Here the search is the very first request to the arena, without entering before.
TEST_F(ArenasOfServer, FindRivalsForWhoeverHasNeverBeenThere)
{
    EXPECT_EQ("", Send(&ApiManager::AddArenaSearchPostParam));
    EXPECT_EQ(3, Arena().SearchOpponent.Count());
}

TEST_F(ArenasOfServer, AVictoryTakesTheRivalsRankAndPaysForTheBestOneYet)
{
    EXPECT_EQ("", Enter());
    // Kept as plain numbers, because the finished fight overwrites both the rank and the record.
    int before = Arena().ArenaInfo->Rank, theirs = Arena().SearchOpponent[NEAR]->Rank;
    int presents = user()->PresentInfo->PresentCount;
    WinAgainst(NEAR);
    EXPECT_EQ(theirs, Arena().ArenaInfo->Rank);
    EXPECT_EQ(before, Arena().OldRecord);
    EXPECT_EQ(theirs, Arena().NewRecord);
    // Climbing from 430 to 420 would bring 2 * 10 = 20 jewels. They come as a present, hence one
    // more of these below.
    EXPECT_EQ(2 * (before - theirs), Arena().HighestRankReward->Count);   // jewels for each rank
    EXPECT_EQ(presents + 1, user()->PresentInfo->PresentCount);
    // One of the day's five challenges is spent.
    EXPECT_EQ(4, Arena().ArenaInfo->BattleNumber);

    constexpr int FIGHT_OFTEN = 31000004;   // a mission for an emblem
    EXPECT_EQ("", Send<MissionIndexPostParam>(&ApiManager::AddMissionIndexPostParam));
    EXPECT_EQ(1, user()->UsualMissionData->GetUserMissionInfo(FIGHT_OFTEN)->ClearNum);
}

// The order matters. Each refusal must leave things as they were, so that the proper request after
// it still succeeds.
TEST_F(ArenasOfServer, RefuseWhatTheRulesDontAllow)
{
    EXPECT_EQ("", Enter());
    const int rival = Arena().SearchOpponent[NEAR]->ViewerId, rank = Arena().SearchOpponent[NEAR]->Rank,
              ownRank = Arena().ArenaInfo->Rank;
    auto apply = [&](int viewerId, int shownRank) {
        return Send<ArenaApplyPostParam>(&ApiManager::AddArenaApplyPostParam, {viewerId, shownRank});
    };
    auto start = [&](const std::string& token, int viewerId, int left) {
        return Send<ArenaStartPostParam>(&ApiManager::AddArenaStartPostParam, {token, viewerId, left});
    };
    // Changes deck 2, the party for the attack, on the server. A short list is filled up to five
    // places.
    auto party = [&](List<int> units) {
        units.Resize(5);
        return Send<DeckUpdatePostParam>(&ApiManager::AddDeckUpdatePostParam,
                                         {2, units[0], units[1], units[2], units[3], units[4]});
    };
    Arena().SelectedEnemyIndex = NEAR;
    // Only those on offer can be challenged, even if the player names a real one.
    EXPECT_THAT(apply(WREN, 1), HasSubstr("somebody else"));
    EXPECT_THAT(apply(-1, 0), HasSubstr("somebody else"));
    EXPECT_THAT(start("a", rival, 5), HasSubstr("waited too long"));   // nobody has asked him to wait
    EXPECT_EQ("", apply(rival, rank));
    // Neither an empty token nor a wrong number of battles left ends the waiting: the same rival
    // can still be fought below.
    EXPECT_THAT(start("", rival, 5), HasSubstr("another time"));
    EXPECT_THAT(start("a", rival, 4), HasSubstr("another time"));
    EXPECT_THAT(party({102401}), HasSubstr("don't have"));   // whom the player hasn't got
    EXPECT_EQ("", party({}));
    EXPECT_THAT(start("a", rival, 5), HasSubstr("must be in each"));
    EXPECT_EQ("", party({100101, 100201, 100501, 100601, 100701}));
    // The request above went past the client's own copy of the party. FightIt reads that copy, so
    // without this line it would reckon the fight with other units than the server.
    user()->SetPartyUnitIdArray(ePartyType::ARENA, {100101, 100201, 100501, 100601, 100701});
    EXPECT_EQ("", Start("a"));
    int fight = TempData::Instance()->BattleStageData->ArenaBattleId;
    EXPECT_EQ("", Start("a"));   // sent again
    EXPECT_EQ(fight, TempData::Instance()->BattleStageData->ArenaBattleId);

    ArenaWaveResult told = FightIt(), lost = told;
    // Makes a defeat of it: the rival's units get 1 hp, the player's own get 0. The damage stays
    // as it was told.
    for (UnitHpInfo& unit : lost.unitHpList)
        unit.hp = unit.viewerId == rival;
    EXPECT_THAT(Finish({lost}), HasSubstr("ended otherwise"));
    EXPECT_THAT(Finish({}), HasSubstr("ended otherwise"));
    // The same right result twice is refused too, since there was only one battle.
    EXPECT_THAT(Finish({told, told}), HasSubstr("ended otherwise"));
    EXPECT_THAT(Finish({told}, fight + 1), HasSubstr("is over"));
    // The refused results have neither moved the player nor closed the fight, so the right one is
    // still accepted next.
    EXPECT_EQ(ownRank, Arena().ArenaInfo->Rank);
    EXPECT_EQ("", Finish({told}));
    EXPECT_THAT(Finish({told}), HasSubstr("is over"));   // a repeated finish
    EXPECT_EQ(rank, Arena().ArenaInfo->Rank);

    EXPECT_EQ("", Enter());
    EXPECT_THAT(Apply(NEAR), HasSubstr("still rests"));
    EXPECT_THAT(Send(&ApiManager::AddArenaResetBattleNumberPostParam), HasSubstr("can still fight"));
    // No time has passed since the first visit, so nothing has been earned yet.
    EXPECT_THAT(Send(&ApiManager::AddArenaTimeRewardAcceptPostParam), HasSubstr("no coins"));
    EXPECT_THAT(Send<ArenaCancelPostParam>(&ApiManager::AddArenaCancelPostParam, {rival}), HasSubstr("doesn't wait"));
}

TEST_F(ArenasOfServer, WhoeverLeavesABattleHasLostIt)
{
    EXPECT_EQ("", Enter());
    int rank = Arena().ArenaInfo->Rank;
    EXPECT_EQ("", Apply(NEAR));
    EXPECT_EQ("", Start());
    // Reckoned before entering again, while the seed and the stage are still those of this fight.
    // So the result is right, and is refused only because the fight has been closed.
    ArenaWaveResult told = FightIt();
    EXPECT_EQ("", Enter());   // the program has begun anew
    EXPECT_THAT(Finish({told}), HasSubstr("is over"));
    EXPECT_EQ(rank, Arena().ArenaInfo->Rank);
    // The challenge stays spent, though the fight never got a result.
    EXPECT_EQ(4, Arena().ArenaInfo->BattleNumber);
}

TEST_F(ArenasOfServer, JewelsEndTheRestAndRenewTheDaysChallenges)
{
    EXPECT_EQ("", Enter());
    int jewels = user()->FreeJewel();
    // Each round starts a fight, leaves it by entering again and pays for the end of the rest. The
    // tokens differ so that five separate fights are counted.
    for (int i = 0; i < 5; i++) {
        EXPECT_EQ("", Apply(NEAR));
        EXPECT_EQ("", Start(std::to_string(i)));
        EXPECT_EQ("", Enter());
        EXPECT_EQ("", Send(&ApiManager::AddArenaIntervalCancelPostParam));
        // The expected sum goes down within the check itself, by 250 after all five rounds. The
        // renewal below costs another 50.
        EXPECT_EQ(jewels -= 50, user()->FreeJewel());
    }
    // The rest has just been paid off, so what stops him now is the number of challenges.
    EXPECT_THAT(Apply(NEAR), HasSubstr("often enough"));
    EXPECT_EQ("", Send(&ApiManager::AddArenaResetBattleNumberPostParam));
    EXPECT_EQ(jewels - 50, user()->FreeJewel());
    EXPECT_EQ(5, Arena().ArenaInfo->BattleNumber);
    EXPECT_EQ("", Apply(NEAR));
}

TEST_F(ArenasOfServer, TimeBringsCoinsAttacksAndOtherRanks)
{
    EXPECT_EQ("", Enter());
    WinAgainst(NEAR);
    EXPECT_EQ("", Enter());
    // This item is the coin of the normal arena, as the sum after taking the reward shows.
    int coins = user()->SearchPossession(eInventoryType::Item, 90003);
    List<Shared<SearchOpponent>> before = Arena().SearchOpponent;
    Later(3 * TimeUtil::DAY_SECOND);
    int presents = user()->PresentInfo->PresentCount;
    // Puts the list from three days ago back, as if the player had kept looking at it. Its ranks
    // are now partly out of date.
    Arena().SearchOpponent = before;
    int moved = 0;
    for (int i = 0; i < 3; i++) {
        // Cleared so that a rank left by the round before isn't counted as a move.
        Arena().TrueRank = 0;
        int shown = before[i]->Rank;
        EXPECT_EQ("", Apply(i));
        moved += Arena().TrueRank != 0;
        // When the rival has moved, the client writes his true rank into the list; otherwise the
        // shown one stays. That is why applying a second time must succeed either way.
        EXPECT_EQ(Arena().TrueRank ? Arena().TrueRank : shown, Arena().SearchOpponent[i]->Rank);
        EXPECT_EQ("", Apply(i));   // he knows it now
    }
    // Without at least one moved rival the loop would have shown nothing about corrected ranks.
    EXPECT_GT(moved, 0);
    EXPECT_EQ("", Enter());
    EXPECT_TRUE(Arena().IsTimeRewardMax);
    // Three days are 72 hours, but the purse is full after 24 and gathers no more.
    EXPECT_EQ(24 * Arena().RewardHourNum, Arena().RewardInfo->Count);
    EXPECT_EQ("", Send(&ApiManager::AddArenaTimeRewardAcceptPostParam));
    EXPECT_EQ(coins + 24 * Arena().RewardHourNum, user()->SearchPossession(eInventoryType::Item, 90003));
    EXPECT_GT(Arena().ArenaInfo->YesterdayDefendNumber, 0);
    // Enters once more, so that presents handed out a second time would show in the count below.
    EXPECT_EQ("", Enter());
    Load();
    EXPECT_EQ(presents + 2, user()->PresentInfo->PresentCount) << "once for his rank and for his defence";
}

// Each defends with the party that he has chosen for it.
TEST_F(ArenasOfServer, TwoPlayersFightEachOthersDefence)
{
    EXPECT_EQ("", Enter());
    // Deck 3 is the defence. With a single unit in it, the second player can recognise it among
    // the offers.
    EXPECT_EQ("", Send<DeckUpdatePostParam>(&ApiManager::AddDeckUpdatePostParam, {3, 102001, 0, 0, 0, 0}));
    // The variables are made from left to right, so first takes the player who is current before
    // the second signs up.
    Account first, second = SignUpAnew();
    EXPECT_EQ("", Enter());
    // Throws when the player isn't there, since no index would be right for the requests that
    // follow.
    auto find = [](int viewerId) {
        for (int i = 0; i < 3; i++)
            if (Arena().SearchOpponent[i]->ViewerId == viewerId)
                return i;
        throw std::runtime_error("he isn't on offer");
    };
    int rank = Arena().ArenaInfo->Rank, index = find(first.viewerId);
    EXPECT_EQ(102001, Arena().SearchOpponent[index]->ArenaDeck[0]->Id);
    EXPECT_EQ(1, Arena().SearchOpponent[index]->ArenaDeck.Count());
    // Only applies and doesn't start, which is enough to keep others away from this opponent.
    EXPECT_EQ("", Apply(index));

    // Meanwhile nobody else can.
    Account third = SignUpAnew();
    EXPECT_EQ("", Enter());
    EXPECT_THAT(Apply(find(first.viewerId)), HasSubstr("fights this player just now"));
    EXPECT_EQ("", Enter());
    Be(second);
    EXPECT_EQ("", Enter());
    // Applies to the same opponent again. The one who has held him isn't refused as the third
    // player was.
    WinAgainst(find(first.viewerId));
    // The two stood next to each other and have changed places: if the second was at 439 and the
    // first at 438, it is now the other way round.
    EXPECT_EQ(rank - 1, Arena().ArenaInfo->Rank);
    Be(first);
    EXPECT_EQ("", Enter());
    EXPECT_EQ(rank, Arena().ArenaInfo->Rank);
}

TEST_F(ArenasOfServer, NobodyFightsInTwoParties)
{
    EXPECT_EQ("", EnterGrand());
    // Puts the same unit into two attack parties of the grand arena. Each change is accepted by
    // itself; only the start, which looks at the parties together, refuses.
    for (int deck : {5, 6})
        EXPECT_EQ("", Send<DeckUpdatePostParam>(&ApiManager::AddDeckUpdatePostParam, {deck, 100101, 0, 0, 0, 0}));
    const GrandArenaSearchOpponent rival = *GrandArena().SearchOpponent[NEAR];
    GrandArena().SelectedEnemyIndex = NEAR;
    EXPECT_EQ("",
              Send<GrandArenaApplyPostParam>(&ApiManager::AddGrandArenaApplyPostParam, {rival.ViewerId, rival.Rank}));
    EXPECT_THAT(
        Send<GrandArenaStartPostParam>(&ApiManager::AddGrandArenaStartPostParam, {"a", rival.ViewerId, 5}),
        HasSubstr("must be in each"));
}

TEST_F(ArenasOfServer, AGrandFightIsToldAtOnceAndEndsWithTwoVictories)
{
    EXPECT_EQ("", EnterGrand());
    EXPECT_EQ(3, GrandArena().SearchOpponent.Count());
    int rank = GrandArena().Info->Rank;
    GrandArena().SelectedEnemyIndex = NEAR;
    // A copy, since the rival's rank and id are still needed after the answers have changed the
    // list.
    const GrandArenaSearchOpponent rival = *GrandArena().GetSelectedSearchOpponent();
    EXPECT_EQ("",
              Send<GrandArenaApplyPostParam>(&ApiManager::AddGrandArenaApplyPostParam, {rival.ViewerId, rival.Rank}));
    EXPECT_EQ("", Send<GrandArenaStartPostParam>(&ApiManager::AddGrandArenaStartPostParam, {"a", rival.ViewerId, 5}));
    auto temp = TempData::Instance();
    List<ArenaWaveResult> results;
    // Goes on until one side has two victories, so there are two or three battles. Numbers start
    // from 1 and go into the results.
    for (int i = 1, won = 0, lost = 0; won < 2 && lost < 2; i++) {
        // Must come first in each round: it chooses the party and the opponents that the next
        // lines read.
        temp->ArenaBattleWaveStart(i);
        results.Add(Fight(GrandArena().Seed,
                          user()->FindPartyUnitIdArray(static_cast<ePartyType>(temp->SelectedPartyType)),
                          temp->BattleStageData->CurrentBattleWaves[0], rival.ViewerId, i));
        // Won means that every unit of the rival is down to 0 hp. The player's own units in the
        // list don't count.
        bool isWon = true;
        for (const UnitHpInfo& unit : results.Last().unitHpList)
            isWon &= unit.viewerId != rival.ViewerId || unit.hp == 0;
        (isWon ? won : lost)++;
    }
    EXPECT_EQ("", Send<GrandArenaFinishPostParam>(&ApiManager::AddGrandArenaFinishPostParam,
                                                  {temp->BattleStageData->ArenaBattleId, results}));
    EXPECT_EQ(rival.Rank, GrandArena().Info->Rank);
    EXPECT_GT(rank, rival.Rank);
    EXPECT_EQ(1, GrandArena().Info->WinningNumber);
}

TEST_F(ArenasOfServer, RankEverybodyOfAGroupPageByPage)
{
    EXPECT_EQ("", Enter());
    auto ask = [this](int limit, int page) {
        return Send<ArenaRankingPostParam>(&ApiManager::AddArenaRankingPostParam, {limit, page});
    };
    // Asked in order, since the client adds each page to the end of its list. Page 1 brings ranks
    // 1 to 20 and page 2 ranks 21 to 40.
    for (int page : {1, 2})
        EXPECT_EQ("", ask(20, page));
    EXPECT_EQ(40, Arena().RankingList.Count());
    for (int i = 0; i < 40; i++) {
        EXPECT_EQ(i + 1, Arena().RankingList[i]->Rank);
        EXPECT_FALSE(Arena().RankingList[i]->ArenaDeck.IsEmpty());
    }
    int last = Arena().ArenaInfo->Rank;
    // Whoever has just come stands last in his group, so his page is the last one. For rank 438,
    // 438 / 20 + 1 is page 22, which begins with 421.
    EXPECT_EQ("", ask(20, last / 20 + 1));
    EXPECT_EQ(user()->UserInfo->ViewerId, Arena().RankingList.Last()->ViewerId);
    EXPECT_EQ(last, Arena().RankingList.Last()->Rank);
    EXPECT_EQ("", ask(20, last / 20 + 2));   // there is nobody
    EXPECT_EQ(last, Arena().RankingList.Last()->Rank);
    // Pages count from 1 and hold from 1 to 20 places: 20 was accepted above, 21 isn't.
    for (auto [limit, page] : {std::pair{0, 1}, {21, 1}, {20, 0}, {-1, -1}})
        EXPECT_THAT(ask(limit, page), HasSubstr("no such page"));
}

TEST_F(ArenasOfServer, AnotherGroupHasOtherRivalsAndKeepsWhoeverComesForSomeDays)
{
    auto move = [this](int group) {
        return Send<ArenaMoveGroupPostParam>(&ApiManager::AddArenaMoveGroupPostParam, {group});
    };
    EXPECT_EQ("", Enter());
    WinAgainst(NEAR);
    int best = Arena().ArenaInfo->HighestRank;
    // Group 1 is where he already is, and the others don't exist.
    for (int group : {0, 1, 5, -3})
        EXPECT_THAT(move(group), HasSubstr("can't go")) << group;
    EXPECT_EQ("", move(2));
    EXPECT_EQ(2, Arena().ArenaInfo->Group);
    // He comes in at the end of the new group, behind 400 others.
    EXPECT_EQ(401, Arena().ArenaInfo->Rank);
    // The best rank is kept across groups and can only get better: a best of 430 becomes 401,
    // while one of 390 would stay.
    EXPECT_EQ(std::min(best, 401), Arena().ArenaInfo->HighestRank);
    EXPECT_THAT(move(1), HasSubstr("not long ago"));
    EXPECT_GT(Arena().ArenaInfo->GroupMovingReleaseTime, user()->NowUnixTime());
    EXPECT_EQ("", Enter());
    for (const Shared<SearchOpponent>& rival : Arena().SearchOpponent)
        EXPECT_LT(rival->Rank, 401);
    EXPECT_EQ("", EnterGrand());
    EXPECT_EQ(1, GrandArena().Info->Group);   // which is an arena of its own
    // The checks in the callback run only when the answer arrives, which is during Exec below.
    ApiManager::Instance()->AddProfileGetPostParam(
        {user()->UserInfo->ViewerId}, Bind(ApiManager::Instance(), [](const ProfileGetReceiveParam& answer) {
            EXPECT_EQ(2, answer.UserInfo->ArenaGroup);
            EXPECT_EQ(401, answer.UserInfo->ArenaRank);
            EXPECT_EQ(1, answer.UserInfo->GrandArenaGroup);
        }));
    EXPECT_EQ("", Exec());
    EXPECT_EQ(401, CardScore()->ArenaRank);
    EXPECT_EQ(GrandArena().Info->Rank, CardScore()->GrandArenaRank);

    // Remembers the player who has moved before another signs up and becomes the current one.
    Account mover;
    SignUpAnew();
    EXPECT_EQ("", Enter());
    EXPECT_EQ(1, Arena().ArenaInfo->Group);
    EXPECT_EQ(438, Arena().ArenaInfo->Rank);   // nobody's place stays empty
    Be(mover);
    // After three days he may move again. The newcomer has taken 438 in the meantime, so he
    // returns at 439, behind him.
    Later(3 * TimeUtil::DAY_SECOND);
    EXPECT_EQ("", move(1));
    EXPECT_EQ(439, Arena().ArenaInfo->Rank);
}

// Both see the same fight, each from his side. What they change meanwhile doesn't change it.
TEST_F(ArenasOfServer, APastFightIsFoughtAgainAsItWas)
{
    auto history = [this] { return Send(&ApiManager::AddArenaHistoryPostParam); };
    auto replay = [this](int logId) {
        return Send<ArenaReplayPostParam>(&ApiManager::AddArenaReplayPostParam, {logId});
    };
    auto temp = TempData::Instance();
    EXPECT_EQ("", Enter());
    EXPECT_EQ("", history());
    EXPECT_TRUE(temp->VersusResultList.IsEmpty());
    // As above, the defender is the player who is current until the attacker signs up.
    Account defender, attacker = SignUpAnew();
    StoryUtility::InitCharaStoryBonusParam();   // as the title does
    EXPECT_EQ("", Enter());
    Arena().SelectedEnemyIndex = NEAR;
    // The defender was the last in the group, so he is the nearest rival of the one who comes
    // after him.
    EXPECT_EQ(defender.viewerId, Arena().GetSelectedSearchOpponent()->ViewerId);
    EXPECT_EQ("", Apply(NEAR));
    EXPECT_EQ("", Start());
    ArenaWaveResult told = FightIt();
    EXPECT_EQ("", Finish({told}));

    for (const Account& player : {attacker, defender}) {
        Be(player);
        bool isAttacker = player.viewerId == attacker.viewerId;
        // Changes the defence after the fight, for each of the two. A replay made from the present
        // parties would give other damage below.
        EXPECT_EQ("", Send<DeckUpdatePostParam>(&ApiManager::AddDeckUpdatePostParam, {3, 102001, 0, 0, 0, 0}));
        EXPECT_EQ("", history());
        const VersusResult row = *temp->VersusResultList[0];
        EXPECT_EQ(isAttacker, row.IsChallenge);
        EXPECT_EQ(isAttacker ? defender.viewerId : attacker.viewerId, row.OpponentUser->ViewerId);
        EXPECT_EQ("", replay(row.LogId));
        const BattleStage& stage = *temp->BattleStageData;
        // The attacker comes first, whoever is watching. Even for the defender, ReplayPartyUnits
        // holds the attacker's party, and swapping the sides would give another fight.
        ArenaCase battle{stage.Seed, attacker.viewerId, defender.viewerId, {}, {}};
        for (const Shared<UnitParameter>& unit : stage.ReplayPartyUnits)
            battle.Party.Add(unit->UniqueData);
        for (const Shared<UnitParameter>& unit : stage.CurrentBattleWaves[0])
            battle.Opponents.Add(unit->UniqueData);
        ArenaVerdict again = JudgeArenaBattle(battle);
        EXPECT_EQ(told.remainTime, again.RemainTime);
        // The verdict is told from the attacker's side. If he won, the two sides of the inner
        // comparison are equal for him and differ for the defender, whose row must then show no
        // victory.
        EXPECT_EQ(again.IsWon == isAttacker, row.WinOrLose == ArenaDefine::RESULT_WIN);
        for (int i = 0; i < again.Damages.Count(); i++)
            EXPECT_EQ(told.unitDamageList[i]->damage, again.Damages[i]->damage);
    }

    // Others don't see it, and nobody sees it end otherwise.
    int logId = temp->VersusResultList[0]->LogId;
    // A fight of the normal arena can't be asked for as one of the grand arena.
    EXPECT_THAT(Send<GrandArenaReplayPostParam>(&ApiManager::AddGrandArenaReplayPostParam, {logId, 1}),
                HasSubstr("isn't kept"));
    // Puts a 1 before the kept remaining time, so that 57 would become 157. The fight, when
    // reckoned again, no longer agrees with what was kept, just as after a change of the rules.
    server.Change([](Players& players) {
        players.database.Exec("UPDATE arena_fight SET fight = replace(fight, '\"RemainTime\":', '\"RemainTime\":1');");
    });
    EXPECT_THAT(replay(logId), HasSubstr("rules have changed"));
    SignUpAnew();
    // The kept fight is still the altered one, yet a stranger hears only that there is none. So
    // whose fight it is gets checked before the verdict.
    EXPECT_THAT(replay(logId), HasSubstr("isn't kept"));
}
