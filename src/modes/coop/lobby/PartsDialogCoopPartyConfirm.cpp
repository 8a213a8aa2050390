/*
 * Asks the player to confirm his co-op party. The opener copies his own units out of CoopTempData
 * into a param together with both button callbacks, and the dialog later reads only that param to
 * fill its icons and switch the alert.
 */
#include "modes/coop/lobby/PartsDialogCoopPartyConfirm.h"

#include "core/text/TextId.h"
#include "data/UserRecords.h"
#include "modes/coop/lobby/CoopPartyIcons.h"
#include "modes/coop/session/CoopTempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"

FIELDS(PartsDialogCoopPartyConfirm, unitIconParents, memberShortAlert)

ParamDialogCoopPartyConfirm::ParamDialogCoopPartyConfirm()
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_COOP_PARTY_CONFIRM)
{
}

void Dialogs::OpenCoopPartyConfirm(Action<> okCallback, Action<> cancelCallback)
{
    const CoopTempData& coop = *CoopTempData::Instance();
    auto param = MakeShared<ParamDialogCoopPartyConfirm>();
    param->SetTitle(eTextId::PARTY_CONFIRM_TITLE);
    param->SetTwoButtonParam(eTextId::CANCEL, std::move(cancelCallback), eTextId::OK, std::move(okCallback));
    // If CoopUnitDic has no entry for him, PartyUnits stays empty and the dialog still opens.
    if (auto own = coop.CoopUnitDic.TryGet(UserData::Instance()->UserInfo->ViewerId))
        for (const auto& [unitId, unit] : *own)
            param->PartyUnits.Add(unit);
    // Only a host gets the alert, and only while the member count differs from PARTY_MAX; a guest
    // sees none even in a half-empty lobby.
    param->IsMemberShort = coop.IsHost() && coop.PartyUserList.Count() != CoopDefine::PARTY_MAX;
    DialogManager::Instance()->OpenSmallCommon(eDialogId::COOP_PARTY_CONFIRM, param);
}

void PartsDialogCoopPartyConfirm::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    auto given = param.As<ParamDialogCoopPartyConfirm>();
    if (!given)
        return;
    ShowCoopParty(unitIconList, unitIconParents, given->PartyUnits, false);
    memberShortAlert->SetActive(given->IsMemberShort);
}
