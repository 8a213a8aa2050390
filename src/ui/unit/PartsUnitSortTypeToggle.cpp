/*
 * Shows one name to choose and a mark while it is chosen; the dialog that owns the toggles keeps
 * the choice exclusive.
 */
#include "ui/unit/PartsUnitSortTypeToggle.h"

#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsUnitSortTypeToggle, button, typeLabel, chosen)

void PartsUnitSortTypeToggle::Initialize(eTextId name, Action<> onClick)
{
    typeLabel->SetText(name);
    button->onClick = {std::move(onClick)};
}

// The mark's own active flag is the state, so there is no second copy to keep in step.
bool PartsUnitSortTypeToggle::IsSelected() const { return chosen->IsActiveSelf(); }
void PartsUnitSortTypeToggle::SetSelected(bool isSelected) { chosen->SetActive(isSelected); }
