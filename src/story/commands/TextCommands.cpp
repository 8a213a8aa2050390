/*
 * Types the story's lines into the text window and runs the commands around them, such as
 * captions, titles, font size and the question for a name. A line holds the touch, is typed by a
 * typewriter that sits on the stage's text label, and completes when that reports its end, after a
 * pause if auto play asks for one. A tap only finishes the typing early and then goes the same
 * way. The other commands complete at once or hand their completion to whatever they started. The
 * list at the end makes the classes known by name.
 */
#include "story/commands/TextCommands.h"

#include "core/text/TextUtil.h"
#include "data/TutorialDefine.h"
#include "engine/animator/Animator.h"
#include "engine/ui/TypewriterEffect.h"
#include "player/UserData.h"
#include "rules/TutorialState.h"
#include "sound/SoundManager.h"
#include "story/commands/StoryCommands.h"
#include "story/player/StoryFindHelper.h"
#include "story/player/StoryManager.h"
#include "story/scene/AdvDefine.h"
#include "story/scene/StoryScene.h"
#include "story/script/StoryText.h"
#include "ui/util/WaitComponent.h"
#include "ui/widget/CustomUILabel.h"

static constexpr const char* STORY_TEXT_COLOR_CODE = "[3C404EFF]";

void StoryCommandPrint::ExecCommand()
{
    // Set for every line, so that a plain print hides the second label which a double line left
    // visible.
    Stage().SetDoubleLabelVisible(isDouble);
    // Held before the typing starts, because Type() can finish the line within its own call.
    HoldTouch();
    Type();
}

void StoryCommandPrint::TutorialExecCommand()
{
    player->SetTextFrameVisible(true);
    ExecCommand();
}

void StoryCommandPrint::Type()
{
    StoryStage& stage = Stage();
    std::string newName = StoryText::Name(args[0]);
    std::string newText = STORY_TEXT_COLOR_CODE + StoryText::Line(args[1]);

    // The typewriter stays on the label from one print to the next, so a line that is still being
    // typed has to be finished before its text is replaced.
    Ref<TypewriterEffect> typewriter = Typewriter();
    if (typewriter) {
        // Taken off before Finish(), or a command that runs again would complete by the end of its
        // old line.
        typewriter->onFinished.Remove(typed);
        typewriter->Finish();
    } else {
        typewriter = stage.TextLabel()->sceneObject->AddComponent<TypewriterEffect>();
        typewriter->charsPerSecond = AdvDefine::TYPEWRITE_SPEED * stage.CommandTimeScale();
    }

    // Two lines of one speaker on one page stand together, and the second one is typed behind the first.
    int shownLetters = 0;
    // The words listed are the ones that count as a page break: three of them under the story
    // manager, only "touch" without it.
    bool isNewPage = player->CheckPrintBetweenCommand(
        index, storyManager ? List<std::string>{"touch", "tag", "background"} : List<std::string>{"touch"});
    // Compares with the name still on the label, so this has to come before the labels are set.
    // With 12 letters standing and 8 more to come, typing starts at 12 and only the last 8 appear
    // one by one.
    if (!isNewPage && stage.NameLabel()->Text() == newName) {
        // Counted in the layout and not in the string, which holds the colour code as well.
        shownLetters = stage.TextLabel()->Layout().LetterCount();
        newText = stage.TextLabel()->Text() + newText;
    }
    stage.NameLabel()->SetText(newName);
    stage.TextLabel()->SetText(newText);
    // After an addition Text() answers the whole page, colour codes included, and not just the
    // newest line.
    nameText = newName;
    text = newText;

    typewriter->onFinished.Add(typed);
    typewriter->ResetToBeginning(shownLetters);
    // A line without letters leaves nothing to type: with 12 shown and 12 in all, the end is
    // brought about here, and the command completes.
    if (shownLetters == stage.TextLabel()->Layout().LetterCount())
        typewriter->Finish();
}

