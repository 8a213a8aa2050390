// The jewel store: what the player has, all that is sold, and what the law wants him to know.
#pragma once

#include "engine/base/Callback.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUIButton;
class CustomUILabel;
class PartsDialogChargesJewel;
class PartsJewelPlateController;

class ParamDialogChargesJewel final : public ParamDialogCommonAbstract {
public:
    explicit ParamDialogChargesJewel(Action<> successDialogFinishCallback);

    void SetParts(Ref<PartsDialogChargesJewel> parts) { partsInstance = parts; }
    void UpdateContents();   // if it is open

    const Action<> SuccessDialogFinishCallback;   // he has bought something

private:
    Ref<PartsDialogChargesJewel> partsInstance;
};

class PartsDialogChargesJewel final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void SetDepth(int depth) override;
    void StartHide() override { paramChargesJewel->SetParts(nullptr); }
    void UpdateContents();
    void Fields(FieldList& list) override;

private:
    void InitOnAwake() override;
    void updateJewelNum();
    void OnBought(const std::string& productName, int amount, int total);

    Ref<PartsJewelPlateController> jewelListController;
    Ref<CustomUIButton> settlementButton, transactionLawsButton;
    Ref<CustomUILabel> jewelNumLabel;
    Shared<ParamDialogChargesJewel> paramChargesJewel;
};
