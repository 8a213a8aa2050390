/*
 * Keeps the sample calls by name and adds the script step that opens one or closes them all.
 */
#include "ui/dialog/DialogSamples.h"

#include "engine/app/ScriptRunner.h"

std::map<std::string, DialogSamples::Opener>& DialogSamples::All()
{
    // Created on the first call, because samples are added by static initializers, whose order
    // across files isn't fixed.
    static std::map<std::string, Opener> samples;
    return samples;
}

std::map<std::string, DialogSamples::Opener>& DialogSamples::Asking()
{
    static std::map<std::string, Opener> samples;
    return samples;
}

void DialogSamples::AddScriptStep()
{
    ScriptRunner::AddStep("dialog", [](const std::string& call) {
        auto manager = DialogManager::Instance();
        if (call.empty() && manager->IsUseSuperFront())
            manager->CloseBackKey();
        if (call.empty())
            return manager->Clear();
        // The names are sorted, so lower_bound lands on the first that can begin with the call:
        // "OpenTitle" finds "OpenTitleMenu()".
        for (const auto* samples : {&All(), &Asking()})
            if (auto sample = samples->lower_bound(call); sample != samples->end() && sample->first.starts_with(call))
                return sample->second();
        throw ScriptError("no sample dialog begins with '" + call + "'");
    });
}
