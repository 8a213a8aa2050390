// Story events: their first screen and their missions.
#include "server/Api.h"
#include "server/Days.h"
#include "server/EventBook.h"
#include "server/News.h"

static std::string TellTop(Visit& visit, const RizuzuzTopPostParam& request)
{
    EventBook book(visit, request.eventId);
    // Has to come first: the days counted and the daily missions depend on today's visit, and the
    // login bonus that Tell shows is filled here.
    book.Come();
    Notification news;
    news.Mission = book.TellNews();
    return PackWithNews(book.Tell(), news);
}

static RizuzuzMissionIndexReceiveParam TellMissions(Visit& visit, const RizuzuzMissionIndexPostParam& request)
{
    RizuzuzMissionIndexReceiveParam answer;
    // No visit is noted here, so daily missions count as 0 until the top screen was asked for
    // today.
    answer.Missions = EventBook(visit, request.eventId).Missions();
    answer.DailyResetTime = NextDay(visit.time);
    return answer;
}

static RizuzuzMissionAcceptReceiveParam AcceptMission(Visit& visit, const RizuzuzMissionAcceptPostParam& request)
{
    // An id of 0 accepts all of the type that can be received.
    return EventBook(visit, request.eventId).Accept(eMissionType(request.type), request.id);
}

void AddEventAnswers(Api& api)
{
    api.Add("event/rizuzuz/top", TellTop);
    api.Add("event/rizuzuz/mission_index", TellMissions);
    api.Add("event/rizuzuz/mission_accept", AcceptMission);
}
