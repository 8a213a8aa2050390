/*
 * Answers each accepted question with SUCCESS at the end of the frame, and drops those asked
 * before that.
 */
#include "core/device/PermissionManager.h"

void PermissionManager::Exec(ePermission, Action<ePermissionResult> callback)
{
    if (!std::exchange(isContact, true))
        StartRoutine(contactCoroutine(std::move(callback)));
}

Routine PermissionManager::contactCoroutine(Action<ePermissionResult> callback)
{
    co_await EndOfFrame();
    // Cleared before the callback, so that the callback may ask again.
    isContact = false;
    callback(ePermissionResult::SUCCESS);
}
