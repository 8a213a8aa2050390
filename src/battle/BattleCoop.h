// What several devices need to fight one battle in step. Each runs it by itself, from the same seed with the same units. Only
// what players ask for has to be agreed on, and that is when a union burst begins:
//
//  1. Somebody asks for one. All devices hear of it, in the same order.
//  2. Each names the step that it is about to run, runs it, and waits. A movie may begin meanwhile.
//  3. All learn the latest of these steps, and run up to it: whoever was behind sees no picture of that.
//  4. Before the next step the burst begins.
//
// Who comes back later runs the wave from its beginning, with the list of what was agreed on.
#pragma once

#include "data/CoopBattleRecords.h"
#include "engine/base/Callback.h"
#include "engine/base/Dictionary.h"
#include "engine/base/List.h"
#include "engine/base/Math.h"
#include "engine/base/Shared.h"

#include <optional>

class BattleManager;
class UnitCtrl;
struct UnitParameter;

// A member of the lobby who isn't fighting himself. Each of his units can come once, for its union burst.
struct CoopPartner {
    int viewerId = 0;
    List<Shared<UnitParameter>> units;
};

class BattleCoop : public Object {
public:
    explicit BattleCoop(BattleManager& battle) : battle(battle) {}

    Dictionary<int, List<Ref<UnitCtrl>>> CoopUnitsDictionary;   // the partners' units, by their viewer ids
    int OwnerOf(const UnitCtrl& unit) const;                    // his viewer id; 0: of the party that fights

    // The way to the other devices. Without it nobody has to be asked.
    Action<UnitCtrl&> onAsk;                       // the player wants this one's burst
    Action<const CoopSkillRecordInfo&> onPropose;   // this device's step
    bool IsShared() const { return static_cast<bool>(onPropose); }

    // What comes from there
    void NoticeSkill(int unitId, int unitOwnerId);
    void InvokeSkill(const CoopSkillRecordInfo& skill);
    void NoticeDead(int frame);   // a side has fallen in this step: nothing is agreed on any more
    int ServerDeadFrame = 0;      // this one

    // The way back, into a wave from its beginning, or on in the one that was left. False: it went on without this device.
    void Replay(const List<CoopSkillRecordInfo>& skills) { agreed = skills; }
    bool GoOn(const List<CoopSkillRecordInfo>& skills);
    void AwaitSkill() { proposed = CoopSkillRecordInfo{}; }   // the others are about to tell of one more
    void CatchUpTo(int frame) { resumeFrame = frame; }
    bool IsResume() const;   // it still does
    bool IsLateToIt() const { return resumeFrame > 0; }   // the others had begun before

    bool IsBusy() const { return !notices.IsEmpty() || IsBurstUnderWay(); }   // nobody may ask for another burst
    bool IsCoopSkipMode = false;    // the others have seen this step before: nothing is shown that would hold it
    Action<UnitCtrl&, int> onSupport;   // a partner's unit has come; whose

    // The battle's frame
    void AnswerNotices();
    bool IsHeld() const;         // until the others have answered
    int FrameOfOthers() const;   // so far they are known to be
    bool BeginDue();             // before each step; true when that has to wait

    // The victory: each member's units stand in a group.
    struct Winner {
        Ref<UnitCtrl> unit;
        Vector3 place;
    };
    Vector3 PlaceOfWinner(int member, int place) const;   // 0: who has fought
    List<Winner> HelpersForVictory() const;               // they come from the left

private:
    bool IsBurstUnderWay() const;
    Ref<UnitCtrl> Find(const CoopSkillRecordInfo& skill) const;
    static bool IsReady(const UnitCtrl& unit);   // of the party that fights
    void Begin(const CoopSkillRecordInfo& skill);
    void BeginSupportSkill(UnitCtrl& unit, int ownerId);

    BattleManager& battle;
    List<CoopSkillRecordInfo> notices;             // not answered yet
    std::optional<CoopSkillRecordInfo> proposed;   // answered; the others haven't all
    List<CoopSkillRecordInfo> agreed, begun;       // to begin after their steps
    int resumeFrame = 0;
};
