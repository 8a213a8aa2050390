// A treasure box: it pops out of a fallen enemy, and is counted in the header. Usually it flies there; where boxes are what
// is fought for, it opens before the player's eyes.
#pragma once

#include "battle/eBattleTreasureBoxType.h"
#include "modes/battle/effects/SkillEffectCtrl.h"

class Animator;
class UISprite;

class TreasureEffectController final : public SkillEffectCtrl {
public:
    static bool IsRare(eBattleTreasureBoxType type) { return type >= eBattleTreasureBoxType::SpinSilver; }

    static constexpr float SIZE_OF_PRIZES = 1.4f;

    // The later ones lie before the others. What is fought for is larger, and keeps its pace however fast the battle runs.
    void ChangeTreasureType(eBattleTreasureBoxType type, int index, bool isPrize);
    void StartMove(Vector3 target, Action<> onArrival);
    void Open(Action<> onOpened);
    bool IsMotionFinished() const;

    bool _Update() override;   // lives until it has been counted
    void Pause() override;
    void Resume() override;
    void Fields(FieldList& list) override;

private:
    float Pace() const;
    void Play(const char* state);
    bool Fly();

    Ref<Animator> animator;
    Ref<UISprite> sprite, rays;

    eBattleTreasureBoxType type{};
    bool isPrize = false;
    float time = 0;   // since its present motion has begun
    enum class State { DROP, FLIGHT, OPENING } state{};
    Vector3 target, direction;
    float speed = 0;
    Action<> onCounted;
};
