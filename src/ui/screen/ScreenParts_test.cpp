// The parts that the screens are made of and move through, without any particular screen.
#include "TestGame.h"
#include "data/master/TestMaster.h"
#include "engine/app/Screen.h"
#include "engine/audio/TestSounds.h"
#include "engine/input/Input.h"
#include "engine/ui/UISprite.h"
#include "player/UserData.h"
#include "resource/AssetManager.h"
#include "resource/EffectManager.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/screen/PartsBackGround.h"
#include "ui/screen/PartsBand.h"
#include "ui/screen/PartsLoadProgressBar.h"
#include "ui/screen/ShuffleTipsData.h"
#include "ui/screen/TweenPatternSetting.h"
#include "ui/screen/UITextureAutoLoader.h"
#include "ui/screen/UITextureFitting.h"
#include "ui/screen/UIThumbnailLoader.h"

#include <gtest/gtest.h>
#include <set>

struct ScreenParts : testing::Test, BootedGame {
    // Some tests change the resolution; the next one has to start from 1280 by 720 again.
    ~ScreenParts() override { Screen::SetResolution(1280, 720, false); }

    // Counts 60 frames to the second, so 0.1 makes 6 frames.
    void Pass(float seconds)
    {
        world.Frames(static_cast<int>(seconds * 60));
    }
    // Stands away from the origin on both axes, so that a slide along x and the return to the old
    // place can both be measured. The sprite is there for its alpha.
    Ref<SceneObject> MakeGroup()
    {
        auto group = SceneObject::Create("group", ViewManager::Instance()->sceneObject);
        group->SetLocalPosition({100, 20, 0});
        group->AddComponent<UISprite>();
        return group;
    }
};

TEST_F(ScreenParts, GroupsWaitHiddenAndSlideToTheirPlace)
{
    auto animations = ViewAnimationManager::Instance();
    using enum ViewAnimationManager::eStartTiming;
    auto group = MakeGroup();
    auto parent = group->Parent();
    group->AddComponent<TweenPatternSetting>()->CreateAndRegisterTweenParam(ON_START_VIEW_SLIDE_IN,
                                                                            eTweenPattern::VIEW_SLIDE_IN_L, true);
    // The group is hidden as soon as it is registered, before anything plays. Without that it
    // would be seen at its place for a moment and then jump away to slide in.
    auto alpha = [&] { return group->GetComponent<UISprite>()->FinalAlpha(); };
    EXPECT_EQ(0, alpha());

    bool hasEnded = false;
    animations->Play(ON_START_VIEW_SLIDE_IN);
    animations->StartRoutine(animations->WaitFinish(Bind(animations, [&] { hasEnded = true; })));
    Pass(0.1f);
    // The group may hang under another parent while it slides, so its world position is taken back
    // into the space of the first one. There x is still on its way to 100, while y stays at 20.
    Vector3 way = parent->ToLocal().Point(group->Position());
    EXPECT_LT(way.x, 100);
    EXPECT_EQ(20, std::round(way.y));
    EXPECT_FALSE(hasEnded);
    Pass(0.5f);
    EXPECT_TRUE(hasEnded);
    EXPECT_EQ(1, alpha());

    animations->DestroySlideInTweenParam(eViewId::HOME);   // from now on it is as if there had been nothing
    EXPECT_EQ(parent, group->Parent());
    EXPECT_NEAR(100, group->LocalPosition().x, 0.01f);
}

TEST_F(ScreenParts, PicturesFitEveryScreen)
{
    auto object = SceneObject::Create("picture", ViewManager::Instance()->sceneObject);
    auto picture = object->AddComponent<UITexture>();
    struct Case {
        int width, height;
        std::pair<int, int> background, still, whole;
        int bands;
    };
    // The sizes are in units, and 900 by 720 counts as 1280 by 1024. The background keeps 4:3 and
    // covers the screen: 1024 * 4 / 3 = 1365. The still keeps 16:9: 1024 * 16 / 9 = 1820, and 1560
    // * 9 / 16 = 877. The whole picture is square, so the screen's height limits it. The bands at
    // 1560 take (1560 - 1280) / 2 = 140 each.
    for (auto [width, height, background, still, whole, bands] : {
             Case{1280, 720, {1280, 960}, {1281, 721}, {720, 720}, 0},
             Case{900, 720, {1365, 1024}, {1820, 1024}, {1024, 1024}, 0},
             Case{960, 720, {1280, 960}, {1706, 960}, {960, 960}, 0},
             Case{1560, 720, {1560, 1170}, {1560, 877}, {720, 720}, 140},
         }) {
        SCOPED_TRACE(width);
        Screen::SetResolution(width, height, false);
        auto size = [&] { return std::pair(picture->Width(), picture->Height()); };
        UITextureFitting::FitBG(*picture);
        EXPECT_EQ(background, size());
        UITextureFitting::FitBGStillUnit(*picture, 30);
        EXPECT_EQ(still, size());
        // Only at 1560 is the still clearly higher than the screen, 877 against 720, and so only
        // there can the offset of 30 move it.
        EXPECT_EQ(width == 1560, object->LocalPosition().y > 29);
        UITextureFitting::FitBGFullPictureView(*picture, 500, 500);
        EXPECT_EQ(whole, size());

        auto band = world.FindComponents<PartsBand>(true)[0];
        band->InitLeftRight();
        band->SetActive(true);
        // At exactly 1280 the bands count as used, though they are 0 wide. On narrower screens
        // SetActive does nothing, and they stay hidden.
        EXPECT_EQ(width >= 1280, band->sceneObject->IsActive());
        if (width >= 1280)
            EXPECT_EQ(bands, band->sceneObject->Find("bandA")->GetComponent<UISprite>()->Width());
    }
}

