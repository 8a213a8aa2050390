// What happens to the whole picture: fades to a colour, flashes, shakes and its brightness.
#include "story/commands/StoryCommands.h"

#include "engine/animator/Animator.h"
#include "story/player/StoryManager.h"
#include "story/player/StoryMask.h"
#include "story/scene/StoryScene.h"

namespace {

// Their seconds don't hurry with the reader.
class ScreenFadeCommand : public StoryCommandBase {
protected:
    // The story menu leaves the screen before the colour covers it. With no arguments the layer
    // gets 1 and half a second.
    void FadeOut(Color color)
    {
        Begin(true);
        Stage().StoryFadeLayer()->ColorFadeOut(color, Completion(), Float(0, 1), Float(1, 0.5f));
    }

    // The counterpart of FadeOut: the menu is called back as the fade starts, not when it ends.
    void FadeIn(Color color, float alpha, float seconds)
    {
        Begin(false);
        Stage().StoryFadeLayer()->ColorFadeIn(color, Completion(), alpha, seconds);
    }
    void FadeIn(Color color) { FadeIn(color, Float(0, 1), Float(1, 0.5f)); }

private:
    // Touch is held before the layer starts, because a completion that ran at once would otherwise
    // find nothing to remove and the hold would stay. In the tutorial these classes only complete,
    // so storyManager, null there, needs no check.
    void Begin(bool isMenuAway)
    {
        storyManager->SetStoryMenuOutOfScreen(isMenuAway);
        HoldTouch();
    }
};

class StoryCommandBlackOut final : public ScreenFadeCommand {
public:
    void ExecCommand() override { FadeOut(BLACK); }
};
class StoryCommandBlackIn final : public ScreenFadeCommand {
public:
    void ExecCommand() override { FadeIn(BLACK); }
};
class StoryCommandWhiteOut final : public ScreenFadeCommand {
public:
    void ExecCommand() override { FadeOut(WHITE); }
};
class StoryCommandWhiteIn final : public ScreenFadeCommand {
public:
    void ExecCommand() override { FadeIn(WHITE); }
};

// The colour as "1:0.5:0"
class StoryCommandColorFadein final : public ScreenFadeCommand {
public:
    void ExecCommand() override
    {
        List<std::string> parts = Names(0);
        // "1:0.5:0" gives red 1, green 0.5 and blue 0, and a part left out counts as 0. The
        // opacity comes from argument 1, not from the colour. Unlike the other fades, opacity and
        // seconds are 0 when left out.
        FadeIn({FloatOf(parts, 0), FloatOf(parts, 1), FloatOf(parts, 2), 0}, Float(1), Float(2));
    }
};

class StoryCommandFlash final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        HoldTouch();
        // Two fades in a chain, 0.2 seconds together. Completion() is called now and carried
        // along, so that it holds the index of this run; made inside the callback, it would take
        // whatever index the object had by then.
        Stage().StoryFadeLayer()->ColorFadeOut(WHITE, Bind(this, [this, complete = Completion()] {
                                                   Stage().StoryFadeLayer()->ColorFadeIn(WHITE, complete, 1, SECONDS);
                                               }),
                                               1, SECONDS);
    }

private:
    static constexpr float SECONDS = 0.1f;   // each way
};

// Argument 1 is a percentage: 50 gives 0.5 for red, green and blue, and left out it is 100, full
// brightness. Only a 1 in argument 0 limits the change to the background.
class StoryCommandBrightChange final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        float rate = Float(1, 100) * 0.01f;
        Color color{rate, rate, rate, 1};
        if (Int(0) == 1)
            storyManager->StoryScene->ChangeBackgroundBrightness(color);
        else
            storyManager->StoryScene->ChangeAllStoryObjectBrightness(color);
        OnCompleteCommand();
    }
};

class StoryCommandShakeScreen final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        storyManager->TextFrameAnimator->SetEnabled(false);   // it holds the frame in its place
        HoldTouch();
        Stage().ShakeScreen(Completion());
    }

    // The animator goes back on before the base completes, since the base may run this command
    // again at once. Done afterwards, it would switch the animator on in the middle of the new
    // shake.
    void OnCompleteCommand() override
    {
        storyManager->TextFrameAnimator->SetEnabled(true);
        StoryCommandBase::OnCompleteCommand();
    }
};

// To one side; without a known side it is the one of the last time.
class StoryCommandShakeScreenOnce final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        // The range is checked before the cast. A side left out reads as -1, fails the check and
        // leaves shakeType alone.
        if (int type = Int(0, -1); type >= 0 && type <= static_cast<int>(UIShake::eShakeType::DOWN))
            shakeType = static_cast<UIShake::eShakeType>(type);
        HoldTouch();
        storyManager->StoryScene->ShakeScreenOnce(shakeType, Completion());
    }

private:
    UIShake::eShakeType shakeType = UIShake::eShakeType::LEFT;
};

}

// Built on the first call and kept, so the reference stays valid. ScreenFadeCommand is not listed,
// being only the base of the fades.
const StoryCommandClasses& ScreenCommands()
{
    static const StoryCommandClasses classes{
        STORY_COMMAND(StoryCommandBlackOut),    STORY_COMMAND(StoryCommandBlackIn),
        STORY_COMMAND(StoryCommandWhiteOut),    STORY_COMMAND(StoryCommandWhiteIn),
        STORY_COMMAND(StoryCommandColorFadein), STORY_COMMAND(StoryCommandFlash),
        STORY_COMMAND(StoryCommandShakeScreen), STORY_COMMAND(StoryCommandShakeScreenOnce),
        STORY_COMMAND(StoryCommandBrightChange)};
    return classes;
}
