/*
 * Runs the commands that name the speaker, put units into places, exchange two places, and show or
 * light characters. A change of speaker is a chain of callbacks: ExecCommand picks the way in,
 * perhaps through FadeOut, then ChangeHidden, FadeIn and Show follow, and the end of the frame's
 * animation completes the command. The manager's TextFrameState marks how far the window is, and
 * the player's NowTalkUnitID is what the next change compares with. A place in use bears its
 * unit's argument as the name of its scene object, by which other commands find the character.
 */
#include "story/commands/CharacterCommands.h"

#include "engine/animator/Animator.h"
#include "engine/base/Format.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/tween/TweenPosition.h"
#include "resource/ResourceDefineSkeleton.h"
#include "skeleton/SkeletonDefine.h"
#include "skeleton/UiSkeletonController.h"
#include "skeleton/UnitSkeletonController.h"
#include "story/commands/StoryCommands.h"
#include "story/commands/TextCommands.h"
#include "story/player/StoryFindHelper.h"
#include "story/player/StoryManager.h"
#include "story/scene/AdvUtility.h"
#include "story/scene/StoryCharacter.h"
#include "story/scene/StoryScene.h"
#include "ui/widget/CustomUILabel.h"

using eTextFrameState = AdvDefine::eTextFrameState;

void StoryCommandBustup::SetCommandParam()
{
    talkUnitID = Int(0);
    // With the flag at true and "0" given, the choice counts as changed and the line below flips
    // the flag to false. With "1", or without the argument, nothing changes and the flag stays
    // true.
    isChoiceChanged = Has(1) && isDispBustUp != GetDispBustUpFlag(args);
    isDispBustUp ^= isChoiceChanged;
    isEyeClose = Int(2) == 1;
}

// Another speaker than before makes the window fade out first. The same speaker needs nothing if
// his window is there and the choice is unchanged; otherwise his frame is built anew. With no
// speaker yet, the chain starts at ChangeHidden.
void StoryCommandBustup::ExecCommand()
{
    HoldTouch();
    SetCommandParam();
    int speaking = player->NowTalkUnitID;
    if (speaking != AdvDefine::INVALID_TALK_UNIT_ID && speaking != talkUnitID)
        return FadeOut();
    if (speaking == talkUnitID) {
        bool isWindowThere = storyManager->StayCommandMovieID == 0 && player->IsWindowVisible &&
                             storyManager->TextFrameState != eTextFrameState::FADE_OUT;
        if (isWindowThere && !isChoiceChanged) {
            // Even this short way brings the name frame up to date, since nothing else of the
            // chain runs.
            StoryFindHelper::Instance()->NameFrame()->SetActive(storyManager->IsNameFrameVisible());
            return OnCompleteCommand();
        }
        Stage().FadeWaitTalkUnit();
        ClearLabels();
    }
    ChangeHidden();
}

void StoryCommandBustup::ClearLabels()
{
    Stage().TextLabel()->SetText("");
    Stage().NameLabel()->SetText("");
}

void StoryCommandBustup::FadeOut()
{
    ClearLabels();
    // The window may have gone already, for instance with the characters in StoryCommandFadeout,
    // which leaves the same state behind. There is nothing left to fade then.
    if (storyManager->TextFrameState == eTextFrameState::FADE_OUT)
        return ChangeHidden();
    storyManager->TextFrameState = eTextFrameState::FADE_OUT;
    Stage().FadeOutTalkUnit(AdvDefine::BUSTUP_FADE_OUT_TIME);
    // The chain goes on at the end of the window's fade; the fade of the large figure has no
    // callback here.
    player->ObjectFadeOut(StoryFindHelper::Instance()->TextWindowAll(),
                          AdvDefine::WINDOW_PANEL_FADE_OUT_TIME / TimeScale(),
                          Bind(this, &StoryCommandBustup::ChangeHidden));
}

