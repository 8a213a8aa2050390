// The bosses of a story event as a player has left them: a wound lasts until the next try. Whom he may fight, what
// that costs and what it brings follows from the master data and from this book alone.
//
//     EventBosses bosses(visit, request.eventId);   refused while the event is closed
//     return bosses.Begin(request.bossId);
#pragma once

#include "data/RizuzuzDefine.h"
#include "modes/rizuzuz/boss/RizuzuzBossRequests.h"
#include "server/Api.h"
#include "server/QuestBook.h"

class EventBosses {
public:
    EventBosses(Visit& visit, int eventId);

    List<RizuzuzEventBossStatus> Tell() const;
    Shared<SpecialBattleInfo> TellSpecial();   // empty: the event has no such boss
    int KillsOf(int bossId) const;             // 0: of all

    List<RizuzuzEventBossStatus> WhoHasCome();   // since anybody last looked; for the news after a quest

    // EventBossFights.cpp
    RizuzuzBossBattleStartReceiveParam Begin(int bossId);
    RizuzuzBossBattleFinishReceiveParam End(const RizuzuzBossBattleFinishPostParam& result);
    RizuzuzBossBattleSkipReceiveParam Skip(int bossId, int count);

    // EventSpecialBoss.cpp: in several rounds. Whoever loses one begins there the next time.
    RizuzuzSpecialBattleStartReceiveParam BeginSpecial(const RizuzuzSpecialBattleStartPostParam& request);
    RizuzuzSpecialBattleFinishReceiveParam EndSpecial(const RizuzuzSpecialBattleFinishPostParam& result);
    void GiveUp();

private:
    // The last one. Once it is over its answer may be asked for again.
    struct Fight {
        void Fields(FieldList& list);

        int bossId = 0, mode = 0;
        List<int> party = {};       // who has gone there
        List<int> treasures = {};   // that it would open
        Shared<RizuzuzBossBattleFinishReceiveParam> answer = {};
        Shared<RizuzuzSpecialBattleFinishReceiveParam> specialAnswer = {};
    };
    struct Page {
        void Fields(FieldList& list);

        int eventId = 0;
        int64_t day = 0;
        List<RizuzuzEventBossStatus> bosses = {};
        Fight fight = {};
        Shared<EventEnemyInfo> round = {};   // of the special boss, as it was left
    };
    struct Pages {
        void Fields(FieldList& list);

        List<Page> eventBosses;
    };
    struct Boss {
        int id = 0, price = 0, dailyLimit = 0, killsForSkip = 0, ticketsForSkip = 0, time = 0, wave = 0;
        int firstRewards = 0, treasureBox = 0, mostGold = 0;
        double goldForDamage = 0;
        eRizuzuzBossDifficulity difficulty{};
    };
    struct Round {
        int mode, purpose, points, triggerHp;
        List<EventSpecialEnemyUnit> enemies;   // unharmed; the boss is the first one
    };

    Page& Own() { return pages.eventBosses[page]; }
    const Page& Own() const { return pages.eventBosses[page]; }
    void Save() { visit.player.Write(pages); }
    void MeetAll();
    void TurnToday();
    List<RizuzuzEventBossStatus> OpenWhoIsDue();
    bool IsDue(const Query& conditions);
    int LifeOfWave(int waveGroup);

    Boss BossOf(int bossId);
    RizuzuzEventBossStatus& StatusOf(int bossId);
    void RequireOpen(const Boss& boss, int times);
    List<int> PartyThatGoes() const;   // refused when nobody is in it
    int PriceOf(const Boss& boss);
    InventoryInfo TicketsOf(int count);
    void RequireTickets(const InventoryInfo& tickets) const;
    void TakeTickets(InventoryInfo tickets, List<InventoryInfo>& left);

    void RequireReport(const Boss& boss, const RizuzuzBossBattleFinishUnit& told, int remainTime) const;

    List<int> HitTreasures(const Boss& boss);
    List<InventoryInfo> Open(const Boss& boss, const List<int>& treasures);
    InventoryInfo ContentOf(int contentId);
    int GoldFor(const Boss& boss, int damage) const;
    void Pay(const Boss& boss, bool isFirst, RizuzuzBossResult& answer);
    Shared<UnitData> WinOver();   // who joins, if anybody does

    List<Round> Rounds();
    Round RoundOf(int mode);
    EventEnemyInfo& CurrentRound();
    static bool IsWon(const Round& round, const EventEnemyInfo& told);
    int PointsIn(const EventEnemyInfo& told);
    void RequirePossible(const RizuzuzSpecialBattleFinishPostParam& result);

    Visit& visit;
    const int eventId;
    QuestBook book;
    Pages pages;
    int page = 0;   // of this event
    List<RizuzuzEventBossStatus> news;
};
