// The two buttons above a list of emblems: by what it is sorted, and which way.
#pragma once

#include "engine/scene/Component.h"
#include "outgame/emblem/SortDefine.h"

// Each button pairs a look with the value behind it: ChangeObject sets both, and the getter
// returns the value later. Neither button handles taps itself; its owner attaches a handler
// through Button() and calls ChangeObject with the outcome.
class CustomUIButton;
class CustomUILabel;
class UISprite;

class PartsEmblemOrderButton final : public Component {
public:
    void ChangeObject(SortDefine::eSortOrder order);
    SortDefine::eSortOrder SortOrderType() const { return sortOrderType; }
    Ref<CustomUIButton> Button() const { return button; }

    void Fields(FieldList& list) override;

private:
    Ref<UISprite> orderIconSprite;
    Ref<CustomUILabel> orderLabel;
    Ref<CustomUIButton> button;
    // What SortOrderType() answers until the first ChangeObject, whatever the template shows.
    SortDefine::eSortOrder sortOrderType = SortDefine::eSortOrder::DES;
};

class PartsEmblemSortButton final : public Component {
public:
    void ChangeObject(SortDefine::eSortFilterType filter);
    SortDefine::eSortFilterType SortType() const { return sortType; }
    Ref<CustomUIButton> Button() const { return button; }

    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> sortLabel;
    Ref<CustomUIButton> button;
    SortDefine::eSortFilterType sortType = SortDefine::eSortFilterType::NONE;
};
