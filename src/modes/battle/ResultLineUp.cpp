/*
 * Takes the units out of the field when a battle is over and moves them to their places on the
 * result screen. Form() sets up the row of the winners; FormBoss() brings forward a boss who still
 * lives and fades out everybody else. Both work out where the play camera shows a unit, in the
 * coordinates of its parent, and let the movement begin there once the unit is on the layer of the
 * user interface. The movements are routines started on the units, which go on over several frames
 * after the functions have returned.
 */
#include "modes/battle/ResultLineUp.h"

#include "battle/BaseBattleProcessor.h"
#include "battle/BattleManager.h"
#include "battle/unit/UnitCtrl.h"
#include "core/util/CustomEasing.h"
#include "engine/scene/World.h"
#include "modes/battle/BattleCameraEffect.h"
#include "ui/screen/LayerDefine.h"
#include "ui/screen/ViewManager.h"

// Names the exceptions, so a new category gets a line-up unless it is added here. IsOfBoss() works
// the other way round: there a new category has to be named to count.
bool ResultLineUp::IsFor(eBattleCategory category)
{
    using enum eBattleCategory;
    return category != STORY && category != TUTORIAL && category != ARENA_REPLAY && category != GRAND_ARENA &&
           category != GRAND_ARENA_REPLAY && category != TOWER_EX && category != COOP;
}

// The camera has the scenery rise and sink with them.
constexpr float FEET_IN_QUESTS = -140, PART_OF_HEIGHT = 0.6f;

float ResultLineUp::FeetOf(const BattleManager& battle)
{
    constexpr float IN_QUESTS = 4935;
    // A value of 4935 gives the usual -140. At 5035 the feet stand 60 higher, at -80.
    return FEET_IN_QUESTS + (battle.Processor().getZoomPosY() - IN_QUESTS) * PART_OF_HEIGHT;
}

// Wider screens leave more room between them.
float ResultLineUp::PlaceOf(int index, int count)
{
    constexpr float DISTANCE = 232.0f / 1280;
    // The row is centred on 0. On a width of 1280 five units stand at -464, -232, 0, 232 and 464,
    // four at -348, -116, 116 and 348, and a single one at 0. The division is done in floats, or
    // an even count would lose its half step.
    return DISTANCE * ViewManager::Instance()->ActiveScreenWidthInUIRoot() *
           (static_cast<float>(index) - static_cast<float>(count - 1) / 2);
}

// A replay only shows who was left.
List<Ref<UnitCtrl>> ResultLineUp::Row(const BattleManager& battle)
{
    List<Ref<UnitCtrl>> row = battle.UnitCtrls;
    // Empty entries have to go before the sort, which asks each unit for its X(). Outside replays
    // the dead keep their place in the row.
    row.RemoveAll([&](const Ref<UnitCtrl>& unit) { return !unit || (unit->IsDead && IsReplay(battle.BattleCategory)); });
    row.Sort([](const Ref<UnitCtrl>& a, const Ref<UnitCtrl>& b) { return a->X() < b->X(); });
    return row;
}

// Where more is told below them, they are a little smaller.
static float SizeFor(eBattleCategory category)
{
    // Without plates the size is 0.67 / 0.875, about 0.77.
    constexpr float USUAL = 0.67f, WITHOUT_PLATES = USUAL / 0.875f;
    using enum eBattleCategory;
    return category == QUEST || category == TRAINING || category == RIZUZUZ_BATTLE ? USUAL : WITHOUT_PLATES;
}

// The parameters are taken by value because the routine outlives the call that started it;
// references to the caller's locals would be dead after the first wait.
static Routine Approach(Ref<UnitCtrl> unit, Vector3 from, Vector3 to, float fromSize, float toSize)
{
    constexpr float ZOOM_SPAN = 0.3f;
    CustomEasing way(CustomEasing::eType::outQuad, 0, 1, ZOOM_SPAN);
    // The unit can disappear during a wait, so it is looked at again before each step. Place and
    // size follow the same curve and arrive together.
    while (unit && way.IsMoving()) {
        float part = way.GetCurVal(World::Current().DeltaTime());
        unit->transform().SetLocalPosition(Lerp(from, to, part));
        unit->sceneObject->SetLocalScale(Vector3{1, 1, 1} * Lerp(fromSize, toSize, part));
        co_await NextFrame();
    }
}

