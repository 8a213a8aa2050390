/*
 * Turns a total into digit sprites and decides how a new one arrives: at once, with a flash of the
 * changed digits, or after a star's flight. The quick ways run through SetDamage, which raises
 * quickChanges; playLargeUBEffect waits first and compares that counter before it writes
 * currentDamage, so a late star can't bring back an older total. Stars and flashes come from
 * particlePool, where InUse tells which may be taken again.
 */
#include "modes/battle/boss/PartsBossTotalDamage.h"

#include "battle/action/ActionParameterOnPrefab.h"
#include "core/util/Random.h"
#include "engine/particle/ParticleSystem.h"
#include "engine/scene/World.h"
#include "engine/ui/UISprite.h"
#include "modes/battle/BattleCameraEffect.h"
#include "modes/battle/boss/PartsBossTotalDamageNumAnimation.h"
#include "modes/battle/effects/UnitPlaces.h"
#include "modes/clan_battle/ClanBattleTempData.h"

constexpr int TOTAL_DAMAGE_ICON_MIN_SIZE = 100;
constexpr float NUM_LABEL_DEFAULT_POS_X = -494, NUM_LABEL_INTERVAL_X = -12;   // half a digit
constexpr float COMBO_WAIT_TIME = 0.5f, PATH_WAIT_TIME = 0.3f, PATH_MOVE_TIME = 0.3f;
constexpr float LARGE_NUM_SHOW_TIME = 0.2f, LARGE_SHOW_TIME = 0.3f, LARGE_WAIT_TIME = 0.5f;
constexpr Vector3 PATH_MOVE_GOAL_POS{-480, 296, 0};

FIELDS(PartsBossTotalDamage, numSpritesNormal, numSpritesEffect1, numSpritesEffect2, numAnimation, comboParticle, pathParticle,
       largeParticle, ParticleParent, rehearsalObject, totalDamageIcon, Optional(playCamera))

void PartsBossTotalDamage::Init(int64_t damage, bool isClanBattle)
{
    auto clanBattle = ClanBattleTempData::Instance();
    if (isClanBattle && clanBattle && clanBattle->IsRehearsal) {
        rehearsalObject->SetActive(true);
        totalDamageIcon->SetWidth(TOTAL_DAMAGE_ICON_MIN_SIZE);
    }
    SetDamage(damage);
}

void PartsBossTotalDamage::SetDamage(int64_t damage)
{
    SetNumSprites(damage);
    currentDamage = damage;
    quickChanges++;
}

void PartsBossTotalDamage::SetDamageNormal(int64_t damage)
{
    if (sceneObject->IsActive())
        numAnimation->PlayNormalAnim(ChangeTo(damage));
}

void PartsBossTotalDamage::SetDamageUB(int64_t damage, eDamageEffectType type, Ref<UnitCtrl> unit, Vector3 position)
{
    if (!sceneObject->IsActive())
        return;
    if (type == eDamageEffectType::NORMAL) {
        numAnimation->PlayNormalUBAnim(ChangeTo(damage));
    } else if (type == eDamageEffectType::COMBO) {
        numAnimation->PlayComboUBAnim(ChangeTo(damage));
        StartRoutine(playParticle(getParticle(eParticleType::COMBO), COMBO_WAIT_TIME));
    } else if (type == eDamageEffectType::LARGE) {
        StartRoutine(playLargeUBEffect(damage, unit, position));
    }
}

void PartsBossTotalDamage::SetDamageSpriteName(const std::string& name) { totalDamageIcon->SetSpriteName(name); }
void PartsBossTotalDamage::IconSnap() { totalDamageIcon->MakePixelPerfect(); }

// Answers how many digits that changes.
int PartsBossTotalDamage::ChangeTo(int64_t damage)
{
    // Has to be counted first: SetDamage overwrites currentDamage, and afterwards both numbers
    // would be equal.
    int changed = getChangeDigit(currentDamage, damage);
    SetDamage(damage);
    return changed;
}

static int getDigit(int64_t number)
{
    int digits = 1;
    while (number /= 10)
        digits++;
    return digits;
}

int PartsBossTotalDamage::getChangeDigit(int64_t from, int64_t to)
{
    int changed = 0, digits = getDigit(to);
    // Last digits are cut off both numbers until the rests are equal: 12345 and 12399 become 1234
    // and 1239, then 123 and 123, so 2 changed. The new number's length is the limit: from 1000 to
    // 999 the rests 1 and 0 still differ after 3.
    for (; changed < digits && from != to; changed++) {
        from /= 10;
        to /= 10;
    }
    return std::max(changed, 1);
}

