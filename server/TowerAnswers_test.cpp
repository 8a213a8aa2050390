/*
 * Sends the tower's requests to a test server and compares what the game then holds in Tower()
 * with what the battles should have left. Enter, Choose, Start and Finish go in that order, and
 * each gives back a text that is empty on success and otherwise says why it was refused. Results
 * are mostly made up with Result and then altered, while the last test really plays two battles.
 * Time is moved on to check what lasts for a day and what for a season.
 */
#include "battle/TestBattle.h"
#include "modes/tower/battle/TowerBattle.h"
#include "outgame/profile/ProfileRecords.h"
#include "server/TestTower.h"

// One floor is lost, repaired with resets and then won, and the day after shows what stays. The
// steps build on each other, so their order matters.
TEST_F(TowersOfServer, KeepWhatBattlesHaveDoneToBothSides)
{
    ASSERT_EQ("", Enter());
    EXPECT_EQ(FIRST, Tower().CurrentQuestId);
    ASSERT_EQ("", Choose(Party()));
    ASSERT_EQ("", Start());
    // A start repeated with the same token has to give the same battle. With a new seed, the game
    // and the server would reckon with different ones.
    int seed = TempData::Instance()->BattleStageData->Seed;
    ASSERT_EQ("", Start());
    EXPECT_EQ(seed, TempData::Instance()->BattleStageData->Seed) << "it was sent again";
    // The first number is the life left to the player's units, the second that of the enemies.
    // Unit 2 therefore ends with 50 and enemy 1 with 40, unless changed below.
    TowerBattleFinishPostParam lost = Result(50, 40);
    lost.userUnit[0].hp = 0;
    // More than anybody can have: the server is expected to cut it down to the unit's MaxHp.
    lost.userUnit[1].hp = 999'999;
    lost.versusUserUnit[0].hp = 0;
    ASSERT_EQ("", Finish(lost));
    EXPECT_EQ("", Finish(lost)) << "the first answer was lost";

    ASSERT_EQ("", Enter());
    int fallen = lost.userUnit[0].unitId, well = lost.userUnit[1].unitId;
    EXPECT_EQ(List<int>{fallen}, Tower().KnockedOutUnitIdList);
    EXPECT_EQ(Tower().MyUnitsDictionary[well]->MaxHp, Tower().MyUnitsDictionary[well]->Hp);
    EXPECT_EQ(50, Tower().MyUnitsDictionary[lost.userUnit[2].unitId]->Hp);
    EXPECT_EQ(0, Tower().EnemyUnitList[0]->Hp);
    EXPECT_EQ(40, Tower().EnemyUnitList[1]->Hp);
    // The chosen party still contains the fallen unit. After the resets below, the same start with
    // token "b" goes through.
    EXPECT_THAT(Start("b"), HasSubstr("can't go on"));

    for (int left : {2, 1, 0}) {
        ASSERT_EQ("", Send<TowerResetPostParam>(&ApiManager::AddTowerResetPostParam));
        EXPECT_EQ(left, Tower().RemainResetCount);
    }
    EXPECT_THAT(Send<TowerResetPostParam>(&ApiManager::AddTowerResetPostParam), HasSubstr("any more today"));
    ASSERT_EQ("", Start("b"));
    // The enemies' life is 0 but for enemy 0, who fell in the lost battle. His 40 must be ignored,
    // or the floor wouldn't count as cleared.
    TowerBattleFinishPostParam won = Result(10, 0);
    won.versusUserUnit[0].hp = 40;   // who had fallen before doesn't get up
    ASSERT_EQ("", Finish(won));
    EXPECT_EQ(FIRST + 1, Tower().CurrentQuestId);
    EXPECT_EQ(4, Tower().RewardInfoList.Count());

    // A day brings back the three resets but doesn't heal: the unit left with 10 still has 10, and
    // the floor reached stays.
    Later(24 * 3600);
    ASSERT_EQ("", Enter());
    EXPECT_EQ(3, Tower().RemainResetCount);
    EXPECT_EQ(FIRST + 1, Tower().CurrentQuestId);
    EXPECT_EQ(Tower().EnemyUnitList[0]->MaxHp, Tower().EnemyUnitList[0]->Hp);
    EXPECT_EQ(10, Tower().MyUnitsDictionary[well]->Hp);
}

