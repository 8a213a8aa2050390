// The way of the camera while a skill moves it: from one view to the next, each for a while, and back to the usual one.
#pragma once

#include "battle/effect/ZoomEffect.h"
#include "engine/base/Math.h"

class UnitCtrl;

struct CameraView {
    float size = 1;     // the part of the usual picture that is seen
    Vector3 offset{};   // of its middle

    bool operator==(const CameraView&) const = default;
};

class CameraZoom {
public:
    // The usual picture reaches so far from its middle.
    CameraZoom(const ZoomEffect& effect, const UnitCtrl& unit, CameraView from, Vector3 middle, Vector2 reach);

    CameraView At(float time) const;
    bool IsOver(float time) const { return moves.IsEmpty() || time >= moves.Last().begin + moves.Last().duration; }

private:
    struct Move {
        CustomEasing::eType easing;
        float begin, duration;
        CameraView to;
    };

    CameraView from;
    List<Move> moves;
};
