/*
 * Runs a tutorial story as a list of commands inside a dialog. Init registers the words allowed
 * here, commandListFilter drops the rows with other words, and execCommand runs rows by index
 * until one lies outside the list, which ends the story. TutorialScene is the stage for text,
 * arrow, mask and touch, so it has to be set before Init.
 */
#include "outgame/tutorial/TutorialStoryManager.h"

#include "engine/ui/UISprite.h"
#include "outgame/tutorial/DialogTutorialAdventure.h"
#include "outgame/tutorial/TutorialManager.h"
#include "player/TempData.h"
#include "sound/SoundManager.h"
#include "story/commands/StoryCommandBase.h"
#include "story/player/StoryChoiceController.h"
#include "story/scene/AdvDefine.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUILabel.h"

#include <algorithm>

// One list serves both Init and commandListFilter, so a word added here is registered and also
// kept in the stories.
static bool IsTutorialWord(CommandNumber number)
{
    using enum CommandNumber;
    constexpr CommandNumber WORDS[] = {
        TITLE,        OUTLINE,      PRINT,       FADEIN,       FADEOUT,    FOCUS,        FACE,       VO,
        SE,           WAIT,         TOUCH,       BUSTUP,       EFFECT,     EFFECT_DELETE, EYE_OPEN,  MOUTH_OPEN,
        TUTORIAL_REWARD, AUTO_END,  EMOTION,     EMOTION_END,  ENV,        ENV_STOP,     ENV_RESUME, SE_PAUSE,
        SCALE,        UNFACE,       WAIT_TOKEN,  CHARA_SHADOW, CHANGE_WINDOW, CHARA_FULL, CHANGE,    FADEOUT_ALL,
        NOD,          JUMP,         IN_L,        IN_R,         WINDOW_VISIBLE, FADEIN_ALL, VOICE_EFFECT, IGNORE_BGM,
        MULTI_LIPSYNC, TEXT_SIZE,   SHAKE_TEXT,  CHOICE,       TAG,        GOTO,
    };
    return std::find(std::begin(WORDS), std::end(WORDS), number) != std::end(WORDS);
}

StoryStage& TutorialStoryManager::Stage() const { return *TutorialScene; }

void TutorialStoryManager::Init()
{
    StoryPlayer::Init();
    for (int i = 0; i < dataConfig.GetCommandConfigListCount(); i++)
        if (IsTutorialWord(dataConfig.GetCommandNumber(i)))
            addCommandClass(dataConfig.GetCommandName(i));
    arrowIcon = TutorialScene->ArrowSprite();
    SetArrowIconVisible(false);
    textFrame = TutorialScene->TextFrameObj();
    SetTextFrameVisible(false);
    storyTemp = &TempData::Instance()->DialogStoryTemp;
}

void TutorialStoryManager::PrepareHandler(StoryCommandBase& handler)
{
    handler.TutorialOnLoad();
    handler.SetTutorialStoryManager(*this);
}

List<CommandStruct> TutorialStoryManager::commandListFilter(List<CommandStruct> commands)
{
    // The rows after a removed one move up, so an index into the result isn't the row's place in
    // the story's data.
    commands.RemoveAll([](const CommandStruct& row) { return !IsTutorialWord(row.Number); });
    return commands;
}

void TutorialStoryManager::ExecHandler(StoryCommandBase& handler) { handler.TutorialExecCommand(); }

void TutorialStoryManager::StartStory()
{
    // Clears what an earlier story left behind; isSkipStory, for one, stays true after SkipStory.
    IsEndStory = NoVoice = isSkipStory = false;
    PlayingStory = true;
    currentCommandIndex = 0;
    TutorialScene->StartStory();
    TouchDelegateListClear();
    StoryPlayer::StartStory();
    // A story without voices has an empty sheet name and loads nothing.
    if (!VoiceCueSheetName.empty()) {
        SoundManager::Instance()->LoadStoryVoice(VoiceCueSheetName);
        // std::exchange reads the flag and clears it in one go, so the wish to keep the sheet
        // holds for the next story with voices and not for those after it.
        if (std::exchange(TutorialManager::Instance()->IsIgnoreRemoveAdvVoiceCueSheet, false))
            ViewManager::Instance()->AddIgnoreRemoveCueSheet(VoiceCueSheetName);
    }
    TutorialScene->SetDoubleLabelVisible(false);
}

void TutorialStoryManager::execCommand(int index)
{
    // Running past the last row is the normal end: with ten rows, index 10 closes the story. The
    // return keeps that index from being used below.
    if (!IsInList(index)) {
        onExit();
        ReturnPrevScene();
        return;
    }
    Run(storyCommandList[index], index);
    saveLog(index, true);
}

void TutorialStoryManager::onExit()
{
    StoryPlayer::onExit();
    TutorialScene->StoryCharacterEndTalkAnimation();
}

void TutorialStoryManager::SkipStory()
{
    // Set before the two calls that also make up the natural end, so that the flag already holds
    // while they run.
    isSkipStory = true;
    onExit();
    ReturnPrevScene();
}

void TutorialStoryManager::SetTouchEnabled(bool isEnable) { TutorialScene->SetTouchEnabled(isEnable); }

void TutorialStoryManager::SetWindowVisible(bool isVisible)
{
    // Showing the window resets the speaker; hiding it leaves him as he is.
    if (isVisible)
        NowTalkUnitID = AdvDefine::INVALID_TALK_UNIT_ID;
    TutorialScene->SetTextWindowVisible(isVisible);
}

void TutorialStoryManager::AddChoiceButton(const std::string& label, int tag, int affectParam)
{
    TutorialScene->SetEnableMask(true, AdvDefine::MASK_DEFAULT_SORT_ORDER_DIALOG_STORY);
    auto choices = StoryChoiceController::Instance();
    choices->OpenChoiceButton(label, tag, affectParam);
    // Choices in a row are gathered before the player picks. With CHOICE at 4, 5 and 6, the first
    // two calls run the next command at once, and the third finds no CHOICE at 7 and arranges the
    // buttons. IsInList covers a CHOICE in the last row.
    if (IsInList(currentCommandIndex + 1) && storyCommandList[currentCommandIndex + 1].Number == CommandNumber::CHOICE)
        ExecNextCommand();
    else
        choices->AdjustChoiceButton();
}

void TutorialStoryManager::SelectChoice(int tag)
{
    StoryChoiceController::Instance()->CloseChoiceButtons();
    TouchDelegateListClear();
    GotoTag(tag);
}

void TutorialStoryManager::CompleteInvisibleChoiceButton(bool)
{
    // The current command is run, not the next one, so the position must already be where the
    // story goes on.
    TutorialScene->SetEnableMask(false, AdvDefine::MASK_DEFAULT_SORT_ORDER_DIALOG_STORY);
    ExecCurrentCommand();
}
