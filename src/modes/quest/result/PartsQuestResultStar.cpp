/*
 * Lands the stars of a victory one after another and sends them off again. Initialize has to come
 * first, since the other methods reach into the row of animators it fills. PlayAnime takes its
 * time over the landing, SetAnimeEnd jumps to the result, and PlayExitAnime takes away won and
 * missed stars alike.
 */
#include "modes/quest/result/PartsQuestResultStar.h"

#include "data/QuestDefine.h"
#include "engine/animator/Animator.h"
#include "engine/particle/ParticleSystem.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "sound/SoundManager.h"

FIELDS(PartsQuestResultStar, grid, petals)

constexpr float BETWEEN_STARS = 0.25f;

void PartsQuestResultStar::Initialize()
{
    constexpr float DISTANCE = 96;
    for (const Ref<Animator>& star : animators)
        star->Play("QuestResult_star_off", 0, 1);
    // Counts on from the stars already there, so a second call makes none. The places are -96, 0
    // and 96 for i = 0, 1, 2.
    for (int i = animators.Count(); i < QuestDefine::CLEAR_STAR_MAX; i++) {
        auto star = ResourceManager::Instance()->InstantiateAndGetComponent<Animator>(eResourceId::QUEST_RESULT_STAR_ANIM, grid);
        star->sceneObject->SetLocalPosX(DISTANCE * static_cast<float>(i - 1));
        animators.Add(star);
    }
}

Routine PartsQuestResultStar::PlayAnime(int starNum)
{
    for (int i = 0; i < starNum; i++) {
        if (i == QuestDefine::CLEAR_STAR_MAX - 1)
            petals->Play();
        animators[i]->Play("QuestResult_star_anime", 0, 0);
        animators[i]->sceneObject->GetComponentInChildren<ParticleSystem>()->Play();
        SoundManager::Instance()->PlaySe(eSE::BTL_RESULT_STAR);
        co_await Seconds(BETWEEN_STARS);
    }
    // Only the last star is waited for, as the others started earlier; without stars there is
    // nothing to wait for.
    if (starNum > 0)
        co_await Animator::EndOf(animators[starNum - 1]);
}

void PartsQuestResultStar::SetAnimeEnd(int starNum)
{
    for (int i = 0; i < starNum; i++)
        animators[i]->Play("QuestResult_star_anime", 0, 1);
    // Petals already falling aren't started afresh.
    if (starNum == QuestDefine::CLEAR_STAR_MAX && !petals->IsPlaying())
        petals->Play();
}

Routine PartsQuestResultStar::PlayExitAnime(int starNum)
{
    for (int i = 0; i < animators.Count(); i++)
        animators[i]->Play(i < starNum ? "QuestResult_star_on_out" : "QuestResult_star_off_out", 0, 0);
    co_await Animator::EndOf(animators[0]);
}
