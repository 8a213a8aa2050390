// A button for each service whose account can be linked, with a mark on those that are.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

class CustomUIButton;
class CustomUILabel;

class PartsLinkServices final : public Component {
public:
    // The attempt knows the chosen service by then.
    void Initialize(Action<> onChoose);

    void Fields(FieldList& list) override;

private:
    List<Ref<CustomUIButton>> buttons;        // by service
    List<Ref<CustomUILabel>> labels;
    List<Ref<CustomUILabel>> completeLabels;
};
