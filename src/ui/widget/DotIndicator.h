// A row of dots, one for each page. That of the present one is lit.
#pragma once

#include "engine/base/List.h"
#include "engine/scene/Component.h"

class UISprite;

class DotIndicator final : public Component {
public:
    int SelectIndex() const { return selectIndex; }
    void SetSelectIndex(int index);
    void Fields(FieldList& list) override;

private:
    List<Ref<UISprite>> iconList;
    int selectIndex = -1;
};
