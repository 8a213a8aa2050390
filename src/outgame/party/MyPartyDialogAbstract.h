// What the lists of saved parties have in common: the tab that is shown, and its order. Each purpose says what the
// buttons do.
#pragma once

#include "core/ManagerSingleton.h"
#include "outgame/party/PartsDialogCommonMyParty.h"
#include "rules/UnitSort.h"

class PartsCommonMyPartyPlate;

class MyPartyDialogAbstract : public Object, protected ManagerReferences {
public:
    MyPartyDialogAbstract() { FindManagers(); }
    void InitCommon(PartsDialogCommonMyParty& dialog, Shared<ParamDialogCommonMyParty> param,
                    Ref<PartsMyPartyHeader> headerParts, Ref<PartsMyPartyScrollController> scroll);

protected:
    using ButtonParam = MyPartyDefine::PlateButtonActionParam;

    virtual void SetupPlate(PartsCommonMyPartyPlate&) {}
    virtual void onClickButton(const ButtonParam& button) = 0;
    virtual void onClickDisableButton(const ButtonParam&) {}

    void UpdateList(bool isReset = false);   // after a change
    void DialogClose() { dialog->DialogClose(); }

    Shared<ParamDialogCommonMyParty> param;

private:
    void HeaderPartsTabChangeCall(int tabIndex);
    void HeaderPartsOrderCall(UnitSort::eSortOrderType order);
    void headerPartsEditCall();
    void FillPlate(PartsCommonMyPartyPlate& plate, const Shared<UserMyParty>& party);

    Ref<PartsDialogCommonMyParty> dialog;
    Ref<PartsMyPartyHeader> headerParts;
    Ref<PartsMyPartyScrollController> scrollController;
    Shared<UserMyPartyTab> currentTab;
    UnitSort::eSortOrderType sortOrder = UnitSort::eSortOrderType::ASC;
};
