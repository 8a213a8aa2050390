/*
 * Plays the home screen in a running game and checks what the player would see: labels, badges,
 * dialogs and the current view. Home is the base, ModesAtHome adds a calendar of seasons, and
 * HomeTurned starts with the picture already turned. Most tests set up the user, the save or
 * TempData first and then open the screen with Go. Animations and dialogs need frames to pass, so
 * the checks wait for a number of frames or for a condition. A few tests need no screen and call
 * Apply or the badge's question directly.
 */
#include "TestPlayingGame.h"
#include "data/ShopRecords.h"
#include "data/ePartyType.h"
#include "data/eSystemId.h"
#include "engine/app/ScriptNames.h"
#include "engine/base/Log.h"
#include "engine/input/Input.h"
#include "engine/net/MessagePack.h"
#include "engine/ui/UITexture.h"
#include "engine/ui/input/UIDispatcher.h"
#include "modes/TestSeasons.h"
#include "outgame/home/HomeRequests.h"
#include "outgame/home/PartsContentBanner.h"
#include "outgame/home/PartsHomeCharacter.h"
#include "outgame/home/PartsHomeIcon.h"
#include "outgame/home/ViewUtil.h"
#include "outgame/mission/MissionData.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/PresentInfo.h"
#include "ui/dialog/DialogManager.h"
#include "ui/header/HeaderController.h"
#include "ui/screen/PartsBackGround.h"
#include "ui/screen/ScreenQuestions.h"
#include "ui/screen/ViewBase.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

#include <gtest/gtest.h>

// The inherited constructors let a derived fixture choose its seasons. PlayingGame is built before
// the members below, so they take their instances from the running game.
struct Home : testing::Test, PlayingGame {
    using PlayingGame::PlayingGame;

    Shared<UserData> user = UserData::Instance();
    Ref<SaveDataManager> save = SaveDataManager::Instance();

    // Searches the current view only, so an object found before a change of view has to be looked
    // up again.
    Ref<SceneObject> Find(const std::string& name)
    {
        return ViewManager::Instance()->CurrentView()->sceneObject->FindDescendant(name);
    }
};

TEST_F(Home, TurnsThroughTheFavoritesAndTheirLines)
{
    Go(eViewId::HOME);
    auto character = ViewManager::Instance()->CurrentView()->GetComponent<PartsHomeCharacter>();
    auto name = Find("unitNameLabel")->GetComponent<CustomUILabel>();
    // Forty frames let the change of character finish before the label is read.
    auto turn = [&](int by) {
        character->OnClickUpdateCharacter(by);
        world.Frames(40);
        return name->Text();
    };
    // One step back from Lissel is Sorrel; two steps forward from there pass Lissel and reach
    // Tavi.
    EXPECT_EQ("Lissel", name->Text());
    EXPECT_EQ("Sorrel", turn(-1));
    EXPECT_EQ("Lissel", turn(1));
    EXPECT_EQ("Tavi", turn(1));

    auto line = Find("commentLabel")->GetComponent<CustomUILabel>();
    std::string first = line->Text();
    // Calls what the timer would call, so the test needn't wait for it.
    auto next = [&] {
        character->UpdateCommentAndIndexByTimer();
        world.Frames(5);
        return line->Text();
    };
    EXPECT_NE(first, next());   // each has two
    EXPECT_EQ(first, next());
}

TEST_F(Home, WorksWithoutFavorites)
{
    // Both parties get five places without a unit, since an empty favorite party alone would be
    // replaced.
    for (ePartyType type : {ePartyType::FAVORITE, ePartyType::QUEST})   // which takes their place
        user->SetPartyUnitIdArray(type, List<int>(5));
    // Counted before the screen opens, so that only errors from opening it matter.
    int errors = Log::ErrorCount();
    Go(eViewId::HOME);
    // What belongs to a character goes, while the rest of the screen stays usable.
    EXPECT_FALSE(Find("buttonNextButton")->IsActive());
    EXPECT_FALSE(Find("speechBubbleButton")->IsActive());
    EXPECT_TRUE(Find("shopIcon")->IsActive());
    EXPECT_EQ(errors, Log::ErrorCount());
}

