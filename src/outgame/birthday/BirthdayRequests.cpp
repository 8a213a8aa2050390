#include "outgame/birthday/BirthdayRequests.h"

#include "data/player/UserData.h"
#include "network/Api.h"

FIELDS(ProfileSetBirthDayPostParam, birthday)
FIELDS(ProfileSetBirthDayReceiveParam, Birthday, BirthdayPeriod)

DEFINE_API(ProfileSetBirthDay)

void ProfileSetBirthDayReceiveParam::Apply() { UserData::Instance()->SetBirthDay(Birthday, BirthdayPeriod); }
