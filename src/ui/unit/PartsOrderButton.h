// Shows whether a list rises or falls; a tap on it turns the list round.
#pragma once

#include "engine/scene/Component.h"
#include "rules/UnitSort.h"

class CustomUIButton;
class CustomUILabel;
class UISprite;

class PartsOrderButton final : public Component {
public:
    void ChangeObject(UnitSort::eSortOrderType order);
    UnitSort::eSortOrderType SortOrderType() const { return sortOrderType; }
    // The owner sets the tap action on this; ChangeObject leaves it alone.
    Ref<CustomUIButton> Button() const { return button; }

    void Fields(FieldList& list) override;

private:
    Ref<UISprite> orderIconSprite;
    Ref<CustomUILabel> orderLabel;
    Ref<CustomUIButton> button;
    // Holds until the first ChangeObject, which also sets the icon and the word.
    UnitSort::eSortOrderType sortOrderType = UnitSort::eSortOrderType::DESC;
};

namespace UnitSort {
// Gives the order to pass to ChangeObject after a tap. It changes no button itself, and applied
// twice it leads back to the start: ASC, DESC, ASC.
constexpr eSortOrderType Opposite(eSortOrderType order)
{
    return order == eSortOrderType::ASC ? eSortOrderType::DESC : eSortOrderType::ASC;
}
}
