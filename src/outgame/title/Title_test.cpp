/*
 * Plays the start of the game as a player would, against a test server: scripts wait, tap and
 * compare texts, and the tests then look at the view, the viewer id and the files. Many tests open
 * with SignUp, go on to home and return to the title, while Obey tells the server how to answer
 * next. Closing some error messages starts the game over and replaces the managers, so code after
 * such a step has to fetch them anew by Instance.
 */
#include "TestGame.h"
#include "core/boot/BootSystem.h"
#include "engine/app/Application.h"
#include "engine/app/Screen.h"
#include "network/Certification.h"
#include "network/StartTasks.h"
#include "outgame/account/AccountDialogs.h"
#include "resource/AssetBundleEditorTag.h"
#include "resource/AssetManager.h"
#include "server/TestGameServer.h"
#include "ui/dialog/DialogManager.h"

#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

// Begins at the splash, one view before the title. Base classes are constructed in the order
// written, so the server is there before the game boots and is destroyed after it.
struct Title : testing::Test, TestGameServer, BootedGame {
    Title()
    {
        Screen::SetResolution(1280, 720, false);
        Application::Connect(world);
        views->ChangeView(eViewId::SPLASH, false);
    }

    // A view that is still changing doesn't count, so the steps that follow don't meet a
    // transition. The manager is looked up on each call, because the member of the same name is
    // stale once the game has started over.
    static bool IsAt(eViewId view)
    {
        auto views = ViewManager::Instance();
        return views->CurrentViewId() == view && !views->IsChanging();
    }

    // Where news wait for him.
    void ArriveAtHome()
    {
        // The number is a limit in frames; the wait ends as soon as home is reached with a dialog
        // open.
        EXPECT_TRUE(FramesUntil([] { return IsAt(eViewId::HOME) && DialogManager::Instance()->IsOpen(); }, 3600));
    }

    // From the title, as somebody who plays for the first time.
    void SignUp()
    {
        // Both texts have to be tapped before the right button accepts, as
        // LetsOnlyThoseInWhoAcceptTheTerms shows.
        Play(R"(
            wait TITLE
            tap TITLE
            wait TERMS_OF_SERVICE
            tap buttonTos
            tap buttonPrivacy
            tap TERMS_OF_SERVICE/twoRightButton
            pass 0.5)");
    }

    Ref<ViewManager> views = ViewManager::Instance();   // until the game starts over
};

TEST_F(Title, ComesAfterThePublishersMovieOrATapOnIt)
{
    // The back key doesn't cut the movie short: the splash is still there afterwards, and the
    // title comes by itself.
    Play("wait clickTarget(Clone)\n back\n pass 1");
    EXPECT_TRUE(IsAt(eViewId::SPLASH));
    Play("pass 4\n wait TITLE");

    views->ChangeView(eViewId::SPLASH, false);
    // Here the tap ends the movie, so the title is reached sooner than in the run above.
    Play("pass 1.5\n tap clickTarget(Clone)\n pass 1.2");
    EXPECT_TRUE(IsAt(eViewId::TITLE));

    // The flag leads past the movie without a tap and is used up by it: GetSkipBoot is false at
    // the end, so a later splash would show the movie again.
    Toolbox::BootSystem->SetSkipBoot(true);   // by a link into a lobby
    views->ChangeView(eViewId::SPLASH, false);
    Play("pass 2");
    EXPECT_TRUE(IsAt(eViewId::TITLE));
    EXPECT_FALSE(BootSystem::GetSkipBoot());
}

