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

// Stands beside particles that look otherwise in the hands of each look of a character: 100831 is the second one of 100801.
class RarityUpTextureChangeDataSet final : public Component {
public:
    void SetSkin(int skinId) const;
    void Fields(FieldList& list) override;

private:
    struct TextureAndSkinId {
        std::string Texture;   // a sprite
        int SkinId = 0;

        void Fields(FieldList& list);
    };
    List<TextureAndSkinId> TextureAndSkinIdList;   // the first is also for all others
};

class SkillEffectCtrl : public Component {
public:
    virtual void ResetParameter(const SceneObject& original);   // for its next use
    void Appear(const SkillEffect& made);                        // there, or on its flight
    void Follow(UnitCtrl& unit, const std::string& bone = "");   // from there on, or its feet
    virtual void Begin(BattleCameraEffect&) {}                   // once it stands at its place
    virtual void SetSortOrderBack() { SetSortOrder(false); }
    virtual void SetSortOrderFront() { SetSortOrder(true); }   // before a blackout
    void UpdateSortOrder();   // one or the other, as whoever it belongs to stands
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
    void PlayCue(const std::string& cueSheet, const std::string& cue) const;
    void SetSortOrder(bool isInFront);
    // By what the author gave each part: on the ground, behind the unit, before it, before everybody.
    void Sort(int back, int front, int top, bool isZeroInFront = false);
    virtual int GroundOrder() const;
    int UnitOrder() const;
    static constexpr int BESIDE_UNIT = 300;

    Shared<FirearmCtrl> flight;
    bool IsFront() const { return isFront; }   // before a blackout

    Ref<UnitCtrl> source, fireTarget;   // whose skill it is, and at whom it flies
    List<Ref<UITweener>> TweenerList;
    bool timeToDie = false, isPause = false;
    float clock = 0;   // since its beginning, in the battle's time

private:
    void StartParticles();
    void SetPossitionAppearanceType(const NormalSkillEffect& effect, UnitCtrl& target);   // by its author
    void BeginFlight(const NormalSkillEffect& effect, const UnitCtrl& target);
    void FollowFlight() const;
    bool BelongsInFront() const;

    struct Part {
        Ref<DrawnComponent> renderer;
        int order = 0;   // as authored
    };

    Ref<ParticleSystem> particle;   // its duration is the effect's
    Vector3 placeOfParticle;        // as authored
    Ref<SoundSource> skillSeSource;
    bool isRepeat = false;          // until somebody ends it
    bool isCommon = false;          // its sound is everybody's
    eBattleSkillSeType seType{};
    List<Ref<RarityUpTextureChangeDataSet>> textureChangeParticles;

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
