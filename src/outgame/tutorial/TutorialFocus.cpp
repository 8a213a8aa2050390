// How the tutorials point at something: a dark mask over the screen, on it only the button that is wanted now, with an
// arrow. And what they wait for between two scenes.
#include "engine/input/BoxCollider.h"
#include "engine/particle/ParticleSystem.h"
#include "engine/render/Atlas.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "engine/ui/input/Handlers.h"
#include "outgame/tutorial/TutorialDialogs.h"
#include "outgame/tutorial/TutorialManager.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "skeleton/SkeletonController.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"

using TutorialDefine::TutorialButtonInfo;

void TutorialManager::onInit()
{
    // Read before anything is shown, because ShowMask overwrites the alpha; WaitTime makes the
    // mask almost invisible, and ButtonMaskSetting needs the usual value back.
    usualMaskAlpha = background->GetColor().a;
    // From here on the screens report their phases to ExecTutorialCommand, which starts the scene
    // that waits for one.
    viewMgr->TellTutorial = Bind(this, &TutorialManager::ExecTutorialCommand);
}

void TutorialManager::AttachAtlas(Action<> onFinish)
{
    // If what was loaded is no Atlas, the cast gives null and IsSettedArrowSprite goes on
    // answering false.
    resourceMgr->AddLoadResourceId(eResourceId::UI_ATLAS_TUTORIAL, Bind(this, [this](const Ref<Object>& atlas) {
                                       arrowSprite->SetAtlas(dynamic_cast<Atlas*>(atlas.Get()));
                                   }));
    resourceMgr->RegistCommonAsset(eResourceId::UI_ATLAS_TUTORIAL);
    resourceMgr->StartLoad(std::move(onFinish));
}

bool TutorialManager::IsSettedArrowSprite() const { return static_cast<bool>(arrowSprite->GetAtlas()); }

void TutorialManager::SetTutorialBlockObject(bool isBlocked)
{
    isUseTutorialBlock = isBlocked;
    blockLayerMgr->SetBlockTutorial(isBlocked);
}

// For this tutorial, and not over yet
bool TutorialManager::CanRegister(SceneID scene) const
{
    auto* tutorial = dicTutorialTaskInfo.TryGet(currentTutorial);
    // Relies on the scenes being numbered in the order they are played. The scene running now is
    // still accepted, which getFooterButton needs: it registers its button while its own scene is
    // being carried out.
    return tutorial && tutorial->SceneDic.ContainsKey(scene) && scene >= currentSceneID;
}

void TutorialManager::SetTutorialButtonInfo(const TutorialButtonInfo& info)
{
    if (!info.Button || !CanRegister(info.SceneId))
        return;
    AddTo(info.SceneId, {info.Button->sceneObject, info});
    // buttonCallbackSwitch turns the collider on again when the scene comes, and endTutorial does
    // so for buttons whose scene never came.
    info.Button->SetCollider(false);   // until it is its turn
}

void TutorialManager::SetTutorialButtonInfo(const List<TutorialButtonInfo>& infos)
{
    for (const TutorialButtonInfo& info : infos)
        SetTutorialButtonInfo(info);
}

void TutorialManager::SetTutorialObject(SceneID scene, Ref<SceneObject> object)
{
    // Without a button the object is only lifted in front of the mask: it gets no arrow, and no
    // press on it is waited for.
    if (CanRegister(scene))
        AddTo(scene, {object, {scene, nullptr}});
}

void TutorialManager::AddTo(SceneID scene, const Registered& registered)
{
    if (!dicTutorialObjectInfo.ContainsKey(scene))
        dicTutorialObjectInfo.Add(scene, {});
    // A scene may have several objects, and all of them are shown together. The same one
    // registered twice would also be focused twice.
    dicTutorialObjectInfo[scene].Add(registered);
}

void TutorialManager::SetDepthControllTarget(SceneID scene, Ref<ParticleSystem> particle, int originalDepth)
{
    // Set replaces, so there is one such target for a scene, the last one given. Its layer is
    // noted now, its depth comes from the caller, and both are put back by resetDepth.
    if (CanRegister(scene))
        dicDepth.Set(scene, {particle, nullptr, originalDepth, particle->sceneObject->layer});
}

void TutorialManager::SetDepthControllTarget(SceneID scene, Ref<SkeletonController> figure, int originalDepth)
{
    if (CanRegister(scene))
        dicDepth.Set(scene, {nullptr, figure, originalDepth, figure->sceneObject->layer});
}

