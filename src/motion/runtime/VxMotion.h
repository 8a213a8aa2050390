// Plays a motion: a timeline that is cut into labels, with the objects that live on it.
//
//     motion->SetAction("open", Bind(this, &Chest::OnOpen), VxMotionActionTypes::Start);
//     motion->SetMotionPlay("start");
//
// At the end of a label the motion goes on with the label's next one, or rests. An unknown name stands for the first
// label. Callbacks run while the motion updates and may move it.
#pragma once

#include "motion/runtime/VxAction.h"
#include "motion/runtime/VxBase.h"
#include "motion/runtime/VxMotionParameter.h"

class VxObject;
class VxObjectBase;

class VxMotion final : public VxBase {
public:
    using ResetModeTypes = VxResetModeTypes;
    enum class StateTypes { Playing, Pause };

    VxMotion(VxRoot& root, SceneObject& gameObject, const VxMotionParameter& parameter, VxObject* parentObject);
    void CreateHierarchy();   // everything in it

    const VxMotionParameter& Parameter() const { return *parameter; }
    VxObject* ParentObject() const { return parentObject; }   // null for a root's own motion
    const std::vector<VxObjectBase*>& ObjectList() const { return objectList; }
    ResetModeTypes ResetModeType() const { return resetModeType; }
    StateTypes CurrentState() const { return currentStateType; }
    float MotionSpeed() const { return motionSpeed; }

    // Its place on the whole timeline, in seconds
    float CurrentTime() const { return currentTime; }
    float PrevTime() const { return prevTime; }
    float ObjectTime() const { return objectTime; }         // chooses which objects there are
    float FixObjectTime() const { return fixObjectTime; }   // and what their keys say

    const std::string& CurrentLabelName() const { return label->name; }
    int CurrentLabelIndex() const { return label->index; }
    Vector2 CurrentLabelTimeRange() const { return label->timeRange; }
    int NextLabelIndex() const { return nextLabelIndex; }   // -1: it rests at the end
    std::string NextLabelName() const;
    void SetNextLabel(const std::string& labelName);        // only this once: the current label's own one stays
    float CurrentLabelTime() const;
    float CurrentLabelTimeLength() const { return label->timeRange.y - label->timeRange.x; }
    int CurrentLabelFrame() const;
    float CurrentLabelNormalizeTime() const;

    void SetMotionPlay() { currentStateType = StateTypes::Playing; }
    void SetMotionPlay(const std::string& labelName);
    void SetMotionPlay(const std::string& labelName, float timeOffset);
    void SetMotionPlay(const std::string& labelName, int frameOffset);
    void SetMotionPlay(float time);
    void SetMotionPlay(int frame);
    void SetMotionPause() { currentStateType = StateTypes::Pause; }
    void SetMotionPause(const std::string& labelName);
    void SetMotionPause(const std::string& labelName, float timeOffset);
    void SetMotionPause(const std::string& labelName, int frameOffset);
    void SetMotionPause(float time);
    void SetMotionPause(int frame);
    void SetMotionReset();   // as the reset mode says
    void SetMotionStop();    // at the beginning
    void SetResetModeType(ResetModeTypes type) { resetModeType = type; }

    // One callback for each label and moment, and beside it a list. Unknown labels are ignored. Whoever sets one while
    // the label plays hears of its start once more.
    void SetAction(const std::string& labelName, Action<> action, VxMotionActionTypes actionType);
    void AddAction(const std::string& labelName, VxMotionActionTypes actionType, Action<const std::any&> action,
                   std::any value = {}, int id = -1);
    void RemoveAllAction(const std::string& labelName, VxMotionActionTypes actionType);
    void RemoveAllAction();   // the lists, not the single ones
    void RemoveActionFromID(const std::string& labelName, VxMotionActionTypes actionType, int id);
    void RemoveActionFromIndex(const std::string& labelName, VxMotionActionTypes actionType, int index);

    void CreateData() override;
    void FixData() override;
    void ResetTime() override;

    void SetSortOffset(int value) override;
    void SetSortLayer(const std::string& name) override;
    void SetTimeModeType(VxTimeModeTypes value, bool affectChildren) override;
    void SetMotionSpeed(float value, bool affectChildren) override;
    void SetColliderThrough(bool through, bool affectChildren) override;
    void SetColliderThicknessOffset(float value, bool affectChildren) override;
    void UpdateColliderThickness(bool affectChildren) override;
    void SetEnableCollider(bool enable, bool affectChildren) override;
    void SetSubCollider(Ref<Collider> subCollider, bool affectChildren) override;
    void SetBlurQuality(int quality, int precision, bool affectChildren) override;
    void SetBlurValue(Vector2 value, bool affectChildren) override;
    void UpdateStencilRef(bool affectChildren) override;

    bool CheckParentVisibleInHierarchy() const override;

    bool existStencilRefCountUp = false;   // one of its objects has taken a stencil reference for all of them

private:
    struct LabelActions {
        Action<> single[3];
        Shared<VxAction> lists[3];
    };

    void UpdateFirst() override;
    void UpdateSecond() override;
    void SetGrayscaleBase(bool enable) override;
    void UpdateSortOrder() override;

    void UpdateVisible();
    void UpdateColor();
    void HideBelow();
    void UpdateState();
    void UpdateMotionTime();
    bool IsSyncLoop() const;
    void FollowSyncTime();
    void EnterNextLabel();
    void UpdateTime();
    bool RunActions(VxMotionActionTypes moment, bool isOnce);
    LabelActions* ActionsOf(const std::string& labelName);
    void SetCurrentLabel(const VxLabelParameter& newLabel, float time);
    void InstallActions(const std::string& labelName);
    void SetMotionPlayBase(float time, bool isPause);
    void Restart(float time);
    float FrameTime(int frame, float part = 0.001f) const;

    const VxMotionParameter* parameter;
    VxObject* parentObject;
    std::vector<VxObjectBase*> objectList;   // what lies in front comes first
    size_t firstBelow = 0, endBelow = 0;     // of the root's parts
    bool isAnyBelowShown = false;

    ResetModeTypes resetModeType = ResetModeTypes::ResetAll;
    StateTypes currentStateType = StateTypes::Pause;
    const VxLabelParameter* label;
    int nextLabelIndex = -1;
    float currentTime = 0, prevTime = -1;
    float objectTime = 0, fixObjectTime = 0;

    std::vector<LabelActions> actions;       // by label
    bool existSingle[3] = {}, existList[3] = {};   // of the current label, and still to run
};
