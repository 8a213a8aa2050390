/*
 * Runs a copy of the list, and asks the live one before each call.
 */
#include "engine/ui/input/Handlers.h"

void RunHandlers(const List<Action<>>& handlers)
{
    const List<Action<>> present = handlers;
    for (const Action<>& handler : present)
        if (handlers.Contains(handler))
            handler();
}
