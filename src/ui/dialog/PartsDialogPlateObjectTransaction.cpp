/*
 * Lets the player change a number by buttons or pick it from a list. Wake ties the buttons to the
 * methods, and Initialize brings the limits, the start and the callbacks. Steps, reset, jump to
 * the maximum and choice from the list all end in Set, which lets the callbacks replace the number
 * and then refreshes the label and the buttons.
 */
#include "ui/dialog/PartsDialogPlateObjectTransaction.h"

#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogPlateObjectTransaction, minusButton, plusButton, numberLabel, Optional(resetButton),
       Optional(maxButton), Optional(numberButton))

void PartsDialogPlateObjectTransaction::Wake()
{
    FindManagers();
    // Takes a pointer to the member instead of the function itself, so that the click uses what
    // info holds by then and not what it held in Wake.
    auto disabled = [this](Func<int, int> TransactionPlateInfo::*action) {
        return List<Action<>>{Bind(this, [this, action] {
            if (Func<int, int> replace = info.*action)
                currentNumber = replace(currentNumber);
        })};
    };
    minusButton->onClick = {Bind(this, [this] { StepDown(); })};
    // The long press gets the method itself, whose result tells whether the number still changes;
    // the click above drops that result.
    minusButton->onLongPressBarrage = Bind(this, &PartsDialogPlateObjectTransaction::StepDown);
    plusButton->onClick = {Bind(this, [this] { StepUp(); })};
    plusButton->onLongPressBarrage = Bind(this, &PartsDialogPlateObjectTransaction::StepUp);
    plusButton->onDisabledClick = disabled(&TransactionPlateInfo::PlusDisableAction);
    if (resetButton)
        resetButton->onClick = {Bind(this, &PartsDialogPlateObjectTransaction::ResetValue)};
    if (maxButton) {
        maxButton->onClick = {Bind(this, &PartsDialogPlateObjectTransaction::GoToMax)};
        maxButton->onDisabledClick = disabled(&TransactionPlateInfo::MaxDisableAction);
    }
    if (numberButton)
        numberButton->onClick = {Bind(this, &PartsDialogPlateObjectTransaction::OfferAll)};
}

void PartsDialogPlateObjectTransaction::Initialize(const TransactionPlateInfo& given)
{
    info = given;
    currentNumber = info.StartNumber;
    // With a MaxNumber of 50 and a callback that answers 30, the limit starts at 30; without a
    // callback it is 50.
    calcMax = info.CalcMaxTransaction ? std::min(info.CalcMaxTransaction(), info.MaxNumber) : info.MaxNumber;
    ShowNumber();
}

void PartsDialogPlateObjectTransaction::ShowNumber()
{
    numberLabel->SetTextNum(currentNumber);
    minusButton->SetEnabled(currentNumber > info.ResetNumber);
    plusButton->SetEnabled(currentNumber < calcMax);
    if (resetButton)
        resetButton->SetEnabled(currentNumber > info.ResetNumber);
    if (maxButton)
        maxButton->SetEnabled(currentNumber < calcMax);
}

void PartsDialogPlateObjectTransaction::Set(int number, const Func<int, int>& action)
{
    // Stored before the callbacks run, so that one that looks at CurrentNumber sees the new
    // number. The answer of the action goes on to UpdateCurrentNum, whose own answer is final.
    currentNumber = number;
    if (action)
        currentNumber = action(number);
    if (info.UpdateCurrentNum)
        currentNumber = info.UpdateCurrentNum(currentNumber);
    ShowNumber();
}

void PartsDialogPlateObjectTransaction::ResetValue() { Set(info.ResetNumber, info.ResetAction); }

bool PartsDialogPlateObjectTransaction::StepDown()
{
    int before = currentNumber;
    // Stops at the least number: from 5 with a step of 10 and a least of 1, max(-5, 1) gives 1.
    Set(std::max(before - info.TransactionValue, info.ResetNumber), info.MinusAction);
    // Compared after the callbacks, so one that puts the old number back makes this no change.
    return currentNumber != before;
}

bool PartsDialogPlateObjectTransaction::StepUp()
{
    int before = currentNumber;
    currentNumber += info.TransactionValue;   // whoever is asked for the limit may look at it
    if (info.CalcMaxTransaction)
        calcMax = info.CalcMaxTransaction();
    // From 95 with a step of 10 and a limit of 100, the number is 105 for a moment and is then cut
    // to 100.
    Set(std::min(currentNumber, calcMax), info.PlusAction);
    return currentNumber != before;
}

void PartsDialogPlateObjectTransaction::GoToMax()
{
    if (info.CalcMaxTransaction)
        calcMax = info.CalcMaxTransaction();
    Set(calcMax, info.MaxAction);
}

void PartsDialogPlateObjectTransaction::OfferAll()
{
    List<std::string> numbers;
    // From 1 to 10 with a step of 3 this offers 1, 4, 7 and 10, less what the filter refuses.
    for (int number = info.ResetNumber; number <= info.MaxNumber; number += info.TransactionValue)
        if (!info.ListupFilter || info.ListupFilter(number))
            numbers.Add(std::to_string(number));
    if (numbers.IsEmpty())
        return;
    // The answer is a place in the list, not a number, so the callback keeps its own copy of the
    // list to look it up. No button action applies here, but UpdateCurrentNum is still asked.
    DialogManager::Instance()->OpenPullDown(
        numberLabel, numbers, Bind(this, [this, numbers](int chosen) { Set(std::stoi(numbers[chosen]), nullptr); }));
}
