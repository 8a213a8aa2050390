/*
 * Plays the album's screen of pictures and movies by script, and checks apart from it how a clip
 * picks its part of a picture. MemoryScreen first prepares the player's records and then walks
 * through the menu to the list, so a test begins there with a way back. The derived fixtures pass
 * SQL to the same constructor, and their changes are in the data before the screen is built. The
 * scripts tap objects by their path; what a script doesn't ask is checked after it.
 */
#include "outgame/album/memory/ViewMemoryList.h"

#include "TestPlayingGame.h"
#include "engine/render/Texture.h"
#include "outgame/album/memory/UnitStillClip.h"
#include "player/SaveDataManager.h"
#include "rules/StoryUtility.h"
#include "ui/screen/ViewManager.h"
#include "ui/unit/UnitPresentation.h"

#include <gtest/gtest.h>

struct MemoryScreen : testing::Test, PlayingGame {
    explicit MemoryScreen(const std::string& changes = "") : PlayingGame(changes)
    {
        Application::Connect(world);
        SaveDataManager::Instance()->SetReadedTipsIdList({1, 2, 3, 4, 5, 6});
        // The story is added before the statuses are worked out, and both come before the album
        // opens. A story added later needs the update and a new visit, as in OpenUnderTheirHeader.
        UserData::Instance()->ViewingStoryIdList.Add(1002002);
        StoryUtility::UpdateAllStoryStatusDictionary(nullptr, true);
        // The menu comes first so that it lies behind the album: the last back of
        // LeadsBackFromPicturesAndComics has to end there.
        Go(eViewId::MENU);
        SaveDataManager::Instance()->SetNewReadedTipsIdList({});   // there is no server that wants to know
        Go(eViewId::MENU_ALBUM_STILL_AND_MOVIE);
    }
};

TEST_F(MemoryScreen, LeadsBackFromPicturesAndComics)
{
    // The first back leaves the picture, the second the list itself. The wait for the tabs keeps
    // that second one from being pressed before the list has returned from the comic.
    Play(R"(
        tap tabObjects/buttons1/button
        tap charaSortTabs/buttons2/button
        tap characterPlates/lines/1/memoryPlates0/plateButton
        wait stillBackButton
        back
        tap characterPlates/lines/3/memoryPlates0/plateButton
        tap COMIC_VIEW/oneButtonWhite
        wait charaSortTabs/buttons0/button
        back)");
    EXPECT_TRUE(FramesUntil([] { return ViewManager::Instance()->CurrentViewId() == eViewId::MENU; }));
}

TEST_F(MemoryScreen, OpensAtACharacter)
{
    // The fixture already stands in the album, so it is left first and opened anew by the jump.
    Go(eViewId::MENU);
    UnitUtility::GotoMemoryAlbum(100101);
    Play(R"(
        tap characterPlates/lines/5/memoryPlates0/plateButton
        tap stillBackButton)");
    // The visit uses up the wanted character; 0 leaves none for the next one.
    EXPECT_EQ(0, TempData::Instance()->MemoryListTargetCharaId);
}

// All pictures come from the tower.
struct TowerMemories : MemoryScreen {
    TowerMemories() : MemoryScreen("DELETE FROM movie; UPDATE still SET story_group_id = 7001, story_id = 7001000") {}
};

TEST_F(TowerMemories, OpenUnderTheirHeader)
{
    auto user = UserData::Instance();
    user->TowerOpenTime = 1;
    user->ViewingStoryIdList.Add(7001000);
    user->TowerUnlockStoryIdList = {7001000, 7001002};
    // The constructor worked out the statuses and opened the list before the tower's stories were
    // unlocked. Both are done again, first the statuses and then the screen, by way of the menu.
    StoryUtility::UpdateAllStoryStatusDictionary(nullptr, true);
    Go(eViewId::MENU);
    Go(eViewId::MENU_ALBUM_STILL_AND_MOVIE);
    Play(R"(
        tap tabObjects/buttons3/button
        tap extraPlates/lines/1/header/button
        pass 1
        tap extraPlates/lines/4/memoryPlates0/plateButton
        tap stillBackButton
        tap extraPlates/lines/1/header/button)");
}

// The same without their files
struct LostMemories : MemoryScreen {
    // One movie and one still are left under the same story, so they share a line: memoryPlates0
    // answers with an alert, memoryPlates1 still opens its view.
    LostMemories()
        : MemoryScreen(R"(
              DELETE FROM movie;
              DELETE FROM still;
              INSERT INTO movie (movie_id, story_group_id, story_id, bgm_id) VALUES (999999999, 2001, 2001001, 'bgm_M61');
              INSERT INTO still (still_id, story_group_id, story_id) VALUES (9999, 2001, 2001001);)")
    {
    }
};

TEST_F(LostMemories, LeadBackToTheList)
{
    // Stays empty if nothing is thrown, and then the check at the end fails. The error has to
    // come, and its text has to say that the steps went through first.
    std::string end;
    try {
        Play(R"(
            tap plates/lines/1/memoryPlates0/plateButton
            tap COMMON_ALERT_ONLY/threeRightButton
            pass 2
            tap plates/lines/1/memoryPlates1/plateButton
            tap stillBackButton
            tap plates/lines/1/memoryPlates1/plateButton
            wait stillBackButton
            back
            tap tabObjects/buttons1/button)");
    } catch (const ScriptError& error) {   // the missing files are told
        end = error.what();
    }
    EXPECT_TRUE(end.starts_with("test: every step was done")) << end;
}

TEST(UnitStillClip, ShowsPixelsOfThePicture)
{
    TestGame game;
    Ref<SceneObject> object = SceneObject::Create("picture");
    Texture picture(1280, 720);
    auto clip = object->AddComponent<UnitStillClip>();
    clip->thisTexture = object->AddComponent<UITexture>();
    clip->thisTexture->SetMainTexture(&picture);
    clip->thisTexture->UIWidget::SetSize(200, 100);
    clip->range = {640, 360};
    clip->SetDrawRect();
    // 640 of 1280 and 360 of 720 are half of each side.
    EXPECT_EQ((Rect{0, 0, 0.5f, 0.5f}), clip->thisTexture->UVRect());
    clip->aspect = UITexture::Aspect::BY_WIDTH;
    clip->SetDrawRect();
    // BY_WIDTH keeps the width of the range and takes the height from the shape of the widget: 640
    // * 100 / 200 = 320 instead of the 360 set before.
    EXPECT_EQ((Vector2{640, 320}), clip->range);
    EXPECT_FLOAT_EQ(320.0f / 720, clip->thisTexture->UVRect().height);
}
