// The content of a common dialog. It gets its parameters anew at every opening.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Shared.h"

class DialogBase;
class ParamDialogCommonAbstract;
enum class eResourceId : int;

class PartsDialogAbstract : public Component, protected ManagerReferences {
public:
    // Those of another class change nothing: `if (auto mine = param.As<ParamDialogShopConfirm>())`
    virtual void InitializeParam(Shared<ParamDialogCommonAbstract> param) = 0;
    virtual void SetDepth(int) {}   // the first depth that is free above the dialog's own widgets

    virtual void StartShow() {}
    virtual void FinishShow() {}
    virtual void StartHide() {}
    virtual void FinishHide() {}
    virtual void OnBackKey() {}

protected:
    virtual void InitOnAwake() {}

    Ref<DialogBase> dialogBase;   // that holds it

private:
    friend class DialogCommonAbstract;

    void Wake() final
    {
        FindManagers();
        InitOnAwake();
    }

    eResourceId partsResourceId{};
};
