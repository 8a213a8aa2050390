#include "data/ePartyType.h"
#include "outgame/party/DeckRequests.h"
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
    constexpr int LISSEL = 100101, JOSS = 100201, STRANGER = 199901;
    EXPECT_EQ("", Choose(LISSEL, JOSS));
    EXPECT_THAT(Choose(LISSEL, LISSEL), HasSubstr("have all"));
    EXPECT_THAT(Choose(LISSEL, STRANGER), HasSubstr("have all"));
    Load();
    EXPECT_EQ((List<int>{LISSEL, JOSS, 0, 0, 0}), user()->FindPartyUnitIdArray(ePartyType::QUEST));
}
