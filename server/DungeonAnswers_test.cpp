/*
 * Plays the dungeon through the game's own requests against a server and checks what the game then
 * knows. The helpers of DungeonOfServer send one request each and give back the refusal, which is
 * empty when all went well. They share the game's DungeonTempData: Start and Finish take the
 * current floor from it, and each answer brings it up to date. Deleting it stands for a restart of
 * the game, after which only the server's books can tell how things were.
 */
#include "data/DungeonTempData.h"
#include "data/UnitParameter.h"
#include "modes/dungeon/DungeonRequests.h"
#include "modes/dungeon/DungeonUtility.h"
#include "modes/dungeon/battle/DungeonBattleRequests.h"
#include "modes/room/data/RoomRequests.h"
#include "outgame/party/SupportRequests.h"
#include "rules/PresentInfo.h"
#include "server/TestClans.h"

// Just enough of a player's record to change the level of a character behind the game's back.
struct Explorers {
    void Fields(FieldList& list);

    List<Shared<UnitData>> unitList;
};
FIELDS(Explorers, unitList)

// Battles are told as the game does, without being fought.
struct DungeonOfServer : ClansOfServer {
    static constexpr int SOCKS = 31001, BUTTONS = 31002, LISSEL = 100101, JOSS = 100201, TIB = 105901;

    DungeonOfServer() : ClansOfServer(11002002) {}

    static Shared<DungeonTempData> Dungeon() { return DungeonTempData::CreateInstance(); }
    static int Tries() { return Dungeon()->ChallengeCountInfoDic[eDungeonType::NORMAL].Count; }
    int Self() { return user()->UserInfo->ViewerId; }

    std::string Info() { return Ask<DungeonInfoPostParam>({}, &ApiManager::AddDungeonInfoPostParam); }
    std::string Enter(int areaId)
    {
        std::string refusal = Ask<DungeonEnterAreaPostParam>({areaId}, &ApiManager::AddDungeonEnterAreaPostParam);
        // The game notes the area itself, and only after it was let in.
        if (refusal.empty())
            Dungeon()->EnterAreaId = areaId;
        return refusal;
    }
    std::string Leave(int areaId)
    {
        return Ask<DungeonResetPostParam>({areaId}, &ApiManager::AddDungeonResetPostParam);
    }
    // No quest means the current floor; a test names another to ask for what isn't allowed.
    std::string Start(const List<DungeonBattleStartUnit>& party, int questId = 0)
    {
        return Ask<DungeonBattleStartPostParam>({questId ? questId : Dungeon()->CurrentQuestId, party},
                                                &ApiManager::AddDungeonBattleStartPostParam);
    }
    // The second place is empty, as in a party that isn't full.
    std::string Start(int unitId) { return Start({{Self(), unitId}, {Self(), 0}}); }
    // All opponents are told to have the same hit points left: 0 is a victory, anything more a
    // defeat.
    std::string Finish(const List<DungeonQueryUnit>& own, int opponentHp, int questId = 0)
    {
        List<DungeonQueryUnit> others;
        for (const Shared<DungeonUnit>& unit : Dungeon()->QuestDic[Dungeon()->CurrentQuestId]->VersusUnitList)
            others.Add({0, unit->UnitId, opponentHp == 0, opponentHp, 300, {}});
        Dungeon()->DungeonEnemyUnitList = others;
        return Ask<DungeonBattleFinishPostParam>({questId ? questId : Dungeon()->CurrentQuestId, own, others, 1000},
                                                 &ApiManager::AddDungeonBattleFinishPostParam);
    }
    // What is left must be more than 0, or the same character couldn't begin the next floor in
    // Clear.
    void Win(int hp = 50)
    {
        EXPECT_EQ("", Start(LISSEL));
        EXPECT_EQ("", Finish({{Self(), LISSEL, 0, hp, 400, {}}}, 0));
    }
    void Clear(int areaId)
    {
        EXPECT_EQ("", Enter(areaId));
        while (!Dungeon()->IsCompleted)
            Win();
    }
};