// The refusals follow the course of a visit: no entry, no battle, an empty party, a weak one, a
// wrong floor, a stranger in the result.
TEST_F(TowersOfServer, RefuseWhatNobodyCanHaveDone)
{
    EXPECT_THAT(Start(), HasSubstr("new season"));
    ASSERT_EQ("", Enter());
    EXPECT_THAT(Finish(Result(1, 0)), HasSubstr("hasn't begun"));
    // An empty party may be chosen; it is refused when the battle starts.
    EXPECT_EQ("", Choose({}));
    EXPECT_THAT(Start(), HasSubstr("Nobody"));
    ASSERT_EQ("", Choose({Tower().LvShortageUnitIdList[0]}));
    EXPECT_THAT(Start(), HasSubstr("strong enough"));
    List<int> party = Party();
    ASSERT_EQ("", Choose({party[0]}));
    // The game's own number is falsified so that the request names another floor, then put back
    // for the starts that follow.
    Tower().CurrentQuestId++;
    EXPECT_THAT(Start(), HasSubstr("this floor"));
    Tower().CurrentQuestId--;
    EXPECT_THAT(Start("a", WREN, 100101 /* he lends nothing */), testing::IsEmpty()) << "there is no place for him";
    TowerBattleFinishPostParam strange = Result(1, 0);
    // This unit belongs to the player, but the party chosen above holds party[0] alone.
    strange.userUnit.Add({user()->UserInfo->ViewerId, party[1], 0, 0, 1, 1, {}});
    EXPECT_THAT(Finish(strange), HasSubstr("wasn't in your party"));
}

TEST_F(TowersOfServer, BeginASeasonWithEverybodyWellAndMoreFloors)
{
    ASSERT_EQ("", Enter());
    ASSERT_EQ("", Choose(Party()));
    ASSERT_EQ("", Start());
    ASSERT_EQ("", Finish(Result(9, 0)));
    ASSERT_EQ("", Start("b"));
    // The season changes while battle "b" is still open, so its result comes too late. The floor
    // cleared before it remains.
    server.Obey("time 2018/04/20 13:00:00");
    EXPECT_THAT(Finish(Result(9, 9)), HasSubstr("new season"));
    user()->TimeData.InitNextDayTime();
    Load();
    ASSERT_EQ("", Enter());
    EXPECT_EQ(FIRST + 1, Tower().CurrentQuestId);
    EXPECT_TRUE(Tower().UsedUnitIdList.IsEmpty());
    EXPECT_EQ(Tower().EnemyUnitList[0]->MaxHp, Tower().EnemyUnitList[0]->Hp);
}

TEST_F(TowersOfServer, TellInProfilesHowHighSomebodyHasCome)
{
    // The callback writes to the local variable floor, so Exec must run before look returns.
    auto look = [this](int viewerId) {
        int floor = 0;
        auto requests = ApiManager::Instance();
        requests->AddProfileGetPostParam({viewerId}, Bind(requests, [&](const ProfileGetReceiveParam& answer) {
                                             floor = answer.UserInfo->TowerClearedFloorNum;
                                         }));
        EXPECT_EQ("", Exec());
        return floor;
    };
    int self = user()->UserInfo->ViewerId;
    // -1 stands for somebody who has never entered the tower, 0 for somebody who has entered but
    // cleared nothing.
    EXPECT_EQ(-1, look(self));
    ASSERT_EQ("", Join(KITES));
    ASSERT_EQ("", Enter());
    EXPECT_EQ(0, look(self));
    // FloorNum is the floor a mate stands on, one above the last he has cleared: on floor 7 his
    // profile says 6.
    for (const TowerClanMemberInfo& mate : Tower().ClanMemberInfoList)
        EXPECT_EQ(mate.FloorNum - 1, look(mate.ClearedData.ViewerId));
}

