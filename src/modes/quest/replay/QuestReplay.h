// How others have won a quest: their parties, and their battles to watch again.
#pragma once

struct BattleOpening;
struct QuestReplayData;
struct QuestReplayReceiveParam;

namespace QuestReplay {

bool IsOffered(int questId);   // only main quests have such a list, and not those of the first tutorial
void OpenList(int questId);

void Watch(const QuestReplayData& replay, int questId);
// The battle as it was. An error tells who is unknown to this version of the game.
BattleOpening Prepare(const QuestReplayReceiveParam& answer, const QuestReplayData& replay, int questId);
void OpenPartyDetail();   // of the one that was watched last

}
