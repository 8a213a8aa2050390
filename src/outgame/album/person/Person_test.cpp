/*
 * Checks which contents the album offers of a character, how the book of people is ordered, and
 * how her page behaves when it is opened, left or given broken files. PeopleOfTheAlbum replaces
 * the master rows of moments and voices and asks AlbumUtil directly, without a screen.
 * PagesOfPeople drives the real page: Open chooses the unit and goes to the view, Tap runs a
 * button's handler, and Settle waits until dialogs and blockers are done. Text, IsShown and Tap
 * look at the page of the last Open, so they need one before them.
 */
#include "TestPlayingGame.h"
#include "data/UserRecords.h"
#include "engine/render/Texture.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UITexture.h"
#include "outgame/album/person/AlbumContents.h"
#include "outgame/album/person/AlbumUtil.h"
#include "outgame/character/CharacterDialogs.h"
#include "resource/AssetManager.h"
#include "sound/movie/MovieManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/ViewBase.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

#include <fstream>
#include <gtest/gtest.h>

// Writes the titles in the order of the list, each with its level if it has one, so that one
// comparison covers choice, order and level.
static std::string TitlesOf(const List<CharacterAlbumContentsData>& contents)
{
    std::string titles;
    for (const auto& each : contents)
        titles += each.Title + (each.LoveLevel ? std::to_string(each.LoveLevel) : "") + " ";
    return titles;
}

// The moments titled x must drop out: 100 and 200 lie on the bounds of the kinds, and 105 asks for
// level 5 + 1 = 6. Type 110 asks only for level 1.
struct PeopleOfTheAlbum : testing::Test, PlayingGame {
    PeopleOfTheAlbum() : PlayingGame(R"(
        DELETE FROM album_production_list;
        DELETE FROM album_voice_list;
        INSERT INTO album_production_list (id, unit_id, type, title, description) VALUES
            (1, 100101, 100, 'x', ''), (2, 100101, 101, 'near', ''), (3, 100101, 102, 'nearer', ''),
            (4, 100101, 105, 'x', ''), (5, 100101, 110, 'there', ''), (6, 100101, 200, 'x', ''),
            (7, 100101, 201, 'came', ''), (8, 102401, 201, 'stranger', '');
        INSERT INTO album_voice_list (id, unit_id, sheet_id, voice_id, title, description) VALUES
            (1, 100101, 'vo_cmn_1001', 'vo_cmn_1001_001', 'home', ''),
            (2, 100101, 'vo_room_1001', 'vo_room_1001_001', 'room', '');
        UPDATE content_release_data SET team_level = 999 WHERE system_id = 601;
    )") {}
};

TEST_F(PeopleOfTheAlbum, KeepTheMomentsThatThePlayerHasLivedThrough)
{
    auto user = UserData::Instance();
    // Just enough for type 102, which asks for 2 + 1.
    user->SearchCharaParam(1001)->LoveLevel = 3;
    EXPECT_EQ("near2 nearer3 there1 came ", TitlesOf(AlbumUtil::CreateProductData(100101)));
    EXPECT_EQ("near2 nearer3 there1 ", TitlesOf(AlbumUtil::CreateProductData(100104)));   // she never came so
    // Both records go: without the character the bond is 0, and without the unit her coming isn't
    // offered.
    user->UnitParameterDictionary.Remove(102401);
    user->CharaParameterDictionary.Remove(1024);
    EXPECT_EQ("", TitlesOf(AlbumUtil::CreateProductData(102401)));
    // The other line is left out because its cue name holds vo_room_.
    EXPECT_EQ("home ", TitlesOf(AlbumUtil::CreateVoiceData(100101)));   // there is no room yet
}

TEST_F(PeopleOfTheAlbum, StandUnderTheirGuildsBehindItsMaster)
{
    using enum StoryDefine::CharacterStorySort;
    auto user = UserData::Instance();
    // All units are kept aside first, since the three that the test needs are put back from here
    // after the clearing.
    auto all = user->UnitParameterDictionary;
    user->UnitParameterDictionary.Clear();
    for (int unitId : {100101, 100201, 100701})
        user->UnitParameterDictionary.Add(unitId, all[unitId]);
    auto names = [](auto tab) {
        std::string text;
        // Only 100101 is passed as opened, so Lissel is the one person without a mark.
        for (const auto& plate : AlbumUtil::CreatePeopleBook(tab, {100101}))
            text += plate.title + (plate.isNew ? "! " : " ");
        return text;
    };
    // Dawn Shuttle and Lanternwake are the headers of guilds; the tabs by name below have none.
    EXPECT_EQ("Dawn Shuttle Joss! Lissel Lanternwake Velna! ", names(ALL));
    EXPECT_EQ("", names(ASA));
    EXPECT_EQ("Joss! Lissel ", names(TAHA));
    EXPECT_EQ("Velna! ", names(MAWA));
}

