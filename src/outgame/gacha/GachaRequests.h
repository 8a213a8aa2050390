// Asking which gachas there are, drawing from them, and taking a unit for the points that draws bring.
#pragma once

#include "data/BaseReceiveParam.h"
#include "data/InventoryInfo.h"

struct CampaignGachaInfo;
struct GachaParameter;
struct GachaPointInfo;
struct GachaPointReset;

struct GachaIndexPostParam {};
struct GachaIndexReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    List<Shared<GachaParameter>> GachaInfo;
    int Nngtime = 0;   // from when on there are new free draws within a day
    Shared<CampaignGachaInfo> CampaignInfo;
    std::string SdgUrlParam;   // of the page with the rates of the gacha for beginners
    Shared<::GachaPointReset> GachaPointReset;
};

struct GachaExecPostParam {
    void Fields(FieldList& list);

    int gachaId;
    int gachaTimes;       // how many
    int exchangeId;       // the exchange that takes his points
    int drawType;         // an eGachaDrawType
    int currentCostNum;   // what he believes to have of that with which he pays
    int campaignId;       // that makes it free, or 0
};
struct GachaExecReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    List<InventoryInfo> RewardInfoList;
    Shared<::GachaPointInfo> GachaPointInfo;
    int AddPresentCount = 0;
};

struct GachaExchangePointPostParam {
    void Fields(FieldList& list);

    int exchangeId;
    int unitId;
    int currentPoint;
};
struct GachaExchangePointReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    List<InventoryInfo> RewardInfoList;
    Shared<::GachaPointInfo> GachaPointInfo;
};
