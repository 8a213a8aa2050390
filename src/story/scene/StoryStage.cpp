/*
 * Keeps the figures of a story and moves their eyes and mouths along with the voice.
 * SkeletonLipSync or MultiLipSync chooses who speaks and hands the timed states to Begin;
 * playLipsync then steps through them each frame until StoryCharacterEndTalkAnimation returns the
 * faces to idle. A filled multiLispSyncList takes precedence over the single target throughout.
 * The large figure beside the text is separate from this: it is loaded invisible and has to be
 * faded in.
 */
#include "story/scene/StoryStage.h"

#include "engine/scene/World.h"
#include "engine/ui/UIPanel.h"
#include "skeleton/UiSkeletonController.h"
#include "story/player/StoryPlayer.h"
#include "story/scene/AdvUtility.h"
#include "story/scene/StillCharacter.h"
#include "story/scene/StoryCharacter.h"
#include "ui/effect/UIShake.h"
#include "ui/widget/CustomUILabel.h"

using enum eSkeletonCharacterAnimeId;
using eLipsyncState = StoryLipSyncDataDetail::eLipsyncState;

static constexpr int EYES = SkeletonDefine::EYE_ANIMATION_PLAY_TRACK, MOUTH = SkeletonDefine::MOUTH_ANIMATION_PLAY_TRACK;

void StoryStage::SetDoubleLabelVisible(bool visible) { doubleLabel->SetActive(visible); }

Ref<StoryCharacter> StoryStage::GetCharacterWithPos(std::string_view position) const
{
    int index = AdvDefine::PositionNameToIndex(position);
    return index < 0 ? nullptr : storyCharacters[index];
}

Ref<StoryCharacter> StoryStage::GetCharacterWithName(std::string_view name) const
{
    int index = GetCharacterWithIndex(name);
    return index < 0 ? nullptr : storyCharacters[index];
}

int StoryStage::GetCharacterWithIndex(std::string_view unitId) const
{
    // The name of the scene object is the key, so it must be the unit id while a unit is shown.
    // With duplicates the first place wins.
    for (int i = 0; i < storyCharacters.Count(); i++)
        if (storyCharacters[i]->sceneObject->name == unitId)
            return i;
    return -1;
}

List<Ref<StoryCharacter>> StoryStage::GetActiveCharacter(bool isAllCharacter) const
{
    List<Ref<StoryCharacter>> found;
    for (const Ref<StoryCharacter>& character : storyCharacters)
        if (isAllCharacter || character->IsVisible())
            found.Add(character);
    return found;
}

void StoryStage::SwapCharacterInArray(const std::string& position0, const std::string& position1)
{
    StoryCharacter::SwapCharacterInArrayStatic(position0, position1, storyCharacters);
}

void StoryStage::SetCharacterSoftClipMask() { AdvUtility::SetCharacterSoftClipMask(storyCharacters); }

void StoryStage::DrawTalkUnit(int talkUnitID, bool isEyeClose)
{
    // The same unit keeps its figure, with its face and alpha. If loading failed before, there is
    // no figure and the call tries again.
    if (talkUnitID == Player().NowTalkUnitID && bustUpSkeleton)
        return;
    Player().NowTalkUnitID = talkUnitID;
    DeleteBustUp();
    if (talkUnitID == 0)
        return;
    bustUpSkeleton = UiSkeletonController::LoadCreateImmidiate(eSkeletonType::STORY_FULL_UI, talkUnitID, 0,
                                                               bustUpSoftClipPanel->sceneObject);
    if (!bustUpSkeleton)
        return;
    bustUpSkeleton->SetAlpha(0);
    bustUpSkeleton->ChangeSkin(eSkeletonSkinId::NORMAL);
    bustUpSkeleton->PlayAnime(EYES, isEyeClose ? STORY_EYE_CLOSE : STORY_EYE_OPEN, true);
    Skeleton& bones = bustUpSkeleton->GetSkeleton();
    if (bones.FindBone(AdvDefine::CALC_BASTUP_OFFSET_TARGET))
        bustUpSoftClipPanel->SetClipRegion({AdvDefine::BUSTUP_PANEL_CENTER_X, AdvDefine::BUSTUP_PANEL_CENTER_Y},
                                           {AdvDefine::BUSTUP_PANEL_BASE_SIZE_WIDTH,
                                            AdvDefine::BUSTUP_PANEL_BASE_SIZE_HEIGHT});
    const float scale = AdvDefine::UNIT_BUSTUP_SCALE_XY;
    const Bone* chest = bones.FindBone(AdvDefine::SEARCH_BASTUP_SLOT_NAME);
    bustUpSkeleton->sceneObject->SetLocalScale({scale, scale, 1});
    // Lowers the figure by the scaled height of the bone, which puts that bone at the origin of
    // the panel: at a scale of 0.5 and a height of 400 the position is -200. Without the bone it
    // stays at 0.
    bustUpSkeleton->sceneObject->SetLocalPosY(chest ? -scale * chest->worldY : 0);
    bustUpSkeleton->SetSize(1000, 1000);
}

