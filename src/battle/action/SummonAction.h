// Actions that bring new units onto the field.
#pragma once

#include "battle/action/ActionParameter.h"
#include "skeleton/SkeletonController.h"

// Calls a unit, beside the target. A second one sends the first away.
class SummonAction final : public ActionParameter {
public:
    void Initialize(UnitCtrl& owner) override;
    void ExecAction(const ActionExecution& execution) override;

private:
    void Register(UnitCtrl& source, Ref<UnitCtrl> summoned) const;
    void PrepareAttachment(UnitCtrl& source);
    Routine updateAttachmentChange(Ref<UnitCtrl> source);

    AttachmentChangeData attachment;   // of the summoner, while its summon is there
};

// Divides the unit into three that share its life. It is hidden meanwhile, and what hits them hits it. It becomes whole again
// after a time, or when enough of them have fallen.
class DivisionAction final : public ActionParameter {
public:
    void Initialize(UnitCtrl& owner) override;
    void ExecAction(const ActionExecution& execution) override;

private:
    void AddPart(const ActionExecution& execution, float place);
    void OnPartDamaged(Ref<UnitCtrl> part, float damage, float limit);
    void unDoDivision();
    bool isActionCancel() const;
    void Play(int motion) const;   // of the skill, with its effects
    Routine waitMotionEnd();
    Routine waitTime(float seconds);
    Routine updateUndoMotion();

    // Of the newest division
    Ref<UnitCtrl> source;
    int skillId = 0;
    List<Ref<UnitCtrl>> divisionList, fallen;
};
