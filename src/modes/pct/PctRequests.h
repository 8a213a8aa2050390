// The game of timing asks how many points there are, begins a round and tells how it went.
#pragma once

#include "data/BaseReceiveParam.h"
#include "data/InventoryInfo.h"

struct PctGradeInfo {
    void Fields(FieldList& list);
    void SetGradeType(int value) { gradeType = value; }
    void SetGradeCount(int value) { gradeCount = value; }

    int gradeType = 0;   // 4 perfect, 3 good, 2 nice, 1 missed
    int gradeCount = 0;
};

// What the server adds to a round's points
struct PctBonusInfo {
    void Fields(FieldList& list);

    int BonusType = 0;
    int BonusCount = 0;   // of its stars
    int AddPoint = 0;
};

struct PctUnitPointInfo {
    void Fields(FieldList& list);

    int UnitId = 0;
    int PctPoint = 0;   // in the whole event
};

struct PctTopPostParam {};
struct PctTopReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);

    int PctPoint = 0;
    List<PctUnitPointInfo> UnitPctPointList;
};

struct PctStartPostParam {
    void Fields(FieldList& list);

    int unitId;
    int useItemId, useItemCount;   // 0 and 0: none
};
struct PctStartReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);

    int Seed = 0;
    int PctPlayId = 0;
};

struct PctFinishPostParam {
    void Fields(FieldList& list);

    int pctPlayId;
    int basePctPoint;
    int maxComboCount;
    List<PctGradeInfo> gradeList;   // from perfect to missed
    int barrageCount;               // taps during fevers
    int fruitsCount, specialItemCount;
    int feverCount;
};
struct PctFinishReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    List<InventoryInfo> ItemList;   // what is left of the item that was used
    List<PctBonusInfo> BonusList;
    int FinalPctPoint = 0;          // with the bonuses
    int AfterPctPoint = 0;          // of the whole event
    Shared<PctUnitPointInfo> AfterPctUnitPoint;   // may be null
    int AddPresentCount = 0;
};
