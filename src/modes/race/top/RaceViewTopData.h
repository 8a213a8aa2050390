// How long the parts of the race's screen last, and what is heard: content/data/RaceViewTopData. Times are in frames.
#pragma once

#include "engine/base/Math.h"
#include "engine/scene/Class.h"

class RaceViewTopData final : public Object {
public:
    Vector2 raceCameraCharaSelectOffsetPos{0, 88};
    int startPerformanceStateTime = 55, endCharaSelectStateTime = 45, goRaceStartPosStateTime = 36, readyStateTime = 50,
        endRaceStateTime = 60, goAwardsPlaceStateTime = 20;
    int awardsStateTime = 30;     // before a tap leads on
    int maxAwardsFlashTime = 8;   // before the end of the way to where the runner is honoured
    int skipFadeTime = 10;        // each half
    int goRaceStartPosCameraZoomOutTime = 30;
    float cameraZoomInSize = 0.65f, cameraZoomOutSize = 0.85f;
    Vector2 goRaceStartPosCameraOffset{400, -40};
    float raceCameraMaxXPos = 2270;

    struct Music {
        std::string cueSheet, cueName;
        void Fields(FieldList& list);
    };
    Music topBgm{"bgm_M103", "bgm_M103_04"}, raceBgm{"bgm_M15", "bgm_M15_02_NoIntro"},
        awardsBgm{"bgm_win_01_loop", "bgm_win_01_loop"};
    int awardsBgmPlayTime = 30;   // after the jingle has begun
    float topBgmFadeTime = 2.5f;  // seconds
    int appearCharaSelectUiTime = 1;

    void Fields(FieldList& list);
};
