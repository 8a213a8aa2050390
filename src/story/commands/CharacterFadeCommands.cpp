// Fades of characters: the story waits until the last one has ended.
#include "story/commands/StoryCommands.h"

#include "engine/ui/UIPanel.h"
#include "story/player/StoryFindHelper.h"
#include "story/player/StoryManager.h"
#include "story/scene/AdvUtility.h"
#include "story/scene/StoryCharacter.h"
#include "story/scene/StoryStage.h"

namespace {

// The subclasses choose the characters and the time; this base counts how many fades are still
// running and completes the command after the last. Every callback carries the index of its run,
// so a late end from an earlier run does not disturb the count of a newer one.
class CharacterFades : public StoryCommandBase {
public:
    void TutorialExecCommand() override { ExecCommand(); }

protected:
    float FadeTime(int position) const
    {
        // The argument counts frames, while the default is in seconds already. TimeScale()
        // shortens both.
        float seconds = Has(position) ? Float(position) / AdvDefine::FADE_COMMAND_BASE_FRAME_RATE
                                      : AdvDefine::FADE_COMMAND_DEFAULT_FADE_TIME;
        return seconds / TimeScale();
    }

    // Those on the stage that the argument names
    List<Ref<StoryCharacter>> Named(const List<std::string>& names) const
    {
        List<Ref<StoryCharacter>> found;
        // The stage is searched, not the list of names: a name that nobody bears drops out here
        // and cannot be waited for later.
        for (Ref<StoryCharacter> character : Stage().GetActiveCharacter(true))
            if (names.Contains(character->sceneObject->name))
                found.Add(character);
        return found;
    }

    void FadeIn(const List<Ref<StoryCharacter>>& characters, float seconds)
    {
        // The count must stand before the first fade starts, or a fade that ends at once would
        // lower the number left from the last run.
        Begin(characters);
        for (Ref<StoryCharacter> character : characters) {
            // Hidden first, so that even somebody already in sight fades in from nothing.
            character->SetVisible(false);
            character->FadeIn(seconds, Bind(this, [this, character, run = index] {
                                  AdvUtility::RandomStartEyeAnimationWaitTime(character, Stage().Host());
                                  OnFadeEnd(run);
                              }));
        }
    }

    void FadeOut(const List<Ref<StoryCharacter>>& characters, float seconds)
    {
        Begin(characters);
        for (Ref<StoryCharacter> character : characters)
            character->FadeOut(seconds, Bind(this, [this, character, run = index] {
                                   // The place is cleared whatever run this end belongs to; only
                                   // the count is tied to the run. It happens before OnFadeEnd, so
                                   // that OnAllFaded finds the place empty.
                                   character->SetFocus(false);
                                   character->EmptyPlace();
                                   OnFadeEnd(run);
                               }));
    }

    // Runs just before the command completes, also when there was nobody to fade.
    virtual void OnAllFaded() {}

private:
    void Begin(const List<Ref<StoryCharacter>>& characters)
    {
        HoldTouch();
        remaining = characters.Count();
        // With nobody to fade no callback would come, and the story would wait for ever with the
        // touch held.
        if (remaining == 0) {
            OnAllFaded();
            CompleteSoon();
        }
    }

    void OnFadeEnd(int run)
    {
        // With three characters the count goes 2, 1, 0, and the third end passes. The run is
        // tested first, so an end from another run leaves the count untouched.
        if (run != index || --remaining > 0)
            return;
        OnAllFaded();
        CompleteSoon();
    }

    int remaining = 0;
};

class StoryCommandFadein final : public CharacterFades {
public:
    void ExecCommand() override { FadeIn(Named(Names(0)), FadeTime(1)); }
};

class StoryCommandFadeinAll final : public CharacterFades {
public:
    // There are no names to give, so the time is the first argument here.
    void ExecCommand() override { FadeIn(Stage().GetActiveCharacter(false), FadeTime(0)); }
};

// Without names: everybody who can be seen
class StoryCommandFadeout final : public CharacterFades {
public:
    void ExecCommand() override
    {
        List<Ref<StoryCharacter>> leaving = Has(0) ? Named(Names(0)) : Shown();
        // Returns before the text window is touched, so a command that finds nobody leaves the
        // window as it is.
        if (leaving.IsEmpty())
            return OnCompleteCommand();
        float seconds = FadeTime(1);
        // The text window goes along with the characters, but the command waits for the characters
        // alone. The state left at the end tells a later "bust" that it need not fade the window
        // again.
        if (storyManager && player->IsWindowVisible) {
            Stage().FadeOutTalkUnit(seconds);
            player->ObjectFadeOut(StoryFindHelper::Instance()->TextWindowAll(), seconds, Bind(this, [this] {
                                      storyManager->TextFrameState = AdvDefine::eTextFrameState::FADE_OUT;
                                  }));
        }
        FadeOut(leaving, seconds);
    }

private:
    List<Ref<StoryCharacter>> Shown() const
    {
        List<Ref<StoryCharacter>> shown;
        for (Ref<StoryCharacter> character : Stage().GetActiveCharacter(true))
            if (character->UiUnitSkeleton() && character->GetColor().a != 0)
                shown.Add(character);
        return shown;
    }

    // Whoever is left alone needs no soft edges.
    void OnAllFaded() override
    {
        List<Ref<StoryCharacter>> left = Stage().GetActiveCharacter(false);
        // The clipping goes only if the middle place holds a unit; somebody left alone at the side
        // keeps it.
        if (left.Count() == 1 && Stage().GetCharacterWithPos("C")->UnitId() != 0)
            left[0]->ClipPanel()->SetClipping(false);
    }
};

class StoryCommandFadeoutAll final : public CharacterFades {
public:
    void ExecCommand() override { FadeOut(Stage().GetActiveCharacter(false), FadeTime(0)); }

private:
    void OnAllFaded() override
    {
        // The reset waits for the last fade, so nobody is reset while he can still be seen.
        for (Ref<StoryCharacter> character : Stage().GetActiveCharacter(true))
            character->ResetStoryCharacter();
    }
};

}

const StoryCommandClasses& CharacterFadeCommands()
{
    static const StoryCommandClasses classes{
        STORY_COMMAND(StoryCommandFadein), STORY_COMMAND(StoryCommandFadeout), STORY_COMMAND(StoryCommandFadeinAll),
        STORY_COMMAND(StoryCommandFadeoutAll)};
    return classes;
}
