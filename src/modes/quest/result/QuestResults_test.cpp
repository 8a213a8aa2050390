/*
 * Plays the ends of quests in a running game: the pages after a victory, the rewards, the tips and
 * buttons after a defeat, and the question whether to fight again. The tests change UserData and
 * TempData directly, open the dialog, press buttons by calling their first click handler, and let
 * frames pass until something is true. Win and Lose set up the two outcomes. Every test makes its
 * own PlayingGame, and those with a table of cases make a new one for each case.
 */
#include "TestPlayingGame.h"
#include "battle/TestBattle.h"
#include "core/util/Random.h"
#include "data/LevelInfo.h"
#include "data/UnitParameter.h"
#include "data/UnitUtility.h"
#include "data/eBattleCategory.h"
#include "data/ePartyType.h"
#include "engine/input/BoxCollider.h"
#include "modes/clan_battle/ClanBattleTempData.h"
#include "modes/quest/QuestRequests.h"
#include "modes/quest/QuestResult.h"
#include "modes/quest/result/DefeatTips.h"
#include "modes/quest/result/DialogQuestFailed.h"
#include "modes/quest/result/PartsQuestResultLater.h"
#include "modes/quest/result/PartsQuestResultRewardIcon.h"
#include "modes/quest/result/PartsResultRewardController.h"
#include "modes/quest/result/QuestRetry.h"
#include "outgame/mission/MissionData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

#include <gtest/gtest.h>

// One rises by several levels, one only in his bond, and nothing is told of the third. The server tells of four stars.
static void Win(const List<int>& party)
{
    // All amounts are added to what the player has at this moment, so Win can be called again and
    // again and brings the same gain each time. It needs a party of at least two, whose first and
    // second members get the experience and the bond.
    auto user = UserData::Instance();
    const UnitData& unit = *user->UnitParameterDictionary[party[0]]->UniqueData;
    const UserChara& character = *user->CharaParameterDictionary[UnitUtility::GetCharaId(party[1])];
    const UserInfo& player = *user->UserInfo;
    QuestFinishReceiveParam answer;
    answer.QuestId = 11001001;
    answer.ClearFlag = 4;
    answer.ResultType = 1;
    answer.LevelInfo = MakeShared<LevelInfo>();
    answer.LevelInfo->Team = MakeShared<GaugeInfo>(GaugeInfo{player.TeamLevel, player.TeamExp + 150});
    answer.LevelInfo->Unit = {{unit.UnitLevel, unit.UnitExp + 2000, party[0]}};
    answer.LevelInfo->Love = {{character.LoveLevel, character.CharaLove + 100, 0, character.CharaId}};
    answer.Apply();
}