TEST_F(TowersOfServer, LendOneCharacterForASeason)
{
    ASSERT_EQ("", Join(KITES));
    ASSERT_EQ("", Enter());
    EXPECT_GT(Tower().ClanMemberInfoList.Count(), 1);
    auto look = [&] { return Send<TowerSupportUnitListPostParam>(&ApiManager::AddTowerSupportUnitListPostParam); };
    ASSERT_EQ("", look());
    ASSERT_GT(Tower().DispatchUnitList.Count(), 1);
    // Both are copied, since look is sent again further down and the list may be another by then.
    ClanDispatchUnit lent = *Tower().DispatchUnitList[0], other = *Tower().DispatchUnitList[1];
    Tower().DispatchUnitId = lent.UnitData->Id;
    Tower().DispatchOwnerId = lent.OwnerViewerId;
    // The 1 holds the place of the lent character. Whose he is and which one is told separately at
    // the start.
    ASSERT_EQ("", Choose({1}));
    int64_t gold = user()->TotalGold();
    ASSERT_EQ("", Start("a", lent.OwnerViewerId, lent.UnitData->Id));
    // The price is 10 gold for each team level, so a player of level 50 pays 500.
    EXPECT_EQ(gold - 10 * user()->UserInfo->TeamLevel, user()->TotalGold());
    TowerBattleFinishPostParam lost = Result(0, 9);
    // The 12 is the life left to the lent unit; it has to come back in his Hp below.
    lost.userUnit.Add({lent.OwnerViewerId, lent.UnitData->Id, 0, 0, 12, 34, {}});
    ASSERT_EQ("", Finish(lost));

    ASSERT_EQ("", look());
    auto rented = TowerUtility::GetCurrentDispatchUnit(Tower());
    ASSERT_TRUE(rented);
    EXPECT_EQ(12, rented->Hp);
    // Once one character has been rented, another is refused, even though the first battle was
    // lost.
    EXPECT_THAT(Start("b", other.OwnerViewerId, other.UnitData->Id), HasSubstr("can't come along"));
    gold = user()->TotalGold();
    ASSERT_EQ("", Start("b", lent.OwnerViewerId, lent.UnitData->Id));
    EXPECT_EQ(gold, user()->TotalGold()) << "he is paid for already";
}

// Two battles as they really go: the second one begins where the first has ended.
TEST_F(TowersOfServer, FightOnWhereTheLastBattleHasEnded)
{
    ASSERT_EQ("", Enter());
    ASSERT_EQ("", Choose(Party()));
    List<int> party = Party();
    int64_t begun = 0;   // the life of both sides
    auto fight = [&](int seconds) {
        // The seconds serve as the token, too. "10" and "900" differ, so the second start is a new
        // battle and not the first one repeated.
        EXPECT_EQ("", Start(std::to_string(seconds)));
        // The limit is changed after Start has filled the stage data and before the battle is made
        // from them.
        TempData::Instance()->BattleStageData->BattleTimeLimit = static_cast<float>(seconds);
        TestBattle battle(TowerBattle::Opening());
        // The life is added up before Play, so begun tells how the sides came in, not how they
        // went out.
        begun = 0;
        for (const List<Ref<UnitCtrl>>* side : {&battle.Battle().UnitList, &battle.Battle().EnemyList})
            for (const Ref<UnitCtrl>& unit : *side)
                begun += unit->Hp;
        EXPECT_TRUE(battle.Play());
        return battle.result;
    };
    EXPECT_EQ(eBattleResult::TIME_OVER, fight(10));
    // What is left must be counted before the second fight, whose sum at the beginning has to
    // match it exactly.
    int64_t left = 0, enemies = 0;
    for (int unitId : party) {
        const TowerUnit& unit = *Tower().MyUnitsDictionary[unitId];
        EXPECT_LT(unit.Hp, unit.MaxHp) << "the time has cost him something";
        left += unit.Hp;
    }
    for (const Shared<TowerUnit>& enemy : Tower().EnemyUnitList)
        enemies += enemy->Hp;
    EXPECT_LT(left + enemies, begun);
    EXPECT_EQ(eBattleResult::WIN, fight(900));
    EXPECT_EQ(left + enemies, begun);
    EXPECT_EQ(FIRST + 1, Tower().CurrentQuestId);
}
