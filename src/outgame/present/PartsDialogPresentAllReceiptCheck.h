// Before all presents are received at once: how much of each reward that will be.
#pragma once

#include "engine/base/Dictionary.h"
#include "rules/PresentInfo.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUILabel;

class ParamDialogPresentAllReceiptCheck final : public ParamDialogCommonAbstract {
public:
    ParamDialogPresentAllReceiptCheck();

    // Adds to what ReceiptDic already holds, so a second call on the same parameter continues the
    // totals instead of replacing them.
    void SetPresentList(const List<PresentParameter>& presents);

    Dictionary<std::string, int> ReceiptDic;   // how many, by the reward's name
};

class PartsPresentReceiptCheckPlate final : public CustomUIScrollContentObject {
public:
    void SetData(const std::string& itemName, int number);
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> itemNameLabel;
};

class PartsPresentAllReceiptCheckController final : public CustomUIScrollContentController {
public:
    // Copies the totals into rows, so the dictionary needn't outlive the call.
    void Init(const Dictionary<std::string, int>& receipt);

private:
    // Reads rows by index, so it depends on Init having filled them.
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    // The totals as a list, because the scroll view asks for its contents by index and a
    // dictionary is looked up by name.
    List<std::pair<std::string, int>> rows;
};

class PartsDialogPresentAllReceiptCheck final : public PartsDialogAbstract {
public:
    // Expects a ParamDialogPresentAllReceiptCheck whose totals are already complete.
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    // One above the dialog's own depth, so that the list isn't drawn behind it.
    void SetDepth(int depth) override { receiptCheckController->SetSortOrder(depth + 1); }
    void Fields(FieldList& list) override;

private:
    Ref<PartsPresentAllReceiptCheckController> receiptCheckController;
};
