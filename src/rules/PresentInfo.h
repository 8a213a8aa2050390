// The presents that wait for the player on the server, or those that he has had: as much of the list as was loaded.
#pragma once

#include "data/InventoryInfo.h"

NAMED_ENUM(eRewardLimitType, INVALID_VALUE = -1, NO_LIMIT, HAS_LIMIT)

struct PresentHistoryInfo {
    void Fields(FieldList& list);

    int PresentId = 0;
    eInventoryType RewardType = eInventoryType::INVALID_VALUE;
    int RewardId = 0;
    int RewardCount = 0;
    int MessageId = 0;   // where it comes from, with what that text names
    int MessageParamValue1 = 0, MessageParamValue2 = 0, MessageParamValue3 = 0, MessageParamValue4 = 0;
    int64_t CreateTime = 0;
};

struct PresentParameter : PresentHistoryInfo {
    void Fields(FieldList& list);

    int RewardRarity = 0;
    eRewardLimitType RewardLimitFlag = eRewardLimitType::INVALID_VALUE;
    int64_t RewardLimitTime = 0;   // when it expires
};

class PresentInfo {
public:
    explicit PresentInfo(bool isHistory) : numberOfDataInPage(isHistory ? HISTORY_NUMBER_IN_PAGE : 0) {}

    void Reset();   // tells nobody

    // The header, the footer and home learn of new presents, the footer also of those that are gone.
    void AddPresentCount(int count);
    void ReducePresentCount(int count) { UpdatePresentCount(PresentCount - count); }
    void UpdatePresentCount(int count);

    void AddPage(const List<PresentParameter>& presents);   // replaces what it overlaps
    bool LastCountUpdate();   // after a page of the history: whether something came

    List<PresentParameter> PresentList;
    int PresentCount = 0;   // those that wait, loaded or not
    int PresentIndex = 0;   // the one that is being received
    bool IsPresentListStored = false;
    bool IsDataReceiveFinish = false;   // the history has no more pages

private:
    static constexpr int HISTORY_NUMBER_IN_PAGE = 50;

    int numberOfDataInPage;
    int lastCount = 0;
};
