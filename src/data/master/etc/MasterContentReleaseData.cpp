/*
 * Tells the team level that opens a feature, or 0 if it has no row.
 */
#include "data/master/etc/MasterContentReleaseData.h"

int MasterContentReleaseData::GetContentReleaseTeamLevel(int systemId)
{
    auto release = Get(systemId);
    return release ? release->team_level : 0;
}
