/*
 * Builds two texts for the screens: the dates of a period, taken from its master row, and the time
 * carried over, taken from the info in the shared store.
 */
#include "modes/clan_battle/top/ClanBattleState.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/time/DateTimeUtils.h"
#include "data/master/clan_battle/MasterClanBattlePeriod.h"

std::string ClanBattleState::TermOf(const Master::ClanBattlePeriod& period)
{
    return ConstText::Format(eTextId::TILED,
                             DateTimeUtils::ToStringFormatDate(DateTime::Parse(period.start_time), false),
                             DateTimeUtils::ToStringFormatDate(DateTime::Parse(period.end_time), true));
}

std::string ClanBattleState::CarryOverText()
{
    int seconds = Top().CarryOverTime;
    if (seconds < 1)
        return "";
    // Whole minutes and the seconds that remain: 95 gives 1 and 35.
    std::string time = ConstText::Format(eTextId::CLAN_BATTLE_CARRY_OVER_TIMER, seconds / 60, seconds % 60);
    return ConstText::Format(eTextId::CAMPAIGN_GRA_ORANGE,
                             ConstText::Format(eTextId::IN_CLAN_BATTLE_CARRY_OVER_TEXT, time));
}
