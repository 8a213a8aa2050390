/*
 * Takes the bursts of a battle fought together through four stages: noticed, proposed, agreed and
 * begun. NoticeSkill queues a request, AnswerNotices makes it the proposal and passes it to
 * onPropose, InvokeSkill replaces the proposal with an agreed burst, and BeginDue starts that one
 * when its frame has come. Frame numbers tie the stages together: IsHeld reports when the battle
 * has reached a proposal that isn't settled. Bursts that have begun are kept, so that GoOn can
 * tell which ones of a given list were missed.
 */
#include "battle/BattleCoop.h"

#include "battle/BattleManager.h"
#include "battle/action/UnitActionController.h"
#include "battle/unit/UnitCtrl.h"

// Compares addresses, not unit ids, as two members may bring the same unit. 0 means that it is in
// no partner's list.
int BattleCoop::OwnerOf(const UnitCtrl& unit) const
{
    for (const auto& [viewerId, units] : CoopUnitsDictionary)
        for (const Ref<UnitCtrl>& it : units)
            if (it.Get() == &unit)
                return viewerId;
    return 0;
}

Ref<UnitCtrl> BattleCoop::Find(const CoopSkillRecordInfo& skill) const
{
    // An owner who isn't in the dictionary leads to the battle's own UnitCtrls.
    const List<Ref<UnitCtrl>>* partner = CoopUnitsDictionary.TryGet(skill.UnitOwnerId);
    for (const Ref<UnitCtrl>& unit : partner ? *partner : battle.UnitCtrls)
        if (unit && unit->UnitId == skill.UnitId)
            return unit;
    return nullptr;
}

void BattleCoop::NoticeSkill(int unitId, int unitOwnerId)
{
    notices.Add({.UnitId = unitId, .UnitOwnerId = unitOwnerId});
    AnswerNotices();
}

bool BattleCoop::IsBurstUnderWay() const
{
    return proposed || !agreed.IsEmpty() || battle.unionBursts.IsPlayCutin() || !battle.BlackOutUnitList->IsEmpty();
}

// In the order in which they came, and each after the burst before has ended. A battle that hasn't begun here yet, or is
// decided, holds nobody up.
void BattleCoop::AnswerNotices()
{
    // While the battle runs, the proposal set below makes IsBurstUnderWay true, so the next notice
    // waits. Once it is decided, the loop empties the queue, still passing each notice to
    // onPropose.
    while (!notices.IsEmpty()) {
        bool isDecided = battle.GameState != eBattleGameState::PLAY;
        if (!isDecided && battle.FrameCount > 0 && (IsBurstUnderWay() || IsCoopSkipMode))
            return;
        CoopSkillRecordInfo notice = notices[0];
        // Taken out before onPropose is called, so that a callback leading back here can't answer
        // it twice.
        notices.RemoveAt(0);
        // Noticed at frame 120, it is proposed for 121. If it is still unsettled then, IsHeld
        // turns true.
        notice.Frame = battle.FrameCount + 1;
        if (!isDecided)
            proposed = notice;
        if (Ref<UnitCtrl> unit = Find(notice); unit && IsReady(*unit))
            battle.Screen().AnnounceCutIn(*unit);
        onPropose(notice);
    }
}

bool BattleCoop::IsHeld() const
{
    return proposed && battle.FrameCount >= proposed->Frame && battle.GameState == eBattleGameState::PLAY;
}

void BattleCoop::InvokeSkill(const CoopSkillRecordInfo& skill)
{
    proposed.reset();
    // The list must stay in order of frames: BeginDue looks at the first entry, FrameOfOthers at
    // the last.
    agreed.Add(skill);
}

void BattleCoop::NoticeDead(int frame)
{
    ServerDeadFrame = frame;
    notices.Clear();
    proposed.reset();
}

bool BattleCoop::GoOn(const List<CoopSkillRecordInfo>& skills)
{
    auto isSame = [](const CoopSkillRecordInfo& a, const CoopSkillRecordInfo& b) {
        return a.UnitId == b.UnitId && a.UnitOwnerId == b.UnitOwnerId && a.Frame == b.Frame;
    };
    // With a burst of frame 100 begun and a list of 100 and 250, only 250 is missed. At frame 180
    // it can still be replayed; at 300 it is too late, and false is returned before anything has
    // been changed.
    List<CoopSkillRecordInfo> missed = skills;
    for (const CoopSkillRecordInfo& skill : begun)
        missed.RemoveAll([&](const CoopSkillRecordInfo& it) { return isSame(it, skill); });
    for (const CoopSkillRecordInfo& skill : missed)
        if (skill.Frame < battle.FrameCount)
            return false;
    notices.Clear();
    proposed.reset();
    Replay(missed);
    return true;
}

