#include "outgame/mission/AchievementImpl.h"

#include "core/save/SaveDataManager.h"

#include <algorithm>

bool AchievementImpl::isGivenKeContainsInList(int missionId)
{
    static constexpr int MISSIONS[] = {28005001, 21001103, 21002024, 21003003, 21003006, 21003011, 24002003,
                                       24002005, 24002010, 24004003, 24004005, 24004010, 21005003, 28002001,
                                       28002003, 28002005, 28002007, 26003001, 26003003, 26003006, 26002004};
    return std::ranges::find(MISSIONS, missionId) != std::end(MISSIONS);
}

void AchievementImpl::RegistoryAchivementToSavedata(int missionId)
{
    auto save = SaveDataManager::Instance();
    List<int> earned = save->AchievementSaveData();
    if (earned.Contains(missionId))
        return;
    earned.Add(missionId);
    save->SetAchievementSaveData(earned);
}