TEST(DialogQuestResultWin, EndsTheSameWheneverSomebodyTaps)
{
    PlayingGame game;
    auto user = UserData::Instance();
    auto dialogs = DialogManager::Instance();
    List<int> party = user->FindPartyUnitIdArray(ePartyType::QUEST);
    std::string text = "quest 11001001\n";
    for (int place : {0, 1, 2})
        text += "unit " + std::to_string(party[place]) + "\n";
    TestBattle battle(text);
    // Only the result is wanted, so the battle itself is switched off.
    battle.Battle().SetEnabled(false);
    TempData::Instance()->SelectedQuestId = 11001001;

    auto find = [&](eDialogId id) { return dialogs->ObjectOf(id); };
    auto press = [&](eDialogId dialog, const std::string& button) {
        find(dialog)->FindDescendant(button)->GetComponent<CustomUIButton>()->onClick[0]();
    };
    // NEVER lies far beyond the 1200 frames that a page is given, so in that round everything
    // plays to its end without a tap.
    constexpr int NEVER = 100000, REWARDS = 3;   // two for the first clear, and one for its stars
    // The same victory is played once untouched and then with taps from ever later frames on, so
    // that they fall into different parts of the animation. The end has to be the same in all
    // rounds.
    for (int tapFrame : {NEVER, 1, 40, 90, 125, 150, 160, 240}) {
        SCOPED_TRACE(tapFrame);
        // Read anew in each round, since the round before has already added its 100.
        int bond = user->CharaParameterDictionary[UnitUtility::GetCharaId(party[1])]->CharaLove;
        Win(party);
        EXPECT_EQ(bond + 100, user->CharaParameterDictionary[UnitUtility::GetCharaId(party[1])]->CharaLove);
        ShowQuestResult(battle.Battle(), eBattleResult::WIN);
        ASSERT_TRUE(game.FramesUntil([&] { return bool(find(eDialogId::QUEST_RESULT_WIN)); }));
        Ref<SceneObject> page = find(eDialogId::QUEST_RESULT_WIN)->FindDescendant("former");
        auto textOf = [](const Ref<SceneObject>& place, const char* label) {
            return place->FindDescendant(label)->GetComponent<CustomUILabel>()->Text();
        };
        Ref<BoxCollider> touchArea = page->FindDescendant("touchArea")->GetComponent<BoxCollider>();
        int frame = 0;
        // Called once a frame. A level-up dialog is closed first, and frames with it open aren't
        // counted. After tapFrame the area is pressed in every frame in which it is enabled: with
        // 40, from the 41st on. The page is done when the area is disabled, but not in the first
        // two frames, when that needn't mean the end.
        auto isDone = [&] {
            if (find(eDialogId::PLAYER_LEVEL_UP))
                press(eDialogId::PLAYER_LEVEL_UP, "oneButtonWhite");
            else if (++frame > tapFrame && touchArea->IsEnabled())
                press(eDialogId::QUEST_RESULT_WIN, "touchArea");
            return frame > 2 && !touchArea->IsEnabled();
        };
        ASSERT_TRUE(game.FramesUntil(isDone, 1200));
        game.FramesUntil([] { return false; }, 120);   // nothing goes on behind the buttons

        // Compared without regard to order, as the plates needn't stand in the order of the party.
        // A multiset also keeps equal levels apart: two units at 12 must be shown as 12 twice.
        std::multiset<std::string> expected, shown;
        for (int place : {0, 1, 2}) {
            expected.insert(std::to_string(user->UnitParameterDictionary[party[place]]->UniqueData->UnitLevel));
            Ref<SceneObject> plate = page->FindDescendant("place" + std::to_string(place));
            EXPECT_FALSE(plate->FindDescendant("support")->IsActive());
            shown.insert(textOf(plate, "unitLevel"));
        }
        EXPECT_EQ(expected, shown);
        EXPECT_EQ(std::to_string(user->UserInfo->TeamLevel), textOf(page, "teamLvNum"));

        press(eDialogId::QUEST_RESULT_WIN, "nextButton");
        Ref<PartsQuestResultLater> rewards;
        // The second page is looked for anew in every frame, and the condition keeps what it finds
        // for the checks below.
        ASSERT_TRUE(game.FramesUntil([&] {
            rewards = find(eDialogId::QUEST_RESULT_WIN)->GetComponentInChildren<PartsQuestResultLater>();
            return bool(rewards);
        }));
        // The second page has a touch area of its own. The variable is shared with the loop below,
        // which would otherwise watch the one of the former page.
        touchArea = rewards->sceneObject->FindDescendant("touchArea")->GetComponent<BoxCollider>();
        frame = 0;
        ASSERT_TRUE(game.FramesUntil([&] {
            if (++frame > tapFrame && touchArea->IsEnabled())
                touchArea->GetComponent<CustomUIButton>()->onClick[0]();
            return frame > 2 && !touchArea->IsEnabled();
        }, 1200));
        game.FramesUntil([] { return false; }, 120);
        EXPECT_EQ(REWARDS, rewards->sceneObject->GetComponentsInChildren<PartsQuestResultRewardIcon>().Count());
        dialogs->ForceCloseOne(eDialogId::QUEST_RESULT_WIN);
        // Waits until the dialog is really gone, or the next round could find this one and take it
        // for its own.
        game.FramesUntil([&] { return !find(eDialogId::QUEST_RESULT_WIN); });
    }
    ClanBattleTempData::DeleteInstance();
}

