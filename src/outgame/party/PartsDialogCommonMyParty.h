// The dialog of the saved parties. What it is opened for decides what can be done with each of them there.
#pragma once

#include "outgame/party/MyPartyUtility.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class MyPartyDialogAbstract;
class PartsMyPartyHeader;
class PartsMyPartyScrollController;

class ParamDialogCommonMyParty final : public ParamDialogCommonAbstract {
public:
    explicit ParamDialogCommonMyParty(ePartyEdit partyEditType);

    void SetMyPartyDialogParam(MyPartyDefine::eMyPartyPlateType plateType, int tabIndex, bool isCategoryEdit)
    {
        MyPartyPlateType = plateType;
        MyPartyTabIndex = tabIndex;
        IsCategoryEdit = isCategoryEdit;
    }

    const ePartyEdit PartyEditType;   // from which it was opened
    MyPartyDefine::eMyPartyPlateType MyPartyPlateType{};
    int MyPartyTabIndex = 0;
    bool IsCategoryEdit = false;      // the tabs' names can be changed

    Shared<UserMyParty> SelectMyParty;   // that is copied or saved
    Action<Shared<UserMyParty>, int> MyPartyCopyCallback;             // with the party's power
    Action<Shared<UserMyParty>, int, Action<>> MyPartySaveCallback;   // and to be called when it is done
    Action<const List<int>&> MyPartyCallCallback, MyPartySelectCallback;   // the units
    MyPartyUtility::EditedParties partyUnitIdListDic;
    Shared<TowerTempData> towerTempData;
};

class PartsDialogCommonMyParty final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void SetDepth(int depth) override;
    void Fields(FieldList& list) override;
    void DialogClose();

private:
    Ref<PartsMyPartyHeader> header;
    Ref<PartsMyPartyScrollController> scrollController;
    Shared<MyPartyDialogAbstract> myPartyDialog;
};
