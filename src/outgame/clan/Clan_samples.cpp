/*
 * Gives the clan's dialogs made-up data, with a sample for each state worth a look. Small helpers
 * build a member or a clan, and two of them also write to ClanTempData, for what isn't handed over
 * as an argument. Dialogs that differ by role, join state or kind of search have a line for each.
 */
#include "data/ClanTempData.h"
#include "data/UnitDataForView.h"
#include "outgame/clan/ClanDialogs.h"
#include "ui/dialog/DialogSamples.h"

// Besides returning the member, it makes him the whole member list of the store, so a sample with
// another role replaces the one before.
static Shared<ClanMemberInfo> SampleMember(eClanRole role)
{
    auto member = MakeShared<ClanMemberInfo>();
    member->ViewerId = 90'000'001;
    member->Name = "Aunt Marlo";
    member->Role = role;
    member->Level = 42;
    member->TotalPower = 123456;
    ClanTempData::CreateInstance()->MemberInfoList = {member};
    return member;
}

static Shared<ClanInfo> SampleClan()
{
    auto clan = MakeShared<ClanInfo>();
    clan->ClanName = "The Iron Thimble";
    clan->Description = "We mend what others throw away,\nand talk about it until late.";
    clan->JoinCondition = eClanJoinCondition::ONLY_INVITATION;
    clan->Activity = eClanActivityGuideline::GUIDELINE_3;
    clan->LeaderName = "Aunt Marlo";
    clan->MemberNum = 8;
    return clan;
}

// The dialog is given no clan, so one has to be in the store before it opens.
static void OpenSampleClanSetting()
{
    ClanTempData::CreateInstance()->InfoData = SampleClan();
    Dialogs::OpenEditClanSetting(nullptr);
}

SAMPLE_DIALOG(OpenClanSearch({}, nullptr));
SAMPLE_DIALOG(OpenClanJoinConfirm(SampleClan(), eClanJoinState::CREATE));
SAMPLE_DIALOG(OpenClanJoinConfirm(SampleClan(), eClanJoinState::JOIN));
SAMPLE_DIALOG(OpenClanJoinConfirm(SampleClan(), eClanJoinState::WAIT));
SAMPLE_DIALOG(OpenClanOrganization(nullptr));
SAMPLE_DIALOG(OpenSampleClanSetting());
SAMPLE_DIALOG(OpenDialogClanSetting(nullptr));
SAMPLE_DIALOG(OpenClanInviteConfirm(90'000'033, "Hazel", nullptr));
SAMPLE_DIALOG(OpenClanMemberManagement(SampleMember(eClanRole::MEMBER), nullptr));
SAMPLE_DIALOG(OpenClanMemberManagement(SampleMember(eClanRole::SUB_LEADER), nullptr));
SAMPLE_DIALOG(OpenIDSearchPlayer(nullptr, 2, ClanDefine::eClanMemberViewType::SEARCH_PLAYER_LEVEL_LIST));
SAMPLE_DIALOG(OpenIDSearchPlayer(nullptr, 2, ClanDefine::eClanMemberViewType::SEARCH_PLAYER_ID_LIST));
