// Leads the player from a lobby's number, in CoopTempData, to his place in it: the server checks the lobby, the session
// opens, the server lets him in, and the others hear of him.
//
//     CoopJoinSequence(true, false, this, [] { CoopUtility::GoToJoinedLobby(); }).StartSequence();
//
// It goes on by itself, and touches are blocked until it ends. What fails is told to the player, and the session is
// gone then.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/Shared.h"

class Component;

class CoopJoinSequence {
public:
    // The owner is the screen that waits: without it nobody joins. A failure has the server's code, or 0 for silence.
    CoopJoinSequence(bool isHost, bool isSns, Ref<Component> owner, Action<> onSuccess, Action<int> onFailed = nullptr);

    void StartSequence();

private:
    class Joining;
    Shared<Joining> joining;
};
