// What may happen in a race: content/data/RaceScenarioData. One of its contents is drawn for each race. Each rail of it
// is a list of hurdles, "700 stone, 1200 slime": how far from the start, and which one.
#pragma once

#include "engine/base/List.h"
#include "engine/scene/Class.h"
#include "modes/race/rules/RaceDefine.h"

struct RaceHurdleSpecData {
    std::string name = "";
    eHurdleKind kind{};
    float width = 0;
    std::string imageName = "";   // Trap, JumpOverTrap
    int skeletonId = 0;        // Enemy
    int maxHp = 1;             // Enemy: hits that it takes
    float warpRailPointX = 0;  // WarpGate: from there to its exit
    float addMoveSpeed = 0;    // AccelBoard, SpeedTerritory
    int time = 1;              // the same: how long that lasts, after a territory was left
    int scaleKind = 0;         // SpeedTerritory: how large it looks, 0 to 2

    void Fields(FieldList& list);
};

struct RaceHurdleDataInfo {
    int hurdle = 0;   // which of the scenario's
    float posX = 0;   // from the rail's start
};

// Once the runner of this list has come so far, one begins to run at another speed.
struct RaceEventData {
    int targetRunner = 0;   // by the number of his list, wherever he runs
    eCompKind compKind = eCompKind::Greater;
    float targetRunningDistance = 0;

    int delay = 0;   // steps
    int accelRunner = 0;
    float maxMoveSpeed = 0;

    bool CheckCondition(float runningDistance) const;
    void Fields(FieldList& list);
};

struct RaceScenarioContents {
    std::string name = "";
    List<std::string> rails;
    List<RaceEventData> events;

    List<List<RaceHurdleDataInfo>> railHurdleInfoList;   // read from the rails

    void Fields(FieldList& list);
};

class RaceScenarioData final : public Object {
public:
    List<RaceHurdleSpecData> hurdles;
    List<RaceScenarioContents> contents;

    // Throws what is wrong with it, and where.
    static std::unique_ptr<Object> Read(const std::string& json);
    void ReadRails();

    void Fields(FieldList& list);
};