void StoryCommandPrint::OnCompleteTypewrite()
{
    // The typewriter outlives this command; left on it, the callback would run again at the end of
    // a later line.
    Typewriter()->onFinished.Remove(typed);
    if (!NeedWait())
        return OnCompleteCommand();
    player->SetArrowIconVisible(true);
    // The pause shrinks with the time scale: at 4 it is a quarter as long.
    WaitComponent::Wait(Stage().Host().sceneObject, AdvDefine::AUTO_PLAY_FEED_PAGE_WAIT / TimeScale(), Completion());
}

// Auto play leaves the reader a moment at the end of each page.
bool StoryCommandPrint::NeedWait() const
{
    if (!storyManager || !storyManager->StoryScene->IsAutoPlay())
        return false;
    // A page ends where the current or the next command is "touch" or "log". A print with another
    // print behind it completes without a pause.
    for (auto& word : {player->GetCurrentCommandName(), player->GetNextCommandName()})
        if (word == "touch" || word == "log")
            return true;
    return false;
}

Ref<TypewriterEffect> StoryCommandPrint::Typewriter() const
{
    Ref<CustomUILabel> label = Stage().TextLabel();
    // Null without a text label, and also before the first line has put a typewriter on it.
    return label ? label->GetComponent<TypewriterEffect>() : nullptr;
}

bool StoryCommandPrint::IsTypeWriting() const
{
    Ref<TypewriterEffect> typewriter = Typewriter();
    return typewriter && typewriter->IsActive();
}

void StoryCommandPrint::FinishTypeWrite(bool isCompleteCallback)
{
    Ref<TypewriterEffect> typewriter = Typewriter();
    if (!typewriter)
        return;
    // Both go before Finish(): the text then appears whole without completing the command, and
    // later taps no longer reach it.
    if (!isCompleteCallback) {
        typewriter->onFinished.Remove(typed);
        player->RemoveTouchDelegate(TouchDelegate());
    }
    typewriter->Finish();
}

bool StoryCommandPrint::OnTouchDelegate()
{
    // Completes through `typed`, so auto play still gets its pause after a tap.
    FinishTypeWrite(true);
    return true;
}

void StoryCommandChangeWindow::ExecCommand()
{
    // Nothing on the stage changes here; the id is kept for WindowId(), and it is 1 without an
    // argument.
    windowId = Int(0, 1);
    OnCompleteCommand();
}

bool StoryCommandPlayerNameEdit::IsAsking()
{
    constexpr int NAMED = static_cast<int>(TutorialDefine::TutorialStep::PROLOGUE_LATTER_C_NAMED);
    // Strictly less: a player whose flag has just reached NAMED is not asked again.
    return TutorialState::IsStartTutorial() && UserData::Instance()->UserInfo->TutorialFlag < NAMED;
}

void StoryCommandPlayerNameEdit::ExecCommand()
{
    // Whoever is not asked must still complete the command, or the story would stop here.
    if (!IsAsking())
        return OnCompleteCommand();
    HoldTouch();
    storyManager->OpenPlayerNameRegistrationDialog();   // it completes this once he has a name
}

namespace {

// "double": the line stands there twice, the second time a little beside itself.
class StoryCommandDouble final : public StoryCommandPrint {
public:
    StoryCommandDouble() { isDouble = true; }

    void OnLoad() override
    {
        label = StoryFindHelper::Instance()->DoubleTextLabel();
        // Kept once at loading, so that the shifts of several lines don't add up.
        position = label->sceneObject->LocalPosition();
    }

    void ExecCommand() override
    {
        // Arguments 2 and 3 are the shift: 5 and -3 move the label by (5, -3) from its home.
        // Without both of them it goes back home.
        label->sceneObject->SetLocalPosition(position + (Has(3) ? Vector3{Float(2), Float(3)} : Vector3()));
        StoryCommandPrint::ExecCommand();
    }

private:
    Ref<CustomUILabel> label;
    Vector3 position;   // as laid out
};

class StoryCommandTextSize final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        // Both labels get the same size, since a double line shows its text in both.
        int size = Int(0, AdvDefine::DEFAULT_FONT_SIZE);
        Stage().TextLabel()->SetFontSize(size);
        Stage().DoubleLabel()->SetFontSize(size);
        OnCompleteCommand();
    }
    void TutorialExecCommand() override { ExecCommand(); }
};

