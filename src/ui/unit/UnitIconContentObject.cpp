/*
 * Wraps a unit icon as an entry for lists, in two forms. The first just fills the icon, from the
 * player's data or from a bare id; the second also takes the taps and reports them to two
 * listeners. Both read the id back from the icon, so what they return is the resource id that the
 * icon keeps.
 */
#include "ui/unit/UnitIconContentObject.h"

#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUIButton.h"

FIELDS(UnitIconContentObject, curUnitIcon, curButton)
FIELDS(UnitScrollContentObject, unitIcon, button)

void UnitIconContentObject::Initialize(int id, bool isUserUnit)
{
    if (isUserUnit)
        curUnitIcon->SetUnitIconForUserUnit(id);
    else
        curUnitIcon->SetSimpleUnitIcon(id);
}

int UnitIconContentObject::UnitId() const { return curUnitIcon->UnitId(); }

void UnitScrollContentObject::Initialize(int id, Action<int> notifyOutside, Action<Ref<SceneObject>> notifyCursor)
{
    unitIcon->SetUnitIconForUserUnit(id);
    // The icon is a button itself; with its collider off, taps go to the entry's button around it.
    unitIcon->ButtonObject()->SetCollider(false);
    button->onClick = {Bind(this, [this, notifyOutside, notifyCursor] {
        // The id is read at the tap, so it is that of the unit shown then. The outside listener
        // hears of it before the cursor.
        notifyOutside(UnitId());
        notifyCursor(sceneObject);
    })};
}

int UnitScrollContentObject::UnitId() const { return unitIcon->UnitId(); }
