// A dialog that is put together from plates, one below the other:
//
//     auto param = MakeShared<ParamDialogBulkConfirm>(eDialogSize::Small);
//     param->SetTitle(eTextId::PURCHASE_ALERT);
//     param->SetBlank(ParamDialogBulkConfirm::MIDIUM);
//     param->SetText(eTextId::PURCHASE_ALERT_DIALOG_TOP_TEXT);
//     param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::BUY, Bind(this, &PartsJewelPlate::Buy));
//     dialogMgr->OpenSmallCommon(eDialogId::BULK_CONFIRM_SMALL, param);
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"
#include "ui/dialog/PartsDialogCommonItems.h"
#include "ui/dialog/PartsDialogCommonText.h"
#include "ui/dialog/PartsDialogPlateObjectTransaction.h"

#include <optional>

class Texture;
class UITable;
enum class eInventoryType : int;
struct InventoryInfo;

class ParamDialogBulkConfirm : public ParamDialogCommonAbstract {
public:
    // Each has its template in dialog/PartsDialogCommonItems, with a label for each text that it shows.
    NAMED_ENUM_IN_CLASS(PlateType, NAME_CLASS, NAME_TWO_LINE, IMAGE, DOUBLE_IMAGE, ITEM_ARRAY, CHARA_BG, ALERT, BLANK,
                        COMMON_LINE_H2, SUB_TITLE, SUB_TITLE_CENTER, INFORMATION, TEXT, DECORATED_TEXT, SINGLE, DOUBLE,
                        TRANSITION, CHECK_BOX, TRANSACTION)
    enum class TablePos { TOP, CENTER, BOTTOM };
    enum MARGIN_TYPE { MICRO = 5, MINIMUM = 10, SMALL = 20, MIDIUM = 40, HUGE = 120 };   // heights of blanks

    struct Picture {
        Ref<Texture> texture;
        std::string text = "";   // at its lower edge
        Action<> onClick = nullptr;
    };
    // How a unit is shown: as it is, or as it would be
    struct UnitLook {
        int rarity = 1, rank = 1, level = 0;   // 0: no level
        bool hasUniqueEquip = false;
        int skin = 0;
    };
    struct PlateInfo {
        PlateType Type;
        TablePos Position;
        List<std::string> texts = {};
        int height = 0;   // of a blank
        List<Picture> pictures = {};
        Action<bool> onCheck = nullptr;
        bool isTicked = false;
        std::optional<TransactionPlateInfo> transaction = {};
        List<std::string> icons = {};   // sprites before the values; "": none
        int unitId = 0;
        List<UnitLook> looks = {};   // the second one is what it becomes
    };

    explicit ParamDialogBulkConfirm(eDialogSize size = eDialogSize::Big);

    // Any plate that is no more than a text
    void SetPlate(PlateType type, const DialogText& text, TablePos position = TablePos::TOP)
    {
        Infos.Add({type, position, {text.text}});
    }
    void SetHeaderText(const DialogText& text) { SetPlate(PlateType::SUB_TITLE, text); }
    void SetNamePlate(const DialogText& name, TablePos position = TablePos::TOP)
    {
        SetPlate(PlateType::NAME_CLASS, name, position);
    }
    void SetText(const DialogText& text, TablePos position = TablePos::TOP)
    {
        SetPlate(PlateType::TEXT, text, position);
    }
    void SetLine(TablePos position = TablePos::TOP) { Infos.Add({PlateType::COMMON_LINE_H2, position}); }
    // "Stamina  20 -> 140"
    void SetTransition(const DialogText& title, const std::string& before, const std::string& after,
                       TablePos position = TablePos::CENTER)
    {
        Infos.Add({PlateType::TRANSITION, position, {title.text, before, after}});
    }
    // What something costs and how much of that there is, or one number: each row has its own words for it.
    void SetCommonParam(PartsDialogCommonItems::PlateType row, const std::string& first, const std::string& second = "",
                        TablePos position = TablePos::TOP);
    void SetCommonParam(PartsDialogCommonItems::PlateType row, int64_t first, int64_t second = 0,
                        TablePos position = TablePos::TOP);
    // A unit or a good, as rewards are shown
    void SetRewardIcon(int id, eInventoryType type, int rarity = 1, TablePos position = TablePos::TOP);
    void SetItems(const List<InventoryInfo>& items, Action<int> onClick = nullptr, TablePos position = TablePos::TOP);
    void SetUnitId(int unitId, const UnitLook& now, const std::optional<UnitLook>& then = {},
                   TablePos position = TablePos::TOP);
    void SetCharaBg(int unitId, int rarity, Action<> onClickDetail);   // the large picture, with its name
    void SetSkill(const std::string& skillName, const std::string& spriteName, TablePos position = TablePos::TOP);
    void SetBlank(int height, TablePos position = TablePos::TOP)
    {
        Infos.Add({PlateType::BLANK, position, {}, height});
    }
    void SetAlertPlate(const DialogText& text);                      // none without a text
    void SetCheckBox(const DialogText& text, bool isTicked, Action<bool> onCheck)   // told of every change
    {
        Infos.Add({.Type = PlateType::CHECK_BOX,
                   .Position = TablePos::BOTTOM,
                   .texts = {text.text},
                   .onCheck = std::move(onCheck),
                   .isTicked = isTicked});
    }
    void SetTransaction(const TransactionPlateInfo& number, TablePos position = TablePos::CENTER)
    {
        Infos.Add({.Type = PlateType::TRANSACTION, .Position = position, .transaction = number});
    }

    void UpdateParam(const PlateInfo& info, int index);   // in place of that one among those of its type
    void UpdateHeaderText(const DialogText& text);

    List<PlateInfo> Infos;
};

class PartsDialogBulkConfirm : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void StartShow() override;
    void RebuildDisplay(Shared<ParamDialogBulkConfirm> param);   // while it is open

    void Fields(FieldList& list) override;

private:
    void AddPlate(const ParamDialogBulkConfirm::PlateInfo& info);
    void ShowPictures(SceneObject& plate, const ParamDialogBulkConfirm::PlateInfo& info);
    void ShowUnits(SceneObject& plate, const ParamDialogBulkConfirm::PlateInfo& info);

    Ref<UITable> topTable, centerTable, bottomTable;
    Ref<SceneObject> commonItems;   // a plate of each type, by its name
    List<Ref<SceneObject>> plates;
};
