// One page of a story, as the back log shows it.
#pragma once

#include <string>

struct StoryLogInfo {
    int CommandIndex = 0;        // of the page's first text, or of the row that added it
    std::string CharaID{};         // one or several, separated by ":"
    std::string Name{}, Text{};     // perhaps in quotes, with {0} for the player's name
    std::string PlayVoiceName{};   // empty: nobody speaks
    float VoEffectValue = 0;     // the voice's echo
};
