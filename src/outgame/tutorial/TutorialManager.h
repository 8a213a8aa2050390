// Leads players through the game, one tutorial at a time, over its ordinary screens.
//
// A tutorial is a chain of scenes (TutorialScenes.inc): a story, an explanation, a button to press, a wait. A scene begins
// when its moment has come on its screen, or right after the one before. Screens know nothing of the scenes but these:
//
//     if (TutorialState::IsLogin2DayTutorial()) ...                                      whether one runs
//     tutorialMgr->SetTutorialButtonInfo({SceneID::MISSION_ALL_RECEVE, allGetButton});   the button that a scene wants
//     tutorialMgr->ExecTutorialCommand(eCallPhaseType::SPECIFIC);                        its moment, where only they know it
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/scene/Routine.h"
#include "outgame/tutorial/TutorialScenes.h"
#include "rules/TutorialState.h"

#include <memory>

class CustomUIButton;
class ParticleSystem;
class SkeletonController;
class TutorialFunctionAbstract;
class UIPanel;
class UISprite;
class UITexture;
enum class eTutorialId : int;

namespace TutorialDefine {

struct TutorialButtonInfo {
    SceneID SceneId;   // in which it is to be pressed
    Ref<CustomUIButton> Button;
    Action<SceneID> ResetFocusAction = nullptr;   // once it is back in its place
    Action<> FocusAction = nullptr;
    bool IsDisabled = false;   // it looks so, and acts by what it does then
    int ButtonCount = 0;       // presses before the one that counts
};

}

class TutorialManager final : public ManagerSingleton<TutorialManager>, private TutorialState {
public:
    using eCallPhaseType = TutorialDefine::eCallPhaseType;
    using eTutorial = TutorialDefine::eTutorial;
    using SceneID = TutorialDefine::SceneID;
    using Step = TutorialDefine::CommonTutorialStep;

    TutorialManager();
    ~TutorialManager();

    bool IsTutorialStartup() const { return requestSceneID != SceneID::NONE; }
    SceneID NextSceneID() const { return requestSceneID; }
    SceneID CurrentSceneID() const { return currentSceneID; }   // the one that began last

    // Each tutorial is entered here. `onEnd` comes when it is over.
    void StartTutorialEntry(TutorialDefine::TutorialStep step);
    void GuildStoryTutorialEntry(Step step);
    void MainStoryTutorialEntry(Step step);
    void TrainingQuestTutorialEntry(Step step) { Enter(eTutorial::TRAINING_QUEST, step); }
    void HardQuestTutorialEntry(Step step, Action<> unlockEffectAction);
    void DungeonTutorialEntry(TutorialDefine::DungeonTutorialStep step, eTutorial tutorial, Action<> onEnd);
    void WorldMap2TutorialEntry(TutorialDefine::WorldMap2TutorialStep step, Action<> callback);
    void RoomReleaseTutorialEntry(TutorialDefine::RoomTutorialStep step);
    void Login2DayTutorialEntry(Step step);
    void ShopFirstTimeTutorialEntry(Step step) { EnterBlocked(eTutorial::SHOP_FIRST_TIME, step); }
    void ShopMemoryPieceCoinTutorialEntry(Step step) { Enter(eTutorial::SHOP_MEMORY_PIECE_COIN, step); }
    void ClanReleaseTutorialEntry(Step step);
    void CoopReleaseTutorialEntry(TutorialDefine::CoopTutorialStep step, Action<> onEnd);
    void ArenaReleaseTutorialEntry(Step step) { Enter(eTutorial::ARENA, step); }
    void GrandArenaReleaseTutorialEntry(Step step) { Enter(eTutorial::GRAND_ARENA, step); }
    void LimitedShopReleaseTutorialEntry(Step step) { Enter(eTutorial::LIMITED_SHOP, step); }
    void ClanBattleFirstTimeTutorialEntry(Step step, eTutorial t, Action<> onEnd) { EnterBlocked(t, step, onEnd); }
    void BirthDayTutorialEntry(Step step, Action<> onEnd) { Enter(eTutorial::BIRTH_DAY_FIRST, step, onEnd); }
    void EventBoxGachaTutorialEntry(Step step) { EnterBlocked(eTutorial::EVENT_BOX_GACHA, step); }
    void UnitSkillEnhanceTutorialEntry(Step step);
    void UnitMemoryPieceTutorialEntry(Step step) { Enter(eTutorial::UNIT_MEMORY_PIECE, step); }
    void UnitEquipEnhanceTutorialEntry(Step step);
    void EvolutionTutorialEntry(Step step, bool isEvolutionTab, Action<> onEnd);
    void TowerTutorialEntry(TutorialDefine::TowerTutorialStep step, Action<> onEnd);
    void UniqueEquipTutorialEntry(Step step, Action<> onEnd) { EnterBlocked(eTutorial::UNIQUE_EQUIP_QUEST, step, onEnd); }

