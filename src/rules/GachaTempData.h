// What the screens of the gacha hand to each other.
#pragma once

#include "data/GachaDefine.h"
#include "data/GachaInfo.h"
#include "data/GachaResult.h"
#include "engine/base/Callback.h"
#include "rules/GachaPull.h"
#include "rules/GachaRecords.h"

struct GachaTempData {
    // The units that a gacha features, by the gacha's id and then by their characters'
    using PickupUnits = Dictionary<int, List<RecommendUnit>>;
    Dictionary<int, PickupUnits> PickupUnitDataDictionary;

    GachaDefine::eGachaType StartGachaType = GachaDefine::eGachaType::MAX;   // the first tab; MAX: any
    std::string StartDashGachaUrlParam;                                      // of the page with its rates

    GachaPullParameter PullParameter;                      // the draw that is under way, or was made last
    List<GachaRewardInfo> ExchangeCeilinPointResultList;   // for the points that were exchanged last
    GachaPointReset ResetCeilingPointInfo;                 // points that were lost; the player is told once
    bool IsResetGachaExchange() const
    {
        return ResetCeilingPointInfo.ExchangeId > 0 && ResetCeilingPointInfo.LostGachaPoint > 0;
    }

    // Between the screen with the icons of a draw and the presentation that brings them one by one
    int ItemCount = 0;
    Action<int> StartIconAnimation;
    Action<int> SetItemsDepth;   // in front of the presentation
    void ClearCallback() { StartIconAnimation = SetItemsDepth = nullptr; }

    void GachaParameterDataClear()
    {
        PickupUnitDataDictionary.Clear();
        PullParameter = {};
        ExchangeCeilinPointResultList.Clear();
    }
};
