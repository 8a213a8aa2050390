/*
 * Derives quality levels from the graphics chip's name and the memory, and decides the size to
 * draw in. Wake notes the screen's size, then a routine waits for the store, since the player's
 * choices there go before the derived levels. Only when all levels are set does the manager enter
 * Toolbox, through which the static getters and setters reach it. Scaled sizes are computed from
 * _deviceResolution and not from the last drawn size, so repeated changes don't add up.
 */
#include "core/device/QualityManager.h"

#include "core/Toolbox.h"
#include "core/save/SavedataManager.h"
#include "engine/app/Device.h"
#include "engine/app/Screen.h"
#include "engine/render/Renderer.h"

#include <charconv>

static constexpr float DEFAULT_RESOLUTION_WIDTH = 1280, DEFAULT_RESOLUTION_HEIGHT = 720;
static constexpr float DEFAULT_ASPECT_RATIO = 1.7777778f;
static constexpr int LOW_MEMORY_MEGABYTES = 512;

// Joins all digits of the name, wherever they stand: "Adreno (TM) 330" gives 330, but a name with
// 7 and 330 in it would give 7330.
static int NumberIn(const std::string& name)
{
    std::string digits;
    for (char letter : name)
        if (letter >= '0' && letter <= '9')
            digits += letter;
    int number = 0;
    std::from_chars(digits.data(), digits.data() + digits.size(), number);   // 0 when it is none, or too long for one
    return number;
}

// The maker is looked for first, then the model within it. An Adreno without a number counts as 0
// and gets Level_1.
GPUQualityLevel QualityOfChip(const std::string& name)
{
    using enum GPUQualityLevel;
    auto has = [&](const char* part) { return name.find(part) != name.npos; };
    if (has("Adreno")) {
        int model = NumberIn(name);
        return model >= 400 ? Level_4 : model >= 300 ? Level_3 : Level_1;
    }
    if (has("Mali"))
        return has("400")                            ? Level_2
               : has("T6") || has("450")             ? Level_3
               : has("T7") || has("T8") || has("G7") ? Level_4
                                                     : Level_1;
    // "Tegra 3" must be asked first, because such a name also contains "NVIDIA Tegra" and would
    // get Level_3.
    if (has("NVIDIA"))
        return has("Tegra 3") ? Level_2 : has("K1") || has("NVIDIA Tegra") ? Level_3 : Level_1;
    return Level_1;
}

// Keeps the aspect ratio. 3840x1600 has 2.4, more than 16:9, and becomes 1728x720; 1920x1200 has
// 1.6 and becomes 1280x800.
Vector2 LimitedResolution(Vector2 device)
{
    // Small screens keep their size; nothing is enlarged here.
    if (device.x <= DEFAULT_RESOLUTION_WIDTH && device.y <= DEFAULT_RESOLUTION_WIDTH)
        return device;
    float aspect = device.x / device.y;
    if (aspect > DEFAULT_ASPECT_RATIO)
        return {aspect * DEFAULT_RESOLUTION_HEIGHT, DEFAULT_RESOLUTION_HEIGHT};
    return {DEFAULT_RESOLUTION_WIDTH, device.y * DEFAULT_RESOLUTION_WIDTH / device.x};
}

static Vector2 ScreenSize() { return {static_cast<float>(Screen::Width()), static_cast<float>(Screen::Height())}; }

// Must run before LimitResolution changes the screen, or the limited size would pass for the
// device's.
void QualityManager::Wake()
{
    isFullScreen = Screen::IsFullScreen();
    _deviceResolution = ScreenSize();
}

void QualityManager::Start() { StartRoutine(InitializeWithStore()); }

Routine QualityManager::InitializeWithStore()
{
    while (!Toolbox::SavedataManager)
        co_await NextFrame();
    Initialize();
    // Comes after Initialize, so that the getters never show levels that aren't set yet.
    Toolbox::QualityManager = this;
}

// What the player chose, or what suits the memory.
template <class Level>
static Level ChosenLevel(eSaveKey key, Level otherwise)
{
    // None is 0, so a 0 from the store means that nothing was chosen.
    auto chosen = static_cast<Level>(Toolbox::SavedataManager->GetInt(key));
    return chosen == Level::None ? otherwise : chosen;
}

void QualityManager::Initialize()
{
    std::string chip = Renderer::DeviceName();
    // Exactly 512 megabytes still count as low.
    bool hasMemory = Device::MemoryMegabytes() > LOW_MEMORY_MEGABYTES;
    // Fits the enums for assets, sounds and movies, where None is 0 and the number equals the
    // level's name.
    int level = hasMemory ? 2 : 1;

    _gpuQualityLevel = QualityOfChip(chip);
    // The cast holds only while both enums list the same levels in the same order. With low memory
    // even a strong chip gets Level_1.
    _gameQualityLevel = hasMemory ? static_cast<GameQualityLevel>(_gpuQualityLevel) : GameQualityLevel::Level_1;
    _memoryQualityLevel = hasMemory ? MemoryQualityLevel::Level_2 : MemoryQualityLevel::Level_1;
    _assetQualityLevel = static_cast<AssetQualityLevel>(level);
    _soundQualityLevel = ChosenLevel(eSaveKey::SOUNDQUALIY, static_cast<SoundQualityLevel>(level));
    _movieQualityLevel = ChosenLevel(eSaveKey::MOVIEQUALIY, static_cast<MovieQualityLevel>(level));
    _isVoiceDataAvailable = Toolbox::SavedataManager->GetBool(eSaveKey::VOICEUNAVAILABLE, true);   // 1 is available
    CheckIOQuality();
    if (chip.find("PowerVR") != chip.npos && chip.find("SGX 540") != chip.npos)
        _outlineLevel = OutLineLevel::OutLine_Off;

    LimitResolution();
}