struct PagesOfPeople : testing::Test, PlayingGame {
    void Open(int unitId)
    {
        // StartView reads the unit from TempData, so it is set before the view opens.
        TempData::Instance()->SelectedUnitId = unitId;
        Go(eViewId::CHARACTER_ALBUM);
        page = ViewManager::Instance()->CurrentView()->sceneObject;
    }
    std::string Text(const std::string& name)
    {
        return page->FindDescendant(name)->GetComponentInChildren<CustomUILabel>()->Text();
    }
    bool IsShown(const std::string& name) { return page->FindDescendant(name)->IsActive(); }
    void Tap(const std::string& name)
    {
        // The handler is called directly, without a touch; the frame after it lets the page
        // follow.
        page->FindDescendant(name)->GetComponent<CustomUIButton>()->OnClick();
        world.Frames(1);
    }
    void Settle()
    {
        // A closed dialog isn't enough: the layer that blocks input must be gone too.
        auto isBlocked = [] { return BlockLayerManager::Instance()->IsColliderEnabled(); };
        FramesUntil([&] { return !DialogManager::Instance()->IsProcess() && !isBlocked(); });
    }

    Ref<SceneObject> page;
};

TEST_F(PagesOfPeople, LeadToAnotherWorldOnceThatIsRead)
{
    // The story is 1001 * 1000 + 4, the one that IsRealityReleased asks for.
    constexpr int LISSEL = 100101, THE_OTHER_END = 1001004;
    Open(LISSEL);
    EXPECT_FALSE(IsShown("selectButton"));
    UserData::Instance()->ViewingStoryIdList.Add(THE_OTHER_END);
    // The page asks for the release only when it starts, so it has to be opened again.
    Open(LISSEL);
    ASSERT_TRUE(IsShown("selectButton"));
    // Kept to see that the second tap brings the same text back.
    std::string other = Text("selectButton");
    EXPECT_TRUE(IsShown("switchThumbnailButton"));
    Tap("selectButton");
    EXPECT_EQ("Lissel", Text("selectButton"));   // the way back
    EXPECT_FALSE(IsShown("switchThumbnailButton"));
    Tap("selectButton");
    EXPECT_EQ(other, Text("selectButton"));
    EXPECT_TRUE(IsShown("switchThumbnailButton"));
}

// The back key comes at any moment, also before a movie is loaded.
TEST_F(PagesOfPeople, HoldNoMoreAfterFiftyVisitsThanAfterTen)
{
    constexpr int VELNA = 100701;   // has a picture that moves
    auto dialogs = DialogManager::Instance();
    size_t memory = 0, objects = 0;
    for (int i = 0; i <= 50; i++) {
        Go(eViewId::MENU_ALBUM_PEOPLE);
        Open(VELNA);
        for (const char* button : {"fullDispButton", "rotateButton", "eventMemoryButton"}) {
            Tap(button);
            // Waits 0, 20 or 40 frames in turn, so that the back key meets the dialog at different
            // stages.
            world.Frames(i % 3 * 20);
            // The key may be refused at first, so it is pressed again until it is taken and no
            // dialog is open.
            FramesUntil([&] { return dialogs->CloseBackKey() && !dialogs->IsOpen(); });
            Settle();
        }
        Tap("playVoiceButton");
        UIPanel::UpdateAll();   // they forget who has left when they draw
        // The eleventh visit sets the measure, when things that are loaded once and kept are
        // already there. Forty more visits follow.
        if (i == 10) {
            memory = HeldMemory();
            objects = world.FindComponents<Component>(true).Count();
        }
    }
    // The number of components must match exactly, while memory has a margin of 50000.
    EXPECT_EQ(objects, world.FindComponents<Component>(true).Count());
    EXPECT_LE(HeldMemory(), memory + 50000);
}

// Instead of a film that can't be played her picture is shown, and without that nothing; a tap always leads back.
TEST_F(PagesOfPeople, CanBeLeftWhenTheirFilesAreBroken)
{
    constexpr int VELNA = 100701, NOBODY = 109901, THREE_STARS = 3;
    // The film has to exist and yet be unplayable. The ASSERT below makes sure that the game finds
    // it, for a missing film would be another case.
    std::string film = AssetManager::BuildAssetLocalCachePathPreinSupported("m/character_100731_000002.usm");
    std::filesystem::create_directories(std::filesystem::path(film).parent_path());
    // The stream is closed at the end of this statement, so the text is written before the file is
    // looked for.
    std::ofstream(film) << "no film";
    ASSERT_TRUE(MovieManager::Instance()->IsExist(eMovieType::CHARACTER, 100731, 2));
    auto dialogs = DialogManager::Instance();
    for (int unitId : {VELNA, NOBODY}) {
        Dialogs::OpenCharacterView(unitId, THREE_STARS, false, false);
        Settle();
        auto view = dialogs->ObjectOf(eDialogId::CHARACTER_VIEW_MODE);
        ASSERT_TRUE(view);
        // Velna has a picture to fall back on and 109901 has none, but the dialog must open and
        // close for both.
        EXPECT_EQ(unitId == VELNA, bool(view->FindDescendant("background")->GetComponent<UITexture>()->MainTexture()));
        view->FindDescendant("buttonViewModeMask")->GetComponent<CustomUIButton>()->OnClick();
        Settle();
        EXPECT_FALSE(dialogs->IsOpen());
    }
}