TEST_F(Title, LetsOnlyThoseInWhoAcceptTheTerms)
{
    // Neither tap on the right button gets through. At the first the privacy policy is still
    // missing; at the second the terms are, because the second tap on buttonTos has taken the
    // first one back. The back key doesn't close the dialog either, and the left button declines
    // at last.
    Play(R"(
        wait TITLE
        tap TITLE
        wait TERMS_OF_SERVICE
        back
        tap buttonTos
        tap TERMS_OF_SERVICE/twoRightButton
        tap buttonPrivacy
        tap buttonTos
        tap TERMS_OF_SERVICE/twoRightButton
        pass 1
        tap TERMS_OF_SERVICE/twoLeftButton
        pass 1)");
    // Declining must leave nothing behind, neither versions that a sign-up could send nor an
    // account.
    EXPECT_EQ(0, CheckAgreementTask::AgreementVer);
    EXPECT_EQ(0, Certification::ViewerId());
    Play(R"(
        tap TITLE
        wait TERMS_OF_SERVICE
        tap buttonTos
        tap buttonPrivacy
        tap TERMS_OF_SERVICE/twoRightButton
        wait COMMON_SMALL_TEXT)");
    EXPECT_GT(Certification::ViewerId(), 0);

    // He has a viewer id now, so the title takes the way of a registered player and asks
    // check/check_agreement. One state of 2 is enough to bring the dialog back, although the
    // policy's is 0.
    views->ChangeView(eViewId::TITLE);
    Obey(
        R"(fault check/check_agreement code=1 {"agreement": {"ver": 2, "state": 2}, "policy": {"ver": 1, "state": 0}})");
    Play(R"(
        wait TITLE
        tap TITLE
        wait TERMS_OF_SERVICE
        tap TERMS_OF_SERVICE/twoLeftButton
        pass 1
        tap TITLE
        wait COMMON_SMALL_TEXT)");   // by now he has nothing to accept
}

// Whose tutorial is still to come chooses what to download. He may go back and change his mind.
TEST_F(Title, LetsANewcomerChooseHisDownload)
{
    // Puts together a whole load/index answer with one key for each file, named after it without
    // its extension: user_info.json becomes user_info. Just the tutorial flag is then changed, so
    // the rest stays what the content says.
    nlohmann::json state;
    for (const auto& file : std::filesystem::directory_iterator("content/player")) {
        std::ifstream stream(file.path());
        // The last two arguments let a syntax error throw and allow comments in the files.
        state[file.path().stem().string()] = nlohmann::json::parse(stream, nullptr, true, true);
    }
    state["user_info"]["tutorial_flag"] = 0;
    Obey("fault load/index code=1 " + state.dump());
    SignUp();
    auto voice = [] { return Toolbox::AssetManager->GetAssetHandle("v/vo_btl_100101.acb"); };
    Play(R"(
        wait DOWNLOAD_SETTING
        tap DOWNLOAD_SETTING/twoLeftButton
        pass 1
        tap TITLE
        wait DOWNLOAD_SETTING
        tap voiceUnavailableCheckBox
        tap DOWNLOAD_SETTING/twoRightButton
        wait SELECTION_DOWNLOAD_METHOD)");
    // The voices were turned down in the dialog before, so their file must not be marked for
    // download.
    EXPECT_FALSE(voice()->IsReDownloadAsset());
    Play(R"(
        tap SELECTION_DOWNLOAD_METHOD/twoLeftButton
        wait DOWNLOAD_SETTING
        tap DOWNLOAD_SETTING/twoRightButton
        wait SELECTION_DOWNLOAD_METHOD
        tap downloadAllBtn)");
    // Going back and choosing to download everything has to mark the same file after all.
    EXPECT_TRUE(voice()->IsReDownloadAsset());
    Play("tap SELECTION_DOWNLOAD_METHOD/twoRightButton");
    EXPECT_TRUE(FramesUntil([] { return IsAt(eViewId::STORY_ADVENTURE); }, 3600)) << "the game begins with a story";
    // The mark is gone once the file has arrived. The next line looks for the file itself, as a
    // cleared mark alone would not prove a download.
    EXPECT_FALSE(voice()->IsReDownloadAsset());
    EXPECT_TRUE(AssetManager::AssetFileExists("v/vo_btl_100101.acb"));
}

