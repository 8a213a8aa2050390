/*
 * Sets up the sound system and one controller per sound group, and works out where the files of a
 * cue sheet lie. A play request goes to the controller of its group, which comes back here through
 * AddCueSheet to get the sheet, loaded on first need. Loaded sheets, the listener and the
 * categories belong to SoundSystem and its mixer, and this class only reaches into them. Wake must
 * have run before anything else is used, since the controllers are reached without a check.
 */
#include "sound/audio/AudioManager.h"

#include "core/Toolbox.h"
#include "engine/audio/SoundSystem.h"
#include "engine/base/Text.h"
#include "resource/AssetManager.h"
#include "sound/audio/QuendoAudioSetting.h"

#include <filesystem>

// Wake, GetSubFolderPath and DownloadAgain all go by this table. The group's value is also the
// index into audioCtrlDict, so a new group needs a larger array there and its folder in
// RemoveCueSheet as well.
static constexpr struct {
    SoundGroup group;
    const char* folder;
    int sourceCount;
} SOUND_GROUPS[] = {
    {SoundGroup::Bgm, "b/", 4},
    {SoundGroup::Se, "s/", 24},
    {SoundGroup::Voice, "v/", 8},
};
static constexpr char STR_TMPFOLDER[] = "t/";
static constexpr char ACB_EXTENSION[] = ".acb";
static constexpr char AWB_EXTENSION[] = ".awb";

Ref<AudioManager> AudioManager::Instance() { return Toolbox::AudioManager; }

void AudioManager::Wake()
{
    // The buffer setting is made before a SoundSystem is added here. One that already exists is
    // kept, so there is no second one.
    QuendoAudioSetting::SetBufferSetting();
    if (!SoundSystem::Instance())
        sceneObject->AddComponent<SoundSystem>();
    QuendoAudioSetting::RegisterAcf("sounds/mixer.json");
    QuendoAudioSetting::AttachDspBusSetting(QuendoAudioSetting::DefaultDspBusSettingName);
    for (const auto& row : SOUND_GROUPS)
        audioCtrlDict[static_cast<int>(row.group)] =
            std::make_unique<AudioController>(row.group, row.sourceCount, sceneObject);
    soundGroupVolumeUpdater = std::make_unique<SoundGroupVolumeController>();
    // Set last, so that IsInitialized turns true only when the controllers and the volume
    // controller exist.
    Toolbox::AudioManager = this;
}

void AudioManager::OnDestroy()
{
    for (auto& controller : audioCtrlDict)
        controller = nullptr;
    soundGroupVolumeUpdater = nullptr;
}

void AudioManager::LateUpdate()
{
    for (const auto& controller : audioCtrlDict)
        controller->RefreshInUse();
    for (const std::string& name : CueSheet::TakeDamaged())
        DownloadAgain(name);
}

void AudioManager::DownloadAgain(const std::string& cueSheetName)
{
    // A damaged sheet is known only by its name, not by its group or folder. So all 12 possible
    // paths are tried, for x from b/x.acb and b/x.awb to v/t/x.awb, and those known as assets are
    // fetched again.
    for (const auto& row : SOUND_GROUPS)
        for (bool tmp : {false, true})
            for (Extension ext : {Extension::Acb, Extension::Awb}) {
                std::string file = GetFilePath(cueSheetName, row.group, ext, tmp);
                if (AssetManager::AssetFileExists(file))
                    Toolbox::AssetManager->DownloadAgain(file);
            }
}

AudioPlayback AudioManager::Play(SoundGroup group, int index, const RequestCueInfo& info, const PlayParameters& param,
                                 bool isSameBgmPlay)
{
    // Stop clears the last playback, so music that was told to stop can be started again, even
    // while it still fades out. A negative index leaves the choice of channel to the controller.
    const AudioPlayback& last = Of(group).LastPlayback();
    if (group == SoundGroup::Bgm && !isSameBgmPlay && info.IsSameCue(last.CueSheetName, last.CueName, last.CueId))
        return AudioPlayback::Error(group);
    return index < 0 ? Of(group).Play(info, param) : Of(group).Play(index, info, param);
}

void AudioManager::CheckLatency(Action<int64_t> checkedCallbak)
{
    // A latency of 0 is reported too; only a negative one is held back. The callback runs before
    // this method returns.
    if (int latency = SoundSystem::Instance()->Mixer().Latency(); latency >= 0)
        checkedCallbak(latency);
}

void AudioManager::StopAllSoundGroup(float fadeOutTime)
{
    for (const auto& controller : audioCtrlDict)
        controller->StopAll(fadeOutTime);
}

void AudioManager::PauseAllSoundGroup(bool isPause, float fadeTime)
{
    for (const auto& controller : audioCtrlDict)
        controller->PauseAll(isPause, fadeTime);
}

std::string AudioManager::GetSubFolderPath(SoundGroup group, bool tmp)
{
    // Se gives s/, and with tmp s/t/. A group that isn't in the table has no folder of its own.
    std::string folder;
    for (const auto& row : SOUND_GROUPS)
        if (row.group == group)
            folder = row.folder;
    return tmp ? folder + STR_TMPFOLDER : folder;
}

