// Asks for a few words to a battle that the player shows his clan.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUIInput;
class CustomUILabel;

class ParamDialogClanChatPostBattleLog final : public ParamDialogCommonAbstract {
public:
    ParamDialogClanChatPostBattleLog();

    std::string retInputString;
};

class PartsDialogClanChatPostBattleLog final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> given) override;
    void Fields(FieldList& list) override;

private:
    void InitOnAwake() override;
    void onChangeInputText();

    Ref<CustomUIInput> messageInput;
    Ref<CustomUILabel> alertLabel;

    Shared<ParamDialogClanChatPostBattleLog> param;
};
