// A row of a dialog with a number that the player steps up and down: how many he sells, gives away or buys. A touch on the
// number offers all that are possible.
//
//     param->SetTransaction({.StartNumber = 1, .MaxNumber = held, .UpdateCurrentNum = Bind(this, &Sale::ShowPrice)});
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"

class CustomUIButton;
class CustomUILabel;

struct TransactionPlateInfo {
    int ResetNumber = 0;   // the least
    int StartNumber = 0;
    int MaxNumber = 100;
    int TransactionValue = 1;   // a step

    Func<int> CalcMaxTransaction = nullptr;      // what is possible now, asked again at each step up
    Func<int, int> UpdateCurrentNum = nullptr;   // told every new number; answers the one to take
    Func<bool, int> ListupFilter = nullptr;      // whether a number is offered

    // Each may put another number in place of the one that its button leads to; the last two are for buttons that can't
    // lead any higher.
    Func<int, int> ResetAction = nullptr, MinusAction = nullptr, PlusAction = nullptr, MaxAction = nullptr;
    Func<int, int> PlusDisableAction = nullptr, MaxDisableAction = nullptr;
};

class PartsDialogPlateObjectTransaction final : public Component, private ManagerReferences {
public:
    void Initialize(const TransactionPlateInfo& info);
    void ResetValue();
    void SetMaxValue(int max) { info.MaxNumber = max; }
    int CurrentNumber() const { return currentNumber; }

    void Fields(FieldList& list) override;

private:
    void Wake() override;
    void Set(int number, const Func<int, int>& action);
    void ShowNumber();
    bool StepDown();   // whether that changed anything
    bool StepUp();
    void GoToMax();
    void OfferAll();

    Ref<CustomUIButton> minusButton, plusButton, resetButton, maxButton, numberButton;   // the last three may be missing
    Ref<CustomUILabel> numberLabel;

    TransactionPlateInfo info;
    int currentNumber = 0, calcMax = 0;
};
