// Battles of the tower that are fought again: one after the other against the same enemies, each with its own party and
// seed, until one of them is won. The tower's screens fill this, and the battles go on from it.
#pragma once

#include "data/UnitRecords.h"
#include "engine/base/Dictionary.h"

class UnitCtrl;
struct TowerReplayPartyStatusList;
struct UnitParameter;

struct ReplayTempData {
    int TargetId = 0;   // the quest
    int TeamLevel = 0;
    std::string EncriptKey;                    // by which the server knows it
    std::string AdditionalDetailTitleString;   // the floor, for its details

    // One for each party
    int CurrentPartyIndex = 0;
    List<int> seedList, powerList;
    List<List<Shared<UnitParameter>>> replayPartyList;
    List<List<Shared<ReplayUnitDataForView>>> replayPartyListForView;
    List<List<Shared<ContinuousUnit>>> unitHpTpDataSet;   // how they began; parties beyond it came unharmed

    List<Shared<UnitParameter>> replayEnemyList;
    List<Shared<ContinuousUnit>> enemyHpTpDataList;   // as the party before has left them

    bool IsReplay() const { return CurrentPartyIndex < seedList.Count(); }
    bool IsRemainingSomeReplay() const { return CurrentPartyIndex + 1 < seedList.Count(); }

    void AppendPartyInfo(const List<Shared<UnitData>>& party);                             // an empty one is none
    void UpdateEnemyInfo(const List<Shared<UnitData>>& enemies, bool isCheckEnemyColor);   // some are dyed in the tower
    void AppendHpTpDataSet(const TowerReplayPartyStatusList& statuses);
    void AppendContinuousWaveData(const List<Ref<UnitCtrl>>& enemies);   // for the next party
    void ResetData() { *this = {}; }

    // For the party that fights
    void ApplyHpTp(UnitCtrl& unit) const;
    void ApplySkillUseCount(Dictionary<int, int>& useCounts, int unitId) const;
};