void StoryStage::FadeInTalkUnit()
{
    if (bustUpSkeleton)
        bustUpSkeleton->FadeIn(AdvDefine::BUSTUP_FADE_IN_TIME);
}

void StoryStage::FadeOutTalkUnit(float fadeTime)
{
    if (bustUpSkeleton)
        bustUpSkeleton->FadeOut(fadeTime);
}

void StoryStage::ChangeBustUpFaceSkeleton(int faceId)
{
    if (Player().NowTalkUnitID == AdvDefine::INVALID_TALK_UNIT_ID || !bustUpSkeleton)
        return;
    const std::string& skin = SkeletonDefine::GetSkinName(FacialCharacter::SkinOfFace(faceId));
    // A unit without this skin keeps the face it has.
    if (bustUpSkeleton->GetSkeleton().Data().FindSkin(skin))
        bustUpSkeleton->ChangeSkin(skin);
}

void StoryStage::DeleteBustUp()
{
    if (bustUpSkeleton)
        bustUpSkeleton->Destroy();
    bustUpSkeleton = nullptr;
}

// While a still has figures, they alone are searched: a unit missing there gives null even if a
// character bears its id. isEyeClose is written in either case, false when nobody is found.
Ref<UiSkeletonController> StoryStage::FindSpeaker(int unitId, bool& isEyeClose) const
{
    if (auto* figures = StillCharacters()) {
        const StillCharacter* figure = figures->TryGet(unitId);
        isEyeClose = figure && figure->IsEyeClose;
        return figure ? figure->StillUnitController : nullptr;
    }
    Ref<StoryCharacter> character = GetCharacterWithName(std::to_string(unitId));
    isEyeClose = character && character->IsEyeClose;
    return character ? character->UiUnitSkeleton() : nullptr;
}

void StoryStage::SkeletonLipSync(const List<StoryLipSyncDataDetail>& details, int targetUnitId, bool isEnable)
{
    bool isEyeClose = false;
    Ref<UiSkeletonController> speaker = FindSpeaker(targetUnitId, isEyeClose);
    // The previous speaker must be ended before the target is replaced, because the ending acts on
    // lipSyncTargetSkeleton. It also reads isForceEyeClose, so that is reset only afterwards.
    if (speaker && lipSyncTargetSkeleton != speaker) {
        if (lipSyncTargetSkeleton)
            StoryCharacterEndTalkAnimation();
        isForceEyeClose = false;
    }
    lipSyncTargetSkeleton = speaker;
    isLipsyncEnable = isEnable;
    if (!speaker || details.IsEmpty())
        return;
    // Must be set before Begin, whose first Speak would otherwise open the eyes. The eye action
    // after it sets the flag anew from isEyeClose alone.
    isForceEyeClose = isForceEyeClose || isEyeClose;
    Begin(details);
    StoryCharacterSkeletonEyeAction(!isEyeClose);
}

void StoryStage::MultiLipSync(const List<StoryLipSyncDataDetail>& details, const List<int>& talkUnitIdList)
{
    multiLispSyncList.Clear();
    auto add = [this](const Ref<UiSkeletonController>& skeleton, bool opensEyes) {
        if (skeleton)
            multiLispSyncList.Add({skeleton, opensEyes});
    };
    // Ids that nobody bears are passed over. Everybody speaks only if the list of ids itself is
    // empty, not if none of them was found.
    for (int unitId : talkUnitIdList) {
        bool isEyeClose = false;
        Ref<UiSkeletonController> speaker = FindSpeaker(unitId, isEyeClose);
        add(speaker, StillCharacters() || !isEyeClose);
    }
    if (talkUnitIdList.IsEmpty()) {
        if (auto* figures = StillCharacters()) {
            for (auto& [unitId, figure] : *figures)
                add(figure.StillUnitController, true);
        } else {
            for (const Ref<StoryCharacter>& character : GetActiveCharacter(false))
                add(character->UiUnitSkeleton(), !character->IsEyeClose);
        }
    }
    if (multiLispSyncList.IsEmpty() || details.IsEmpty())
        return;
    Begin(details);
    // Comes after Begin, because showing the first state may have opened the eyes of those who
    // should start with them closed.
    for (const Speaker& speaker : multiLispSyncList)
        OpenEyes(speaker.skeleton, speaker.opensEyes);
}

// Needs at least one detail, which both callers check, and the speakers already chosen, since the
// first state is shown at once.
void StoryStage::Begin(const List<StoryLipSyncDataDetail>& details)
{
    lipSyncDetails = details;
    lipSyncIndex = 0;
    lipsyncPlayingTime = 0;
    lipsyncAnimationTime = details[0].PlayTime;
    isPlayLipsync = true;
    ShowLipsyncState();
}

