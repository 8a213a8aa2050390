/*
 * Plays extra tower quests against the test server, from the choice of parties to the reward, and
 * watches won battles again from their replays. ExtrasOfServer enters the tower with a given
 * number of cleared floors and wraps the requests; a start needs three parties sent beforehand,
 * and a finish needs a start. RecordedClears builds on that: Fight keeps the course of each
 * battle, and WatchAgain fetches the replay and compares it battle by battle. Both ordinary and
 * extra floors go through this pair.
 */
#include "battle/ReplayTempData.h"
#include "battle/TestBattle.h"
#include "modes/battle/GeneralReplayBattleProcessor.h"
#include "modes/tower/battle/TowerBattle.h"
#include "modes/tower/extra/TowerExBattle.h"
#include "modes/tower/extra/TowerExRequests.h"
#include "modes/tower/replay/TowerReplay.h"
#include "modes/tower/replay/TowerReplayRequests.h"
#include "outgame/clan/battlelog/BattleLogPost.h"
#include "player/TempData.h"
#include "rules/StoryUtility.h"
#include "server/TestTower.h"

// He has come past the eighth floor.
struct ExtrasOfServer : TowersOfServer {
    static constexpr int SIXTH = 71001006, EXTRA = 71101008;

    explicit ExtrasOfServer(int cleared = 8, const std::string& changes = "")
        : TowersOfServer(0,
                         {"piece tower_status {\"cleared_floor_num\": " + std::to_string(cleared) +
                          ", \"last_login_schedule_id\": 1}"},
                         changes)
    {
        StoryUtility::InitCharaStoryBonusParam();   // as the title does
        EXPECT_EQ("", Enter());
        // StartExtra sends whatever stands here, so a test picks another quest by changing it
        // before the start.
        Tower().CurrentExQuestId = EXTRA;
    }

    // The party at index i goes to the type TOWER_EX_1 + i and is brought to five places. It is
    // set in the game's own data as well as in the request, so that both know the same parties.
    std::string ChooseThree(const List<List<int>>& parties)
    {
        DeckUpdateListPostParam decks;
        for (int i = 0; i < parties.Count(); i++) {
            auto type = static_cast<ePartyType>(static_cast<int>(ePartyType::TOWER_EX_1) + i);
            List<int> party = parties[i];
            party.Resize(5);
            user()->SetPartyUnitIdArray(type, party);
            decks.deckList.Add({static_cast<int>(type), party});
        }
        return Send<DeckUpdateListPostParam>(&ApiManager::AddDeckUpdateListPostParam, decks);
    }
    // The token tells a repeated request from a new one: the same token gets the same seeds again,
    // another token begins a new battle with new seeds.
    std::string StartExtra(const std::string& token = "a")
    {
        return Send<TowerExBattleStartPostParam>(&ApiManager::AddTowerExBattleStartPostParam,
                                                 {{Tower().CurrentExQuestId, token, 0, 0}});
    }
    // No unit stands in two parties here, since a start with such parties is refused. It needs at
    // least four strong units.
    List<List<int>> ThreeParties() const
    {
        List<int> strong = StrongUnits();
        return {{strong[0]}, {strong[1], strong[2]}, {strong[3]}};
    }
    List<TowerReplaySummary> Clears(int questId)
    {
        List<TowerReplaySummary> clears;
        // The answer is written into the local list by reference, so Exec has to run before the
        // function returns.
        ApiManager::Instance()->AddTowerReplayListPostParam(
            {questId, 60, 10}, Bind(ApiManager::Instance(),
                                    [&](const TowerReplayListReceiveParam& answer) { clears = answer.ReplayList; }));
        EXPECT_EQ("", Exec());
        return clears;
    }
    TowerReplayReceiveParam Fetch(int questId, const std::string& key)
    {
        TowerReplayReceiveParam clear;
        ApiManager::Instance()->AddTowerReplayPostParam(
            {questId, 60, key},
            Bind(ApiManager::Instance(), [&](const TowerReplayReceiveParam& answer) { clear = answer; }));
        EXPECT_EQ("", Exec());
        return clear;
    }
};

