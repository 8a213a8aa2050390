/*
 * Runs one place for a lent character, from the choice to the return. ShowUnit reads the player's
 * data and switches between the empty and the filled part; a choice or a confirmed return goes out
 * through Send, and OnSent draws the plate anew from the same data. Init has to come first, since
 * the place decides the title, the lookup and what is sent.
 */
#include "outgame/clan/support/ClanSupportUnitPlate.h"

#include "core/text/TextId.h"
#include "data/ClanTempData.h"
#include "data/UnitData.h"
#include "data/UnitParameter.h"
#include "data/master/unit/MasterUnitData.h"
#include "network/ApiManager.h"
#include "outgame/clan/ClanRequests.h"
#include "outgame/clan/ClanUtility.h"
#include "outgame/clan/support/SupportRewards.h"
#include "outgame/party/PartyDialogs.h"
#include "player/InitSettingParameter.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(ClanSupportUnitPlate, titleLabel, emptyPart, unitPart, selectButton, unitIconNode, unitNameLabel,
       dispatchTimeLabel, dispatchCountLabel, goldLabel, finishButton)

bool ClanSupportUnitPlate::IsForClanBattle() const
{
    // The places for clan battles come last in the enum, so one comparison with the first of them
    // is enough. A further place for dungeons would have to stand before it.
    return position >= static_cast<int>(ClanDefine::eClanSupportMemberType::CLAN_BATTLE_SUPPORT_UNIT_1);
}

void ClanSupportUnitPlate::Init(int place)
{
    position = place;
    titleLabel->SetText(IsForClanBattle() ? eTextId::SUPPORT_FOR_CLAN_BATTLE : eTextId::SUPPORT_FOR_DUNGEON);
    selectButton->onClick = {Bind(this, &ClanSupportUnitPlate::onClickSelect)};
    finishButton->onClick = {Bind(this, &ClanSupportUnitPlate::onClickFinish)};
    // A tap on the disabled button opens a notice, so the player learns why nobody can be called
    // back yet.
    finishButton->onDisabledClick = {
        Bind(this, [this] { viewMgr->OpenNoticeWindow(eTextId::CLAN_UNREMOVED_DISPATCH_UNIT); })};
    ShowUnit();
}

void ClanSupportUnitPlate::ShowUnit()
{
    auto user = UserData::Instance();
    Shared<UnitDataForClanMember> lent = user->GetSelfDispatchUnits(position);
    const Shared<UnitParameter>* own = lent ? user->UnitParameterDictionary.TryGet(lent->UnitId) : nullptr;
    // Two things must hold: somebody is lent at this place, and the player's own units still
    // contain him. Otherwise the plate counts as empty and unitId becomes 0, even if a record of
    // the loan exists.
    unitId = own ? lent->UnitId : 0;
    emptyPart->SetActive(!own);
    unitPart->SetActive(own);
    if (!own)
        return;
    // A record without a skin borrows that of the player's own unit. This is written into the
    // shared record itself and must happen before the icon receives it.
    if (!lent->SkinData)
        lent->SkinData = (*own)->UniqueData->SkinData;
    // Made when first needed and then kept, so later calls just fill it again instead of stacking
    // a second icon on the node.
    if (!unitIcon)
        unitIcon = resourceMgr->InstantiateAndGetComponent<UnitIcon>(eResourceId::PARTS_UNIT_ICON, unitIconNode);
    unitIcon->SetUnitIconFromClanMember(lent);
    unitIcon->SetBattlePosIconActive(true);
    unitNameLabel->SetText((*own)->MasterData->UnitName);
    dispatchCountLabel->SetText(eTextId::SUPPORT_USE_COUNT, lent->DispatchCount);
    goldLabel->SetTextCurrency(lent->CurrentDispatchBonus);
    ShowTime(*lent);
}

void ClanSupportUnitPlate::ShowTime(const UnitDataForClanMember& lent)
{
    auto user = UserData::Instance();
    int64_t start = lent.DispatchStartTime, now = user->NowUnixTime();
    dispatchTimeLabel->SetText(IsForClanBattle() ? ClanUtility::GetClanBattleDispatchTimeText(start, now)
                                                 : UserUtil::CalcDiffTimeForDayHourMinute(start, now));
    // More than the interval must have passed, not just as much: with a start of 1000 and an
    // interval of 600, the button is still disabled at 1600 and works at 1601. This is worked out
    // when ShowUnit runs, not each frame.
    finishButton->SetEnabled(start + user->InitSettingParameter->ClanSetting->DispatchInterval < now);
}

void ClanSupportUnitPlate::onClickSelect()
{
    Dialogs::OpenPartyEditClanSupport(IsForClanBattle(), Bind(this, [this](int chosenUnitId) {
                                          Send(chosenUnitId, eClanSupportUnitStatus::SUPPORT_ACTIVE);
                                      }),
                                      nullptr);
}

void ClanSupportUnitPlate::onClickFinish()
{
    dialogMgr->OpenConfirm(DialogConfirm::eType::CLAN_FINISH_DISPATCH_CONFIRM,
                           Bind(this, [this] { Send(unitId, eClanSupportUnitStatus::SUPPORT_END); }));
}

void ClanSupportUnitPlate::Send(int sentUnitId, eClanSupportUnitStatus action)
{
    apiMgr->AddClanSetDispatchStatusPostParam({.clanId = ClanTempData::Instance()->InfoData->ClanId,
                                               .unitId = sentUnitId,
                                               .position = position,
                                               .action = static_cast<int>(action)});
    // Handed on to OnSent, because the answer to a new loan needs only the redraw, while a return
    // may bring rewards.
    bool hasComeBack = action == eClanSupportUnitStatus::SUPPORT_END;
    apiMgr->Exec(Bind(this, &ClanSupportUnitPlate::OnSent, hasComeBack), &ClanUtility::OnErrorClanApiRequest);
}

// The clan's screen may tell of new gold again.
void ClanSupportUnitPlate::OnSent(bool hasComeBack)
{
    ShowUnit();
    if (!hasComeBack)
        return;
    if (SupportRewards::IsAnyNew()) {
        // Saved before the rewards are shown, so it doesn't depend on how the player leaves that
        // dialog.
        saveDataMgr->SetClanSupportGetManaChecked(false);
        saveDataMgr->Save();
    }
    SupportRewards::Show();
}
