// The endings of English ordinals: 1st, 2nd, 3rd, 4th, 11th, 21st.
#pragma once

#include <string_view>

enum class eRankingSuffix { INVALID, FIRST, SECOND, THIRD, OTHERS };

namespace EngRankingUtility {

eRankingSuffix GetRankingSuffix(int rank);                // INVALID below 1
eRankingSuffix GetRankingSuffix(std::string_view rank);   // INVALID also for what is no whole number

// How the sprites of rank numbers end: "_st", "_nd", "_rd", "_th".
const char* GetRankingSpriteSuffix(int rank);

}
