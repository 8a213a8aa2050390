/*
 * Signs the player in and out of the platform's service, and keeps the earned missions in the save
 * data. Reporting always starts from that saved list, so whatever was earned while signed out is
 * made up for later.
 */
#include "outgame/mission/AchievementImpl.h"

#include "core/Toolbox.h"
#include "outgame/account/SocialServiceUtility.h"
#include "player/SaveDataManager.h"

#include <algorithm>

static constexpr int ACHIEVEMENTS[] = {28005001, 21001103, 21002024, 21003003, 21003006, 21003011, 24002003,
                                       24002005, 24002010, 24004003, 24004005, 24004010, 21005003, 28002001,
                                       28002003, 28002005, 28002007, 26003001, 26003003, 26003006, 26002004};

bool AchievementImpl::isGivenKeContainsInList(int missionId)
{
    return std::ranges::find(ACHIEVEMENTS, missionId) != std::end(ACHIEVEMENTS);
}

void AchievementImpl::SignInAnd(bool showsList, Action<bool> callback)
{
    Toolbox::SocialServiceUtility->SignIn(Bind(this, [this, showsList, callback](bool isSignedIn) {
        if (isSignedIn && showsList) {
            // Reported before the list opens, so that it can already show what was earned offline.
            RegistoryAchivementToSavedata(true, 0);
            if (service)
                service->ShowList();
        }
        saveDataMgr->SetSnsAccountLogin(isSignedIn);   // then the title signs him in again
        callback(isSignedIn);
    }));
}

void AchievementImpl::SignOut()
{
    Toolbox::SocialServiceUtility->SignOut();
    saveDataMgr->SetSnsAccountLogin(false);
}

void AchievementImpl::RegistoryAchivementToSavedata(bool release, int missionId)
{
    List<int> earned;
    // Copying this way also drops duplicates that the saved list may contain.
    earned.AddRangeIfNoContains(saveDataMgr->AchievementSaveData());
    if (missionId > 0)
        earned.AddIfNoContains(missionId);
    saveDataMgr->SetAchievementSaveData(earned);
    // Missions outside the table stay remembered but are not reported. The others are released
    // again on each call, so a service has to accept repeats.
    if (release && service)
        for (int id : earned)
            if (isGivenKeContainsInList(id))
                service->Release(id);
}
