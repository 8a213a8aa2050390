// The plate of a scroll list: holds the contents that show its items, side by side. A plate that is its only content
// itself needs none in its template.
#pragma once

#include "ui/widget/CustomUIScrollContentObject.h"

class UIGrid;

class CustomUIScrollContentManager final : public Component {
public:
    void Init();   // makes the contents, if the template has none
    void Reposition();
    int GetContentNum() const { return contentArray.IsEmpty() ? contentNum : contentArray.Count(); }
    const ScrollContents& ContentArray() const { return contentArray; }

    void Fields(FieldList& list) override;

private:
    std::string strResourceId;   // of which they are made
    int contentNum = 0;
    Ref<UIGrid> curUIGrid;
    ScrollContents contentArray;
};
