/*
 * Opens, stacks and closes dialogs, reusing closed ones from a pool per id. Open picks or loads a
 * dialog, gives it a depth, a dark filter and a place on the stack, which is sorted by depth so
 * that its last entry is the top. Closing reports back through OnCloseStart, which takes the
 * dialog off the stack and lowers the depth of its level. The one super front dialog lives outside
 * pools and stack, so most queries treat it apart. A count of blurring dialogs decides when the
 * screen blur comes and goes.
 */
#include "ui/dialog/DialogManager.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "engine/ui/tween/TweenAlpha.h"
#include "engine/ui/tween/TweenScale.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/TowerUtility.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogBase.h"
#include "ui/dialog/PartsDialogDarkFilter.h"
#include "ui/effect/BlurOptimized.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/FadeUtil.h"
#include "ui/widget/TouchManager.h"

FIELDS(DialogManager, Optional(blurOptimized), inTweenScale, outTweenScale, inTweenAlpha, outTweenAlpha)

static constexpr int FIRST_DEPTHS[] = {9500, 29000, 30000};   // by eDialogDepthLevel
// Made ahead in onInit; SelectFilter adds more when all are in use.
static constexpr int CACHE_FILTER_NUM = 5;

void DialogManager::onInit()
{
    Clear();
    cacheFilterList.Clear();
    for (int i = 0; i < CACHE_FILTER_NUM; i++)
        AddFilter();
}

Ref<DialogBase> DialogManager::Open(eDialogId id, eDialogDepthLevel level)
{
    // A reference into the array, so the reset and the increase below both act on the stored depth
    // of this level.
    int& depth = currentDialogDepthLevelArray[static_cast<int>(level)];
    if (dialogStackList.IsEmpty())
        clearDepthLevel();
    // Taken before the increase, so that OnCloseStart can go back to it. On an empty stack the
    // first MIN dialog gets 9500. If a FRONT dialog follows while that one is open, it gets 29000
    // plus the usual range, as no dialog of its level is there yet.
    int depthBelow = depth;
    if (!dialogStackList.IsEmpty())
        depth += RangeOfTop(level);

    Ref<DialogBase> dialog = selectDialog(id, level);
    dialog->depthLevel = level;
    dialog->depthBelow = depthBelow;
    dialog->SetDepth(depth);
    // A greater depth also means a smaller z: 9500 gives -950.
    dialog->sceneObject->SetLocalPosZ(-0.1f * static_cast<float>(depth));
    dialog->sceneObject->SetLocalScale({1, 1, 1});
    dialog->isForceBlur = useBlurDialogCount > 0;
    dialog->SetActive(true);
    dialog->SetupOpen(SelectFilter());

    if (level != eDialogDepthLevel::SUPER_FRONT) {
        dialogStackList.Add(dialog);
        // Opening order is not enough: a MIN dialog opened after a FRONT one must still lie below
        // it, and Last() must go on giving the FRONT one.
        dialogStackList.Sort([](const Ref<DialogBase>& a, const Ref<DialogBase>& b) { return a->Depth() < b->Depth(); });
        viewMgr->NotifyDialogOpen(CountVisibleDialog());
    }
    return dialog;
}

// An inactive dialog still in process is not free, so it is not reused before it is done.
static bool IsFree(const DialogBase& dialog) { return !dialog.sceneObject->IsActiveSelf() && !dialog.IsProcess(); }
static bool IsBusy(const DialogBase& dialog) { return !IsFree(dialog); }

// At the super front level the existing instance is returned whatever id is asked for. At other
// levels a free dialog of the same id is preferred, and a template is loaded only when there is
// none.
Ref<DialogBase> DialogManager::selectDialog(eDialogId id, eDialogDepthLevel level)
{
    if (level == eDialogDepthLevel::SUPER_FRONT && superFrontInstance)
        return superFrontInstance;
    if (const auto* pool = dataDic.TryGet(id); pool && level != eDialogDepthLevel::SUPER_FRONT)
        for (const auto& dialog : *pool)
            if (IsFree(*dialog))
                return dialog;
    return Entry(id, resourceMgr->LoadImmediately(DialogDefine::ResourceOf(id), sceneObject), level);
}

