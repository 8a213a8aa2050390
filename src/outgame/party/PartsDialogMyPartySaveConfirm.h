// Asks for a name before a party is saved, and for a place if there is a blank one.
#pragma once

#include "outgame/party/MyPartyConfirms.h"

class CustomUIButton;
class CustomUIInput;

class ParamDialogMyPartySaveConfirm final : public ParamDialogCommonAbstract {
public:
    ParamDialogMyPartySaveConfirm(Shared<UserMyParty> party, int power);

    const Shared<UserMyParty> UserMyPartyParam;
    const int Power;
    MyPartyDefine::eSaveDialogType DialogType{};
    bool IsNotationCopy = false;   // it is called copying
    int SelectTabNumber = 1, SelectPartyNumber = 1;
    std::string InputLabel;
};

class PartsDialogMyPartySaveConfirm final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

protected:
    void InitOnAwake() override;

private:
    void OnInput();
    void ChooseTab(int index);
    void ChooseParty(int index);

    MyPartyMembers members;
    Ref<CustomUILabel> categoryName;
    Ref<UISprite> categoryIcon;
    Ref<CustomUILabel> dialogInfoLabel, characterLimitLabel;
    Ref<CustomUIInput> editNameInput;
    Ref<SceneObject> categoryObj, contentObj, alertObj;   // the choice of a tab and of a place in it; without any
    Ref<CustomUILabel> categoryLabel, contentLabel;
    Ref<CustomUIButton> categoryButton, contentButton;

    Shared<ParamDialogMyPartySaveConfirm> param;
    List<UserMyPartyTab> myPartyTabNameDic;                 // those with a blank place
    List<MyPartyDefine::PartyNameParam> myPartyNameDic;     // the blank places of the chosen one
};
