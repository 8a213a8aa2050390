/*
 * Prepares the sound in two stages. SetBufferSetting looks the device up in a table and sets the
 * buffering before the sound starts; RegisterAcf and AttachDspBusSetting then work on the mixer,
 * so they need the sound system to exist. Settings come first, since a set of buses is picked from
 * them.
 */
#include "sound/audio/QuendoAudioSetting.h"

#include "engine/app/Device.h"
#include "engine/audio/SoundSystem.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/scene/Assets.h"

static constexpr struct {
    const char* DeviceModel;
    int BufferSize;   // milliseconds
} bufferSettingTable[] = {
    {"L-01E", 210},  {"LGL21", 133},  {"201F", 200},   {"SHL23", 133},    {"AT500", 200},    {"F-01D", 200},
    {"F-05D", 250},  {"SH-01D", 300}, {"P-04D", 250},  {"ISW12HT", 190},  {"FJL21", 280},    {"P-06D", 230},
    {"L-02D", 170},  {"F-10D", 300},  {"L-06D", 170},  {"SH-01F", 170},   {"F-02E", 170},    {"N-06E", 180},
    {"F-04G", 180},  {"KYL21", 250},  {"CAL21", 170},  {"404SH", 200},    {"SH-06D", 160},   {"SBM106SH", 160},
    {"SBM104SH", 160}, {"SCV32", 100}};

void QuendoAudioSetting::SetBufferSetting()
{
    // The model must match a row exactly; without a match the value of buffering stays.
    for (const auto& row : bufferSettingTable)
        if (Device::Model() == row.DeviceModel)
            SoundDevice::buffering = row.BufferSize;
}

void QuendoAudioSetting::RegisterAcf(const std::string& acfFile)
{
    // Parsed into a local, so that a file that fails halfway leaves the mixer's present settings
    // whole.
    MixerSettings settings;
    if (FromJson(Assets::ReadContent(acfFile).value_or(""), settings))
        SoundSystem::Instance()->Mixer().settings = std::move(settings);
    else
        Log::Error("content/" + acfFile + " must hold the mixer's busSettings and controls");
}

void QuendoAudioSetting::AttachDspBusSetting(const std::string& dspBusSetting)
{
    SoundSystem::Instance()->Mixer().AttachBusSetting(dspBusSetting);
}
