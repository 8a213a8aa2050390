// The picture of a campaign: it moves by itself, from one state of its animator to the next, and tells whoever drives it
// when something is to happen.
#pragma once

#include "ui/widget/AnimatorFunction.h"

class CustomUILabel;
class UITexture;
struct InventoryInfo;

class LoginBonusLogo : public Component {
public:
    // A place for a reward
    struct RewardInfo {
        void Fields(FieldList& list);
        void SetReward(const InventoryInfo& reward) const;

        Ref<SceneObject> Node;
        Ref<UITexture> ItemTexture;
        Ref<CustomUILabel> ItemNumLabel;
    };

    void SetAnimatorFunction(const Action<>& action) { logoAnimatorFunction->Init(action); }
    void AddAnimationFunction(const Action<>& action) { logoAnimatorFunction->Add(action); }
    void SetAnimationStateTrigger(const std::string& name);
    void SetAnimationStateInt(const std::string& name, int value);
    void PlayEnd();   // of the state that plays
    bool IsCurrentAnimationEnd() const;
    Routine PlayState(std::string trigger);   // until it has ended

    Ref<Animator> LogoAnimator() const { return logoAnimator; }

    void Fields(FieldList& list) override;

private:
    Ref<Animator> logoAnimator;
    Ref<AnimatorFunction> logoAnimatorFunction;
};
