// The picture of the event's tickets, wherever they are counted: those for its bosses, or those for its boxes.
#pragma once

#include "engine/scene/Component.h"

class EventTicketIcon final : public Component {
public:
    void Fields(FieldList& list) override;

private:
    void OnEnable() override;   // another event has others

    bool isForBox = false;
};