class StoryCommandShakeText final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        HoldTouch();
        if (storyManager)
            storyManager->TextFrameAnimator->SetEnabled(false);   // it holds the frame in its place
        Stage().ShakeText(Completion());
    }
    void TutorialExecCommand() override { ExecCommand(); }

    // The animator gets the frame back before the base class reports the end.
    void OnCompleteCommand() override
    {
        if (storyManager)
            storyManager->TextFrameAnimator->SetEnabled(true);
        StoryCommandBase::OnCompleteCommand();
    }
};

class StoryCommandWindowVisible final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        player->SetWindowVisible(IsTrue(0));
        OnCompleteCommand();
    }
    void TutorialExecCommand() override { ExecCommand(); }
};

class StoryCommandMenuVisible final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        storyManager->SetStoryMenuVisible(IsTrue(0));
        OnCompleteCommand();
    }
};

// For the question whether to skip the story
class StoryCommandTitle final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        player->StorySkipDialogParams.titleLabelText.Add(TextUtil::ReplaceNewLine(StoryText::WithoutEscapes(args[0])));
        OnCompleteCommand();
    }
    void TutorialExecCommand() override { ExecCommand(); }
};

class StoryCommandOutline final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        player->StorySkipDialogParams.synopsisLabelText.Add(StoryText::Line(args[0]));
        OnCompleteCommand();
    }
    void TutorialExecCommand() override { ExecCommand(); }
};

// The picture of a chapter's title
class StoryCommandTitleTelop final : public StoryCommandBase {
public:
    void ExecCommand() override { storyManager->StoryScene->ViewTitleTelop(Int(0), Completion()); }
};

// A caption over the whole screen
class StoryCommandSituation final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        HoldTouch();
        player->SetTextFrameVisible(false);
        Ref<StoryFindHelper> parts = StoryFindHelper::Instance();
        parts->SituationCaptionLabel()->SetText(StoryText::WithoutEscapes(StoryText::WithoutOuterQuotes(args[0])));
        parts->SituationBase()->SetActive(true);
        soundManager->PlaySe(eSE::SYS_ADV_TITLE_START);
        // PlayState answers seconds with the time scale already counted in, so the command ends
        // together with the animation.
        After(PlayState(*parts->SituationAnimController(), "ADV_situation_anime", TimeScale()), Completion());
    }

    // The caption is put away first, so it is gone by the time the end is reported.
    void OnCompleteCommand() override
    {
        Ref<StoryFindHelper> parts = StoryFindHelper::Instance();
        parts->SituationAnimController()->SetEnabled(false);
        parts->SituationBase()->SetActive(false);
        StoryCommandBase::OnCompleteCommand();
    }
};

class StoryCommandPlace final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        storyManager->StoryScene->ViewPlaceName(args[0]);
        OnCompleteCommand();
    }
};

// Only the back log reads it.
class StoryCommandLog final : public StoryCommandBase {};

}

const StoryCommandClasses& TextCommands()
{
    // The macro takes the name from the class itself, so renaming a class changes the name it is
    // created by. A class left out here can't be created by CreateStoryCommand.
    static const StoryCommandClasses classes{
        STORY_COMMAND(StoryCommandPrint),     STORY_COMMAND(StoryCommandDouble),
        STORY_COMMAND(StoryCommandTextSize),  STORY_COMMAND(StoryCommandChangeWindow),
        STORY_COMMAND(StoryCommandShakeText), STORY_COMMAND(StoryCommandWindowVisible),
        STORY_COMMAND(StoryCommandTitle),     STORY_COMMAND(StoryCommandOutline),
        STORY_COMMAND(StoryCommandSituation), STORY_COMMAND(StoryCommandTitleTelop),
        STORY_COMMAND(StoryCommandPlace),     STORY_COMMAND(StoryCommandLog),
        STORY_COMMAND(StoryCommandMenuVisible), STORY_COMMAND(StoryCommandPlayerNameEdit)};
    return classes;
}
