/*
 * Shows a banner for the new level, one for trained skills, or the first and then the second. Play
 * picks where to begin, and the callbacks set in Wake lead on from there. End hides the banners
 * and calls onEnd, while Stop hides them and drops it.
 */
#include "outgame/unit/detail/RecommendedLevelupEffect.h"

#include "engine/animator/Animator.h"
#include "engine/base/Format.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITable.h"
#include "sound/SoundManager.h"
#include "ui/widget/AnimatorFunction.h"

FIELDS(RecommendedLevelupEffect, levelupAnimatorFunc, skillLevelupAnimatorFunc, leftNumberSprite, rightNumberSprite,
       numberTable)

void RecommendedLevelupEffect::Wake()
{
    FindManagers();
    // The first callback of the level banner hands over to the skill banner if skills rose too,
    // and the one added next ends the whole.
    levelupAnimatorFunc->Init(Bind(this, [this] {
        if (skillLevelup)
            PlaySkill();
    }));
    levelupAnimatorFunc->Add(Bind(this, &RecommendedLevelupEffect::End));
    skillLevelupAnimatorFunc->Init(Bind(this, &RecommendedLevelupEffect::End));
}

void RecommendedLevelupEffect::Play(int before, int after, bool isSkillLevelup, Action<> onStart, Action<> onEnd)
{
    // This must come before the new onEnd is stored, because Stop clears it. The onEnd of a run
    // that is cut short is dropped.
    Stop();
    skillLevelup = isSkillLevelup;
    endLevelupCallback = std::move(onEnd);
    if (before >= after && !skillLevelup)
        return End();
    onStart();
    if (before < after)
        PlayLevel(before, after);
    else
        PlaySkill();
}

static void ShowNumber(const List<Ref<UISprite>>& digits, int number)
{
    for (const Ref<UISprite>& digit : digits) {
        // Hides leading zeros: 105 on four digits shows 5, 0 and 1 from the last, and the fourth
        // is off.
        digit->SetActive(number > 0);
        digit->SetSpriteName(Format("text_level_num_{0:D2}", number % 10));
        number /= 10;
    }
}

void RecommendedLevelupEffect::PlayLevel(int before, int after)
{
    ShowNumber(leftNumberSprite, before);
    ShowNumber(rightNumberSprite, after);
    levelupAnimatorFunc->SetActive(true);
    numberTable->Reposition();
    levelupAnimatorFunc->Animator()->Play("UnitDetailLevelUp_Sp", 0, 0);
    levelupEffect();
    soundMgr->PlaySe(eSE::SYS_AUTO_UNIT_LV_UP);
}

void RecommendedLevelupEffect::PlaySkill()
{
    levelupAnimatorFunc->SetActive(false);
    skillLevelupAnimatorFunc->SetActive(true);
    skillLevelupAnimatorFunc->Animator()->Play("UnitDetailSkillLevelUp_Sp", 0, 0);
    soundMgr->PlaySe(eSE::SYS_AUTO_SKILL_LV_UP);
}

void RecommendedLevelupEffect::End()
{
    // Taken out before Stop, which would clear it, and called last, so that it may start another
    // Play.
    Action<> end = std::exchange(endLevelupCallback, nullptr);
    Stop();
    end();
}

void RecommendedLevelupEffect::Stop()
{
    endLevelupCallback = nullptr;
    levelupAnimatorFunc->SetActive(false);
    skillLevelupAnimatorFunc->SetActive(false);
}

bool RecommendedLevelupEffect::IsPlaying() const
{
    return levelupAnimatorFunc->sceneObject->IsActive() || skillLevelupAnimatorFunc->sceneObject->IsActive();
}
