#include "outgame/clan/RegisterClan.h"

#include "engine/scene/Class.h"
#include "outgame/clan/ClanInfomationController.h"
#include "outgame/clan/ClanInvites.h"
#include "outgame/clan/ClanSearch.h"
#include "outgame/clan/PartsClanGreeting.h"
#include "outgame/clan/PartsClanMemberListBase.h"
#include "outgame/clan/PartsClanMemberListController.h"
#include "outgame/clan/PartsClanOutsideMemberList.h"
#include "outgame/clan/PartsClanRanking.h"
#include "outgame/clan/PartsDialogClanInviteConfirm.h"
#include "outgame/clan/PartsDialogClanMemberManagement.h"
#include "outgame/clan/PartsDialogClanOrganization.h"
#include "outgame/clan/PartsDialogClanSearch.h"
#include "outgame/clan/PartsDialogClanSetting.h"
#include "outgame/clan/PartsDialogIdSearchPlayer.h"
#include "outgame/clan/PartsOwnClanMemberList.h"
#include "outgame/clan/PartsProfileClanButtons.h"
#include "outgame/clan/ViewClanMemberList.h"
#include "outgame/clan/ViewClanTop.h"
#include "outgame/clan/ViewJoinClan.h"
#include "outgame/clan/chat/ClanChat.h"
#include "outgame/clan/chat/ClanChatController.h"
#include "outgame/clan/chat/ClanChatMessages.h"
#include "outgame/clan/chat/PartsClanChatTemplate.h"
#include "outgame/clan/chat/PartsDialogSelectStamp.h"

void RegisterClan()
{
    AddClanChatSteps();
    REGISTER(ClanChat);
    REGISTER(ClanChatAnnounce);
    REGISTER(ClanChatController);
    REGISTER(ClanChatSender);
    REGISTER(ClanChatStamp);
    REGISTER(ClanChatText);
    REGISTER(ClanChatUnread);
    REGISTER(ClanInfomationContentObject);
    REGISTER(ClanInfomationController);
    REGISTER(ClanInvites);
    REGISTER(ClanSearch);
    REGISTER(PartsClanBattleMemberPlate);
    REGISTER(PartsClanChatTemplate);
    REGISTER(PartsClanGreeting);
    REGISTER(PartsClanMemberListController);
    REGISTER(PartsClanOutsideMemberListController);
    REGISTER(PartsClanOutsideMemberPlate);
    REGISTER(PartsClanRanking);
    REGISTER(PartsDialogClanInviteConfirm);
    REGISTER(PartsDialogClanMemberManagement);
    REGISTER(PartsDialogClanOrganization);
    REGISTER(PartsDialogClanSearch);
    REGISTER(PartsDialogClanSetting);
    REGISTER(PartsDialogIdSearchPlayer);
    REGISTER(PartsDialogSelectStamp);
    REGISTER(PartsOtherClanMemberList);
    REGISTER(PartsOwnClanMemberList);
    REGISTER(PartsProfileClanButtons);
    REGISTER(PartsStampScrollContentController);
    REGISTER(StampScrollContentsObject);
    REGISTER(ViewClanMemberList);
    REGISTER(ViewClanTop);
    REGISTER(ViewJoinClan);
}