TEST_F(ExtrasOfServer, OpenWithTheFloorAndRewardOnce)
{
    Tower().CurrentExQuestId = 71101013;
    ASSERT_EQ("", ChooseThree(ThreeParties()));
    EXPECT_THAT(StartExtra(), HasSubstr("locked"));
    Tower().CurrentExQuestId = EXTRA;
    List<int> strong = StrongUnits();
    // The first unit stands in the first party and again in the third.
    ASSERT_EQ("", ChooseThree({{strong[0]}, {strong[1]}, {strong[0]}}));
    EXPECT_THAT(StartExtra(), HasSubstr("two parties"));
    ASSERT_EQ("", ChooseThree({{strong[0]}, {}, {strong[1]}}));
    EXPECT_THAT(StartExtra(), HasSubstr("one of your parties"));

    ASSERT_EQ("", ChooseThree({{strong[0]}, {strong[1]}, {strong[2]}}));
    int self = user()->UserInfo->ViewerId;
    // Reports one own unit and the whole list of enemies, with 0 for each of them after a victory
    // and 7 after a defeat. IsClearExQuest is set to match before the report is sent.
    auto finish = [&](bool isWon, int fighter) {
        TowerExBattleFinishPostParam report{EXTRA, 5, {{1, {{fighter, self, 5, 1}}, 9000}}, {}, 60, 1};
        for (const Shared<TowerUnit>& enemy : Tower().ExEnemyUnitList)
            report.versusUserUnit.Add({0, enemy->UnitId, enemy->IdentifyNum, 0, isWon ? 0 : 7, 0, {}});
        Tower().IsClearExQuest = isWon;
        return Send<TowerExBattleFinishPostParam>(&ApiManager::AddTowerExBattleFinishPostParam, report);
    };
    EXPECT_THAT(finish(true, strong[0]), HasSubstr("hasn't begun"));
    ASSERT_EQ("", StartExtra());
    List<int> seeds = Tower().BattleSeedList;
    ASSERT_EQ("", StartExtra());
    EXPECT_EQ(seeds, Tower().BattleSeedList) << "it was sent again";
    // The second unit was chosen, but for the second party, and the report is refused all the
    // same. The battle stays open, for the next report is accepted without a new start.
    EXPECT_THAT(finish(true, strong[1]), HasSubstr("wasn't in your party"));
    ASSERT_EQ("", finish(false, strong[0]));
    EXPECT_TRUE(Tower().ClearedExQuestIdList.IsEmpty());
    // The first victory brings two rewards, the second none. After each, Load fetches the player
    // anew, and the jewels the game had counted must be those the server holds.
    for (bool isFirst : {true, false}) {
        ASSERT_EQ("", StartExtra(isFirst ? "b" : "c"));
        ASSERT_EQ("", finish(true, strong[0]));
        EXPECT_EQ(isFirst ? 2 : 0, Tower().RewardInfoList.Count());
        int64_t jewels = user()->TotalJewelNum();
        Load();
        EXPECT_EQ(jewels, user()->TotalJewelNum()) << "the server has given as much";
    }
    ASSERT_EQ("", StartExtra("d"));
    seeds = Tower().BattleSeedList;
    ASSERT_EQ("", StartExtra("e")) << "the game was closed between two parties";
    EXPECT_NE(seeds, Tower().BattleSeedList);
    // Giving up ends the battle that token e began, so a report after it finds none.
    ASSERT_EQ("", Send<TowerExBattleRetirePostParam>(&ApiManager::AddTowerExBattleRetirePostParam, {{EXTRA}}));
    EXPECT_THAT(finish(true, strong[0]), HasSubstr("hasn't begun"));
    ASSERT_EQ("", Enter());
    // The quest was won twice and still stands in the list once.
    EXPECT_EQ(List<int>{EXTRA}, Tower().ClearedExQuestIdList);
}

// Among the enemies of both floors is one who gets up again, but only once in a battle.
struct RecordedClears : ExtrasOfServer {
    using ExtrasOfServer::ExtrasOfServer;

