// Battles to watch again. They are kept as this server knows them: whom the player sent, and whom they met.
#pragma once

#include "engine/base/List.h"

struct QuestStartReceiveParam;
struct Visit;

namespace Replays {

// A battle's seed follows from the number of its log.
inline int SeedOf(int battleLogId) { return static_cast<int>(static_cast<uint32_t>(battleLogId) * 2654435761U >> 1); }

void Remember(Visit& visit, const List<int>& party, int battleLogId);      // a battle begins
void Expect(Visit& visit, const List<int>& battleLogIds);   // only the logs of some battles will come
void Keep(Visit& visit, const QuestStartReceiveParam& begun, int stars);   // and was won without the player's help

}
