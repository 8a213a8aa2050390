/*
 * Runs a battle inside a story by its script. PrepareBattle loads the script by the battle's id,
 * lines up both sides, silences the units if the script brings its own voices, and starts
 * FollowScript. That routine checks the timeline as the battle advances and hands due entries to
 * Run and Say, which find their unit by SearchUnit. A story marked as the last one pauses the
 * battle and finishes it, which leads back to the story's screen.
 */
#include "story/battle/StoryBattleProcessor.h"

#include "battle/unit/UnitCtrl.h"
#include "data/UnitParameter.h"
#include "data/master/unit/MasterUnitSkillData.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "modes/battle/PartyOfBattle.h"
#include "modes/battle/ViewBattle.h"
#include "modes/battle/voices/UnitSounds.h"
#include "outgame/tutorial/TutorialBattleProcessor.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "sound/SoundManager.h"
#include "ui/screen/LoadingManager.h"
#include "ui/screen/ViewManager.h"

void StoryBattleProcessor::Open()
{
    // The battle's category decides here, since battles of the tutorial are opened the same way
    // but need their own processor.
    auto create = [](BattleManager& battle) -> std::unique_ptr<BaseBattleProcessor> {
        if (battle.BattleCategory == eBattleCategory::TUTORIAL)
            return std::make_unique<TutorialBattleProcessor>(battle);
        return std::make_unique<StoryBattleProcessor>(battle);
    };
    ViewBattle::Open({.stage = TempData::Instance()->BattleStageData, .party = PartyOfBattle(), .createProcessor = create},
                     nullptr);
}

void StoryBattleProcessor::ReturnToStory()
{
    LoadingManager::Instance()->DisableTips();
    ViewManager::Instance()->ChangeViewReturnId(eViewId::STORY_ADVENTURE);
}

// The drops are taken from the stage's waves, so QuestStageParameter must be set up before the
// processor is made.
StoryBattleProcessor::StoryBattleProcessor(BattleManager& battle)
    : BaseBattleProcessor(battle), drops(UserData::Instance()->QuestStageParameter->WaveEnemy)
{
}

void StoryBattleProcessor::CleanUpData() { UserData::Instance()->DeleteGuestUnitData(); }

// Nobody else hears of it. A rematch that was lost before has no say in where it leads.
void StoryBattleProcessor::BattleRetire() { TempData::Instance()->ReturnViewOnRematch = 0; }

void StoryBattleProcessor::PrepareBattle()
{
    constexpr bool IS_MISSING_FINE = false;
    auto script = ResourceManager::Instance()->LoadResourceImmediately<StoryBattleData>(
        eResourceId::STORY_BATTLE_TIMELINE, battleManager.Stage->CurrentBattleId, IS_MISSING_FINE);
    // Without a script the units keep their usual places and voices, and no routine is started.
    if (!script)
        return;
    LineUp(script->StartPosition);
    if (script->IsUseVoiceTimeLine)
        MuteUnits();
    battleManager.AppendCoroutine(FollowScript(StoryBattleTimeline(*script)), ePauseType::SYSTEM, nullptr);
}

// As far from the foremost opponent as it reaches
static void PlaceInReach(UnitCtrl& unit, const UnitCtrl& opponent)
{
    // A reach of 500 with widths of 100 and 200 gives 500 + 150 = 650 between the two centres. The
    // party stands to the left of its opponent, the other side to the right.
    float away = unit.SearchAreaSize + (unit.BodyWidth + opponent.BodyWidth) / 2;
    unit.transform().SetLocalPosX(opponent.X() + (unit.IsOther ? away : -away));
}

// The foremost of the side that reaches farther stands at the position, everybody else by that.
void StoryBattleProcessor::LineUp(float startPosition)
{
    const List<Ref<UnitCtrl>>&party = battleManager.UnitList, &enemies = battleManager.EnemyList;
    if (party.IsEmpty() || enemies.IsEmpty())
        return;
    // With equal reach the enemies stand. Say the position is 0, the widths are 0, the enemies
    // reach 700 and the party 300: the first enemy goes to 0, the party to -300, and the other
    // enemies to -300 + 700 = 400.
    bool doEnemiesStand = enemies[0]->SearchAreaSize >= party[0]->SearchAreaSize;
    const auto& first = doEnemiesStand ? enemies : party;
    const auto& second = doEnemiesStand ? party : enemies;
    first[0]->transform().SetLocalPosX(startPosition);
    for (const Ref<UnitCtrl>& unit : second)
        PlaceInReach(*unit, *first[0]);
    // Has to come after the loop above, as it measures from the second side's foremost unit. It
    // starts at 1 because the first unit keeps the position it was given.
    for (int i = 1; i < first.Count(); i++)
        PlaceInReach(*first[i], *second[0]);
}

