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
        SaveDataManager::Instance()->SetDownloadVoiceAsset(SavedValues::eVoiceAssetDownload::OFF);
        StoryUtility::UpdateAllStoryStatusDictionary(nullptr, true);
        Go(eViewId::MENU);
        SaveDataManager::Instance()->SetNewReadedTipsIdList({});   // there is no server that wants to know
        Go(eViewId::MENU_ALBUM_STILL_AND_MOVIE);
    }
};

TEST_F(MemoryScreen, LeadsBackFromPicturesAndMovies)
{
    Play(R"(
        tap listPanel/tabObjects/buttons1/button
        tap charaSortTabs/buttons1/button
        tap lines/1/memoryPlates0/plateButton
        wait stillBackButton
        back
        tap lines/1/memoryPlates0/plateButton
        tap stillBackButton
        tap listPanel/tabObjects/buttons0/button
        tap lines/1/memoryPlates0/plateButton
        pass 1
        back
        pass 1.5
        tap clickTarget(Clone)
        back
        pass 1
        tap clickTarget(Clone)
        tap STORY_MOVIE_SKIP/twoRightButton
        wait plates
        back)");
    EXPECT_TRUE(FramesUntil([] { return ViewManager::Instance()->CurrentViewId() != eViewId::MENU_ALBUM_STILL_AND_MOVIE; }));
}

// The same without their files
struct LostMemories : MemoryScreen {
    LostMemories()
        : MemoryScreen(R"(
              DELETE FROM movie;
              DELETE FROM still;
              INSERT INTO movie (movie_id, story_group_id, story_id, bgm_id) VALUES (999999999, 2001, 2001001, 'bgm_M61');
              INSERT INTO still (still_id, story_group_id, story_id) VALUES (9998, 2001, 2001001), (9999, 2001, 2001001);)")
    {
    }
};

TEST_F(LostMemories, LeadBackToTheList)
{
    Play(R"(
        tap lines/1/memoryPlates0/plateButton
        pass 2
        tap lines/1/memoryPlates1/plateButton
        tap stillBackButton
        tap lines/1/memoryPlates2/plateButton
        wait stillBackButton
        back
        wait plates)");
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
