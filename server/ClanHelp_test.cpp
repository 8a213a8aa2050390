/*
 * Plays a clan member through ApiManager and checks both the answers and what the client's user
 * data holds afterwards. The helpers of the fixture wrap single requests, and an empty string from
 * them stands for success, any other for a refusal. A test moves the clock with Later and then
 * asks again, since gold and gifts follow from the time that has passed. Sums are often compared
 * once more after Load, so that a number which the client has reckoned itself isn't taken for the
 * stored one.
 */
#include "battle/TestBattle.h"
#include "data/UnitDataForView.h"
#include "outgame/clan/battlelog/BattleLogPost.h"
#include "outgame/clan/battlelog/ClanChatBattleLog.h"
#include "outgame/clan/chat/ClanChatRequests.h"
#include "outgame/clan/donation/DonationRequests.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "rules/PresentInfo.h"
#include "rules/UnitDamageInfo.h"
#include "server/TestClans.h"

struct HelpOfServer : ClansOfServer {
    // Later sums rest on these numbers: 6 hats and a full request of 10 make 16, and 4 rings with
    // 2 given make 6 for one player and 2 for the other.
    static constexpr int OWLS = 1, HAT = 100011, RING = 100015;   // he has 6 and 4 of them

    void Enter(int clanId)
    {
        EXPECT_EQ("", Join(clanId));
        Look();
    }
    // Lending and taking back are one request. The last value tells them apart: 1 here, 2 in
    // TakeBack.
    std::string Lend(int unitId, int position)
    {
        return Ask<ClanSetDispatchStatusPostParam>({OWLS, unitId, position, 1},
                                                   &ApiManager::AddClanSetDispatchStatusPostParam);
    }
    std::string TakeBack(int unitId, int position)
    {
        return Ask<ClanSetDispatchStatusPostParam>({OWLS, unitId, position, 2},
                                                   &ApiManager::AddClanSetDispatchStatusPostParam);
    }
    std::string AskFor(int equipId)
    {
        return Ask<EquipRequestPostParam>({equipId, OWLS}, &ApiManager::AddEquipRequestPostParam);
    }
    // held is the stock that the client reports along with its gift. A test can pass an outdated
    // number to play a client that missed the last answer.
    std::string Give(const EquipRequests& request, int count, int held)
    {
        return Ask<EquipDonatePostParam>({OWLS, request.MessageId, count, held}, &ApiManager::AddEquipDonatePostParam);
    }
    // The callback writes into the local by reference, so Exec has to run before the return.
    EquipGetRequestReceiveParam Fetch()
    {
        EquipGetRequestReceiveParam fetched;
        auto api = ApiManager::Instance();
        api->AddEquipGetRequestPostParam(
            {OWLS, 0}, Bind(api, [&fetched](const EquipGetRequestReceiveParam& answer) { fetched = answer; }));
        EXPECT_EQ("", Exec());
        return fetched;
    }
    // A date far ahead together with OLDER leaves out no message for being too new, however far a
    // test has moved the clock.
    ClanChatInfoListReceiveParam Read()
    {
        ClanChatInfoListReceiveParam page;
        auto api = ApiManager::Instance();
        api->AddClanChatInfoListPostParam(
            {OWLS, 0, "2099-12-31", ClanChatInfoListPostParam::OLDER, 50, 10, {}},
            Bind(api, [&page](const ClanChatInfoListReceiveParam& answer) { page = answer; }));
        EXPECT_EQ("", Exec());
        return page;
    }
    // Gives the first request in the chat that is his own, or the first of somebody else. Without
    // one it gives a default record, so a test should check what it got before relying on it.
    EquipRequests RequestOf(bool isOwn)
    {
        for (const EquipRequests& request : Read().EquipRequests)
            if ((request.ViewerId == user()->UserInfo->ViewerId) == isOwn)
                return request;
        return {};
    }
    // By level alone. Of several with the same level the first one met stays, as only a higher
    // level replaces it. He must have at least one character, or there is nothing to take the Id
    // from.
    int Strongest()
    {
        Shared<UnitData> strongest;
        for (auto [id, unit] : user()->UnitParameterDictionary)
            if (!strongest || unit->UniqueData->UnitLevel > strongest->UnitLevel)
                strongest = unit->UniqueData;
        return strongest->Id;
    }
    int Held(int equipId) { return user()->SearchPossession(eInventoryType::Equip, equipId); }
};

