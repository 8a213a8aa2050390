// What the server announces: maintenance, and news that comes along with any answer.
#pragma once

#include "data/InventoryInfo.h"

struct CoopNotification;

struct MaintenanceStatus {
    void Fields(FieldList& list);

    int64_t From = 0;   // 0: none is announced
    int64_t To = 0;
};

// A member of the clan gives equipment that another one asked for.
struct EquipDonate {
    void Fields(FieldList& list);

    int EquipId = 0;
    int Num = 0;
    std::string Name;   // who gave it
};
struct EquipRequests {
    void Fields(FieldList& list);

    int MessageId = 0;   // in the clan's chat
    int EquipId = 0;     // 0: no request
    int RequestNum = 0;
    int DonationNum = 0;
    int UserDonationNum = 0;   // of them by the player
    List<EquipDonate> History;
    int IsFinishChecked = 0;
    int ViewerId = 0;
};
struct EquipDonateNotification {
    void Fields(FieldList& list);

    List<EquipDonate> DonationList;
    List<InventoryInfo> EquipList;   // the new stocks
    Shared<EquipRequests> Request;
};

// Progress in a mission
struct MissionNotice {
    void Fields(FieldList& list);

    int MissionId = 0;
    int Count = 0;
    int MaxTimes = 0;   // at which it is cleared
};

struct Notification {
    void Fields(FieldList& list);

    Shared<CoopNotification> Cooperation;
    Shared<EquipDonateNotification> EquipDonation;
    List<MissionNotice> Mission;
};
