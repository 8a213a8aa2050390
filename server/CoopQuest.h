// A quest that several players fight, as the server counts it: who has how much life left, whose turn it is, and what
// has been won. The battles run on their devices, all alike, and one member reports each. Of that the server believes
// what can be: enemies that have lost life don't get it back, and nobody has more than all of his.
#pragma once

#include "modes/coop/session/CoopDefine.h"
#include "modes/coop/session/CoopQuestRequests.h"

class CoopQuest {
public:
    using Decide = eCoopDecideType;

    CoopQuest(int questId, const List<CoopMemberUnit>& members, int battleLogId);   // in the order in which they fight

    const int questId;
    List<int> Order() const;
    int PlayingViewerId() const;
    int CurrentWave() const;   // from 1; 0: all are won

    CoopStartReceiveParam TellStart() const;
    CoopResumeReceiveParam TellNow() const;   // the lobby adds how it stands itself
    const CoopWaveResultReceiveParam& Result() const { return result; }   // of the wave before

    // The first report counts. False when it can't be true. Who isn't there has a turn only if nobody else can go on.
    bool Finish(const CoopWaveFinishPostParam& report, const std::function<bool(int)>& isThere);
    bool PassTurn(const std::function<bool(int)>& isThere);   // false: nobody can go on
    void BeginWave() { isDecided = false; }
    bool IsDecided() const { return isDecided; }   // since the latest wave has begun
    bool IsWon() const { return isDecided && result.DecideType == static_cast<int>(Decide::QUEST_WIN); }
    bool IsOver() const { return IsWon() || (isDecided && result.DecideType == static_cast<int>(Decide::QUEST_LOSE)); }

    // What a victory has brought, by player
    struct Prize {
        List<InventoryInfo> drops;
        int presents = 0;   // that he couldn't carry
    };
    Dictionary<int, Prize> prizes;

    // Whoever isn't fighting sends each of his once.
    bool HasHelped(int viewerId, int unitId) const;
    void Help(int viewerId, int unitId);

private:
    CoopMemberBattleStatus* StatusOf(int viewerId);
    CoopUnitStatus* StatusOf(int viewerId, int unitId);
    bool TakeParty(const List<CoopUnitInfo>& party);
    void Wound(CoopWaveInfo& wave, const List<CoopUnitInfo>& enemies) const;
    void Count(const CoopWaveFinishPostParam& report);

    int seed;
    int battleLogId;
    List<CoopMemberUnit> members;
    List<CoopMemberBattleStatus> statuses;
    Dictionary<int, Dictionary<int, int>> fullHp;   // by player and unit
    List<UnitData> enemies;
    List<CoopWaveInfo> waves;
    List<Shared<UnitDamageInfo>> damages;
    CoopWaveResultReceiveParam result;
    bool isDecided = false;
};