// Each time the player reads what has happened, goes back to the title, and gets into the game.
TEST_F(Title, LeadsOnAfterEveryFailureOfTheServer)
{
    SignUp();
    // Gets home once without a fault, so that the cases below start as a registered player with
    // his files on the device.
    Play("wait COMMON_SMALL_TEXT\n tap COMMON_SMALL_TEXT/twoRightButton");
    ArriveAtHome();
    const std::string noAnswer = "A network connection error has occurred.";
    // A fault in the words that the server understands, and the text that the player has to read
    // because of it.
    struct Case {
        std::string fault, message;
    };
    // The entries name their type because the loop deduces the list from them. Broken connections
    // share one text; a code with a server_error shows the message sent along, and codes 101 and
    // 201 come with an empty body and show a text of the game's own.
    for (const auto& [fault, message] :
         {Case{"check/check_agreement lost", noAnswer}, Case{"check/game_start status=500", noAnswer},
          Case{"load/index cut", noAnswer}, Case{"load/index wrong", noAnswer},
          Case{"load/index code=101 {}", "Maintenance is underway."},
          Case{"load/index code=201 {}", "Error code: 201 An error has occurred."},
          Case{R"(load/index code=3002 {"server_error": {"status": 6, "title": "Full", "message": "Too many."}})",
               "Too many."},
          Case{R"(check/game_start code=3002 {"server_error": {"status": 6, "title": "Full", "message": "Wait."}})",
               "Wait."},
          Case{R"(check/game_start code=2700 {"server_error": {"status": 6, "title": "Closed", "message": "Soon."}})",
               "Soon."}}) {
        SCOPED_TRACE(fault);
        ViewManager::Instance()->ChangeView(eViewId::TITLE);
        Obey("fault " + fault);
        // Closing the message leads back to the title, where the second tap has to get through
        // without a new fault.
        Play("wait TITLE\n tap TITLE\n expect mainText " + message + "\n tap oneButtonWhite");
        Play("pass 1\n wait TITLE\n tap TITLE");
        ArriveAtHome();
    }

    // Without a network the message offers a second button that tries again on the spot, so this
    // case doesn't pass through the title. The setting is lifted before the tap, or the new
    // attempt would fail as well.
    ViewManager::Instance()->ChangeView(eViewId::TITLE);
    LaunchSettings::Set("offline", "true");
    Play("wait TITLE\n tap TITLE\n expect mainText " + noAnswer);
    LaunchSettings::Set("offline", "false");
    Play("tap twoRightButton");   // once the network is back, he tries again
    ArriveAtHome();
}

// A list, or each of the files. He reads what is wrong, unless it has passed by itself, and gets into the game.
TEST_F(Title, LeadsOnWhateverArrivesBrokenAtAFirstStart)
{
    SignUp();
    Play("wait COMMON_SMALL_TEXT");
    // While the game starts over there may be no dialog manager for some frames, hence the test
    // for null.
    auto isAsked = [] { return DialogManager::Instance() && DialogManager::Instance()->IsOpen(); };
    List<std::string> lists = Toolbox::AssetManager->FindAssetNames("manifest/", "");
    // An empty result would let the loop below pass without testing anything; the same holds for
    // the count of files further down.
    EXPECT_GT(lists.Count(), 10);
    for (const std::string& list : lists) {
        SCOPED_TRACE(list);
        ViewManager::Instance()->ChangeView(eViewId::TITLE);
        EXPECT_TRUE(FramesUntil([&] { return !isAsked() && IsAt(eViewId::TITLE); }));
        // With the files gone each round is a first start again, and the lists have to be fetched
        // anew.
        Toolbox::AssetManager->ClearAllAssetFile();
        // The fault holds for six requests, so a quick second attempt may fail too. The calm
        // further down lifts whatever is left of it, and the next attempt gets the whole list.
        Obey("fault " + list + " cut times=6");
        Play("tap TITLE");
        EXPECT_TRUE(FramesUntil(isAsked, 3600));
        Play("pass 1");
        // Noted before he goes on, because the kind of dialog decides the way out: the right
        // button of ERROR_DOWNLOAD_TEXT tries again in place, while the other error leads back to
        // the title.
        bool isDownloadError = DialogManager::Instance()->ObjectOf(eDialogId::ERROR_DOWNLOAD_TEXT) != nullptr;
        Obey("calm");
        // An active right button belongs to the usual question before a download, so no error has
        // come up and there is nothing to close.
        if (Ref<SceneObject> question = DialogManager::Instance()->ObjectOf(eDialogId::COMMON_SMALL_TEXT);
            question && question->FindDescendant("twoRightButton")->IsActive())
            continue;   // there is nothing in that list that could break
        Play(isDownloadError ? "tap ERROR_DOWNLOAD_TEXT/twoRightButton\n pass 1"
                             : "tap oneButtonBlue\n pass 1\n wait TITLE\n tap TITLE");
        EXPECT_TRUE(FramesUntil(isAsked, 3600));
    }

    // The loop has ended at the question before the download, with the files cleared. The
    // difference therefore names what a first start still has to fetch.
    List<std::string> files =
        Toolbox::AssetManager->GetAssetDiffList(AssetBundleEditorTag::ARRAY_DOWNLOAD_TILL_TUTORIAL_FINISH);
    EXPECT_GT(files.Count(), 40);
    // Files at even positions are lost and those at odd ones cut, so 0 and 2 never arrive at first
    // and 1 and 3 arrive incomplete. One tap has to lead home all the same.
    for (int i = 0; i < files.Count(); i++)
        Obey("fault " + files[i] + (i % 2 ? " cut" : " lost"));
    Play("tap COMMON_SMALL_TEXT/twoRightButton");
    ArriveAtHome();
}

