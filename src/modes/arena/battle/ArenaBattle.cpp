/*
 * Starts an arena battle from the stage in TempData and decides what follows its end. Open picks
 * the music, then hands ViewBattle the stage, the party, a factory that chooses the processor by
 * battle category, and an end callback. After a live grand arena battle the callback runs a
 * routine which either calls Open again for the next battle or shows the result of the whole
 * fight; otherwise it opens a result dialog at once. Results and battle number pass from battle to
 * battle through TempData, so the processor must have recorded a battle before the callback asks
 * whether the fight is over.
 */
#include "modes/arena/battle/ArenaBattle.h"

#include "battle/BattleManager.h"
#include "data/ArenaParameters.h"
#include "modes/arena/battle/ArenaBattleProcessor.h"
#include "modes/arena/battle/ArenaReplayBattleProcessor.h"
#include "modes/arena/battle/DialogGrandArenaResult.h"
#include "modes/arena/battle/DialogNormalArenaResult.h"
#include "modes/battle/PartyOfBattle.h"
#include "modes/battle/ViewBattle.h"
#include "modes/quest/result/DialogQuestResultWin.h"
#include "motion/presentation/DialogVexelPlayer.h"
#include "player/TempData.h"
#include "sound/SoundTables.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/LoadingManager.h"
#include "ui/screen/ViewManager.h"

static void EndArenaBattle(BattleManager& battle, eBattleResult result)
{
    TempData::Instance()->IsArenaVictory = result == eBattleResult::WIN;
    // Running out of time counts as a defeat here too: only WIN gets past this line.
    if (result != eBattleResult::WIN)
        return Dialogs::OpenNormalArenaResult(battle);
    auto& dialog = dynamic_cast<DialogQuestResultWin&>(*DialogManager::Instance()->Open(eDialogId::QUEST_RESULT_WIN));
    dialog.InitializeArena(battle);
    dialog.Show();
    ViewManager::Instance()->OpenMissionNoticeWindow();
}

bool ArenaBattle::IsFightOver()
{
    const TempData& temp = *TempData::Instance();
    // Whatever isn't a win is lost. WIN then TIME_OVER gives 1 and 1, so a third battle follows;
    // LOSE then TIME_OVER gives 0 and 2, which ends the fight.
    int won = temp.GrandArenaWinCount(), lost = temp.GrandArenaResult.Count() - won;
    return std::max(won, lost) == ArenaDefine::GRAND_ARENA_VICTORY_COUNT;
}

// The battle that has just ended keeps its own stage.
static void OpenNextBattle()
{
    auto temp = TempData::Instance();
    // Open writes the music into the stage that TempData holds, so without a new one the ended
    // battle's stage would change as well.
    temp->BattleStageData = MakeShared<BattleStage>(*temp->BattleStageData);
    // FinishBattle has already raised the number, so it names the battle to come.
    temp->ArenaBattleWaveStart(temp->GrandArenaBattleNo);
    ArenaBattle::Open();
}

static Routine GoOn(eBattleResult result)
{
    constexpr float DEFEAT_TIME = 2.5f, DEFEAT_TIME_AFTER_TIME_UP = 1.5f, REST_AFTER_VICTORY = 0.5f,
                    REST_AFTER_DEFEAT = 1;
    if (result != eBattleResult::WIN) {
        Dialogs::OpenArenaResultBack();
        Dialogs::OpenVexelPlayer(VexelType::BATTLE_LOSE_CENTER);
        co_await Seconds(result == eBattleResult::LOSE ? DEFEAT_TIME : DEFEAT_TIME_AFTER_TIME_UP);
    }
    if (!ArenaBattle::IsFightOver()) {
        OpenNextBattle();
        co_return;
    }
    co_await Seconds(result == eBattleResult::WIN ? REST_AFTER_VICTORY : REST_AFTER_DEFEAT);
    // This has to come before the result is opened, or the result would be closed with the rest.
    DialogManager::Instance()->CloseAll();
    Dialogs::OpenGrandArenaResult();
}

// The result goes in by value, as the routine runs on after this function has returned.
static void EndGrandArenaBattle(BattleManager& battle, eBattleResult result) { battle.StartRoutine(GoOn(result)); }

static std::unique_ptr<BaseBattleProcessor> CreateProcessor(BattleManager& battle)
{
    switch (battle.Stage->CurrentBattleCategory) {
    case eBattleCategory::GRAND_ARENA:
        return std::make_unique<GrandArenaBattleProcessor>(battle);
    case eBattleCategory::ARENA_REPLAY:
        return std::make_unique<ArenaReplayBattleProcessor>(battle);
    case eBattleCategory::GRAND_ARENA_REPLAY:
        return std::make_unique<GrandArenaReplayBattleProcessor>(battle);
    default:
        return std::make_unique<ArenaBattleProcessor>(battle);
    }
}

static eBGM MusicOf(const TempData& temp)
{
    // Battles count from 1: the first gets GRAND_ARENA_BATTLE_1 itself, the third the value two
    // above it, so these enumerators must stay consecutive.
    auto grand = [](int battle) { return eBGM(static_cast<int>(eBGM::GRAND_ARENA_BATTLE_1) + battle - 1); };
    switch (temp.BattleStageData->CurrentBattleCategory) {
    case eBattleCategory::GRAND_ARENA:
        return grand(temp.GrandArenaBattleNo);
    case eBattleCategory::GRAND_ARENA_REPLAY:
        return grand(temp.SelectedReplayWave);
    default:
        return eBGM::ARENA_BATTLE;
    }
}

void ArenaBattle::Open()
{
    auto temp = TempData::Instance();
    BattleStage& stage = *temp->BattleStageData;
    const SoundParam& music = *SoundTables::GetBgmParam(MusicOf(*temp));
    stage.CurrentBattleBGMSheet = {music.CueSheetName};
    stage.CurrentBattleBGM = {music.CueName};
    LoadingManager::Instance()->DisableTips();
    // A replay of the grand arena isn't meant: it must not go on to further battles.
    bool isGrand = stage.CurrentBattleCategory == eBattleCategory::GRAND_ARENA;
    ViewBattle::Open({.stage = temp->BattleStageData, .party = PartyOfBattle(), .createProcessor = CreateProcessor},
                     isGrand ? &EndGrandArenaBattle : &EndArenaBattle);
}
