// Shows how much of a content is seen, and where: 0 is its upper or left end. Setting the value scrolls.
#pragma once

#include "engine/ui/input/UIProgressBar.h"

class UIScrollBar : public UIProgressBar {
public:
    Ref<UIWidget> background;

    void SetBarSize(float part);   // of the whole length
    float BarSize() const { return barSize; }

    void Fields(FieldList& list) override;

protected:
    void Show() override;

private:
    float barSize = 1;
};
