// Lays its children out in cells of one size. Hidden ones leave no gap.
#pragma once

#include "engine/ui/UIRect.h"

class UIGrid : public Component {
public:
    NAMED_ENUM_IN_CLASS(Arrangement, HORIZONTAL, VERTICAL)

    Arrangement arrangement = Arrangement::HORIZONTAL;   // which way children follow each other
    int maxPerLine = 0;                                  // then the next row or column starts; 0: never
    float cellWidth = 200;
    float cellHeight = 200;
    Pivot pivot = Pivot::TOP_LEFT;   // the cell, or the middle of them all, that stands on the grid's object

    void Reposition();   // after children came, went, or were hidden

    void Fields(FieldList& list) override;

protected:
    void Start() override { Reposition(); }
};
