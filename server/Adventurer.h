// A player as quests see him: how far he has come, and what they may still take from him, stamina and tries of the day. He
// is read from his pieces, and they change when he is saved.
//
//     Adventurer player(visit.player, visit.time);
//     player.RequireTries(questId, 1);
//     player.SpendStamina(player.StaminaFor(questId));
//     player.Save();
#pragma once

#include "data/QuestRecords.h"
#include "player/InitSettingParameter.h"
#include "server/Players.h"
#include "server/QuestBook.h"

class Adventurer {
public:
    Adventurer(Player& player, int64_t now);
    void Save();

    static void BeginDay(Player& player);   // he has all tries again, and can buy as many
    void LeadTo(int questId);               // as if he had mastered all that comes before it; he needn't be saved

    UserInfo& User() { return pieces.userInfo; }
    UserQuestInfo& RecordOf(int questId);
    const TrainingQuestCount& TrainingToday() const { return pieces.trainingQuestCount; }
    bool IsOpen(int questId);
    List<int> OpenQuestsAfter(int questId);   // those that he didn't know yet

    int StaminaFor(int questId);   // a campaign may make it cheaper
    void RequireStamina(int points) const;
    void SpendStamina(int points);
    void GainStamina(int points);

    // Hard quests, and those for unique equipment, can be won so often a day, and again for jewels. All of one kind of
    // training count together.
    void RequireTries(int questId, int count);
    void CountWins(int questId, int count);
    const RecoverChallengeCountSetting* RecoveryOf(int questId) const;   // null where nothing can be bought back

    QuestBook book;

private:
    struct Pieces {
        void Fields(FieldList& list);

        ::UserInfo userInfo;
        List<UserQuestInfo> questList, eventQuestList;
        TrainingQuestCount trainingQuestCount;
    };
    struct Rules {
        void Fields(FieldList& list);

        InitSettingParameter iniSetting;
    };

    int TriesLeft(int questId);
    void MasterAllBefore(int questId, int& unitExp);
    void SetStamina(int points);

    Player& player;
    int64_t now;
    Pieces pieces;
    Rules rules;
    int mostStamina = 0;
    int64_t sinceLastPoint = 0;
};
