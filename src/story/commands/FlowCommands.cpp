/*
 * Steers the course of a story: jumps, choices, waits, page ends, and the ways out to a battle, a
 * mini game or the end. Many of these commands don't complete in their own call; a timer, a dialog
 * or the player takes the story on later. Battle and mini game both go through MakeRoom(), which
 * notes where to resume before the screen changes. A command whose condition isn't met, such as a
 * battle without IsStoryBattle, completes at once and is passed over.
 */
#include "story/commands/FlowCommands.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/story/MasterStoryDetail.h"
#include "data/master/unit/MasterUnitData.h"
#include "player/TempData.h"
#include "sound/SoundManager.h"
#include "story/battle/StoryBattleProcessor.h"
#include "story/commands/StoryCommands.h"
#include "story/menus/StoryMenuDialogs.h"
#include "story/player/StoryFindHelper.h"
#include "story/player/StoryManager.h"
#include "story/player/StoryMask.h"
#include "story/scene/StoryScene.h"
#include "story/script/StoryText.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/LoadingManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/WaitComponent.h"

#include <algorithm>

void StoryCommandWait::ExecCommand()
{
    // The text frame's own count ends with it when the frame is put away.
    waitTargetObj = storyManager ? StoryFindHelper::Instance()->TextFrameObj() : nullptr;
    // Without a visible text frame the count runs on the host's own object.
    if (!waitTargetObj || !waitTargetObj->IsActive())
        waitTargetObj = Stage().Host().sceneObject;
    // Set before the wait starts, since OnCompleteWait() clears it; the other way round, a wait
    // that ended at once would leave it true.
    isWait = true;
    HoldTouch();
    // The count shrinks with the time scale: 30 at a scale of 2 waits for 15.
    WaitComponent::Wait(waitTargetObj, Int(0) / TimeScale(), Bind(this, &StoryCommandWait::OnCompleteWait));
}

void StoryCommandWait::OnCompleteWait()
{
    // When the wait is ended early the component may still be counting, and without this it would
    // complete the command a second time.
    if (waitTargetObj)
        waitTargetObj->GetComponent<WaitComponent>()->WaitComplete = nullptr;
    isWait = false;
    // This runs whether or not a wait is on, so whoever ends one early must ask IsWait() first.
    OnCompleteCommand();
}

// The story's screen makes room for another one, and the story goes on behind this command when it is back.
static void MakeRoom(StoryManager& manager, int commandIndex)
{
    manager.StoryScene->StopAutoPlay();
    SoundManager::Instance()->StopStory();
    manager.StoryScene->StoryCharacterEndTalkAnimation();
    // A command at index 12 stores 13; with 12 the story would come back to the same battle or
    // mini game.
    TempData::Instance()->StoryTemp.CurrentCommandIndex = commandIndex + 1;
    manager.IgnoreDeleteInstance = true;
    LoadingManager::Instance()->DisableTips();
}

void StoryCommandBattle::ExecCommand()
{
    if (!TempData::Instance()->StoryTemp.IsStoryBattle)
        return OnCompleteCommand();
    ChangeBattleScene();
}

void StoryCommandBattle::ChangeBattleScene()
{
    storyManager->SetStoryMenuOutOfScreen(true);
    HoldTouch();
    // Has to come before the battle opens, because it stops the story's sound and stores the place
    // to return to.
    MakeRoom(*storyManager, index);
    StoryBattleProcessor::Open();
}

// Nothing here completes the command. The story stays held until CloseDialog() is called.
void StoryCommandTutorialReward::TutorialExecCommand()
{
    HoldTouch();
    player->SetTextFrameVisible(false);
}

namespace {

class StoryCommandGoto final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        int tag = Int(0);
        // The jump comes first, so that ExecNextCommand() goes on from the tag and not from the
        // line below. OnCompleteCommand() isn't used here.
        player->GotoTag(tag);
        if (storyManager)
            storyManager->SelectGotoTagList.Add(tag);
        player->ExecNextCommand();
    }
    void TutorialExecCommand() override { ExecCommand(); }
};

// Several in a row open together. The reader's choice leads on to the button's tag.
class StoryCommandChoice final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        player->AddChoiceButton(StoryText::WithoutEscapes(args[0]), Int(1), Int(2));
        // The command doesn't complete itself; the buttons handed to the player lead on.
        HoldTouch();
    }
    void TutorialExecCommand() override { ExecCommand(); }
};

