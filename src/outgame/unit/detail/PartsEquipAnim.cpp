/*
 * Compares a unit before and after a change and shows the values that rose, one label after
 * another. A routine paces the labels, and Stop ends it and hides them.
 */
#include "outgame/unit/detail/PartsEquipAnim.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/UnitData.h"
#include "data/UnitDefine.h"
#include "data/eParamType.h"
#include "engine/animator/Animator.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsEquipAnim, Labels)

void PartsEquipAnim::PlayEquipAnim(const UnitData& before, const UnitData& after)
{
    List<std::string> texts;
    // Walks the enum by number, so the kinds to be shown must lie between HP and ACCURACY without
    // gaps.
    for (int i = static_cast<int>(eParamType::HP); i <= static_cast<int>(eParamType::ACCURACY); i++) {
        auto type = eParamType(i);
        if (int64_t rise = after.GetTotalParam(type) - before.GetTotalParam(type); rise > 0)
            texts.Add(ConstText::Name(UnitDefine::ParameterKindDictionary()[type]) + " [FFE27A]" +
                      ConstText::Format(eTextId::PLUS_NUMBER, rise) + "[-]");
    }
    // An earlier run has to end first, or two routines would write to the same labels.
    Stop();
    StartRoutine(showing = ShowEach(texts));
}

// The texts are taken by value, since the routine goes on after PlayEquipAnim has returned.
Routine PartsEquipAnim::ShowEach(List<std::string> texts)
{
    constexpr float DURATION = 0.4f;
    for (int i = 0; i < texts.Count(); i++) {
        // With three labels the fourth text goes to the first label again, 1.2 seconds after that
        // one was started.
        Ref<CustomUILabel> label = Labels[i % Labels.Count()];
        label->SetText(texts[i]);
        label->GetComponent<Animator>()->Play("UnitStatusUp", 0, 0);
        co_await Seconds(DURATION);
    }
}

void PartsEquipAnim::Stop()
{
    StopRoutine(showing);
    for (Ref<CustomUILabel> label : Labels)
        label->GetComponent<Animator>()->Play("Hidden");
}
