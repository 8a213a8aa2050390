// Asks the player for his birthday, without the year: he types it, sees it once more beside his name, and is told that
// it is stored.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

#include <optional>

class UIInput;
class CustomUILabel;

struct BirthDay {
    int month, day;
    bool operator==(const BirthDay&) const = default;
};
std::optional<BirthDay> ReadBirthDay(const std::string& month, const std::string& day);   // 29 February is one

class ParamDialogBirthDayInput final : public ParamDialogCommonAbstract {
public:
    explicit ParamDialogBirthDayInput(BirthDay initial);

    BirthDay selected;   // the last valid one
};

class PartsDialogBirthDayInput final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    void checkDate();

    Ref<UIInput> uiInputMonth, uiInputDay;
    Shared<ParamDialogBirthDayInput> dialogParam;
};

// Shows the player's name and the date: once to be confirmed, and once when it is stored.
class ParamDialogBirthDayInputConfirm final : public ParamDialogCommonAbstract {
public:
    ParamDialogBirthDayInputConfirm(BirthDay date, bool isStored);

    const BirthDay date;
    const bool isStored;
};

class PartsDialogBirthDayInputConfirm final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> labelName, labelDate;
};
