// Leads the player from a lobby's number in CoopTempData to his place in it: the server checks the lobby, the session
// opens, the server lets him in, the others hear of him.
//
//     joining = MakeShared<CoopJoinSequence>(CoopJoinSequence{...});
//
// The touches are blocked meanwhile. What fails is told to the player, and the session is gone then.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Routine.h"

class Component;

class CoopJoinSequence {
public:
    // The owner is the screen that waits. Who has no answer for a failure leaves its action out.
    CoopJoinSequence(bool isHost, bool isSns, Ref<Component> owner, Action<> onSuccess, Action<int> onFailed = nullptr);

    void StartSequence();   // goes on by itself

private:
    struct Joining;
    Shared<Joining> joining;
};