TEST_F(HelpOfServer, BringsGoldForCharactersThatHeLends)
{
    int first = Strongest();
    EXPECT_THAT(Lend(first, 1), HasSubstr("in no clan"));
    Enter(OWLS);
    EXPECT_NE("", Lend(109901, 1)) << "he hasn't got it";
    EXPECT_NE("", Lend(first, 5)) << "there are four places";
    EXPECT_EQ("", Lend(first, 1));
    EXPECT_NE("", Lend(first, 2)) << "it is away";
    EXPECT_THAT(TakeBack(first, 1), HasSubstr("can't come back yet"));

    // An hour is enough for both things that follow: the character may come back, which was
    // refused just after lending, and one use has been counted.
    Later(3600);
    Look();
    const UnitDataForClanMember& lent = *user()->SelfDispatchUnits[0];
    EXPECT_EQ(1, lent.DispatchCount) << "somebody has used it";
    EXPECT_GT(lent.CurrentDispatchBonus, 0);
    // Both numbers are copied before TakeBack, because that empties the list which lent refers
    // into.
    int64_t before = user()->TotalGold(), earned = lent.CurrentDispatchBonus;
    EXPECT_EQ("", TakeBack(first, 1));
    EXPECT_EQ(before + earned, user()->TotalGold());
    EXPECT_TRUE(user()->SelfDispatchUnits.IsEmpty());
    EXPECT_NE("", TakeBack(first, 1)) << "it is paid once";
    Load();
    EXPECT_EQ(before + earned, user()->TotalGold());
}

TEST_F(HelpOfServer, BringsEquipmentThatHeAsksFor)
{
    Enter(OWLS);
    EXPECT_NE("", AskFor(100012)) << "he has never had one";
    EXPECT_EQ("", AskFor(HAT));
    EXPECT_THAT(AskFor(HAT), HasSubstr("isn't over yet"));
    EXPECT_EQ(0, RequestOf(true).DonationNum);

    // After half an hour some pieces have come but the request still runs. How many is read from
    // the chat instead of being fixed here, and the later numbers are reckoned from it.
    Later(1800);
    EXPECT_TRUE(TempData::Instance()->NotReceivedEquipDonation) << "home tells him";
    int given = RequestOf(true).DonationNum;
    EXPECT_GT(given, 0);
    EquipGetRequestReceiveParam fetched = Fetch();
    EXPECT_EQ(given, fetched.ReceiveDonationSum);
    EXPECT_FALSE(fetched.Request->History[0].Name.empty());
    EXPECT_EQ(6 + given, Held(HAT));
    EXPECT_EQ(0, Fetch().ReceiveDonationSum) << "each piece comes once";

    // By now the request has got all of its 10 pieces, and the second fetch brings what the first
    // one didn't: if 3 came before, 7 come now. Either way he ends with 6 + 10 = 16.
    Later(8 * 3600);
    EXPECT_EQ(10 - given, Fetch().ReceiveDonationSum);
    EXPECT_EQ(16, Held(HAT));
    Load();
    EXPECT_EQ(16, Held(HAT));
    Look();
    EXPECT_TRUE(SaveDataManager::Instance()->IsEquipRequestFinishChecked());
    // The same request that was refused while the first one ran is taken now that it is over.
    EXPECT_EQ("", AskFor(HAT));
}

