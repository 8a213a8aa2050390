/*
 * Moves a group of gauges together from where they stand to their new values, passing through
 * whole levels on the way. FillGauges advances one common part from 0 to 1, and each run turns it
 * into its level, its fill and, with a label, its number.
 */
#include "modes/quest/result/GaugeRun.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "engine/scene/World.h"
#include "engine/ui/input/UIProgressBar.h"
#include "sound/SoundManager.h"
#include "ui/widget/CustomUILabel.h"

constexpr float FILL_TIME = 0.3f;

bool GaugeRun::ChangesAnything() const
{
    return Upgrade > 0 || (ValueLabel ? StartValue != EndValue : Bar->Value() != End);
}

void GaugeRun::ShowRemaining(CustomUILabel& label, UIProgressBar& bar, int remaining, float fill)
{
    label.SetText(ConstText::Format(eTextId::LEVEL_REMAINING_EXP, remaining));
    bar.SetValue(remaining == 0 ? 1 : fill);
}

void GaugeRun::Show(float part)
{
    // Levels and fill are one number. From 0.4 to 0.2 two levels later it runs from 0.4 to 2.2; at
    // half time it is 1.3, one level gained and a fill of 0.3.
    float whole = start + (static_cast<float>(Upgrade) + End - start) * part;
    // With End at 1 the sum reaches Upgrade + 1; the cap keeps that from counting as a further
    // level and leaves the gauge full.
    int levels = std::min(static_cast<int>(whole), Upgrade);   // the last level has no next one
    if (levels > reached) {
        reached = levels;
        SoundManager::Instance()->PlaySe(eSE::SYS_UNIT_LEVEL_UP);
        LevelUpCallback(levels);
    }
    float fill = whole - static_cast<float>(levels);
    if (!ValueLabel)
        return Bar->SetValue(fill);
    int value = StartValue + static_cast<int>(static_cast<float>(EndValue - StartValue) * part);
    ShowRemaining(*ValueLabel, *Bar, Remaining(StartLevel + levels, value), fill);
}

Routine FillGauges(List<GaugeRun> runs, Shared<bool> isHeld)
{
    while (*isHeld)
        co_await NextFrame();
    bool isHeard = false;
    for (GaugeRun& run : runs) {
        run.start = run.Bar->Value();
        isHeard |= run.ChangesAnything();
    }
    if (isHeard)
        SoundManager::Instance()->PlaySe(eSE::BTL_RESULT_GAGE_UP);
    for (float part = 0; part < 1;) {
        // The cap makes the last step exactly 1, however long the frame was.
        part = std::min(part + World::Current().DeltaTime() / FILL_TIME, 1.0f);
        for (GaugeRun& run : runs)
            run.Show(part);
        do
            co_await NextFrame();
        while (*isHeld);
    }
}
