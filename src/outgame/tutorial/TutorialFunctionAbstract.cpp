/*
 * Turns a scene of a tutorial into something that happens on the screen. When a tutorial is
 * entered, the object that suits it is made; for each scene it is then given the task from the
 * table and hands it to the manager by its type. It keeps no progress itself: the manager opens
 * the dialog, mask or wait and moves to the next scene afterwards. Buttons of the footer are
 * registered here, just before the mask needs them, while other buttons must have been registered
 * before their scene. The hard quest's tutorial treats its first scene in its own way and leaves
 * the others to the common code.
 */
#include "outgame/tutorial/TutorialFunctionAbstract.h"

#include "outgame/tutorial/EventTutorial.h"
#include "outgame/tutorial/GameStartTutorial.h"
#include "outgame/tutorial/HardQuestTutorial.h"
#include "outgame/tutorial/TutorialDialogDefine.h"
#include "player/SaveDataManager.h"
#include "ui/header/FooterController.h"
#include "ui/screen/ViewManager.h"

// A tutorial without a case gets the base class, which just follows the table. HARD_QUEST must
// keep its own class, since HardQuestTutorialEntry casts to it unchecked.
Shared<TutorialFunctionAbstract> TutorialFunctionAbstract::Create(eTutorial tutorial)
{
    switch (tutorial) {
    case eTutorial::GAME_START:
        return MakeShared<GameStartTutorial>();
    case eTutorial::HARD_QUEST:
        return MakeShared<HardQuestTutorial>();
    case eTutorial::EVENT_BOX_GACHA:
        return MakeShared<EventBoxGachaTutorial>();
    case eTutorial::EVENT_BOSS_TIMELY_APEAR_TOP:
    case eTutorial::EVENT_BOSS_TIMELY_APEAR_MAP:
    case eTutorial::EVENT_HARD_UNLOCK_TUTORIAL_TOP:
    case eTutorial::EVENT_HARD_UNLOCK_TUTORIAL_MAP:
    case eTutorial::EVENT_HARD_BOSS_UNLOCK_TUTORIAL:
    case eTutorial::EVENT_SPECIAL_BOSS_APPEAR_TOP_DETAIL:
    case eTutorial::EVENT_QUIZ_CLEAR_TUTORIAL:
    case eTutorial::EVENT_CUSTOM_TUTORIAL_MULTI_AREA_OPEN_NEW_AREA:
    case eTutorial::EVENT_CUSTOM_TUTORIAL_PLAY_ADV:
        return MakeShared<EventTutorial>();
    default:
        return MakeShared<TutorialFunctionAbstract>();
    }
}

// The way in the footer that is to be tapped, or NONE
static eViewCategory FooterCategoryOf(TutorialDefine::SceneID scene)
{
    using enum TutorialDefine::SceneID;
    switch (scene) {
    case QUEST_1_MYPAGE_QUEST:
    case QUEST_2_GACHA_QUEST:
    case TRAINING_QUEST_FOOTER_QUEST:
    case COOP_RELEASE_QUEST_BUTTON:
    case ARENA_RELEASE_QUEST_BUTTON:
    case GRAND_ARENA_RELEASE_QUEST_BUTTON:
        return eViewCategory::QUEST;
    case QUEST_1_QUEST_MAP_CHARACTER:
        return eViewCategory::UNIT;
    case EQUIP_UNIT_DETAIL_GACHA:
        return eViewCategory::GACHA;
    case GUILD_STORY_FOOTER_STORY:
    case MAIN_STORY_FOOTER_STORY:
        return eViewCategory::STORY;
    case ROOM_RELEASE_ROOM_BUTTON:
    case ROOM_2F_RELEASE_ROOM_BUTTON:
    case ROOM_3F_RELEASE_ROOM_BUTTON:
        return eViewCategory::ROOM;
    case DUNGEON_COIN_GET_HOME_BUTTON:
    case CLAN_RELEASE_HOME_BUTTON:
    case LIMITED_SHOP_RELEASE_HOME_BUTTON:
        return eViewCategory::HOME;
    default:
        // For scenes that answer NONE the mask uses what was registered beforehand. A new scene
        // with a footer button needs a case here, or its button is never looked up.
        return eViewCategory::NONE;
    }
}

void TutorialFunctionAbstract::ExecTutorialAction(SceneID scene, const TutorialTask& task)
{
    using enum TutorialDefine::TutorialType;
    // Param means something else for each type: the story's number, an eTutorialId, an eViewId or
    // seconds, and for BUTTON_MASK the height of the arrow. DialogCallback is used by the two
    // types that open a dialog.
    switch (task.Type) {
    case BUTTON_MASK:
        if (FooterCategoryOf(scene) == eViewCategory::NONE)
            tutorialManager->ButtonMaskSetting();
        else
            getFooterButton(scene);
        break;
    case ADV:
        tutorialManager->OpenAdventureDialog(task.Param, task.DialogCallback);
        break;
    case DIALOG_TUTORIAL:
        tutorialManager->OpenPictureStoryDialog(eTutorialId(task.Param), task.DialogCallback);
        break;
    case DIALOG_WAIT:
        tutorialManager->OutsideDialogWait();
        break;
    case STORY_ADV_WAIT:
        tutorialManager->WaitStoryAdv();
        break;
    case CHANGE_VIEW:
        tutorialManager->ChangeViewAction(eViewId(task.Param));
        break;
    case WAIT_TIME_NO_INPUT:
        tutorialManager->WaitTimeNoInput(task.Param);
        break;
    }
}

// Whoever has gone to his room from the third floor's tutorial doesn't see its first part again.
static void KeepRoomStep()
{
    constexpr int START_ROOM_VIEW = static_cast<int>(TutorialDefine::RoomTutorialStep3F::START_ROOM_VIEW);
    auto save = SaveDataManager::Instance();
    // The step is only ever raised. Someone who is already further, say at START_CO_ADV_03, must
    // not be set back to START_ROOM_VIEW.
    if (!TutorialState::IsRoom3FTutorial() || save->RoomTutorialStep3F() >= START_ROOM_VIEW)
        return;
    save->SetRoomTutorialStep3F(START_ROOM_VIEW);
    save->Save();
}

void TutorialFunctionAbstract::getFooterButton(SceneID scene)
{
    auto tutorials = TutorialManager::Instance();
    Ref<PartsFooterIcon> icon = FooterController::Instance()->GetFloorIconIns(FooterCategoryOf(scene));
    // Registered before the mask is set, because ButtonMaskSetting looks the scene up and goes on
    // to the next one if it finds nothing. The action given here takes the scene, as
    // ResetFocusAction does, and so runs when resetFocusButton puts the icon back.
    tutorials->SetTutorialButtonInfo(
        {scene, icon->CurUIButton(), Bind(icon, [icon](SceneID pressed) {
             icon->UndoUnenableSprite();
             if (pressed == SceneID::ROOM_3F_RELEASE_ROOM_BUTTON)
                 KeepRoomStep();
         })});
    tutorials->ButtonMaskSetting();
}

void HardQuestTutorial::ExecTutorialAction(SceneID scene, const TutorialTask& task)
{
    if (scene == SceneID::HARD_QUEST_ADV_1)
        tutorialManager->OpenAdventureDialog(
            task.Param, Bind(tutorialManager, &TutorialManager::SetForceTaskAction, unlockEffectAction));
    else
        TutorialFunctionAbstract::ExecTutorialAction(scene, task);
}
