// Characters that hop, slide, shake, grow and move.
#include "story/commands/StoryCommands.h"

#include "engine/scene/World.h"
#include "engine/ui/tween/TweenPosition.h"
#include "player/TempData.h"
#include "story/player/StoryManager.h"
#include "story/scene/AdvUtility.h"
#include "story/scene/StoryCharacter.h"
#include "story/scene/StoryScene.h"
#include "ui/effect/UIShake.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/MathUtil.h"

#include <algorithm>

namespace {

// A dip, some jumps, and up again to where the character stood
struct Hop {
    float jumpHeight = 35.2f, jumpOneWayTime = 0.17f;   // above its place, and each way
    float nodHeight = -10.4f, nodOneWayTime = 0.08f;
};

// Moves the object by a height, downwards if negative, from wherever it is now. With 0 seconds the
// loop is skipped and the object jumps straight to the end.
Routine MoveUp(Ref<SceneObject> object, float height, float seconds)
{
    float from = object->LocalPosition().y;
    for (float elapsed = 0; elapsed < seconds; elapsed += World::Current().DeltaTime()) {
        object->SetLocalPosY(MathUtil::EaseInOut(from, from + height, elapsed / seconds));
        co_await NextFrame();
        // The object may have been destroyed during the wait. Callers must test it again as well,
        // since this routine then ends early without a sign.
        if (!object)
            co_return;
    }
    // The frames seldom add up to the exact time, so the end height is set outright.
    object->SetLocalPosY(from + height);
}

// With the default Hop one jump takes 0.08 + 2 * 0.17 + 0.08 = 0.5 seconds, and half of that at
// double speed.
Routine PlayHop(Ref<SceneObject> object, Hop hop, int jumps, int timeScale, Action<> onEnd)
{
    // Jumps start from the bottom of the dip: 35.2 - (-10.4) = 45.6 upwards, which ends 35.2 above
    // the character's place.
    float place = object->LocalPosition().y, up = hop.jumpHeight - hop.nodHeight;
    co_await MoveUp(object, hop.nodHeight, hop.nodOneWayTime / timeScale);
    // A jumpHeight of 0 leaves out the jumps, so that the dip and the rise make a nod.
    for (int i = 0; object && hop.jumpHeight != 0 && i < jumps; i++) {
        co_await MoveUp(object, up, hop.jumpOneWayTime / timeScale);
        if (object)
            co_await MoveUp(object, -up, hop.jumpOneWayTime / timeScale);
    }
    if (object)
        co_await MoveUp(object, -hop.nodHeight, hop.nodOneWayTime / timeScale);
    if (object)
        object->SetLocalPosY(place);
    // Called even if the object has gone, because the caller turns the touch on again here.
    onEnd();
}

// The story goes on meanwhile, but nobody may turn the page.
class StoryCommandJump : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        // A count of 0 or less still gives one jump.
        int jumps = std::max(1, Int(1, 1));
        bool isHopping = false;
        for (const std::string& name : Names(0))
            if (Ref<StoryCharacter> character = Stage().GetCharacterWithName(name)) {
                isHopping = true;
                character->IsJumpCommandAction = static_cast<bool>(storyManager);
                Start(character, jumps);
            }
        // Only the end of a hop turns the touch on again, so it must stay on if no name was found.
        if (isHopping)
            player->SetTouchEnabled(false);
        OnCompleteCommand();
    }
    // The class is named so that no override is called: commands derived from this one that add a
    // fade to ExecCommand jump in the tutorial without it.
    void TutorialExecCommand() override { StoryCommandJump::ExecCommand(); }

protected:
    void Start(Ref<StoryCharacter> character, int jumps)
    {
        // The routine gets its own copy of hop. The character is tested at the end because he may
        // have left the stage meanwhile.
        Stage().Host().StartRoutine(PlayHop(character->sceneObject, hop, jumps, TimeScale(), Bind(this, [this, character] {
                                                if (character)
                                                    character->IsJumpCommandAction = false;
                                                player->SetTouchEnabled(true);
                                            })));
    }

    // The shape of the movement, which derived commands change before they run.
    Hop hop;
};