// Those of each quality are fetched while he chooses his.
TEST_F(Title, LeadsANewcomerOnWhoseListOfMoviesIsBroken)
{
    Obey("tutorial 0");
    Obey("fault Low/manifest/movie2manifest cut");
    SignUp();
    Obey("tutorial 100");
    // Closes the message, waits until the game has started over and taps the title again. It is
    // needed after the broken Low list, which fails before he has chosen, and after the High one,
    // which fails once he has. The last pass meets no fault and gets beyond the setting.
    const std::string again = "wait oneButtonBlue\n pass 1\n tap oneButtonBlue\n pass 1\n wait TITLE\n tap TITLE\n";
    Play(again + "wait DOWNLOAD_SETTING");
    Obey("fault High/manifest/movie2manifest cut");
    Play("tap DOWNLOAD_SETTING/twoRightButton\n" + again + "wait DOWNLOAD_SETTING");
    Play("tap DOWNLOAD_SETTING/twoRightButton\n wait SELECTION_DOWNLOAD_METHOD");
}

// Each way ends with a message, and leads on.
TEST_F(Title, RecommendsALinkedAccountAndGoesOnWithoutOne)
{
    SignUp();
    Play("wait COMMON_SMALL_TEXT\n tap COMMON_SMALL_TEXT/twoRightButton");
    ArriveAtHome();
    const std::string failed = "Transfer of user data interrupted. Please try again in a location with a stable connection "
                               "or after checking your sign-in status with the linked service.";
    ViewManager::Instance()->ChangeView(eViewId::TITLE);
    // An empty transition_account_data says that no account is linked, which makes the title
    // recommend one. In this first way the service itself fails, and home has to follow once both
    // dialogs are closed.
    Obey(R"(fault check/game_start code=1 {"now_tutorial": true, "transition_account_data": []})");
    Play(R"(
        wait TITLE
        tap TITLE
        wait COMMON_SMALL_TEXT
        tap COMMON_SMALL_TEXT/twoRightButton
        wait DATALINK_ACCOUNT_MIDDLE
        tap DATALINK_ACCOUNT_MIDDLE/buttons0
        expect mainText )" +
         failed + R"(
        tap COMMON_MIDDLE_TEXT/oneButtonWhite
        pass 1
        tap DATALINK_ACCOUNT_MIDDLE/oneButtonWhite)");
    ArriveAtHome();

    ViewManager::Instance()->ChangeView(eViewId::TITLE);
    Obey(R"(fault check/game_start code=1 {"now_tutorial": true, "transition_account_data": []})");
    // In the second way the sign-in works and the server refuses the link, so its own message has
    // to appear instead of the general one.
    Obey(R"(fault account/chain_by_social_account code=102 {"server_error": {"status": 6, "message": "Not now."}})");
    Play(R"(
        wait TITLE
        tap TITLE
        wait COMMON_SMALL_TEXT
        tap COMMON_SMALL_TEXT/twoRightButton
        wait DATALINK_ACCOUNT_MIDDLE
        tap DATALINK_ACCOUNT_MIDDLE/buttons3
        tap WEB_VIEW/scrollView/2
        wait DATALINK_WARN_MIDDLE
        pass 1
        tap DATALINK_WARN_MIDDLE/twoRightButton
        wait DATALINK_USER_INFO
        pass 1
        tap DATALINK_USER_INFO/twoRightButton
        expect mainText Not now.
        pass 1
        tap oneButtonWhite)");
    ArriveAtHome();

    ViewManager::Instance()->ChangeView(eViewId::TITLE);
    // The third way begins at the button for data migration and not with a tap on the title, and
    // has to end with the same text as the first.
    Play(R"(
        wait TITLE
        tap ButtonDataMigration
        wait DATALINK_WARN_MIDDLE
        tap DATALINK_WARN_MIDDLE/twoRightButton
        wait DATALINK_SERVICE_SELECT
        tap buttons1
        pass 1
        tap DATALINK_WARN_MIDDLE/twoRightButton
        expect mainText )" +
         failed);
}

