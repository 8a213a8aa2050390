// A plan to enhance a worn piece: the gold that it takes, what is bought for it before, and what it uses up. One tap
// does it all. Whoever hasn't got enough gold can buy some here.
#pragma once

#include "modes/quest/where/ParamEquipEnchant.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUILabel;
class EquipmentRankUpUiAnimation;
class ItemIcon;
class PartsEquipEnchantItemIcon;

class ParamDialogBulkEquipEnchantConfirmBig final : public ParamDialogCommonAbstract {
public:
    // The plan is passed by reference but kept by value in a const member, so this dialog goes on
    // showing the plan it was opened with.
    explicit ParamDialogBulkEquipEnchantConfirmBig(const ParamEquipEnchant& plan);

    const ParamEquipEnchant Plan;
    const bool IsUnique;
    // Const, so gold bought after construction does not show up here. It takes a new param to
    // carry the new amount.
    const int64_t PossessionGold;
    Action<> EnchantCallback;
    Action<bool> ReopenCallback;
};

class PartsEquipEnchantMaterialPlate final : public CustomUIScrollContentObject {
public:
    enum class eType { HEADER, GOLD, POINTS, ICONS };
    struct Icon {
        int itemId, useNum, possessionNum;
        bool isBought;
    };
    // One row of the list, whichever type it has. A row fills in what its type needs, and the
    // other values stay zero or empty.
    struct Param {
        eType type;
        eTextId HeaderTextId = {};
        int64_t UseGold = 0, PossessionGold = 0;
        std::string EnchantPointLabel = {};
        List<Icon> Icons = {};
    };
    // With seven to a line, 16 icons would take three lines: 7, 7 and 2.
    static constexpr int ICONS_IN_LINE = 7;

    void SetUp(const Param& param);
    void Fields(FieldList& list) override;

private:
    // The order has to match eType: HEADER is 0, GOLD 1, POINTS 2 and ICONS 3.
    List<Ref<SceneObject>> bodies;   // by type
    Ref<CustomUILabel> headerLabel, useGoldLabel, possessionGoldLabel, enchantPtLabel;
    List<Ref<ItemIcon>> materialIconList;
};

class PartsEquipEnchantMaterialScrollController final : public CustomUIScrollContentController {
public:
    void InitEquipEnchantMaterialList(const ParamEquipEnchant& plan, int64_t possessionGold);

private:
    void AddIcons(const List<PartsEquipEnchantMaterialPlate::Icon>& icons);
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    List<PartsEquipEnchantMaterialPlate::Param> itemList;
};

class PartsDialogBulkEquipEnchantConfirmBig final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> given) override;
    // The list sorts one step above the dialog, so depth 10 gives it 11. itemController must be
    // bound before this is called.
    void SetDepth(int depth) override { itemController->SetSortOrder(depth + 1); }
    void Fields(FieldList& list) override;

private:
    void onClickRightButton();
    void AddRequest();
    void OnRefused(int resultCode);
    Routine PlayRankUpAnimation();

    Ref<CustomUILabel> headerLabel;
    Ref<PartsEquipEnchantItemIcon> beforeIcon, afterIcon;
    Ref<PartsEquipEnchantMaterialScrollController> itemController;
    Ref<EquipmentRankUpUiAnimation> rankupAnimation;

    // Shared, so the plan and its callbacks live at least as long as the dialog holds them.
    Shared<ParamDialogBulkEquipEnchantConfirmBig> param;
};
