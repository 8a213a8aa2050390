/*
 * Names the keys by which announcements are read and packed.
 */
#include "player/Notification.h"

#include "data/CoopRecords.h"

// Both times must be sent together, whereas Notification requires nothing, since an answer may
// bring any part of the news or none.
FIELDS(MaintenanceStatus, From, To)
FIELDS(EquipDonate, EquipId, Num, Name)
FIELDS(EquipRequests, MessageId, EquipId, RequestNum, DonationNum, Optional(UserDonationNum), Optional(History),
       Optional(IsFinishChecked), Optional(ViewerId))
FIELDS(EquipDonateNotification, Optional(DonationList), Optional(EquipList), Optional(Request))
FIELDS(MissionNotice, Optional(MissionId), Optional(Count), Optional(MaxTimes))
FIELDS(Notification, Optional(Cooperation), Optional(EquipDonation), Optional(Mission))
