/*
 * Fills one plate of the campaign list from its schedule: icon, feature name, title, detail and
 * time. A plate can be given another campaign later, so Initialize sets everything anew and
 * replaces the countdown. A tap hands the schedule to the callback that came with it.
 */
#include "outgame/campaign/PartsCampaignListPlate.h"

#include "core/text/TextId.h"
#include "data/SystemIdDefine.h"
#include "data/master/campaign/MasterCampaignSchedule.h"
#include "engine/render/Texture.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/CampaignData.h"
#include "rules/eCampaignCategory.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsCampaignListPlate, iconTexture, remainingTime, systemName, campaignName, campaignDetail, moveButton,
       moveArrowSprite)

static eTextId NameOfFeature(const Master::CampaignSchedule& campaign)
{
    // A system id without an entry gives NONE.
    eTextId name =
        SystemIdDefine::SystemIdTextDictionary().Get(static_cast<eSystemId>(campaign.system_id), eTextId::NONE);
    // The system id alone does not tell a revival from a new event, so the category decides.
    // STORY_EVENT then becomes STORY_EVENT_REVIVAL, while a name without a revival form is kept.
    if (!CampaignData::IsRizuzuzRevivalCampaign(static_cast<eCampaignCategory>(campaign.campaign_category)))
        return name;
    return name == eTextId::RIZUZUZ_EVENT_QUEST ? eTextId::RIZUZUZ_EVENT_REVIVAL_QUEST
           : name == eTextId::STORY_EVENT       ? eTextId::STORY_EVENT_REVIVAL
                                                : name;
}

void PartsCampaignListPlate::Initialize(Ref<const Master::CampaignSchedule> campaign, bool isTransition,
                                        Action<const Master::CampaignSchedule&> onMove)
{
    campaignData = campaign;
    transitionCallback = std::move(onMove);
    auto category = static_cast<eCampaignCategory>(campaign->campaign_category);
    systemName->SetText(NameOfFeature(*campaign));
    campaignName->SetText(CampaignData::GetCampaignTitle(category));
    campaignDetail->SetText(CampaignData::GetCampaignDetail(category, campaign->value));
    iconTexture->SetMainTexture(ResourceManager::LoadIconCampaignImmediately(campaign->icon_image, false));

    moveButton->onClick = {Bind(this, &PartsCampaignListPlate::Move)};
    // Set in both directions, because a plate used before may still have the other state.
    moveButton->SetEnabled(isTransition);
    moveButton->SetCollider(isTransition);
    moveArrowSprite->SetActive(isTransition);

    // An earlier countdown would go on writing the previous campaign's time into this label.
    StopRoutine(countdown);
    // A campaign without an end shows its start time. Otherwise the label stays blank until
    // ShowTimeLeft is first called.
    remainingTime->SetText(campaign->end_time.empty() ? campaign->start_time : "");
    if (!campaign->end_time.empty())
        countdown = UserData::Instance()->TimeData.StartTimeLeft(this, TimeUtil::ToUnixTime(campaign->end_time),
                                                                 Bind(this, &PartsCampaignListPlate::ShowTimeLeft));
}

void PartsCampaignListPlate::ShowTimeLeft(const TimeUtil::TimeLeftParam& left)
{
    remainingTime->SetText(CampaignData::GetTimeLeftText(left));
}
