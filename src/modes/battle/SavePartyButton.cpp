/*
 * Prepares a button that saves the fighters of a party whom the player has himself. Setting it up
 * asks once whether saving is possible and switches the button accordingly; a tap then either
 * gathers the units and their power for MyPartyUtility or tells why it can't be done. The shorter
 * overload takes the party of the last battle from TempData.
 */
#include "modes/battle/SavePartyButton.h"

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

using Party = List<Shared<UnitDamageInfo>>;

static void SaveParty(eBattleCategory category, const Party& party, bool isPossessionCheck)
{
    auto user = UserData::Instance();
    List<int> units;
    int power = 0;
    for (const Shared<UnitDamageInfo>& fighter : party) {
        auto unit = user->UnitParameterDictionary.Get(fighter->unitId, nullptr);
        // The player must have the unit in either case. Without the possession check the fighter
        // must also have been his; with it, another player's fighter counts if the player has that
        // unit too.
        if (unit && (isPossessionCheck || fighter->viewerId == user->UserInfo->ViewerId)) {
            units.Add(fighter->unitId);
            // The power of the player's own unit, which can differ from that of the one who
            // fought.
            power += unit->UniqueData->Power;
        }
    }
    MyPartyUtility::SaveMyPartyCommon(units, category, power);
}

void SetUpSavePartyButton(CustomUIButton& button, eBattleCategory category, const Party& party, bool isPossessionCheck)
{
    Status status = MyPartyUtility::IsMyPartyButtonEnable(category, party, {}, isPossessionCheck);
    button.SetEnabled(status == Status::ENABLE);
    // Captured by value, so the list given by the caller may be gone when the button is tapped.
    // The status isn't asked again then.
    button.onClick = {Bind(&button, [=] { SaveParty(category, party, isPossessionCheck); })};
    button.onDisabledClick = {Bind(&button, [status] {
        // Any status besides ENABLE and SUPPORT_ONLY gets the notice about possession.
        ViewManager::Instance()->OpenNoticeWindow(status == Status::SUPPORT_ONLY
                                                      ? eTextId::MY_PARTY_CAN_NOT_SAVE_SUPPORT_NOTIFICATION
                                                      : eTextId::MY_PARTY_NOT_POSSESSION_NOTIFICATION);
    })};
}

void SetUpSavePartyButton(CustomUIButton& button, eBattleCategory category)
{
    // In a replay the button is hidden, but it is set up all the same.
    button.SetActive(!IsReplay(category));
    SetUpSavePartyButton(button, category, TempData::Instance()->UnitDamageInfoList, false);
}