// Ten fill a page; the light of a rare one goes with its page.
TEST(PartsResultRewardController, ShowsTheLightOfARareRewardBeforeItsPicture)
{
    PlayingGame game;
    Ref<SceneObject> page = ResourceManager::Instance()->LoadImmediately(eResourceId::PARTS_DIALOG_RESULT_LATER,
                                                                         ViewManager::Instance()->ViewArea());
    auto controller = page->GetComponentInChildren<PartsResultRewardController>();
    PartsResultRewardController::Rewards rewards;
    // Eleven rewards make two pages. The rare ones are the first of all and the eleventh, which
    // stands alone on the second page.
    for (int i = 0; i < 11; i++)
        rewards.drops.Add({101001, eInventoryType::Equip, 1, i == 0 || i == 10});
    controller->Initialize(rewards);
    // Show runs as a routine beside the test, which looks in on it as frames pass.
    controller->StartRoutine(controller->Show());

    // With true the hidden icons are found as well. It is needed here, because Add hides every
    // icon until its turn comes.
    auto rare = page->GetComponentsInChildren<PartsQuestResultRewardIconRare>(true);
    ASSERT_EQ(2, rare.Count());
    auto shines = [&](int i) { return rare[i]->sceneObject->FindDescendant("loopEffect")->IsActive(); };
    // After a few frames the light is on while the picture still has no size.
    game.FramesUntil([] { return false; }, 6);
    EXPECT_TRUE(shines(0));
    EXPECT_EQ(0, rare[0]->sceneObject->FindDescendant("rewardIcon")->LocalScale().x);
    EXPECT_EQ(1, page->GetComponentsInChildren<PartsQuestResultRewardIcon>().Count());   // the next one waits

    // This arrow needs a page to its left and is held back until Show has ended, so its appearance
    // means that the second page is in view and complete.
    Ref<SceneObject> leftArrow = page->FindDescendant("leftArrow");
    ASSERT_TRUE(game.FramesUntil([&] { return leftArrow->IsActive(); }));
    EXPECT_FALSE(shines(0));
    EXPECT_TRUE(shines(1));
    // Back on the first page the lights have to change places again, once the slide is over.
    leftArrow->GetComponent<CustomUIButton>()->onClick[0]();
    game.FramesUntil([] { return false; }, 60);
    EXPECT_TRUE(shines(0));
    EXPECT_FALSE(shines(1));
}

TEST(DefeatTips, SuitWhoeverHasComeThatFar)
{
    PlayingGame game;
    auto user = UserData::Instance();
    constexpr int EQUIPMENT = 2, AFTER_QUEST = 11001002;
    // The least advanced player: without the quest and at level 1 just three tips are left.
    user->QuestMapParameterDictionary.Remove(AFTER_QUEST);
    user->UserInfo->TeamLevel = 1;
    EXPECT_EQ((List{1, 5, 6}), DefeatTips::ThatSuit());

    // To have an entry for the quest isn't enough. The tip about equipment comes with ClearFlg 1,
    // not with the 0 of a new entry.
    user->QuestMapParameterDictionary.Add(AFTER_QUEST, {.QuestId = AFTER_QUEST});
    EXPECT_FALSE(DefeatTips::ThatSuit().Contains(EQUIPMENT));
    user->QuestMapParameterDictionary[AFTER_QUEST].ClearFlg = 1;
    EXPECT_TRUE(DefeatTips::ThatSuit().Contains(EQUIPMENT));

    // From here on the level allows the tip about missions, and the count decides: it is offered
    // at 0 and not at 1.
    user->UserInfo->TeamLevel = 2;
    for (int left : {0, 1}) {
        user->UsualMissionData->DailyChallengeCount = left;
        EXPECT_EQ(left == 0, DefeatTips::ThatSuit().Contains(DefeatTips::MISSION_TIPS_IMAGE_ID));
    }
}

static Ref<SceneObject> Lose(PlayingGame& game)
{
    Dialogs::OpenQuestFailed(eBattleCategory::QUEST, 100101, nullptr);
    Ref<SceneObject> dialog;
    // The condition stores the dialog while looking for it, so the one that ended the wait is
    // returned.
    game.FramesUntil([&] { return (dialog = DialogManager::Instance()->ObjectOf(eDialogId::QUEST_FAILED)) != nullptr; });
    return dialog;
}