TEST_F(ScreenParts, BackgroundsFadeOverEachOther)
{
    auto background = ViewManager::Instance()->CurPartsBackGround();
    EXPECT_FALSE(background->LoadBgTextureLoadOnly(eResourceId::BG, 0));   // none is there already
    EXPECT_TRUE(background->LoadBgTextureLoadOnly(eResourceId::BG, 1));
    Ref<UITexture> first = background->CurUITexture();
    // A loaded picture stays invisible until the cross-fade, which takes 0.2 seconds; 0.3 are
    // enough to see its end.
    EXPECT_EQ(0, first->Alpha());
    background->ExecBgCrossFade(1);
    Pass(0.3f);
    EXPECT_EQ(1, first->Alpha());

    EXPECT_FALSE(background->LoadBgTextureLoadOnly(eResourceId::BG, 1));
    EXPECT_TRUE(background->LoadBgTextureLoadOnly(eResourceId::BG, 2));
    // The second picture goes into another buffer, so the first can still be watched: half faded
    // after 0.1 seconds, and gone after 0.3.
    EXPECT_NE(first, background->CurUITexture());
    background->ExecBgCrossFade(2);
    Pass(0.1f);
    EXPECT_GT(first->Alpha(), 0);
    EXPECT_LT(first->Alpha(), 1);
    Pass(0.2f);
    EXPECT_EQ(0, first->Alpha());
    EXPECT_EQ(1, background->CurUITexture()->Alpha());
}

TEST_F(ScreenParts, PicturesOfPlatesComeAsSoonAsTheyAreLoaded)
{
    auto picture = SceneObject::Create("picture", ViewManager::Instance()->sceneObject)->AddComponent<UITexture>();
    UITextureAutoLoader loader(picture, eResourceId::WHITE_TEX);
    // Load returns true only if the picture is there at once. The first call has to wait for the
    // file, and the same call later finds it loaded.
    EXPECT_FALSE(loader.Load(0));
    EXPECT_FALSE(picture->MainTexture());
    Pass(0.1f);
    EXPECT_TRUE(picture->MainTexture());
    EXPECT_TRUE(loader.Load(0));

    // The request for -1 comes while 1 is still loading. The last request counts, so the picture
    // must stay empty when 1 arrives.
    EXPECT_FALSE(loader.Load(1));
    loader.Load(-1);   // the plate shows nothing by now
    Pass(0.1f);
    EXPECT_FALSE(picture->MainTexture());
}

TEST_F(ScreenParts, ThumbnailsComeAsSoonAsTheyAreLoadedButNeverAfterTheirDialogHasClosed)
{
    auto picture = SceneObject::Create("picture", ViewManager::Instance()->sceneObject)->AddComponent<UITexture>();
    auto resources = ResourceManager::Instance();
    // Answers whether the picture was there right after the call, without a frame in between.
    auto open = [&](UIThumbnailLoader& loader, int id, bool isRectSetting) {
        loader.Setup(eResourceId::WHITE_TEX, picture, id, -1, isRectSetting, true);
        loader.DownloadAndLoadAndDisplay();
        return static_cast<bool>(picture->MainTexture());
    };
    UIThumbnailLoader first, second;
    EXPECT_FALSE(open(first, 1, false));
    Pass(0.1f);
    EXPECT_TRUE(picture->MainTexture());
    EXPECT_NE(200, picture->Width());
    // The file of id 1 is loaded by now, so the second loader shows it at once. Only this one asks
    // for the rectangle, which sets the size to 200 by 120 and moves the picture; the first left
    // the width alone.
    EXPECT_TRUE(open(second, 1, true));
    EXPECT_EQ(std::pair(200, 120), std::pair(picture->Width(), picture->Height()));
    EXPECT_EQ(Vector3(0, 15, 0), picture->sceneObject->LocalPosition());
    second.DestroyAtClose();
    EXPECT_FALSE(picture->MainTexture());
    EXPECT_FALSE(resources->Get(eResourceId::WHITE_TEX, 1));

    // Closed while the file is on its way: the load still ends and the resource is there, but it
    // must not reach the picture any more.
    EXPECT_FALSE(open(first, 2, true));
    first.DestroyAtClose();
    Pass(0.1f);
    EXPECT_TRUE(resources->Get(eResourceId::WHITE_TEX, 2));
    EXPECT_FALSE(picture->MainTexture());

    // The other order: the picture is gone before the load ends, and closing afterwards still has
    // to release the resource.
    EXPECT_FALSE(open(first, 3, true));
    picture->sceneObject->Destroy();   // the whole dialog may go first
    Pass(0.1f);
    first.DestroyAtClose();
    EXPECT_FALSE(resources->Get(eResourceId::WHITE_TEX, 3));
}

