// Who players are.
#pragma once

#include "engine/base/Callback.h"

class ProfileDataForView;

namespace Dialogs {

void OpenUserProfile(const ProfileDataForView& profile, Action<> closeCallback);   // another player's
void OpenRegistrationPlayerName(Action<> finishCallback);   // the player's own, once; he can't do without

}
