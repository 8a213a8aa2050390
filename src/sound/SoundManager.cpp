#include "sound/SoundManager.h"

#include "core/save/SaveDataManager.h"

void SoundManager::onInit()
{
    VolumeBgm = VolumeSe = VolumeVoice = DEFAULT_RATE;
    if (!saveDataMgr)
        return;
    if (saveDataMgr->HasKey(eSaveKey::BGM_VOLUME))
        VolumeBgm = saveDataMgr->VolumeBgm();
    if (saveDataMgr->HasKey(eSaveKey::SE_VOLUME))
        VolumeSe = saveDataMgr->VolumeSe();
    if (saveDataMgr->HasKey(eSaveKey::VOICE_VOLUME))
        VolumeVoice = saveDataMgr->VolumeVoice();
    IsMuteBgm = saveDataMgr->MuteBgm() == 1;
    IsMuteSe = saveDataMgr->MuteSe() == 1;
    IsMuteVoice = saveDataMgr->MuteVoice() == 1;
}

AudioPlayback SoundManager::PlayViewBGM(eBGM) { return AudioPlayback::Error(SoundGroup::Bgm); }

AudioPlayback SoundManager::PlayBGM(const std::string&, const std::string&, float, int, bool, float, bool, float)
{
    return AudioPlayback::Error(SoundGroup::Bgm);
}

void SoundManager::StopFadeBgm(int, float, Action<> callback) { callback(); }
void SoundManager::StopFadeAllBgm(float) {}
bool SoundManager::IsPlayBgm(int) const { return false; }

bool SoundManager::IsSameBgmSoundParam(const std::string& cueSheet1, const std::string& cueName1,
                                       const std::string& cueSheet2, const std::string& cueName2)
{
    return cueSheet1 == cueSheet2 && cueName1 == cueName2;
}

bool SoundManager::IsSameBgmSoundParam(eBGM bgm, const std::string& cueSheet, const std::string& cueName)
{
    const SoundParam* row = GetBgmParam(bgm);
    return row && IsSameBgmSoundParam(row->CueSheetName, row->CueName, cueSheet, cueName);
}

bool SoundManager::IsSameBgmSoundParam(eBGM bgm1, eBGM bgm2)
{
    const SoundParam* row = GetBgmParam(bgm2);
    return row && IsSameBgmSoundParam(bgm1, row->CueSheetName, row->CueName);
}

AudioPlayback SoundManager::PlaySe(eSE, bool) { return AudioPlayback::Error(SoundGroup::Se); }
void SoundManager::StopSe(const AudioPlayback&, float) {}
void SoundManager::StopAllSe(float) {}
bool SoundManager::IsPlaySE(int) const { return false; }

AudioPlayback SoundManager::PlayVoice(int, eVoiceType, int) { return AudioPlayback::Error(SoundGroup::Voice); }
void SoundManager::PlayVoiceTitleCall() {}
void SoundManager::PlayVoiceTitleCallCustomize(int) {}
bool SoundManager::IsExistCustomizeVoiceData(int) const { return false; }
void SoundManager::StopVoice(float, int) {}
bool SoundManager::IsPlayVoice(int) const { return false; }

void SoundManager::RemoveAllCueSheet(const List<std::string>&) {}
void SoundManager::RemoveAllVoiceCueSheet() {}
