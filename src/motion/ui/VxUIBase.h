// A widget of a motion asset: buttons, lists and sliders that an author makes without code. VxAsset.h tells how. Its
// motion has a label for each state, and an object in it is the place that can be touched.
//
// The manager asks all widgets once a frame: first whether they take part, then, once the inputs know their fingers and
// keys, what happens to them. A setter shows at once, by an update of its own.
//
// To write another kind: name it in VxUITypes, derive from this class or a nearer one, list its settings in FIELDS,
// find its parts in InitializeThisData, and override the steps that it does in its own way.
#pragma once

#include "engine/scene/Component.h"
#include "motion/runtime/VxRoot.h"
#include "motion/ui/VxTouchInput.h"
#include "motion/ui/VxUIHook.h"

#include <array>

class VxObjectBase;

class VxUIBase : public Component {
public:
    void Initialize(VxObjectBase& object);   // when the root is built. Without its parts it stays a picture.
    bool Exist() const { return exist; }

    VxUIHook& Hook(VxUIHooks hook) { return hooks[static_cast<int>(hook)]; }
    void RemoveAllAction();   // the lists, but for what is locked

    VxRoot* Root() const { return root; }
    VxMotion* Motion() const { return motion; }
    VxObjectBase* HitAreaObject() const { return hitAreaObject; }   // null: it can't be touched
    Ref<::Collider> Collider() const;

    // Whoever is disabled, by itself or by a widget that holds it, takes part in nothing.
    bool Enable() const { return enable; }
    void SetEnable(bool value) { SetEnable(value, enableType); }
    virtual void SetEnable(bool value, VxUIEnableTypes type);
    void SetParentEnable(bool value);
    bool IsActive() const { return isActive; }

    // The widget that holds this one is selected in its place.
    const Ref<VxUIBase>& ParentUI() const { return parentUI; }
    virtual void SetParentUI(Ref<VxUIBase> parent) { parentUI = parent; }

    // What each kind of input may do
    struct InputSwitches {
        bool down = true;         // press it,
        bool downLoop = false;    // and hold it: otherwise the press ends by itself, inside
        bool continuous = true;   // press it once more before it has come to rest
        bool select = true;
    };
    InputSwitches& Switches(VxInputTypes type) { return switches[static_cast<int>(type)]; }
    bool EnableSelectInput(VxInputTypes type) const { return switches[static_cast<int>(type)].select; }
    bool EnableOverInput() const { return enableOverInput; }
    void SetEnableOverInput(bool value) { enableOverInput = value; }
    void SetEnableDownLoopSelection(bool value) { enableDownLoopSelection = value; }   // by fingers that slide in
    void SetEnableLoopMotionInDownLoop(bool value) { isLoopMotionInDownLoop = value; }   // free while it lies outside
    void SetLongDownLoopTime(float seconds) { longDownLoopTime = seconds; }
    // Pointing at it for a while presses it, instead of a key: by default as long as VxGlobalData says.
    void SetEnableSubmitDelayTimeForRayInput(bool value) { enableSubmitDelayTime = value; }
    void SetCustomSubmitDelayTimeForRayInput(float seconds) { customSubmitDelayTime = seconds; }
    bool EnableSubmitDelayTimeForRayInput() const { return enableSubmitDelayTime; }
    float SubmitDelayTimeForRayInput() const;

    // Where direction keys lead. Without a link they look for the next widget; a link to nothing keeps them here.
    bool ExistNextInputUI(VxUIInputDirectionTypes direction) const;
    Ref<VxUIBase> GetNextInputUI(VxUIInputDirectionTypes direction) const;
    void SetNextInputUI(Ref<VxUIBase> target, VxUIInputDirectionTypes direction);
    void SetNextInputUI(Ref<VxUIBase> target) { nextInputUI.fill({true, target}); }   // wherever a key points
    void RemoveNextInputUI(VxUIInputDirectionTypes direction);
    void ClearNextInputUI() { nextInputUI.fill({}); }
    virtual bool UpdateUI(VxUIInputDirectionTypes) { return false; }   // takes the key itself

