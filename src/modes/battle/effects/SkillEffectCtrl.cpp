/*
 * Places a skill's effect, keeps it with its unit or projectile, sorts its particles among the
 * units and ends it. ResetParameter must come before Appear, which builds on the original's
 * position and scale. After that _Update counts its time in battle steps and returns false when it
 * is over, while LateUpdate moves it and sorts it anew when a blackout changes its side. `flight`
 * and `track` are two ways to move; during a flight neither the clock nor the target's death ends
 * the effect. Once `timeToDie` is set, the next _Update switches the object off.
 */
#include "modes/battle/effects/SkillEffectCtrl.h"

#include "battle/BattleDefine.h"
#include "battle/action/Skill.h"
#include "battle/action/UnitActionController.h"
#include "battle/effect/SkillEffect.h"
#include "engine/audio/SoundSource.h"
#include "engine/particle/ParticleSystem.h"
#include "engine/ui/tween/UITweener.h"
#include "modes/battle/effects/UnitPlaces.h"
#include "modes/battle/voices/UnitSounds.h"
#include "rules/UnitSkin.h"
#include "sound/SoundManager.h"

using namespace BattleDefine;

constexpr int MAX_SORTING_ORDER = 5000, SORT_ORDER_BOUNDARY = 1000;   // from there on above everybody

FIELDS(SkillEffectCtrl, Optional(particle), Optional(TweenerList), Optional(skillSeSource), Optional(isRepeat),
       Optional(isCommon), Optional(seType), Optional(textureChangeParticles))
FIELDS(RarityUpTextureChangeDataSet, TextureAndSkinIdList)
FIELDS(RarityUpTextureChangeDataSet::TextureAndSkinId, Texture, SkinId)

void RarityUpTextureChangeDataSet::SetSkin(int skinId) const
{
    // The first entry is set in any case and stands unless a later one matches. With entries for
    // 1, 3 and 6, skin 3 gets the texture of 1 and then its own; skin 4 keeps that of 1.
    for (const TextureAndSkinId& look : TextureAndSkinIdList)
        if (look.SkinId == skinId || &look == &TextureAndSkinIdList[0])
            sceneObject->GetComponent<ParticleSystem>()->SetSpriteName(look.Texture);
}

void SkillEffectCtrl::ResetParameter(const SceneObject& original)
{
    // Read before the first sorting: later, Sort has overwritten the orders, and BeginFlight may
    // have moved the particle.
    if (parts.IsEmpty()) {
        for (const Ref<ParticleSystem>& system : sceneObject->GetComponentsInChildren<ParticleSystem>())
            parts.Add({system, std::min(system->SortingOrder(), MAX_SORTING_ORDER)});
        if (particle)
            placeOfParticle = particle->sceneObject->LocalPosition();
    } else if (particle) {
        particle->sceneObject->SetLocalPosition(placeOfParticle);
    }
    timeToDie = isPause = isFront = isFading = false;
    isPlaying = true;
    clock = 0;
    SortTarget = Owner = Target = source = fireTarget = nullptr;
    OnEffectEnd = nullptr;
    track = {};
    origin = {};
    flight = nullptr;
    sceneObject->SetLocalPosition(original.LocalPosition());
    sceneObject->SetLocalScale(original.LocalScale());
    sceneObject->SetLocalRotation(original.LocalRotation());
    if (skillSeSource)
        skillSeSource->Pause(false);   // it may have ended in a pause
    StartParticles();
}

void SkillEffectCtrl::StartParticles()
{
    for (const Ref<UITweener>& tween : TweenerList) {
        tween->ResetToBeginning();
        tween->PlayForward();
    }
    if (particle) {
        particle->Simulate(0);
        particle->Play();
    }
}

void SkillEffectCtrl::SetVisible(bool value)
{
    if (timeToDie || sceneObject->IsActiveSelf() == value)
        return;
    SetActive(value);
    if (value)
        StartParticles();
}

static const char* BoneOf(const NormalSkillEffect& effect)
{
    switch (effect.TargetBone) {
    case eTargetBone::HEAD:
        return "State";
    case eTargetBone::CENTER:
        return "Center";
    case eTargetBone::ANY_BONE:
        return effect.TargetBoneName.c_str();
    default:
        return "";
    }
}