// From where the play camera shows them, so that nobody sees them change over to the user interface.
void ResultLineUp::Form(const BattleManager& battle, const BattleCameraEffect& playCamera)
{
    List<Ref<UnitCtrl>> row = Row(battle);
    for (int i = 0; i < row.Count(); i++) {
        UnitCtrl& unit = *row[i];
        Matrix4 toField = unit.sceneObject->Parent()->ToLocal();
        auto seen = [&](Vector3 place) { return toField.Point(playCamera.OnScreen(place)); };
        // The place in the field, as the camera shows it, turned into coordinates of the parent.
        // Without this the unit would leap when the layer changes.
        Vector3 place = unit.transform().LocalPosition(), from = seen(place);
        unit.SetSortOrderFront();
        unit.sceneObject->ChangeChildObjectLayer(LayerDefine::LAYER_UI);
        // The first size is measured: how far one step to the right in the field reaches on the
        // screen. If the unit is seen at 50 and a place one further at 50.8, it starts at a scale
        // of 0.8.
        unit.StartRoutine(Approach(&unit, from, {PlaceOf(i, row.Count()), FeetOf(battle), 0},
                                   seen(place + Vector3{1, 0, 0}).x - from.x, SizeFor(battle.BattleCategory)));
    }
}

bool ResultLineUp::IsOfBoss(eBattleCategory category)
{
    using enum eBattleCategory;
    return category == CLAN_BATTLE || category == RIZUZUZ_BOSS_BATTLE || category == RIZUZUZ_SPECIAL_BATTLE ||
           category == GLOBAL_RAID;
}

static Routine FadeOut(Ref<UnitCtrl> unit)
{
    constexpr float BOSS_TIME_UP_UNIT_FADEOUT_TIME = 0.5f;
    // Starts from the present alpha, so a unit that is already half transparent doesn't flash up:
    // from 0.5 it is at 0.25 after a quarter of a second.
    float alpha = unit->GetCurrentSkeletonCtrl()->CurColor().a;
    for (float time = 0; unit && time < BOSS_TIME_UP_UNIT_FADEOUT_TIME; time += World::Current().DeltaTime()) {
        unit->SetAlpha(alpha * (1 - time / BOSS_TIME_UP_UNIT_FADEOUT_TIME));
        co_await NextFrame();
    }
    // The loop ends before alpha is set to exactly 0, so switching the unit off removes the last
    // trace.
    if (unit)
        unit->SetActive(false);
}

static Routine Triumph(Ref<UnitCtrl> boss, BaseBattleProcessor::ResultMotions motions)
{
    boss->PlayAnime(motions.first);
    // The second motion repeats, so it may begin only when the first has ended. The boss can be
    // gone after any of these waits.
    while (boss && boss->GetCurrentSkeletonCtrl()->IsPlayAnime())
        co_await NextFrame();
    if (boss)
        boss->PlayAnime(motions.loop, true);
}

// When the time is up the battle stands still: his figure moves by itself.
void ResultLineUp::FormBoss(BattleManager& battle, const BattleCameraEffect& playCamera)
{
    constexpr float BESIDE_PLATES = 300, NEARER = 1.1f;
    // The processor's value counts downwards: 100 puts the feet at -200, and -100 at -80.
    float feet = FEET_IN_QUESTS - static_cast<float>(battle.Processor().GetResultBossPositionY()) * PART_OF_HEIGHT;
    for (const List<Ref<UnitCtrl>>* side : {&battle.UnitList, &battle.EnemyList})
        for (const Ref<UnitCtrl>& unit : *side) {
            // Both sides are gone through. Whoever is no boss, is dead, or is a summon or phantom
            // fades out and takes no part in what follows.
            if (!unit->IsBoss || unit->IsDead || unit->IsSummonOrPhantom()) {
                unit->StartRoutine(FadeOut(unit));
                continue;
            }
            BattleSkeletonController& figure = *unit->GetCurrentSkeletonCtrl();
            figure.Resume();
            figure.SetTimeScale(1);
            figure.IsIndependentBattleSync = true;
            unit->SetEnableColor();
            unit->SetLeftDirection(true);
            Matrix4 toField = unit->sceneObject->Parent()->ToLocal();
            auto seen = [&](Vector3 place) { return toField.Point(playCamera.OnScreen(place)); };
            Vector3 place = unit->transform().LocalPosition(), from = seen(place);
            float size = seen(place + Vector3{1, 0, 0}).x - from.x;
            unit->SetSortOrderFront();
            unit->sceneObject->ChangeChildObjectLayer(LayerDefine::LAYER_UI);
            // Keeps the size he had on the screen and adds a tenth: 0.8 grows to 0.88. The routine
            // below runs at the same time, one moving the unit and the other changing its motions.
            unit->StartRoutine(Approach(unit, from, {BESIDE_PLATES, feet, 0}, size, size * NEARER));
            unit->StartRoutine(Triumph(unit, battle.Processor().GetResultAnimeId(*unit)));
        }
}
