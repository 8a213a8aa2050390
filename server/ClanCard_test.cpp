/*
 * Saves and reads clan cards through the game's own ApiManager and checks who may save one and
 * what is refused. The fixture's Save gives back the refusal, which is empty on success, and Card
 * asks the server anew each time, so the tests see what is really stored.
 */
#include "outgame/profilecard/ClanCardRequests.h"
#include "server/TestClans.h"

struct ClanCardsOfServer : ClansOfServer {
    static constexpr int NIGHT_OWLS = 1;

    ProfileMakerGetClanProfileReceiveParam Card()
    {
        ProfileMakerGetClanProfileReceiveParam told;
        // The callback fills told while Exec runs, so told can be returned only after it.
        ApiManager::Instance()->AddProfileMakerGetClanProfilePostParam(
            {}, Bind(ApiManager::Instance(), [&](const ProfileMakerGetClanProfileReceiveParam& answer) { told = answer; }));
        EXPECT_EQ("", Exec());
        return told;
    }
    std::string Save(int unitId, const std::string& comment, int design = 2)
    {
        ClanProfileCardSetting card{unitId, 1, design, MakeShared<ClanProfileCardDisplayStatus>(), "", comment};
        return Ask<ProfileMakerSetClanProfilePostParam>({MakeShared<ClanProfileCardSetting>(card)},
                                                        &ApiManager::AddProfileMakerSetClanProfilePostParam);
    }
};

// Whoever joins is a plain member: his card is refused and none is stored, yet the clan's own data
// is told.
TEST_F(ClanCardsOfServer, AreMadeByTheLeaderAlone)
{
    EXPECT_EQ("", Join(NIGHT_OWLS));
    int favorite = user()->UserInfo->FavoriteUnitId;
    EXPECT_NE("", Save(favorite, "Mine!"));
    EXPECT_FALSE(Card().Profile);
    EXPECT_EQ("Night Owls", Card().Clan->ClanName);
}

TEST_F(ClanCardsOfServer, KeepWhatIsKnownAndFits)
{
    EXPECT_EQ("", Found(eClanJoinCondition::EVERYONE));
    int favorite = user()->UserInfo->FavoriteUnitId;
    EXPECT_EQ("", Save(favorite, "Up early"));
    // Each refused save differs from the good one in the character, the design or the comment. 26
    // letters are one more than fit.
    EXPECT_NE("", Save(999999, "Nobody"));
    EXPECT_NE("", Save(favorite, "No such design", 99));
    EXPECT_NE("", Save(favorite, std::string(26, 'a')));
    EXPECT_NE("", Save(favorite, "[ff0000]red"));
    ASSERT_TRUE(Card().Profile);
    // Still the first comment, so no refused save has replaced it.
    EXPECT_EQ("Up early", Card().Profile->comment);
    EXPECT_EQ(0, Card().Clan->Rank);
}
