/*
 * Fills the dialogs for skipping a story and for its log, and runs the two that wait for a tap at
 * the beginning and the end. The first kind gets its content from a parameter in InitializeParam.
 * The second kind is opened through OpenTouchDialog, which hands over the callback before the
 * dialog shows. The log and the end dialog also work on StoryManager, and do nothing to it when
 * there is none.
 */
#include "story/scene/StoryDialogs.h"

#include "engine/ui/UIPanel.h"
#include "sound/SoundManager.h"
#include "story/player/ParamDialogStoryLog.h"
#include "story/player/ParamDialogStorySkip.h"
#include "story/player/StoryLogController.h"
#include "story/player/StoryManager.h"
#include "story/scene/AdvDefine.h"
#include "ui/dialog/DialogBase.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/PartsDialogAbstract.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

// What the reader would miss
class PartsDialogStorySkip final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> storyTitleLabel, storyDetailLabel;
};
FIELDS(PartsDialogStorySkip, storyTitleLabel, storyDetailLabel)

void PartsDialogStorySkip::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    // A parameter of another type leaves the labels as they are.
    if (auto skip = param.As<ParamDialogStorySkip>()) {
        storyTitleLabel->SetText(skip->StoryChapterTitleText);
        storyDetailLabel->SetText(skip->StoryChapterDetailText);
    }
}

// Only asks; its parameter knows what the buttons do.
class PartsDialogStoryMoiveSkip final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract>) override {}
};

class PartsDialogStoryLog final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void SetDepth(int depth) override;
    void StartHide() override;
    void Fields(FieldList& list) override;

private:
    Ref<StoryLogController> logListController;
    Ref<UIPanel> logListPanel;
    Ref<UIWidget> dragArea;
    bool isLogVoicePlay = false;   // a line was heard again
};
FIELDS(PartsDialogStoryLog, logListController, logListPanel, dragArea)

void PartsDialogStoryLog::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    if (!param.As<ParamDialogStoryLog>())
        return;
    // Each opening begins with nothing heard. The list's callback sets the flag, and StartHide
    // decides by it.
    isLogVoicePlay = false;
    logListController->Init(Bind(this, [this] { isLogVoicePlay = true; }));
}

void PartsDialogStoryLog::SetDepth(int depth)
{
    // One above the dialog itself: at depth 50 the list and its drag area get 51, so that the
    // dialog doesn't cover them.
    logListPanel->SetDepth(depth + 1);
    logListPanel->SetSortingOrder(depth + 1);
    dragArea->SetDepth(depth + 1);
}

void PartsDialogStoryLog::StartHide()
{
    auto manager = StoryManager::Instance();
    // If no line was heard again, the story's own voice may still be speaking and isn't cut off.
    if (!isLogVoicePlay || !manager)
        return;
    if (soundMgr->IsPlayingStory())
        soundMgr->StopStory();
    // Gives the voice back to the story: the log no longer counts as playing, and the reverb
    // returns to the value that the manager holds.
    manager->IsBackLogVoicePlaying = false;
    soundMgr->SetStoryVoiceEffect(AdvDefine::VO_EFFECT_COMMAND_AISAC_REVERB, manager->VoEffectValue);
}

class DialogStoryStartTouch final : public DialogBase {
public:
    void InitParam(Action<> callback);
    void Fields(FieldList& list) override;

private:
    void OnTouch();

    Ref<CustomUIButton> onTouchScreenButton;   // the whole screen
    Action<> closeCallback;
};
FIELDS_ON(DialogBase, DialogStoryStartTouch, onTouchScreenButton)

void DialogStoryStartTouch::InitParam(Action<> callback)
{
    closeCallback = std::move(callback);
    onTouchScreenButton->onClick = {Bind(this, &DialogStoryStartTouch::OnTouch)};
}

void DialogStoryStartTouch::OnTouch()
{
    // Taken out before it is called, so a second tap while the dialog hides doesn't begin the
    // story twice.
    std::exchange(closeCallback, nullptr)();
    Hide();
}

class DialogStoryEndTouch final : public DialogBase {
public:
    void InitParam() { onTouchScreenButton->onClick = {Bind(this, &DialogStoryEndTouch::OnTouch)}; }
    void Fields(FieldList& list) override;

private:
    void OnTouch();

    Ref<CustomUIButton> onTouchScreenButton;
};
FIELDS_ON(DialogBase, DialogStoryEndTouch, onTouchScreenButton)

void DialogStoryEndTouch::OnTouch()
{
    auto manager = StoryManager::Instance();
    // Clears the flag while reading it. A tap before the story has ended does nothing, and of two
    // quick taps only the first goes back to the previous scene.
    if (!manager || !std::exchange(manager->IsEndStory, false))
        return;
    Hide();
    manager->ReturnPrevScene();
}

template <class Dialog, class... Args>
static void OpenTouchDialog(eDialogId id, Args... args)
{
    Ref<DialogBase> dialog = DialogManager::Instance()->Open(id);
    // Nothing is shown if the opened dialog isn't of the expected class. InitParam comes before
    // Show, so the button already works when it appears.
    if (auto* touch = dynamic_cast<Dialog*>(dialog.Get())) {
        touch->InitParam(args...);
        touch->Show();
    }
}

void Dialogs::OpenStoryStartTouch(Action<> closeCallback)
{
    OpenTouchDialog<DialogStoryStartTouch>(eDialogId::STORY_TOUCH_TO_START, closeCallback);
}
void Dialogs::OpenStoryEndTouch() { OpenTouchDialog<DialogStoryEndTouch>(eDialogId::STORY_END_TOUCH); }

void RegisterStoryDialogs()
{
    // The classes are defined only here, so they have to be registered here too.
    REGISTER(PartsDialogStorySkip);
    REGISTER(PartsDialogStoryMoiveSkip);
    REGISTER(PartsDialogStoryLog);
    REGISTER(DialogStoryStartTouch);
    REGISTER(DialogStoryEndTouch);
}
