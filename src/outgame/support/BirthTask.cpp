/*
 * Packs the birth month as the parameters of a BirthUpdate request.
 */
#include "outgame/support/BirthTask.h"

FIELDS(UpdateBirthPostParams, userBirth)

UpdateBirthTask::UpdateBirthTask(int yearAndMonth) : NetworkTask(QuendoNetworkDefine::ApiType::BirthUpdate)
{
    Params = UpdateBirthPostParams{yearAndMonth};
}
