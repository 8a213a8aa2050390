// The square picture of an item, a piece of equipment or any other reward, with as much around it as the screen wants
// to tell: how many, which level, how many stars.
//
//     auto icon = resourceMgr->InstantiateAndGetComponent<ItemIcon>(eResourceId::PARTS_ITEM_ICON, place);
//     icon->SetId(itemId, eInventoryType::Item);
//     icon->SetMode(ItemIcon::Mode::USE_OTHER);      "3/5", red as long as there are too few
//     icon->SetUseNum(3);
//     icon->SetPossessionNum(5);
#pragma once

#include "data/eInventoryType.h"
#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

class CustomUIButton;
class CustomUILabel;
class Texture;
class UISprite;
class UITexture;

class ItemIcon final : public Component {
public:
    enum class Mode {
        ONLY_USE_NUMBER,
        COMPOSITION,         // no number
        USE,                 // what is left, of what there is
        USE_OTHER,           // what is used, of what there is; too few are red
        USE_OTHER_REVERSE,   // what there is, of what is used
        ONLY_POSSESSION_NUMBER,
        ITEM_LEVEL,
        NONE
    };
    enum class Type { EQUIPMENT, EQUIPMENT_MATERIAL, MATERIAL, NORMAL, AFFECTION };   // what it is wanted for
    enum class eItemIconScale { NONE, BIG, MEDIUM, NORMAL, SMALL, TINY, HALF, MINUSCULE, MINIMUM };

    int Rarity = 1;           // both are set before the id
    bool IsInvalid = false;   // grey
    void SetId(int id, eInventoryType rewardType);
    void SetTreasureBoxIcon(int textureId);
    void SetRoomItemLevelUpIcon(int roomItemId);
    void SetLockUnique();   // the place of a unit's own equipment before it is open

    // What there are too few of is disabled, in the modes that compare.
    void SetMode(Mode mode);
    void SetUseNum(int count);
    void SetPossessionNum(int count);
    void SetLevel(int level);
    void SetEnabled(bool isEnabled);
    void SetForceEnabled(bool isEnabled);   // whatever the numbers say
    void SetLeftTopLabel(const std::string& text);
    void SetStar(int nowLevel, int maxLevel);
    void SetNoStar() { SetStar(0, 0); }
    int StarNum() const;
    void SetNumberSize(int size);
    void SetIconScale(eItemIconScale scale);
    static float GetIconScale(eItemIconScale scale);

    // A new icon can't be tapped. The callbacks get its id and the count that is used.
    void SetButtonEnabled(bool isEnabled);
    void SetColliderActive(bool isEnabled);
    void SetClickAction(Action<int, int> onClick, Action<int, int> onDisable = nullptr);

    int Id() const { return id; }
    int UseNum() const { return useNum; }
    int PossessionNum() const { return possessionNum; }
    int ItemLevel() const { return itemLevel; }
    Ref<CustomUIButton> Button() const { return button; }

    void Fields(FieldList& list) override;

private:
    void SetTexture(Ref<Texture> texture);
    void UpdateNumberLabel();

    Ref<UISprite> spriteMask;   // over a disabled one
    Ref<UITexture> texUnit;
    Ref<CustomUILabel> leftTopLabel, numberLabel;
    List<Ref<UISprite>> stars;
    Ref<CustomUIButton> button;

    int id = 0, useNum = 0, possessionNum = 0, itemLevel = 0;
    Mode iconMode = Mode::ONLY_USE_NUMBER;
};
