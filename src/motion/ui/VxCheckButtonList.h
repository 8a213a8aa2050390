// A row of check buttons of which one is chosen: pages, or tabs. They are the objects PREFIX00, PREFIX01 and so on in
// its motion. Those that are shown stand around its middle, as far from each other as the first two.
#pragma once

#include "motion/ui/VxCheckButton.h"

class VxCheckButtonList final : public VxUIBase {
public:
    int CurrentIndex() const { return currentIndex; }
    void SetIndex(int index, bool animation = false, bool executeAction = false);
    int Count() const { return currentCount; }   // that are shown
    void SetCount(int count);
    const List<Ref<VxCheckButton>>& CheckButtonList() const { return checkButtonList; }

    using VxUIBase::SetEnable;
    void SetEnable(bool value, VxUIEnableTypes type) override;
    bool UpdateUI(VxUIInputDirectionTypes direction) override;
    void Fields(FieldList& list) override;

private:
    void InitializeThisData() override;
    void UpdateValueChange() override;
    void ResetPrevValue() override { prevIndex = prevCount = -1; }
    void Reset() override;
    void UpdateCheckButtonPosition();
    void UpdateCheckButtonState();
    void OnCheckStart(int index);
    void OnCheckEnd(int index);

    std::string objectPrefix;   // settings
    int currentCount = 5, currentIndex = 0;

    int prevCount = -1, prevIndex = -1;
    List<Ref<VxCheckButton>> checkButtonList;
};
