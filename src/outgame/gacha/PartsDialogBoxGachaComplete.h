// Celebrates a box of a story event that is done with.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;
class ParticleSystem;
class TweenScale;

namespace Dialogs {

void OpenBoxGachaComplete(int lapNum, Action<> onClickButton);

}

class ParamDialogBoxGachaComplete final : public ParamDialogCommonAbstract {
public:
    explicit ParamDialogBoxGachaComplete(int lapNum);

    const int LapNum;
};

class PartsDialogBoxGachaComplete final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void StartShow() override;
    void FinishShow() override;
    void StartHide() override;
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> topLabel, bottomLabel;
    Ref<TweenScale> smallAnimation;   // nobody may touch anything until it has ended
    Ref<ParticleSystem> sparkles;
};
