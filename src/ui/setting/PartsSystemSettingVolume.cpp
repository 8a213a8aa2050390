/*
 * Lets the player set level and mute for music, effects and voices, and passes each change to the
 * sound and the movie manager together. The VOLUMES table joins each channel's widgets to the
 * managers' members, so that one set of handlers serves them all. Slides, mutes and resets go
 * through Set, which updates both managers and then redraws the channel. Nothing is written to the
 * saved data here.
 */
#include "ui/setting/PartsSystemSettingVolume.h"

#include "engine/ui/UISprite.h"
#include "engine/ui/input/UISlider.h"
#include "sound/SoundManager.h"
#include "sound/movie/MovieManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsSystemSettingVolume, Bgm, Se, Voice, buttonReset)
FIELDS(PartsSystemSettingVolume::Channel, slider, spriteFill, spriteHandle, buttonMute, muteChecked, muteUnChecked,
       labelVolume)

static const std::string VOICE_CUE_SHEET = "vo_test_1058", VOICE_CUE_NAME = "vo_test_1058_vo_001";

// One channel's widgets, with the members that hold its state and the methods that change it. All
// are pointers to members and are applied to this component or to the managers when used.
struct PartsSystemSettingVolume::Volume {
    Channel PartsSystemSettingVolume::* channel;
    int SoundManager::* step;
    bool SoundManager::* isMute;
    void (SoundManager::*updateSound)(float level, bool isMute);
    void (MovieManager::*updateMovie)(float level, bool isMute);
};

const PartsSystemSettingVolume::Volume PartsSystemSettingVolume::VOLUMES[] = {
    {&PartsSystemSettingVolume::Bgm, &SoundManager::VolumeBgm, &SoundManager::IsMuteBgm,
     &SoundManager::UpdateVolume_Bgm, &MovieManager::UpdateVolumeBgm},
    {&PartsSystemSettingVolume::Se, &SoundManager::VolumeSe, &SoundManager::IsMuteSe, &SoundManager::UpdateVolume_Se,
     &MovieManager::UpdateVolumeSe},
    {&PartsSystemSettingVolume::Voice, &SoundManager::VolumeVoice, &SoundManager::IsMuteVoice,
     &SoundManager::UpdateVolume_Voice, &MovieManager::UpdateVolumeVoice},
};

void PartsSystemSettingVolume::Wake()
{
    // The handlers bound below use the managers, so these are looked up first.
    FindManagers();
    for (const Volume& volume : VOLUMES) {
        Channel& channel = this->*volume.channel;
        // The reference to volume stays valid, since VOLUMES is static and outlives the handlers.
        channel.slider->onChange = {Bind(this, [this, &volume] { OnSlide(volume); })};
        channel.buttonMute->onClick = {Bind(this, [this, &volume] { OnMute(volume); })};
    }
    // Voices alone have a sample to try. It waits for the end of the drag, so it isn't started
    // again at each step.
    Voice.slider->onDragFinished = {Bind(this, &PartsSystemSettingVolume::PlayTestVoice)};
    buttonReset->onClick = {Bind(this, [this] {
        dialogMgr->OpenConfirm(DialogConfirm::eType::RESET_VOLUME, Bind(this, &PartsSystemSettingVolume::Reset));
    })};
}

void PartsSystemSettingVolume::Init()
{
    for (const Volume& volume : VOLUMES)
        Show(volume);
}

// Reads the state from SoundManager alone, which is why Set has to keep MovieManager equal to it.
void PartsSystemSettingVolume::Show(const Volume& volume)
{
    const Channel& channel = this->*volume.channel;
    int step = soundMgr.Get()->*volume.step;
    bool isMute = soundMgr.Get()->*volume.isMute;
    channel.slider->SetValue(static_cast<float>(step) / SoundManager::QUENDO_RATE, false);
    channel.labelVolume->SetTextNum(step);
    channel.muteChecked->SetActive(isMute);
    channel.muteUnChecked->SetActive(!isMute);
    channel.spriteFill->SetSpriteName(isMute ? "gauge_volume_off" : "gauge_volume_on");
    channel.spriteHandle->SetSpriteName(isMute ? "handle_volume_off" : "handle_volume_on");
}

void PartsSystemSettingVolume::Set(const Volume& volume, float level, bool isMute)
{
    (soundMgr.Get()->*volume.updateSound)(level, isMute);
    (movieMgr.Get()->*volume.updateMovie)(level, isMute);
    // The level comes as a fraction but is kept as a whole step, so redrawing also moves the
    // slider onto that step.
    Show(volume);
}

void PartsSystemSettingVolume::OnSlide(const Volume& volume)
{
    // Taken before Set changes it, so that small moves within one step make no sound.
    int before = soundMgr.Get()->*volume.step;
    Set(volume, (this->*volume.channel).slider->Value(), soundMgr.Get()->*volume.isMute);
    if (soundMgr.Get()->*volume.step != before)   // sliders also report when they first show
        soundMgr->PlaySe(eSE::SYS_BUTTON_SMALL);
}

void PartsSystemSettingVolume::OnMute(const Volume& volume)
{
    bool isMute = !(soundMgr.Get()->*volume.isMute);
    // The level is passed on unchanged, so lifting the mute brings back the loudness the slider
    // shows.
    Set(volume, (this->*volume.channel).slider->Value(), isMute);
    if (&(this->*volume.channel) == &Se && !isMute)
        soundMgr->PlaySe(eSE::SYS_BUTTON);   // the button's own click was still silent
}

void PartsSystemSettingVolume::PlayTestVoice()
{
    // Stops the sample of an earlier drag, so that the new one is heard alone.
    soundMgr->StopVoice();
    soundMgr->PlayVoice(VOICE_CUE_SHEET, VOICE_CUE_NAME);
    isPlayedVoice = true;
}

void PartsSystemSettingVolume::RemoveCueSheet()
{
    if (isPlayedVoice)
        soundMgr->RemoveCueSheet(VOICE_CUE_SHEET);
    // A second call then does nothing until the sample has been played again.
    isPlayedVoice = false;
}

void PartsSystemSettingVolume::Reset()
{
    // Set takes a fraction, so the default step is divided by QUENDO_RATE. The false also lifts
    // the mute of each channel.
    for (const Volume& volume : VOLUMES)
        Set(volume, SoundManager::DEFAULT_RATE / SoundManager::QUENDO_RATE, false);
}
