#include "TestPlayingGame.h"
#include "data/eSystemId.h"
#include "engine/ui/UISprite.h"
#include "modes/quest/QuestButton.h"
#include "player/TempData.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

#include <gtest/gtest.h>

struct QuestTop : testing::Test, PlayingGame {
    Ref<QuestButton> Find(const char* name) { return world.Find(name)->GetComponent<QuestButton>(); }
};

TEST_F(QuestTop, SaysWhatIsClosedAndWhy)
{
    Go(eViewId::QUEST_TOP);
    EXPECT_TRUE(Find("buttonMainQuest")->Button->IsEnabled());
    Ref<QuestButton> dungeon = Find("buttonDangeonQuest");
    EXPECT_FALSE(dungeon->Button->IsEnabled());
    EXPECT_TRUE(dungeon->Disable->IsActive());
    EXPECT_EQ("This isn't open yet.", dungeon->Label->Text());
    EXPECT_EQ("Coming soon", Find("buttonClanBattle")->Label->Text());
}

TEST_F(QuestTop, OpensALockBeforeThePlayersEyes)
{
    TempData::Instance()->ContentReleaseSystemID = {eSystemId::NORMAL_QUEST, eSystemId::ROOM_1F};
    Go(eViewId::QUEST_TOP);
    Ref<QuestButton> main = Find("buttonMainQuest");
    EXPECT_FALSE(main->Button->IsEnabled());
    EXPECT_TRUE(FramesUntil([&] { return main->Button->IsEnabled(); }));
    EXPECT_FALSE(main->Disable->IsActive());
    EXPECT_TRUE(TempData::Instance()->ContentReleaseSystemID.IsEmpty());
}
