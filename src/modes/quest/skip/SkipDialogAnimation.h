// The scene above the results of skipped runs: for each of them somebody runs into the player's favourite, or the boss is
// struck once more. The clips of SkipResult.animator move what stands there, and call for motions, blows and sounds.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/animator/ClipEvent.h"

#include <memory>

class Animator;
class Material;
class ParticleSystem;
class Texture;
class UITexture;
class UiSkeletonController;
enum class eResourceId : int;

class SkipDialogAnimation final : public Component, public ClipReceiver, private ManagerReferences {
public:
    SkipDialogAnimation();
    ~SkipDialogAnimation() override;

    NAMED_ENUM_IN_CLASS(eAnimationType, Idle, Awake, Attack, Damage, JoyShort, Die)

    void SetBgTexture(Ref<Texture> texture);
    void SetSkeletonData(Ref<UiSkeletonController> player, Ref<UiSkeletonController> monster);   // a boss stands alone
    void LoadHitEffect(eResourceId resource);
    void SetSortingOrder(int order);   // of what flies about there
    void SetAnimationSpeed(float speed);

    void InitAnimation(bool boss);
    void PlayAttackAnimation();
    void PlayBossAttackLoopAnimation();   // blows between two plates
    void PlayEndAnimation();
    bool IsPlayAnimation() const { return isPlayAnimation; }

    bool OnClipEvent(const ClipEvent& event) override;
    void Fields(FieldList& list) override;

private:
    void Wake() override;
    void LateUpdate() override;
    void PlayUnitMotion(eAnimationType type);
    void PlayMonsterUnitMotion(eAnimationType type);
    void PlayHitEffect();
    void OnEndPlayAnimation() { isPlayAnimation = false; }

    Ref<Animator> mainAnimator;
    Ref<UITexture> bgTexture;
    Ref<SceneObject> damageEffectPosition;
    float bgTexuterBlurRate = 0;   // 0 to 1, moved by the clips

    Ref<UiSkeletonController> playerUnitSkeleton, monsterUnitSkeleton;
    Ref<ParticleSystem> hitEffectParticle;
    std::unique_ptr<Material> bgMaterial;
    int sortingOrder = 0;
    bool isPlayAnimation = false;
};
