#include "modes/quest/result/GaugeRun.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "engine/scene/World.h"
#include "engine/ui/input/UIProgressBar.h"
#include "sound/SoundManager.h"
#include "ui/widget/CustomUILabel.h"

constexpr float FILL_TIME = 0.3f;

bool GaugeRun::ChangesAnything() const { return Upgrade > 0 || Bar->Value() != End; }

void GaugeRun::ShowRemaining(CustomUILabel& label, int remaining)
{
    label.SetText(ConstText::Format(eTextId::LEVEL_REMAINING_EXP, remaining));
}

Routine FillGauge(GaugeRun run, Shared<bool> isHeld)
{
    float start = run.Bar->Value(), end = static_cast<float>(run.Upgrade) + run.End;
    int reached = 0;
    for (float part = 0; part < 1;) {
        while (*isHeld)
            co_await NextFrame();
        if (!run.Bar)
            co_return;
        part = std::min(part + World::Current().DeltaTime() / FILL_TIME, 1.0f);
        float whole = start + (end - start) * part;
        int levels = std::min(static_cast<int>(whole), run.Upgrade);   // the last level has no next one
        if (levels > reached) {
            reached = levels;
            SoundManager::Instance()->PlaySe(eSE::SYS_UNIT_LEVEL_UP);
            run.LevelUpCallback();
        }
        float fill = whole - static_cast<float>(levels);
        if (run.ValueLabel) {
            int value = run.StartValue + static_cast<int>(static_cast<float>(run.EndValue - run.StartValue) * part);
            int remaining = run.Remaining(run.StartLevel + levels, value);
            GaugeRun::ShowRemaining(*run.ValueLabel, remaining);
            fill = remaining == 0 ? 1 : fill;
        }
        run.Bar->SetValue(fill);
        co_await NextFrame();
    }
}
