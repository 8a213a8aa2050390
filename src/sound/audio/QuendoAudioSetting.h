// How the sound is set up: what the device needs, and how the game tunes its mix.
#pragma once

#include <string>

namespace QuendoAudioSetting {

// Some phones stutter unless they buffer more of their sound. Before the sound starts; for a device that isn't listed it
// changes nothing.
void SetBufferSetting();

// The mixer's settings: a file under content/, and one of its sets of buses. An unknown one changes nothing.
void RegisterAcf(const std::string& acfFile);
void AttachDspBusSetting(const std::string& dspBusSetting);

constexpr char DefaultDspBusSettingName[] = "DspBusSetting_0";

}
