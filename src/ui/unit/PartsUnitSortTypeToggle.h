// One of the ways to sort that the sort dialog offers.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

class CustomUIButton;
class CustomUILabel;
enum class eTextId : int;

class PartsUnitSortTypeToggle final : public Component {
public:
    void Initialize(eTextId name, Action<> onClick);
    bool IsSelected() const;
    void SetSelected(bool isSelected);

    void Fields(FieldList& list) override;

private:
    Ref<CustomUIButton> button;
    Ref<CustomUILabel> typeLabel;
    Ref<SceneObject> chosen;   // its look while it is the one
};
