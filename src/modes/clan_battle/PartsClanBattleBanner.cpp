/*
 * Shows the clan battle's banner on the home screen and leads a tap to the battle. Initialize
 * first decides whether there is a banner at all, then lets the base set itself up and gives it
 * the dates and pictures. CreateContentBanner hands out the same scene object with its type.
 */
#include "modes/clan_battle/PartsClanBattleBanner.h"

#include "core/time/TimeUtil.h"
#include "data/master/clan_battle/MasterClanBattlePeriod.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "modes/clan_battle/ClanBattleRewards.h"
#include "modes/clan_battle/ClanBattleUtil.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/TutorialState.h"
#include "ui/screen/ViewManager.h"

FIELDS_ON(PartsHomeBanner, PartsClanBattleBanner, Optional(ribbonTexture))

void PartsClanBattleBanner::Initialize()
{
    auto period = ClanBattleUtil::GetCurrentPeriod();
    // The period can be empty, so nothing may read it before the return below.
    bool isShown = period && !TutorialState::IsStartTutorial();
    SetActive(isShown);
    if (!isShown)
        return;
    PartsHomeBanner::Initialize();
    EventType = eEventType::CLAN_BATTLE;
    // An end at 23:59:59 on the 10th gives 00:00:00 on the 10th, where the last day begins.
    DateTime lastDay = DateTime::Parse(period->end_time) + (1 - TimeUtil::DAY_SECOND);
    setDateTime(period->start_time, lastDay.ToString("yyyy/MM/dd HH:mm:ss"), period->end_time);
    setBanner(eResourceId::CLAN_BATTLE_BANNER);
    if (ribbonTexture)
        ribbonTexture->SetMainTexture(
            resourceMgr->LoadResourceImmediately<Texture>(eResourceId::CLAN_BATTLE_BANNER_RIBBON));
}

void PartsClanBattleBanner::onClickBanner() { ClanBattleUtil::GoToClanBattle(); }

PartsContentBanner::ContentBanner PartsClanBattleBanner::CreateContentBanner()
{
    return {QuestDefine::eContentBannerType::CLAN_BATTLE, sceneObject};
}