void TutorialManager::ShowMask(float alpha)
{
    Color color = background->GetColor();
    color.a = alpha;
    background->SetColor(color);
    background->SetActive(true);
}

void TutorialManager::ButtonMaskSetting()
{
    const List<Registered>* wanted = dicTutorialObjectInfo.TryGet(requestSceneID);
    if (!wanted) {   // behind a mask without a button nobody could go on
        progressionNextScene();
        return;
    }
    setDepth();
    ShowMask(usualMaskAlpha);
    // Goes through a copy, because a FocusAction may register more objects or end the tutorial,
    // which changes the list in the dictionary.
    for (const Registered& registered : List(*wanted))
        if (registered.object)
            setFocusButton(registered);
}

void TutorialManager::setFocusButton(const Registered& registered)
{
    constexpr float IN_FRONT = -10;
    SceneObject& object = *registered.object;
    // Parent, place and scale are noted before the object is moved; resetFocusButton has no other
    // source for them.
    focused.Add({registered, object.Parent(), object.LocalPosition(), object.LocalScale()});
    hasFocusButton = true;
    object.SetParentWithChangeLayer(main, true);
    object.SetLocalPosition(object.LocalPosition() + Vector3{0, 0, IN_FRONT});
    // The entry in the list is handed over, not a copy, because the button's own handlers are put
    // away in it.
    buttonCallbackSwitch(focused[focused.Count() - 1]);
    registered.info.FocusAction();
}

static List<Action<>>& HandlersOf(const TutorialButtonInfo& info)
{
    // A disabled button reports its taps through another list, so the one that will really be
    // called has to be exchanged.
    return info.IsDisabled ? info.Button->onDisabledClick : info.Button->onClick;
}

// Its handlers run as ever, and then the tutorial goes on.
void TutorialManager::buttonCallbackSwitch(Focused& target)
{
    const Ref<CustomUIButton>& button = target.registered.info.Button;
    // A button without any handler is shown, but it gets no arrow and its collider stays off.
    if (!button || (button->onClick.IsEmpty() && button->onDisabledClick.IsEmpty()))
        return;
    button->SetCollider(true);
    // The button's handlers move into the Focused entry, and postTutorialUpdate, now alone in the
    // list, calls them from there.
    target.handlers = std::exchange(HandlersOf(target.registered.info),
                                    {Bind(this, &TutorialManager::postTutorialUpdate, button)});

    // The arrow has another parent than the button, so the middle of the collider goes through
    // world space into the arrow's. For a BUTTON_MASK scene Param is the height above it: with 80
    // the arrow stands 80 over the middle.
    Vector3 middle = button->sceneObject->ToWorld().Point(button->CurBoxCollider()->center);
    Vector3 place = arrowObject->Parent()->ToLocal().Point(middle);
    float above = static_cast<float>(TaskOf(requestSceneID).Param);
    arrowObject->SetLocalPosition({place.x, place.y + above, arrowObject->LocalPosition().z});
    arrowObject->SetActive(true);
}

void TutorialManager::postTutorialUpdate(Ref<CustomUIButton> pressed)
{
    const Focused* target = nullptr;
    for (const Focused& one : focused)
        if (one.registered.info.Button == pressed)
            target = &one;
    if (!target)
        return;
    // All that is needed is copied before the handlers run. They may change the screen or end the
    // tutorial, which empties focused and leaves target pointing at nothing.
    int entry = entryCount, count = target->registered.info.ButtonCount;
    SceneID scene = requestSceneID;
    List<Action<>> handlers = target->handlers;
    RunHandlers(handlers);
    // The scene alone wouldn't show that the same tutorial was entered anew at the same place;
    // entryCount does.
    if (entry != entryCount || scene != requestSceneID)   // they have led on by themselves
        return;
    // ButtonCount is the number of presses beyond the first. With 0 the first press leads on; with
    // 2 the presses compare 0, 1 and 2, and the third leads on.
    if (buttonEventCount++ >= count)
        progressionNextScene();
}

