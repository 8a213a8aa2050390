// The fights of a player, with all that it takes to fight them again.
#include "data/ArenaParameters.h"
#include "engine/base/Json.h"
#include "rules/UnitDamageInfo.h"
#include "server/Arena.h"
#include "server/ArenaReferee.h"

// The fight is kept from the attacker's side, whoever reads it: UserArenaDeck is his party. So a
// player who was attacked finds his own in VsUserArenaDeck, and OtherParty is the exact mirror of
// this.
const List<Shared<UnitData>>& PastFight::OwnParty(int battle) const
{
    const ArenaWaveInfo& fought = *fight.Battles[battle];
    return IsChallenge() ? fought.UserArenaDeck : fought.VsUserArenaDeck;
}

const List<Shared<UnitData>>& PastFight::OtherParty(int battle) const
{
    const ArenaWaveInfo& fought = *fight.Battles[battle];
    return IsChallenge() ? fought.VsUserArenaDeck : fought.UserArenaDeck;
}

// IsWon speaks for the attacker, too. For somebody who was attacked it is turned round: false ==
// false makes a WIN. A battle without a verdict gives NO_GAME.
int PastFight::ResultOf(int battle) const
{
    if (result == ArenaDefine::RESULT_NO_GAME || battle >= fight.Verdicts.Count())
        return ArenaDefine::RESULT_NO_GAME;
    return fight.Verdicts[battle].IsWon == IsChallenge() ? ArenaDefine::RESULT_WIN : ArenaDefine::RESULT_LOSE;
}

// Whatever is neither LEFT nor WON counts as the attacker's defeat, so open fights must be kept
// out before, as both queries below do.
int Arena::ResultFor(int viewerId, int attacker, int result)
{
    if (result == LEFT)
        return ArenaDefine::RESULT_NO_GAME;
    return (result == WON) == (viewerId == attacker) ? ArenaDefine::RESULT_WIN : ArenaDefine::RESULT_LOSE;
}

// Expects the columns fight, time and result in this order. A fight that can't be read, or hasn't
// as many battles as the arena has parties, is left out silently.
List<PastFight> Arena::ReadFights(PreparedQuery rows)
{
    List<PastFight> past;
    while (rows.Step()) {
        ArenaFight fight;
        if (FromJson(rows.GetText(0), fight) && fight.Battles.Count() == parties)
            past.Add({fight, self, static_cast<int64_t>(rows.GetDouble(1)),
                      ResultFor(self, fight.Attacker, rows.GetInt(2))});
    }
    return past;
}

// Looks for the kind of arena and not for the ladder, so the list doesn't depend on his group.
List<PastFight> Arena::History()
{
    constexpr int MOST = 30;
    return ReadFights(
        Ask("SELECT fight, time, result FROM arena_fight WHERE arena = ? AND (attacker = ? OR defender = ?)"
            " AND result <> ? ORDER BY time DESC, fight_id DESC LIMIT ?",
            {static_cast<int>(kind), self, self, OPEN, MOST}));
}

PastFight Arena::Recall(int fightId)
{
    List<PastFight> found =
        ReadFights(Ask("SELECT fight, time, result FROM arena_fight WHERE fight_id = ? AND arena = ?"
                       " AND (attacker = ? OR defender = ?) AND result <> ?",
                       {fightId, static_cast<int>(kind), self, self, OPEN}));
    if (found.IsEmpty())
        throw Refusal("This fight isn't kept any more.");
    return found[0];
}

// Newer rules may bring an old battle to another end. Nobody should see a defeat where he has won.
void Arena::RequireSameEnd(const PastFight& past, int battle)
{
    // Must come before Battles[battle] is touched: the number may stem from a request.
    if (battle < 0 || battle >= past.fight.Verdicts.Count())
        throw Refusal("There was no such battle.");
    const ArenaWaveInfo& fought = *past.fight.Battles[battle];
    std::string end;
    try {
        end = ToJson(ArenaReferee::Judge(
            {fought.Seed, past.fight.Attacker, past.fight.Defender, fought.UserArenaDeck, fought.VsUserArenaDeck}));
    } catch (const std::runtime_error&) {   // somebody of them is unknown by now
    }
    // If the judging failed, end is still empty and equals no verdict, so the fight is refused as
    // well.
    if (end != ToJson(past.fight.Verdicts[battle]))
        throw Refusal("The rules have changed since this fight.\nIt can't be shown any more.");
}
