#include "data/master/etc/MasterContentReleaseData.h"

#include "player/UserData.h"
#include "player/UserUtil.h"

int MasterContentReleaseData::GetContentReleaseTeamLevel(int systemId)
{
    auto release = Get(systemId);
    return release ? release->team_level : 0;
}

bool MasterContentReleaseData::CheckReleaseContents(int systemId)
{
    auto release = Get(systemId);
    return release && UserData::Instance()->UserInfo->TeamLevel >= release->team_level &&
           (release->quest_id < 1 || UserUtil::IsUnlockQuestClear(release->quest_id));
}
