// An item in a list of pictures, which is tapped to see more of it.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"
#include "outgame/item/ItemListSort.h"

class CustomUIButton;
class UITexture;

class ItemListIcon final : public Component {
public:
    // What the player never had is a riddle. The index is the item's place in the list.
    void SetUp(ItemListSort::eItemFilterType type, int id, int possession, Action<ItemListIcon&> onClick,
               bool isEntryItem = true, int selectIndex = 0);
    void Fields(FieldList& list) override;

    int ItemId = 0;
    int Possession = -1;
    ItemListSort::eItemFilterType ItemType = ItemListSort::eItemFilterType::NONE;
    int SelectIndex = 0;
    bool IsEntryItem = false;

private:
    Ref<UITexture> textureIcon;
    Ref<CustomUIButton> buttonIcon;
};
