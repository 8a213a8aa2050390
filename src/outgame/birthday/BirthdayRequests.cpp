/*
 * Names the fields of the birthday request and copies the server's answer into the player's data.
 */
#include "outgame/birthday/BirthdayRequests.h"

#include "network/Api.h"
#include "player/UserData.h"

FIELDS(ProfileSetBirthDayPostParam, birthday)
FIELDS(ProfileSetBirthDayReceiveParam, Birthday, BirthdayPeriod)

DEFINE_API(ProfileSetBirthDay)

void ProfileSetBirthDayReceiveParam::Apply() { UserData::Instance()->SetBirthDay(Birthday, BirthdayPeriod); }