    VxInputTypes CurrentInputType() const { return currentInputType; }
    VxTouchInput* CurrentTouchInput() const;                        // that holds it; null: none
    const VxInputBase* LastInput() const { return currentInput; }   // of this press, to its very end; null: the program
    bool IsSwiping() const { return isSwiping; }
    bool IsLoopState() const { return isActive && state == StateTypes::Loop; }
    virtual bool IsDownState() const { return IsIn(StateTypes::DownIn, StateTypes::DownOut); }
    bool IsSelectState() const { return IsIn(StateTypes::SelectIn, StateTypes::SelectOut); }
    bool IsOverState() const { return IsIn(StateTypes::OverIn, StateTypes::OverOut); }

    // What inputs do, done by the program
    void SetLoopIn();
    void SetDownIn();            // until one of the two below
    void SetDownLoop();          // without the way into it
    void SetDownInToDownOut();   // a whole press
    void SetDownOutInRange() { EndPress(VxInputRangeTypes::InRange); }
    void SetDownOutOutRange() { EndPress(VxInputRangeTypes::OutRange); }
    void SetSelectIn() { Force(forceSelectIn, false); }
    void SetSelectLoop() { Force(forceSelectIn, true); }
    void SetSelectOut();
    void SetOverIn() { Force(forceOverIn, false); }
    void SetOverLoop() { Force(forceOverIn, true); }
    void SetOverOut();

    // For the manager
    void BeginFrame();
    void UpdateSecond();

    void Fields(FieldList& list) override;

protected:
    enum class StateTypes {
        None, Loop, DownIn, DownLoop, DownOut, SelectIn, SelectLoop, SelectOut, OverIn, OverLoop, OverOut
    };

    VxUIBase();
    void OnDestroy() override;

    // Finding parts, by the names of their objects. What is needed and missing ends the initialisation.
    struct MissingPart : std::runtime_error {
        using std::runtime_error::runtime_error;
    };
    static std::string PathOf(const char* prefix, const std::string& setting, const char* otherwise);
    template <class T>
    T* Need(SceneObject& from, const std::string& path) const
    {
        if (Ref<T> found = root->Find<T>(from, path))
            return found.Get();
        throw MissingPart("there is no '" + path + "' below it");
    }
    SceneObject* NeedObject(SceneObject& from, const std::string& path) const;
    template <class T>
    Ref<T> FindWidget(const std::string& motionPath) const   // by its motion; null: none that works
    {
        Ref<VxMotion> found = root->Find<VxMotion>(*sceneObject, motionPath);
        SceneObject* object = found ? ObjectOf(*found) : nullptr;
        Ref<T> widget = object ? object->GetComponent<T>() : nullptr;
        return widget && widget->Exist() ? widget : nullptr;
    }
    static void HoldStill(VxMotion& motion);   // one that shows a value by its place on the timeline
    Vector3 GetWorldPosition(Vector3 pixel) const;   // as the camera shows it

    virtual void InitializeThisData() {}
    virtual void ResetPrevValue() {}   // the next update shows the value again
    virtual void Reset();              // when it begins or ceases to take part
    virtual void UpdateEnable();       // shows whether it does, in each update
    void UpdateForce();
    void Refresh()                     // at once: a setter has changed something
    {
        ResetPrevValue();
        UpdateForce();
    }

    // The steps of an update. Each begins a state, or goes on with it.
    virtual void UpdateState();
    virtual void EnterLoop();
    virtual void EnterDownIn();
    virtual void UpdateDownLoop();
    virtual void EnterDownOut();
    void Enter(StateTypes newState);
    void Fire(VxUIHooks hook);

