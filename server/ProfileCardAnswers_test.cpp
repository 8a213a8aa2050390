/*
 * Tries the profile card from both ends: by posting cards and reading them back, and by tapping
 * through the edit window as a player would. Card makes a setting that the server accepts, Save
 * posts it and returns the refusal, if there is one, and Look fetches what is stored together with
 * the score. The last test opens and leaves the view again and again and compares the memory held
 * early with that held at the end.
 */
#include "engine/ui/UIPanel.h"
#include "outgame/profilecard/PartsProfileCardEditWindow.h"
#include "outgame/profilecard/ProfileCardRequests.h"
#include "player/SaveDataManager.h"
#include "rules/StoryUtility.h"
#include "server/TestQuests.h"
#include "ui/widget/CustomUIButton.h"

struct CardOwners : QuestsOfServer {
    // Makes a new object at each call, so a test may spoil its card without harming the next one.
    static Shared<MyProfileCardSetting> Card()
    {
        auto card = MakeShared<MyProfileCardSetting>();
        card->UnitId = 100101;
        card->Skin = 3;
        card->Background = 4;
        card->Comment = "Ahoy!";
        card->DispStatus = MakeShared<MyProfileCardDisplayStatus>();
        card->DispStatus->Tower = true;
        return card;
    }
    std::string Save(Shared<MyProfileCardSetting> card)
    {
        ApiManager::Instance()->AddProfileMakerSetMyProfilePostParam({card});
        return Exec();
    }
    ProfileMakerGetMyProfileReceiveParam Look()
    {
        ProfileMakerGetMyProfileReceiveParam found;
        auto api = ApiManager::Instance();
        api->AddProfileMakerGetMyProfilePostParam(
            {}, Bind(api, [&](const ProfileMakerGetMyProfileReceiveParam& answer) { found = answer; }));
        EXPECT_EQ("", Exec());
        return found;
    }
};

TEST_F(CardOwners, ShowOnlyWhatTheyHave)
{
    // Before the first save there is no card, yet the score has to be there.
    auto first = Look();
    EXPECT_FALSE(first.Profile);
    StoryUtility::InitCharaStoryBonusParam();
    int power = 0;
    for (const auto& [id, unit] : user()->UnitParameterDictionary)
        power += unit->UniqueData->Power;
    EXPECT_EQ(power, first.Score->TotalPower) << "as the game reckons it";

    // Each case spoils one thing in a card that is otherwise accepted, so the refusal can have no
    // other cause. The lambdas capture nothing, which lets them become plain function pointers.
    struct Case {
        const char* problem;
        void (*change)(MyProfileCardSetting&);
    };
    // 76 letters are one more than the 75 that SetMyProfile allows.
    for (auto [problem, change] : {
             Case{"no such design", [](MyProfileCardSetting& card) { card.Background = 99; }},
             Case{"don't know this character", [](MyProfileCardSetting& card) { card.UnitId = 102201; }},
             Case{"haven't earned this emblem", [](MyProfileCardSetting& card) { card.EmblemId = 10000006; }},
             Case{"too many words", [](MyProfileCardSetting& card) { card.Comment = std::string(76, 'a'); }},
             Case{"no card", [](MyProfileCardSetting& card) { card.DispStatus = nullptr; }},
         }) {
        auto card = Card();
        change(*card);
        EXPECT_THAT(Save(card), HasSubstr(problem));
    }
    // None of the five refused cards may have been stored.
    EXPECT_FALSE(Look().Profile);

    EXPECT_EQ("", Save(Card()));
    auto saved = Look().Profile;
    EXPECT_EQ(4, saved->Background);
    EXPECT_EQ("Ahoy!", saved->Comment);
    // One switch that Card turned on and one that it left alone: both must survive the way to the
    // server and back.
    EXPECT_TRUE(saved->DispStatus->Tower);
    EXPECT_FALSE(saved->DispStatus->Level);
}

// Whoever takes a change back has nothing to lose; a refusal loses nothing.
TEST_F(CardOwners, KeepTheirChangesUntilTheyAreSaved)
{
    SaveDataManager::Instance()->SetTutorialMyprofileCardHowto(true);
    game.Go(eViewId::MY_PROFILE_CARD);
    // Calls the button's handler directly, then runs two frames so that the window can react
    // before the next check.
    auto tap = [&](const char* name) {
        World::Current().Find(name)->GetComponent<CustomUIButton>()->OnClick();
        game.world.Frames(2);
    };
    tap("editButton");
    Ref<PartsProfileCardEditWindow> window = World::Current().FindComponents<PartsProfileCardEditWindow>()[0];
    EXPECT_FALSE(window->IsRevertButtonEnabled());
    tap("buttons1/button");
    tap("radioButtons2/rotationButtons1");
    EXPECT_TRUE(window->IsRevertButtonEnabled());
    // Going back to the first choice turns the revert button off again, so it must depend on a
    // difference from the saved card and not on whether anything was tapped.
    tap("radioButtons2/rotationButtons0");
    EXPECT_FALSE(window->IsRevertButtonEnabled());

    tap("radioButtons2/rotationButtons1");
    // The first save meets this fault; the second one below must go through without another
    // command.
    server.Obey(
        R"(fault profile_maker/set_my_profile code=102 {"server_error": {"status": 6, "title": "", "message": "No."}})");
    tap("saveButton");
    EXPECT_TRUE(game.FramesUntil([&] { return !refusal.empty(); }));
    // close is emptied before it is called, so the old handler isn't left behind for a later
    // refusal.
    std::exchange(close, nullptr)();
    game.world.Frames(10);
    // The refused change is still in the window and can still be reverted or saved.
    EXPECT_TRUE(window->IsRevertButtonEnabled());
    EXPECT_FALSE(window->CurrentSetting().GetDisplayStatus(ProfileSetting::eDisplay::PLAYER_ID));
    tap("saveButton");
    // The button turning off shows that the window takes the change as saved; Look then asks the
    // server itself.
    EXPECT_TRUE(game.FramesUntil([&] { return !window->IsRevertButtonEnabled(); }));
    EXPECT_FALSE(Look().Profile->DispStatus->ViewerId);
}

TEST_F(CardOwners, LeaveNothingBehindAfterTwentyVisits)
{
    SaveDataManager::Instance()->SetTutorialMyprofileCardHowto(true);
    size_t memory = 0;
    for (int i = 0; i <= 25; i++) {
        auto card = Card();
        // The character changes every round and the skin every second one, so rounds 0 to 3 show
        // all four pairs: 100201 with 1, 100101 with 1, 100201 with 3, 100101 with 3.
        card->UnitId = i % 2 ? 100101 : 100201;
        card->Skin = i % 4 < 2 ? 1 : 3;
        EXPECT_EQ("", Save(card));
        game.Go(eViewId::MY_PROFILE_CARD);
        ASSERT_EQ(eViewId::MY_PROFILE_CARD, ViewManager::Instance()->CurrentViewId());
        game.Go(eViewId::MENU_ITEM_LIST);
        UIPanel::UpdateAll();   // they forget who has left when they draw
        // Measured after six visits, when each pair has been shown at least once and what is
        // loaded only once is already counted. The 20 visits from 6 to 25 may then add 20000 at
        // most.
        if (i == 5)
            memory = HeldMemory();
    }
    EXPECT_LE(HeldMemory(), memory + 20000);
}
