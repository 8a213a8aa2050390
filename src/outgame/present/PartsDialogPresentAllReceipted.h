// What was received at once. A reward that is tapped shows where it is of use; one at a time does.
#pragma once

#include "outgame/present/PresentDefine.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUILabel;
struct InventoryInfo;

class ParamDialogPresentAllReceipted final : public ParamDialogCommonAbstract {
public:
    ParamDialogPresentAllReceipted();

    // Adds to ResultDic but overwrites the overflow flag, so one call should bring all rewards of
    // an answer.
    void SetReceiptResult(const List<InventoryInfo>& rewards, bool isOverFlow);

    // The defaults matter: a name that isn't in ResultDic yet starts from this empty receipt when
    // its count is added up.
    struct Receipt {
        int count = 0;
        PresentDefine::eReceiptType type = PresentDefine::eReceiptType::INVALID_TYPE;
    };
    Dictionary<std::string, Receipt> ResultDic;   // by the reward's name
    bool IsPresentOverFlow = false;               // some didn't fit
};

class PartsPresentReceiptResultPlate final : public CustomUIScrollContentObject {
public:
    using Receipt = ParamDialogPresentAllReceipted::Receipt;

    // onOpen is kept and run on a later tap, so whatever it refers to must last that long or be
    // bound.
    void SetData(const std::string& itemName, const Receipt& receipt, bool isOpen, Action<> onOpen);
    void Fields(FieldList& list) override;

private:
    // Decides between a notice and opening the row. The type is bound when the plate is filled, so
    // the handler needs no look at the row.
    void onClickReceiptResultButton(PresentDefine::eReceiptType type);

    Ref<CustomUIButton> receiptResultButton;
    Ref<CustomUILabel> receiptResultItemLabel;
    Ref<CustomUIButton> leftChangeViewButton, rightChangeViewButton;   // the right one stands alone, too
    Ref<CustomUILabel> leftChangeViewLabel, rightChangeViewLabel;
    // Given by the controller with each filling, and bound to that row's index.
    Action<> partsDialogAction;
};

class PartsPresentAllReceiptedController final : public CustomUIScrollContentController {
public:
    // Copies the results and closes any open row.
    void Init(const ParamDialogPresentAllReceipted& param);

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    // A copy of ResultDic in a fixed order. openRow is an index into it, so the two must change
    // together.
    List<std::pair<std::string, ParamDialogPresentAllReceipted::Receipt>> rows;
    // -1 matches no index, so no row is open.
    int openRow = -1;   // shows its buttons
};

class PartsDialogPresentAllReceipted final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    // Puts the list one above the dialog's depth, in front of its background.
    void SetDepth(int depth) override { receiptResultController->SetSortOrder(depth + 1); }
    void Fields(FieldList& list) override;

private:
    Ref<PartsPresentAllReceiptedController> receiptResultController;
    // Active only if IsPresentOverFlow is set.
    Ref<SceneObject> alertReceiptResultObjcet;
};
