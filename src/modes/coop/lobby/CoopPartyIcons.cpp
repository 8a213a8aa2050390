/*
 * Fills a row of icons with a party sorted by position. The caller's list keeps the icons between
 * calls, so they are made once and then reused.
 */
#include "modes/coop/lobby/CoopPartyIcons.h"

#include "outgame/party/UnitParty.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUIButton.h"

void ShowCoopParty(List<Ref<UnitIcon>>& icons, const List<Ref<SceneObject>>& places, const List<UserCoopUnitParam>& units,
                   bool isOther)
{
    List<Shared<UserCoopUnitParam>> party;
    // Copies are sorted, so the caller's units keep their order.
    for (const UserCoopUnitParam& unit : units)
        party.Add(MakeShared<UserCoopUnitParam>(unit));
    UnitUtility::SortPartyByPosition(party);
    for (int i = 0; i < places.Count(); i++) {
        if (i == icons.Count()) {
            icons.Add(ResourceManager::Instance()->InstantiateAndGetComponent<UnitIcon>(eResourceId::PARTS_UNIT_ICON,
                                                                                       places[i]));
            icons[i]->ButtonObject()->SetCollider(false);
        }
        // With five places and three units, the last two icons show no character; units beyond the
        // places are left out.
        if (i < party.Count())
            icons[i]->SetUnitIconFromUserCoopUnitParam(party[i], isOther);
        else
            icons[i]->SetNonCharacter();
    }
}
