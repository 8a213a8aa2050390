// Judges the device once at the start: which quality of pictures, sounds and movies it gets, and in which size it
// draws. That is at most 1280 wide, or 720 high on wide screens; the window shows it enlarged.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

enum class GPUQualityLevel : int { Level_1, Level_2, Level_3, Level_4 };
enum class GameQualityLevel : int { Level_1, Level_2, Level_3, Level_4 };
enum class MemoryQualityLevel : int { Level_1, Level_2 };
enum class IOQualityLevel : int { None, Level_1, Level_2 };
enum class AssetQualityLevel : int { None, Level_1, Level_2, Max };
enum class SoundQualityLevel : int { None, Level_1, Level_2, Max };
enum class MovieQualityLevel : int { None, Level_1, Level_2, Max };
enum class OutLineLevel : int { OutLine_On, OutLine_Off };

GPUQualityLevel QualityOfChip(const std::string& name);

// The size to draw in on a screen of this size.
Vector2 LimitedResolution(Vector2 device);

class QualityManager final : public Component {
public:
    // These may be asked and called at any time. Until the manager stands the levels are low, and setting them is lost.
    static GPUQualityLevel GetGPUQualityLevel();
    static MemoryQualityLevel GetMemoryQualityLevel();
    static AssetQualityLevel GetAssetQualityLevel();
    static SoundQualityLevel GetSoundQualityLevel();
    static MovieQualityLevel GetMovieQualityLevel();
    static void SetAssetQualityLevel(AssetQualityLevel level);
    static void SetSoundQualityLevel(SoundQualityLevel level);
    static void SetMovieQualityLevel(MovieQualityLevel level);
    static inline Action<> OnMovieQualityLevel;   // the asset manager fetches the lists of movies anew

    static bool GetVoiceDataAvailable() { return _isVoiceDataAvailable; }
    static void SetVoiceDataAvailable(bool available);

    static IOQualityLevel GetIOQualityLevel() { return _ioQualityLevel; }
    static void CheckIOQuality();
    static int GetMaxDownloadFrameRate() { return 60; }
    static int GetMaxLoadFrameRate() { return 60; }

    GameQualityLevel GetGameQualityLevel() const { return _gameQualityLevel; }
    void SetGameQualityLevel(GPUQualityLevel level) { _gpuQualityLevel = level; }
    OutLineLevel GetOutLineLevel() const { return _outlineLevel; }
    int GetFrameRate() const { return _defaultFrameRate; }
    void SetFrameRate(int framesPerSecond) { _defaultFrameRate = framesPerSecond; }

    Vector2 deviceResolution() const { return _deviceResolution; }
    Vector2 gameResolution() const { return _gameResolution; }
    void ChangeResolution(float rate, bool saveratio);
    void ChangeResolution(float width, float height, bool fullscreen);   // 0 keeps the current size
    void ChangeResolutionToDeviceSetting();
    void ChangeResolutionFixedHalf();   // on weak chips
    void ChangeResolutionFixedBack();   // from it

private:
    void Wake() override;
    void Start() override;
    void OnDestroy() override;
    Routine InitializeWithStore();
    void Initialize();
    void LimitResolution();
    void Draw(Vector2 resolution);

    template <class Level>
    static Level Current(Level QualityManager::* level);

    GPUQualityLevel _gpuQualityLevel{};
    MemoryQualityLevel _memoryQualityLevel{};
    AssetQualityLevel _assetQualityLevel{};
    SoundQualityLevel _soundQualityLevel{};
    MovieQualityLevel _movieQualityLevel{};
    GameQualityLevel _gameQualityLevel{};
    OutLineLevel _outlineLevel{};
    static inline IOQualityLevel _ioQualityLevel{};
    static inline bool _isVoiceDataAvailable = true;

    Vector2 _deviceResolution, _gameResolution;
    bool isFullScreen = true;
    float _LowScreenRatio = 1;
    int _defaultFrameRate = 60;
};
