/*
 * Steps a small world frame by frame and checks what callers of the manager see: which callbacks
 * come, when and in what order, and how players are sized, faded and removed. Callbacks leave
 * letters in one string, so order and repetition both show. The frame counts rest on 60 frames and
 * 30 pictures a second. The last two tests go past the manager, to the framework's widget player
 * and to the subtitles.
 */
#include "sound/movie/MovieManager.h"

#include "RegisterAll.h"
#include "core/Toolbox.h"
#include "engine/app/Application.h"
#include "engine/input/BoxCollider.h"
#include "engine/movie/TestMovie.h"
#include "engine/scene/Template.h"
#include "engine/scene/TestWorld.h"
#include "engine/ui/UITexture.h"
#include "resource/AssetManager.h"
#include "sound/movie/SubtitleManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

#include <gtest/gtest.h>

using enum eMovieType;
using PlayEndType = MovieManager::PlayEndType;

namespace {
// A world with the movie managers, and a folder that downloaded movies lie in.
struct MovieTest : testing::Test, TestMovies, TestWorld {
    MovieTest()
    {
        RegisterAll();
        Application::SetDataFolder(path);
        std::filesystem::create_directories(path + "/m/t");
        // The framework's managers get a frame of their own first, since the game's manager takes
        // its files and players from them.
        auto framework = SceneObject::Create("framework");
        framework->AddComponent<AssetManager>();
        layer = framework->AddComponent<Quendo::MovieManager>();
        Frames(1);
        manager = SceneObject::Create("game")->AddComponent<MovieManager>();
        manager->CreateInstance();
        manager->CacheManagerInstance();
        manager->Init();
    }
    ~MovieTest() override { Toolbox::Clear(); }

    // Where a download of this name lies.
    std::string Make(const std::string& name, int pictures, MovieWriter::Format format = {.width = 64, .height = 48})
    {
        // The manager looks for the release name, not the plain one. The default of 64 by 48 is a
        // 4:3 picture, on which sizes expected below depend.
        return TestMovies::Make(AssetManager::AssetNameToCryptAtRelease(name), pictures, format);
    }

    // Notes each call of a callback.
    Action<> Note(char letter)
    {
        return Bind(manager, [this, letter] { calls += letter; });
    }

    Ref<MovieManager> manager;
    // Its players are reached by number; {1} is the first one a test creates.
    Ref<Quendo::MovieManager> layer;
    std::string calls;
};
}

TEST_F(MovieTest, FindsFilesByTypeIdAndIndex)
{
    struct Case {
        eMovieType type;
        int64_t id, index;
        const char* name;
    };
    // Numbers are padded as their type demands: STORY writes 1000101 in nine digits, EVENT appends
    // index 1 to 10012 as 01, and the name of VIEW_TITLE carries neither.
    for (const Case& c :
         {Case{CHARACTER, 100101, 1, "character_100101_000001"}, Case{STORY, 1000101, 0, "t/story_001000101"},
          Case{EVENT, 10012, 1, "t/event_1001201"}, Case{VIEW_TITLE, 0, 0, "view_title_h264"},
          Case{NEWCHARACTER_INTRODUCTION, 1001, 3, "t/new_character_100103"}})
        EXPECT_EQ(c.name, MovieManager::GetMovieFileName(c.type, c.id, c.index));
    EXPECT_FALSE(manager->IsExist(CUT_IN, 5));
    Make("m/cutin_000005.usm", 1);
    EXPECT_TRUE(manager->IsExist(CUT_IN, 5));
    EXPECT_TRUE(manager->IsExist(VIEW_TITLE, 0)) << "the program's own movies are made when it is built";
}

TEST_F(MovieTest, TellsWhenAMovieIsLoadedAndWhenItEnds)
{
    Make("m/view_quest.usm", 30);
    manager->Load(VIEW_QUEST, 0, false, Note('l'));
    EXPECT_EQ("", calls);
    Frames(2);
    EXPECT_EQ("l", calls);
    EXPECT_EQ(Vector2(1280, 720), manager->GetScreenSize(VIEW_QUEST, 0));
    Ref<SceneObject> player = manager->sceneObject->Child(0);
    EXPECT_EQ(0, player->LocalScale().x);

    manager->Play(VIEW_QUEST, 0, Note('e'));
    EXPECT_TRUE(manager->IsPlay(VIEW_QUEST, 0));
    EXPECT_EQ(1, player->LocalScale().x);
    // The 4:3 picture keeps the height of 720 and gets 720 / 0.75 = 960 in width.
    EXPECT_EQ(Vector2(960, 720), manager->GetScreenSize(VIEW_QUEST, 0)) << "it isn't stretched";
    // Thirty pictures last about 60 frames, so the end must fall between frame 55 and frame 62.
    Frames(55);
    EXPECT_EQ("l", calls);
    Frames(7);
    EXPECT_EQ("le", calls);
    EXPECT_FALSE(player) << "the player goes with its end";
    EXPECT_EQ(0, manager->GetScreenSize(VIEW_QUEST, 0).x);
}

