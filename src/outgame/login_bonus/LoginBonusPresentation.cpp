#include "outgame/login_bonus/LoginBonusPresentation.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/time/DateTimeUtils.h"
#include "core/time/TimeUtil.h"
#include "data/UnitUtility.h"
#include "data/master/login_bonus/MasterLoginBonusData.h"
#include "engine/base/Format.h"
#include "skeleton/UnitSkeletonController.h"
#include "sound/SoundManager.h"
#include "ui/widget/CustomUIButton.h"

FIELDS(LoginBonusPresentation, nextButton, skipButton)

void LoginBonusPresentation::Wake()
{
    FindManagers();
    nextButton->onClick = {Bind(this, &LoginBonusPresentation::onClickNext)};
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
    StopRoutine(playAnimeCoroutine);
    Finish();
}

std::string LoginBonusPresentation::LineName(int campaignId, int unitId, int voiceId)
{
    return Format("{0:D5}{1:D4}{2:D2}", campaignId, UnitUtility::GetCharaId(unitId), voiceId);
}

void LoginBonusPresentation::PlayVoice(int campaignId, int unitId, int voiceId)
{
    const VoiceCueParam& cue = SoundManager::GetVoiceCueParam(eVoiceType::SPECIAL_LOGIN);
    std::string sheet = Format("{0:D5}{1:D4}", campaignId, UnitUtility::GetCharaId(unitId));
    voicePlayBack = soundMgr->PlayVoice(Format(cue.CueSheetNameFormat, sheet),
                                        Format(cue.CueNameFormat, LineName(campaignId, unitId, voiceId)));
}

bool LoginBonusPresentation::IsVoiceOver() const
{
    return voicePlayBack.IsError || voicePlayBack.Status() == AudioPlayback::State::Removed;
}

void LoginBonusPresentation::StopVoice()
{
    if (!IsVoiceOver())
        soundMgr->StopVoice();
}

Routine LoginBonusPresentation::HearVoice(int campaignId, int unitId, int voiceId)
{
    constexpr float SECONDS_OF_MISSING_VOICE = 3;
    PlayVoice(campaignId, unitId, voiceId);
    if (voicePlayBack.IsError)
        co_await Seconds(SECONDS_OF_MISSING_VOICE);
    while (!IsVoiceOver())
        co_await NextFrame();
    isVoiceEnd = true;
}

Ref<UnitSkeletonController> LoginBonusPresentation::LoadNavigator(int unitId, Ref<SceneObject> parent)
{
    using Anime = eSkeletonCharacterAnimeId;
    auto navigator = UnitSkeletonController::LoadCreateImmidiate(eSkeletonType::SD_FULL, unitId, 0, parent);
    if (navigator) {
        navigator->ChangeSkin(eSkeletonSkinId::NORMAL);
        navigator->PlayAnime(0, Anime::STORY_EYE_IDLE, true);
        navigator->PlayAnime(1, Anime::STORY_MOUTH_IDLE, true);
    }
    return navigator;
}

// The last day is the one that still has its evening: a bonus ends when the next day begins, at 13:00.
std::string LoginBonusPresentation::PeriodOf(const Master::LoginBonusData& bonus)
{
    DateTime lastDay = bonus.EndDate() + (-1 - 13 * TimeUtil::HOUR_SECOND);
    return ConstText::Format(eTextId::LOGIN_BONUS_TIME,
                             DateTimeUtils::ToStringFormatDateWithoutYears(bonus.StartDate(), false),
                             DateTimeUtils::ToStringFormatDateWithoutYears(lastDay, true));
}
