/*
 * Defines Fields for both clan battle records: all of ClanBattleData is optional, but of
 * ClanBattleSetting only SupportLvBand and MonsterDetailReloadInterval.
 */
#include "data/ClanBattleRecords.h"

FIELDS(ClanBattleData, Optional(NowOpen), Optional(IsInterval), Optional(NextOpenTime))
FIELDS(ClanBattleSetting, DefaultDifficulty, DefaultChallengeCount, ClanPointCoefficient, SupportRentalCostCoefficient,
       BorderUnitLevel, GraceTime, DispatchCountBonusLimit, DispatchTimeBonusLimit, HpRecoveryTime, CanUseHpBorder,
       Optional(SupportLvBand), Optional(MonsterDetailReloadInterval))
