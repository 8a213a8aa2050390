// What the favourite character says: its lines follow each other, and on the player's birthday it begins with others.
#include "core/util/Random.h"
#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitComments.h"
#include "engine/base/Format.h"
#include "outgame/home/PartsHomeCharacter.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "skeleton/UiSkeletonController.h"
#include "ui/figure/FacialCharacter.h"
#include "ui/figure/LipSyncOthersData.h"
#include "ui/figure/PartsCommentPanel.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/util/MathUtil.h"

// Builds the list for the selected character and illustration mode. Birthday lines go in first, so
// index 0 starts with them; on other days the start is random. An empty list also gets index 0,
// and the other methods check for emptiness before they use it.
void PartsHomeCharacter::initSelectCommenIndex()
{
    commentDataList.Clear();
    bool isBirthday = UserData::Instance()->IsBirthDayVoiceEnable();
    int lines = Selected().GetCommentId(illustMode);
    auto add = [&](eCommentUseType type) {
        for (auto comment : masterDataMgr->masterUnitComments->GetCommentDataList(lines, type))
            commentDataList.Add(comment);
    };
    if (isBirthday)
        add(eCommentUseType::BIRTH_DAY);
    add(eCommentUseType::MYPAGE);
    commentIndex = isBirthday || commentDataList.IsEmpty() ? 0 : Random::Global().Int(0, commentDataList.Count());
}

void PartsHomeCharacter::UpdateCommentAndIndexByTimer()
{
    if (commentDataList.IsEmpty())
        return;
    StartRoutine(StepComment());
}

Routine PartsHomeCharacter::StepComment()
{
    // The block is a local of the coroutine, so it lasts over the wait for the frame's end and the
    // change of line.
    TouchBlock untilChanged;
    co_await EndOfFrame();
    // Steps to the next line and returns to the first after the last.
    commentIndex = MathUtil::Wrap(commentIndex + 1, 0, commentDataList.Count());
    updateCommentContents(true);
}

// Shows the current line, or hides the panel if there is none. The panel is set up before
// PlayVoice, which speaks through it.
void PartsHomeCharacter::updateCommentContents(bool playVoice)
{
    bool hasLines = !commentDataList.IsEmpty();
    partsCommentPanel->SetActive(hasLines);
    if (!hasLines)
        return;
    auto line = commentDataList[commentIndex];
    partsCommentPanel->SetUp(Selected().UnitId, line, Selected().GetResourceId(illustMode));
    // Stops the previous line's mouth movement and pending face change before the new face is set,
    // or the old change could still strike the new line.
    StopCharacterLipsync();
    if (illustMode == eIllustMode::SKELETON)
        facialCharacter->SetFaceUiSkeletonUnit(Selected().UnitId, line->face_id);
    if (playVoice)
        PlayVoice();
}

void PartsHomeCharacter::PlayVoice()
{
    if (commentDataList.IsEmpty())
        return;
    partsCommentPanel->PlayVoice();
    playCharacterLipSync();
}

// The mouth moves with the voice, and the face changes at the line's moment.
void PartsHomeCharacter::playCharacterLipSync()
{
    auto figure = facialCharacter->UiUnitSkeleton();
    if (illustMode != eIllustMode::SKELETON || !figure)
        return;
    auto line = commentDataList[commentIndex];
    int unitId = Selected().UnitId;
    auto times = resourceMgr->LoadResourceImmediately<LipSyncOthersData>(eResourceId::LIPSYNC_OTHERS_HOME,
                                                                         UnitUtility::GetCharaId(unitId), false);
    // The key is the resource id in six digits and the voice id in three: 1234 and 7 give
    // 001234007. When the lip sync ends, the same stop method puts the face back to idle.
    lipSync.PlayLipSync(this, unitId, figure,
                        Format("{0:D6}{1:D3}", Selected().GetResourceId(illustMode), int(line->voice_id)), times,
                        Bind(this, &PartsHomeCharacter::StopCharacterLipsync));
    // A change_face of 0 means that the line keeps its face.
    if (line->change_face != 0)
        facialCharacter->ChangeFaceLater(static_cast<float>(line->change_time), line->change_face);
}

// Serves both as the cut before a new line and as the callback at the end of a voice. Without a
// skeleton figure there is nothing to stop.
void PartsHomeCharacter::StopCharacterLipsync()
{
    auto figure = facialCharacter->UiUnitSkeleton();
    if (!figure)
        return;
    lipSync.StopActiveCoroutine();
    facialCharacter->StopFaceChange();
    figure->PlayAnime(SkeletonDefine::EYE_ANIMATION_PLAY_TRACK, eSkeletonCharacterAnimeId::STORY_EYE_IDLE, true);
    figure->PlayAnime(SkeletonDefine::MOUTH_ANIMATION_PLAY_TRACK, eSkeletonCharacterAnimeId::STORY_MOUTH_IDLE, false);
}

void PartsHomeCharacter::SetAddIgnoreRemoveCueSheet() { partsCommentPanel->SetAddIgnoreRemoveCueSheet(); }
