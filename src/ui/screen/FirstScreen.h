// What the program shows while it has no splash yet.
#pragma once

#include "engine/scene/Component.h"

class CustomUIButton;
class CustomUILabel;

class FirstScreen final : public Component {
public:
    static void Show();
    void Fields(FieldList& list) override;

private:
    void Wake() override;
    void OnCount();
    void OnLock();

    Ref<CustomUIButton> countButton, lockButton;
    Ref<CustomUILabel> countLabel;
    int count = 0;
};
