// How far a player has climbed, and how everybody is who was there. The floors cleared stay; a season brings more of
// them, and begins with everybody well.
//
//     Tower tower(visit);
//     TowerBattleStartReceiveParam answer = tower.Begin(request, false);
//     tower.Save();
#pragma once

#include "data/DeckRecords.h"
#include "data/UserRecords.h"
#include "modes/tower/extra/TowerExRequests.h"
#include "player/InitSettingParameter.h"
#include "server/Api.h"
#include "server/TowerClears.h"
#include "server/UnitBook.h"

class Tower {
public:
    explicit Tower(Visit& visit);   // refused while no season runs
    void Save() const { visit.player.Write(books); }

    TowerTopReceiveParam Enter();   // the only way into a new season
    int Recover();                  // answers how often that still goes today
    List<Shared<ClanDispatchUnit>> Lenders();   // with the life that they have left

    TowerBattleStartReceiveParam Begin(const TowerBattleStartPostParam& request, bool isRehearsal);
    TowerBattleFinishReceiveParam Finish(const TowerBattleFinishPostParam& report);
    void GiveUp();   // as if it had never begun

    // Its extra floors (TowerExtra.cpp)
    List<Shared<TowerExDispatchUnit>> LendersOfExtra();   // always well
    TowerExBattleStartReceiveParam BeginExtra(const TowerExBattleStartPostParam& request);
    TowerExBattleFinishReceiveParam FinishExtra(const TowerExBattleFinishPostParam& report);
    void GiveUpExtra() { books.towerClimb.extraFight = {}; }

    struct Record {
        int clearedFloor = -1;   // the highest; -1: never been there
        int exQuests = 0;        // that he has cleared
    };
    static Record RecordOf(const Visit& visit, const Player& player);   // also while the tower is closed

    List<TowerClanMemberInfo> ClanMates(bool withExQuests);   // how far the others of his clan are
    bool IsInClan() const { return climber.userClan && climber.userClan->ClanId != 0; }

private:
    static constexpr int STAMINA_OF_A_QUEST = 10;   // the clan counts a floor like one

    struct Climber {
        void Fields(FieldList& list);

        ::UserInfo userInfo;
        Shared<::UserClan> userClan;
        List<Shared<UnitData>> unitList;
        List<int> readStoryIds;
        List<DeckData> deckList;
        InitSettingParameter iniSetting;
    };
    struct Fight {
        void Fields(FieldList& list);

        std::string token;
        int questId = 0;
        bool isRehearsal = false;
        List<int> party;   // of his own
        TowerClears::Battle battle;
        Shared<TowerBattleStartReceiveParam> begun;   // as it was answered, like the next one; empty: there is none
        Shared<TowerBattleFinishReceiveParam> ended;
    };
    struct ExtraFight {
        void Fields(FieldList& list);

        std::string token;
        int questId = 0;
        List<TowerClears::Battle> parties;
        Shared<TowerExBattleStartReceiveParam> begun;
        Shared<TowerExBattleFinishReceiveParam> ended;
    };
    struct Climb {
        void Fields(FieldList& list);

        List<Shared<TowerUnit>> units;     // who have fought since the last recovery
        List<Shared<TowerUnit>> enemies;   // of the next floor; none: nobody has met them
        int64_t dayOfRecovery = 0;
        int recoveries = 0;                // on that day
        int lenderViewerId = 0;            // of whom he has rented somebody for the season; 0: of nobody
        Shared<TowerUnit> rented;
        Fight fight;
        List<TowerClears::Battle> battles;   // for this floor
        int64_t clearedTime = 0;           // of the last floor
        List<ClearedExQuestList> exQuests;
        ExtraFight extraFight;
        int extraLenderViewerId = 0, extraLentUnitId = 0;   // whom he has rented for them
    };
    struct Books {
        void Fields(FieldList& list);

        ::TowerStatus towerStatus;
        Climb towerClimb;
    };

    void RequireSeason() const;
    int HighestFloor();
    int NextQuest();   // 0: all floors are cleared
    int RecoveriesLeft() const;

    const TowerSetting& Setting() const { return *climber.iniSetting.TowerSetting; }
    int HpOf(const Shared<UnitData>& unit);
    Shared<UnitData> Owned(int unitId) const;
    const TowerUnit* Used(int unitId) const;   // null: he is well
    TowerUnit StateOf(const Shared<UnitData>& unit);   // at the start of a battle
    void RequireFit(const List<int>& party, bool isRehearsal);
    Shared<UnitData> Borrow(int ownerViewerId, int unitId, bool isRehearsal);

    List<Shared<TowerUnit>> Enemies();   // of the next floor, as they stand
    List<int> PartyOf(ePartyType type) const;   // 1 stands for whoever is borrowed
    Shared<UnitData> BorrowForExtra(int ownerViewerId, int unitId);
    void RequirePossible(const List<TowerWaveResultInfo>& waves) const;
    int RewardExtra(int questId);   // answers how many presents that makes
    void Keep(const TowerQueryUnit& result);
    bool IsWon(const List<TowerQueryUnit>& enemies);
    List<InventoryInfo> RewardsOf(int questId);
    void Reward(TowerBattleFinishReceiveParam& answer);

    Visit& visit;
    UnitBook book;
    Books books;
    Climber climber;
    int season = 0, area = 0;   // which runs, and the highest that is open in it
    int64_t seasonStart = 0, lastRecovery = 0;
};