// A super front dialog gets neither the close callbacks nor a place in a pool, so EachDialog
// passes it by and Clear does not destroy it.
Ref<DialogBase> DialogManager::Entry(eDialogId id, Ref<SceneObject> object, eDialogDepthLevel level)
{
    Ref<DialogBase> dialog = object ? object->GetComponent<DialogBase>() : nullptr;
    // Covers both a failed load and a template without a DialogBase component.
    if (!dialog)
        throw std::runtime_error("the template of the dialog '" + NameOf(id) + "' is missing, or has no dialog class");
    if (level == eDialogDepthLevel::SUPER_FRONT) {
        superFrontInstance = dialog;
        superFrontId = id;
        return dialog;
    }
    dialog->callbackCloseStart = Bind(this, &DialogManager::OnCloseStart);
    dialog->callbackCloseFinish = Bind(this, &DialogManager::OnCloseFinish);
    if (!dataDic.ContainsKey(id))
        dataDic.Add(id, {});
    dataDic[id].Add(dialog);
    return dialog;
}

void DialogManager::OnCloseStart(DialogBase* dialog)
{
    // A dialog that is no longer on the stack is ignored, so a second report cannot lower the
    // depth again.
    if (!dialogStackList.Remove(dialog))
        return;
    int level = static_cast<int>(dialog->DepthLevel());
    int& depth = currentDialogDepthLevelArray[level];
    // Only the highest dialog of a level lowers its depth; when a lower one closes first, the one
    // above keeps its place.
    if (dialog->Depth() >= depth && depth > FIRST_DEPTHS[level])
        depth = dialog->depthBelow;
    viewMgr->NotifyDialogStartHide(CountVisibleDialog());
}

void DialogManager::OnCloseFinish() { viewMgr->NotifyDialogClose(CountVisibleDialog()); }

void DialogManager::clearDepthLevel()
{
    std::copy(std::begin(FIRST_DEPTHS), std::end(FIRST_DEPTHS), currentDialogDepthLevelArray);
}

// The usual range also serves when no open dialog has the current depth. With three dialogs open,
// closing the second and then the third brings the depth back to that of the second, which is
// gone.
int DialogManager::RangeOfTop(eDialogDepthLevel level) const
{
    int depth = currentDialogDepthLevelArray[static_cast<int>(level)];
    for (const Ref<DialogBase>& dialog : dialogStackList)
        if (dialog->depthLevel == level && dialog->Depth() == depth)
            return dialog->DepthRange();
    return DialogBase::USUAL_DEPTH_RANGE;
}

Ref<PartsDialogDarkFilter> DialogManager::SelectFilter()
{
    for (const auto& filter : cacheFilterList)
        if (!filter->sceneObject->IsActiveSelf())
            return filter;
    return AddFilter();
}

Ref<PartsDialogDarkFilter> DialogManager::AddFilter()
{
    auto filter = resourceMgr->InstantiateAndGetComponent<PartsDialogDarkFilter>(eResourceId::PARTS_DIALOG_DARK_FILTER,
                                                                                 sceneObject);
    // Inactive means free to SelectFilter, so a new filter must start that way.
    filter->SetActive(false);
    cacheFilterList.Add(filter);
    return filter;
}

// Returns true whenever the stack has a dialog, even if it stays open. Force overrides a dialog's
// refusal of the back key, but not a running process.
bool DialogManager::CloseOne(bool isForced)
{
    if (dialogStackList.IsEmpty())
        return false;
    Ref<DialogBase> top = dialogStackList.Last();
    if (!top->IsProcess() && (top->IsCloseBackKey() || isForced))
        top->Hide();
    return true;
}

void DialogManager::CloseAll()
{
    // The count is taken once, so the loop ends even when a dialog in process stays on top.
    for (int i = CountVisibleDialog(); i > 0; i--)
        CloseOne(true);
}

