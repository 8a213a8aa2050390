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
#include "ui/dialog/PartsDialogCommonText.h"
#include "ui/dialog/PartsDialogPlateObjectTransaction.h"

#include <optional>

class Texture;
class UITable;
enum class eInventoryType : int;

class ParamDialogBulkConfirm : public ParamDialogCommonAbstract {
public:
    // Each has its template in dialog/PartsDialogCommonItems, with a label for each text that it shows.
    NAMED_ENUM_IN_CLASS(PlateType, NAME_CLASS, IMAGE, ALERT, BLANK, SUB_TITLE, TEXT, ROW, TRANSITION, CHECK_BOX,
                        TRANSACTION)
    enum class TablePos { TOP, CENTER, BOTTOM };
    enum MARGIN_TYPE { MICRO = 5, MINIMUM = 10, SMALL = 20, MIDIUM = 40, HUGE = 120 };   // heights of blanks

    struct PlateInfo {
        PlateType Type;
        TablePos Position;
        List<std::string> texts = {};
        int height = 0;                 // of a blank
        Ref<Texture> picture = {};
        Action<bool> onCheck = nullptr;
        std::optional<TransactionPlateInfo> transaction = {};
    };

    explicit ParamDialogBulkConfirm(eDialogSize size = eDialogSize::Big);

    void SetHeaderText(const DialogText& text) { Infos.Add({PlateType::SUB_TITLE, TablePos::TOP, {text.text}}); }
    void SetNamePlate(const DialogText& name, TablePos position = TablePos::TOP)
    {
        Infos.Add({PlateType::NAME_CLASS, position, {name.text}});
    }
    void SetText(const DialogText& text, TablePos position = TablePos::TOP)
    {
        Infos.Add({PlateType::TEXT, position, {text.text}});
    }
    // "Stamina  20 -> 140"
    void SetTransition(const DialogText& title, const std::string& before, const std::string& after,
                       TablePos position = TablePos::CENTER)
    {
        Infos.Add({PlateType::TRANSITION, position, {title.text, before, after}});
    }
    // What something costs, and how much of that there is
    void SetCommonParam(const DialogText& title, int64_t cost, int64_t held, TablePos position = TablePos::TOP);
    // A unit or a good, as rewards are shown
    void SetRewardIcon(int id, eInventoryType type, int rarity = 1, TablePos position = TablePos::TOP);
    void SetBlank(int height, TablePos position = TablePos::TOP)
    {
        Infos.Add({PlateType::BLANK, position, {}, height});
    }
    void SetAlertPlate(const DialogText& text);   // none without a text
    void SetCheckBox(const DialogText& text, Action<bool> onCheck)   // told of every change; it begins ticked
    {
        Infos.Add({PlateType::CHECK_BOX, TablePos::BOTTOM, {text.text}, 0, nullptr, std::move(onCheck)});
    }
    void SetTransaction(const TransactionPlateInfo& number, TablePos position = TablePos::CENTER)
    {
        Infos.Add({.Type = PlateType::TRANSACTION, .Position = position, .transaction = number});
    }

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

    Ref<UITable> topTable, centerTable, bottomTable;
    Ref<SceneObject> commonItems;   // a plate of each type, by its name
    List<Ref<SceneObject>> plates;
};
