// An effect on the field of a battle. It appears at a unit, may follow it, is drawn before or behind it as its author wants,
// and goes when its particles are over. The pool hands it out and takes it back.
#pragma once

#include "battle/effect/NormalSkillEffect.h"
#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

class BattleCameraEffect;
class DrawnComponent;
class FirearmCtrl;
class ParticleSystem;
class Skill;
class SoundSource;
class UITweener;
class UnitCtrl;
struct SkillEffect;

NAMED_ENUM(eBattleSkillSeType, NAME, ARROW)

class SkillEffectCtrl : public Component {
public:
    virtual void ResetParameter(const SceneObject& original);   // for its next use
    void SetPossitionAppearanceType(const NormalSkillEffect& effect, UnitCtrl& target);   // by its author
    void Appear(const SkillEffect& made);                        // there, or on its flight
    void Follow(UnitCtrl& unit, const std::string& bone = "");   // from there on, or its feet
    virtual void Begin(BattleCameraEffect&) {}                   // once it stands at its place
    virtual void SetSortOrderBack() { SetSortOrder(false); }
    virtual void SetSortOrderFront() { SetSortOrder(true); }   // before a blackout
    void SetSortOrderHit(int offset);   // before whoever was hit, and before earlier hits
    void PlaySe(int soundUnitId, bool isEnemySide);

    // Once for each step of the battle; false when it has ended.
    virtual bool _Update();
    void SetTimeToDie() { timeToDie = true; }
    void SetVisible(bool value);   // it begins anew when it comes back
    void FadeOut();   // makes nothing new, and goes with what is there
    virtual void Pause();
    virtual void Resume();

    bool IsPlaying() const { return isPlaying; }
    Ref<UnitCtrl> SortTarget;   // whose place in the order it takes
    Ref<UnitCtrl> Owner;        // goes on in a blackout when this one acts in it
    Ref<UnitCtrl> Target;       // it ends with this one
    Action<Ref<SkillEffectCtrl>> OnEffectEnd;

    // Whose it is: such an effect ends when its skill breaks off, or when another one of a single kind comes.
    struct {
        const Skill* skill = nullptr;
        bool isLoop = false;
        std::string reaction;
    } origin;
    bool IsRepeat() const { return isRepeat; }
    bool IsFlying() const { return static_cast<bool>(flight); }

    void Fields(FieldList& list) override;

protected:
    void LateUpdate() override;
    void SetSortOrder(bool isInFront);
    // By what the author gave each part: far behind, behind the unit, before it, before everybody.
    void Sort(int behind, int back, int front, int top, bool isZeroInFront = false);
    int UnitOrder() const;
    void FollowFlight();

    Shared<FirearmCtrl> flight;
    bool IsFront() const { return isFront; }   // before a blackout

    Ref<UnitCtrl> source, fireTarget;   // whose skill it is, and at whom it flies
    List<Ref<UITweener>> TweenerList;
    bool timeToDie = false, isPause = false;
    float clock = 0;   // since its beginning, in the battle's time

private:
    void StartParticles();

    struct Part {
        Ref<DrawnComponent> renderer;
        int order = 0;   // as authored
    };

    Ref<ParticleSystem> particle;   // its duration is the effect's
    Ref<SoundSource> skillSeSource;
    bool isRepeat = false;          // until somebody ends it
    bool isCommon = false;          // its sound is everybody's
    eBattleSkillSeType seType{};

    List<Part> parts;
    struct Track {
        Ref<UnitCtrl> unit;
        std::string bone;
        Vector3 offset{};
        bool x = true, y = true, rotation = false;
    } track;
    bool isPlaying = false, isFront = false, isFading = false, isLeftDir = false;
};

// The spark of a hit
class HitEffectController final : public SkillEffectCtrl {};