TEST_F(DungeonOfServer, WoundsGoAlongToTheNextFloorAndOverARestart)
{
    EXPECT_EQ("", Info());
    EXPECT_EQ((List<int>{SOCKS}), Dungeon()->AreaInfoDic[eDungeonType::NORMAL].DungeonAreaIds);
    EXPECT_EQ(1, Tries());
    EXPECT_EQ("", Enter(SOCKS));
    EXPECT_EQ(0, Tries());
    EXPECT_EQ(5, Dungeon()->QuestDic.Count());
    int first = Dungeon()->CurrentQuestId;

    // 7 is an odd number on purpose of the checks below: it must come back unchanged from the
    // server.
    Win(7);
    EXPECT_EQ(first + 1, Dungeon()->CurrentQuestId);
    EXPECT_EQ("", Start(JOSS));
    // He falls and the opponents keep 9 hit points each, so the floor stays the same and nothing
    // is given.
    EXPECT_EQ("", Finish({{Self(), JOSS, 1, 0, 0, {}}}, 9));   // a defeat
    EXPECT_EQ(first + 1, Dungeon()->CurrentQuestId);
    EXPECT_TRUE(Dungeon()->RewardInfoList.IsEmpty());

    // From here on, everything is what the server remembers.
    DungeonTempData::DeleteInstance();
    EXPECT_EQ("", Info());
    EXPECT_EQ(SOCKS, Dungeon()->EnterAreaId);
    EXPECT_EQ("", Enter(SOCKS)) << "he is there already: that takes no try";
    EXPECT_EQ(first + 1, Dungeon()->CurrentQuestId);
    EXPECT_EQ(7, Dungeon()->UnitsDic[LISSEL]->Hp);
    EXPECT_EQ(400, Dungeon()->UnitsDic[LISSEL]->Energy);
    EXPECT_EQ(0, Dungeon()->UnitsDic[JOSS]->Hp);
    EXPECT_EQ(9, Dungeon()->QuestDic[first + 1]->VersusUnitList[0]->Hp);
    // He fell in the lost battle, and a defeat is kept as well as a victory.
    EXPECT_THAT(Start(JOSS), HasSubstr("can't fight"));
}

TEST_F(DungeonOfServer, RewardsComeOnceAndTheFirstClearOpensTheNextArea)
{
    EXPECT_EQ("", Enter(SOCKS));
    int coins = user()->DungeonCoin();
    int64_t gold = user()->TotalGold();
    int floor = Dungeon()->CurrentQuestId;
    Win();
    int coinsWon = user()->DungeonCoin() - coins;
    EXPECT_GT(coinsWon, 0);
    EXPECT_EQ(90002, Dungeon()->RewardInfoList[0].Id);
    EXPECT_GT(user()->TotalGold(), gold);
    // The same floor is reported again, without anybody in the party. It is answered from what was
    // kept, not refused.
    EXPECT_EQ("", Finish({}, 0, floor)) << "the first answer was lost on its way";
    // Asks the server for its own count; a reward given twice would show here.
    Load();
    EXPECT_EQ(coins + coinsWon, user()->DungeonCoin()) << "as the server counts them";

    // The run in the first area goes on until he leaves it.
    EXPECT_THAT(Enter(BUTTONS), HasSubstr("another dungeon"));
    EXPECT_EQ("", Enter(SOCKS));
    while (!Dungeon()->IsCompleted)
        Win();
    EXPECT_EQ(1, Dungeon()->FirstAreaClearFlag);
    EXPECT_TRUE(DungeonUtility::IsCleardArea(SOCKS));
    EXPECT_NE("", Start(LISSEL)) << "there is no further floor";
    EXPECT_EQ("", Leave(SOCKS));
    EXPECT_EQ((List<int>{SOCKS, BUTTONS}), Dungeon()->AreaInfoDic[eDungeonType::NORMAL].DungeonAreaIds);
    // The next area is open, but the day's only try went to the first.
    EXPECT_THAT(Enter(BUTTONS), HasSubstr("often enough today"));
    Later(24 * 3600);
    Clear(BUTTONS);
    EXPECT_EQ("", Leave(BUTTONS));
    Later(24 * 3600);
    Clear(SOCKS);
    // The first area was cleared two days before, so the second time doesn't count as a first.
    EXPECT_EQ(0, Dungeon()->FirstAreaClearFlag);
}

