// Shows by what a list of items is sorted; a tap on it offers other ways.
#pragma once

#include "engine/scene/Component.h"
#include "outgame/item/ItemListSort.h"

class CustomUIButton;
class CustomUILabel;

class PartsItemListSortButton final : public Component {
public:
    void ChangeObject(ItemListSort::eSortType type);
    Ref<CustomUIButton> Button() const { return button; }

    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> sortLabel;
    Ref<CustomUIButton> button;
};
