// Some phones stutter unless they buffer more of their sound, or lag when they buffer as much as others.
#pragma once

namespace QuendoAudioSetting {

void SetBufferSetting();   // before the sound starts; for a device that isn't listed it changes nothing

}