TEST_F(DungeonOfServer, RefusesWhatCannotBe)
{
    EXPECT_THAT(Enter(BUTTONS), HasSubstr("isn't open"));
    EXPECT_NE("", Enter(31099));
    EXPECT_NE("", Start(LISSEL)) << "he is nowhere";
    EXPECT_EQ("", Enter(SOCKS));
    int floor = Dungeon()->CurrentQuestId;
    EXPECT_THAT(Finish({}, 0), HasSubstr("hasn't begun"));
    // Floors can't be skipped.
    EXPECT_NE("", Start({{Self(), LISSEL}}, floor + 1));
    EXPECT_NE("", Start({{Self(), 0}})) << "nobody";
    EXPECT_NE("", Start({{Self(), LISSEL}, {Self(), LISSEL}})) << "twice";
    EXPECT_NE("", Start({{Self(), 102401}})) << "he hasn't got him";
    // Changed on the server itself, as no request would lower a level.
    server.Change([&](Players& players) {
        Player player = *players.FindByViewerId(Self());
        auto books = player.Read<Explorers>();
        for (const Shared<UnitData>& unit : books.unitList)
            if (unit->Id == TIB)
                unit->UnitLevel = 2;
        player.Write(books);
    });
    EXPECT_THAT(Start(TIB), HasSubstr("must reach level"));
    EXPECT_NE("", Start({{HAZEL, 101901}})) << "she lends him nobody";

    EXPECT_EQ("", Start(LISSEL));
    // Far more hit points and energy than anybody can have, and a fall of somebody who wasn't in
    // the party. The opponents keep 5, so the floor isn't won.
    EXPECT_EQ("", Finish({{Self(), LISSEL, 0, 99'999'999, 99'999, {}}, {Self(), JOSS, 1, 0, 0, {}}}, 5));
    DungeonTempData::DeleteInstance();
    EXPECT_EQ("", Enter(SOCKS));
    // The numbers were cut to the most that is possible.
    EXPECT_EQ(Dungeon()->UnitsDic[LISSEL]->MaxHp, Dungeon()->UnitsDic[LISSEL]->Hp);
    EXPECT_EQ(1000, Dungeon()->UnitsDic[LISSEL]->Energy);
    EXPECT_GT(Dungeon()->UnitsDic[JOSS]->Hp, 0) << "he wasn't there";
}

TEST_F(DungeonOfServer, ALentCharacterIsPaidOnceAndItsOwnerHearsOfIt)
{
    // The first account founds a clan and offers a character; the one signed up after it joins and
    // borrows.
    Account owner;
    EXPECT_EQ("", Found(eClanJoinCondition::EVERYONE));
    int clanId = Look()->InfoData->ClanId;
    EXPECT_EQ("", Ask<ClanSetDispatchStatusPostParam>({clanId, LISSEL, 1, 1},
                                                      &ApiManager::AddClanSetDispatchStatusPostParam));
    SignUpAnew();
    EXPECT_EQ("", Join(clanId));
    EXPECT_EQ("", Enter(SOCKS));
    auto list = [&] {
        EXPECT_EQ("", Ask<DungeonClanDispatchUnitListPostParam>({SOCKS},
                                                                &ApiManager::AddDungeonClanDispatchUnitListPostParam));
        return Dungeon()->DispatchUnitList;
    };
    ASSERT_EQ(1, list().Count());
    int64_t gold = user()->TotalGold();
    // The borrowed character and his own Joss go together, which is allowed because they are two
    // different ones.
    EXPECT_EQ("", Start({{owner.viewerId, LISSEL}, {Self(), JOSS}}));
    int64_t price = gold - user()->TotalGold();
    EXPECT_GT(price, 0);
    // A defeat, so that the same floor can be fought again with the borrowed one.
    EXPECT_EQ("", Finish({{owner.viewerId, LISSEL, 0, 3, 10, {}}}, 5));
    EXPECT_EQ(1, list()[0]->CurrentSupportUnit);
    EXPECT_EQ(3, list()[0]->Hp);
    EXPECT_EQ("", Start({{owner.viewerId, LISSEL}}));
    // The second battle cost nothing more.
    EXPECT_EQ(gold - price, user()->TotalGold());
    Be(owner);
    Look();
    // Two battles, but one loan: the owner sees it counted once.
    EXPECT_EQ(1, user()->SelfDispatchUnits[0]->DispatchCount);
}
