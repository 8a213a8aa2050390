/*
 * Runs a battle without sound to its end and writes what happens into course, line by line. The
 * battle reports through three callbacks: log entries go to Tell, decisions to TellDecision, and
 * the end sets result, which stops the loop in Play. The constructor sets the battle up, Play
 * drives the frames, and the destructor removes the battle and lets the sound go on.
 */
#include "modes/battle/PlainBattle.h"

#include "battle/BattleState.h"
#include "battle/unit/UnitCtrl.h"
#include "data/UnitParameter.h"
#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitData.h"
#include "engine/audio/SoundSystem.h"
#include "engine/base/Format.h"
#include "engine/scene/World.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"

PlainBattle::PlainBattle(BattleOpening opening)
    : battle(ResourceManager::Instance()->InstantiateAndGetComponent<BattleManager>(eResourceId::BATTLE_MANAGER))
{
    // Bound before Init, so that what the battle logs while it is being set up is told too.
    battle->battleLog.onAppend = Bind(this, &PlainBattle::Tell);
    battle->onDecided = Bind(this, &PlainBattle::TellDecision);
    battle->onEnd = Bind(this, [this](eBattleResult how) {
        result = how;
        course += NameOf(how) + "\n";
    });
    SoundSystem::Instance()->Mixer().Pause(true);   // nobody listens
    battle->Init(std::move(opening));
}

PlainBattle::~PlainBattle()
{
    SoundSystem::Instance()->Mixer().Pause(false);
    if (battle)
        battle->sceneObject->DestroyImmediate();
}

bool PlainBattle::Play(float frameSeconds, float speed)
{
    // A bound for a battle that doesn't come to an end: Play then returns false. Once there is a
    // result, another call returns true without running a frame.
    constexpr int MOST_FRAMES = 100'000;
    // Speed 1 sets neither flag, 4 sets both, and any other value just the speedup.
    battle->battleTimeScale.SetDungeonQuadruple(speed == 4);
    battle->battleTimeScale.SetSpeedupFlag(speed != 1);
    for (int i = 0; i < MOST_FRAMES && result == eBattleResult::INVALID_VALUE; i++)
        World::Current().Frame(frameSeconds);
    return result != eBattleResult::INVALID_VALUE;
}

// "Joss" for the player's, "Fluffit 2" for the second enemy of that name
static std::string NameOfUnit(int unitId, int code)
{
    // A unit without a row goes by its number; the code is added in brackets, as in "Fluffit(2)".
    auto row = MasterDataManager::Instance()->masterUnitData->Get(UnitUtility::GetUnitResourceId(unitId));
    return Format("{0}({1})", row ? row->UnitName : std::to_string(unitId), code);
}

static std::string TextOf(const BattleLogData& event)
{
    std::string source = NameOfUnit(event.source_unit_id, event.source_is_own_unit);
    std::string target = NameOfUnit(event.target_unit_id, event.target_is_own_unit);
    switch (event.battle_log_type) {
    case eBattleLogType::MISS:
        return Format("{0} misses {1}", source, target);
    case eBattleLogType::SET_DAMAGE:
        // Without a source nobody was hit: the entry tells the life that a unit comes with.
        if (event.source_unit_id == 0)
            return Format("{0} comes with {1}", target, event.current_value);
        return Format("{0} hits {1} for {2}{3}, {4} left", source, target, event.value1, event.type < 20 ? "!" : "",
                      event.current_value);
    case eBattleLogType::SET_RECOVERY:
        return Format("{0} heals {1} by {2} to {3}", source, target, event.value1, event.current_value);
    case eBattleLogType::SET_STATE:
        return Format("{0} {1} {2}", target, NameOf(static_cast<ActionState>(event.type)), event.value1);
    // Other entries give an empty text, which Tell leaves out of the course.
    default:
        return "";
    }
}

void PlainBattle::Tell(const BattleLogData& event)
{
    std::string text = TextOf(event);
    if (text.empty())
        return;
    bool hasTime = battle->GameState == eBattleGameState::PLAY || battle->GameState == eBattleGameState::WAIT_WAVE_END;
    // A remainder of 12 is written as 00012, as wide as the five dashes that stand there in other
    // states.
    int step = event.frame % BattleDefine::CHANGE_WAVE_FRAME_NUM;
    course += Format("{0} {1} {2}\n", event.wave_count, hasTime ? Format("{0:D5}", step) : "-----", text);
}

void PlainBattle::TellDecision()
{
    // The hash speaks for the state behind the lines: two runs that told the same events can still
    // differ here.
    course += Format("{0} ----- {1}\n", battle->CurrentWave + 1, HashOfState(*battle));
}
