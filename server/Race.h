// The race that the login bonus is on some days of the year. Each player sees one a year: his place is drawn when it is
// first offered to him, and he gets the prize once he has chosen a runner.
#pragma once

#include "data/LoginBonusRecords.h"
#include "server/Api.h"

namespace Race {

Shared<AnniversaryLoginBonusInfo> Today(Visit& visit);   // null: there is none, or he has chosen already

}
