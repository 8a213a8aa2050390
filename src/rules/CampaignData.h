// The campaigns that run for the player. The server gives their ids, the master data says what they are. Their bonuses
// never add up: each question is answered from single campaigns.
#pragma once

#include "engine/base/Fields.h"

enum class eCampaignCategory : int;
enum class eSystemId : int;
namespace Master {
struct CampaignSchedule;
}
namespace SystemIdDefine {
enum class AreaType : int;
}
namespace TimeUtil {
struct TimeLeftParam;
}

// A span of time as the server writes it
struct CampaignDate {
    void Fields(FieldList& list);

    std::string StartTime, EndTime;   // both may be empty
};

struct CampaignMasterData {
    bool IsOpenCampaign(int64_t time) const { return StartTime <= time && time <= EndTime; }

    int Id = 0;
    Ref<const Master::CampaignSchedule> CampaignSchedule;   // empty until UpdateCampaignData
    int64_t StartTime = 0, EndTime = 0;
};

class CampaignData {
public:
    using CampaignMasterData = ::CampaignMasterData;

    void SetCampaignData(const List<int>& ids);
    void UpdateCampaignData();   // finds them in the master data; those that it doesn't know go
    const List<CampaignMasterData>& CampaignMasterDataList() const { return campaigns; }
    List<CampaignMasterData> GetEndTimeSort() const;

    // Of this feature; for the training quests a category may narrow them down.
    List<CampaignMasterData> GetCampaignData(eSystemId systemId, int64_t now, eCampaignCategory specific = {}) const;
    const CampaignMasterData* GetSpecificCampaign(eCampaignCategory category) const;   // also one that isn't running

    bool IsOpenCampaign() const;   // any; those of story events only while such an event runs
    bool IsOpenCampaign(eCampaignCategory category) const;

    // The campaign that halves the stamina of such an area, or null
    const CampaignMasterData* IsStaminaHalfCampaign(SystemIdDefine::AreaType area) const;

    static double CalcCampaignValue(double stamina, const CampaignMasterData* campaign);
    static bool IsRizuzuzCampaign(eCampaignCategory category);
    static bool IsRizuzuzRevivalCampaign(eCampaignCategory category);
    static bool IsCheckQuestCampaign(SystemIdDefine::AreaType area, eCampaignCategory category);   // meant for it
    static std::string GetCampaignTitle(eCampaignCategory category);
    static std::string GetCampaignDetail(eCampaignCategory category, double value);
    static std::string GetTimeLeftText(const TimeUtil::TimeLeftParam& left);   // in the largest unit

private:
    bool IsRunning(const CampaignMasterData& campaign) const;

    List<CampaignMasterData> campaigns;   // in the server's order
};