void StoryCommandBustup::ChangeHidden()
{
    storyManager->TextFrameState = eTextFrameState::FADE_WAIT;
    // The alpha is set outright because a first speaker, or one who speaks again, gets here
    // without a fade of the window.
    StoryFindHelper::Instance()->TextWindowAll()->GetComponent<UIRect>()->SetAlpha(0);
    After(0, Bind(this, &StoryCommandBustup::FadeIn));
}

void StoryCommandBustup::FadeIn()
{
    static constexpr float SECONDS = 0.01f;
    storyManager->ReleaseMovieStayCommandAction();
    storyManager->TextFrameState = eTextFrameState::FADE_IN;
    // Without a speaker so far nobody has emptied the labels on the way here, and the frame may
    // still be hidden.
    if (player->NowTalkUnitID == AdvDefine::INVALID_TALK_UNIT_ID) {
        ClearLabels();
        player->SetTextFrameVisible(true);
    }
    // In full display mode the window does not fade in, but Show must still run: it notes the
    // speaker and completes the command.
    if (storyManager->StoryScene->IsFullDisplayMode())
        Show();
    else
        player->ObjectFadeIn(StoryFindHelper::Instance()->TextWindowAll(), SECONDS, Bind(this, &StoryCommandBustup::Show));
}

void StoryCommandBustup::Show()
{
    static constexpr const char* ANIMATIONS[] = {"", "ADV_anime_Normal_{0}", "ADV_anime_heart_{0}",
                                                 "ADV_anime_anger_{0}"};
    int windowType = player->Command<StoryCommandChangeWindow>("change_window")->WindowId();
    // A speaker with a large figure is not looked up on the stage. The slot -1 stands for no
    // place, both for the frame's sprite and for the animation's name.
    int slot = isDispBustUp ? -1 : Stage().GetCharacterWithIndex(std::to_string(talkUnitID));
    ShowSpeaker(windowType, slot);
    // Noted after the old speaker has served all comparisons of this run; the next "bust" is
    // measured against this one.
    player->NowTalkUnitID = talkUnitID;

    // Type 2 with slot -1 gives "ADV_anime_heart_NONE". Types outside the enum's range, and 0,
    // take the empty name at the front. The array needs an entry for every type below MAX, or the
    // index runs past its end.
    bool isKnown = windowType > 0 && windowType < static_cast<int>(AdvDefine::eWindowType::MAX);
    std::string state = Format(ANIMATIONS[isKnown ? windowType : 0], slot < 0 ? "NONE" : AdvDefine::CHARACTER_POS_ARRAY[slot]);
    // PlayState returns how long to wait, so the command completes when the frame's animation is
    // over.
    After(PlayState(*storyManager->TextFrameAnimator, state, TimeScale()), Completion());
}

void StoryCommandBustup::ShowSpeaker(int windowType, int slot)
{
    StoryStage& stage = Stage();
    stage.ChangeTextFrameSprite(windowType, slot);
    if (isDispBustUp) {
        stage.DrawTalkUnit(talkUnitID, isEyeClose);
        stage.FadeInTalkUnit();
    } else {
        stage.DeleteBustUp();
    }
}

// The same change in one step, without fades or waiting. Here the slot is looked up even if a
// large figure is shown.
void StoryCommandBustup::TutorialExecCommand()
{
    SetCommandParam();
    if (player->NowTalkUnitID == AdvDefine::INVALID_TALK_UNIT_ID)
        ClearLabels();
    int windowType = player->Command<StoryCommandChangeWindow>("change_window")->WindowId();
    int slot = Stage().GetCharacterWithIndex(std::to_string(talkUnitID));
    // Whoever goes on speaking gets his frame again, but his large figure is not drawn and faded
    // in a second time.
    if (talkUnitID != player->NowTalkUnitID)
        ShowSpeaker(windowType, slot);
    else
        Stage().ChangeTextFrameSprite(windowType, slot);
    Stage().DispSpeechOption(talkUnitID);   // from now on he is the one who speaks
    OnCompleteCommand();
}

