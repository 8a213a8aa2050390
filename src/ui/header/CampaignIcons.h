// The campaigns that count for what is on the screen, as a row of small pictures: one of each kind, and those that end
// first. Each tells how long it lasts, and more about itself when it is tapped. A season pack that works there stands
// behind them.
#pragma once

#include "core/time/TimeUtil.h"
#include "data/master/campaign/MasterCampaignSchedule.h"
#include "engine/scene/Component.h"
#include "rules/CampaignData.h"

class CustomUIButton;
class CustomUILabel;
class UITexture;
enum class eViewId : int;

class CampaignIcons final : public Component {
public:
    void Initialize();
    void SetVisibleCampaignIcons(bool visible, eViewId viewId, SystemIdDefine::AreaType areaType);
    void SetIconPosition(float width);   // beside a title of this width

    void Fields(FieldList& list) override;

private:
    void settingCampaignDatas(eViewId viewId, SystemIdDefine::AreaType areaType);
    void settingSeasonPackIcon(eViewId viewId);
    void AddSeasonPack(int id, const Master::CampaignSchedule& pack, int64_t endTime);
    void ShowIcon(const CampaignMasterData& campaign);
    void startInterval(int64_t endTime, int slot);
    void onClickCampaignIcon(int slot);

    struct Slot {
        void Fields(FieldList& list);

        Ref<CustomUIButton> button;
        Ref<UITexture> icon;
        Ref<CustomUILabel> remainingTime;
    };
    Ref<SceneObject> topObject;
    List<Slot> slots;

    List<CampaignMasterData> shown;
    List<Routine> countdowns;
    Master::CampaignSchedule seasonPack;   // looks like a campaign, but is none of the master data
};
