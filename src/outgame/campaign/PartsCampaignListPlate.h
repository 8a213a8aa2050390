// One campaign: what it makes better, and for how long.
#pragma once

#include "engine/base/Callback.h"
#include "ui/widget/CustomUIScrollContentObject.h"

class CustomUIButton;
class CustomUILabel;
class UISprite;
class UITexture;
namespace Master {
struct CampaignSchedule;
}
namespace TimeUtil {
struct TimeLeftParam;
}

class PartsCampaignListPlate final : public CustomUIScrollContentObject {
public:
    // May be called again on the same plate; each call replaces the campaign, the callback and the
    // countdown.
    void Initialize(Ref<const Master::CampaignSchedule> campaign, bool isTransition,
                    Action<const Master::CampaignSchedule&> onMove);
    void Fields(FieldList& list) override;

private:
    // Initialize must have run, since it supplies both the campaign and the callback.
    void Move() { transitionCallback(*campaignData); }
    void ShowTimeLeft(const TimeUtil::TimeLeftParam& left);

    Ref<UITexture> iconTexture;
    Ref<CustomUILabel> remainingTime, systemName, campaignName, campaignDetail;
    Ref<CustomUIButton> moveButton;
    Ref<UISprite> moveArrowSprite;

    // Kept for Move, which hands it to the callback.
    Ref<const Master::CampaignSchedule> campaignData;
    Action<const Master::CampaignSchedule&> transitionCallback;
    // Kept so that the next Initialize can stop it.
    Routine countdown;
};