TEST(DialogQuestFailed, LeadsBackToWhereTheBattleBegan)
{
    // Where the player came from, what the button then says, and where it leads. The third case
    // shows that the two views can differ: from the details of a story it goes to the quest map.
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
        // The stack is set as if the player had walked there, with the view of the case on top.
        // The same view is noted for the way back after the battle.
        views->ForceChangeViewStack({eViewId::TITLE, eViewId::HOME, from});
        TempData::Instance()->ReturnViewOnRematch = static_cast<int>(from);
        Ref<SceneObject> dialog = Lose(game);
        EXPECT_EQ(label, dialog->FindDescendant("nextButtonLabel")->GetComponent<CustomUILabel>()->Text());
        dialog->FindDescendant("nextButton")->GetComponent<CustomUIButton>()->onClick[0]();
        // Checked straight after the press, while the change of view is still under way. The wait
        // below lets it finish before the game of this case ends.
        EXPECT_EQ(to, views->NextViewId());
        game.FramesUntil([&] { return !views->IsChanging(); }, 3600);
    }
}

TEST(DialogQuestFailed, LeadsToTheMissionsWhenItTellsOfThem)
{
    PlayingGame game;
    game.Go(eViewId::HOME);
    UserData::Instance()->UserInfo->TeamLevel = 2;
    UserData::Instance()->UsualMissionData->DailyChallengeCount = 0;
    // Also guards the loop below, which would run forever if this tip couldn't be drawn.
    ASSERT_TRUE(DefeatTips::ThatSuit().Contains(DefeatTips::MISSION_TIPS_IMAGE_ID));
    // The tip is drawn at random, so the generator is put where the next draw gives the wanted
    // one. The variable before holds the state ahead of the latest draw: if the third one hits,
    // that is the state after the second. Put back, it makes the dialog draw the same tip. This
    // relies on nothing else drawing from the generator in between.
    Random& chance = Random::Global();
    XorShift128Random before = chance.state;
    while (DefeatTips::Choose() != DefeatTips::MISSION_TIPS_IMAGE_ID)
        before = chance.state;
    chance.state = before;

    Ref<SceneObject> dialog = Lose(game);
    EXPECT_EQ("To the Missions", dialog->FindDescendant("unitListButtonLabel")->GetComponent<CustomUILabel>()->Text());
    dialog->FindDescendant("unitListButton")->GetComponent<CustomUIButton>()->onClick[0]();
    auto views = ViewManager::Instance();
    game.FramesUntil([&] { return !views->IsChanging(); }, 3600);
    EXPECT_EQ(eViewId::MISSION, views->CurrentViewId());
}

TEST(QuestRetry, AsksFirstForWhatIsShort)
{
    constexpr int NORMAL = 11001001, HARD = 12001001, TRAINING = 21001001;
    struct Case {
        int questId, stamina, tries;
        eDialogId expected;
    };
    // Enough stamina leads to the confirmation with its list, too little to a text. The hard quest
    // has used up its three tries and gets the text in spite of 100 stamina. Training asks for
    // tries alone: one is enough with no stamina at all, and without any neither of the two
    // dialogs opens.
    for (auto [questId, stamina, tries, expected] :
         {Case{NORMAL, 100, 0, eDialogId::COMMON_SMALL_ITEMLISTING}, Case{NORMAL, 0, 0, eDialogId::COMMON_SMALL_TEXT},
          Case{HARD, 100, 0, eDialogId::COMMON_SMALL_TEXT}, Case{TRAINING, 0, 1, eDialogId::COMMON_SMALL_ITEMLISTING},
          Case{TRAINING, 100, 0, eDialogId::NONE}}) {
        PlayingGame game;
        auto user = UserData::Instance();
        TempData::Instance()->SelectedQuestId = questId;
        user->QuestMapParameterDictionary.Set(questId, {.QuestId = questId, .DailyClearCount = 3});
        user->UserInfo->UserStamina = stamina;
        // Set in every case. For the hard quest itself this replaces the entry made above.
        user->QuestMapParameterDictionary.Set(HARD, {.QuestId = HARD, .ClearFlg = 3, .DailyClearCount = 3});
        // Counted from what has already been used, so exactly the tries of the case are left.
        user->TrainingQuestMaxCountGold = user->TrainingQuestCountGold + tries;
        QuestRetry::Ask();
        for (eDialogId dialog : {eDialogId::COMMON_SMALL_ITEMLISTING, eDialogId::COMMON_SMALL_TEXT})
            EXPECT_EQ(dialog == expected, DialogManager::Instance()->IsUse(dialog)) << questId << " with " << stamina;
    }
}