TEST_F(HelpOfServer, LetsHimGiveWithinTheLimits)
{
    Enter(OWLS);
    EquipRequests wanted = RequestOf(false);
    int held = Held(wanted.EquipId);
    // Stops the test here if nothing fits, since each of the following gifts needs a piece that he
    // owns.
    ASSERT_GT(held, 0) << "somebody looks for what he has";
    EXPECT_NE("", Give(wanted, 0, held));
    EXPECT_NE("", Give(wanted, 3, held)) << "two are the most";
    EXPECT_EQ("", Give(wanted, 1, held));
    EXPECT_EQ(held - 1, Held(wanted.EquipId));
    EXPECT_EQ(1, user()->UserClan->DonationNum);
    // held is one too high by now, which is how the repetition can be told from a second gift.
    EXPECT_NE("", Give(wanted, 1, held)) << "once more, as he didn't hear the answer";
    // Puts the old number back into the client's data, as if the answer to the gift had been lost.
    // Reading the chat has to set it right again.
    user()->updateUserInventory(eInventoryType::Equip, wanted.EquipId, held);
    Read();
    EXPECT_EQ(held - 1, Held(wanted.EquipId)) << "the chat tells him";
    Load();
    EXPECT_EQ(held - 1, Held(wanted.EquipId));
    // wanted is a copy from before the gift, so the request in the chat must be exactly one ahead
    // of it. UserDonationNum counts his own part of that.
    EXPECT_EQ(wanted.DonationNum + 1, RequestOf(false).DonationNum);
    EXPECT_EQ(1, RequestOf(false).UserDonationNum);
}

TEST_F(HelpOfServer, GoesFromOnePlayerToTheOther)
{
    EXPECT_EQ("", Found(eClanJoinCondition::EVERYONE));
    // Kept now, because user() is somebody else after the new sign-up.
    int clanId = user()->UserClan->ClanId;
    EXPECT_EQ("", AskFor(RING));
    // Has to be made before SignUpAnew, as Be needs it to return to the player who asked.
    Account first;
    SignUpAnew();
    Enter(clanId);
    EquipRequests wanted = RequestOf(false);
    EXPECT_EQ(RING, wanted.EquipId);
    EXPECT_EQ("", Give(wanted, 2, 4));
    EXPECT_EQ(2, Held(RING));
    // Read while the giver is still the one playing; after Be, user() is the first player again.
    std::string giver = user()->UserInfo->UserName;

    Be(first);
    EquipGetRequestReceiveParam fetched = Fetch();
    EXPECT_EQ(2, fetched.ReceiveDonationSum);
    EXPECT_EQ(giver, fetched.Request->History[0].Name);
    EXPECT_EQ(6, Held(RING));
}

TEST_F(HelpOfServer, LosesNothingWhenHeLeaves)
{
    Enter(OWLS);
    // The count of presents from before, so that those he has anyway don't disturb the comparison.
    int first = Strongest(), presents = user()->PresentInfo->PresentCount;
    EXPECT_EQ("", Lend(first, 1));
    EXPECT_EQ("", AskFor(HAT));
    // Time for both to bring something. The hats make one present together, however many were
    // given, and the gold makes the other.
    Later(1800);
    EXPECT_EQ("", Ask<ClanLeavePostParam>({OWLS}, &ApiManager::AddClanLeavePostParam));
    EXPECT_EQ(presents + 2, user()->PresentInfo->PresentCount) << "gold and hats";
    EXPECT_TRUE(user()->SelfDispatchUnits.IsEmpty());
}