class StoryCommandPop final : public StoryCommandJump {
public:
    void OnLoad() override   // in the tutorial it is a jump like any other
    {
        hop.jumpHeight = 19.2f;
        hop.nodHeight = -6.4f;
    }
};

class StoryCommandNod final : public StoryCommandJump {
public:
    // Without jumps this is 20 down and 20 up, 0.2 seconds each way.
    StoryCommandNod() { hop = {.jumpHeight = 0, .nodHeight = -20, .nodOneWayTime = 0.2f}; }
};

// Somebody fades while he jumps once.
class FloatCommand : public StoryCommandJump {
public:
    void ExecCommand() override
    {
        // The fade lasts as long as the way up and down, by default 2 * 0.17 = 0.34 seconds. The
        // argument changes the fade alone; the jump keeps the times in hop.
        float seconds = 2 * Float(1, hop.jumpOneWayTime) / TimeScale();
        for (const std::string& name : Names(0))
            if (Ref<StoryCharacter> character = Stage().GetCharacterWithName(name)) {
                Start(character, 1);
                Fade(*character, seconds);
            }
        OnCompleteCommand();
    }

private:
    virtual void Fade(StoryCharacter& character, float seconds) = 0;
};

class StoryCommandInFloat final : public FloatCommand {
    void Fade(StoryCharacter& character, float seconds) override { character.FadeIn(seconds); }
};

class StoryCommandOutFloat final : public FloatCommand {
    void Fade(StoryCharacter& character, float seconds) override { character.FadeOut(seconds); }
};

// Between a character's place and a point beside the screen, at wish with a fade
class SlideCommand : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        float slideTime = Has(1) ? Float(1) / CALC_BASE_FPS : 0.1f;
        bool isFading = Has(2) && IsTrue(2), isSliding = false;
        // With a fade of 0.4 seconds at double speed the character arrives after 0.2, but the
        // command waits the full 0.4 for the fade.
        float wholeTime = isFading ? slideTime : slideTime / TimeScale();   // fades don't hurry
        float width = ViewManager::Instance()->ActiveScreenWidth();
        HoldTouch();
        for (const std::string& name : Names(0)) {
            Ref<StoryCharacter> character = Stage().GetCharacterWithName(name);
            if (!character)
                continue;
            isSliding = true;
            // The way is measured from the default place and not from where the character is now,
            // so an earlier shift does not add up. The outer point lies a screen's width to the
            // side at the same height.
            Vector3 place = character->DefaultLocalPosition, outside{side * width, place.y, place.z};
            AdvUtility::StartMove(character->sceneObject, isOut ? place : outside, isOut ? outside : place,
                                  slideTime / TimeScale(), TweenMethod::LINEAR, nullptr);
            if (!isOut) {
                // Without a fade he still goes through FadeIn, with 0 seconds, since a character
                // newly placed in a story is invisible until a command shows him.
                character->FadeIn(isFading ? slideTime : 0);
                continue;
            }
            if (isFading)
                character->FadeOut(slideTime);
            // The name goes along, so that Empty can tell later whether the same unit is still in
            // the place.
            After(wholeTime, Bind(this, &SlideCommand::Empty, character, name));
        }
        // If no name was found, nothing moves and there is no time to wait for.
        if (isSliding)
            After(wholeTime, Completion());
        else
            OnCompleteCommand();
    }
    void TutorialExecCommand() override { ExecCommand(); }

protected:
    // The four commands below differ in these two values alone.
    SlideCommand(bool isOut, int side) : isOut(isOut), side(side) {}

