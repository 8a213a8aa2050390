/*
 * Ties the members of the replay requests and answers to the field lists by which they are sent
 * and read, and defines the three calls.
 */
#include "modes/quest/replay/QuestReplayRequests.h"

#include "network/Api.h"

FIELDS(QuestReplayData, ClearFlg, TeamLevel, Power, Seed, EncKey, UnitInfo)
FIELDS(QuestReplayListPostParam, questId, fps, teamLevel)
OPTIONAL_FIELDS(QuestReplayListReceiveParam, ReplayList)
FIELDS(QuestReplayPostParam, questId, encKey)
FIELDS(QuestReplayReceiveParam, Optional(UserUnitList), QuestWaveInfo, EnemyList)
FIELDS(QuestReplayReportPostParam, encKey, questId)

DEFINE_API(QuestReplayList)
DEFINE_API(QuestReplay)
DEFINE_API(QuestReplayReport)