// The super front dialog comes first, as it is not on the stack. Unlike CloseOne this calls
// OnBackKey, so a dialog can answer in its own way. The result is true even when the top dialog is
// busy or refuses the key.
bool DialogManager::CloseBackKey()
{
    if (IsUseSuperFront() && superFrontInstance->IsCloseBackKey()) {
        superFrontInstance->OnBackKey();
        soundMgr->PlaySe(eSE::SYS_CANCEL);
        return true;
    }
    if (dialogStackList.IsEmpty())
        return false;
    Ref<DialogBase> top = dialogStackList.Last();
    if (!top->IsProcess() && top->IsCloseBackKey()) {
        top->OnBackKey();
        soundMgr->PlaySe(eSE::SYS_CANCEL);
    }
    return true;
}

// Hides the first busy dialog in the order of the pool, which need not be the topmost, and does
// not wait for a running process.
bool DialogManager::ForceCloseOne(eDialogId id)
{
    const auto* pool = dataDic.TryGet(id);
    if (dialogStackList.IsEmpty() || !pool)
        return false;
    for (const auto& dialog : *pool)
        if (IsBusy(*dialog)) {
            dialog->Hide();
            return true;
        }
    return false;
}

void DialogManager::ForceCloseOne()
{
    if (!dialogStackList.IsEmpty())
        dialogStackList.Last()->Hide();
}

bool DialogManager::IsProcess() const { return !dialogStackList.IsEmpty() && dialogStackList.Last()->IsProcess(); }

// Looks at all pooled dialogs and the super front one, while IsProcess asks only the top of the
// stack.
bool DialogManager::IsAnyProcess() const
{
    bool isAny = superFrontInstance && superFrontInstance->IsProcess();
    EachDialog([&](DialogBase& dialog) { isAny |= dialog.IsProcess(); });
    return isAny;
}

// Leaves out the super front dialog, for which there is IsUseSuperFront.
bool DialogManager::IsOpen() const
{
    bool isOpen = false;
    EachDialog([&](DialogBase& dialog) { isOpen |= IsBusy(dialog); });
    return isOpen;
}

bool DialogManager::IsUse(eDialogId id) const
{
    if (const auto* pool = dataDic.TryGet(id))
        for (const auto& dialog : *pool)
            if (IsBusy(*dialog))
                return true;
    return false;
}

// Gives only a dialog that is active and not in process, so the result is null while it is still
// opening or closing.
Ref<SceneObject> DialogManager::ObjectOf(eDialogId id) const
{
    auto isThere = [](const Ref<DialogBase>& dialog) { return dialog && IsBusy(*dialog) && !dialog->IsProcess(); };
    // The super front dialog is in no pool, so its id is kept apart for this comparison.
    if (id == superFrontId && isThere(superFrontInstance))
        return superFrontInstance->sceneObject;
    if (const auto* pool = dataDic.TryGet(id))
        for (const auto& dialog : *pool)
            if (isThere(dialog))
                return dialog->sceneObject;
    return nullptr;
}

bool DialogManager::IsUseSuperFront() const { return superFrontInstance && IsBusy(*superFrontInstance); }

bool DialogManager::IsTopFront(const DialogBase& dialog) const
{
    return !dialogStackList.IsEmpty() && dialogStackList.Last().Get() == &dialog;
}

// Walks the pools directly, so a visitor must not add or remove entries. Clear therefore destroys
// the dialogs first and empties the pools afterwards.
void DialogManager::EachDialog(const std::function<void(DialogBase&)>& visit) const
{
    for (const auto& [id, pool] : dataDic)
        for (const auto& dialog : pool)
            if (dialog)
                visit(*dialog);
}

// Keeps dialogs that are on the stack and ask to outlive a view change. If there are none, Clear
// resets everything; otherwise the depths stay as they are, because the survivors still stand on
// them.
void DialogManager::ClearForViewChange()
{
    auto survives = [this](const Ref<DialogBase>& dialog) {
        return dialogStackList.Contains(dialog) && dialog->IsIgnoreDestroyViewChange();
    };
    bool anySurvives = false;
    for (const auto& dialog : dialogStackList)
        anySurvives |= survives(dialog);
    if (!anySurvives) {
        Clear();
        return;
    }
    // Runs backwards, since RemoveAt shifts the later entries down.
    for (auto& [id, pool] : dataDic)
        for (int i = pool.Count() - 1; i >= 0; i--) {
            Ref<DialogBase> dialog = pool[i];
            if (survives(dialog))
                continue;
            dialogStackList.Remove(dialog);
            // The flag is cleared as it is read, so a dialog leaves the blur count at most once.
            if (std::exchange(dialog->isBlurCounted, false))
                useBlurDialogCount--;
            dialog->Destroy();
            pool.RemoveAt(i);
        }
}