private:

    // Somebody else may stand there by now.
    void Empty(Ref<StoryCharacter> character, const std::string& name)
    {
        // SetUp renames a place when a new unit takes it. A name that has changed means the place
        // is no longer this command's to empty.
        if (character && character->sceneObject->name == name)
            character->EmptyPlace();
    }

    const bool isOut;
    const int side;   // left: -1
};

struct StoryCommandInL final : SlideCommand {
    StoryCommandInL() : SlideCommand(false, -1) {}
};
struct StoryCommandInR final : SlideCommand {
    StoryCommandInR() : SlideCommand(false, 1) {}
};
struct StoryCommandOutL final : SlideCommand {
    StoryCommandOutL() : SlideCommand(true, -1) {}
};
struct StoryCommandOutR final : SlideCommand {
    StoryCommandOutR() : SlideCommand(true, 1) {}
};

// The story waits until everybody who is named has shaken.
class ShakeCommand : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        HoldTouch();
        List<std::string> names;
        // A name given twice is taken once, or two chains of shakes would run on the same
        // character.
        names.AddRangeIfNoContains(Names(0));
        // Counts names, not characters found: a name that nobody bears is taken off again in
        // Shake.
        remaining = names.Count();
        for (const std::string& name : names)
            Shake(name, std::max(1, Int(1, 1)), index);
    }

private:
    // Called before every single shake; a command that does not override it leaves the component's
    // settings alone.
    virtual void Prepare(UIShake&) {}

    // Hands itself on as the callback with one time less: 2 shakes, 1 shakes, 0 takes the name off
    // the count. The character is looked up anew at every step, so one who leaves in between
    // counts as finished.
    void Shake(const std::string& name, int times, int run)
    {
        Ref<StoryCharacter> character = Stage().GetCharacterWithName(name);
        Ref<UIShake> shake = character ? character->GetComponent<UIShake>() : nullptr;
        if (times > 0 && shake) {
            Prepare(*shake);
            shake->SetShakeTimeScale(TimeScale());
            shake->Shake(Bind(this, &ShakeCommand::Shake, name, times - 1, run));
        } else if (run == index && --remaining == 0) {
            CompleteSoon();
        }
    }

    int remaining = 0;
};

class StoryCommandShake final : public ShakeCommand {};

class StoryCommandSway final : public ShakeCommand {
    void Prepare(UIShake& shake) override
    {
        shake.SetShakeParamter(AdvDefine::SWAY_COMMAND_SHAKE_DECAY, AdvDefine::SWAY_COMMAND_SHAKE_INTENSITY);
    }
};

class StoryCommandSlideCharacter final : public ShakeCommand {
    void Prepare(UIShake& shake) override
    {
        shake.SetShakeParamter(AdvDefine::SLIDE_COMMAND_DECAY, AdvDefine::SLIDE_COMMAND_INTENSITY);
        shake.SetShakeType(UIShake::eShakeType::SLIDE);
    }
};

// The shaking goes on after the command has completed, until StoryCommandShakeDelete stops it.
class StoryCommandShakeLoop final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        storyManager->StoryScene->ShakeScreenLoop();
        OnCompleteCommand();
    }
};

class StoryCommandShakeDelete final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        storyManager->StoryScene->StopLoopShake();
        OnCompleteCommand();
    }
};

// Nearer to the reader: one character, or with 0 all who can be seen
class StoryCommandScale final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        float scale = Float(1, 1);
        // Characters can grow or return to 1, but a scale below 1 leaves them as they are.
        if (scale < 1)
            return OnCompleteCommand();
        List<Ref<StoryCharacter>> characters;
        if (Int(0) == 0)
            characters = Stage().GetActiveCharacter(false);
        else
            characters.AddIfNonNull(Stage().GetCharacterWithName(args[0]));
        if (characters.IsEmpty())
            return OnCompleteCommand();

        HoldTouch();
        // Set before the loop, since the end of every character's scaling lowers it.
        remaining = characters.Count();
        auto height = static_cast<UnitDefine::eCharacterHeightNumber>(Int(2, 2));
        float seconds = Float(3) / CALC_BASE_FPS / TimeScale();
        for (Ref<StoryCharacter> character : characters) {
            // The offset depends on both the height class and the scale. The bound index lets
            // OnScaled pass over ends from an earlier run.
            character->UpdateUiCharacterScaleAndPosition(scale, seconds,
                                                         Bind(this, &StoryCommandScale::OnScaled, index),
                                                         AdvUtility::GetScaleCommandOffsetY(height, scale));
            character->HeightNumber = height;
        }
    }
    void TutorialExecCommand() override { ExecCommand(); }

