// What another level changes in a skill rises beside it, value after value. Whoever presses on sees them all; they make
// way for those of another skill.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Routine.h"

class CustomUILabel;

// The values of one press
class PartsSkillupAnimSingle final : public Component {
public:
    void PlayStatusUp(const List<std::string>& texts, float y, int depth, Action<> onFinished);
    void Fields(FieldList& list) override;

private:
    Routine ShowEach(List<std::string> texts, int depth, Action<> onFinished);

    List<Ref<CustomUILabel>> Labels;   // take turns
};

class PartsSkillupAnim final : public Component {
public:
    void PlaySkillUpAnim(int skillId, const List<std::string>& texts, float y);   // at this height of the world
    void Stop();
    void Fields(FieldList& list) override;

private:
    void OnDisable() override { Stop(); }

    Ref<PartsSkillupAnimSingle> originalObject;
    List<Ref<PartsSkillupAnimSingle>> playAnimations;   // the oldest first
    int playedSkillId = 0;
    int animDepth = 0;   // of the next text, which covers those before
};