// The end of a page: the story waits for the reader.
class StoryCommandTouch final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        // There is no completion here either: the arrow shows and the player moves on at the
        // touch.
        player->SetArrowIconVisible(true);
        player->IsVoicePage = false;
    }
    void TutorialExecCommand() override { ExecCommand(); }
};

class StoryCommandTouchToStart final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        HoldTouch();
        storyManager->OpenStoryStartTouch(Completion());
    }
};

class StoryCommandForcedEnd final : public StoryCommandBase {
public:
    void ExecCommand() override { player->ExitStory(); }
    void TutorialExecCommand() override { ExecCommand(); }
};

// The player puts another story in its place; it only runs when there is none.
class StoryCommandInsertStory final : public StoryCommandBase {};

// Somebody tried the story of a unit that isn't his yet: here it ends for him.
class StoryCommandTrialEnd final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        const StoryTempData& temp = TempData::Instance()->StoryTemp;
        Ref<const Master::StoryDetail> story;
        // The story stays null outside a trial as well as for an unknown id, and both cases go
        // straight on.
        if (temp.IsTrialStory)
            story = MasterDataManager::Instance()->masterStoryDetail->Get(temp.StoryID);
        if (!story)
            return OnCompleteCommand();
        HoldTouch();
        storyManager->SetStoryMenuOutOfScreen(true);
        // The unit's id is bound now and reaches TellEnd() once the screen has faded to black.
        storyManager->StoryScene->StoryFadeLayer()->ColorFadeOut(
            BLACK, Bind(this, &StoryCommandTrialEnd::TellEnd, story->requirement_id), 1, 0.5f);
    }

private:
    // The id must have an entry in masterUnitData, whose name goes into the message. Closing the
    // dialog exits the story, so this command is never completed.
    void TellEnd(int unitId)
    {
        DialogManager::Instance()->OpenSubmit(
            ConstText::Name(eTextId::TRIAL_STORY_FINISH_DIALOG_HEADER),
            ConstText::Format(eTextId::TRIAL_STORY_FINISH_DIALOG_MESSAGE,
                              MasterDataManager::Instance()->masterUnitData->Get(unitId)->UnitName),
            {.onClose = Bind(this, [this] { storyManager->ExitStory(); })});
    }
};

class StoryCommandMiniGame final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        // Passed over when the game has been played already. The flag is set below, before the
        // view changes, so a second run doesn't open it again.
        if (storyManager->IsPlayedMiniGame || !storyManager->IsMiniGameCommand)
            return OnCompleteCommand();
        storyManager->SetStoryMenuOutOfScreen(true);
        HoldTouch();
        storyManager->IsPlayedMiniGame = true;
        MakeRoom(*storyManager, index);
        ViewManager::Instance()->ChangeView(eViewId::MINIGAME_PCT);
    }
};

// What a login bonus brought that is told as a story
class StoryCommandSeasonalReward final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        HoldTouch();
        // The dialog gets the completion, so the story goes on when it calls back.
        Dialogs::OpenStorySeasonalReward(Completion());
    }
};

}

const StoryCommandClasses& FlowCommands()
{
    // Tag, wait token and insert story have no ExecCommand() of their own but are listed too, so
    // that their names are known.
    static const StoryCommandClasses classes{
        STORY_COMMAND(StoryCommandTag),         STORY_COMMAND(StoryCommandGoto),
        STORY_COMMAND(StoryCommandTouch),       STORY_COMMAND(StoryCommandChoice),
        STORY_COMMAND(StoryCommandWait),        STORY_COMMAND(StoryCommandBattle),
        STORY_COMMAND(StoryCommandForcedEnd),   STORY_COMMAND(StoryCommandTutorialReward),
        STORY_COMMAND(StoryCommandWaitToken),   STORY_COMMAND(StoryCommandTrialEnd),
        STORY_COMMAND(StoryCommandInsertStory), STORY_COMMAND(StoryCommandTouchToStart),
        STORY_COMMAND(StoryCommandSeasonalReward), STORY_COMMAND(StoryCommandMiniGame)};
    return classes;
}
