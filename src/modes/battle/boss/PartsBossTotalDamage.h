// All the damage that has been done to a boss, where that is what the battle is scored by. Digits that change light up. The
// number waits for a union burst's greatest hits: a star flies there from the boss first.
#pragma once

#include "engine/base/List.h"
#include "engine/scene/Component.h"

#include <array>

class BattleCameraEffect;
class ParticleSystem;
class PartsBossTotalDamageNumAnimation;
class UISprite;
class UnitCtrl;
enum class eDamageEffectType : int;

class PartsBossTotalDamage final : public Component {
public:
    void Init(int64_t damage, bool isClanBattle);
    void SetDamage(int64_t damage);   // without a show

    // Each with the new total. While the number is hidden they do nothing.
    void SetDamageNormal(int64_t damage);
    void SetDamageUB(int64_t damage, eDamageEffectType type, Ref<UnitCtrl> unit, Vector3 position);   // used without a unit

    void SetDamageSpriteName(const std::string& name);   // of the caption
    void IconSnap();                                     // gives it its picture's size

    static int getChangeDigit(int64_t from, int64_t to);   // how many digits light up, from the last one on

    void Fields(FieldList& list) override;

private:
    enum class eParticleType { COMBO, PATH, LARGE, NUM };

    struct ParticleInfo {   // used again after its end
        Ref<SceneObject> ParticleObj;
        Ref<::ParticleSystem> ParticleSystem;   // those below it follow
        bool InUse = false;
        void Play();
        void Stop();
    };

    void OnDisable() override;
    void SetNumSprites(int64_t damage);
    int ChangeTo(int64_t damage);
    Routine playLargeUBEffect(int64_t damage, Ref<UnitCtrl> unit, Vector3 position);
    Shared<ParticleInfo> getParticle(eParticleType type);
    Routine playParticle(Shared<ParticleInfo> particle, float seconds);
    Routine moveParticle(Shared<ParticleInfo> particle, float seconds, Vector3 from, Vector3 to);

    List<Ref<UISprite>> numSpritesNormal, numSpritesEffect1, numSpritesEffect2;   // the last digit first
    Ref<PartsBossTotalDamageNumAnimation> numAnimation;
    Ref<SceneObject> comboParticle, pathParticle, largeParticle;   // originals
    Ref<SceneObject> ParticleParent;
    Ref<SceneObject> rehearsalObject;
    Ref<UISprite> totalDamageIcon;         // the caption
    Ref<BattleCameraEffect> playCamera;    // not where only a result is shown

    int64_t currentDamage = 0;
    int quickChanges = 0;   // that waited for no star
    std::array<List<Shared<ParticleInfo>>, static_cast<int>(eParticleType::NUM)> particlePool;
};