TEST_F(Title, MovesGameDataToANewDeviceByALinkPassword)
{
    SignUp();
    Play("wait COMMON_SMALL_TEXT\n tap COMMON_SMALL_TEXT/twoRightButton");
    ArriveAtHome();
    // Kept as text because it is typed into a field and compared with a label later, when the
    // stored id has been wiped.
    std::string viewerId = std::to_string(Certification::ViewerId());
    ViewManager::Instance()->ChangeView(eViewId::NONE);   // where no news interrupt him
    EXPECT_TRUE(FramesUntil([] { return IsAt(eViewId::NONE); }, 3600));
    Dialogs::OpenDialogInputTransferCode(true);
    // userIDInputField takes the password a second time here, so both fields get the same text.
    Play(R"(
        wait DATALINK_INPUT
        type passwordInputField Secret42x
        type userIDInputField Secret42x
        tap privacyPolicyCheckBox
        tap DATALINK_INPUT/twoRightButton
        wait COMMON_SMALL_TEXT
        tap COMMON_SMALL_TEXT/oneButtonBlue
        pass 1)");

    Certification::InitializeFileds();   // from now on this is another device
    ViewManager::Instance()->ChangeView(eViewId::TITLE);
    Play(R"(
        wait TITLE
        tap ButtonDataMigration
        wait DATALINK_WARN_MIDDLE
        tap DATALINK_WARN_MIDDLE/twoRightButton
        wait DATALINK_SERVICE_SELECT
        tap passwordBtm
        wait DATALINK_INPUT_MIDDLE)");
    // Makes sure that the old id is really gone; otherwise the comparison at the end would hold
    // without any transfer.
    EXPECT_NE(viewerId, std::to_string(Certification::ViewerId()));
    Play("type userIdInputField " + viewerId + R"(
        type passwordInputField Secret42x
        tap DATALINK_INPUT_MIDDLE/twoRightButton
        wait DATALINK_USER_INFO
        expect users1/labelUserID )" +
         viewerId + R"(
        tap DATALINK_USER_INFO/twoRightButton
        pass 1
        tap DATALINK_USER_INFO/twoRightButton
        wait COMMON_SMALL_TEXT
        tap COMMON_SMALL_TEXT/oneButtonBlue
        pass 1
        wait TITLE)");
    EXPECT_EQ(viewerId, std::to_string(Certification::ViewerId()));
}