bool BattleCoop::IsResume() const
{
    return battle.GameState == eBattleGameState::PLAY && battle.FrameCount < resumeFrame;
}

int BattleCoop::FrameOfOthers() const
{
    // With ServerDeadFrame 0, resumeFrame 300 and a last agreed burst at 420, this gives 420.
    int frame = std::max(ServerDeadFrame, resumeFrame);
    return agreed.IsEmpty() ? frame : std::max(frame, agreed.Last().Frame);
}

// An enemy's burst may have begun in one of the steps that were caught up with. Then this one comes after it.
bool BattleCoop::BeginDue()
{
    if (agreed.IsEmpty() || battle.FrameCount < agreed[0].Frame)
        return false;
    if (battle.GameState != eBattleGameState::PLAY) {
        agreed.Clear();
        return false;
    }
    // It stays in the queue and is tried again at the next call.
    if (battle.unionBursts.ChargeSkillTurn != eChargeSkillTurn::NONE)
        return false;
    // Recorded even if Begin then finds the unit missing or not ready, so GoOn won't take it for
    // missed.
    begun.Add(agreed[0]);
    agreed.RemoveAt(0);
    Begin(begun.Last());
    return battle.IsPauseFrameCount;
}

// What is charged can't be let go early here.
bool BattleCoop::IsReady(const UnitCtrl& unit)
{
    return !unit.IsCoopUnit && !unit.unitActionController->Skill1Charging && unit.JudgeSkillReadyAndIsMyTurn();
}

// What was asked for and isn't possible any more is forgotten, as every tap.
void BattleCoop::Begin(const CoopSkillRecordInfo& skill)
{
    Ref<UnitCtrl> unit = Find(skill);
    if (!unit)
        return;
    // A partner's unit comes once. After that IsReady refuses it too, as it is a coop unit.
    if (unit->IsCoopUnit && !unit->SupportSkillUsed)
        BeginSupportSkill(*unit, skill.UnitOwnerId);
    else if (IsReady(*unit))
        battle.unionBursts.StartCutIn(*unit);
}

void BattleCoop::BeginSupportSkill(UnitCtrl& unit, int ownerId)
{
    unit.SupportSkillUsed = true;
    unit.ComeAsSupport();
    onSupport(unit, ownerId);
    battle.unionBursts.StartCutIn(unit);
}

Vector3 BattleCoop::PlaceOfWinner(int member, int place) const
{
    constexpr int MEMBERS = 3, UNITS = 5;
    static constexpr Vector2 OF_TWO[MEMBERS - 1][UNITS] = {
        {{495, -266}, {316, -315}, {580, -105}, {164, -143}, {332, -24}},
        {{-153, -138}, {-388, -310}, {-345, -21}, {-573, -263}, {-571, -103}}};
    static constexpr Vector2 OF_THREE[MEMBERS][UNITS] = {
        {{638, -132}, {471, -177}, {721, 39}, {296, -6}, {465, 115}},
        {{243, -397}, {0, -440}, {102, -239}, {-259.6f, -396.8f}, {-104, -234}},
        {{-325.5f, -3}, {-472, -174.2f}, {-494, 117}, {-674.4f, -125.7f}, {-740, 38.5f}}};
    // The dictionary holds the partners without the player, who is member 0. Two partners make
    // three members; with one, the member is capped at 1, the last row of OF_TWO.
    bool areThree = CoopUnitsDictionary.Count() == MEMBERS - 1;
    member = std::min(member, CoopUnitsDictionary.Count());
    Vector2 point = (areThree ? OF_THREE : OF_TWO)[member][place];
    return {point.x, point.y, 0};
}

List<BattleCoop::Winner> BattleCoop::HelpersForVictory() const
{
    List<Winner> helpers;
    int member = 0;
    for (const auto& [viewerId, units] : CoopUnitsDictionary) {
        member++;
        for (int i = 0; i < units.Count(); i++) {
            Vector3 place = PlaceOfWinner(member, i);
            UnitCtrl& unit = *units[i];
            // Must be read before SetActive, which would hide that the unit was inactive. Such a
            // unit starts INVISIBLE_X away from its place; one in view stays where it is.
            bool wasAway = !unit.sceneObject->IsActive() || unit.X() <= BattleDefine::INVISIBLE_X;
            unit.sceneObject->SetActive(true);
            unit.SetEnableColor();
            if (wasAway)
                unit.transform().SetLocalPosition({place.x + BattleDefine::INVISIBLE_X, place.y, 0});
            helpers.Add({&unit, place});
        }
    }
    return helpers;
}
