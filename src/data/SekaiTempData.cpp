/*
 * Clears the shared state of a raid for another look at it, and takes the limits of tries from the
 * timetable.
 */
#include "data/SekaiTempData.h"

#include "data/master/MasterDataManager.h"
#include "data/master/sekai/MasterSekaiAddTimesData.h"

void SekaiTempData::ResetData()
{
    GlobalRaidId = CurrentTopId = 0;
    CurrentBossHp = 0;
    RemainingCount = ChallengeMaxCount = 0;
    GlobalRaidUsedUnit.Clear();
    SupportUnitList.Clear();
    SupportUnitId = SupportOwnerId = 0;
}

// Needed again after ResetData, which leaves ChallengeMaxCount at 0. RemainingCount is not set
// here.
void SekaiTempData::UpdateChallengeCount(int64_t unixTime)
{
    MasterSekaiAddTimesData& timetable = *MasterDataManager::Instance()->masterSekaiAddTimesData;
    ChallengeMaxCount = timetable.GetRemainCountMax(unixTime);
    RecoveryTimeOfChallengeCount = timetable.GetRecoveryTimeOfChallengeCount(unixTime);
    RecoveryCount = timetable.GetRecoveryCount(unixTime);
}
