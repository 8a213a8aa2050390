// The arrows to the areas beside the one that is shown.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

class CustomUIButton;

class PartsQuestMapSideArrowButton final : public Component {
public:
    void SetOnClickLeftArrowButton(Action<> callback);
    void SetOnClickRightArrowButton(Action<> callback);

    void SetLeftArrowButtonCollider(bool enabled);   // one that can't be touched isn't seen either
    void SetRightArrowButtonCollider(bool enabled);

    void Fields(FieldList& list) override;

private:
    Ref<CustomUIButton> leftArrowButton, rightArrowButton;
};
