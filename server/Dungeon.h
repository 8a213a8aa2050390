// A player's way through the dungeon by the server's books: how often he may still go down today, which floor comes next,
// and what everybody has left. Fights are fought by the game; its word is taken as far as it can be true.
//
//     Dungeon dungeon(visit);
//     dungeon.Begin(request.questId, request.unitList);
//     DungeonBattleFinishReceiveParam answer = dungeon.End(request);
//     dungeon.Save();
#pragma once

#include "data/ClanRecords.h"
#include "modes/dungeon/DungeonRequests.h"
#include "modes/dungeon/battle/DungeonBattleRequests.h"
#include "server/Api.h"
#include "server/UnitBook.h"

class Dungeon {
public:
    explicit Dungeon(Visit& visit);
    void Save() { visit.player.Write(books); }

    int AreaId() const { return run.areaId; }   // 0: he is in none
    List<RestChallengeInfo> TriesLeft();
    List<DungeonArea> OpenAreas();   // each opens once the one before was cleared
    const List<int>& ClearedAreas() const { return books.dungeon.clearedAreas; }

    DungeonEnterAreaReceiveParam Enter(int areaId);   // takes a try, unless he is there already
    List<Shared<ClanDispatchUnit>> Lent();            // as hurt as they are
    DungeonBattleStartReceiveParam Begin(int questId, const List<DungeonBattleStartUnit>& party);
    DungeonBattleFinishReceiveParam End(const DungeonBattleFinishPostParam& told);
    void GiveUpBattle(int questId);
    void Leave(int areaId);

private:
    // Who waits on a floor, and what it looks like to the game
    struct Floor {
        void Fields(FieldList& list);

        Shared<DungeonQuest> quest;
        List<Shared<UnitData>> units;
    };
    struct Run {
        void Fields(FieldList& list);

        int areaId = 0, questId = 0;
        bool isComplete = false;
        List<Floor> floors;
        List<Shared<DungeonUnit>> units;   // those who have fought
        Shared<ClanDispatchUnit> lent;     // paid for until he leaves
        List<DungeonBattleStartUnit> party;   // of the battle that has begun; empty: none
        int battles = 0;
        Shared<DungeonBattleFinishReceiveParam> ended;   // as it was answered
        int endedQuestId = 0;
    };
    struct Book {
        void Fields(FieldList& list);

        Run run;
        int64_t day = 0;
        int entries = 0;   // on that day
        int runs = 0;
        List<int> clearedAreas;
    };
    struct Books {
        void Fields(FieldList& list);

        Book dungeon;
    };

    int TriesOfDay();
    void BeginRun(int areaId);
    Floor MakeFloor(int questId, int floorNumber, int count);
    void AddShadows(Floor& floor, int floorNumber);
    void AddBoss(Floor& floor);
    Floor& FloorOf(int questId);
    List<Shared<DungeonQuest>> Quests() const;

    Shared<UnitData> Owned(int unitId);   // with its bonus; null: he hasn't got it
    Shared<UnitData> RequireFighter(const DungeonBattleStartUnit& place);
    Shared<DungeonUnit> StateOf(const UnitData& unit);
    void Borrow(const DungeonBattleStartUnit& place, DungeonBattleStartReceiveParam& answer);
    void KeepState(const List<DungeonQueryUnit>& told);
    bool KeepOpponents(const List<DungeonQueryUnit>& told);   // whether all of them lie
    void Reward(int questId, DungeonBattleFinishReceiveParam& answer);
    void RewardFirstClear(DungeonBattleFinishReceiveParam& answer);
    int Give(const InventoryInfo& reward, DungeonBattleFinishReceiveParam& answer);

    int OfArea(const char* column, int areaId);
    int OfQuest(const char* column, int questId);

    Visit& visit;
    UnitBook book;
    Books books;
    Run& run;
};
