// Asks a player to accept the terms and the privacy policy. Only who has ticked both can go on.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUIButton;
class UIButton;

class ParamDialogTitleAgreementConfirm final : public ParamDialogCommonAbstract {
public:
    ParamDialogTitleAgreementConfirm();
};

class PartsDialogTitleAgreementConfirm final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> given) override;
    void Fields(FieldList& list) override;

private:
    void InitOnAwake() override;
    void onClickTos();
    void onClickPrivacyPolicy();
    void Toggle(bool& isChecked, SceneObject& check);

    Ref<UIButton> linkTos, linkPrivacy;   // to the documents
    Ref<CustomUIButton> buttonTos;
    Ref<SceneObject> checkTos;
    Ref<CustomUIButton> buttonPrivacy;
    Ref<SceneObject> checkPrivacy;
    bool isTosChecked = false;
    bool isPrivacyPolicyChecked = false;
    Shared<ParamDialogTitleAgreementConfirm> param;
};
