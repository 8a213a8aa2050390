// What an item or a piece of equipment is, beside the list in which the player has chosen it.
#pragma once

#include "engine/scene/Component.h"

class CustomUILabel;
class PartsEquipmentStatusGrid;
class UITexture;
struct ItemDetailInfo;

class PartsItemDetail final : public Component {
public:
    void Show(const ItemDetailInfo& item, bool isNumberShown = true);
    void ShowUnknown(bool hasPrice);   // something that he never had
    void ShowNothing();                // asks him to choose
    void Fields(FieldList& list) override;

private:
    Ref<SceneObject> itemAppearanceObject, itemNotSelectedLabel;   // one of the two
    Ref<UITexture> itemTexture;
    Ref<CustomUILabel> itemNameLabel, itemHaveNumLabel, descriptionLabel;
    Ref<PartsEquipmentStatusGrid> equipItemStatus;
    Ref<SceneObject> sellPriceObject;   // these two where things can be sold
    Ref<CustomUILabel> sellPriceLabel;
};
