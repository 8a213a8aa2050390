#include "outgame/album/memory/ViewMemoryList.h"

#include "TestPlayingGame.h"
#include "core/text/TextId.h"
#include "engine/render/Texture.h"
#include "outgame/album/memory/UnitStillClip.h"
#include "player/SaveDataManager.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/StoryUtility.h"
#include "ui/screen/ViewManager.h"

#include <gtest/gtest.h>

struct MemoryScreen : testing::Test, PlayingGame {
    explicit MemoryScreen(const std::string& changes = "") : PlayingGame(changes)
    {
        Application::Connect(world);
        SaveDataManager::Instance()->SetReadedTipsIdList({1, 2, 3, 4, 5, 6});
        UserData::Instance()->ViewingStoryIdList.Add(1002002);
        StoryUtility::UpdateAllStoryStatusDictionary(nullptr, true);
        Go(eViewId::MENU);
        SaveDataManager::Instance()->SetNewReadedTipsIdList({});   // there is no server that wants to know
        Go(eViewId::MENU_ALBUM_STILL_AND_MOVIE);
    }
};

TEST_F(MemoryScreen, LeadsBackFromPicturesAndComics)
{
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

// The same without their files
struct LostMemories : MemoryScreen {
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
    EXPECT_EQ((Rect{0, 0, 0.5f, 0.5f}), clip->thisTexture->UVRect());
    clip->aspect = UITexture::Aspect::BY_WIDTH;
    clip->SetDrawRect();
    EXPECT_EQ((Vector2{640, 320}), clip->range);
    EXPECT_FLOAT_EQ(320.0f / 720, clip->thisTexture->UVRect().height);
}