TEST_F(Home, HasABadgeForAnythingThatWaits)
{
    // All sources are emptied first, and each is emptied again before the next, so that every
    // check has a single cause.
    user->UsualMissionData->SetEnableReceiveMissionCount(0);
    user->PresentInfo->PresentCount = 0;
    // The shop closes at this very second and so no longer counts. One second more makes it count.
    user->LimitedShopList = {MakeShared<LimitedShop>(LimitedShop{206, user->NowUnixTime()})};
    EXPECT_FALSE(ScreenQuestions::IsHomeNotification());
    user->LimitedShopList[0]->CloseTime++;
    EXPECT_TRUE(ScreenQuestions::IsHomeNotification());
    user->LimitedShopList.Clear();

    user->PresentInfo->PresentCount = 1;
    EXPECT_TRUE(ScreenQuestions::IsHomeNotification());
    user->PresentInfo->PresentCount = 0;
    user->UsualMissionData->SetEnableReceiveMissionCount(1);
    EXPECT_TRUE(ScreenQuestions::IsHomeNotification());
    user->UsualMissionData->SetEnableReceiveMissionCount(0);
    // With no shop in the list, the save's flag for the tutorial's shop is enough.
    save->SetTutorialLimitedShopOpen(true);
    EXPECT_TRUE(ScreenQuestions::IsHomeNotification());
}

// Missions and campaigns lead there.
TEST_F(Home, TakesThePlayerToWhereSomethingIsWon)
{
    // Counts how often the callback for leaving is called. A dialog in the way must leave it at 0.
    int leavings = 0;
    auto goFor = [&](eSystemId feature) {
        ViewUtil::ChangeToChallenge(feature, Bind(world.Find("ViewManager"), [&] { leavings++; }));
    };
    // An empty record means that he is in no clan.
    user->UserClan = MakeShared<UserClan>();
    goFor(eSystemId::CLAN_BATTLE_SHOP);
    EXPECT_TRUE(DialogManager::Instance()->IsOpen()) << "he has no clan, and may not want one";
    EXPECT_EQ(0, leavings);
    DialogManager::Instance()->CloseAll();

    // This shop needs no clan, so the callback runs once and the view changes.
    goFor(eSystemId::ARENA_SHOP);
    EXPECT_EQ(1, leavings);
    EXPECT_TRUE(FramesUntil([] { return ViewManager::Instance()->CurrentViewId() == eViewId::NORMAL_ARENA_TOP; }));
}

// What comes back is not told the news again.
TEST_F(Home, TellsTheNewsOnlyToWhoComesFromTheTitle)
{
    auto dialogs = DialogManager::Instance();
    Go(eViewId::HOME);
    EXPECT_FALSE(dialogs->IsOpen());
    // Stands for coming from the title. The first visit had no such flag and so no dialog.
    TempData::Instance()->IsLoginHomeAccess = true;
    // Going to NONE in between makes home open anew.
    Go(eViewId::NONE);
    Go(eViewId::HOME);
    EXPECT_TRUE(dialogs->IsOpen());
    // Home takes the flag back itself, which keeps the news from coming on the next visit.
    EXPECT_FALSE(TempData::Instance()->IsLoginHomeAccess);
}

TEST_F(Home, AsksForTheBirthdayOnce)
{
    // A release time long past, so that the question is due.
    user->birthDayVoiceReleaseTime = 1;
    Go(eViewId::HOME);
    EXPECT_TRUE(FramesUntil([] { return ScriptNames::Find("BIRTH_DAY_INPUT").isScreen; }));
    ScriptNames::Find("BIRTH_DAY_INPUT/twoLeftButton").object->GetComponent<CustomUIButton>()->OnClick();
    // The save notes that he was asked, and this is what the second visit goes by.
    EXPECT_TRUE(FramesUntil([this] { return save->UserBirthdayFirstInputHome(); }));
    Go(eViewId::NONE);
    Go(eViewId::HOME);
    // Gives a second question time to appear before its absence is checked.
    world.Frames(60);
    EXPECT_FALSE(DialogManager::Instance()->IsOpen());
}