    // What a victory restores doesn't belong to the battle.
    static std::string WithoutRest(std::string course)
    {
        // Looks for healing only after the last death and cuts out its whole line with the line
        // break before it: "\nA DIE \nB heals 5\nC" becomes "\nA DIE \nC". Without a death rfind
        // gives npos, the search from there finds nothing, and the course stays whole.
        for (size_t heal; (heal = course.find(" heals ", course.rfind(" DIE "))) != course.npos;) {
            size_t begin = course.rfind('\n', heal);
            course.erase(begin, course.find('\n', heal) - begin);
        }
        return course;
    }
    // Each call adds one course, so courses.Count() is also the number of the party that fought
    // last. WatchAgain relies on that.
    void Fight(BattleOpening opening)
    {
        opening.isAuto = true;
        TestBattle battle(std::move(opening));
        battle.Battle().OnlyAutoClearFlag = true;
        EXPECT_TRUE(battle.Play());
        courses.Add(WithoutRest(battle.course));
        result = battle.result;
    }
    void WatchAgain(int questId)
    {
        std::string key;
        // The clear sought is the one won by the party that fought last. If several fit, the last
        // in the list is taken.
        for (const TowerReplaySummary& clear : Clears(questId))
            if (clear.WinParty == courses.Count())
                key = clear.EncKey;
        ASSERT_NE("", key);
        TowerReplayReceiveParam clear = Fetch(questId, key), broken = clear;
        // A replay in which the second party is empty must be refused before anything is played.
        broken.PartyList.Party2.Clear();
        EXPECT_THROW(TowerReplay::Prepare(broken, questId), std::runtime_error);
        // Empties the replay data, so that nothing of the refused attempt gets into the real one.
        CreateSingletonTree<BattleManager>().Get<ReplayTempData>()->ResetData();
        BattleOpening opening = TowerReplay::Prepare(clear, questId);
        for (int i = 0; i < courses.Count(); i++) {
            // Prepare gives the opening of the first battle only. The later ones come from
            // Opening, after PrepareNextParty has moved on at the end of the round before; it
            // returns false after the last battle.
            TestBattle battle(i ? TowerReplay::Opening() : opening);
            EXPECT_TRUE(battle.Play());
            EXPECT_EQ(courses[i], WithoutRest(battle.course)) << "battle " << i + 1;
            auto& processor = dynamic_cast<GeneralReplayBattleProcessor&>(battle.Battle().Processor());
            EXPECT_EQ(i + 1 < courses.Count(), processor.PrepareNextParty());
        }
    }

    List<std::string> courses;
    eBattleResult result{-1};
};

struct ClearsOfFloors : RecordedClears {
    ClearsOfFloors() : RecordedClears(5) {}
};
TEST_F(ClearsOfFloors, GoAgainAsTheyWent)
{
    List<int> strong = StrongUnits(), rest = strong;
    rest.RemoveAt(0);
    // The first unit alone must fail and the others must win. Fight has already added its course
    // when the result is checked, so the count is 1 in the first round and 2 in the second.
    for (const List<int>& party : {List<int>{strong[0]}, rest}) {
        ASSERT_EQ("", Choose(party));
        ASSERT_EQ("", Start(std::to_string(courses.Count())));
        Fight(TowerBattle::Opening());
        EXPECT_EQ(courses.Count() == 2, result == eBattleResult::WIN);
    }
    WatchAgain(SIXTH);
}

struct ClearsOfExtraFloors : RecordedClears {
    // The enemies have a fifth of their life, and the second party is expected to win.
    ClearsOfExtraFloors() : RecordedClears(8, "UPDATE tower_enemy_parameter SET hp = hp / 5") {}
};
TEST_F(ClearsOfExtraFloors, GoAgainAsTheyWent)
{
    List<int> strong = StrongUnits(), rest = strong;
    rest.RemoveAt(0);
    rest.RemoveAt(0);
    // The third party never fights, but it has to be there, because a start with an empty party is
    // refused.
    ASSERT_EQ("", ChooseThree({{strong[0]}, rest, {strong[1]}}));
    ASSERT_EQ("", StartExtra());
    Fight(TowerExBattle::Opening());
    EXPECT_NE(eBattleResult::WIN, result);
    // The first party loses but has hurt the first enemy, whose remaining share of life is kept
    // for the next battle.
    EXPECT_LT(Tower().ExEnemyLifeList[0], 1);
    TowerExBattle::PrepareNextParty();
    Fight(TowerExBattle::Opening());
    EXPECT_EQ(eBattleResult::WIN, result);
    EXPECT_TRUE(Tower().IsPlayExClearAnim);

    EXPECT_EQ("", Join(KITES));
    Look();
    const TempData& temp = *TempData::Instance();
    Tower().ExDispatchUnitId = strong[0];   // as if somebody borrowed had fought the first battle alone
    Tower().ExDispatchOwnerId = 5;
    isDone = false;
    ClanUtility::PostClanChatTowerExBattleLog(Tower(), temp.UnitDamageHistoryList, temp.EnemyDamageHistoryList,
                                              {.finish = Bind(ApiManager::Instance(), [this] { isDone = true; })});
    EXPECT_TRUE(game.FramesUntil([this] { return isDone; })) << "his clan sees it";
    WatchAgain(EXTRA);
}
