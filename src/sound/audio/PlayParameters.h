// How a sound is to be played, and which one.
#pragma once

#include "engine/scene/SceneObject.h"

#include <optional>

struct PlayPriority {
    int Level = 0;                // the higher one takes the place of a lower one when all are taken
    bool IsPreferFirst = false;   // keeps its place against others of its level
};

struct PlayParameters {
    PlayParameters() = default;
    explicit PlayParameters(float volume, bool isLoop = false)
        : volume(volume), IsLoop(isLoop), MinDistance(10), MaxDistance(100)
    {
    }

    float Volume() const { return volume.value_or(1); }
    float TimeStretchRatio() const { return timeStretchRatio.value_or(1); }

    PlayPriority Priority;
    bool IsActionStartCue = false;   // begins beside what its channel plays
    std::optional<float> volume;
    bool IsLoop = false;
    std::optional<float> timeStretchRatio;   // 2: it lasts twice as long, at the same pitch

    // Seconds
    float StartTime = 0;   // within the cue
    float FadeInTime = 0;
    float FadeOutTime = 0;   // of what it displaces
    float OffsetTime = 0;    // until it starts

    // With a place it is heard from there; distances count where the cue has none of its own.
    bool Is3dSound = false;
    Ref<SceneObject> EmitterTrans;
    Vector3 EmitterPos;      // without an emitter
    bool IsHoming = false;   // follows the emitter
    float MinDistance = 0, MaxDistance = 0;
};

struct RequestCueInfo {
    RequestCueInfo(std::string cueSheetName, std::string cueName)
        : CueSheetName(std::move(cueSheetName)), CueName(std::move(cueName))
    {
    }
    RequestCueInfo(std::string cueSheetName, int cueId) : CueSheetName(std::move(cueSheetName)), CueId(cueId) {}

    bool IsSameCue(const std::string& sheet, const std::string& name, int id) const
    {
        return CueSheetName == sheet && (CueName == name || CueId == id);
    }

    std::string CueSheetName, CueName;   // without a name the id counts
    int CueId = -1;
};