private:
    void OnScaled(int run)
    {
        if (run == index && --remaining == 0)
            CompleteSoon();
    }

    int remaining = 0;
};

class StoryCommandCharacterUpdown final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        Ref<StoryCharacter> character = Stage().GetCharacterWithName(args[0]);
        // Without a figure there is no movement whose end could complete the command, so it
        // completes here, before the touch is held.
        if (!character || !character->UiUnitSkeleton())
            return OnCompleteCommand();
        HoldTouch();
        character->CharacterMoveVertical(Float(1), Float(2), Float(3) / TimeScale(), Completion());
    }
};

// "event_change": makes room for the event's own screen, over which the story plays.
class StoryCommandEventCharacterChange final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        HoldTouch();
        storyManager->StoryScene->StopFastForwardMode();
        storyManager->StoryScene->StopAutoPlay();
        Ref<StoryCharacter> character = Has(2) ? Stage().GetCharacterWithName(args[2]) : Stage().GetCharacterWithPos("C");
        // A copy is taken before anything can complete, so what completion sets off cannot change
        // which callback is run below.
        Action<> showScreen = TempData::Instance()->StoryTemp.StoryCommandEventCharacterChangeCallback;
        // The time is not divided by TimeScale() here, unlike in the other movements; fast forward
        // was stopped above.
        if (character && character->UiUnitSkeleton())
            character->CharacterMoveHorizontal(Float(1, AdvDefine::EVENT_ADV_CHARACTER_MOVE_END_POS_X),
                                               Float(0) / CALC_BASE_FPS,
                                               Bind(this, [character, complete = Completion()] {
                                                   // The position is stored before the command
                                                   // completes, so that whatever follows finds the
                                                   // final one.
                                                   if (character->IsPositionStoreToTempDataAtUpdate)
                                                       character->StorePosition();
                                                   complete();
                                               }),
                                               0, true);
        else
            OnCompleteCommand();
        // The screen opens while the character is still moving aside; it does not wait for the end
        // of his way.
        showScreen();
    }
};

}

const StoryCommandClasses& CharacterMotionCommands()
{
    // The shared bases for floating, sliding and shaking are not listed, as they are no commands
    // themselves.
    static const StoryCommandClasses classes{
        STORY_COMMAND(StoryCommandInL),         STORY_COMMAND(StoryCommandInR),
        STORY_COMMAND(StoryCommandOutL),        STORY_COMMAND(StoryCommandOutR),
        STORY_COMMAND(StoryCommandInFloat),     STORY_COMMAND(StoryCommandOutFloat),
        STORY_COMMAND(StoryCommandJump),        STORY_COMMAND(StoryCommandPop),
        STORY_COMMAND(StoryCommandNod),         STORY_COMMAND(StoryCommandShake),
        STORY_COMMAND(StoryCommandSway),        STORY_COMMAND(StoryCommandSlideCharacter),
        STORY_COMMAND(StoryCommandShakeLoop),   STORY_COMMAND(StoryCommandShakeDelete),
        STORY_COMMAND(StoryCommandScale),       STORY_COMMAND(StoryCommandCharacterUpdown),
        STORY_COMMAND(StoryCommandEventCharacterChange)};
    return classes;
}