// Screens wait for these callbacks, so an unreadable movie must not keep one back, nor send it twice.
TEST_F(MovieTest, EndsUnreadableMoviesToo)
{
    Write("m/vote_00100.usm", "no movie");
    for (PlayEndType end : {PlayEndType::Pause, PlayEndType::Stop, PlayEndType::Destroy})
        for (bool isPreparing : {true, false})
            for (int id : {1, 2}) {   // the second one is missing
                calls.clear();
                manager->Load(VOTE_TOP, id, false, Note('l'), false, isPreparing);
                Frames(2);
                EXPECT_EQ("l", calls);
                manager->PlayFadeIn(VOTE_TOP, id, eMoviePlayType::NORMAL, Note('s'), Note('e'), nullptr, end);
                // Even a failed movie reports nothing before the call returns; start and end come
                // from a later frame.
                EXPECT_EQ("l", calls);
                Frames(10);
                EXPECT_EQ("lse", calls);
                EXPECT_EQ(end != PlayEndType::Destroy,
                          layer->GetPlayerTransform({1}) || manager->GetScreenSize(VOTE_TOP, id).x > 0);
                manager->Clear();
            }
}

TEST_F(MovieTest, StillTakesTapsWhereALoopingMovieIsMissing)
{
    manager->Load(VIEW_STORY, 0, false, Note('l'));
    Frames(2);
    // Looping keeps the failed movie's end back: PlayTask goes on without reporting it, so no e
    // appears and the player stays to carry the button.
    manager->SetLoop(VIEW_STORY, 0, true);
    manager->SetOnClickCallback(Note('t'));
    manager->Play(VIEW_STORY, 0, Note('e'));
    Frames(10);
    auto button = manager->sceneObject->GetComponentInChildren<CustomUIButton>();
    ASSERT_TRUE(button);
    EXPECT_EQ(5000, button->CurBoxCollider()->size.x * button->sceneObject->LossyScale().x);
    button->OnClick();
    Frames(1);
    EXPECT_EQ("lt", calls);
}

TEST_F(MovieTest, SkipsAnIntroWithoutLosingThePlayer)
{
    Make("m/character_000007_000001.usm", 30);
    Make("m/character_000007_000002.usm", 10);
    manager->LoadRepeatMovie(CHARACTER, 7, 1, 2, Note('l'));
    Frames(2);
    manager->Play(CHARACTER, 7, Note('e'));
    Frames(20);
    EXPECT_TRUE(manager->IsPlayingIntroSection(CHARACTER, 7));
    manager->SkipToRepeatSection(CHARACTER, 7);
    // The repeated file lasts about 20 frames, so 100 frames cover several rounds; neither the
    // skip nor a round may report an end or destroy the player.
    Frames(100);
    EXPECT_FALSE(manager->IsPlayingIntroSection(CHARACTER, 7));
    EXPECT_TRUE(manager->IsPlay(CHARACTER, 7));
    EXPECT_EQ("l", calls);
    // Without a fade the callback comes before Stop returns; the player itself needs another frame
    // to go.
    manager->Stop(CHARACTER, 7, 0, Note('s'));
    EXPECT_EQ("ls", calls);
    Frames(1);
    EXPECT_FALSE(manager->IsPlay());
}

TEST_F(MovieTest, TreatsAMovieWithoutAPlayerAsAFailedOne)
{
    // Twelve movies are more than there are players, yet each load reports once.
    for (int id = 0; id < 12; id++) {
        Make("m/" + MovieManager::GetMovieFileName(CUT_IN, id) + ".usm", 3);
        calls.clear();
        manager->Load(CUT_IN, id, false, Note('l'));
        Frames(2);
        EXPECT_EQ("l", calls);
    }
    manager->Play(CUT_IN, 11, eMoviePlayType::CUT_IN, Note('e'));
    // Three pictures would take about six frames, so an end within three shows that nothing was
    // played.
    Frames(3);
    EXPECT_EQ("le", calls);
    manager->Clear();
    manager->Load(CUT_IN, 11);
    Frames(2);
    manager->Play(CUT_IN, 11, eMoviePlayType::CUT_IN);
    EXPECT_TRUE(manager->IsPlay(CUT_IN, 11));
}

TEST_F(MovieTest, ReportsACutInsEndWhenItsFadeStarts)
{
    Make("m/cutin_000001.usm", 30);
    manager->Load(CUT_IN, 1);
    Frames(2);
    manager->Play(CUT_IN, 1, eMoviePlayType::CUT_IN, Note('e'), PlayEndType::Destroy, 0.5f, 0.25f);
    Frames(29);
    EXPECT_EQ("", calls);
    Frames(10);
    EXPECT_EQ("e", calls);
    // The fade starts at 0.5 s, or frame 30. Frame 39 is 0.65 s, so 0.15 of its 0.25 s are over,
    // and the scale is 0.6 of the way from 1 to 2.
    EXPECT_NEAR(1.6f, manager->sceneObject->LocalScale().x, 0.15f);
    Frames(10);
    EXPECT_EQ("e", calls);
    // The manager's own object grows, and its children with it, so its scale must be back at 1 for
    // the next movie.
    EXPECT_EQ(1, manager->sceneObject->LocalScale().x);
    EXPECT_EQ(0, manager->sceneObject->ChildCount());
}

