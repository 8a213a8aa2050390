// The framework's audio manager: the channels of each sound group, the cue sheets and where their files lie, the
// listener, and the volume of each group. The game asks its SoundManager, which knows the names.
//
// A cue sheet is a pair of files, NAME.acb and NAME.awb. One that is needed is loaded by itself.
#pragma once

#include "sound/audio/AudioController.h"
#include "sound/audio/SoundGroupVolumeController.h"

class CueSheet;

class AudioManager final : public Component {
public:
    static Ref<AudioManager> Instance();
    static bool IsInitialized() { return Instance() != nullptr; }

    AudioController& Of(SoundGroup group) { return *audioCtrlDict[static_cast<int>(group)]; }
    SoundGroupVolumeController& SoundGroupVolume() { return *soundGroupVolumeUpdater; }

    // Music that plays already goes on instead of starting again, and the answer is the error record, unless
    // isSameBgmPlay.
    AudioPlayback Play(SoundGroup group, int index, const RequestCueInfo& info, const PlayParameters& param,
                       bool isSameBgmPlay);
    // There is one way to the ear, and it is short.
    AudioPlayback PlayWithLowLatencyMode(SoundGroup group, const std::string& cueSheetName, const std::string& cueName,
                                         float volume, bool isLoop = false)
    {
        return Of(group).Play({cueSheetName, cueName}, PlayParameters(volume, isLoop));
    }
    void CheckLatency(Action<int64_t> checkedCallbak);   // milliseconds; without a device it doesn't call back

    void StopAllSoundGroup(float fadeOutTime = 0);
    void PauseAllSoundGroup(bool isPause, float fadeTime = 0);

    enum class Extension : int { Acb, Awb };
    static std::string GetSubFolderPath(SoundGroup group, bool tmp = false);
    static std::string GetFileName(const std::string& cueSheetName, SoundGroup group, Extension ext);
    static std::string GetFilePath(const std::string& cueSheetName, SoundGroup group, Extension ext, bool tmp);
    static std::string GetFilePathWithoutExt(const std::string& cueSheetName, SoundGroup group, bool tmp);

    // The sheets that come with the program; all others are downloaded.
    void RegisterPreinCueSheetNameList(const List<std::string>& names) { preinCueSheetNameList = names; }
    bool IsExistCueSheet(const std::string& cueSheetName, SoundGroup group, bool tmp = false) const;

    // Null when it can't be used. The folder only says where the files lie: a name is loaded once.
    Shared<CueSheet> AddCueSheet(SoundGroup group, const std::string& cueSheetName, bool tmp = false);
    Shared<CueSheet> AddCueSheet(const std::string& cueSheetName, const std::string& subFolderPath);
    void RemoveCueSheet(const std::string& cueSheetName);   // or the name of its file, with its folder
    bool IsAvailableCueSheet(const std::string& cueSheetName) const;
    List<std::string> GetAddedCueSheetNameList() const;

    // From where sounds with a place are heard: between the camera, at 0, and the player, at 1.
    void Enable3dListener(bool isEnable);
    void SetListenerLerpValue(float value) { listenerLerpValue = value; }
    void Update3dListenerPos(Ref<SceneObject> camera, Ref<SceneObject> player);
    void Set3dListenerPos(Vector3 position);
    void Set3dListenerRot(Quaternion rotation);

    // A control from 0 to 1 for all sounds of a category.
    void SetAisacControl(const std::string& categoryName, const std::string& controlName, float value);

private:
    void Wake() override;
    void LateUpdate() override;
    void OnDestroy() override;

    static void DownloadAgain(const std::string& cueSheetName);
    std::string GetSoundFilePath(const std::string& cueSheetName, const std::string& subFolderPath,
                                 Extension ext) const;

    std::unique_ptr<AudioController> audioCtrlDict[3];
    std::unique_ptr<SoundGroupVolumeController> soundGroupVolumeUpdater;
    List<std::string> preinCueSheetNameList;
    float listenerLerpValue = 0;
};
