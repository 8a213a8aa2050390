/*
 * Every call clones a template, and the clone shows its texts one after another in a routine, then
 * calls back to be destroyed. Clones for the same skill may overlap, while a call for another
 * skill clears them first. A depth that keeps growing until the next stop puts newer texts above
 * older ones.
 */
#include "outgame/unit/detail/PartsSkillupAnim.h"

#include "engine/animator/Animator.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsSkillupAnim, originalObject)
FIELDS(PartsSkillupAnimSingle, Labels)

void PartsSkillupAnim::PlaySkillUpAnim(int skillId, const List<std::string>& texts, float y)
{
    if (std::exchange(playedSkillId, skillId) != skillId)
        Stop();
    auto copy = SceneObject::Instantiate(*originalObject->sceneObject, sceneObject);
    copy->InitTransform();
    copy->SetActive(true);
    playAnimations.Add(copy->GetComponent<PartsSkillupAnimSingle>());
    playAnimations[playAnimations.Count() - 1]->PlayStatusUp(texts, y, animDepth, Bind(this, [this] {
                                                                 playAnimations[0]->sceneObject->Destroy();
                                                                 playAnimations.RemoveAt(0);
                                                             }));
    // Three texts at depth 0 take 0, 1 and 2, so the next call starts at 3.
    animDepth += texts.Count();
}

void PartsSkillupAnim::Stop()
{
    animDepth = 0;
    for (Ref<PartsSkillupAnimSingle> playing : std::exchange(playAnimations, {}))
        if (playing)
            playing->sceneObject->Destroy();
}

void PartsSkillupAnimSingle::PlayStatusUp(const List<std::string>& texts, float y, int depth, Action<> onFinished)
{
    Vector3 place = sceneObject->Position();
    sceneObject->SetPosition({place.x, y, place.z});
    StartRoutine(ShowEach(texts, depth, std::move(onFinished)));
}

// The texts are taken by value because the routine outlives the call that passed them in.
Routine PartsSkillupAnimSingle::ShowEach(List<std::string> texts, int depth, Action<> onFinished)
{
    constexpr float DURATION = 0.4f;
    Ref<Animator> last;
    for (int i = 0; i < texts.Count(); i++) {
        if (i > 0)
            co_await Seconds(DURATION);
        // Labels are reused in turn: with two of them, the third text goes back to label 0. Three
        // texts start at 0, 0.4 and 0.8 seconds.
        Ref<CustomUILabel> label = Labels[i % Labels.Count()];
        label->SetText(texts[i]);
        label->SetDepth(depth + i);
        last = label->GetComponent<Animator>();
        last->Play("UnitSkillValueUp", 0, 0);
    }
    if (last)
        co_await Animator::EndOf(last);
    onFinished();
}
