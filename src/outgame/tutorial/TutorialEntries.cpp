// How each tutorial begins, and where it goes on when it was interrupted.
#include "data/GachaDefine.h"
#include "modes/clan_battle/ClanBattleUtil.h"
#include "outgame/tutorial/HardQuestTutorial.h"
#include "outgame/tutorial/TutorialManager.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/QuestMapUtility.h"
#include "ui/screen/ViewDefine.h"
#include "ui/screen/ViewManager.h"

using namespace TutorialDefine;

// END closes the tutorial at once and so runs onEnd before this returns. A step that is neither
// END nor START requests nothing: the scene stays as commonEntryProcess left it, NONE after a
// change of tutorial, or the one already reached when the same tutorial is entered again.
void TutorialManager::Enter(eTutorial tutorial, Step step, Action<> onEnd)
{
    commonEntryProcess(tutorial, std::move(onEnd));
    if (step == Step::END)
        endTutorial();
    else if (step == Step::START)
        requestSceneID = dicTutorialTaskInfo[tutorial].StartScene;
}

void TutorialManager::EnterBlocked(eTutorial tutorial, Step step, Action<> onEnd)
{
    // The block goes up before Enter, because Enter with END runs onEnd at once, and a block set
    // afterwards would overrule what that callback did. For a story scene OpenAdventureDialog
    // lifts it as soon as the dialog is shown.
    SetTutorialBlockObject(true);
    Enter(tutorial, step, std::move(onEnd));
}

void TutorialManager::StartTutorialEntry(TutorialStep step)
{
    // This must come first: it sets currentTutorial, under which TaskOf looks up the scenes below.
    commonEntryProcess(eTutorial::GAME_START, nullptr);
    // Nothing can be touched between the end of this dialog and tutorialFinish, which takes the
    // block off again.
    SetDialogCallbackAction(SceneID::MISSION_ADV_11, Bind(this, &TutorialManager::SetTutorialBlockObject, true));
    auto begin = [this](SceneID scene) {
        requestSceneID = scene;
        TutorialStartViewID = TaskOf(scene).ViewID;
    };
    auto temp = TempData::Instance();
    // HOME holds for the parts that don't go through begin; begin replaces it with the view its
    // scene belongs to.
    TutorialStartViewID = eViewId::HOME;
    switch (step) {
    case TutorialStep::QUEST_1:
        begin(SceneID::QUEST_1_ADV_1);
        break;
    case TutorialStep::EQUIP:
        UserData::Instance()->UserClan = MakeShared<UserClan>();
        temp->SelectedUnitId = TUTORIAL_PARTY_MEMBER_1;
        begin(SceneID::EQUIP_UNIT_DETAIL_ADV_5);
        break;
    case TutorialStep::GACHA:
        UserData::Instance()->UserClan = MakeShared<UserClan>();
        temp->GachaTemp.StartGachaType = GachaDefine::eGachaType::PLATINUM;
        // Here the scene waits for the end of the fade-in instead of the phase in its table. The
        // change is written into the table itself, and it is there before any phase is reported
        // for the scene.
        TaskOf(SceneID::GACHA_TOP_ADV_7).CallPhaseType = eCallPhaseType::VIEW_FADEIN_FINISH;
        begin(SceneID::GACHA_TOP_ADV_7);
        break;
    case TutorialStep::QUEST_2:
        // Set without begin, so that the start view stays HOME and not the view of this scene.
        requestSceneID = SceneID::QUEST_2_GACHA_QUEST;
        TutorialUtility::SettingTutorialGachaUnit();
        break;
    case TutorialStep::MISSION:
        begin(SceneID::MISSION_ADV_9);
        break;
    case TutorialStep::END:
        endTutorial();
        break;
    default:   // the prologue has no scenes here
        break;
    }
}

// NONE counts as END here. Such an entry is over at once, and its callback stores the end step,
// just as it does after the tutorial has been played through.
void TutorialManager::GuildStoryTutorialEntry(Step step)
{
    Enter(eTutorial::GUILD_STORY, step == Step::NONE ? Step::END : step,
          [] { SaveDataManager::Instance()->SetTutorialGuildStoryAlreadyViewingStep(TUTORIAL_END_STEP); });
}

// Like GuildStoryTutorialEntry, NONE is turned into END, but the end is stored in the main story's
// own step.
void TutorialManager::MainStoryTutorialEntry(Step step)
{
    Enter(eTutorial::MAIN_STORY, step == Step::NONE ? Step::END : step,
          [] { SaveDataManager::Instance()->SetTutorialMainStoryAlreadyViewingStep(TUTORIAL_END_STEP); });
}

