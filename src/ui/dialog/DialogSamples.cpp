#include "ui/dialog/DialogSamples.h"

#include "engine/app/ScriptRunner.h"

std::map<std::string, DialogSamples::Opener>& DialogSamples::All()
{
    static std::map<std::string, Opener> samples;
    return samples;
}

void DialogSamples::AddScriptStep()
{
    ScriptRunner::AddStep("dialog", [](const std::string& call) {
        auto sample = All().lower_bound(call);
        if (sample == All().end() || !sample->first.starts_with(call))
            throw ScriptError("no sample dialog begins with '" + call + "'");
        sample->second(*DialogManager::Instance());
    });
}