void DialogManager::Clear()
{
    EachDialog([](DialogBase& dialog) { dialog.Destroy(); });
    dataDic.Clear();
    dialogStackList.Clear();
    useBlurDialogCount = 0;
    if (superFrontInstance)   // it stays, and would be taken off the count again
        superFrontInstance->isBlurCounted = false;
    clearDepthLevel();
    // The fade has to stop before the blur is switched off, or it would go on changing it.
    StopRoutine(blurRoutine);
    if (blurOptimized)
        blurOptimized->SetEnabled(false);
}

// This and the three methods below also reach closed dialogs waiting in their pools, but not the
// super front one.
void DialogManager::NotifyChangeUserGameCurrency()
{
    EachDialog([](DialogBase& dialog) { dialog.NotifyChangeUserGameCurrency(); });
}
void DialogManager::NotifyChangeTeamLevel()
{
    EachDialog([](DialogBase& dialog) { dialog.NotifyChangeTeamLevel(); });
}
void DialogManager::NotifyChangeStamina()
{
    EachDialog([](DialogBase& dialog) { dialog.NotifyChangeStamina(); });
}
void DialogManager::NotifyChangeJewel()
{
    EachDialog([](DialogBase& dialog) { dialog.NotifyChangeJewel(); });
}

void DialogManager::StopVoice()
{
    constexpr float STOP_VOICE_FADE_TIME = 0.5f;
    if (soundMgr->IsPlayVoice())
        soundMgr->StopVoice(STOP_VOICE_FADE_TIME);
}

bool DialogManager::isUnavailableDialog() const { return IsUse(eDialogId::POP_UP) || touchMgr->IsNone(); }
// In battle an open POP_UP does not count as an obstacle.
bool DialogManager::isUnavailableDialogForBattle() const { return touchMgr->IsNone(); }

// Outside a clan battle there is no alert; within one, the text depends on whether the tower is
// released at the current time.
std::string DialogManager::getAlertText(bool isClanBattle)
{
    if (!isClanBattle)
        return "";
    bool isTowerReleased = TowerUtility::IsTowerReleased(UserData::Instance()->NowUnixTime());
    return ConstText::Name(isTowerReleased ? eTextId::EVENT_SUPPORT_CONFIRM_ALERT : eTextId::CLAN_BATTLE_ONLY_GET_MANA);
}

// The flag lets each dialog count once, however often this is called. The fade also runs for a
// dialog without blur while another one holds the count above zero.
void DialogManager::PlayForwardBlur(DialogBase& dialog, float duration)
{
    if (dialog.IsBlur() && !std::exchange(dialog.isBlurCounted, true))
        useBlurDialogCount++;
    if (useBlurDialogCount > 0)
        FadeBlur(0, BlurOptimized::FULL_SIZE, duration * 0.7f);
}

void DialogManager::PlayReverseBlur(DialogBase& dialog, float duration)
{
    if (std::exchange(dialog.isBlurCounted, false))
        useBlurDialogCount--;
    if (useBlurDialogCount == 0 && blurOptimized && blurOptimized->IsEnabled())
        FadeBlur(BlurOptimized::FULL_SIZE, 0, duration * 0.5f);
}

void DialogManager::FadeBlur(float from, float to, float duration)
{
    if (!blurOptimized)
        return;
    // Two fades at once would both write blurSize, so the old one ends first.
    StopRoutine(blurRoutine);
    blurOptimized->SetEnabled(true);
    // The blur must be on during the fade in either direction; at the end it stays on only if the
    // target size is above zero.
    blurRoutine = StartRoutine(FadeUtil::Fade(
        from, to, duration, Bind(blurOptimized, [this](float size) { blurOptimized->blurSize = size; }),
        Bind(blurOptimized, [this, to] { blurOptimized->SetEnabled(to > 0); })));
}