void TutorialManager::HardQuestTutorialEntry(Step step, Action<> unlockEffectAction)
{
    commonEntryProcess(eTutorial::HARD_QUEST,
                       [] { TutorialUtility::EndTutorialCreateViewStack(eTutorial::HARD_QUEST); });
    // This is why Enter isn't used: the action has to be handed over after commonEntryProcess has
    // made the function and before endTutorial drops it. The cast is unchecked and relies on
    // Create returning a HardQuestTutorial for HARD_QUEST.
    static_cast<HardQuestTutorial&>(*function).SetUnlockEffectAction(std::move(unlockEffectAction));
    if (step == Step::END)
        endTutorial();
    else if (step == Step::START)
        requestSceneID = SceneID::HARD_QUEST_ADV_1;
}

void TutorialManager::DungeonTutorialEntry(DungeonTutorialStep step, eTutorial tutorial, Action<> onEnd)
{
    // Only END and NONE keep their meaning. Whatever other step the dungeon is at becomes START,
    // so the tutorial given begins from its first scene.
    Step common = step == DungeonTutorialStep::END    ? Step::END
                  : step == DungeonTutorialStep::NONE ? Step::NONE
                                                      : Step::START;
    Enter(tutorial, common, std::move(onEnd));
}

void TutorialManager::TowerTutorialEntry(TowerTutorialStep step, Action<> onEnd)
{
    switch (step) {
    case TowerTutorialStep::START_RECOVERY:
        EnterBlocked(eTutorial::TOWER_FIRST_RECOVERY, Step::START, std::move(onEnd));
        break;
    case TowerTutorialStep::START_REACHING:
        EnterBlocked(eTutorial::TOWER_REACHING, Step::START, std::move(onEnd));
        break;
    case TowerTutorialStep::START_EX_RELEASE:
        EnterBlocked(eTutorial::TOWER_EX_RELEASE, Step::START, std::move(onEnd));
        break;
    // Ends whichever tutorial is running, with the callback that was stored when it was entered.
    // The block comes off first, since that callback may set one of its own.
    case TowerTutorialStep::END:
        SetTutorialBlockObject(false);
        endTutorial();
        break;
    // No tutorial is entered for other steps, but the screen is blocked all the same.
    default:
        SetTutorialBlockObject(true);
        break;
    }
}

void TutorialManager::RoomReleaseTutorialEntry(RoomTutorialStep step)
{
    switch (step) {
    case RoomTutorialStep::START_1F:
        Enter(eTutorial::ROOM_RELEASE, Step::START);
        break;
    case RoomTutorialStep::START_2F:
        Enter(eTutorial::ROOM_2F_RELEASE, Step::START);
        break;
    case RoomTutorialStep::START_3F:
        Enter3FTutorial();
        break;
    // Nothing is entered for END; the tutorial that is running is closed with its own callback.
    case RoomTutorialStep::END:
        endTutorial();
        break;
    default:
        break;
    }
}

