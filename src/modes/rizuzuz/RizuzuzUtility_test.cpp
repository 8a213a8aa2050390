#include "TestPlayingGame.h"
#include "data/master/TestMaster.h"
#include "engine/app/ScriptNames.h"
#include "engine/scene/TestWorld.h"
#include "modes/rizuzuz/RizuzuzUtility.h"

#include <gtest/gtest.h>

// The pictures are numbered over both kinds of pages, also when only one is asked for.
TEST(StoryEvents, ExplainThemselvesPageByPage)
{
    using enum RizuzuzDefine::DescriptionType;
    TestWorld world;
    TestMaster(R"(rizuzuz_description
id | event_id | type | description
1  | 10001    | 1    | Fight.
2  | 10001    | 2    | A story.
3  | 10001    | 1    | Win\nboxes.
4  | 10001    | 3    | The last boss.
5  | 10002    | 1    | Another event.
)");
    TempData::CreateInstance()->RizuzuzTemp.SelectedEventId = 10001;
    List<int> pictures;
    List<std::string> texts;
    EXPECT_TRUE(RizuzuzUtility::GetHowToPlayTextArray({HOWTOPLAY}, pictures, texts));
    EXPECT_EQ((List<int>{1, 2}), pictures);
    EXPECT_EQ((List<std::string>{"Fight.", "Win\nboxes."}), texts);
    EXPECT_TRUE(RizuzuzUtility::GetHowToPlayTextArray({SPECIAL_BOSS}, pictures, texts));
    EXPECT_EQ((List<int>{3}), pictures);

    TempData::Instance()->RizuzuzTemp.SelectedEventId = 10003;
    EXPECT_FALSE(RizuzuzUtility::GetHowToPlayTextArray({HOWTOPLAY, SPECIAL_BOSS}, pictures, texts));
    TempData::DeleteInstance();
}

TEST(StoryEvents, AnnounceThemselvesWithAStoryAndThenWithAPicture)
{
    PlayingGame game;
    game.Go(eViewId::HOME);
    TempData::Instance()->RizuzuzTemp.SelectedEventId = 10001;
    auto hasPicture = [] { return ScriptNames::Find("EVENT_TEASER_DETAIL").isScreen; };
    RizuzuzUtility::ExecTeaser();
    EXPECT_TRUE(game.FramesUntil([] { return ViewManager::Instance()->CurrentViewId() == eViewId::STORY_ADVENTURE; }));
    EXPECT_FALSE(hasPicture());
    game.FramesUntil([] { return !ViewManager::Instance()->IsChanging(); });
    game.Go(eViewId::HOME);
    EXPECT_TRUE(game.FramesUntil(hasPicture));

    game.Go(eViewId::MENU);
    RizuzuzUtility::ExecTeaser();
    EXPECT_TRUE(game.FramesUntil(hasPicture));
}
