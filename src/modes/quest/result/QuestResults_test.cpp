#include "TestPlayingGame.h"
#include "data/eBattleCategory.h"
#include "modes/quest/result/DefeatTips.h"
#include "modes/quest/result/DialogQuestFailed.h"
#include "modes/quest/result/QuestRetry.h"
#include "outgame/mission/MissionData.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

#include <gtest/gtest.h>

TEST(DefeatTips, SuitWhoeverHasComeThatFar)
{
    PlayingGame game;
    auto user = UserData::Instance();
    constexpr int EQUIPMENT = 2, AFTER_QUEST = 11001002;
    user->QuestMapParameterDictionary.Remove(AFTER_QUEST);
    user->UserInfo->TeamLevel = 1;
    EXPECT_EQ((List{1, 5, 6}), DefeatTips::ThatSuit());

    user->QuestMapParameterDictionary.Add(AFTER_QUEST, {.QuestId = AFTER_QUEST});
    EXPECT_FALSE(DefeatTips::ThatSuit().Contains(EQUIPMENT));
    user->QuestMapParameterDictionary[AFTER_QUEST].ClearFlg = 1;
    EXPECT_TRUE(DefeatTips::ThatSuit().Contains(EQUIPMENT));

    user->UserInfo->TeamLevel = 2;
    for (int left : {0, 1}) {
        user->UsualMissionData->DailyChallengeCount = left;
        EXPECT_EQ(left == 0, DefeatTips::ThatSuit().Contains(DefeatTips::MISSION_TIPS_IMAGE_ID));
    }
}

TEST(DialogQuestFailed, LeadsBackToWhereTheBattleBegan)
{
    struct Case {
        eViewId from;
        const char* label;
        eViewId to;
    };
    for (auto [from, label, to] : {Case{eViewId::QUEST_MAP, "To the Main Quest", eViewId::QUEST_MAP},
                                   Case{eViewId::UNIT_TOP, "To the Quests", eViewId::UNIT_TOP},
                                   Case{eViewId::STORY_MAIN_DETAIL, "To the Main Quest", eViewId::QUEST_MAP}}) {
        PlayingGame game;
        game.Go(eViewId::HOME);
        auto views = ViewManager::Instance();
        views->ForceChangeViewStack({eViewId::TITLE, eViewId::HOME, from});
        TempData::Instance()->ReturnViewOnRematch = static_cast<int>(from);
        Dialogs::OpenQuestFailed(eBattleCategory::QUEST, 100101, nullptr);
        auto isThere = [] { return DialogManager::Instance()->ObjectOf(eDialogId::QUEST_FAILED) != nullptr; };
        ASSERT_TRUE(game.FramesUntil(isThere));
        Ref<SceneObject> dialog = DialogManager::Instance()->ObjectOf(eDialogId::QUEST_FAILED);
        EXPECT_EQ(label, dialog->FindDescendant("nextButtonLabel")->GetComponent<CustomUILabel>()->Text());
        dialog->FindDescendant("nextButton")->GetComponent<CustomUIButton>()->onClick[0]();
        EXPECT_EQ(to, views->NextViewId());
        game.FramesUntil([&] { return !views->IsChanging(); }, 3600);
    }
}

TEST(QuestRetry, AsksFirstForWhatIsShort)
{
    constexpr int NORMAL = 11001001, HARD = 12001001;
    struct Case {
        int questId, stamina;
        eDialogId expected;
    };
    for (auto [questId, stamina, expected] :
         {Case{NORMAL, 100, eDialogId::COMMON_SMALL_ITEMLISTING}, Case{NORMAL, 0, eDialogId::COMMON_SMALL_TEXT},
          Case{HARD, 100, eDialogId::COMMON_SMALL_TEXT}}) {
        PlayingGame game;
        TempData::Instance()->SelectedQuestId = questId;
        UserData::Instance()->UserInfo->UserStamina = stamina;
        QuestRetry::Ask();
        EXPECT_TRUE(DialogManager::Instance()->IsUse(expected)) << questId << " with " << stamina;
    }
}
