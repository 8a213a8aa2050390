// Items as lines of a list: one that is tapped to choose it, one that tells how many are used.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/Math.h"
#include "ui/widget/CustomUIScrollContentObject.h"

class CustomUIButton;
class CustomUILabel;
class UISprite;
class UITexture;

class PartsItemPlate final : public Component {
public:
    void Initialize(int newItemId, int index);
    void UpdateInfo();                   // he has another number of them now
    void SetActivePlate(bool isActive);  // the one that is used has no line below it
    Vector3 GetEffectPosition() const;   // where the number changes
    void Fields(FieldList& list) override;

    Action<int, int> onPushButtonPlate;   // gets the item and the index

private:
    void Wake() override;

    Ref<UITexture> itemTexture;
    Ref<CustomUILabel> itemName, itemPossession;
    Ref<UISprite> nextLine;
    Ref<CustomUIButton> buttonPlate;
    int itemId = 0, plateIndex = 0;
};

class UseItemPlate final : public CustomUIScrollContentObject {
public:
    void SetItemInfo(int itemId, int useNum, int haveNum);
    void Fields(FieldList& list) override;

private:
    Ref<UITexture> iconTexture;
    Ref<CustomUILabel> itemName, useNumLabel, haveNumLabel;
};
