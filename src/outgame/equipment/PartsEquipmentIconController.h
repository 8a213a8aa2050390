// The materials that equipment can be enhanced with: threads, and spare pieces. A tap adds one, a held finger more and
// more, and a small button takes one away again. The shop comes first, for whoever needs more.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"
#include "outgame/equipment/EnhanceRequests.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUIButton;
class CustomUILabel;
class ItemIcon;

struct StrengthMaterialParam {
    int ItemId = 0;   // 0: the shop
    eInventoryType Type = eInventoryType::Item;
    int EnchantPoint = 0;   // of one
    int ItemType = 0;       // an eItemType; 0 for equipment
    int Possession = 0, UseNum = 0;
};

class PartsEquipmentItemIcon final : public CustomUIScrollContentObject, private ManagerReferences {
public:
    void Initialize(Action<> onShop);
    void Initialize(const StrengthMaterialParam& material, Action<> onClick, Action<> onMinus);
    void ShowUse(int count);
    void SetEnableButton(const Func<bool, int>& costCheck);   // whether so many points more can be paid
    Ref<CustomUIButton> IconButton() const { return curUIButton; }
    void Fields(FieldList& list) override;

private:
    void Wake() override;
    void Tap(const Action<>& tap);
    bool Repeat(const Action<>& tap);
    void onDisabledClickIcon();

    Ref<CustomUIButton> curUIButton, minusButton, shopButton;
    Ref<SceneObject> selectedMask;
    Ref<CustomUILabel> enchantPointLabel;
    Ref<ItemIcon> itemIcon;

    int enchantPoint = 0;
    enum class eHold { NONE, COUNTING, AT_END } hold = eHold::NONE;   // by the finger that is on it
    Action<> onClickCallback, onClickCallbackMinus, onClickCallbackShop;
};

class PartsEquipmentIconController final : public CustomUIScrollContentController, private ManagerReferences {
public:
    struct Callbacks {
        Action<> onChange, onShop;
        Func<bool, int> costCheck;
    };
    void Init(Callbacks newCallbacks);   // with all that the player has now, and nothing chosen
    void UpdateItemEnabled();
    int AddPoint() const;                             // of all that is chosen
    List<InventoryInfoPost> CreatePostData() const;   // and what that is

    bool NoMoreUseItem = false;   // the piece is at the top
    Ref<CustomUIButton> TutorialEquipEnhanceMaterial;

private:
    void SetList();
    void onClickIcon(PartsEquipmentItemIcon& plate, int index);
    void onClickMinus(PartsEquipmentItemIcon& plate, int index);
    void Choose(PartsEquipmentItemIcon& plate, int index, int count);
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    Callbacks callbacks;
    List<StrengthMaterialParam> strengthMaterialList;
};
