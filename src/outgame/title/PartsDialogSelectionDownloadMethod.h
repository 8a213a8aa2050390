// Lets a new player choose between the whole game at once and the first part of it, which is there sooner.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUIButton;
class CustomUILabel;
class UISprite;

class ParamDialogSelectionDownloadMethod final : public ParamDialogCommonAbstract {
public:
    ParamDialogSelectionDownloadMethod(Action<bool> onSelect, int64_t allSize, int64_t tutorialSize);

    const Action<bool> OnSelectDownloadMethod;   // true: the whole game
    const int64_t DownloadAllSize, DownloadTutorial0Size;
};

class PartsDialogSelectionDownloadMethod final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> given) override;
    void Fields(FieldList& list) override;

private:
    void InitOnAwake() override;
    void Choose(bool isAll);
    void Show(bool isAll);

    Ref<CustomUIButton> downloadAllBtn, downloadOnlyTutorialBtn;
    Ref<UISprite> downloadAllCheck, downloadOnlyTutorialCheck;
    Ref<CustomUILabel> footerLabel;
    Shared<ParamDialogSelectionDownloadMethod> param;
};
