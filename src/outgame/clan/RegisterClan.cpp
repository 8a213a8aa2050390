/*
 * Gathers the clan feature's component classes in one function that passes them to REGISTER by
 * type. AddClanChatSteps is called before the first of them. The views, dialogs, chat parts and
 * list plates stand side by side here, and they meet again at run time, when a screen instantiates
 * a resource and asks for one of these types as its component. Several headers bring more than one
 * class, so the list of includes is shorter than the list of registrations.
 */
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
#include "outgame/clan/battlelog/ClanChatOneTimeBattleLog.h"
#include "outgame/clan/battlelog/PartsDialogClanChatPostBattleLog.h"
#include "outgame/clan/chat/ClanChat.h"
#include "outgame/clan/chat/ClanChatController.h"
#include "outgame/clan/chat/ClanChatMessages.h"
#include "outgame/clan/chat/PartsClanChatTemplate.h"
#include "outgame/clan/chat/PartsDialogSelectStamp.h"
#include "outgame/clan/donation/ClanChatDonation.h"
#include "outgame/clan/donation/ClanRequestButton.h"
#include "outgame/clan/donation/PartsDialogClanDonationConfirm.h"
#include "outgame/clan/donation/PartsDialogDonationCondition.h"
#include "outgame/clan/donation/PartsDialogDonationRequestConfirm.h"
#include "outgame/clan/support/ClanSupportUnitPlate.h"
#include "outgame/clan/support/ViewClanSupportSetting.h"

void RegisterClan()
{
    // A plain function call and no class, so it stands apart from the REGISTER lines and runs
    // ahead of them.
    AddClanChatSteps();
    REGISTER(ClanChat);
    REGISTER(ClanChatAnnounce);
    REGISTER(ClanChatController);
    REGISTER(ClanChatDonation);
    REGISTER(ClanChatOneTimeBattleLog);
    REGISTER(ClanChatOneTimeBattleLogIcons);
    REGISTER(ClanChatSender);
    REGISTER(ClanChatStamp);
    REGISTER(ClanChatText);
    REGISTER(ClanChatUnread);
    REGISTER(ClanInfomationContentObject);
    REGISTER(ClanInfomationController);
    // ViewJoinClan instantiates a resource for its invitations page and takes ClanInvites from it
    // as the component; it does the same with ClanSearch for the search page.
    REGISTER(ClanInvites);
    REGISTER(ClanSearch);
    REGISTER(ClanRequestButton);
    REGISTER(ClanSupportUnitPlate);
    REGISTER(DonationConditionListContentObject);
    REGISTER(DonationConditionListController);
    REGISTER(PartsClanBattleMemberPlate);
    REGISTER(PartsClanChatTemplate);
    REGISTER(PartsClanGreeting);
    REGISTER(PartsClanMemberListController);
    REGISTER(PartsClanOutsideMemberListController);
    REGISTER(PartsClanOutsideMemberPlate);
    REGISTER(PartsClanRanking);
    REGISTER(PartsDialogClanChatPostBattleLog);
    REGISTER(PartsDialogClanDonationConfirm);
    REGISTER(PartsDialogClanInviteConfirm);
    REGISTER(PartsDialogClanMemberManagement);
    REGISTER(PartsDialogClanOrganization);
    REGISTER(PartsDialogClanSearch);
    REGISTER(PartsDialogClanSetting);
    REGISTER(PartsDialogDonationCondition);
    REGISTER(PartsDialogDonationRequestConfirm);
    REGISTER(PartsDialogIdSearchPlayer);
    REGISTER(PartsDialogSelectStamp);
    // ViewClanMemberList holds its list by the base type PartsClanMemberListBase. The base has no
    // line here; the lists are registered under their own types.
    REGISTER(PartsOtherClanMemberList);
    REGISTER(PartsOwnClanMemberList);
    REGISTER(PartsProfileClanButtons);
    REGISTER(PartsStampScrollContentController);
    REGISTER(StampScrollContentsObject);
    REGISTER(ViewClanMemberList);
    REGISTER(ViewClanSupportSetting);
    REGISTER(ViewClanTop);
    REGISTER(ViewJoinClan);
}
