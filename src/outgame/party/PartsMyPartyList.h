// The saved parties, to change them or to take one into the party that is edited.
#pragma once

#include "outgame/party/MyPartyDialogAbstract.h"

class PartsMyPartyList final : public MyPartyDialogAbstract {
protected:
    void SetupPlate(PartsCommonMyPartyPlate& plate) override;
    void onClickButton(const ButtonParam& button) override;
    void onClickDisableButton(const ButtonParam& button) override;

private:
    void Select(const ButtonParam& button);
    void Copy(const ButtonParam& button);
    void openPartyEditMyPartyDialog(const ButtonParam& button);
};
