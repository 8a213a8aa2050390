/*
 * Shows a clan's members in an order that is kept in the save data. Initialize hands the members
 * to the list and ends in ShowSort, which reads the saved order and has the rows made. The sort
 * dialog and the order button write to the save data and call ShowSort again, so what is saved and
 * what is seen stay the same. The player's own clan and others share these settings.
 */
#include "outgame/clan/PartsClanMemberListBase.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "outgame/clan/PartsClanMemberListController.h"
#include "player/InitSettingParameter.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/PartsDialogCommonRadio.h"
#include "ui/unit/PartsOrderButton.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsClanMemberListBase, membersArea, sortButton, sortLabel, memberNumLabel, orderButton, memberList)

using namespace ClanDefine;

// The saved sort number is the index here and is also cast to eClanMemberSortType, so the entries
// have to stay in the order of that enum.
static constexpr eTextId SORTS[] = {eTextId::ROLE, eTextId::PLAYER_LEVEL, eTextId::CLAN_MEMBER_TOTAL_POWER,
                                    eTextId::LAST_LOGIN};

static eClanMemberViewType ViewTypeOf(eClanRole role)
{
    switch (role) {
    case eClanRole::LEADER:
        return eClanMemberViewType::OWN_CLAN_LEADER;
    case eClanRole::SUB_LEADER:
        return eClanMemberViewType::OWN_CLAN_SUB_LEADER;
    case eClanRole::MEMBER:
        return eClanMemberViewType::OWN_CLAN_MEMBER;
    // A player who isn't in the clan comes with INVALID_VALUE and ends here.
    default:
        return eClanMemberViewType::OTHERS_CLAN;
    }
}

void PartsClanMemberListBase::Initialize(eClanRole role, Shared<ClanInfo> clan,
                                         const List<Shared<ClanMemberInfo>>& members, Action<> refresh)
{
    clanInfo = clan;
    refreshAction = std::move(refresh);
    isOther = role == eClanRole::INVALID_VALUE;
    memberNumLabel->SetText(eTextId::PROGRESS_PEOPLE, clan->MemberNum,
                            UserData::Instance()->InitSettingParameter->ClanSetting->MaxMemberNum);
    sortButton->onClick = {Bind(this, &PartsClanMemberListBase::OpenSort)};
    orderButton->Button()->onClick = {Bind(this, &PartsClanMemberListBase::TurnOrder)};
    ShowMembers(true);   // plates that are made out of sight don't wake
    // This just stores the members; the rows are made by SetSort, which ShowSort calls. So it has
    // to come before ShowSort, or the old members would be shown.
    memberList->CreateMemberList(members, ViewTypeOf(role), refreshAction);
    ShowSort();
}

void PartsClanMemberListBase::ShowMembers(bool isOn) { membersArea->SetActive(isOn); }

void PartsClanMemberListBase::ShowSort()
{
    int type = saveDataMgr->ClanMemberSortType();
    auto order = UnitSort::eSortOrderType(saveDataMgr->ClanMemberSortOrder());
    // A saved number outside the table, such as -1 or 4, gives an empty label instead of a read
    // past its end.
    sortLabel->SetText(type >= 0 && type < int(std::size(SORTS)) ? SORTS[type] : eTextId::NONE);
    orderButton->ChangeObject(order);
    memberList->SetSort(eClanMemberSortType(type), order);
}

void PartsClanMemberListBase::OpenSort()
{
    auto param = MakeShared<ParamsDialogCommonRadio>();
    param->SetTitle(eTextId::SORT);
    param->DescriptionLabel = ConstText::Name(eTextId::DISP_ORDER);
    param->SelectedNumber = saveDataMgr->ClanMemberSortType();
    param->SetLabels(ConstText::Name(SORTS[0]), ConstText::Name(SORTS[1]), ConstText::Name(SORTS[2]),
                     isOther ? "" : ConstText::Name(SORTS[3]));   // when others play is their own business
    // The callback is held by the parameters themselves, so it takes a plain pointer to them; a
    // Shared one would keep them alive for good. Cancel has no callback, so a choice is saved by
    // OK alone.
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::OK, Bind(this, [this, param = param.Get()] {
                                 saveDataMgr->SetClanMemberSortType(param->SelectedNumber);
                                 saveDataMgr->Save();
                                 ShowSort();
                             }));
    dialogMgr->OpenRadioDialog(eDialogId::COMMON_RADIO_BUTTON, param, eDialogDepthLevel::FRONT);
}

// Turns the saved order round and lets ShowSort read it back, so no second copy of it is kept
// here.
void PartsClanMemberListBase::TurnOrder()
{
    auto order = UnitSort::eSortOrderType(saveDataMgr->ClanMemberSortOrder());
    saveDataMgr->SetClanMemberSortOrder(static_cast<int>(UnitSort::Opposite(order)));
    saveDataMgr->Save();
    ShowSort();
}
