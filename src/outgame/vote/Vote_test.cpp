/*
 * Tests the vote from the wire up to the screens. The first test compares requests and answers as
 * JSON, the next ones check the saved record of viewed reveals and the height of explanatory
 * texts. The remaining tests run a whole game against the test server: Begin sets the server's
 * clock, changes the master data and logs in, and then scripts tap through the views. The clock
 * decides in which phase of the vote a test takes place.
 */
#include "TestExchange.h"
#include "TestPlayingGame.h"
#include "core/dispatch/Answer.h"
#include "engine/app/ScriptNames.h"
#include "network/ApiManager.h"
#include "outgame/vote/PartsDialogHowToVoteDetail.h"
#include "outgame/vote/VoteRequests.h"
#include "outgame/vote/VoteUtility.h"
#include "player/SaveDataManager.h"
#include "server/TestGameServer.h"
#include "skeleton/UiSkeletonController.h"
#include "ui/widget/CustomUILabel.h"

#include <gtest/gtest.h>

// Covers both requests, and how an answer to vote/top is taken over when parts of it are missing,
// damaged or null.
TEST_F(Exchanges, GiveAVoteAndTellTheResults)
{
    apiMgr->AddVoteExecPostParam({.voteId = 3, .unitRarity = 1, .unitId = 100201});
    Exchange<VoteExecReceiveParam>("vote/exec", R"({"vote_id": 3, "unit_rarity": 1, "unit_id": 100201})", "{}");

    apiMgr->AddVoteTopPostParam({.voteId = 3});
    // Group 2 holds a number where a list belongs and is read as an empty list. The entries of
    // group 3 have no unit, yet both are kept. The voted unit of group 2 is absent and becomes 0.
    Exchange<VoteTopReceiveParam>("vote/top", R"({"vote_id": 3})", R"({"voted_unit": {"rarity_1": 100201}, "ranking": {
        "rarity_1": [{"rank": 1, "unit_id": 100201, "ratio": 123}], "rarity_2": 5,
        "rarity_3": [{"rank": 1}, {"rank": 2}]}})");
    EXPECT_EQ(100201, user->VotedUnit->Rarity1);
    EXPECT_EQ(0, user->VotedUnit->Rarity2);
    EXPECT_EQ(123, user->VoteRanking->Rarity1[0].Ratio);
    EXPECT_EQ(0, user->VoteRanking->Rarity2.Count());
    EXPECT_EQ(2, user->VoteRanking->Rarity3.Count()) << "a damaged group doesn't cost the others";

    apiMgr->AddVoteTopPostParam({.voteId = 3});
    // The answer before has filled both objects, so this one shows that null removes them instead
    // of leaving old values.
    Exchange<VoteTopReceiveParam>("vote/top", R"({"vote_id": 3})", R"({"voted_unit": null, "ranking": null})");
    EXPECT_FALSE(user->VotedUnit);
    EXPECT_FALSE(user->VoteRanking);
}

struct VoteReveals : testing::Test, PlayingGame {
    // Puts the record into one short text: the vote's number, then the groups already viewed. Vote
    // 1 with groups 2 and 3 gives "1 2 3", and a vote without a record gives "0".
    static std::string Seen(int voteId)
    {
        auto seen = VoteUtility::LoadResultAnimationViewingData(voteId);
        return std::to_string(seen.VoteId) + (seen.IsRarity1 ? " 1" : "") + (seen.IsRarity2 ? " 2" : "") +
               (seen.IsRarity3 ? " 3" : "");
    }
};

TEST_F(VoteReveals, AreShownOnceForEachGroupAlsoAfterADamagedRecord)
{
    auto save = SaveDataManager::Instance();
    EXPECT_EQ("0", Seen(1));
    // Vote 1 is saved twice with another vote in between. Its second group has to join the entry
    // that is there, not replace it or add another, and the entries stay in the order of their
    // first saving.
    VoteUtility::SaveResultAnimationViewingData(1, 3);
    VoteUtility::SaveResultAnimationViewingData(2, 1);
    VoteUtility::SaveResultAnimationViewingData(1, 2);
    EXPECT_EQ("1 2 3", Seen(1));
    EXPECT_EQ("2 1", Seen(2));
    EXPECT_EQ(R"({"RankingAnimationData":[{"VoteId":1,"IsRarity1":false,"IsRarity2":true,"IsRarity3":true},)"
              R"({"VoteId":2,"IsRarity1":true,"IsRarity2":false,"IsRarity3":false}]})",
              save->CharacterVoteResultAnimation());
    // Three kinds of damage: text that breaks off, a list where an object belongs, and a number
    // where the list belongs.
    for (const char* damaged : {"{\"RankingAnim", "[]", "{\"RankingAnimationData\": 7}"}) {
        save->SetCharacterVoteResultAnimation(damaged);
        EXPECT_EQ("0", Seen(1)) << damaged;
        // The damaged text is set again, so that saving meets it too, whatever loading may have
        // done to the record.
        save->SetCharacterVoteResultAnimation(damaged);
        VoteUtility::SaveResultAnimationViewingData(2, 1);
        EXPECT_EQ("2 1", Seen(2)) << damaged;
    }
}

