/*
 * Lists the fields of the requests that unlock a unit or change a skin, and takes the answer to an
 * unlocking over into UserData.
 */
#include "outgame/unit/CollectionRequests.h"

#include "data/UnitData.h"
#include "data/UnitUtility.h"
#include "data/UserRecords.h"
#include "network/Api.h"
#include "player/UserData.h"

FIELDS(UnlockUnitPostParam, unitId)
FIELDS(UnlockUnitReceiveParam, UnitData, Optional(ItemData))
FIELDS(ChangeSkinPostParam, skinDataForRequest)

DEFINE_API(UnlockUnit)
DEFINE_API(ChangeSkin)

// The answer doesn't say which are equipment: what he holds as such is.
void UnlockUnitReceiveParam::Apply()
{
    using enum eInventoryType;
    auto user = UserData::Instance();
    user->UpdateUnitParameter(UnitData);
    int charaId = UnitUtility::GetCharaId(UnitData->Id);
    // A character the player already has keeps his entry; adding one regardless would touch what
    // is stored there.
    if (!user->IsMyCharacter(charaId))
        user->CharaParameterDictionary.Add(charaId, MakeShared<UserChara>(UserChara{.CharaId = charaId}));
    // Equipment is asked for first, so an id held as both counts as equipment; one held as neither
    // is skipped.
    for (const InventoryInfo& left : ItemData)
        if (user->SearchInventory(Equip, left.Id))
            user->UpdateUserInventory(Equip, left);
        else if (user->SearchInventory(Item, left.Id))
            user->UpdateUserInventory(Item, left);
}