// It goes on where the player left the room, or the game.
void TutorialManager::Enter3FTutorial()
{
    using enum RoomTutorialStep3F;
    commonEntryProcess(eTutorial::ROOM_3F_RELEASE, nullptr);
    auto save = SaveDataManager::Instance();
    auto keep = [&save](RoomTutorialStep3F step) { save->SetRoomTutorialStep3F(static_cast<int>(step)); };
    auto goOn = [this](SceneID scene, const List<SceneID>& skipped) {
        requestSceneID = scene;
        // progressionNextScene goes through this list once, from front to back, so neighbouring
        // scenes have to stand in it in the order in which they are played.
        listSkipSceneID = skipped;
    };
    const SceneID ADV_1 = SceneID::ROOM_3F_RELEASE_ADV_1, BUTTON = SceneID::ROOM_3F_RELEASE_ROOM_BUTTON,
                  ADV_2 = SceneID::ROOM_3F_RELEASE_ADV_2, ADV_3 = SceneID::ROOM_3F_RELEASE_ADV_3;
    // The step comes from the save data as a plain number. One without a case requests nothing
    // new.
    switch (RoomTutorialStep3F(save->RoomTutorialStep3F())) {
    case NONE:
    case START_SHOW_RELEASE_DIALOG:
    case START_CO_ADV_01:
    case START_ROOM_BUTTON:
        // Remembers that the first part was begun, which decides below whether ADV_2 is still
        // needed.
        IsRoomTutorialStart3F = true;
        goOn(ADV_1, {ADV_2});
        keep(START_CO_ADV_01);
        break;
    case START_ROOM_VIEW:
    case START_CO_ADV_02:
        // With the flag set by the first part it goes straight to ADV_3 and keeps START_CO_ADV_03.
        // Without it, as when only the saved step START_ROOM_VIEW tells of the first part, ADV_2
        // comes first and START_CO_ADV_02 is kept.
        goOn(IsRoomTutorialStart3F ? ADV_3 : ADV_2, {ADV_1, BUTTON});
        keep(IsRoomTutorialStart3F ? START_CO_ADV_03 : START_CO_ADV_02);
        save->Save();
        break;
    case START_ROOM_STORY_ADV_01:
    case START_ROOM_STORY_ADV_02:
        // The saved step is left alone here, so the next entry comes back to this same case.
        goOn(ADV_3, {ADV_1, BUTTON, ADV_2});
        break;
    case START_ROOM_STORY_ADV_03:
    case START_CO_ADV_03:
    case START_3F_BUTTON:
    case START_NE_ADV_01:
    case START_HOW_TO_IMAGE_01:
        goOn(ADV_3, {ADV_1, BUTTON, ADV_2});
        // Steps further on are set back to START_CO_ADV_03, because from ADV_3 on everything is
        // shown again.
        keep(START_CO_ADV_03);
        save->Save();
        break;
    case END:
        endTutorial();
        break;
    }
}

// The callback prepares the map for each part. How far it is, is kept first, so that a part isn't shown twice.
void TutorialManager::WorldMap2TutorialEntry(WorldMap2TutorialStep step, Action<> callback)
{
    using enum WorldMap2TutorialStep;
    // The callback is copied, not moved, because it is needed again below. It is also stored as
    // the end callback, so every way through endTutorial calls it once more.
    commonEntryProcess(eTutorial::WORLD_MAP_02_RELEASE, callback);
    auto keep = [](WorldMap2TutorialStep reached) {
        SaveDataManager::Instance()->SetTutorialStepWorldMap2(static_cast<int>(reached));
    };
    switch (step) {
    case START_ADV_01:
        requestSceneID = SceneID::WORLD_MAP_02_ADV_1;
        SetDialogCallbackAction(requestSceneID, Bind(this, [keep, callback] {
                                    // Left during the callback, the tutorial resumes at the first
                                    // map button; left after it, at the second story. The button
                                    // steps are thus for those who were interrupted.
                                    keep(START_WORLD_MAP_BUTTON_01);
                                    callback();
                                    keep(START_ADV_02);
                                }));
        break;
    case START_WORLD_MAP_BUTTON_01:
        // No scene is requested for a button step. The map is prepared and the next step kept, so
        // the following entry goes one further: BUTTON_01, BUTTON_02, then ADV_02.
        callback();
        keep(START_WORLD_MAP_BUTTON_02);
        break;
    case START_WORLD_MAP_BUTTON_02:
        callback();
        keep(START_ADV_02);
        break;
    case START_ADV_02:
        if (QuestMapUtility::GetWorldMapType(TempData::Instance()->SelectedAreaId) ==
            static_cast<int>(eWorldMapType::WORLD_MAP_2)) {   // he has followed
            callback();
            requestSceneID = SceneID::WORLD_MAP_02_ADV_2;
            SetDialogCallbackAction(requestSceneID, Bind(this, [this, keep] {
                                        // END is kept before endTutorial, because that calls the
                                        // callback, which should find the tutorial finished.
                                        keep(END);
                                        endTutorial();
                                    }));
            break;
        }
        // Whoever has an area of another map selected doesn't see the second story; for him the
        // tutorial counts as done.
        [[fallthrough]];
    case END:
        keep(END);
        [[fallthrough]];
    default:
        endTutorial();
        break;
    }
}

void TutorialManager::Login2DayTutorialEntry(Step step)
{
    Enter(eTutorial::LOGIN_2DAY, step);
    // The table is read under LOGIN_2DAY by name and not through TaskOf: after an entry with END
    // no tutorial is current any more.
    if (viewMgr->CurrentViewId() == eViewId::QUEST_MAP)
        dicTutorialTaskInfo[eTutorial::LOGIN_2DAY].SceneDic[SceneID::LOGIN_2DAY_ADV_2].CallPhaseType =
            eCallPhaseType::VIEW_FADEIN_FINISH;
}