static Vector3 FixedCenter(const UnitCtrl& unit) { return UnitPlaces::Feet(unit) + unit.FixedCenterPos(); }

static Vector3 AnchorOf(const NormalSkillEffect& effect, const UnitCtrl& target)
{
    return effect.TargetBone == eTargetBone::FIXED_CENETER ? FixedCenter(target)
                                                           : UnitPlaces::BoneOf(target, BoneOf(effect));
}

void SkillEffectCtrl::Appear(const SkillEffect& made)
{
    const NormalSkillEffect& effect = made.effect;
    isLeftDir = made.owner.LooksLeft();
    origin = {made.skill.Get(), effect.TargetMotionIndex == 1, effect.IsReaction ? effect.PrefabFor(isLeftDir) : ""};
    source = &made.owner;
    fireTarget = made.fireTarget;
    // Set for skills with a blackout; BelongsInFront then goes by the user of the skill, otherwise
    // by the target.
    Owner = made.skill->BlackOutTime > 0 ? &made.owner : nullptr;
    for (const Ref<RarityUpTextureChangeDataSet>& part : textureChangeParticles)
        part->SetSkin(UnitUtility::GetSkinId(made.owner.PrefabId, made.owner.SkinRarity));
    // _Update ends the effect when Target is dead, so it stays null for effects that may outlive
    // their target.
    if (effect.DestroyOnEnemyDead)
        Target = &made.target;
    // Must come before the target's place is added, or that would be mirrored as well: an offset
    // of (40, 10) becomes (-40, 10).
    if (isLeftDir && effect.PrefabLeft.empty()) {
        constexpr Vector3 MIRRORED{-1, 1, 1};
        sceneObject->SetLocalScale(sceneObject->LocalScale() * MIRRORED);
        sceneObject->SetLocalPosition(sceneObject->LocalPosition() * MIRRORED);
    }
    SetPossitionAppearanceType(effect, made.target);
    flight = made.flight;
    if (flight) {
        BeginFlight(effect, made.target);
    } else if (made.place) {
        // Otherwise LateUpdate would pull it back to the unit.
        track = {};
        sceneObject->SetLocalPosition(*made.place);
    } else if (effect.EffectBehavior == eEffectBehavior::WORLD_POS_CENTER) {
        using enum eTrackDimension;
        Vector3 there = sceneObject->LocalPosition();
        // A tracked axis keeps the target's place, another goes to 0: Y gives (0, there.y), X
        // gives (there.x, 0), NONE gives (0, 0).
        bool isAcross = effect.TrackDimension == Y || effect.TrackDimension == NONE,
             isAlong = effect.TrackDimension == X || effect.TrackDimension == NONE;
        sceneObject->SetLocalPosition({isAcross ? 0 : there.x, isAlong ? 0 : there.y, 0});
    }
    if (particle && made.startTime > 0) {
        particle->Simulate(made.startTime);
        particle->Play();
    }
}

void SkillEffectCtrl::SetPossitionAppearanceType(const NormalSkillEffect& effect, UnitCtrl& target)
{
    SortTarget = &target;
    sceneObject->SetLocalPosition(sceneObject->LocalPosition() + AnchorOf(effect, target));
    bool isShot =
        effect.EffectBehavior == eEffectBehavior::FIREARM || effect.EffectBehavior == eEffectBehavior::SERIES_FIREARM;
    bool isBound = effect.TargetBone == eTargetBone::ANY_BONE;
    // A named bone is followed on both axes, whatever the effect says of its tracking; a shot
    // isn't tracked, since its flight moves it.
    eTrackDimension along = isBound ? eTrackDimension::XY : effect.TrackDimension;
    if (isShot || (effect.TrackType == eTrackType::NONE && !isBound) || along == eTrackDimension::NONE)
        return;
    // The offset is taken after the anchor has been added, and used when no bone is named. With
    // the feet at x 200 and the effect at 210 it is 10, so the effect goes to 310 when the unit is
    // at 300.
    track = {.unit = &target,
             .bone = isBound || effect.TrackType == eTrackType::BONE ? BoneOf(effect) : "",
             .offset = sceneObject->LocalPosition() - UnitPlaces::Feet(target),
             .x = along != eTrackDimension::Y,
             .y = along != eTrackDimension::X,
             .rotation = effect.TrackRotation && along == eTrackDimension::XY};
}

