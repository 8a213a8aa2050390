// Who players are.
#pragma once

#include "engine/base/Callback.h"

class Component;
class ProfileDataForView;

namespace Dialogs {

void OpenUserProfile(const ProfileDataForView& profile, Action<> closeCallback);   // another player's
// The same, asked for first. With `checkTaskCount` it waits until the game has asked the server for all else.
void OpenUserInfoDialog(Ref<Component> target, int viewerId, bool checkTaskCount, Action<> callback = nullptr);
void OpenRegistrationPlayerName(Action<> finishCallback);   // the player's own, once; he can't do without

}