void StoryBattleProcessor::MuteUnits()
{
    for (const List<Ref<UnitCtrl>>* side : {&battleManager.UnitList, &battleManager.EnemyList})
        for (const Ref<UnitCtrl>& unit : *side)
            UnitSounds::Of(*unit).MuteAllButBursts();
}

// In steps of the battle, so that it goes the same way on every device. Once it is decided they have their rest.
Routine StoryBattleProcessor::FollowScript(StoryBattleTimeline script)
{
    // The continue still passes through co_await, so the routine waits a frame while the battle
    // isn't in PLAY. Each pass takes at most one action and one voice; entries for the same moment
    // follow one another in later passes.
    for (;; co_await NextFrame()) {
        if (battleManager.GameState != eBattleGameState::PLAY)
            continue;
        // Counted from the battle's own frames and not from the clock, so a pause or a slow device
        // doesn't shift the script.
        float time = static_cast<float>(battleManager.FrameCount) * BattleDefine::DELTA_TIME;
        if (const StoryBattleTimeLineData* entry = script.NextAction(time))
            Run(*entry);
        if (const StoryBattleVoiceTimeLineData* line = script.NextVoice(time))
            Say(*line);
    }
}

// The party is searched first, so a unit id that is on both sides means the party's unit.
Ref<UnitCtrl> StoryBattleProcessor::SearchUnit(int unitId) const
{
    for (const Ref<UnitCtrl>& unit : battleManager.UnitList)
        if (unit->UnitId == unitId)
            return unit;
    return battleManager.FindEnemy(unitId);
}

void StoryBattleProcessor::Run(const StoryBattleTimeLineData& entry)
{
    using enum eStoryBattleDataType;
    // Must come before the search, because Id is a story's here and not a unit's.
    if (entry.dataType == ADV)
        return PlayStory(entry.Id, entry.ExitBattle);
    Ref<UnitCtrl> unit = SearchUnit(entry.Id);
    if (!unit)
        return Log::Warning(Format("the script of the battle {0} waits for the unit {1}, which isn't there",
                                   battleManager.Stage->CurrentBattleId, entry.Id));
    // The entry is dropped and not tried again later, since NextAction has already moved past it.
    if (!unit->IsStanding())
        return;
    const Master::UnitSkillData& skills = *unit->UnitParameter->SkillData;
    switch (entry.dataType) {
    case SKILL:
        unit->CancelByAwake = true;
        // SkillNum counts from 1 for main skills: 2 takes MainSkillIds[1], and 0 must not occur.
        // For EXTRA_SKILL the number is the index as it stands.
        unit->CurrentTriggerSkillId = skills.MainSkillIds[entry.SkillNum - 1];
        return unit->SetState(ActionState::SKILL, 0, unit->CurrentTriggerSkillId);
    case EXTRA_SKILL:
        return unit->SetState(ActionState::SKILL, 0, skills.SpSkillIds[entry.SkillNum]);
    case VOICE:
        return UnitSounds::Of(*unit).PlayVoice(eVoiceType::OTHER, entry.SkillNum);
    case UNION_BURST:
        // Only fills the energy; the attack itself is left to the unit.
        return unit->SetEnergy(BattleDefine::SKILL_ENERGY_MAX, eSetEnergyType::BY_STORY_TIME_LINE);
    case ATTACK:
        return unit->SetState(ActionState::ATK);
    default:
        return;
    }
}

// After the last one nobody fights on while the screen changes.
void StoryBattleProcessor::PlayStory(int storyId, bool isLast)
{
    battleManager.PlayStory(storyId, Bind(&battleManager, [this, isLast] {
                                if (!isLast)
                                    return;
                                // The callback comes when the story is over. The pause must
                                // precede FinishBattle, because changing the screen takes a while
                                // and the battle would go on meanwhile.
                                battleManager.GamePause(true);
                                FinishBattle();
                            }));
}

void StoryBattleProcessor::Say(const StoryBattleVoiceTimeLineData& line)
{
    // A line whose unit isn't in the battle is still heard, just not through a unit. An action
    // without its unit is skipped with a warning.
    if (Ref<UnitCtrl> unit = SearchUnit(line.UnitId))
        UnitSounds::Of(*unit).PlayLine(line.CueSheetName, line.CueName);
    else
        SoundManager::Instance()->PlayVoice(line.CueSheetName, line.CueName);
}
