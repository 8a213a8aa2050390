/*
 * Runs a campaign's presentation as one routine and gives it taps, voices and a navigator.
 * PlayAnimation() keeps the callback and starts the derived Present(), which pauses by calling
 * AwaitTap() and watching isTapWait. The next button clears that flag, while the skip button stops
 * the routine and finishes at once. Speak() runs the mouth and HearVoice() side by side, and
 * isVoiceEnd tells when the line is over. campaignId has to be set before a line name is built.
 */
#include "outgame/login_bonus/LoginBonusPresentation.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/time/DateTimeUtils.h"
#include "core/time/TimeUtil.h"
#include "data/UnitUtility.h"
#include "data/master/login_bonus/MasterLoginBonusData.h"
#include "engine/base/Format.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "skeleton/UnitSkeletonController.h"
#include "sound/SoundManager.h"
#include "ui/figure/LipSyncOthersData.h"
#include "ui/widget/CustomUIButton.h"

FIELDS(LoginBonusPresentation, nextButton, skipButton)

void LoginBonusPresentation::Wake()
{
    FindManagers();
    nextButton->onClick = {Bind(this, &LoginBonusPresentation::onClickNext)};
    // Taps count only from AwaitTap() until the next click, so the button starts disabled.
    nextButton->SetEnabled(false);
    skipButton->onClick = {Bind(this, &LoginBonusPresentation::onClickSkipButton)};
}

void LoginBonusPresentation::PlayAnimation(Action<> onFinished)
{
    finishCallback = std::move(onFinished);
    playAnimeCoroutine = Present();
    StartRoutine(playAnimeCoroutine);
}

void LoginBonusPresentation::AwaitTap()
{
    isTapWait = true;
    nextButton->SetEnabled(true);
}

void LoginBonusPresentation::onClickNext()
{
    isTapWait = false;
    nextButton->SetEnabled(false);
}

void LoginBonusPresentation::onClickSkipButton()
{
    // The routine is stopped first, or it would run on to its own Finish() after the callback has
    // been given away.
    StopRoutine(playAnimeCoroutine);
    Finish();
}

std::string LoginBonusPresentation::LineName(int unitId, int voiceId) const
{
    return Format("{0:D5}{1:D4}{2:D2}", campaignId, UnitUtility::GetCharaId(unitId), voiceId);
}

Ref<LipSyncOthersData> LoginBonusPresentation::LipSyncs() const
{
    return resourceMgr->LoadResourceImmediately<LipSyncOthersData>(eResourceId::LIPSYNC_OTHERS_SPECIAL_LOGIN, campaignId,
                                                                   false);
}

void LoginBonusPresentation::PlayVoice(int unitId, int voiceId)
{
    const VoiceCueParam& cue = SoundManager::GetVoiceCueParam(eVoiceType::SPECIAL_LOGIN);
    // One cue sheet holds a character's lines in a campaign, so its name is the line's name
    // without the last number.
    std::string sheet = Format("{0:D5}{1:D4}", campaignId, UnitUtility::GetCharaId(unitId));
    voicePlayBack = soundMgr->PlayVoice(Format(cue.CueSheetNameFormat, sheet),
                                        Format(cue.CueNameFormat, LineName(unitId, voiceId)));
}

bool LoginBonusPresentation::IsVoiceOver() const
{
    // An error counts as over. The playback starts as one, so StopVoice() does nothing before the
    // first voice.
    return voicePlayBack.IsError || voicePlayBack.Status() == AudioPlayback::State::Removed;
}

void LoginBonusPresentation::StopVoice()
{
    if (!IsVoiceOver())
        soundMgr->StopVoice();
}

void LoginBonusPresentation::CreateNavigator(int unitId, const List<int>& voiceIds, Ref<SceneObject> parent)
{
    using Anime = eSkeletonCharacterAnimeId;
    navigatorId = unitId;
    skeletonController = UnitSkeletonController::LoadCreateImmidiate(eSkeletonType::SD_FULL, unitId, 0, parent);
    // Without a figure only the idle eyes and mouth are left out; navigatorId is set already, so
    // Speak() still finds the voice.
    if (skeletonController) {
        skeletonController->ChangeSkin(eSkeletonSkinId::NORMAL);
        skeletonController->PlayAnime(0, Anime::STORY_EYE_IDLE, true);
        skeletonController->PlayAnime(1, Anime::STORY_MOUTH_IDLE, true);
    }
    List<std::string> lines;
    for (int voiceId : voiceIds)
        lines.Add(LineName(unitId, voiceId));
    lipSyncPlayer.SetLipSyncData(this, unitId, skeletonController, lines, LipSyncs());
}

void LoginBonusPresentation::Speak(int voiceId)
{
    lipSyncPlayer.PlayLipSync(LineName(navigatorId, voiceId));
    voiceCoroutine = HearVoice(voiceId);
    StartRoutine(voiceCoroutine);
}

void LoginBonusPresentation::StopSpeaking()
{
    // Stopped before the voice, or HearVoice() would take the silence for the end of the line and
    // set isVoiceEnd.
    StopRoutine(std::exchange(voiceCoroutine, nullptr));
    StopVoice();
    lipSyncPlayer.StopLipsync();
}

// A voice that is missing takes a while, too.
Routine LoginBonusPresentation::HearVoice(int voiceId)
{
    constexpr float SECONDS_OF_MISSING_VOICE = 3;
    PlayVoice(navigatorId, voiceId);
    if (voicePlayBack.IsError)
        co_await Seconds(SECONDS_OF_MISSING_VOICE);
    while (!IsVoiceOver())
        co_await NextFrame();
    isVoiceEnd = true;
}

// The last day is the one that still has its evening: a bonus ends when the next day begins, at 13:00.
std::string LoginBonusPresentation::PeriodOf(const Master::LoginBonusData& bonus)
{
    // A bonus that ends on the 10th at 13:00:00 gives the 9th at 23:59:59, so the 9th is shown.
    DateTime lastDay = bonus.EndDate() + (-1 - 13 * TimeUtil::HOUR_SECOND);
    return ConstText::Format(eTextId::LOGIN_BONUS_TIME,
                             DateTimeUtils::ToStringFormatDateWithoutYears(bonus.StartDate(), false),
                             DateTimeUtils::ToStringFormatDateWithoutYears(lastDay, true));
}
