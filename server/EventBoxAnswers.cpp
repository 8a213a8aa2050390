// Story events: their boxes of prizes.
#include "server/Api.h"
#include "server/EventBox.h"

// The constructor does the checking, so an event without boxes is refused here as in the other
// answers.
static EventGachaIndexReceiveParam TellBox(Visit& visit, const EventGachaIndexPostParam& request)
{
    EventGachaIndexReceiveParam answer;
    answer.EventGachaInfo = EventBox(visit, request.eventId, request.gachaId).Tell();
    return answer;
}

static EventGachaExecReceiveParam DrawFromBox(Visit& visit, const EventGachaExecPostParam& request)
{
    // currentCostNum is the number of tickets the player saw; Draw refuses if his stock differs.
    return EventBox(visit, request.eventId, request.gachaId).Draw(request.gachaTimes, request.currentCostNum);
}

static EventGachaResetReceiveParam ExchangeBox(Visit& visit, const EventGachaResetPostParam& request)
{
    // One object serves both steps, so that Tell describes the new box, which Exchange has put in
    // place of the old.
    EventBox box(visit, request.eventId, request.gachaId);
    box.Exchange();
    EventGachaResetReceiveParam answer;
    answer.EventGachaInfo = box.Tell();
    return answer;
}

// Whole boxes are told, whatever this player has already drawn.
static EventGachaLineupReceiveParam TellAllBoxes(Visit& visit, const EventGachaLineupPostParam& request)
{
    EventGachaLineupReceiveParam answer;
    answer.EventGachaLineup = EventBox(visit, request.eventId, request.gachaId).Lineup();
    return answer;
}

void AddEventBoxAnswers(Api& api)
{
    api.Add("event/rizuzuz/gacha_index", TellBox);
    api.Add("event/rizuzuz/gacha_exec", DrawFromBox);
    api.Add("event/rizuzuz/gacha_reset", ExchangeBox);
    api.Add("event/rizuzuz/gacha_lineup", TellAllBoxes);
}
