/*
 * Sets up the home banner from the current season's schedule, or hides it when there is none, and
 * opens the tower on a tap if it is released for the player.
 */
#include "modes/tower/PartsTowerBanner.h"

#include "data/eSystemId.h"
#include "data/master/tower/MasterTowerSchedule.h"
#include "outgame/home/ViewUtil.h"
#include "resource/ResourceId.h"
#include "rules/TowerUtility.h"
#include "ui/screen/UserNotices.h"

void PartsTowerBanner::Initialize()
{
    auto season = TowerUtility::GetCurrentSchedule();
    SetActive(bool(season));
    // The lines below read the season's times, so they can't run without one.
    if (!season)
        return;
    PartsHomeBanner::Initialize();
    EventType = eEventType::TOWER;
    setBanner(eResourceId::TOWER_BANNER);
    setDateTime(season->start_time, season->count_start_time, season->end_time);
}

void PartsTowerBanner::onClickBanner()
{
    // True means that the player was told the tower is still locked; the view then stays.
    if (!UserUtil::NoticeUnreleaseContentsText(eSystemId::TOWER))
        ViewUtil::ChangeViewFromSystemId(eSystemId::TOWER);
}

PartsContentBanner::ContentBanner PartsTowerBanner::CreateContentBanner()
{
    return {QuestDefine::eContentBannerType::TOWER, sceneObject};
}
