// What a player brings to quests that several fight together, and what he has left for them.
#pragma once

#include "data/CoopBattleRecords.h"
#include "data/DeckRecords.h"
#include "data/QuestRecords.h"
#include "player/InitSettingParameter.h"
#include "server/Api.h"

struct CoopPlayer {
    static constexpr int TICKET = 23002;

    explicit CoopPlayer(const Player& player) : CoopPlayer(player.Read<CoopPlayer>()) { viewerId = player.viewerId; }
    CoopPlayer() = default;
    void Fields(FieldList& list);

    int viewerId = 0;
    UserInfo userInfo;
    List<Shared<UnitData>> unitList;
    List<DeckData> deckList;
    List<int> readStoryIds;
    List<UserQuestInfo> questList;
    List<InventoryInfo> itemList;
    InitSettingParameter iniSetting;

    // What this server remembers of him
    struct Record {
        void Fields(FieldList& list);
        List<int> cleared;   // quests
        int64_t day = 0;     // when he won last ...
        int wins = 0;        // ... and how often on that day
    };
    Record coopRecord;

    CoopMemberUnit Party() const;   // with the bonus of his stories
    int Tickets() const;
    int ChallengesLeft(int64_t now) const;
    bool HasCleared(int questId) const { return coopRecord.cleared.Contains(questId); }
    void CountWin(Player& player, int questId, int64_t now);
};