void SkillEffectCtrl::Follow(UnitCtrl& unit, const std::string& bone)
{
    track = {};
    track.unit = &unit;
    track.bone = bone;
    track.offset = bone.empty() ? sceneObject->LocalPosition() - UnitPlaces::Feet(unit) : Vector3{};
}

// It begins at the middle of the body, which stands still; what is seen of it, at the bone.
void SkillEffectCtrl::BeginFlight(const NormalSkillEffect& effect, const UnitCtrl& target)
{
    bool isAtFeet = effect.TargetBone == eTargetBone::BOTTOM && effect.EffectBehavior == eEffectBehavior::FIREARM;
    if (particle && !isAtFeet) {
        // The particle lies inside the scaled effect, so a distance in the field is divided by the
        // scale: 20 becomes 10 at a scale of 2, and -20 at -1, which the mirroring turns back.
        // Neither scale may be 0.
        Vector3 beside = AnchorOf(effect, target) - FixedCenter(target), scale = sceneObject->LocalScale();
        particle->sceneObject->SetLocalPosition(placeOfParticle + Vector3{beside.x / scale.x, beside.y / scale.y, 0});
    }
    // At once, so that it isn't seen at the target before the first LateUpdate.
    FollowFlight();
}

// What flies straight at its goal points there.
void SkillEffectCtrl::FollowFlight() const
{
    sceneObject->SetLocalPosition(flight->Position());
    // A picture that looks left is turned from the left: a speed of (-300, 0) gives 0 degrees,
    // where 180 would put it upside down.
    Vector3 ahead = flight->Speed() * (isLeftDir ? -1.0f : 1.0f);
    if (flight->MoveType() == eMoveTypes::LINEAR)
        sceneObject->SetLocalRotation(Quaternion::Euler({0, 0, std::atan2(ahead.y, ahead.x) * DEGREES_PER_RADIAN}));
    else if (flight->MoveType() == eMoveTypes::PARABORIC_ROTATE && particle)
        particle->sceneObject->SetLocalRotation(Quaternion::Euler({0, 0, flight->Tilt()}));
}

// With the figure, which has moved by then
void SkillEffectCtrl::LateUpdate()
{
    if (timeToDie)
        return;
    if (flight)
        FollowFlight();
    if (BelongsInFront() != isFront)
        UpdateSortOrder();
    if (!track.unit)
        return;
    UnitCtrl& unit = *track.unit;
    Vector3 there = track.bone.empty() ? UnitPlaces::Feet(unit) + track.offset : UnitPlaces::BoneOf(unit, track.bone);
    Vector3 here = sceneObject->LocalPosition();
    sceneObject->SetLocalPosition({track.x ? there.x : here.x, track.y ? there.y : here.y, here.z});
    // A bone that isn't found leaves the rotation as it is; for a unit that looks left the angle
    // changes its sign.
    if (const Bone* bone = track.rotation ? unit.GetCurrentSkeletonCtrl()->GetSkeleton().FindBone(track.bone) : nullptr)
        sceneObject->SetLocalRotation(Quaternion::Euler({0, 0, bone->WorldRotation() * (unit.IsLeftDir() ? -1 : 1)}));
}

int SkillEffectCtrl::UnitOrder() const { return SortTarget ? GetUnitSortOrder(*SortTarget) : 0; }

int SkillEffectCtrl::GroundOrder() const { return EFFECT_BACK_SORT_ORDER; }

// What somebody does in a blackout is seen, also at those who stand in the dark.
bool SkillEffectCtrl::BelongsInFront() const
{
    const Ref<UnitCtrl>& unit = Owner ? Owner : SortTarget;
    return unit ? unit->IsFront : isFront;
}

void SkillEffectCtrl::UpdateSortOrder() { BelongsInFront() ? SetSortOrderFront() : SetSortOrderBack(); }