    // Those of story events. The tutorial says whether it belongs to the event's top or to its map.
    void EventBossTimelyReleaseTutorialEntry(Step step, eTutorial t, Action<> onEnd) { Enter(t, step, onEnd); }
    void EventHardUnlockTutorialEntry(Step step, eTutorial t, Action<> onEnd) { Enter(t, step, onEnd); }
    void EventHardBossUnlockTutorialEntry(Step step, eTutorial t, Action<> onEnd) { Enter(t, step, onEnd); }
    void EventSpecialBossAppearGachaResult(Step step, eTutorial t, Action<> onEnd) { Enter(t, step, onEnd); }
    void EventSpecialBossAppearTop(Step step, eTutorial t, Action<> onEnd) { Enter(t, step, onEnd); }
    void EventSpecialBossAppearDetailAdvTop(Step step, eTutorial t, Action<> onEnd) { Enter(t, step, onEnd); }
    void EventQuizClearTutorial(Step step, eTutorial t, Action<> onEnd) { Enter(t, step, onEnd); }
    void EventCustomTutorialMultiMapOpenNewArea(Step step, eTutorial t, Action<> onEnd) { Enter(t, step, onEnd); }
    void EventCustomTutorialPlayADV(Step step, eTutorial t, Action<> onEnd) { Enter(t, step, onEnd); }

    // What happens on the way
    void ExecTutorialCommand(eCallPhaseType phase);   // a moment has come
    void ForceProgressionNextScene() { progressionNextScene(); }
    void EndForciblyTutorial();                       // without its last callback
    void AddEndTutorialCallback(Action<> callback) { endTutorialCallback += callback; }
    void SetForceTaskAction(Action<> action) { ForceTaskAction = std::move(action); }   // once, in place of the next scene
    void SetDialogCallbackAction(SceneID scene, Action<> action) { TaskOf(scene).DialogCallback = std::move(action); }
    void SetWaitTime(eTutorial tutorial, SceneID scene, int seconds)   // before it is entered
    {
        dicTutorialTaskInfo[tutorial].SceneDic[scene].Param = seconds;
    }
    void SetTutorialApiTask(TutorialDefine::eApiTask task, bool isFirst);   // what a screen would have asked the server for

    // What the scenes point at
    void SetTutorialButtonInfo(const TutorialDefine::TutorialButtonInfo& info);
    void SetTutorialButtonInfo(const List<TutorialDefine::TutorialButtonInfo>& infos);
    void SetTutorialObject(SceneID scene, Ref<SceneObject> object);   // lifted over the mask as well
    void SetDepthControllTarget(SceneID scene, Ref<ParticleSystem> particle, int originalDepth);   // raised over it
    void SetDepthControllTarget(SceneID scene, Ref<SkeletonController> figure, int originalDepth);
    void SetTutorialBlockObject(bool isBlocked);   // nobody may touch anything between two scenes
    bool IsUseTutorialBlock() const { return isUseTutorialBlock; }

