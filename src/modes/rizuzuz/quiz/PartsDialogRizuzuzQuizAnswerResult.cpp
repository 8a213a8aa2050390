/*
 * Shows a character who speaks the verdict on a quiz answer, with face, text and voice chosen by
 * whether it was right. Init prepares everything and blocks touches, then the animation's clip
 * events start the voice and change the face. The block is lifted when the lips have finished, and
 * a tap leads on: a right answer closes the quiz, a wrong one plays the closing animation and
 * calls back to the dialog.
 */
#include "modes/rizuzuz/quiz/PartsDialogRizuzuzQuizAnswerResult.h"

#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitData.h"
#include "engine/animator/Animator.h"
#include "engine/base/Format.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "player/TempData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "skeleton/UiSkeletonController.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/figure/FacialCharacter.h"
#include "ui/figure/LipSyncOthersData.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogRizuzuzQuizAnswerResult, facialCharacter, mainLabel, nameLabel, animator, bgButton)

void PartsDialogRizuzuzQuizAnswerResult::Init(bool correct, Action<> onReset)
{
    constexpr int NORMAL_FACE = 1, SAD_FACE = 4;
    // Has to come first, since the lines below use the managers it finds.
    FindManagers();
    isCorrect = correct;
    resetCallback = std::move(onReset);
    mainLabel->SetText(isCorrect ? eTextId::RIZUZUZ_QUIZ_010012_101 : eTextId::RIZUZUZ_QUIZ_010012_102);
    auto unit = masterDataMgr->masterUnitData->Get(UNIT_ID);
    nameLabel->SetText(unit ? unit->UnitName : "");
    bgButton->onClick = {Bind(this, &PartsDialogRizuzuzQuizAnswerResult::OnTap)};
    facialCharacter->SetUpUiSkeletonCharacter(UNIT_ID, isCorrect ? NORMAL_FACE : SAD_FACE, true, false,
                                              eSkeletonType::SD_FULL_UI);
    if (auto figure = facialCharacter->UiUnitSkeleton())
        figure->SetDepth(1);
    facialCharacter->SetUiSafeAreaRateScale();
    // Held from here until Play lets go of it, so the clip has to send its "Play" event before a
    // tap can get through.
    untilSaid = MakeShared<TouchBlock>();
}

// The names must match those in the animation clips. The second is tried when the first doesn't
// fit, and false means that neither did.
bool PartsDialogRizuzuzQuizAnswerResult::OnClipEvent(const ClipEvent& event)
{
    return event.Call("Play", this, &PartsDialogRizuzuzQuizAnswerResult::Play) ||
           event.Call("changeFace", this, &PartsDialogRizuzuzQuizAnswerResult::ChangeFace);
}

// Without a figure or without times for its lips, nobody waits for their end.
void PartsDialogRizuzuzQuizAnswerResult::Play()
{
    constexpr int LIP_SYNC_INDEX = 100, VOICE_INDEX_WIN = 101, VOICE_INDEX_LOSE = 102;
    int eventId = RizuzuzUtility::SelectedEvent().SelectedEventId, voice = isCorrect ? VOICE_INDEX_WIN : VOICE_INDEX_LOSE;
    auto names = SoundTables::GetVoiceCueParam(eVoiceType::EVENT_NAVI);
    soundMgr->PlayVoice(Format(names.CueSheetNameFormat, eventId), Format(names.CueNameFormat, eventId, "quizresult", voice), 0);

    // The event's id is padded to six digits and the voice's number follows: event 10012 with a
    // right answer gives "010012101".
    std::string line = Format("{0:D6}{1}", eventId, voice);
    auto data = resourceMgr->LoadResourceImmediately<LipSyncOthersData>(eResourceId::LIPSYNC_OTHERS_QUIZ_RESULT,
                                                                        LIP_SYNC_INDEX, false);
    if (!facialCharacter->UiUnitSkeleton() || !data || !data->GetRecord(line)) {
        untilSaid = nullptr;
        return;
    }
    lipSyncPlayer.PlayLipSync(this, UNIT_ID, facialCharacter->UiUnitSkeleton(), line, data,
                              Bind(this, [this] { untilSaid = nullptr; }));
}

void PartsDialogRizuzuzQuizAnswerResult::ChangeFace(int faceId)
{
    facialCharacter->SetFaceUiSkeletonUnit(UNIT_ID, faceId);
}

void PartsDialogRizuzuzQuizAnswerResult::OnTap()
{
    if (isCorrect) {
        dialogMgr->ForceCloseOne(eDialogId::RIZUZUZ_QUIZ);
        return;
    }
    // Blocks further taps while the result closes, so that the animation isn't started twice. It
    // goes with this object.
    untilSaid = MakeShared<TouchBlock>();
    animator->SetTrigger("close");
    StartRoutine(CloseAnimation());
}

Routine PartsDialogRizuzuzQuizAnswerResult::CloseAnimation()
{
    co_await NextFrame();   // when the trigger has led there
    co_await Animator::EndOf(animator);
    // Comes last, because the dialog destroys this object in the callback.
    resetCallback();
}