// Puts everything back into its place.
void TutorialManager::resetFocusButton()
{
    hasFocusButton = false;
    // The list is emptied before anything is put back, so a ResetFocusAction that leads here again
    // finds nothing to restore twice.
    for (const Focused& one : std::exchange(focused, {})) {
        const auto& [object, info] = one.registered;
        if (!object)
            continue;
        if (!one.parent) {   // its screen has gone
            object->Destroy();
            continue;
        }
        if (!one.handlers.IsEmpty())
            HandlersOf(info) = one.handlers;
        // The parent comes first, since position and scale were noted relative to it.
        object->SetParentWithChangeLayer(one.parent, true);
        object->SetLocalPosition(one.position);
        object->SetLocalScale(one.scale);
        info.ResetFocusAction(info.SceneId);
    }
    buttonEventCount = 0;
    resetDepth();
    background->SetActive(false);
    arrowObject->SetActive(false);
}

void TutorialManager::setDepth()
{
    // The target is raised just above the tutorial's panel: with the panel at 100 it gets 101.
    // Scenes without one leave raised empty.
    if (const Raised* target = dicDepth.TryGet(requestSceneID)) {
        raised = *target;
        SetDepthOf(raised, curUIPanel->Depth() + 1, sceneObject->layer);
    }
}

void TutorialManager::resetDepth()
{
    // With nothing raised SetDepthOf does nothing, so this may be called at any time, also twice.
    SetDepthOf(raised, raised.originalDepth, raised.originalLayer);
    raised = {};
}

void TutorialManager::SetDepthOf(const Raised& target, int depth, int layer)
{
    if (target.particle) {
        target.particle->SetSortingOrder(depth);
        target.particle->sceneObject->ChangeChildObjectLayer(layer);
    } else if (target.figure) {
        target.figure->SetDepth(depth);
        target.figure->sceneObject->ChangeChildObjectLayer(layer);
    }
}

void TutorialManager::OpenAdventureDialog(int storyId, Action<> finishHide)
{
    setDepth();
    // Blocks only until the dialog is shown, when its callback lifts it. The way to the next scene
    // is the wait below, not finishHide.
    SetTutorialBlockObject(true);
    Dialogs::OpenTutorialAdventure(storyId, std::move(finishHide),
                                   Bind(this, &TutorialManager::SetTutorialBlockObject, false), true);
    StartWait(WaitDialog(eDialogId::TUTORIAL_ADVENTURE));
}

void TutorialManager::OpenPictureStoryDialog(eTutorialId tutorialId, Action<> finishHide)
{
    setDepth();
    // For a tutorial without pages no dialog opens and finishHide isn't called; the wait then
    // finds nothing in use and goes on.
    Dialogs::OpenTutorial(tutorialId, std::move(finishHide));
    StartWait(WaitDialog(eDialogId::TUTORIAL));
}

void TutorialManager::ChangeViewAction(eViewId view)
{
    setDepth();
    viewMgr->ChangeView(view);
    // Doesn't wait for the new view. The next scene is requested now, and unless it starts by
    // itself it begins when its view reports the right phase.
    progressionNextScene();
}

void TutorialManager::WaitTimeNoInput(int seconds) { StartWait(WaitTime(seconds)); }
void TutorialManager::WaitStoryAdv() { StartWait(WaitStoryScreen()); }

void TutorialManager::OutsideDialogWait()
{
    setDepth();
    StartWait(WaitAnyDialog());
}

void TutorialManager::StartWait(Routine next)
{
    // There is one wait at a time. Two would each call progressionNextScene, and a scene would be
    // passed over.
    StopRoutine(wait);
    wait = next;
    StartRoutine(next);
}

Routine TutorialManager::WaitDialog(eDialogId dialog)
{
    while (dialogMgr->IsUse(dialog))
        co_await NextFrame();
    // This stays the last step of a wait, because it may end the tutorial or start another wait,
    // and both stop this routine.
    progressionNextScene();
}

Routine TutorialManager::WaitAnyDialog()
{
    // Waits for dialogs that others have opened; if none is open now, the scene is over.
    while (dialogMgr->IsOpen())
        co_await NextFrame();
    progressionNextScene();
}

Routine TutorialManager::WaitStoryScreen()
{
    // First until the story screen has come, then until it has gone. Without the first round the
    // scene would be over before the story had begun.
    for (bool isThere : {true, false})
        while ((viewMgr->CurrentViewId() == eViewId::STORY_ADVENTURE) != isThere)
            co_await NextFrame();
    progressionNextScene();
}

// The mask can't be seen, but nothing behind it can be touched.
Routine TutorialManager::WaitTime(int seconds)
{
    constexpr float INVISIBLE = 0.01f;
    setDepth();
    ShowMask(INVISIBLE);
    co_await Seconds(static_cast<float>(seconds));
    background->SetActive(false);
    progressionNextScene();
}
