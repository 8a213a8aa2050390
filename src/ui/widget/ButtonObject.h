// A button and the word on it, for plates that change both.
#pragma once

#include "engine/base/Fields.h"

class CustomUIButton;
class CustomUILabel;
enum class eTextId : int;

struct ButtonObject {
    void Fields(FieldList& list);

    void Show(eTextId text, bool isEnabled);
    void SetActive(bool isActive);

    Ref<CustomUIButton> Button;
    Ref<CustomUILabel> Label;
};
