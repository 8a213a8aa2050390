// A story event as it stands for a player: the days on which he came, what he has read, and the missions that this fulfils.
//
//     EventBook book(visit, request.eventId);   refused while the event is closed for him
//     book.Come();                              counts the day, and gives what it brings
//     return book.Tell();
//
// What can be worked out is never kept: a mission counts what was really done.
#pragma once

#include "data/EventStatus.h"
#include "data/MissionDefine.h"
#include "data/eMissionType.h"
#include "modes/rizuzuz/RizuzuzRequests.h"
#include "player/Notification.h"
#include "server/MasterBook.h"

class EventBosses;
class EventQuests;
struct Visit;

class EventBook {
public:
    EventBook(Visit& visit, int eventId);

    static List<EventStatus> Running(int64_t time);   // before, during and after

    void Come();
    RizuzuzTopReceiveParam Tell();    // for the event's first screen
    List<MissionNotice> TellNews();   // missions that are done, once
    bool IsMinigameOpen();

    // The special boss waits in one of the boxes. Whoever draws him out meets him from then on: answers him for the news,
    // and nobody if he was out already.
    List<RizuzuzEventBossStatus> LetOut(int bossId);
    bool IsOut(int bossId) const { return pages.eventVisits[page].bossesOut.Contains(bossId); }

    List<Shared<UserMissionInfo>> Missions();
    RizuzuzMissionAcceptReceiveParam Accept(eMissionType type, int missionId);   // 0: all that wait of this type

private:
    // What was written down of one event
    struct Page {
        void Fields(FieldList& list);

        int eventId = 0;
        int days = 0;
        int64_t last = 0;                     // when he came
        List<int> received = {}, told = {};   // missions: those whose rewards he has, and those that he was told of
        List<int> receivedToday = {};         // daily ones
        List<int> bossesOut = {};             // of its boxes
    };
    struct Pages {
        void Fields(FieldList& list);

        List<Page> eventVisits;
    };
    struct Mission {
        int id, condition, value, needed, reward;
        eMissionType type;
    };

    void TurnToday();
    List<Mission> MissionsOfEvent();
    int CountOf(const Mission& mission);
    int CountOthers(const Mission& mission);
    bool IsReceived(const Mission& mission) const;
    eMissionStatusType StatusOf(const Mission& mission);
    List<InventoryInfo> RewardsOf(const Mission& mission);

    EventQuests& Quests();
    EventBosses& Bosses();
    List<RizuzuzEventStoryState> Stories();
    List<InventoryInfo> RewardsOfDay();
    int ItemOf(const char* column);
    void Save();

    Visit& visit;
    const int eventId;
    eEventPeriod period{};
    MasterBook book;
    Pages pages;
    int page = 0;                         // of this event
    List<int> readStories, openStories;   // of all events
    Shared<EventQuests> quests;           // as they stood when they were first asked for
    Shared<EventBosses> bosses;
    RizuzuzLoginBonusData today;          // what he has been given just now
    int presents = 0;                     // of which so many didn't fit
};
