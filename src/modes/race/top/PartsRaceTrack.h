// The track under the runners: its rails, where they begin and where the goal is
#pragma once

#include "engine/scene/Component.h"

class RaceTrackSpecData;
class UISprite;

class PartsRaceTrack final : public Component {
public:
    void Init(const RaceTrackSpecData& track);

    void Fields(FieldList& list) override;

private:
    Ref<UISprite> firstRailLineSprite;    // the others are its copies
    List<Ref<UISprite>> rainbowRoads;     // one for each rail, which it covers with its picture
    Ref<UISprite> startLine, goalLine;
    Ref<SceneObject> goalTextSprite;
    float railLineXGap = 100, startLineOffsetX = 0, goalLineOffsetX = -100;
    float raceLastLineOffsetX = 150;      // so far the rails go on behind the goal
    Vector2 goalTextOffset;
};

// What lies so far away that it hardly moves when the camera does
class RaceDistance final : public Component {
public:
    void Fields(FieldList& list) override;

private:
    void LateUpdate() override;

    Ref<SceneObject> raceCamera;
    float following = 1;   // 1: as the sky, which is always the same
};