TEST(HowToVote, GivesLongLinesMoreRoom)
{
    // Plain text grows in steps of 24: up to 47 letters take one, 48 to 93 take two, and 94 take
    // three. A title of 20 letters takes 54, but one of 60 takes 48. Only the first entry names
    // its type, and the braced ones after it are converted to that.
    for (auto [length, isTitle, height] : {std::tuple{0, false, 24},
                                           {47, false, 24},
                                           {48, false, 48},
                                           {93, false, 48},
                                           {94, false, 72},
                                           {20, true, 54},
                                           {60, true, 48}})
        EXPECT_EQ(height, PartsHowToVoteTextPlate::GetTextHeight({std::string(length, 'x'), isTitle})) << length;
}

// A player whom the server knows
struct VoteScreens : testing::Test, TestGameServer {
    // Stays empty until Begin, because the server's time has to be set before the game is built.
    std::optional<PlayingGame> game;

    // Returns only when the player's data has arrived, so a test can open views at once. The SQL
    // in masterChanges goes to the game's constructor and thus applies before the login.
    void Begin(const std::string& time, const std::string& masterChanges = "")
    {
        Obey("time " + time);
        game.emplace(masterChanges);
        Application::Connect(game->world);
        game->LogIn();
        Answer<> isLoaded;
        ApiManager::Instance()->AddLoadIndexPostParam({.carrier = "Debian"});
        ApiManager::Instance()->Exec(isLoaded);
        game->FramesUntil([&] { return isLoaded.IsThere(); });
    }
    // A label that is missing and one that is hidden both give an empty text, so expecting ""
    // covers either case.
    static std::string Text(const char* label)
    {
        auto found = ScriptNames::Find(label).object;
        return found && found->IsActive() ? found->GetComponent<CustomUILabel>()->Text() : "";
    }
};

TEST_F(VoteScreens, LeadOnWithoutAMovieAndWithoutAStory)
{
    // Every vote gets a story, and vote 1 is renamed to 99, a number that the server doesn't have.
    // The script therefore meets two notices, one after the other.
    Begin("2018/11/20 14:00:00",
          "UPDATE vote_data SET start_story_id = 7; UPDATE vote_data SET vote_id = 99 WHERE vote_id = 1");
    VoteUtility::ChangeViewVoteLogin();
    game->Play("wait oneButtonWhite\n pass 1\n tap oneButtonWhite\n pass 1\n wait oneButtonWhite");
    EXPECT_EQ(eViewId::HOME, ViewManager::Instance()->CurrentViewId()) << "the server knows no such vote";
}

TEST_F(VoteScreens, ShowAPodiumWithFewerThanThree)
{
    // Leaves two candidates in group 1, so the third place has nobody to stand on it.
    Begin("2018/12/05 14:00:00", "DELETE FROM unit_data WHERE rarity = 1 AND unit_id NOT IN (100201, 100901)");
    game->Go(eViewId::CHARACTER_VOTE_RESULT);
    EXPECT_EQ("Joss", Text("first/nameNode/label"));
    EXPECT_EQ("Mimble", Text("second/nameNode/label"));
    auto child = ScriptNames::Find("second/figure/character").object->GetComponentInChildren<UiSkeletonController>();
    EXPECT_LT(child->sceneObject->LocalPosition().y, -20) << "she stands on the podium, though she is small";
    // Waits twelve seconds, changes to another group and back, and taps the winner. The empty
    // third place has to survive all of that.
    game->Play("pass 12\n tap buttons1/button\n pass 1\n tap buttons0/button\n pass 1\n tap first/touch\n pass 1");
    EXPECT_EQ("", Text("third/nameNode/label"));
}

TEST_F(VoteScreens, LeadToTheTitleWhenThereIsNoVote)
{
    Begin("2018/10/01 14:00:00");
    auto views = ViewManager::Instance();
    views->ChangeView(eViewId::CHARACTER_VOTE_TOP);
    game->Play("wait oneButtonWhite\n pass 1\n tap oneButtonWhite\n pass 1");
    // The view manager fetched before the notice has gone.
    EXPECT_FALSE(views) << "the game starts over";
}

TEST_F(VoteScreens, TakeNoVoteThatComesTooLate)
{
    Begin("2018/11/30 11:58:00");
    game->Go(eViewId::CHARACTER_VOTE_TOP);
    game->Play("tap lines/0/cell0/buttonPlate\n wait CHARACTER_VOTE_DETAIL\n tap CHARACTER_VOTE_DETAIL/twoRightButton\n"
               "wait CHARACTER_VOTE_CONFIRM");
    // The confirmation was opened at 11:58 and is answered at 12:01. The vote closes in between,
    // while the dialog is still open.
    Obey("time 2018/11/30 12:01:00");
    game->Play(
        "tap CHARACTER_VOTE_CONFIRM/twoRightButton\n wait oneButtonWhite\n pass 1\n tap oneButtonWhite\n pass 2\n"
        "expect labelPeriod The votes are being counted.");
    // The refused vote must not show up as given.
    EXPECT_EQ("No vote yet", Text("left/name"));
}
