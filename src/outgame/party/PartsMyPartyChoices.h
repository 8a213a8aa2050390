// The lists of saved parties in which one is chosen: to be called into an edit, to be copied over, to be saved over.
#pragma once

#include "outgame/party/MyPartyDialogAbstract.h"

class PartsMyPartyCall final : public MyPartyDialogAbstract {
protected:
    void onClickButton(const ButtonParam& button) override;
    void onClickDisableButton(const ButtonParam& button) override;
};

class PartsMyPartyCopy final : public MyPartyDialogAbstract {
protected:
    void SetupPlate(PartsCommonMyPartyPlate& plate) override;
    void onClickButton(const ButtonParam& button) override;
    void onClickDisableButton(const ButtonParam& button) override;
};

class PartsMyPartySelectSave final : public MyPartyDialogAbstract {
protected:
    void onClickButton(const ButtonParam& button) override;
};
