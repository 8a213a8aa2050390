// Asks the system whether the game may do what needs a permission, such as writing pictures where everybody sees them.
// A desktop forbids nothing and asks nobody, so the answer is there at the end of the frame.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"

enum class ePermission : int { SAVE_TEXTURE };
enum class ePermissionResult : int { NONE, SUCCESS, FAILED };

class PermissionManager final : public ManagerSingleton<PermissionManager> {
public:
    // One question at a time: whoever asks meanwhile gets no answer.
    void Exec(ePermission permission, Action<ePermissionResult> callback);

private:
    void onInit() override {}
    Routine contactCoroutine(Action<ePermissionResult> callback);

    bool isContact = false;
};