TEST_F(Home, LeadsToWhatHasOpenedWhichIsToldOnce)
{
    auto temp = TempData::Instance();
    temp->IsInitReleaseDungeonId = true;
    temp->ReleaseDungeonID = {31001};   // the first of all
    // The save holds one dungeon and one feature in reserve. Each visit to home tells one of them,
    // so it takes two rounds.
    save->SetReserveContentReleaseDungeonId(31001);
    save->SetReserveContentReleaseSystemIds({static_cast<int>(eSystemId::UNIT_SKILL_LVUP)});
    struct Told {
        const char *label, *text;
    };
    // The order counts: the dungeon is told first, the feature on the next visit.
    for (auto [label, text] : {Told{"contentReleaseText", "The Sock Drawer\nis open now!"},
                               Told{"releaseContentLabel", "Skill Training unlocked!"}}) {
        Go(eViewId::HOME);
        // Home moves on to the quest map by itself, and the dialog opens there, so the wait is
        // long. ASSERT stops the test here because the lines below press a button of that dialog.
        ASSERT_TRUE(FramesUntil([] { return ScriptNames::Find("CONTENT_RELEASE_SMALL").isScreen; }, 3600)) << text;
        EXPECT_EQ(eViewId::QUEST_MAP, ViewManager::Instance()->CurrentViewId());
        EXPECT_EQ(text, world.Find(label)->GetComponent<CustomUILabel>()->Text());
        ScriptNames::Find("CONTENT_RELEASE_SMALL/oneButtonWhite").object->GetComponent<CustomUIButton>()->OnClick();
        // The dialog must be gone before the next round goes home.
        EXPECT_TRUE(FramesUntil([] { return !DialogManager::Instance()->IsOpen(); }));
    }
    // The third visit finds nothing in reserve and stays where it is.
    Go(eViewId::HOME);
    world.Frames(120);
    EXPECT_EQ(eViewId::HOME, ViewManager::Instance()->CurrentViewId());
    EXPECT_FALSE(DialogManager::Instance()->IsOpen());
}

// Home with a calendar in which modes run at known dates.
struct ModesAtHome : Home {
    ModesAtHome() : Home(SEASONS_OF_2035) {}
};
TEST_F(ModesAtHome, TakeTurnsInTheBanner)
{
    // Joins the texts of all labels below an object without anything in between, which is why
    // "(UTC)" and "Ends" touch further down.
    auto texts = [this](const std::string& name) {
        std::string result;
        for (Ref<CustomUILabel> label : Find(name)->GetComponentsInChildren<CustomUILabel>())
            result += label->Text();
        return result;
    };
    // Long past, so that the tower is open to this player.
    user->TowerOpenTime = 1;
    // The clock is set before home is left and opened again, so that the banners are made for the
    // new time.
    auto at = [this](const char* time) {
        user->TimeData.Set(TimeUtil::ToUnixTime(time));
        Go(eViewId::NONE);
        Go(eViewId::HOME);
    };
    at("2035/01/10 12:00:00");   // alone it stands still
    EXPECT_FALSE(Find("contentBanner")->IsActive());
    EXPECT_EQ("Ends in 21 days", texts("homeBannerParent"));

    // Now two modes run. The older one still ends on the same day as before: 21 days from January
    // 10 and 9 days from January 22 both lead to January 31.
    at("2035/01/22 12:00:00");
    auto banners = Find("contentBanner")->GetComponent<PartsContentBanner>();
    EXPECT_EQ(2, banners->BannerCount());
    EXPECT_EQ("Jan 20 to Jan 28 (UTC)Ends in 9 days", texts("contentBanner"));   // the latest first
}

TEST_F(Home, TakesAnAnswerWithMissingParts)
{
    // Nothing in it is filled in, as if the server had sent no part at all.
    HomeIndexReceiveParam answer;
    user->DailyJewelAlert = 2;
    user->LimitedShopList = {MakeShared<LimitedShop>(LimitedShop{206, 1})};   // has closed long ago
    // Missing parts still overwrite: the alert goes from 2 to 0, and the empty list replaces the
    // old shops.
    answer.Apply();
    EXPECT_EQ(0, user->DailyJewelAlert);
    EXPECT_TRUE(user->LimitedShopList.IsEmpty());

    // Quests are only looked at with a clan record, so an empty one is put in.
    answer.UserClan = MakeShared<UserClan>();
    answer.QuestList = {UserQuestInfo{11001001, 3}};
    answer.Apply();   // without the dungeon's part
    EXPECT_TRUE(user->IsConditionQuestCleared(11001001));
}

