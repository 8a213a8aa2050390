// The title's menu: notices, help, and the cures for broken or missing files.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

// Declares the menu as a dialog whose clicks either open something at once or start routines that
// wait over several frames.
class CustomUIButton;

class ParamDialogTitleMenu final : public ParamDialogCommonAbstract {
public:
    ParamDialogTitleMenu();
};

class PartsDialogTitleMenu final : public PartsDialogAbstract {
public:
    // Nothing to take over: ParamDialogTitleMenu adds no data of its own, and the buttons are
    // wired in InitOnAwake.
    void InitializeParam(Shared<ParamDialogCommonAbstract>) override {}
    void Fields(FieldList& list) override;

private:
    void InitOnAwake() override;
    void onClickInfo();
    void onClickCacheClear();
    void onClickInquiry();
    void onClickDownload();
    void ClearCache();
    Routine openDownloadDialogRoutine();
    Routine runDownloadRoutine();

    Ref<CustomUIButton> btnInfo, btnCacheClear, btnInquiry, btnDownload;
};
