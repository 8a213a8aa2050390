/*
 * Sets up the button that saves the party which has just fought. Whether it can be saved is
 * decided once, during the setup, and the handlers keep that answer.
 */
#include "modes/quest/result/SavePartyButton.h"

#include "core/text/TextId.h"
#include "data/UnitParameter.h"
#include "data/eBattleCategory.h"
#include "outgame/party/MyPartyUtility.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/UnitDamageInfo.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"

using Status = MyPartyDefine::eMyPartySaveButtonStatus;

static void SaveParty(eBattleCategory category)
{
    auto user = UserData::Instance();
    List<int> units;
    int power = 0;
    // The list can hold units of other players. Those are left out, so the party and its power are
    // made up of the player's own, which are looked up in his dictionary.
    for (const Shared<UnitDamageInfo>& unit : TempData::Instance()->UnitDamageInfoList)
        if (unit->viewerId == user->UserInfo->ViewerId) {
            units.Add(unit->unitId);
            power += user->UnitParameterDictionary[unit->unitId]->UniqueData->Power;
        }
    MyPartyUtility::SaveMyPartyCommon(units, category, power);
}

void SetUpSavePartyButton(CustomUIButton& button, eBattleCategory category)
{
    Status status = MyPartyUtility::IsMyPartyButtonEnable(category, TempData::Instance()->UnitDamageInfoList, {}, false);
    button.SetActive(!IsReplay(category));
    button.SetEnabled(status == Status::ENABLE);
    button.onClick = {Bind(&button, [category] { SaveParty(category); })};
    // A disabled button still answers a press by telling the reason: one text for a party of
    // nothing but support, another for whatever else prevents it.
    button.onDisabledClick = {Bind(&button, [status] {
        ViewManager::Instance()->OpenNoticeWindow(status == Status::SUPPORT_ONLY
                                                      ? eTextId::MY_PARTY_CAN_NOT_SAVE_SUPPORT_NOTIFICATION
                                                      : eTextId::MY_PARTY_NOT_POSSESSION_NOTIFICATION);
    })};
}