void SkillEffectCtrl::Sort(int back, int front, int top, bool isZeroInFront)
{
    int blackout = isFront ? BLACK_OUT_SORT_ORDER : 0;
    for (const Part& part : parts) {
        // Four layers by the order that the particle came with: below -1000 the ground, up to 0
        // behind the unit, 1 to 999 before it, from 1000 on above everybody. With isZeroInFront, 0
        // itself is before it.
        int order = part.order < -SORT_ORDER_BOUNDARY      ? GroundOrder()
                    : part.order < (isZeroInFront ? 0 : 1) ? back
                    : part.order < SORT_ORDER_BOUNDARY     ? front
                                                           : top;
        part.renderer->SetSortingOrder(order + blackout);
    }
}

void SkillEffectCtrl::SetSortOrder(bool isInFront)
{
    // Before Sort, which reads it for the blackout.
    isFront = isInFront;
    Sort(UnitOrder() - BESIDE_UNIT, UnitOrder() + BESIDE_UNIT, EFFECT_FRONT_SORT_ORDER);
}

void SkillEffectCtrl::SetSortOrderHit(int offset)
{
    Sort(UnitOrder() - BESIDE_UNIT, EFFECT_FRONT_SORT_ORDER + offset, EFFECT_FRONT_SORT_ORDER, true);
}

void SkillEffectCtrl::FadeOut()
{
    if (particle)
        particle->Stop();
    isFading = true;
    // From zero again, so the fading has the particle's whole duration; isRepeat no longer holds
    // the effect.
    clock = 0;
}

bool SkillEffectCtrl::_Update()
{
    bool isOver = flight && flight->IsOver();
    if (!isPause && !flight) {
        clock += DELTA_TIME;
        bool hasEnd = !isRepeat || isFading;
        // Without a particle the length is 0, so an effect that doesn't repeat is over in its
        // first step.
        isOver = (Target && Target->IsDead) || (hasEnd && clock >= (particle ? particle->duration : 0));
    }
    // OnEffectEnd hears of an end found here; when timeToDie was set before, this is passed over.
    if (isOver && !timeToDie) {
        OnEffectEnd(this);
        timeToDie = true;
    }
    if (!timeToDie)
        return true;
    if (skillSeSource)
        skillSeSource->Stop();
    isPlaying = false;
    SetActive(false);
    return false;
}

// "fxsk_0047_CUT_abc_l(Clone)" sounds as "abc".
static std::string CueOf(std::string name)
{
    constexpr size_t LENGTH_OF_PREFIX = 14;
    if (name.find("fxsk_") != name.npos)
        name.erase(0, LENGTH_OF_PREFIX);
    // Without a bracket find_last_of gives npos, the largest size_t, so the name keeps its length.
    // The bracket goes first, or "_l" wouldn't be at the end.
    name.resize(std::min(name.find_last_of('('), name.size()));
    if (name.ends_with("_l") || name.ends_with("_r"))
        name.resize(name.size() - 2);
    return name;
}

void SkillEffectCtrl::PlaySe(int soundUnitId, bool isEnemySide)
{
    if (!skillSeSource)
        return;
    skillSeSource->SetSelectorLabel("Side", isEnemySide ? "EnemySide" : "FriendSide");
    if (seType == eBattleSkillSeType::ARROW)
        SoundManager::Instance()->PlaySeByOuterSource(skillSeSource, eSE::BTL_FIREARM_ARROW_1);
    else
        PlayCue(isCommon ? SoundManager::SE_BATTLE_CUESHEET : UnitSounds::ConvertToSkillCueSheetName(soundUnitId),
                CueOf(sceneObject->name));
}

void SkillEffectCtrl::PlayCue(const std::string& cueSheet, const std::string& cue) const
{
    SoundManager::Instance()->PlaySeByOuterSource(skillSeSource, false, cueSheet, cue);
}

void SkillEffectCtrl::Pause()
{
    if (particle)
        particle->Pause();
    if (skillSeSource)
        skillSeSource->Pause(true);
    for (const Ref<UITweener>& tween : TweenerList)
        tween->SetEnabled(false);
    // Holds the clock in _Update; whether a flight is over is still asked.
    isPause = true;
}

void SkillEffectCtrl::Resume()
{
    // One that had ended before the pause isn't started again, nor one that is hidden.
    if (particle && particle->IsPaused() && sceneObject->IsActive())
        particle->Play();
    if (skillSeSource)
        skillSeSource->Pause(false);
    for (const Ref<UITweener>& tween : TweenerList)
        tween->SetEnabled(true);
    isPause = false;
}
