/*
 * Plays through several screens at a fixed game time and counts the visible campaign icons in the
 * header, then taps one. Later checks build on the state that earlier ones leave behind, so their
 * order matters.
 */
#include "TestPlayingGame.h"
#include "core/time/DateTime.h"
#include "data/QuestDefine.h"
#include "engine/app/ScriptNames.h"
#include "player/SaveDataManager.h"
#include "ui/header/HeaderController.h"
#include "ui/widget/CustomUIButton.h"

#include <gtest/gtest.h>

TEST(CampaignIcons, TellWhatCountsOnTheScreen)
{
    PlayingGame game;
    // Which campaigns are open depends on the clock, so the expected counts hold only for this
    // moment.
    UserData::Instance()->TimeData.Set(DateTime(2018, 4, 2, 14, 0, 0).unixTime);
    auto count = [&](eViewId view) {
        game.Go(view);
        int shown = 0;
        for (const char* slot : {"slots0", "slots1", "slots2"})
            shown += HeaderController::Instance()->sceneObject->FindDescendant(slot)->FindDescendant("button")->IsActive();
        return shown;
    };
    // The clan screen is not among those that CountsOn lists, so nothing may show.
    EXPECT_EQ(0, count(eViewId::CLAN_TOP));
    EXPECT_EQ(3, count(eViewId::QUEST_MAP));
    TempData::Instance()->ViewQuestMapStartId = QuestDefine::HARD_FIRST_QUEST_ID;
    EXPECT_EQ(0, count(eViewId::QUEST_MAP));

    SaveDataManager::Instance()->SetTutorialQuestSpecial(true);   // or its explanation comes first
    // The pack ends an hour from now; its icon is the one expected next, and so sits in slot 0.
    UserData::Instance()->TrainingQuestPackEndUnixTime = UserData::Instance()->NowUnixTime() + 3600;
    EXPECT_EQ(1, count(eViewId::QUEST_SPECIAL));
    ScriptNames::Find("slots0/button").object->GetComponent<CustomUIButton>()->OnClick();
    EXPECT_TRUE(game.FramesUntil([] { return ScriptNames::Find("CONTENT_RELEASE_SMALL").isScreen; }));
}
