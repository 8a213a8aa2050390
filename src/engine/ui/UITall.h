// Uses the room of screens that are higher than usual. There everything beside it is as much higher: a list reaches from
// the header to the footer on them, too. It takes its size from the template's value `size` of their object. With a side
// its object keeps its distance from that edge of the screen instead, and slides along with what it stands in.
#pragma once

#include "engine/ui/UIRect.h"

class UITall final : public Component {
public:
    void TakeSize(Vector2 value) override { size = value; }
    void Fields(FieldList& list) override;

    Pivot side = Pivot::CENTER;   // TOP, BOTTOM

private:
    void Wake() override;

    Vector2 size;
};
