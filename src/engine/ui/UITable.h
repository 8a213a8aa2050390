// Lays its children out in rows and columns as large as what they show. Hidden ones leave no gap.
#pragma once

#include "engine/ui/UIRect.h"

class UITable : public Component {
public:
    int columns = 1;                     // 0: all in one row
    Vector2 padding;                     // around each child
    Pivot pivot = Pivot::TOP_LEFT;       // the point of the table that stands on its object
    Pivot cellPivot = Pivot::TOP_LEFT;   // where a child lies in its cell

    void Reposition();   // after children came, went, were hidden or changed their size

    void Fields(FieldList& list) override;

protected:
    void Start() override { Reposition(); }
};
