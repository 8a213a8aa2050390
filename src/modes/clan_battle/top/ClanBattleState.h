// How the clan's battle stands, as its screens need it.
#pragma once

#include "modes/clan_battle/ClanBattleTempData.h"

namespace Master {
struct ClanBattlePeriod;
}

namespace ClanBattleState {

inline Shared<ClanBattleTempData> Store() { return ClanBattleTempData::CreateInstance(); }
inline ClanBattleTopInfo& Top() { return Store()->ClanBattleTopInfo; }   // the one of the only store, which stays

std::string TermOf(const Master::ClanBattlePeriod& period);   // "Mar 4, 2019 to Mar 9, 2019 (UTC)"
std::string CarryOverText();                                  // the time that is left over; empty without any

}
