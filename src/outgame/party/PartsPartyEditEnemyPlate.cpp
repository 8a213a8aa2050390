/*
 * Shows the other side on one plate: the arena party, one of three grand arena parties, or
 * monsters. An Init method only stores the data; SetParty then chooses what is drawn and goes to
 * Show or ShowMonsters. Stored monsters go before parties, whatever the number.
 */
#include "outgame/party/PartsPartyEditEnemyPlate.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/ArenaRecords.h"
#include "data/TowerRecords.h"
#include "data/UnitData.h"
#include "outgame/party/PartsPartyEditUnitIconsPlate.h"
#include "outgame/party/UnitParty.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsPartyEditEnemyPlate, labelTitle, labelAllPowerNum, unitIconsPlate)

void PartsPartyEditEnemyPlate::Init(const Shared<SearchOpponent>& opponent)
{
    List<Shared<UnitDataForView>> units;
    for (const Shared<UnitData>& unit : opponent->ArenaDeck)
        units.Add(unit->CreateUnitDataForView());
    parties = {units};
    isOther = opponent->ViewerId != UserData::Instance()->UserInfo->ViewerId;
}

void PartsPartyEditEnemyPlate::Init(const Shared<GrandArenaSearchOpponent>& opponent)
{
    const GrandArenaDeck& deck = *opponent->GrandArenaDeck;
    // The empty first entry makes the index equal to the number in the title: SetParty(1) shows
    // deck.First.
    parties = {{}, deck.First, deck.Second, deck.Third};
    isOther = opponent->ViewerId != UserData::Instance()->UserInfo->ViewerId;
}

void PartsPartyEditEnemyPlate::Init(const List<Shared<TowerUnit>>& newMonsters) { monsters = newMonsters; }

void PartsPartyEditEnemyPlate::SetParty(int number)
{
    if (!monsters.IsEmpty())
        return ShowMonsters();
    // A number outside the list leaves the plate as it is.
    if (number >= 0 && number < parties.Count())
        Show(parties[number], number);
}

void PartsPartyEditEnemyPlate::CreateIcons()
{
    // Created at the first drawing and used again for every later party.
    if (unitIconArray.IsEmpty())
        unitIconArray = unitIconsPlate->CreateChildObject(eResourceId::PARTS_UNIT_ICON, false);
}

// They come from the right.
void PartsPartyEditEnemyPlate::ShowMonsters()
{
    CreateIcons();
    for (int i = 0, last = unitIconArray.Count() - 1; i <= last; i++) {
        // With five icons and two monsters, the monsters go to icons 4 and 3, and icons 2 to 0 get
        // null.
        UnitIcon& icon = *unitIconArray[last - i];
        icon.SetUnitIconFromTowerUnit(i < monsters.Count() ? monsters[i] : nullptr, true);
        icon.SetScale(eUnitIconScale::SMALL);
    }
}

void PartsPartyEditEnemyPlate::Show(const List<Shared<UnitDataForView>>& given, int number)
{
    CreateIcons();
    // The first unit alone tells whether the party is hidden. It then keeps its given order, and a
    // question mark stands for the power, since hidden units add nothing to the sum.
    bool isMasked = !given.IsEmpty() && given[0]->Id == MASK_ID;
    // A copy, because sorting must not touch the stored party.
    List<Shared<UnitDataForView>> units = given;
    if (!isMasked)
        UnitUtility::SortPartyByPosition(units);
    int power = 0;
    for (int i = 0; i < unitIconArray.Count(); i++) {
        UnitIcon& icon = *unitIconArray[i];
        // The icons are reused, so the former party's action has to go; otherwise an empty or
        // unknown place would still open its old unit.
        icon.ButtonObject()->onLongPress = {};
        if (i >= units.Count())
            icon.SetNonCharacter();
        else if (units[i]->Id == MASK_ID)
            icon.SetUnknownIcon();
        else {
            icon.SetUnitIconFromUnitDataForView(units[i], false, isOther);
            // The lambda holds its own shared pointer to the unit, as the sorted copy ends with
            // this method.
            icon.ButtonObject()->onLongPress = {
                Bind(this, [this, &icon, unit = units[i]] { onLongPressUnitIconCallback(icon, unit); })};
            power += units[i]->Power;
        }
        icon.SetScale(eUnitIconScale::SMALL);
    }
    if (isMasked)
        labelAllPowerNum->SetText(eTextId::QUESTION_MARK);
    else
        labelAllPowerNum->SetTextCurrency(power);
    // Number 0, the single arena party, adds nothing to the title, while 2 adds "2".
    labelTitle->SetText(ConstText::Name(eTextId::ARENA_ENEMY_PARTY) + (number ? std::to_string(number) : ""));
}
