// What the master data say of quests, as the server fights and pays them.
#pragma once

#include "data/QuestRecords.h"
#include "server/MasterBook.h"

struct QuestBook : MasterBook {
    int Of(const char* column, int questId);   // of its row

    // Some campaigns make it cheaper.
    int StaminaFor(int questId, int64_t now);

    // The enemies, each with its gold and, with some luck, what it carries
    List<WaveEnemyInfoList> Waves(int questId, int teamLevel);
    List<WaveEnemyInfoList> WavesIn(const List<int>& groups);   // those that there are
    List<int> PatternsOf(int eventQuestId, int teamLevel);   // its waves, by their ids
    List<Shared<UnitData>> EnemiesIn(const List<WaveEnemyInfoList>& waves);   // who they are, each once

    List<InventoryInfo> RewardsOf(int groupId);

    // A quest is unlocked when those have been cleared that it asks for. To be open it also asks for a level, and its time
    // must have come; one that nobody knows is never open.
    List<int> ConditionsOf(int questId);
    bool IsUnlocked(int questId, const List<UserQuestInfo>& records);
    bool IsOpen(int questId, const List<UserQuestInfo>& records, int teamLevel, int64_t now);
    List<int> QuestsAfter(int questId);
};
