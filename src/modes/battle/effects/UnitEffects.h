// What a unit of a battle has of its own to be seen: effects at set times of its motions, and how the numbers above it pile
// up. Its template sets the first; their originals lie below it, switched off:
//
//     .UnitEffects dieEffects=puff
//     puff template=effects/fx_fallen active=false
//         .PrefabWithTime Time=0.2 TargetBoneName=Center
#pragma once

#include "battle/eStateIconType.h"
#include "battle/unit/eAbnormalState.h"
#include "engine/scene/Component.h"

#include <variant>

class SkillEffectCtrl;
class UnitCtrl;

class PrefabWithTime final : public Component {
public:
    float Time = 0;                // from the start of the motion
    std::string TargetBoneName;    // which it follows; without one its feet
    Ref<SceneObject> PrefabLeft;   // in its place, for a unit that looks to the left
    int SummonSkillIndex = 0;      // which skill's summon it belongs to; 0 is the union burst

    void Fields(FieldList& list) override;
};

// How often something has come in quick succession.
class Succession {
public:
    explicit Succession(double longestPause) : longestPause(longestPause) {}
    int Next(double now);   // 0 for the first
    void Restart() { last = -1; }

private:
    double longestPause, last = -1;
    int count = 0;
};

class UnitEffects final : public Component {
public:
    static UnitEffects& Of(UnitCtrl& unit);

    using Effects = List<Ref<PrefabWithTime>>;
    Effects idleEffects, damageEffects, dieEffects, gameStartEffects;
    Effects auraEffects;     // from its appearance until it falls
    Effects SummonEffects;   // when it is called
    bool DisableFlash = false;   // when it is hit

    float centerHeight = -1;   // of its body as it stands, above its feet
    static constexpr double COMBO_DAMAGE_INTERVAL = 0.45, SORT_OFFSET_RESET_TIME = 0.6;
    Succession hits{COMBO_DAMAGE_INTERVAL}, heals{COMBO_DAMAGE_INTERVAL}, energies{COMBO_DAMAGE_INTERVAL};
    Succession orders{SORT_OFFSET_RESET_TIME};
    double lastHealEffect = -1;

    // That last as long as it stands idle, runs, lives, or has a state or a mark
    List<Ref<SkillEffectCtrl>> idle, auras;
    Ref<SkillEffectCtrl> runSmoke;
    struct StateEffect {
        using Cause = std::variant<eAbnormalStateCategory, eStateIconType>;
        Cause cause;
        Ref<SkillEffectCtrl> effect;
    };
    List<StateEffect> states;
    void SetVisible(bool value);   // auras and states, which go when its figure is hidden

    // What a union burst has done to it so far
    struct {
        int64_t damage = 0;
        int hits = 0;
        bool isMagic = false;
    } burst;

    void Fields(FieldList& list) override;
};
