/*
 * Puts the server's handling of names, comments, favourite units, emblems and emblem missions to
 * the test through the client's own requests. The fixture's helpers each queue one request on
 * ApiManager and then call Exec, whose text is empty on success and holds the refusal otherwise.
 * To prove that something was stored and not just shown, the tests read it again after Load, or
 * log in as a second player and look at the first.
 */
#include "data/UnitDataForView.h"
#include "network/Certification.h"
#include "outgame/emblem/EmblemRequests.h"
#include "outgame/mission/MissionRequests.h"
#include "outgame/party/DeckRequests.h"
#include "outgame/profile/PlayerName.h"
#include "outgame/profile/ProfileRecords.h"
#include "outgame/tutorial/TutorialRequests.h"
#include "rules/StoryUtility.h"
#include "server/TestQuests.h"

struct PlayersOfServer : QuestsOfServer {
    static constexpr int NEWCOMER = 10000001, TURNED_PAGE = 10000013, READ_3_CHAPTERS = 31000012;

    std::string Wear(int emblemId)
    {
        ApiManager::Instance()->AddEmblemChangePostParam({emblemId});
        return Exec();
    }
    std::string Rename(const std::string& name)
    {
        ApiManager::Instance()->AddProfileRenamePostParam({name});
        return Exec();
    }
    std::string Introduce(const std::string& words)
    {
        ApiManager::Instance()->AddProfileUpdateCommentPostParam({words});
        return Exec();
    }
    // The callback fills the local profile by reference, so the request has to be carried out by
    // Exec before this returns.
    ProfileDataForView Look(int viewerId)
    {
        ProfileDataForView profile;
        auto requests = ApiManager::Instance();
        requests->AddProfileGetPostParam({viewerId}, Bind(requests, [&](const ProfileGetReceiveParam& answer) {
                                             profile.Initialize(answer);
                                         }));
        EXPECT_EQ("", Exec());
        return profile;
    }
    // Asks the server for the list instead of reading what the client already holds in user().
    List<int> Emblems()
    {
        List<int> ids;
        auto requests = ApiManager::Instance();
        requests->AddEmblemTopPostParam({}, Bind(requests, [&](const EmblemTopReceiveParam& answer) {
                                            for (const UserEmblem& emblem : answer.UserEmblemList)
                                                ids.Add(emblem.EmblemId);
                                        }));
        EXPECT_EQ("", Exec());
        return ids;
    }
};

TEST_F(PlayersOfServer, SeeWhatOthersTellOfThemselves)
{
    constexpr int FRIEND = 100501, STRANGER = 101101;
    EXPECT_EQ("", Rename("Ada"));
    // The backslash and the n are two characters here, not a line break. They, the markup and the
    // emoji must come back unchanged when the other player looks.
    EXPECT_EQ("", Introduce("[b]Hi[-] \\n🧵"));
    ApiManager::Instance()->AddProfileFavoriteUnitPostParam({FRIEND});
    EXPECT_EQ("", Exec());

    // Eleven letters are refused, and so is a name of spaces alone.
    EXPECT_THAT(Rename("Abcdefghijk"), HasSubstr("too long"));
    EXPECT_THAT(Rename("  "), HasSubstr("choose a name"));
    // The tutorial sets a name by a request of its own, which must keep to the same limit as
    // Rename.
    ApiManager::Instance()->AddTutorialUpdatePostParam({.step = 5, .skip = 0, .userName = "Abcdefghijk"});
    EXPECT_THAT(Exec(), HasSubstr("too long"));
    EXPECT_THAT(Introduce(std::string(61, 'a')), HasSubstr("too long"));
    ApiManager::Instance()->AddProfileFavoriteUnitPostParam({STRANGER});
    EXPECT_NE("", Exec());

    // The id and the power are taken now, because after the next login user() describes somebody
    // else.
    int ada = user()->UserInfo->ViewerId;
    StoryUtility::InitCharaStoryBonusParam();
    int64_t power = 0;
    for (const auto& [unitId, unit] : user()->UnitParameterDictionary)
        power += unit->UniqueData->Power;
    Certification::InitializeFileds();
    game.LogIn();
    Load();
    // Without a second player, Look would merely show the viewer his own profile.
    ASSERT_NE(ada, user()->UserInfo->ViewerId);
    ProfileDataForView profile = Look(ada);
    EXPECT_EQ("Ada", profile.UserInfo.UserName);
    EXPECT_EQ("[b]Hi[-] \\n🧵", profile.UserInfo.UserComment);
    EXPECT_EQ(FRIEND, profile.FavoriteUnit->Id);
    EXPECT_EQ(power, profile.UserInfo.TotalPower) << "as the game reckons it";
    EXPECT_EQ(3, profile.QuestsWithThreeStars(SystemIdDefine::AreaType::NORMAL));
}

TEST_F(PlayersOfServer, WearOnlyEmblemsThatTheyHaveEarned)
{
    EXPECT_THAT(Wear(TURNED_PAGE), HasSubstr("haven't earned"));
    // Accepting the mission is what hands out the emblem; the same Wear that was refused above
    // then succeeds.
    ApiManager::Instance()->AddMissionAcceptPostParam(
        {.type = static_cast<int>(eMissionType::Emblem), .id = READ_3_CHAPTERS, .buyId = -1});
    EXPECT_EQ("", Exec());
    EXPECT_TRUE(Emblems().Contains(TURNED_PAGE));
    EXPECT_EQ("", Wear(TURNED_PAGE));
    Load();
    EXPECT_EQ(TURNED_PAGE, user()->UserInfo->Emblem->EmblemId);
    EXPECT_EQ("", Wear(NEWCOMER));
    // 0 is refused here, although a profile card takes it as "no emblem".
    EXPECT_THAT(Wear(0), HasSubstr("haven't earned"));
}

// A mission for an emblem is done as soon as somebody has what it asks for, whenever he got it.
TEST_F(PlayersOfServer, EarnEmblemsByWhatTheyHave)
{
    constexpr int ISLANDER = 31000015;
    // Looks the mission up anew at each call, so it stays right after Load and the second login.
    auto status = [] { return user()->UsualMissionData->GetUserMissionInfo(ISLANDER)->MissionStatus; };
    ApiManager::Instance()->AddMissionIndexPostParam({});
    EXPECT_EQ("", Exec());
    EXPECT_EQ(0, status());
    // This comes before the new login. The new player's first mission list must already show
    // status 1, with no battle fought in between.
    server.Obey("quest 11002001");
    Certification::InitializeFileds();
    game.LogIn();
    Load();
    ApiManager::Instance()->AddMissionIndexPostParam({});
    EXPECT_EQ("", Exec());
    EXPECT_EQ(1, status());
}
