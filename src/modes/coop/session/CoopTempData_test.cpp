/*
 * Checks CoopTempData with members made by hand, and the functions of CoopUtility that fill it
 * from the lobby's messages or word its texts. The fixture creates a fresh instance for each test
 * and keeps it in `coop`; Add then puts members in, and the tests read the results through the
 * public fields and questions.
 */
#include "modes/coop/session/CoopTempData.h"

#include "TestPlayingGame.h"
#include "modes/coop/session/CoopMessages.h"
#include "modes/coop/session/CoopUtility.h"

#include <gtest/gtest.h>

using enum eCoopUserOnlineState;

namespace {

struct Members : testing::Test, PlayingGame {
    Shared<CoopTempData> coop = CoopTempData::CreateInstance();
    const int self = UserData::Instance()->UserInfo->ViewerId;

    // Members get their positions in the order in which they are added, from 0. Without
    // IsInitialized they would be passed over when the battle order is made.
    void Add(int viewerId, eCoopUserOnlineState state)
    {
        PartyUserInfo member;
        member.Position = coop->PartyUserList.Count();
        member.ViewerId = viewerId;
        member.UserOnlineState = state;
        member.IsInitialized = true;
        coop->PartyUserList.Add(member);
    }
    // Makes a list readable in a failure message; every id is followed by a space, the last one
    // too.
    static std::string Text(const List<int>& ids)
    {
        std::string text;
        for (int id : ids)
            text += std::to_string(id) + " ";
        return text;
    }
};

}

TEST_F(Members, FightInTheOrderInWhichTheyStandOrThatWasChosen)
{
    Add(5, ONLINE);
    Add(6, DISCONNECTED);
    Add(7, WAVE_READY);
    coop->InitBattleOrder(false);
    EXPECT_EQ("5 7 ", Text(coop->BattleOrderViewerIdList));
    EXPECT_EQ(5, coop->CoopBattle->PlayingViewerId);
    // The order was not chosen, so it is made anew from the list, this time with 6, who is
    // offline.
    coop->InitBattleOrder(true);
    EXPECT_EQ("5 6 7 ", Text(coop->BattleOrderViewerIdList)) << "who comes back sees all";

    // 99 is nobody here and 6 is offline, so 7 and 5 remain, in the server's order.
    coop->UpdateBattleOrderByServerData({7, 6, 99, 5}, true, true);
    EXPECT_EQ("7 5 ", Text(coop->BattleOrderViewerIdList));
    EXPECT_EQ("2 0 ", Text(coop->GetBattleOrderIndex()));
    coop->IsOrderBattleChange = true;
    // 8 counts as online and is appended, while 6 is left out again.
    Add(8, SUBSTITUTED);
    coop->InitBattleOrder(false);
    EXPECT_EQ("7 5 8 ", Text(coop->BattleOrderViewerIdList)) << "a chosen order stays";
    EXPECT_EQ(7, coop->CoopBattle->PlayingViewerId);

    EXPECT_TRUE(coop->IsReadied(7));
    EXPECT_FALSE(coop->IsReadied(99));
    // 7 is ignored, but 5 is only online.
    EXPECT_FALSE(coop->IsAllPlayerReadied(7));
    // 7 loses his readiness, and 6 must not come back online by it.
    coop->ResetAllUserOnlineState();
    EXPECT_EQ(DISCONNECTED, coop->GetPartyUserInfo(6).UserOnlineState);
    EXPECT_EQ(ONLINE, coop->GetPartyUserInfo(7).UserOnlineState);
}

TEST_F(Members, BringTheirUnitsAndGauges)
{
    coop->CreateCoopUnitData();
    EXPECT_EQ(5, coop->CoopUnitDic[self].Count()) << "the player's co-op party";
    EXPECT_FALSE(coop->IsAllUnitDied(self));
    Add(self, ONLINE);
    Add(5, ONLINE);
    // A unit made by default has no Hp, so this member's whole party counts as fallen.
    coop->CoopUnitDic.Add(5, {{100101, UserCoopUnitParam()}});
    coop->UpdateAliveness();
    EXPECT_TRUE(coop->IsDead(coop->GetPartyUserInfo(5)));
    EXPECT_TRUE(coop->IsAllOthersDead(self));

    // Nobody has made the gauges yet; the question itself does, from the two members.
    EXPECT_EQ(0, coop->CreateSupportGaugeFloatValueDictionary()[5]);
    coop->UpdateSupportGauge(99, 100);
    coop->UpdateSupportGauge(5, 250);
    // The second entry belongs to 5, who was added after the player.
    EXPECT_EQ(250, coop->CreateSupportGaugeInfoList()[1].skill_gauge);
    coop->UpdateSupportGaugeValueDictionary({{5, 0.456f}});
    EXPECT_FLOAT_EQ(0.45f, coop->CreateSupportGaugeFloatValueDictionary()[5]);
}

TEST_F(Members, ComeFromTheLobbysNews)
{
    // The message lists 5, the player in place of 6, then 7 and 8. The first has type 1 and turns
    // out to be the host, the others are guests.
    List<CoopAvatarUserInfo> party(4);
    for (int i = 0; i < party.Count(); i++) {
        party[i].ViewerId = 5 + i;
        party[i].UserName = "P";
        party[i].Type = i == 0 ? 1 : 2;
    }
    party[1].ViewerId = self;
    Add(5, WAVE_READY);
    CoopUtility::UpdatePartyDataInLobby(6, party, eSocketResponseUri::COOP_LOBBY_LEAVE);
    EXPECT_EQ(3, coop->PartyUserList.Count());
    EXPECT_EQ(5, coop->GetHostUserInfo().ViewerId);
    // 5 was in the list before the message; his online state must survive the update.
    EXPECT_TRUE(coop->IsReadied(5)) << "he still is";
    EXPECT_EQ(SUBSTITUTED, coop->GetPartyUserInfo(self).UserOnlineState);
    EXPECT_EQ(eCoopUserType::GUEST, coop->UserType);
    EXPECT_FALSE(coop->IsLeft);
    // The one who leaves is now the player himself, which sets IsLeft.
    CoopUtility::UpdatePartyDataInLobby(self, {}, eSocketResponseUri::COOP_LOBBY_LEAVE);
    EXPECT_TRUE(coop->IsLeft);
}

TEST(Lobbies, AreWorded)
{
    PlayingGame game;
    List<int> levels = CoopUtility::MakeLimitLevelArray();
    EXPECT_EQ(0, levels[0]);
    EXPECT_EQ(20, levels[1]);
    EXPECT_EQ("No limit", CoopUtility::MakeLimitLevelLabelArray(levels)[0]);
    EXPECT_EQ("From level 20", CoopUtility::MakeLimitLevelLabelArray(levels)[1]);
    EXPECT_EQ("59 seconds ago", CoopUtility::GetChatSentTimeStr(0, 59));
    // 3599 seconds are one short of an hour, and the minutes are rounded down to 59.
    EXPECT_EQ("59 minutes ago", CoopUtility::GetChatSentTimeStr(0, 3599));
    EXPECT_TRUE(CoopUtility::IsCoopOpened());
}
