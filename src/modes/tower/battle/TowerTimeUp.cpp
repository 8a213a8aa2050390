/*
 * Plays the scene of the run-out time over the halted battle, then calls the continuation it was
 * given. Show goes straight to that continuation unless the time ran out and this very battle is
 * on the screen. Otherwise Present sets the figures idling, rings the bell, starts one Strike for
 * each unit that stands, and continues after fixed waits. The routines run across many frames, so
 * they hold Refs and values of their own.
 */
#include "modes/tower/battle/TowerTimeUp.h"

#include "battle/BattleManager.h"
#include "battle/unit/UnitCtrl.h"
#include "data/TowerRecords.h"
#include "modes/battle/BattleEffects.h"
#include "modes/battle/LifeGauges.h"
#include "modes/battle/UnitUiCtrl.h"
#include "modes/battle/ViewBattle.h"
#include "modes/tower/TowerReport.h"
#include "player/InitSettingParameter.h"
#include "player/UserData.h"
#include "resource/EffectObject.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "sound/SoundManager.h"
#include "ui/screen/ViewManager.h"

static Ref<ViewBattle> ScreenOf(const BattleManager& battle)
{
    // The cast gives null when another kind of view is open, and a screen that shows a different
    // battle doesn't count either.
    Ref<ViewBattle> screen = dynamic_cast<ViewBattle*>(ViewManager::Instance()->CurrentView().Get());
    return screen && screen->Battle().Get() == &battle ? screen : nullptr;
}

// The battle stands still by now: its figures move by themselves.
static void StandIdle(UnitCtrl& unit)
{
    unit.GetCurrentSkeletonCtrl()->Resume();
    unit.GetCurrentSkeletonCtrl()->SetTimeScale(1);
    unit.GetCurrentSkeletonCtrl()->IsIndependentBattleSync = true;
    unit.SetSortOrderBack();
    // The dead stop here: the idle motion would put them on their feet again.
    if (unit.IsDead)
        return;
    unit.PlayAnime(UnitCtrl::Motion::IDLE, true);
    unit.SetEnableColor();
}

static Routine KeepGauges(Ref<UnitUiCtrl> panels)
{
    // The panels are updated by hand each frame, and the loop ends by itself once they are gone.
    while (panels) {
        panels->_Update();
        co_await NextFrame();
    }
}

// Who pays for it. When the battle is watched again, nobody does who was only summoned.
static List<Ref<UnitCtrl>> Standing(const BattleManager& battle)
{
    bool isReplay = battle.BattleCategory == eBattleCategory::TOWER_REPLAY;
    List<Ref<UnitCtrl>> standing = battle.UnitList;
    standing.RemoveAll([isReplay](const Ref<UnitCtrl>& unit) {
        return unit->IsDead || (isReplay && unit->IsSummonOrPhantom());
    });
    return standing;
}

static void Ring(const BattleManager& battle, Ref<SceneObject> field)
{
    constexpr float HEIGHT = 250;
    float sum = 0;
    List<Ref<UnitCtrl>> standing = Standing(battle);
    for (const Ref<UnitCtrl>& unit : standing)
        sum += unit->X();
    // The sound comes before the effect is created, so it is heard even if the effect can't be
    // had.
    SoundManager::Instance()->PlaySe(eSE::BTL_TOWER_TIMEUP);
    auto bell =
        ResourceManager::Instance()->InstantiateAndGetComponent<EffectObject>(eResourceId::FX_TOWER_TIME_UP, field);
    if (!bell)
        return;
    bell->sceneObject->ChangeChildObjectLayer(field->layer);
    bell->Init();
    // Units at -300, -100 and 100 put the bell at -300 / 3 = -100. With nobody standing it hangs
    // at 0, which also avoids a division by zero.
    float middle = standing.IsEmpty() ? 0 : sum / static_cast<float>(standing.Count());
    bell->Play(field->ToWorld().Point({middle, HEIGHT, 0}));
}

static Routine Strike(Ref<UnitCtrl> unit)
{
    const TowerSetting& setting = *UserData::Instance()->InitSettingParameter->TowerSetting;
    // Only the life is taken from the result; the energy on the field stays as it was.
    unit->Hp = TowerReport::AfterTimeUp({unit->Hp, unit->Energy()}, unit->MaxHp, setting).hp;
    unit->IsDead = unit->Hp == 0;
    unit->PlayAnime(unit->IsDead ? UnitCtrl::Motion::DIE : UnitCtrl::Motion::DAMEGE);
    // The unit may vanish while the routine waits, so it is tested again before each use.
    while (unit && unit->GetCurrentSkeletonCtrl()->IsPlayAnime())
        co_await NextFrame();
    if (unit && !unit->IsDead)
        unit->PlayAnime(UnitCtrl::Motion::IDLE, true);
}

static Routine Present(Ref<BattleManager> battle, Ref<ViewBattle> screen, Action<> onEnd)
{
    constexpr float BEFORE_BELL = 0.6f, BEFORE_STRIKE = 1, AFTER_STRIKE = 1.5f;
    for (const List<Ref<UnitCtrl>>* side : {&battle->EnemyList, &battle->UnitList})
        for (const Ref<UnitCtrl>& unit : *side)
            StandIdle(*unit);
    screen->sceneObject->GetComponentInChildren<LifeGauges>()->SetActive(false);
    Ref<BattleEffects> effects = screen->sceneObject->GetComponentInChildren<BattleEffects>();
    effects->TurnOffAllEffects();
    Ref<UnitUiCtrl> panels = screen->sceneObject->GetComponentInChildren<UnitUiCtrl>(true);
    panels->SetActive(true);
    panels->StartRoutine(KeepGauges(panels));
    co_await Seconds(BEFORE_BELL);
    Ring(*battle, effects->sceneObject);
    co_await Seconds(BEFORE_STRIKE);
    // Standing returns a list of its own, so a unit that dies from its Strike doesn't upset the
    // loop. The strikes run side by side, and nothing here waits for them.
    for (const Ref<UnitCtrl>& unit : Standing(*battle))
        battle->StartRoutine(Strike(unit));
    // The wait is fixed and not tied to the end of the motions: onEnd comes about 0.6 + 1 + 1.5 =
    // 3.1 seconds after the start.
    co_await Seconds(AFTER_STRIKE);
    panels->SetActive(false);
    onEnd();
}

void TowerTimeUp::Show(BattleManager& battle, Action<> onEnd)
{
    Ref<ViewBattle> screen = ScreenOf(battle);
    if (battle.BattleResult != eBattleResult::TIME_OVER || !screen)
        return onEnd();
    battle.StartRoutine(Present(&battle, screen, std::move(onEnd)));
}
