#include "data/player/LoadRequests.h"

#include "data/player/UserData.h"
#include "network/Api.h"

FIELDS(LoadIndexPostParam, carrier)
OPTIONAL_FIELDS(LoadIndexReceiveParam, UserInfo)
FIELDS(LoadNextDayIndexPostParam, carrier)

DEFINE_API(LoadIndex)
DEFINE_API(LoadNextDayIndex)

void LoadIndexReceiveParam::Apply() { UserData::Instance()->UserInfo = UserInfo; }