void StoryCommandCharacterFull::ExecCommand()
{
    HoldTouch();
    // A unit stands in one place at a time, so the place it had is emptied before it gets the new
    // one.
    if (Ref<StoryCharacter> before = Stage().GetCharacterWithName(args[0]))
        before->EmptyPlace();
    Ref<StoryCharacter> place = Stage().GetCharacterWithPos(args[1]);
    // A place that still bears its default name has nobody in it, since SetUp overwrites that name
    // with the unit's.
    if (place->sceneObject->name != place->DefaultName())
        return Replace(place);
    PlaceAtOnce(*place);
    OnCompleteCommand();
}

// It completes when the one before has gone; the new one fades in while the story goes on.
void StoryCommandCharacterFull::Replace(Ref<StoryCharacter> place)
{
    // Whoever is fully transparent needs no fade out; the new unit takes the place at once.
    if (place->GetColor().a == 0) {
        SetUp(*place);
        FadeInNew(place);
        return OnCompleteCommand();
    }
    place->SetColor(WHITE);
    // The fade ends later, when args may belong to another run, so this run's arguments are copied
    // now. SetUp reads args, which is why the copy is swapped in for that call and the others are
    // put back after it.
    auto finish = [this, place, complete = Completion(), given = args] {
        List<std::string> others = std::exchange(args, given);   // a skipped page runs several of these at a time
        SetUp(*place);
        args = others;
        FadeInNew(place);
        complete();
    };
    place->FadeOut(AdvDefine::CHARACTER_FADE_TIME / TimeScale(), Bind(this, finish));
}

void StoryCommandCharacterFull::FadeInNew(Ref<StoryCharacter> place)
{
    // Without a figure there is nothing to fade. The flag must stay off too, as it is the end of
    // the fade that clears it.
    if (!place->UiUnitSkeleton())
        return;
    place->SetReservedFadeIn(true);
    place->FadeIn(AdvDefine::CHARACTER_FADE_TIME / TimeScale(), Bind(place, [place] { place->SetReservedFadeIn(false); }));
}

void StoryCommandCharacterFull::SetUp(StoryCharacter& place)
{
    int faceId = Int(2) == 0 ? StoryCharacter::DEFAULT_STORY_FACE_ID : Int(2);
    bool isEyeClose = Int(3) == 1;
    // The name is the argument's text, not its number. Focus and the fades compare their names
    // with it letter by letter, so a script must write a unit the same way everywhere.
    place.sceneObject->name = args[0];
    place.StoryCharacterSetUp(Int(0), faceId, !storyManager, eSkeletonType::STORY_FULL_UI, isEyeClose);
    if (Ref<UiSkeletonController> figure = place.UiUnitSkeleton()) {
        // Closed eyes get no idle loop on their track. The mouth starts closed in either case,
        // until something else plays on its track.
        if (!isEyeClose)
            figure->PlayAnime(SkeletonDefine::EYE_ANIMATION_PLAY_TRACK, eSkeletonCharacterAnimeId::STORY_EYE_IDLE, true);
        figure->PlayAnime(SkeletonDefine::MOUTH_ANIMATION_PLAY_TRACK, eSkeletonCharacterAnimeId::STORY_MOUTH_CLOSE, true);
    }
    Stage().ChangeBustUpFaceSkeleton(faceId);
    Stage().SetCharacterSoftClipMask();
}

// A story fades him in by a command of its own.
void StoryCommandCharacterFull::PlaceAtOnce(StoryCharacter& place)
{
    SetUp(place);
    if (storyManager)
        place.SetVisible(false);
}

// Takes the name and the clip mask as the base does, but starts no eyes or mouth and leaves the
// large figure's face alone.
void StoryCommandCharacterShadow::SetUp(StoryCharacter& place)
{
    place.sceneObject->name = args[0];
    place.UnfaceStoryCharacterSetUp(Int(0), !storyManager);
    Stage().SetCharacterSoftClipMask();
}

