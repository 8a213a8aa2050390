#include "modes/coop/session/CoopQuestResumeSequence.h"

#include "player/InitSettingParameter.h"
#include "player/UserData.h"

CoopQuestResumeSequence::CoopQuestResumeSequence()
    : resumeTimeOutTime(static_cast<int>(UserData::Instance()->InitSettingParameter->CoopSetting->ResumeTimeout))
{
}

CoopQuestResumeSequence::~CoopQuestResumeSequence() = default;

void CoopQuestResumeSequence::StartSequence() {}
