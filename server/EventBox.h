// The boxes of prizes of a story event. What each holds stands in content/boxes.json; of a player it is kept which one he
// has, and what he has drawn from it.
//
//     EventBox box(visit, request.eventId, request.gachaId);   refused when the event has none
//     return box.Draw(request.gachaTimes, request.currentCostNum);
#pragma once

#include "modes/rizuzuz/box/BoxGachaRequests.h"
#include "server/EventBook.h"

class Random;

class EventBox {
public:
    EventBox(Visit& visit, int eventId, int gachaId);

    EventGachaInfo Tell() const;
    List<EventBoxGachaSet> Lineup() const;
    EventGachaExecReceiveParam Draw(int times, int ticketsShown);   // paid, and put among his presents
    void Exchange();                                                // for the next one

private:
    struct Own {
        void Fields(FieldList& list);

        int gachaId = 0, step = 1;
        int draws = 0;   // requests so far
        List<EventBoxGachaHitRewardInfo> drawn = {};
    };
    struct OwnBoxes {
        void Fields(FieldList& list);

        List<Own> eventBoxes;
    };

    Own& Mine() { return boxes.eventBoxes[mine]; }
    const Own& Mine() const { return boxes.eventBoxes[mine]; }
    int Ask(const char* column);   // of the gacha's row
    void Pay(int times, int ticketsShown);
    List<EventBoxGachaHitRewardInfo> TakeOut(int times, Random& luck);
    void GiveOut(const EventBoxGachaSet& prize, int count, Random& luck, EventGachaExecReceiveParam& answer);
    void Keep();

    Visit& visit;
    const int eventId, gachaId;
    EventBook book;
    MasterBook master;
    OwnBoxes boxes;
    int mine = 0;
    List<EventBoxGachaSet> prizes;   // of his box, as it stands
};
