// Asks in two steps for the month in which the player was born, before he first buys jewels: he types it, then he
// agrees to the limit that follows from it. A last dialog says what was stored.
#pragma once

#include "network/NetworkTask.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUIButton;
class CustomUILabel;
class PartsDialogAgeVerification;
class UIInput;

class ParamDialogAgeVerification final : public ParamDialogCommonAbstract {
public:
    explicit ParamDialogAgeVerification(Action<> finishCallback);

    Action<> BirthdayCheckFinishCallback;   // goes on to the purchase
    Ref<PartsDialogAgeVerification> PartsDialog;
};

class PartsDialogAgeVerification final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void OnClickOKButton();
    void OnClickCancelButton();
    void Fields(FieldList& list) override;

private:
    enum class eAgeVerificationProcess { INPUT, CHECK };

    void InitOnAwake() override;
    void ChangeParts(eAgeVerificationProcess next);
    void checkBirthDayInputValue();
    void onClickCheckButton();
    void OnUpdateBirthDay(NetworkTask::ResultCode);

    Ref<SceneObject> partsInputBirthDay, partsCheckBirthDay;
    Ref<UIInput> inputPlayerBirthDay;
    Ref<CustomUILabel> dispBirthDayLabel, paymentLimitLabel;
    Ref<CustomUIButton> checkButton;
    Ref<SceneObject> checkMarkSprite;

    Shared<ParamDialogAgeVerification> paramDialogAge;
    eAgeVerificationProcess procState = eAgeVerificationProcess::INPUT;
    int BirthDay = 0;
    bool IsAgreed = false;
};

class ParamDialogInputBirthdayResult final : public ParamDialogCommonAbstract {
public:
    ParamDialogInputBirthdayResult();
};

class PartsDialogInputBirthdayResult final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> resultBirthdayLabel, moneyLimitInfoLabel;
};
