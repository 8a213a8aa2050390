// Reading the box of presents page by page, and taking them out.
#pragma once

#include "data/BaseReceiveParam.h"
#include "rules/PresentInfo.h"

#include <optional>

struct ArenaCountInfo;
struct GrandArenaCountInfo;
struct UserStaminaInfo;

struct PresentIndexPostParam {
    void Fields(FieldList& list);

    int timeFilter;   // an eRewardLimitType; -1: all
    int typeFilter;
    bool descFlag;
    int offset;   // of the first one that is wanted
};
struct PresentIndexReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    List<PresentParameter> PresentInfoList;
    int PresentCount = 0;
};

struct PresentReceiveSinglePostParam {
    void Fields(FieldList& list);

    int presentId;   // PresentInfo::PresentIndex is its place in the list
};
struct PresentReceiveSingleReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    List<InventoryInfo> Rewards;   // empty if he couldn't take it
    Shared<UserStaminaInfo> StaminaInfo;
    int FlagOverLimit = 0;    // 1: he has as much as he can hold
    int FlagExpiration = 0;   // 1: it came too late
    Shared<::ArenaCountInfo> ArenaCountInfo;
    Shared<::GrandArenaCountInfo> GrandArenaCountInfo;

protected:
    void ApplyCounts() const;
};

struct PresentReceiveAllPostParam {
    void Fields(FieldList& list);

    int timeFilter;
    int typeFilter;
    bool descFlag;
};
struct PresentReceiveAllReceiveParam : PresentReceiveSingleReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    List<PresentParameter> PresentInfoList;   // what is left
};

struct PresentHistoryPostParam {
    void Fields(FieldList& list);

    int page;   // from 0
};
struct PresentHistoryReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    List<PresentHistoryInfo> PresentHistory;
};

// What came of receiving, for the dialogs that tell it
struct PresentResult {
    PresentResult() = default;
    PresentResult(const PresentReceiveSingleReceiveParam& answer, const PresentParameter& selected);
    explicit PresentResult(const PresentReceiveAllReceiveParam& answer);

    List<InventoryInfo> ReceiveAllData;
    std::optional<InventoryInfo> ReceiveSingleData;
    std::optional<PresentParameter> NotReceiveData;   // over the limit
    bool IsOverLimit = false;
    bool IsExpiration = false;
};