// It stays in the middle of its plate.
void PartsBossTotalDamage::SetNumSprites(int64_t damage)
{
    int places = numSpritesNormal.Count(), digits = getDigit(damage);
    // The count of normal sprites also drives the two effect lists, which need at least as many.
    for (int i = 0; i < places; i++, damage /= 10) {
        numSpritesNormal[i]->sceneObject->Parent()->SetActive(i < digits);
        std::string digit = std::to_string(damage % 10);
        numSpritesNormal[i]->SetSpriteName("num_" + digit);
        numSpritesEffect1[i]->SetSpriteName("orange_light_num_" + digit);
        numSpritesEffect2[i]->SetSpriteName("white_num_" + digit);
    }
    // With two places unused the label stands at -494 - 24 = -518; one digit more moves it 12 to
    // the right.
    numAnimation->sceneObject->SetLocalPosX(NUM_LABEL_DEFAULT_POS_X +
                                            NUM_LABEL_INTERVAL_X * static_cast<float>(places - digits));
}

Routine PartsBossTotalDamage::playLargeUBEffect(int64_t damage, Ref<UnitCtrl> unit, Vector3 position)
{
    int before = quickChanges;
    co_await Seconds(LARGE_NUM_SHOW_TIME);
    int changed = getChangeDigit(currentDamage, damage);
    if (quickChanges == before)   // else a later hit has overtaken this one, and its number counts both
        currentDamage = damage;
    // Looked up only after the wait, so the star starts from where the unit is by then. A caller
    // that gives a unit needs playCamera to be set.
    if (unit)
        position = playCamera->OnScreen(UnitPlaces::Feet(*unit) + unit->FixedCenterPos());
    auto star = getParticle(eParticleType::PATH);
    StartRoutine(moveParticle(star, PATH_MOVE_TIME, position, PATH_MOVE_GOAL_POS));
    StartRoutine(playParticle(star, PATH_WAIT_TIME));

    co_await Seconds(LARGE_SHOW_TIME);
    // Shows currentDamage and not damage: another hit may have changed it while this star flew.
    SetNumSprites(currentDamage);
    numAnimation->PlayLargeUBAnim(changed);
    StartRoutine(playParticle(getParticle(eParticleType::LARGE), LARGE_WAIT_TIME));
}

// Only from here on is the particle taken. getParticle leaves it free, so it must be played before
// another of its kind is asked for, or both would share it.
void PartsBossTotalDamage::ParticleInfo::Play()
{
    ParticleSystem->Play();
    InUse = true;
}

void PartsBossTotalDamage::ParticleInfo::Stop()
{
    ParticleSystem->Stop();
    InUse = false;
}

Shared<PartsBossTotalDamage::ParticleInfo> PartsBossTotalDamage::getParticle(eParticleType type)
{
    List<Shared<ParticleInfo>>& pool = particlePool[static_cast<int>(type)];
    for (const Shared<ParticleInfo>& particle : pool)
        if (!particle->InUse)
            return particle;
    // In the order of eParticleType, as the type is the index here and in particlePool.
    const Ref<SceneObject> originals[] = {comboParticle, pathParticle, largeParticle};
    Ref<SceneObject> made = SceneObject::Instantiate(*originals[static_cast<int>(type)], ParticleParent);
    made->SetActive(true);
    pool.Add(MakeShared<ParticleInfo>(made, made->GetComponentInChildren<ParticleSystem>()));
    return pool.Last();
}

Routine PartsBossTotalDamage::playParticle(Shared<ParticleInfo> particle, float seconds)
{
    particle->Play();
    co_await Seconds(seconds);
    particle->Stop();
}

// Each star takes a way of its own: first up, or first to the side.
Routine PartsBossTotalDamage::moveParticle(Shared<ParticleInfo> particle, float seconds, Vector3 from, Vector3 to)
{
    SceneObject& star = *particle->ParticleObj;
    star.SetPosition(from);
    // The start was given in the world, but the goal is local to the parent, so the start is read
    // back before they are blended.
    from = star.LocalPosition();
    float bend = Random::Global().Float(-2, 2);
    for (float time = 0; time < seconds;) {
        co_await NextFrame();
        time += World::Current().DeltaTime();
        // Both curves go from 0 to 1, so the bend changes the way but not its ends. Halfway they
        // stand at 0.75 and 0.25, ahead of the sideways move and behind it.
        float part = time / seconds, height = Lerp(part * (2 - part), part * part, bend);
        star.SetLocalPosition({Lerp(from.x, to.x, part), Lerp(from.y, to.y, height), from.z});
    }
}

// What was to stop them ends, too.
void PartsBossTotalDamage::OnDisable()
{
    // Otherwise a particle whose playParticle was cut off would stay taken, and getParticle would
    // make another in its stead.
    for (const List<Shared<ParticleInfo>>& pool : particlePool)
        for (const Shared<ParticleInfo>& particle : pool)
            particle->InUse = false;
}
