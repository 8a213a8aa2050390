// A button that stays checked until it is tapped again. It has each label twice, for the two states, the second ones
// with a 2 at their ends, and "Check" and "Check2" for the ways between them. A motion without those two is a simple
// one, and needs no more than a button's labels: it stays down.
#pragma once

#include "motion/ui/VxUIBase.h"

class VxCheckButton final : public VxUIBase {
public:
    VxCheckButton() { Switches(VxInputTypes::Touch).continuous = false; }

    bool GetCheck() const;   // as its motion shows it
    void SetCheck(bool value, bool animation = false, bool executeAction = false);

    using VxUIBase::SetEnable;
    void SetEnable(bool value, VxUIEnableTypes type) override;
    bool IsDownState() const override { return VxUIBase::IsDownState() || isChecking; }

private:
    void InitializeThisData() override;
    void UpdateState() override;
    void EnterLoop() override;
    void EnterDownOut() override;
    void EnterCheck();
    void UpdateCheck();
    void SetLabels(bool isChecked);

    struct CheckLabels {
        LabelSet labels;
        int check;   // leads into them
    };
    CheckLabels checkLabels[2];   // unchecked, checked
    bool checkFlag = false;       // chooses them
    bool isChecking = false;      // on the way from one to the other
    bool checkChanged = false;    // still to be told
    bool executeCheckAction = true;
};
