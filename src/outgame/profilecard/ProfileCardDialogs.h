// Choosing what a profile card looks like.
#pragma once

#include "engine/base/Shared.h"

class ProfileSetting;

namespace Dialogs {

// Whose design they change
void OpenMyProfileBase(Shared<ProfileSetting> setting);
void OpenClanProfileBase(Shared<ProfileSetting> setting);

}
