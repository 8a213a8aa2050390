/*
 * Lays out a zoom as a list of moves on one clock and works out the view for a given moment from
 * it. The constructor fills the list in order of time, each move with its begin and its goal. At
 * replays it from the first view on and keeps nothing between calls.
 */
#include "modes/battle/effects/CameraZoom.h"

#include "battle/BattleManager.h"
#include "battle/unit/UnitCtrl.h"
#include "modes/battle/effects/UnitPlaces.h"

using enum eZoomTarget;

// The middle of those at whom the burst is aimed, and who are on the side that the zoom is for.
static Vector3 MiddleOfTargets(const UnitCtrl& unit, bool areOpponents)
{
    Vector3 sum;
    float count = 0;
    for (const Ref<UnitCtrl>& target : unit.Battle().BlackoutUnitTargetList)
        if ((target->IsOther != unit.IsOther) == areOpponents) {
            sum = sum + UnitPlaces::Center(*target);
            count++;
        }
    return count == 0 ? Vector3{} : sum * (1 / count);
}

static Vector3 PlaceOf(eZoomTarget target, const UnitCtrl& unit)
{
    Vector3 owner = UnitPlaces::Center(unit);
    if (target == OWNER)
        return owner;
    Vector3 targets = MiddleOfTargets(unit, target == ENEMY_TARGET || target == O_AND_ET);
    // The targets count as one point, however many they are: an owner at 0 and targets around 200
    // give 100.
    return target == O_AND_ET || target == O_AND_PT ? (owner + targets) * 0.5f : targets;
}

CameraZoom::CameraZoom(const ZoomEffect& effect, const UnitCtrl& unit, CameraView from, Vector3 middle, Vector2 reach)
    : from(from)
{
    float time = effect.StartDelay;
    auto move = [&](CustomEasing::eType easing, float duration, CameraView to) {
        moves.Add({easing, time, duration, to});
        time += duration;
    };
    auto lookAt = [&](const ZoomEffectPlual& step) {
        Vector3 ahead{unit.IsLeftDir() ? -step.OffsetX : step.OffsetX, -step.OffsetY, 0};
        Vector3 offset = PlaceOf(step.ZoomTarget, unit) + ahead * step.To - middle;
        if (effect.ConsiderScreenSize) {
            // Keeps the view inside the usual picture: at size 0.5 and a reach of 400 its middle
            // may move 200, and from size 1 on not at all.
            Vector2 room = reach * std::max(1 - step.To, 0.0f);
            offset = {std::clamp(offset.x, -room.x, room.x), std::clamp(offset.y, -room.y, room.y), 0};
        }
        move(step.StartEasingType, step.StartDuration, {step.To, offset});
        // The stay is no move of its own, only a gap before the next begin.
        time += step.Duration;
    };
    lookAt(effect);
    for (const ZoomEffectPlual& step : effect.ZoomEffectList)
        lookAt(step);
    move(effect.EndEasingType, effect.EndDuration, {});
}

CameraView CameraZoom::At(float time) const
{
    CameraView view = from;
    for (const Move& move : moves) {
        if (time < move.begin)
            break;
        // Each move starts from the view that the ones before it led to.
        float part = CustomEasing(move.easing, 0, 1, move.duration).GetCurVal(time - move.begin);
        view = {view.size + (move.to.size - view.size) * part, view.offset + (move.to.offset - view.offset) * part};
    }
    return view;
}
