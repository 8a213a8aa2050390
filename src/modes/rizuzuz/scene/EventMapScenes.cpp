#include "modes/rizuzuz/scene/EventMapScenes.h"

void EventMapScenes::TakeBeforeMapLoad() {}
void EventMapScenes::TakeAfterMapLoad() {}
void EventMapScenes::Boot() {}
void EventMapScenes::CheckAndExecReserve() {}
void EventMapScenes::PlayDescriptionSummary(int) {}
