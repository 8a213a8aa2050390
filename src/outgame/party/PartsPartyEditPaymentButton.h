// A third button of a party edit, for what costs something.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

class CustomUIButton;
class CustomUILabel;

class PartsPartyEditPaymentButton final : public Component {
public:
    Action<> onClick, onClickDisable;
    void SetText(const std::string& text);
    void SetEnable(bool isEnabled);

    void Fields(FieldList& list) override;

private:
    void Wake() override;

    Ref<CustomUIButton> button;
    Ref<CustomUILabel> label;
};