TEST_F(HelpOfServer, ShowsABattleWithAComment)
{
    Enter(OWLS);
    int self = user()->UserInfo->ViewerId;
    TestBattle battle("quest 11001001\nunit 100101 level=14 rarity=3 rank=2\nunit 100401 level=9 rarity=1 rank=1");
    // Units count from 0, so this is the second one, whose is_dead is checked below.
    battle.Unit(1).Hp = 0;
    auto damage = [](int viewerId, int unitId, int number) {
        return MakeShared<UnitDamageInfo>(viewerId, unitId, number, 3, nullptr);
    };
    // The own side has two entries and the enemies seven, with damage from 1 to 7. The log is to
    // keep the five highest of the enemies and to put the highest first on either side: 70, 50,
    // then 7, 6, 5, 4, 3.
    List<Shared<UnitDamageInfo>> own{damage(self, 100101, 50), damage(self, 100401, 70)}, enemies;
    for (int i = 1; i <= 7; i++)
        enemies.Add(damage(5, 100000 + i, i));
    // Reset before posting, or a value left from earlier would end the wait at once.
    isDone = false;
    ClanUtility::BattleLogPost post{.comment = "Close!",
                                    .finish = Bind(ApiManager::Instance(), [this] { isDone = true; })};
    ClanUtility::PostClanChatArenaBattleLog({battle.Battle().UnitList, own}, {battle.Battle().EnemyList, enemies}, 9,
                                            true, post);
    EXPECT_TRUE(game.FramesUntil([this] { return isDone; }));

    ClanChatInfoListReceiveParam page = Read();
    // The comment and the battle are two messages; the comment stands first on the page and the
    // log second.
    EXPECT_EQ("Close!", page.ClanChatMessage[0].Message);
    auto shown = ClanUtility::ReadBattleLog(page.ClanChatMessage[1].Message).As<ClanChatArenaBattleLog>();
    EXPECT_EQ(2, shown->unit_data.Count());
    EXPECT_EQ(self, shown->unit_data[0].viewer_id);
    EXPECT_EQ(1, shown->unit_data[1].is_dead);
    EXPECT_EQ(5, shown->enemy_data[0].viewer_id);
    EXPECT_EQ(2 + 5, shown->damage_report.Count());
    EXPECT_EQ(70, shown->damage_report[0].damage);
    EXPECT_EQ(7, shown->damage_report[2].damage) << "the strongest of the others";
}

TEST_F(HelpOfServer, ShowsOnlyBattlesThatAllCanRead)
{
    Enter(OWLS);
    // A party with his own character, reused below so that a refused log differs from an accepted
    // one in as little as possible.
    std::string self = std::to_string(user()->UserInfo->ViewerId),
                party = R"("unit_data": [{"viewer_id": )" + self + R"(, "id": 100101, "unit_rarity": 3}])";
    auto show = [this](const std::string& log) {
        return Ask<ClanChatPostParam>({OWLS, 10, log}, &ApiManager::AddClanChatPostParam);
    };
    // Broken text, an object without fields, a type of 99 with a fitting party, and a known type
    // whose only character belongs to player 5.
    for (const std::string& log : {std::string("no JSON"), std::string("{}"), R"({"battle_type": 99, )" + party + "}",
                                   std::string(R"({"battle_type": 2, "unit_data": [{"viewer_id": 5, "id": 100101}]})")})
        EXPECT_NE("", show(log)) << log;
    EXPECT_EQ("", show(R"({"battle_type": 2, )" + party + R"(, "battle_log_id": 7, "damage_report": [{"viewer_id": )" +
                       self + R"(, "unit_id": 100101, "unit_rarity": 3, "promotion_level": 2, "damage": 1200}]})"));

    ClanDamageReportReceiveParam report;
    auto api = ApiManager::Instance();
    auto ask = [&](int logId) {
        api->AddClanDamageReportPostParam(
            {user()->UserInfo->ViewerId, OWLS, 2, logId},
            Bind(api, [&report](const ClanDamageReportReceiveParam& answer) { report = answer; }));
        return Exec();
    };
    // No log was posted under 8, while 7 is the battle_log_id of the one accepted above.
    EXPECT_NE("", ask(8));
    EXPECT_EQ("", ask(7));
    EXPECT_EQ(1200, report.DamageReport[0].Damage);
}
