#include "battle/BaseBattleProcessor.h"
#include "battle/BattleManager.h"
#include "battle/unit/UnitCtrl.h"

#include <cmath>

constexpr float WIN_WALK_SPEED = 1600, REST_BEFORE_RESULT = 0.6f;

void BattleManager::finishBattle(eBattleResult result)
{
    if (BattleResult != eBattleResult::INVALID_VALUE)
        return;
    BattleResult = result;
    GamePause(false);   // time-up and stories leave it standing
    battleTimeScale.StopSlowEffect();
    battleTimeScale.SetSpeedupFlag(false);
    battleProcessor->FinishBattle();
}

void BattleManager::CallbackRequestFinishBattle() { StartRoutine(WaitAndStartUnitMove()); }

Routine BattleManager::WaitAndStartUnitMove()
{
    co_await Seconds(battleProcessor->GetWaitTimeWhenFinishBattle());
    if (BattleResult == eBattleResult::WIN)
        AppendCoroutine(WalkToResult(), ePauseType::SYSTEM, nullptr);
    else
        onEnd(BattleResult);
}

// The winners run to one row, each at a pace of its own. Who stands in front of the party comes to the right.
Routine BattleManager::WalkToResult()
{
    struct Walker {
        Ref<UnitCtrl> unit;
        Vector3 target;
        float pace;
    };
    List<Walker> walkers;
    for (const Ref<UnitCtrl>& unit : UnitCtrls)
        if (unit && !unit->IsDead)
            walkers.Add({unit, {0, BattleDefine::QUEST_WIN_POS_Y, 0}, random.Float(0.8f, 1.2f)});
    for (int i = 0; i < walkers.Count(); i++) {
        auto& [unit, target, pace] = walkers[i];
        target.x = BattleDefine::QUEST_WIN_OFFSET * (static_cast<float>(walkers.Count() - 1) / 2 - static_cast<float>(i));
        unit->SetLeftDirection(target.x < unit->X());
        unit->PlayAnime(UnitCtrl::Motion::RUN, true);
    }
    for (bool isAnybodyWalking = true; isAnybodyWalking; co_await NextFrame()) {
        isAnybodyWalking = false;
        for (auto& [unit, target, pace] : walkers) {
            Vector3 way = target - unit->transform().LocalPosition();
            float step = WIN_WALK_SPEED * BattleDefine::DELTA_TIME * pace;
            bool isPast = unit->IsLeftDir() ? way.x >= 0 : way.x <= 0;
            if (pace == 0)
                continue;
            if (isPast || std::abs(way.x) <= 0.1f) {
                unit->transform().SetLocalPosition(target);
                unit->PlayAnime(UnitCtrl::Motion::IDLE, true);
                pace = 0;
                continue;
            }
            isAnybodyWalking = true;
            float length = std::hypot(way.x, way.y);
            unit->transform().SetLocalPosition(unit->transform().LocalPosition() + way * std::min(step / length, 1.0f));
        }
    }
    for (float time = 0; time <= REST_BEFORE_RESULT; time += BattleDefine::DELTA_TIME)
        co_await NextFrame();
    onEnd(BattleResult);
}