void StoryStage::playLipsync()
{
    if (!isPlayLipsync)
        return;
    // lipsyncAnimationTime is the end of the current state counted from the start of the voice,
    // not its length: with states of 0.5 and 0.3 seconds it is 0.5 and then 0.8. A call advances
    // by one state at most, and the call that changes the state adds no time. The unscaled time
    // keeps the mouths independent of the engine's time scale.
    if (lipsyncPlayingTime <= lipsyncAnimationTime) {
        lipsyncPlayingTime += World::Current().UnscaledDeltaTime();
        return;
    }
    if (++lipSyncIndex >= lipSyncDetails.Count())
        return StoryCharacterEndTalkAnimation();
    lipsyncAnimationTime += lipSyncDetails[lipSyncIndex].PlayTime;
    ShowLipsyncState();
}

void StoryStage::ShowLipsyncState()
{
    bool isTalking = lipSyncDetails[lipSyncIndex].State == eLipsyncState::TALK;
    for (const Speaker& speaker : multiLispSyncList)
        Speak(speaker.skeleton, isTalking, true);
    // isLipsyncEnable counts only for a single speaker; those who speak together always move their
    // mouths.
    if (multiLispSyncList.IsEmpty())
        Speak(lipSyncTargetSkeleton, isTalking, isLipsyncEnable);
}

void StoryStage::Speak(const Ref<UiSkeletonController>& skeleton, bool isTalking, bool isMouthMoving)
{
    if (!skeleton)
        return;
    if (!isForceEyeClose)
        skeleton->PlayAnime(EYES, STORY_EYE_OPEN, false);
    // Silence closes the mouth even when it isn't meant to move. Talking without movement leaves
    // the mouth track as it is.
    if (!isTalking)
        skeleton->PlayAnime(MOUTH, STORY_MOUTH_CLOSE, false);
    else if (isMouthMoving)
        skeleton->PlayAnime(MOUTH, STORY_MOUTH_TALK, true);
}

void StoryStage::StoryCharacterEndTalkAnimation()
{
    // The list is cleared only after its speakers have ended, as an empty one means the single
    // target. That target is kept, so later eye and mouth commands still reach it.
    for (const Speaker& speaker : multiLispSyncList)
        EndTalkAnimation(speaker.skeleton);
    if (multiLispSyncList.IsEmpty())
        EndTalkAnimation(lipSyncTargetSkeleton);
    multiLispSyncList.Clear();
    isPlayLipsync = false;
    lipsyncPlayingTime = 0;
}

void StoryStage::EndTalkAnimation(const Ref<UiSkeletonController>& skeleton)
{
    if (!skeleton)
        return;
    if (!isForceEyeClose)
        skeleton->PlayAnime(EYES, STORY_EYE_IDLE, true);
    skeleton->PlayAnime(MOUTH, STORY_MOUTH_IDLE, false);
}

void StoryStage::StoryCharacterSkeletonEyeAction(bool isEyeOpen)
{
    Ref<UiSkeletonController> speaker = lipSyncTargetSkeleton;
    // Without a target the character of the current talk unit is used. If there is none either,
    // isForceEyeClose stays unchanged.
    if (!speaker) {
        Ref<StoryCharacter> character = GetCharacterWithName(std::to_string(Player().NowTalkUnitID));
        if (!character)
            return;
        speaker = character->UiUnitSkeleton();
    }
    OpenEyes(speaker, isEyeOpen);
    // Remembered so that the following states and the end of the talk don't open the eyes again.
    isForceEyeClose = !isEyeOpen;
}

void StoryStage::OpenEyes(const Ref<UiSkeletonController>& skeleton, bool isOpen)
{
    if (!skeleton)
        return;
    skeleton->PlayAnime(EYES, isOpen ? STORY_EYE_OPEN : STORY_EYE_CLOSE, false);
    if (!isOpen)
        return;
    // Opening also clears the mark on the character, so that FindSpeaker no longer reports closed
    // eyes. Closing doesn't set it.
    for (const Ref<StoryCharacter>& character : storyCharacters)
        if (character->UiUnitSkeleton() == skeleton)
            character->IsEyeClose = false;
}

void StoryStage::StoryCharacterSkeletonMouthAction(bool isMouthOpen)
{
    if (lipSyncTargetSkeleton)
        lipSyncTargetSkeleton->PlayAnime(MOUTH, isMouthOpen ? STORY_MOUTH_OPEN : STORY_MOUTH_CLOSE, false);
}

void StoryStage::ShakeText(Action<> callback)
{
    // Set before each shake, since the scale changes while the reader hurries.
    shakeTextFrame->SetShakeTimeScale(CommandTimeScale());
    shakeTextFrame->Shake(callback);
}

void StillCharacter::Destroy()
{
    if (StillUnitController)
        StillUnitController->Destroy();
}
