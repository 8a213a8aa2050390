// Members of a clan ask each other for equipment, and give it.
#pragma once

#include "data/BaseReceiveParam.h"
#include "player/Notification.h"

struct EquipRequestPostParam {
    void Fields(FieldList& list);

    int equipId;
    int clanId;
};
struct EquipRequestReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    int64_t LatestRequestTime = 0;
};

struct EquipDonatePostParam {
    void Fields(FieldList& list);

    int clanId;
    int messageId;   // that asks for it
    int donationNum;
    int currentEquipNum;   // that the player holds
};
struct EquipDonateReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    int DonationNum = 0;         // on this day
    InventoryInfo DonateEquip;   // what is left of it
    List<InventoryInfo> Rewards;
    int AddPresentCount = 0;
};

// What the others have given so far. With the answer he gets it.
struct EquipGetRequestPostParam {
    void Fields(FieldList& list);

    int clanId;
    int messageId;
};
struct EquipGetRequestReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    Shared<EquipRequests> Request;
    List<InventoryInfo> EquipList;   // new pieces
    int ReceiveDonationSum = 0;
    int AddPresentCount = 0;
};
