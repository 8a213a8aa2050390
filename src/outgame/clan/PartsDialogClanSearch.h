// Which clans the player looks for: one by its name, or those that are like he wants.
#pragma once

#include "data/ClanRecords.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUIInput;
class CustomUILabel;
class UIToggle;

class ParamDialogClanSearch final : public ParamDialogCommonAbstract {
public:
    explicit ParamDialogClanSearch(const SearchConditionOfClan& initCondition);

    // Starts as the caller's earlier condition and is changed in place; the caller gets it back
    // only through the search button.
    SearchConditionOfClan Condition;
};

class PartsDialogClanSearch final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    void InitOnAwake() override;
    // Also safe to call before there is a param: then it sets just the radio buttons.
    void SetNameSearch(bool isNameSearch);
    // Runs on typing and on each switch of the search, as both can change whether the name is long
    // enough.
    void onChangeSearchInput();
    void OpenChoice(Ref<CustomUILabel> label, const List<std::string>& texts, Action<int> onChosen);

    Ref<UIToggle> clanNameRadioButton, clanConditionRadioButton;
    Ref<CustomUIInput> searchInput;
    Ref<SceneObject> assertObj;   // the name is too short
    Ref<CustomUIButton> pulldownCondition, pulldownMember, pulldownActivityGuideline;
    Ref<CustomUILabel> conditionLabel, memberLabel, activityGuidelineLabel;

    // Shares its Condition with the search button's callback, so what is written here is what will
    // be searched for.
    Shared<ParamDialogClanSearch> dialogParam;
};