    // The arrow's picture is downloaded with the tutorial.
    void AttachAtlas(Action<> onFinish);
    bool IsSettedArrowSprite() const;

    // What a scene can do. Each leads on to the next one.
    void OpenAdventureDialog(int storyId, Action<> finishHide);
    void OpenPictureStoryDialog(eTutorialId tutorialId, Action<> finishHide);
    void ChangeViewAction(eViewId view);
    void ButtonMaskSetting();
    void WaitTimeNoInput(int seconds);
    void WaitStoryAdv();
    void OutsideDialogWait();

    // Screens change single tasks, which lasts until the next change.
    Dictionary<eTutorial, TutorialDefine::TutorialTaskInfo> dicTutorialTaskInfo = TutorialDefine::MakeTutorialTasks();

    eViewId TutorialStartViewID{};       // where the first tutorial goes on
    bool IsRoomTutorialStart3F = false;  // the one of the third floor has begun in this run
    int EquipEnhanceTutorialSlotId = -1, EquipEnhanceTutorialUseMaterialCount = -1;   // from one screen to the next
    bool IsIgnoreRemoveAdvVoiceCueSheet = false;   // the next story's voices stay when the screen changes

    void Fields(FieldList& list) override;

private:
    struct Registered {
        Ref<SceneObject> object;
        TutorialDefine::TutorialButtonInfo info;   // its button may be none
    };
    struct Focused {
        Registered registered;
        Ref<SceneObject> parent;
        Vector3 position, scale;
        List<Action<>> handlers = {};   // what its button does by itself
    };
    struct Raised {
        Ref<ParticleSystem> particle = nullptr;   // or a figure
        Ref<SkeletonController> figure = nullptr;
        int originalDepth = 0, originalLayer = 0;
    };

    void onInit() override;
    void onDestroy() override;

    // Flow
    void commonEntryProcess(eTutorial tutorial, Action<> onEnd);
    void Enter(eTutorial tutorial, Step step, Action<> onEnd = nullptr);
    void EnterBlocked(eTutorial tutorial, Step step, Action<> onEnd = nullptr);
    void Enter3FTutorial();
    TutorialDefine::TutorialTask& TaskOf(SceneID scene);
    void callStepExecCommand();
    void progressionNextScene();
    void tutorialFinish();
    void LoadAfterTutorial();
    void endTutorial();
    void changeViewUnitDetail();

    // Focus and waits
    bool CanRegister(SceneID scene) const;
    void AddTo(SceneID scene, const Registered& registered);
    void ShowMask(float alpha);
    void setFocusButton(const Registered& registered);
    void buttonCallbackSwitch(Focused& target);
    void postTutorialUpdate(Ref<CustomUIButton> pressed);
    void resetFocusButton();
    void setDepth();
    void resetDepth();
    static void SetDepthOf(const Raised& target, int depth, int layer);
    void StartWait(Routine wait);
    Routine WaitDialog(eDialogId dialog);
    Routine WaitAnyDialog();
    Routine WaitStoryScreen();
    Routine WaitTime(int seconds);

    Ref<SceneObject> main;   // what is in focus hangs here, before the mask
    Ref<UIPanel> curUIPanel;
    Ref<UITexture> background;
    Ref<SceneObject> arrowObject;
    Ref<UISprite> arrowSprite;

    Shared<TutorialFunctionAbstract> function;
    SceneID requestSceneID = SceneID::NONE;   // the next one, or the one that runs
    SceneID currentSceneID = SceneID::NONE;
    List<SceneID> listSkipSceneID;
    Action<> ForceTaskAction, endTutorialCallback;
    int entryCount = 0;

    Dictionary<SceneID, List<Registered>> dicTutorialObjectInfo;
    Dictionary<SceneID, Raised> dicDepth;
    List<Focused> focused;
    Raised raised;
    int buttonEventCount = 0;
    float usualMaskAlpha = 0;
    bool isUseTutorialBlock = false;
    Routine wait;
};
