// One round of the game of timing, without a screen: a heart runs along a track, taps near its middle bake a cake.
// Whoever hits again and again gets faster and earns more, until a fever lets every tap count. In the last seconds
// fruit lies on the track.
//
//     PctPlay play(PctRules::Load(unitId), seed);
//     play.Advance(frameTime);
//     PctTap tap = play.Tap();
//
// The track is 720 long, from -360 to 360.
#pragma once

#include "core/util/Random.h"
#include "data/master/pct/MasterPctGamingMotion.h"
#include "data/master/pct/MasterPctSystemFruits.h"
#include "modes/pct/PctRequests.h"

NAMED_ENUM(eJudgment, PERFECT, GOOD, NICE, MISS, MAX)
NAMED_ENUM(eGameType, HORIZONTAL, CIRCLE)   // along a bar, or around a ring

namespace PctTrack {

constexpr float MOVE_WIDTH = 720, END = MOVE_WIDTH / 2;
constexpr float VALUE_MAGNIFICATION = 0.001f;   // tables count in thousandths

}

// What the tables say, once for each round
struct PctRules {
    struct ComboMagnification {
        int ComboMin, ComboMax;
        int Magnification;   // in thousandths
    };
    static PctRules Load(int unitId);

    eGameType gameType = eGameType::HORIZONTAL;
    float timeLimit = 0, feverTime = 0;   // in seconds
    float tapInvalidTime = 0;             // after a fever, in seconds
    int feverGaugeMax = 0;                // 0: there are no fevers
    float initialSpeed = 0;               // per second
    Dictionary<int, float> comboSpeedTable;
    float judgmentRange[3] = {};          // how wide the zones are around the middle, each with those in it
    int addPoint[static_cast<int>(eJudgment::MAX)] = {}, addGauge[static_cast<int>(eJudgment::MAX)] = {};
    float fruitsWidthHalf = 0;
    List<ComboMagnification> comboMagnification;
    List<Master::PctSystemFruits> fruits;   // one of them is drawn for a round
    List<Master::PctGamingMotion> levels;   // what the cake needs to rise from each one; the first level is 1
};

struct PctTap {
    bool isTaken = false;        // false: as if nobody had tapped
    eJudgment judgment = eJudgment::MISS;
    bool isCaught = false;       // fruit
    bool isFeverStart = false, isInFever = false;   // the tap that begins one isn't in it yet
    bool isLevelUp = false;
};

class PctPlay {
public:
    struct Fruit {
        float position;
        int kind;   // one of FRUITS, or SPECIAL
    };
    static constexpr int FRUITS = 6, SPECIAL = -1;

    PctPlay(const PctRules& rules, int seed);

    enum class eStep { RUNNING, FEVER_END, TIME_UP };
    eStep Advance(float seconds);   // nothing moves during a fever but its own time
    PctTap Tap();

    const PctRules& Rules() const { return rules; }
    float RemainingTime() const { return rules.timeLimit - elapsedTime; }
    float Progress() const { return iconPos * moveDirection; }   // of this pass, from -360 to 360
    float FeverRest() const;                                     // 1: it has just begun

    int point = 0, comboCount = 0, maxComboCount = 0;
    int comboMagnification = NORMAL;   // in thousandths
    float elapsedTime = 0;
    float moveSpeed, moveDirection = 1, iconPos = -PctTrack::END;
    int feverGaugeValue = 0;
    bool inFever = false, canTap = true;   // false until the heart turns, after a hit
    int cakeLevel = 1;
    List<Fruit> remainingFruits;

    // What the server is told
    int feverCount = 0, feverBarrageCount = 0, fruitsCount = 0, specialItemCount = 0;
    List<PctGradeInfo> gradeInfoList;   // entry i counts judgement i

private:
    static constexpr int NORMAL = 1000;

    void Move(float seconds);
    eJudgment JudgeTiming() const;
    bool CatchFruit();
    void CountUpCombo();
    void LoseCombo();
    void StartFever();
    void EndFever();
    bool RaiseCake();
    void PlaceFruits();
    List<bool> DrawSlots();

    PctRules rules;
    Random random;
    Master::PctSystemFruits pctSystemFruits;   // none appear without a row
    float feverElapsedTime = 0;
    float tapInvalidTime = 0, fruitsReplaceTime = 0;   // from these times of the round on
    float catchTime = -1;                              // of the last fruit; a second finger then isn't a miss
};
