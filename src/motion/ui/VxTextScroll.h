// A text that is longer than its window.
#pragma once

#include "motion/ui/VxScrollBase.h"

class VxText;

class VxTextScroll final : public VxScrollBase {
public:
    VxText* Text() const { return text; }
    bool UpdateUI(VxUIInputDirectionTypes direction) override;
    void Fields(FieldList& list) override;

private:
    void InitializeThisData() override;
    float MeasureLength() override;
    void PlaceContent() override;

    std::string textObject;   // settings
    VxText* text = nullptr;
};
