/*
 * Names the members of each tower record that its Fields passes on, for what the server sends and
 * for what goes back to it after a battle. The header only declares the units, skins and emblems
 * that the records share, so their full types are included here.
 */
#include "data/TowerRecords.h"

#include "data/UserRecords.h"
#include "data/UnitDataForView.h"
#include "data/UnitRecords.h"

// A member that is not named here stays at its default. Optional marks those that may be absent,
// whose defaults must then make sense by themselves: SupportLvBand stays 0, which lets units of
// any level be borrowed.
FIELDS(TowerSetting, InitialEnergy, TimeupHpPenalty, TimeupEnergyPenalty, SupportRentalCostCoefficient,
       ReduceEnemyEnergyValue, ReduceEnemyEnergyLowerLimit, GetClearedExQuestInterval, Optional(SupportLvBand),
       UsableUnitCount)
FIELDS(TowerStatus, ClearedFloorNum, LastLoginScheduleId)
FIELDS(TowerUnit, UnitId, Optional(IdentifyNum), Hp, Energy, Optional(SkillLimitCounter), Optional(MaxHp),
       Optional(SavedHp), Optional(Level), Optional(Rarity), Optional(PromotionLevel), Optional(EnemyColor),
       Optional(SkinData))
FIELDS(TowerQueryUnit, Optional(ownerViewerId), unitId, identifyNum, damage, hp, energy, skillLimitCounter)
FIELDS(TowerClearedUserInfo, ViewerId, UserName, TeamLevel, FavoriteUnit, ClearedTime, Optional(Emblem))
FIELDS(ClearedExQuestList, QuestId, ExClearedTime)
FIELDS(TowerClanMemberInfo, ClearedData, FloorNum, Optional(ClearedExQuestList))
FIELDS(TowerExPartyInfo, First, Second, Third)
FIELDS(TowerWaveResultUnitInfo, unitId, ownerViewerId, damage, isAlive)
FIELDS(TowerWaveResultInfo, waveNum, unitInfoList, remainTime)
FIELDS(TowerReplayPartyInfo, Power, UnitInfo)
FIELDS(TowerReplaySummary, TeamLevel, WinParty, Optional(EncKey), PartyList)
FIELDS(TowerReplayPartyList, Party1, Optional(Party2), Optional(Party3))
FIELDS(TowerReplayPartyStatusList, PartyStatus1, Optional(PartyStatus2), Optional(PartyStatus3))