namespace {

// Two places exchange who stands there.
class StoryCommandChange final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        StoryStage& stage = Stage();
        // Both are fetched before the stage swaps its array, so a and b go on meaning those who
        // stood there at the start.
        Ref<StoryCharacter> a = stage.GetCharacterWithPos(args[0]), b = stage.GetCharacterWithPos(args[1]);
        bool isAlone = stage.GetActiveCharacter(false).Count() == 1;
        stage.SwapCharacterInArray(args[0], args[1]);

        MoveEmotions(*a, *b);
        // Both positions are read before anybody moves. A move of 0 frames takes effect at once,
        // and b would otherwise be sent to where a has just arrived, which is its own place.
        Vector3 placeOfA = a->sceneObject->LocalPosition(), placeOfB = b->sceneObject->LocalPosition();
        Move(*a, *b, placeOfB, isAlone);
        Move(*b, *a, placeOfA, isAlone);
        OnCompleteCommand();
    }
    void TutorialExecCommand() override { ExecCommand(); }

private:
    // Signs of moods hang at a height of their own over each place, and are played anew there.
    void MoveEmotions(StoryCharacter& a, StoryCharacter& b)
    {
        Ref<UnitSkeletonController> emotionA = a.EmotionSkeletonController(), emotionB = b.EmotionSkeletonController();
        // Unless both places have a sign, neither sign is moved.
        if (!emotionA || !emotionB)
            return;
        Vector3 placeOfA = emotionA->sceneObject->LocalPosition(), placeOfB = emotionB->sceneObject->LocalPosition();
        if (emotionA->IsPlayAnime())
            a.PlayEmotion(emotionA->AnimationName(), placeOfB.x, placeOfB.y, TimeScale());
        if (emotionB->IsPlayAnime())
            b.PlayEmotion(emotionB->AnimationName(), placeOfA.x, placeOfA.y, TimeScale());
    }

    void Move(StoryCharacter& character, const StoryCharacter& other, Vector3 to, bool isAlone)
    {
        if (isAlone || other.sceneObject->name == "CharaC")
            character.ClipPanel()->SetClipping(false);
        SceneObject& object = *character.sceneObject;
        // The move takes 30 frames if the script gives no number. With 0 the character is set down
        // at once and no tween starts.
        if (float frames = Float(2, 30); frames != 0)
            AdvUtility::StartMove(&object, object.LocalPosition(), to, frames / CALC_BASE_FPS / TimeScale(),
                                  TweenMethod::LINEAR, nullptr);
        else
            object.SetLocalPosition(to);
    }
};

class StoryCommandVisible final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        // A name that nobody bears is passed over, and the story goes on.
        if (Ref<StoryCharacter> character = Stage().GetCharacterWithName(args[0]))
            character->SetVisible(IsTrue(1));
        OnCompleteCommand();
    }
};

// Those who are named stand in the light, all others in the shade.
class StoryCommandFocus final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        List<std::string> lit = Names(0);
        // The light is set anew for everybody, so who was lit before and is not named now falls
        // into the shade.
        for (Ref<StoryCharacter> character : Stage().GetActiveCharacter(true))
            character->SetFocus(lit.Contains(character->sceneObject->name));
        OnCompleteCommand();
    }
    void TutorialExecCommand() override { ExecCommand(); }
};

}

const StoryCommandClasses& CharacterCommands()
{
    static const StoryCommandClasses classes{
        STORY_COMMAND(StoryCommandBustup),          STORY_COMMAND(StoryCommandCharacterFull),
        STORY_COMMAND(StoryCommandCharacterShadow), STORY_COMMAND(StoryCommandChange),
        STORY_COMMAND(StoryCommandVisible),         STORY_COMMAND(StoryCommandFocus)};
    return classes;
}