TEST_F(Home, TakesAnAnswerWithWrongParts)
{
    // Spoils each field in turn: it gets a text for its value, followed by two good numbers.
    for (const auto& field : FieldsOf<HomeIndexReceiveParam>().fields) {
        Packer packer;
        packer.Map(3);
        packer.Text(field.key);
        packer.Text("nonsense");
        packer.Text("have_join_request");
        packer.Integer(1);
        packer.Text("season_pack_alert");
        packer.Integer(2);
        HomeIndexReceiveParam answer;
        Packed(packer.bytes).ReadWhatFits(answer);
        // The good numbers are 1 and 2. If the spoiled field is one of these two, the other still
        // lifts the sum above 0, so one check fits every round.
        EXPECT_LT(0, answer.HaveJoinRequest + answer.SeasonPackAlert) << field.key;
        // The gaps left by the spoiled field must not trouble Apply either.
        answer.Apply();
    }
}

// A purchase whose answer got lost comes again with this one, and is remembered once.
TEST_F(Home, RecoversLostPurchasesOfGold)
{
    // Two purchases in one answer: two amounts of gold, two rewards, and 1000 as their time.
    HomeIndexReceiveParam answer;
    answer.AlchemyRewardTime = 1000;
    answer.FreeJewel = 40;
    answer.Gold = {500, 700};
    answer.AlchemyRewardList = List<AlchemyReward>(2);
    // The flag in the save that AskForHomeIndex sends along as goldHistory.
    auto asksAgain = [&] { return save->GoldShopGetBuyHistoryListFlag() == 1; };

    save->SetGoldShopGetBuyHistoryListFlag(1);
    save->SetGoldShopBuyHistory("{ broken");
    user->DailyGoldShopBuyCount = 0;   // the day has changed: nobody knows their prices any more
    // The unreadable history is left as it was, but the flag is cleared and the time is noted, so
    // these purchases count as known.
    answer.Apply();
    EXPECT_EQ("{ broken", save->GoldShopBuyHistory());
    EXPECT_FALSE(asksAgain());
    EXPECT_EQ(1000, save->GoldShopLastBuyUnixTime());

    save->SetGoldShopGetBuyHistoryListFlag(1);
    // The same answer again: its time of 1000 is the one already noted, so the flag stays set.
    answer.Apply();   // known already: the server may still have a newer one
    EXPECT_TRUE(asksAgain());

    // A time of 0 means that there is no purchase to recover, and the asking ends.
    answer.AlchemyRewardTime = 0;
    answer.Apply();
    EXPECT_FALSE(asksAgain());
}

TEST_F(Home, BadgesShowNumbersUpTo99)
{
    Go(eViewId::HOME);
    auto icon = Find("presentIcon")->GetComponent<PartsHomeIcon>();
    auto badge = icon->sceneObject->FindDescendant("numIconNodeObj");
    auto label = icon->sceneObject->FindDescendant("numIconLabel")->GetComponent<CustomUILabel>();
    // The limits of the badge: 0 hides it, 99 is shown as it is, and 100 is cut to "99+".
    icon->SetNumIcon(0);
    EXPECT_FALSE(badge->IsActive());
    icon->SetNumIcon(99);
    EXPECT_EQ("99", label->Text());
    icon->SetNumIcon(100);
    EXPECT_EQ("99+", label->Text());
    // The second value is 5 both times; the first one decides, as 2 hides the mark and 0 shows it.
    icon->SetNoticeIcon(2, 5);
    EXPECT_FALSE(icon->sceneObject->FindDescendant("badgeNoticeIcon")->IsActive());
    icon->SetNoticeIcon(0, 5);
    EXPECT_TRUE(icon->sceneObject->FindDescendant("badgeNoticeIcon")->IsActive());
}

