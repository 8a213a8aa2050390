// Quests are fought, or over at once for who has mastered them: those of the main story, of training and of events. What the
// enemies drop is decided at the start and kept, with the party that went. The end is believed as the game tells it, but
// only once.
#pragma once

#include "data/ePartyType.h"
#include "modes/quest/QuestRequests.h"
#include "modes/quest/skip/SkipRequests.h"
#include "server/Api.h"

namespace QuestRuns {

QuestStartReceiveParam Begin(Visit& visit, int questId, const std::string& token, ePartyType party = ePartyType::QUEST);
QuestFinishReceiveParam Finish(Visit& visit, int questId, const List<UnitHpInfo>& units, bool isForReplays = false);
void GiveUp(Player& player);   // what the start has cost is gone, and the drops go with it

List<int> PartyOf(const Player& player, ePartyType type);

// Runs that are over at once. Who skips a quest that he has begun to fight gives that up.
QuestSkipReceiveParam Skip(Visit& visit, int questId, int count);

}
