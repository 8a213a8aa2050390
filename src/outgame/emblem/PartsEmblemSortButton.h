// Shows which emblems stand first in a list; a tap on it offers other kinds.
#pragma once

#include "engine/scene/Component.h"
#include "outgame/emblem/SortDefine.h"

class CustomUIButton;
class CustomUILabel;

class PartsEmblemSortButton final : public Component {
public:
    void ChangeObject(SortDefine::eSortFilterType filter);
    Ref<CustomUIButton> Button() const { return button; }

    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> sortLabel;
    Ref<CustomUIButton> button;
};
