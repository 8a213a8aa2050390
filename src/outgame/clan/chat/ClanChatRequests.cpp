/*
 * Lists the fields of the chat's requests and answers, defines their calls, and carries what a
 * page tells of the player's equipment over into his inventory.
 */
#include "outgame/clan/chat/ClanChatRequests.h"

#include "network/Api.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "ui/screen/ViewManager.h"

// What is Optional may be absent from an answer.
FIELDS(ClanChatPostParam, clanId, type, message)
FIELDS(ClanChatInfoListPostParam, clanId, startMessageId, searchDate, direction, count, waitInterval, updateMessageIds)
FIELDS(ClanChatInfoListReceiveParam, ClanChatMessage, Users, EquipRequests, UserEquipData, Optional(CooperationData),
       LatestCommentId, ExpiredMessageIds, NextSearchDate, WaitInterval)
FIELDS(ClanDamageReportPostParam, targetViewerId, clanId, battleType, battleLogId)
FIELDS(ClanDamageReportReceiveParam, DamageReport)

DEFINE_API(ClanChat)
DEFINE_API(ClanChatInfoList)
DEFINE_API(ClanDamageReport)

void ClanChatInfoListReceiveParam::Apply()
{
    // Equipment with a count of 0 is left out, and if nothing remains the inventory isn't touched.
    // The notice depends only on the waiting donations, not on this page.
    List<InventoryInfoShort> stocks;
    for (const UserEquipParameter& equipment : UserEquipData)
        if (equipment.equipCount > 0)
            stocks.Add({equipment.equipId, equipment.equipCount});
    if (!stocks.IsEmpty())
        UserData::Instance()->UpdateUserInventoryByList(eInventoryType::Equip, stocks);
    if (!TempData::Instance()->EquipDonateNotificationList.IsEmpty())
        ViewManager::Instance()->OpenMissionNoticeWindow(true);
}