    // Labels by their places in the motion; -1: it has none of that name
    enum Labels {
        LOOP, DISABLE, DOWN_IN, DOWN_LOOP, DOWN_OUT, SELECT_IN, SELECT_LOOP, SELECT_OUT, OVER_IN, OVER_LOOP, OVER_OUT,
        LABEL_COUNT
    };
    using LabelSet = std::array<int, LABEL_COUNT>;
    int FindLabel(const std::string& name) const;
    LabelSet FindLabels(const char* ending) const;   // "": Loop, DownIn and so on, "2": Loop2, DownIn2
    void AddUILabels(const LabelSet& set);           // may be left for others; what the program plays itself may not
    bool PlayMotion(int label, bool force);          // unless it plays already
    bool IsWaitingFor(int label) const;              // until it has played to its end
    LabelSet labels{};

    // Whoever has a value tells when a change begins, while it is being animated or dragged, and when it is over.
    void ChangeValue(bool animation, bool executeAction);   // it was set
    virtual void InitializeValueChange() {}
    virtual void UpdateValueChange() {}
    virtual void UpdatePrevValueChange() {}
    virtual void FireValueChangeStart() { Fire(VxUIHooks::ValueChangeStart); }
    float DeltaTime() const;                         // 0 in an update that a setter caused
    bool animationFlag = false, inputFlag = false;   // it is being animated, or dragged
    bool executeValueChangeAction = false;           // the hooks are to hear of it

    VxRoot* root = nullptr;
    VxMotion* motion = nullptr;
    VxObjectBase* hitAreaObject = nullptr;
    StateTypes state = StateTypes::Loop;
    VxInputTypes currentInputType = VxInputTypes::None;   // that holds it now
    VxInputBase* currentInput = nullptr;                  // that held it last
    VxInputRangeTypes inputUpType = VxInputRangeTypes::None;
    VxUIDirectionTypes directionType = VxUIDirectionTypes::None;
    bool isSwiping = false;

    VxInputRangeTypes GetInputUpType() const;

private:
    struct Phase;
    static const Phase PHASES[];

    static SceneObject* ObjectOf(const VxMotion& motion);
    bool IsIn(StateTypes first, StateTypes last) const { return isActive && state >= first && state <= last; }
    void ApplyValue();
    void UpdateFirst();
    void UpdateCollider();
    bool IsInputDown();
    bool Claim(VxInputBase* input);
    void UpdateDownIn();
    void UpdateHeld();
    void UpdateSwipe();
    void EnterDownLoop();
    void UpdatePhase();
    void UpdateCommonStart();
    void UpdateCommonEnd();
    void UpdateValueChangeState();
    void ResetMotion();
    void Force(bool& request, bool isLoop);
    void EndPress(VxInputRangeTypes upType);

    std::string baseMotion, hitObject;   // settings

    std::array<VxUIHook, static_cast<int>(VxUIHooks::Count)> hooks;
    std::vector<bool> isUILabel;   // by label
    bool exist = false;
    bool isFirstUpdate = true;   // tells of no value
    bool isForced = false;       // this update
    int updateDepth = 0;         // how many of them there were in this frame

    bool enable = true, parentEnable = true;
    VxUIEnableTypes enableType = VxUIEnableTypes::Normal;
    bool isActive = false, prevIsActive = true;
    Ref<VxUIBase> parentUI;

    std::array<InputSwitches, 4> switches;   // by VxInputTypes
    bool enableOverInput = true;
    bool enableDownLoopSelection = false;
    bool isLoopMotionInDownLoop = true;
    float longDownLoopTime;
    bool enableSubmitDelayTime = false;
    float customSubmitDelayTime = 0;
    struct Link {
        bool exists = false;
        Ref<VxUIBase> target;
    };
    std::array<Link, 8> nextInputUI;

    bool isStateNew = true;   // not yet gone on with
    bool forceDownIn = false, forceSelectIn = false, forceOverIn = false;
    bool forceLoop = false;             // they don't wait for their first label
    bool isDownInToDownOut = false;     // this press ends by itself
    bool isSwipeStart = false;          // a swipe may still begin
    bool downLoopOnFlag = false;        // the finger lay outside
    bool isLongDownLoopStart = false;   // still to come
    float currentLongDownLoopTime = 0;

    bool initializeValueChange = false;
    enum class ChangeTypes { None, Start, Loop, End } valueChangeState = ChangeTypes::None;
};
