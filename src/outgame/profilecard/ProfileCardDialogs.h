// Choosing what a profile card looks like.
#pragma once

#include "engine/base/Shared.h"

class ProfileSetting;

namespace Dialogs {

void OpenMyProfileBase(Shared<ProfileSetting> setting);   // whose design it changes

}
