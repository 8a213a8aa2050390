/*
 * Chooses the ending of an English ordinal from the last two digits of a rank.
 */
#include "core/text/EngRankingUtility.h"

#include "engine/base/Text.h"

eRankingSuffix EngRankingUtility::GetRankingSuffix(int rank)
{
    if (rank < 1)
        return eRankingSuffix::INVALID;
    // 112 ends in 12 and gives OTHERS; 22 gives SECOND, whose value is the digit itself.
    int last = rank % 10, lastTwo = rank % 100;
    return last >= 1 && last <= 3 && (lastTwo < 11 || lastTwo > 13) ? eRankingSuffix{last} : eRankingSuffix::OTHERS;
}

eRankingSuffix EngRankingUtility::GetRankingSuffix(std::string_view rank)
{
    // What can't be read counts as 0 and so becomes INVALID.
    return GetRankingSuffix(ParseInt(rank).value_or(0));
}

const char* EngRankingUtility::GetRankingSpriteSuffix(int rank)
{
    // In the order of eRankingSuffix.
    constexpr const char* SUFFIXES[] = {"", "_st", "_nd", "_rd", "_th"};
    return SUFFIXES[static_cast<int>(GetRankingSuffix(rank))];
}