TEST_F(MovieTest, ShowsACutInInFullEachTime)
{
    Make("m/cutin_000001.usm", 30);
    manager->Load(CUT_IN, 1);
    Frames(2);
    // The movie lasts 1 s: a fade of 0.25 s is over at 0.75 s, one of 0.5 s ends with it. Stop
    // keeps the player, so each round replays it without loading, and what the last fade changed
    // must have been reset.
    for (float fade : {0.25f, 0.25f, 0.5f, 0.5f}) {   // which is over before the movie, or with it
        manager->Play(CUT_IN, 1, eMoviePlayType::CUT_IN, nullptr, PlayEndType::Stop, 0.5f, fade);
        Frames(20);
        EXPECT_EQ(1, layer->GetShaderParam({1}, "_Value")) << fade;
        EXPECT_EQ(1, manager->sceneObject->LocalScale().x) << fade;
        Frames(60);
        EXPECT_FALSE(manager->IsPlay());
    }
}

TEST_F(MovieTest, FadesOutBeforeItStops)
{
    Make("m/view_story.usm", 30);
    manager->Load(VIEW_STORY, 0);
    Frames(2);
    manager->PlayFadeIn(VIEW_STORY, 0, eMoviePlayType::NORMAL, Note('s'), nullptr, Note('f'), PlayEndType::Destroy,
                        0.25f, 0.5f);
    manager->SetLoop(VIEW_STORY, 0, true);
    Frames(17);
    EXPECT_EQ("sf", calls);
    EXPECT_EQ(1, layer->GetShaderParam({1}, "_Value"));
    EXPECT_EQ(0.5f, layer->GetShaderParam({1}, "_UVOffset"));
    manager->Stop(VIEW_STORY, 0, 0.5f, Note('x'));
    // This is half of the 30 frames that fading out takes; the callback waits for the rest.
    Frames(15);
    EXPECT_NEAR(0.5f, layer->GetShaderParam({1}, "_Value"), 0.05f);
    EXPECT_EQ("sf", calls);
    Frames(20);
    EXPECT_EQ("sfx", calls);
}

TEST_F(MovieTest, FitsOrFillsARectangleInAWidget)
{
    auto parent = SceneObject::Create("parent");
    auto player = layer->CreateMoviePlayer(Quendo::MoviePlayerType::ForUI, parent);
    auto image = parent->GetComponentInChildren<UITexture>();
    std::string file = Make("wide", 5, {.width = 64, .height = 36});
    struct Case {
        bool isPanScan;
        Vector2 size;
        Rect part;
    };
    // Filling 400 by 300 with a 16:9 picture makes it 533 wide, of which 400, or 0.75, is seen,
    // with 0.125 cut off on either side. Fitting keeps the whole picture and lowers the height to
    // 225.
    for (const Case& c : {Case{true, {400, 300}, {0.125f, 0, 0.75f, 1}}, Case{false, {400, 225}, {0, 0, 1, 1}}}) {
        layer->AdjustScreenSize(player, {400, 300}, c.isPanScan);
        parent->GetComponentInChildren<MoviePlayerBase>()->Load(file, nullptr);
        layer->SetPlayEndType(player, PlayEndType::Stop);
        layer->Play(player, nullptr, nullptr);
        Frames(3);
        EXPECT_EQ(c.size, layer->GetScreenSize(player));
        EXPECT_EQ(c.part, image->UVRect());
        layer->Stop(player);
    }
}

TEST_F(MovieTest, SubtitlesFollowTheTimeOfTheirMovie)
{
    auto original =
        Template::Parse("Subtitle", "Subtitle\n    .SubtitleManager\n    subTitleLabel\n        .CustomUILabel\n");
    auto object = SceneObject::Instantiate(*original);
    auto subtitles = object->GetComponent<SubtitleManager>();
    auto label = object->GetComponentInChildren<CustomUILabel>();
    SubtitleData data;
    // A record has a start, an end and a text. C has the end 0 and so stays until D starts at 8; a
    // record counts from its very start.
    data.recordList = {{1, 3, "A"}, {3.5f, 5, "B"}, {6, 0, "C"}, {8, 9, "D"}};
    subtitles->Initialize(&data);
    struct Case {
        float time;
        const char* text;
    };
    for (auto [time, text] : {Case{0.5f, ""}, Case{1.2f, "A"}, Case{3.2f, ""}, Case{4, "B"}, Case{5.5f, ""},
                              Case{7.9f, "C"}, Case{8, "D"}, Case{9.5f, ""}}) {
        subtitles->UpdateTime(time);
        EXPECT_EQ(text, label->Text()) << time;
    }
}