TEST_F(ScreenParts, AFingerSparklesOnceUntilItIsLifted)
{
    auto playing = [&] {
        int count = 0;
        for (const auto& effect : world.FindComponents<EffectObject>())
            count += effect->IsPlay();
        return count;
    };
    // Input is shared between tests, so it is reset before and after; a finger left down would
    // carry over into the next one.
    Input::Reset();
    world.onInput = &Input::BeginFrame;
    Input::FingerDown(0, {300, 300});
    Pass(0.1f);
    EXPECT_EQ(2, playing());   // the tap and the trail
    // A second finger adds no effects while the first is down, so the count stays at 2.
    Input::FingerDown(1, {500, 300});
    Pass(0.1f);
    EXPECT_EQ(2, playing());
    Input::FingerUp(0, {300, 300});
    Pass(2);
    EXPECT_EQ(0, playing());   // also while the other finger stays
    Input::Reset();
}

TEST_F(ScreenParts, MusicOfTheJukeboxGoesOnWhereItWasInterrupted)
{
    auto database = std::make_unique<DBProxy>();
    database->OpenWritable(":memory:");
    // The row ties music 5001 to the cue "one", and the player's choice below ties HOME to 5001.
    // Both are needed before the jukebox can find the sheet written into the cache.
    MasterPacker(*database).AddText("music_content\nmusic_id | sheet_id | cue_id | ...\n5001 | one | one\n", "music");
    MasterDataManager::Instance()->Initialize(std::move(database));
    auto assets = Toolbox::AssetManager;
    std::filesystem::create_directories(folder.path + "/b");
    TestSheet::Write(assets->BuildAssetLocalCachePathPreinSupported("b/one.acb"),
                     assets->BuildAssetLocalCachePathPreinSupported("b/one.awb"),
                     {{{.name = "one", .bus = "BGM", .loopEnd = 480000, .isStreamed = true}, 10.1f, 480}});
    auto choice = MakeShared<MusicIdData>();
    choice->bgmKey = eBGMKey::HOME;
    choice->musicId = 5001;
    UserData::CreateInstance()->JukeboxDataDic.Set(eBGMKey::HOME, choice);

    auto views = ViewManager::Instance();
    views->PlayBgmJukebox(eBGMKey::HOME);
    EXPECT_EQ("one", views->NowAudioPlayBack.CueName);
    EXPECT_LT(views->NowAudioPlayBack.Time(), 500);
    Pass(2.5f);
    views->StopBgm();
    Pass(1);
    views->PlayBgmJukebox(eBGMKey::HOME);
    // Time is in milliseconds. After 2.5 seconds of play it should go on near 2500, and 2000
    // leaves some room; a start from the beginning would give less than 500, as in the first
    // check.
    EXPECT_GE(views->NowAudioPlayBack.Time(), 2000);
    // The user data is a single instance, and later tests shouldn't find this one's choice.
    UserData::DeleteInstance();
}

TEST(LoadingTips, ComeOnceEachBeforeAnyComesAgain)
{
    TestWorld world;
    auto master = TestMaster("tips\nid | value | tips_index | title\n1 | 1 | 1 | a\n2 | 1 | 2 | b\n3 | 1 | 3 | c\n"
                             "4 | 1 | 4 | d\n5 | 1 | 5 | e\n6 | 1 | 6 | f\n7 | 1 | 7 | g\n8 | 1 | 8 | h");
    ShuffleTipsData tips;
    std::set<int> shown;
    // Eight draws from eight tips. The set drops repeated ids, so a size of 6 allows two repeats.
    for (int i = 0; i < 8; i++)
        shown.insert(tips.Choose(*master->masterTips)->id);
    EXPECT_GE(shown.size(), 6);   // those of five covers ago may come back
}

TEST(LoadingBar, TakesAboutASecondForShow)
{
    for (bool isLocal : {true, false}) {
        float percent = 0, seconds = 0;
        // Adds up the steps in hundredths of a second: 10/30 + 30/42 + 40/84 + 20/36 is about 2.08
        // seconds. A local network doubles each speed, which halves that to 1.04. The tolerance
        // takes in the overshoot at the limits.
        for (; percent < 100; seconds += 0.01f)
            percent += PartsLoadProgressBar::DummyPercentPerSecond(percent, isLocal) * 0.01f;
        EXPECT_NEAR(isLocal ? 1.05f : 2.08f, seconds, 0.05f);
    }
}
