// Each floor opens with a story, the third one with three in a row, and a tutorial leads the player there.
#pragma once

#include "engine/base/Callback.h"

namespace RoomStories {

// Before the room opens. `next` isn't called when the player leaves for a story, which leads back here.
void Begin(Action<> next);

// Once it is there: a tutorial's scenes get their buttons. `next` goes on, at once without a tutorial.
void Guide(Action<> next);

}