std::string AudioManager::GetFileName(const std::string& cueSheetName, SoundGroup, Extension ext)
{
    return cueSheetName + (ext == Extension::Awb ? AWB_EXTENSION : ACB_EXTENSION);
}

std::string AudioManager::GetFilePath(const std::string& cueSheetName, SoundGroup group, Extension ext, bool tmp)
{
    return GetSubFolderPath(group, tmp) + GetFileName(cueSheetName, group, ext);
}

std::string AudioManager::GetFilePathWithoutExt(const std::string& cueSheetName, SoundGroup group, bool tmp)
{
    return GetSubFolderPath(group, tmp) + cueSheetName;
}

// Sounds are made from content/sounds when the program is built.
static const std::string& InstalledSounds()
{
    // Found once and then kept. On Linux /proc/self/exe links to the running program, so the path
    // doesn't depend on the working directory.
    static const std::string folder =
        std::filesystem::read_symlink("/proc/self/exe").parent_path().string() + "/content/sounds/";
    return folder;
}

std::string AudioManager::GetSoundFilePath(const std::string& cueSheetName, const std::string& subFolderPath,
                                           Extension ext) const
{
    std::string file = subFolderPath + cueSheetName + (ext == Extension::Awb ? AWB_EXTENSION : ACB_EXTENSION);
    // The list decides between the program's own folder and the download cache. It must therefore
    // be registered before a listed sheet is first loaded, or the sheet is looked for in the
    // cache.
    if (preinCueSheetNameList.Contains(cueSheetName))
        return InstalledSounds() + file;
    return AssetManager::BuildAssetLocalCachePathPreinSupported(file);
}

bool AudioManager::IsExistCueSheet(const std::string& cueSheetName, SoundGroup group, bool tmp) const
{
    std::string folder = GetSubFolderPath(group, tmp);
    // Looks at the disk, not at what is loaded, and one file of the pair isn't enough.
    // IsAvailableCueSheet asks the opposite question: whether the sheet is loaded, without loading
    // it.
    return std::filesystem::is_regular_file(GetSoundFilePath(cueSheetName, folder, Extension::Acb)) &&
           std::filesystem::is_regular_file(GetSoundFilePath(cueSheetName, folder, Extension::Awb));
}

Shared<CueSheet> AudioManager::AddCueSheet(SoundGroup group, const std::string& cueSheetName, bool tmp)
{
    return AddCueSheet(cueSheetName, GetSubFolderPath(group, tmp));
}

Shared<CueSheet> AudioManager::AddCueSheet(const std::string& cueSheetName, const std::string& subFolderPath)
{
    auto system = SoundSystem::Instance();
    if (!system)
        return nullptr;
    // The search is by name alone and comes first. A sheet loaded from the tmp folder thus also
    // serves later requests without tmp, until it is removed. HasCue comes through here on every
    // play, so this is the usual way out.
    if (auto known = system->FindCueSheet(cueSheetName))
        return known;
    return system->AddCueSheet(cueSheetName, GetSoundFilePath(cueSheetName, subFolderPath, Extension::Acb),
                               GetSoundFilePath(cueSheetName, subFolderPath, Extension::Awb));
}

void AudioManager::RemoveCueSheet(const std::string& cueSheetName)
{
    std::string name = cueSheetName;
    // Sheets are registered under their plain name, so a file name is cut down to it: s/x.awb
    // becomes x, and x stays x.
    for (const char* part : {AWB_EXTENSION, ACB_EXTENSION, "s/", "b/", "v/"})
        name = ReplaceAll(name, part, "");
    if (auto system = SoundSystem::Instance())
        system->RemoveCueSheet(name);
}

bool AudioManager::IsAvailableCueSheet(const std::string& cueSheetName) const
{
    auto system = SoundSystem::Instance();
    return system && system->FindCueSheet(cueSheetName);
}

List<std::string> AudioManager::GetAddedCueSheetNameList() const
{
    auto system = SoundSystem::Instance();
    return system ? system->CueSheetNames() : List<std::string>();
}

// Gives the mixer's own listener, so the setters below take effect on it directly. Unlike the cue
// sheet methods, it needs a SoundSystem to exist.
static Mixer::Listener& Listener() { return SoundSystem::Instance()->Mixer().listener; }

void AudioManager::Enable3dListener(bool isEnable) { Listener().isEnabled = isEnable; }
void AudioManager::Set3dListenerPos(Vector3 position) { Listener().position = position; }
void AudioManager::Set3dListenerRot(Quaternion rotation) { Listener().rotation = rotation; }

void AudioManager::Update3dListenerPos(Ref<SceneObject> camera, Ref<SceneObject> player)
{
    // Only the place is blended; the direction is the camera's, whatever the value. With the
    // camera at x = 0, the player at x = 10 and a value of 0.2, the listener is at x = 2.
    Set3dListenerPos(Lerp(camera->Position(), player->Position(), listenerLerpValue));
    Set3dListenerRot(camera->Rotation());
}

void AudioManager::SetAisacControl(const std::string& categoryName, const std::string& controlName, float value)
{
    // Acts on the category in the mixer, across sound groups, while the controller's method of the
    // same name sets single channels.
    SoundSystem::Instance()->Mixer().Category(categoryName).controls.Set(controlName, value);
}
