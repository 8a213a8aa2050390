// Tells more about something for as long as a finger rests on it: whoever shows it asks again in every frame.
#pragma once

#include "engine/scene/Component.h"

class PartsTouchPopupInformation final : public Component {
public:
    void StartDraw(Vector2 place);

private:
    Routine HideSoon();

    Routine drawIE;
};
