// Tells over a unit, after all was done at once that makes it stronger, from which level to which it has risen, and then
// that it has trained its skills. What hasn't happened isn't told.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"

class AnimatorFunction;
class UISprite;
class UITable;

class RecommendedLevelupEffect final : public Component, private ManagerReferences {
public:
    void SetLevelupEffect(Action<> effect) { levelupEffect = std::move(effect); }

    // Without anything to tell only the end comes, at once.
    void Play(int before, int after, bool isSkillLevelup, Action<> onStart, Action<> onEnd);
    void Stop();   // the end never comes then
    bool IsPlaying() const;

    void Fields(FieldList& list) override;

private:
    void Wake() override;
    void PlayLevel(int before, int after);
    void PlaySkill();
    void End();

    Ref<AnimatorFunction> levelupAnimatorFunc, skillLevelupAnimatorFunc;   // each on its banner
    List<Ref<UISprite>> leftNumberSprite, rightNumberSprite;               // the last digit first
    Ref<UITable> numberTable;

    bool skillLevelup = false;
    Action<> levelupEffect, endLevelupCallback;
};
