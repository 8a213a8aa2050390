// The bosses of story events.
#include "server/EventBosses.h"

// Each handler builds its own EventBosses for the event that the request names. The constructor
// reads the player's page, turns the day and opens whoever is due before the call acts, so a start
// and its finish share just what was saved in between.
static RizuzuzBossBattleStartReceiveParam Begin(Visit& visit, const RizuzuzBossBattleStartPostParam& request)
{
    return EventBosses(visit, request.eventId).Begin(request.bossId);
}

static RizuzuzBossBattleFinishReceiveParam End(Visit& visit, const RizuzuzBossBattleFinishPostParam& request)
{
    return EventBosses(visit, request.eventId).End(request);
}

// The count goes on as the client sent it; EventBosses::Skip holds it against the limits and
// refuses what doesn't fit.
static RizuzuzBossBattleSkipReceiveParam Skip(Visit& visit, const RizuzuzBossBattleSkipPostParam& request)
{
    return EventBosses(visit, request.eventId).Skip(request.bossId, request.execSkipNum);
}

static RizuzuzSpecialBattleStartReceiveParam BeginSpecial(Visit& visit,
                                                          const RizuzuzSpecialBattleStartPostParam& request)
{
    return EventBosses(visit, request.eventId).BeginSpecial(request);
}

static RizuzuzSpecialBattleFinishReceiveParam EndSpecial(Visit& visit,
                                                         const RizuzuzSpecialBattleFinishPostParam& request)
{
    return EventBosses(visit, request.eventId).EndSpecial(request);
}

static void RetireFromSpecial(Visit& visit, const RizuzuzSpecialBattleRetirePostParam& request)
{
    EventBosses(visit, request.eventId).GiveUp();
}

// The order of calls lies with the client: boss_battle_finish is refused unless boss_battle_start
// has saved a fight with the same boss.
void AddEventBossAnswers(Api& api)
{
    api.Add("event/rizuzuz/boss_battle_start", Begin);
    api.Add("event/rizuzuz/boss_battle_finish", End);
    api.Add("event/rizuzuz/boss_battle_skip", Skip);
    api.Add("event/rizuzuz/special_battle_start", BeginSpecial);
    api.Add("event/rizuzuz/special_battle_finish", EndSpecial);
    api.Add("event/rizuzuz/special_battle_retire", RetireFromSpecial);
}
