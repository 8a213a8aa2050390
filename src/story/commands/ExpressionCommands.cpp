/*
 * Changes faces, eyes and mouths, and shows or ends emotion signs, on characters looked up through
 * the stage. When nobody is found the command completes all the same, so the story doesn't hang on
 * a missing character. A face change is the one that may complete later: it can play a blink first
 * and swap the face from a timed callback. The eye and mouth commands also keep their argument as
 * text for their getters.
 */
#include "story/commands/ExpressionCommands.h"

#include "skeleton/SkeletonDefine.h"
#include "skeleton/UiSkeletonController.h"
#include "sound/SoundManager.h"
#include "story/commands/StoryCommands.h"
#include "story/player/StoryManager.h"
#include "story/scene/StoryCharacter.h"
#include "story/scene/StoryStage.h"

void StoryCommandEyeOpen::ExecCommand()
{
    eyeOpenFlagStr = args[0];
    Stage().StoryCharacterSkeletonEyeAction(IsTrue(0));
    OnCompleteCommand();
}

void StoryCommandMouthOpen::ExecCommand()
{
    mouthOpenFlagStr = args[0];
    Stage().StoryCharacterSkeletonMouthAction(IsTrue(0));
    OnCompleteCommand();
}

void StoryCommandEmotion::ExecCommand()
{
    // The last height is the default, so it carries over between runs: after 40, a command without
    // a fourth argument uses 40 again. It is stored even when nobody is found.
    positionY = Float(3, positionY);
    Ref<StoryCharacter> character = Has(1) ? Stage().GetCharacterWithName(args[1]) : Stage().GetCharacterWithPos("C");
    if (character) {
        // The height counts only together with an x; without one the character gets neither.
        if (Has(2))
            character->PlayEmotion(args[0], Float(2), positionY, TimeScale());
        else
            character->PlayEmotion(args[0], TimeScale());
        if (std::string se = GetSeId(args); !se.empty())
            soundManager->PlaySeFromName(se, se);
    }
    OnCompleteCommand();
}

namespace {

// Some faces come behind a blink.
class StoryCommandFace final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        int unitId = Int(0);
        int faceId = Int(1) == 0 ? StoryCharacter::DEFAULT_STORY_FACE_ID : Int(1);
        // Changes the bust-up face and then completes. Paths that leave the bust-up alone call
        // OnCompleteCommand() instead, and each path must end in exactly one of the two.
        Action<> finish = Bind(this, [this, faceId, complete = Completion()] {
            Stage().ChangeBustUpFaceSkeleton(faceId);
            complete();
        });
        // While stills are shown no character on the stage is touched; the bust-up follows only if
        // the unit belongs to a still.
        if (storyManager && storyManager->StillUnitNum() > 0)
            return storyManager->StillUnitIDList().Contains(unitId) ? finish() : OnCompleteCommand();
        if (Ref<StoryCharacter> character = Stage().GetCharacterWithName(args[0]))
            return Change(character, faceId, finish);
        // Nobody on the stage has this name, but the bust-up still changes if the unit is the one
        // talking.
        unitId == player->NowTalkUnitID ? finish() : OnCompleteCommand();
    }
    void TutorialExecCommand() override { ExecCommand(); }

private:
    static bool IsBehindBlink(int from, int to)
    {
        // True between face 1 and faces 3 to 6, both ways: 1 to 4 and 5 to 1 blink, 1 to 2 and 3
        // to 4 don't.
        return (from == 1 && to >= 3 && to <= 6) || (to == 1 && from >= 3 && from <= 6);
    }

    void Change(Ref<StoryCharacter> character, int faceId, const Action<>& finish)
    {
        static constexpr float BLINK_SECONDS = 0.1f;
        Ref<UiSkeletonController> figure = character->UiUnitSkeleton();
        if (!figure)
            return OnCompleteCommand();
        // Closed eyes can't blink, so the face changes at once.
        if (character->IsEyeClose || !IsBehindBlink(character->FaceId(), faceId)) {
            character->StoryCharacterSetFace(faceId);
            return finish();
        }
        figure->PlayAnime(SkeletonDefine::EYE_ANIMATION_PLAY_TRACK, eSkeletonCharacterAnimeId::STORY_EYE_BLINK, false);
        // The character or its figure may be gone after the wait, so both are looked up again;
        // then the command just completes. At a time scale of 2 the wait is 0.05 seconds.
        After(BLINK_SECONDS / TimeScale(), Bind(this, [character, faceId, finish, complete = Completion()] {
                  Ref<UiSkeletonController> figure = character ? character->UiUnitSkeleton() : nullptr;
                  if (!figure)
                      return complete();
                  character->StoryCharacterSetFace(faceId);
                  // Asked again because the eyes may have been closed during the wait, and the
                  // idle loop must not replace that.
                  if (!character->IsEyeClose)
                      figure->PlayAnime(SkeletonDefine::EYE_ANIMATION_PLAY_TRACK,
                                        eSkeletonCharacterAnimeId::STORY_EYE_IDLE, true);
                  finish();
              }));
    }
};

class StoryCommandUnface final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        if (Ref<StoryCharacter> character = Stage().GetCharacterWithName(args[0]))
            character->StoryCharacterSetUnFace();
        OnCompleteCommand();
    }
    void TutorialExecCommand() override { ExecCommand(); }
};

class StoryCommandEmotionEnd final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        if (Ref<StoryCharacter> character = Stage().GetCharacterWithName(args[0]))
            character->EndEmotion();
        OnCompleteCommand();
    }
    void TutorialExecCommand() override { ExecCommand(); }
};

}

const StoryCommandClasses& ExpressionCommands()
{
    static const StoryCommandClasses classes{STORY_COMMAND(StoryCommandFace),      STORY_COMMAND(StoryCommandUnface),
                                             STORY_COMMAND(StoryCommandEyeOpen),   STORY_COMMAND(StoryCommandMouthOpen),
                                             STORY_COMMAND(StoryCommandEmotion),   STORY_COMMAND(StoryCommandEmotionEnd)};
    return classes;
}
