/*
 * Runs a treasure box from its drop until it is counted. ChangeTreasureType dresses it and starts
 * the drop, in which it stays until StartMove or Open is called; IsMotionFinished tells when the
 * drop has been seen long enough. _Update then carries on the flight or the opening, calls the
 * callback once at its end and lets the box die.
 */
#include "modes/battle/effects/TreasureEffectController.h"

#include "battle/BattleDefine.h"
#include "engine/animator/Animator.h"
#include "engine/scene/World.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UISprite.h"
#include "sound/SoundManager.h"

FIELDS_ON(SkillEffectCtrl, TreasureEffectController, animator, sprite, rays)

struct BoxLook {
    const char* sprite;
    eSE sound;
    Color light;
};

// By their types
static constexpr BoxLook LOOKS[] = {
    {"treasure_1", eSE::BTL_NORMAL_BOX_01, {}},
    {"treasure_1", eSE::BTL_NORMAL_BOX_01, {}},
    {"treasure_2", eSE::BTL_BRONZE_BOX_01, {}},
    {"treasure_3", eSE::BTL_SILVER_BOX_01, {}},
    {"treasure_4", eSE::BTL_GOLD_BOX_01, {}},
    {"treasure_5", eSE::BTL_SILVER_BOX_02, {0.75f, 0.92f, 1, 1}},
    {"treasure_6", eSE::BTL_GOLD_BOX_02, {1, 0.85f, 0.4f, 1}},
};

void TreasureEffectController::ChangeTreasureType(eBattleTreasureBoxType newType, int index, bool isFoughtFor)
{
    type = newType;
    isPrize = isFoughtFor;
    // The type is the index into the table; one outside it gets the nearest end.
    const BoxLook& look = LOOKS[std::clamp(static_cast<int>(type), 0, static_cast<int>(std::size(LOOKS)) - 1)];
    sprite->SetSpriteName(look.sprite);
    rays->SetColor(look.light);
    GetComponent<UIPanel>()->SetSortingOrder(BattleDefine::EFFECT_FRONT_SORT_ORDER + index);
    SoundManager::Instance()->PlaySe(look.sound);
    float size = isPrize ? SIZE_OF_PRIZES : 1;
    // Multiplies the scale it finds, so a second call on the same prize would give 1.4 * 1.4 =
    // 1.96.
    sceneObject->SetLocalScale(sceneObject->LocalScale() * size);
    state = State::DROP;
    Play(IsRare(type) ? "Spin" : "Drop");
}

float TreasureEffectController::Pace() const
{
    // Undoes the battle's speed: at a timeScale of 2 the pace is 0.5. The lower bound keeps a
    // scale of 0 from dividing by zero and gives 100.
    return isPrize ? 1 / std::max(World::Current().timeScale, 0.01f) : 1;
}

void TreasureEffectController::Play(const char* animation)
{
    time = 0;
    animator->speed = Pace();
    animator->Play(animation, 0, 0);
}

bool TreasureEffectController::IsMotionFinished() const
{
    constexpr float DROP_TIME = 0.6f, SPIN_TIME = 0.9f, ADMIRED = 0.5f;
    // A common box takes 0.6, a rare prize 0.9 + 0.5 = 1.4. Open sets the time back to 0, so ask
    // before it.
    return time >= (IsRare(type) ? SPIN_TIME : DROP_TIME) + (isPrize ? ADMIRED : 0);
}

void TreasureEffectController::StartMove(Vector3 newTarget, Action<> callback)
{
    constexpr float FIRST_SPEED = 270;
    state = State::FLIGHT;
    target = newTarget;
    onCounted = std::move(callback);
    Vector3 way = target - sceneObject->LocalPosition();
    // The lower bound avoids a division by zero when the box is already at its target.
    direction = way * (1 / std::max(way.Length(), 1.0f));
    speed = FIRST_SPEED;
}

void TreasureEffectController::Open(Action<> callback)
{
    state = State::OPENING;
    onCounted = std::move(callback);
    Play("Out");
}

bool TreasureEffectController::Fly()
{
    constexpr float ACCELERATION = 162;   // the second for each step
    // The speed grows before the step, so the first one is made at 270 + 162 = 432.
    speed += ACCELERATION;
    float step = speed * BattleDefine::DELTA_TIME;
    Vector3 way = target - sceneObject->LocalPosition();
    // The last step lands exactly on the target instead of passing it. The length was taken before
    // the move, so the result is false in that very step.
    sceneObject->SetLocalPosition(way.Length() > step ? sceneObject->LocalPosition() + direction * step : target);
    return way.Length() > step;
}

bool TreasureEffectController::_Update()
{
    constexpr float OUT_TIME = 0.4f;
    // Comes before the pause and the callback: a box told to die from elsewhere is never counted,
    // and a counted one is not counted again.
    if (timeToDie)
        return SkillEffectCtrl::_Update();
    if (isPause)
        return true;
    time += BattleDefine::DELTA_TIME * Pace();
    // A dropped box waits here without limit. Flight ends by its way, opening by its time.
    if (state == State::DROP || (state == State::FLIGHT ? Fly() : time < OUT_TIME))
        return true;
    onCounted();
    SetTimeToDie();
    return SkillEffectCtrl::_Update();
}

void TreasureEffectController::Pause()
{
    SkillEffectCtrl::Pause();
    animator->speed = 0;
}

void TreasureEffectController::Resume()
{
    SkillEffectCtrl::Resume();
    animator->speed = Pace();
}