void TutorialManager::ClanReleaseTutorialEntry(Step step)
{
    constexpr int CLAN_TUTORIAL_START_ADV_ID = 210, CLAN_BATTLE_TUTORIAL_START_ADV_ID = 290;
    // The story's number is written on each entry, so none is left over from an earlier one: 290
    // while the clan battle is open, otherwise 210. It has to be there before the scene runs and
    // reads Param.
    dicTutorialTaskInfo[eTutorial::CLAN].SceneDic[SceneID::CLAN_RELEASE_ADV_1].Param =
        ClanBattleUtil::IsClanBattleOpen(true) ? CLAN_BATTLE_TUTORIAL_START_ADV_ID : CLAN_TUTORIAL_START_ADV_ID;
    Enter(eTutorial::CLAN, step);
}

void TutorialManager::CoopReleaseTutorialEntry(CoopTutorialStep step, Action<> onEnd)
{
    SaveDataManager::Instance()->SetTutorialCoopUnExec(true);
    bool isOnTheWay = step == CoopTutorialStep::QUEST_TOP_START;
    // Apart from QUEST_TOP_START the step is taken over by its number, so the numbers of
    // CoopTutorialStep and Step must agree.
    Enter(eTutorial::COOP, isOnTheWay ? Step::START : Step(static_cast<int>(step)), std::move(onEnd));
    if (!isOnTheWay)
        return;
    listSkipSceneID = {SceneID::COOP_RELEASE_QUEST_BUTTON};
    // The next scene can't be started from the dialog's callback itself, since ExecTutorialCommand
    // refuses while a story dialog is in use. As the forced action it runs from
    // progressionNextScene, when the dialog has gone and the next scene is already requested.
    SetDialogCallbackAction(SceneID::COOP_RELEASE_ADV_1, Bind(this, [this] {
                                SetForceTaskAction(
                                    Bind(this, &TutorialManager::ExecTutorialCommand, eCallPhaseType::SPECIFIC));
                            }));
}

void TutorialManager::UnitSkillEnhanceTutorialEntry(Step step)
{
    EnterBlocked(eTutorial::UNIT_SKILL_ENHANCE, step,
                 [] { TutorialUtility::EndTutorialCreateViewStack(eTutorial::UNIT_SKILL_ENHANCE); });
    // After END no tutorial is current, so TaskOf must not be used below.
    if (step == Step::END)
        return;
    TutorialTask& first = TaskOf(SceneID::SKILL_UNIT_ADV_1);
    first.DialogCallback = Bind(this, &TutorialManager::changeViewUnitDetail);
    // An earlier entry may have left SPECIFIC in the table. Without the reset the scene would go
    // on waiting for that phase after the way through the quest map.
    first.ResetCallPhaseType();
    if (viewMgr->CurrentViewId() == first.ViewID)
        first.CallPhaseType = eCallPhaseType::SPECIFIC;
    else
        viewMgr->ChangeView(eViewId::QUEST_MAP);
}

void TutorialManager::changeViewUnitDetail()
{
    TempData::Instance()->SelectedUnitId = TUTORIAL_PARTY_MEMBER_1;
    viewMgr->ChangeView(eViewId::UNIT_DETAIL);
}

void TutorialManager::UnitEquipEnhanceTutorialEntry(Step step)
{
    Enter(eTutorial::UNIT_EQUIP_ENHANCE, step);
    // After END there is no current tutorial whose scene could take the callback.
    if (step != Step::END)
        SetDialogCallbackAction(SceneID::ENHANCE_EQUIP_ADV_2,
                                Bind(this, &TutorialManager::SetTutorialBlockObject, true));
}

// Whoever stands on the tab already needn't be shown the way there.
void TutorialManager::EvolutionTutorialEntry(Step step, bool isEvolutionTab, Action<> onEnd)
{
    Enter(eTutorial::UNIT_EVOLUTION, step, std::move(onEnd));
    if (step == Step::END)
        return;
    Action<> end = Bind(this, &TutorialManager::endTutorial);
    // On the tab already, the tutorial ends after the first story: the dialog sets the forced
    // action, and progressionNextScene runs it instead of starting the next scene. Otherwise an
    // empty callback is set, which removes one that an earlier entry left in the table.
    SetDialogCallbackAction(SceneID::EVOLUTION_ADV_1,
                            isEvolutionTab ? Bind(this, [this, end] { SetForceTaskAction(end); }) : Action<>());
}