void QualityManager::OnDestroy() { Draw(_deviceResolution); }

// Fills in a level only where none is set. The field is static, so it stays when a manager goes.
void QualityManager::CheckIOQuality()
{
    if (_ioQualityLevel == IOQualityLevel::None)
        _ioQualityLevel = IOQualityLevel::Level_2;
}

// Takes a pointer to the member, so one body serves all five getters. Each Level type must have a
// Level_1 for the time before the manager stands.
template <class Level>
Level QualityManager::Current(Level QualityManager::* level)
{
    return Toolbox::QualityManager ? (*Toolbox::QualityManager).*level : Level::Level_1;
}
GPUQualityLevel QualityManager::GetGPUQualityLevel() { return Current(&QualityManager::_gpuQualityLevel); }
MemoryQualityLevel QualityManager::GetMemoryQualityLevel() { return Current(&QualityManager::_memoryQualityLevel); }
AssetQualityLevel QualityManager::GetAssetQualityLevel() { return Current(&QualityManager::_assetQualityLevel); }
SoundQualityLevel QualityManager::GetSoundQualityLevel() { return Current(&QualityManager::_soundQualityLevel); }
MovieQualityLevel QualityManager::GetMovieQualityLevel() { return Current(&QualityManager::_movieQualityLevel); }

// Holds for this run only; unlike those for sounds and movies it isn't stored.
void QualityManager::SetAssetQualityLevel(AssetQualityLevel level)
{
    if (Toolbox::QualityManager)
        Toolbox::QualityManager->_assetQualityLevel = level;
}
void QualityManager::SetSoundQualityLevel(SoundQualityLevel level)
{
    if (!Toolbox::QualityManager)
        return;
    Toolbox::QualityManager->_soundQualityLevel = level;
    Toolbox::SavedataManager->SetInt(eSaveKey::SOUNDQUALIY, static_cast<int>(level));
}
void QualityManager::SetMovieQualityLevel(MovieQualityLevel level)
{
    if (!Toolbox::QualityManager)
        return;
    Toolbox::QualityManager->_movieQualityLevel = level;
    Toolbox::SavedataManager->SetInt(eSaveKey::MOVIEQUALIY, static_cast<int>(level));
    // Called last, so that listeners who ask for the level get the new one.
    OnMovieQualityLevel();
}
void QualityManager::SetVoiceDataAvailable(bool available)
{
    _isVoiceDataAvailable = available;
    Toolbox::SavedataManager->SetBool(eSaveKey::VOICEUNAVAILABLE, available);
}

// Fractions are cut off: 1366x768 is limited to 1280.625x720 and drawn in 1280x720.
void QualityManager::Draw(Vector2 resolution)
{
    Screen::SetResolution(static_cast<int>(resolution.x), static_cast<int>(resolution.y), isFullScreen);
}

void QualityManager::LimitResolution()
{
    _gameResolution = LimitedResolution(_deviceResolution);
    if (_gameResolution != _deviceResolution)
        Draw(_gameResolution);
}

// Scales the limited size, so a rate of 0.5 given twice is still one half. With saveratio the rate
// becomes the one to which ChangeResolutionFixedBack returns.
void QualityManager::ChangeResolution(float rate, bool saveratio)
{
    if (saveratio)
        _LowScreenRatio = rate;
    _gameResolution = LimitedResolution(_deviceResolution) * rate;
    Draw(_gameResolution);
}

// Sets a new base from which later changes start. A single 0 is enough to keep both current sides;
// the choice of full screen counts in any case.
void QualityManager::ChangeResolution(float width, float height, bool fullscreen)
{
    bool keepsSize = width == 0 || height == 0;
    _deviceResolution = keepsSize ? ScreenSize() : Vector2{width, height};
    isFullScreen = fullscreen;
    Draw(_deviceResolution);
}

// Draws in the full size, without the limit.
void QualityManager::ChangeResolutionToDeviceSetting()
{
    _gameResolution = _deviceResolution;
    Draw(_gameResolution);
}

// Relies on the enum's rising order.
static bool IsWeak(GPUQualityLevel level) { return level <= GPUQualityLevel::Level_2; }

// Doesn't save its rate, or the way back would lead to one half again. After
// ChangeResolution(0.8f, true) a width of 1280 goes from 1024 to 640 and back to 1024.
void QualityManager::ChangeResolutionFixedHalf()
{
    if (IsWeak(_gpuQualityLevel))
        ChangeResolution(0.5f, false);
}
void QualityManager::ChangeResolutionFixedBack()
{
    if (IsWeak(_gpuQualityLevel))
        ChangeResolution(_LowScreenRatio, true);
}
