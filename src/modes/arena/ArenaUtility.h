// What the screens of both arenas say alike.
#pragma once

#include <string>

enum class eCampaignCategory : int;

namespace ArenaUtility {

// A campaign that gives more challenges, or less waiting, shows in their colours.
std::string GetRestChallengeText(int left, int most, eCampaignCategory category);
std::string GetLastTimeText(int minutes, int seconds, eCampaignCategory category);

}