// The character's picture, turned and under the player's fingers
struct HomeTurned : Home {
    HomeTurned()
    {
        // Clears what an earlier test may have left in the input, which is shared by all.
        Input::Reset();
        // Fingers are dispatched as a part of each frame, so touches take the way through the UI
        // that real ones do.
        world.onInput = [] {
            Input::BeginFrame();
            UIDispatcher::Dispatch();
        };
        Go(eViewId::HOME);
        // Taps the middle of the button where it is on the screen, then waits until the picture
        // has turned.
        Rect button = UIDispatcher::ScreenRect(*Find("buttonRotateMode"));
        Tap({button.x + button.width / 2, button.y + button.height / 2});
        Frames(40);
    }

    void Frames(int count)
    {
        world.Frames(count);
    }
    // The finger stays down for two frames, and two more follow its release, so that both are seen
    // by the dispatcher.
    void Tap(Vector2 pixel)
    {
        Input::FingerDown(0, pixel);
        Frames(2);
        Input::FingerUp(0, pixel);
        Frames(2);
    }
    bool IsTurned() const { return views->ViewArea()->LocalRotation() != Quaternion(); }

    // Must stay above background, which is initialized from it. Both are set before the
    // constructor's body opens home.
    Ref<ViewManager> views = ViewManager::Instance();
    Ref<SceneObject> background = views->CurPartsBackGround()->sceneObject;
};

TEST_F(HomeTurned, FollowsTheFingersUntilATapEndsIt)
{
    // Taken while turned, to be compared with the narrower picture that comes back at the end.
    int width = views->CurPartsBackGround()->CurUITexture()->Width();
    EXPECT_TRUE(IsTurned());
    EXPECT_FALSE(views->Header()->sceneObject->IsActive());
    EXPECT_TRUE(Find("titleLogo")->IsActive());

    // Drags from 100 to 700 in steps of 50, with a frame after each, so that it is seen as a
    // movement and not as a jump.
    Input::FingerDown(0, {600, 100});
    Frames(1);
    for (int y = 100; y <= 700; y += 50) {
        Input::FingerMove(0, {600, static_cast<float>(y)});
        Frames(1);
    }
    Input::FingerUp(0, {600, 700});
    Frames(30);
    EXPECT_GT(background->Position().y, 0);   // up, as the finger went
    // The character moves along with the background and keeps its place on it.
    EXPECT_EQ(background->LocalPosition(), Find("unitNodeTransform")->LocalPosition());
    EXPECT_TRUE(IsTurned());   // that was no tap

    // A touch without movement ends the mode and undoes all of it: rotation, position, picture,
    // multi-touch and the hidden header.
    Tap({200, 200});
    EXPECT_FALSE(IsTurned());
    EXPECT_EQ(Vector3(), background->LocalPosition());
    EXPECT_GT(width, views->CurPartsBackGround()->CurUITexture()->Width());
    EXPECT_FALSE(Input::IsMultiTouchOn());
    EXPECT_TRUE(views->Header()->sceneObject->IsActive());
    EXPECT_TRUE(Find("buttonRotateMode")->IsActive());
    EXPECT_FALSE(Find("titleLogo")->IsActive());
}

TEST_F(HomeTurned, EndsWithTheBackKeyAndWithTheScreen)
{
    Frames(1);
    // The back key is used up by ending the mode, so it opens no dialog.
    views->OnBackKey();
    EXPECT_FALSE(IsTurned());
    EXPECT_FALSE(DialogManager::Instance()->IsOpen());

    // Turns the picture again for the second way out.
    Find("buttonRotateMode")->GetComponent<CustomUIButton>()->OnClick();
    Frames(40);
    EXPECT_TRUE(IsTurned());
    views->ChangeForceView(eViewId::NONE);   // as errors do: home isn't asked
    // The change takes several frames, and the state is only checked once it is over.
    FramesUntil([this] { return !views->IsChanging(); });
    EXPECT_FALSE(IsTurned());
    // The background outlives home's view, so a shift left on it would show behind the next
    // screen.
    EXPECT_EQ(Vector3(), background->LocalPosition());
    EXPECT_FALSE(Input::IsMultiTouchOn());
}
