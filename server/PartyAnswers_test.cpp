/*
 * Sends parties to the test server as the game would, and checks which of them it refuses and that
 * a refused one doesn't replace what was saved before.
 */
#include "data/MyPartyInfo.h"
#include "data/ePartyType.h"
#include "outgame/party/DeckRequests.h"
#include "outgame/party/MyPartyRequests.h"
#include "server/TestQuests.h"

struct Parties : QuestsOfServer {
    std::string Choose(int first, int second)
    {
        ApiManager::Instance()->AddDeckUpdatePostParam(
            {static_cast<int>(ePartyType::QUEST), first, second, 0, 0, 0});
        return Exec();
    }
};

TEST_F(Parties, AreOfThePlayersOwnAndNobodyGoesTwice)
{
    using namespace MyPartyDefine;
    constexpr int LISSEL = 100101, JOSS = 100201, STRANGER = 199901;
    EXPECT_EQ("", Choose(LISSEL, JOSS));
    EXPECT_THAT(Choose(LISSEL, LISSEL), HasSubstr("have all"));
    EXPECT_THAT(Choose(LISSEL, STRANGER), HasSubstr("have all"));
    // Tab 0 is just below the first one, and the other two places are one past the last.
    for (auto [tab, place] : {std::pair(0, 1), {MY_PARTY_MAX_TAB + 1, 1}, {1, MY_PARTY_MAX_LIST + 1}}) {
        ApiManager::Instance()->AddSetMyPartyPostParam({tab, place, 0, "Birds", LISSEL, 0, 0, 0, 0});
        EXPECT_THAT(Exec(), HasSubstr("no such place"));
    }
    // The first choice must have outlived the refused ones.
    Load();
    EXPECT_EQ((List<int>{LISSEL, JOSS, 0, 0, 0}), user()->FindPartyUnitIdArray(ePartyType::QUEST));
}
