/*
 * Brings both sides into being and hands the battle over to its steps. Init takes over the
 * settings and starts CreateUnits, which loads one unit a frame into the party, the partners'
 * lists and a list for each wave, and then lets BeginBattle set up the first wave and number
 * everybody in it. The manager stays disabled until the screen has faded in, so no step runs on a
 * half-filled field. Afterwards the callbacks of arriving units decide when a story may interrupt,
 * and PlayStory pauses the battle around it.
 */
#include "battle/BaseBattleProcessor.h"
#include "battle/BattleManager.h"
#include "battle/unit/UnitCtrl.h"
#include "data/BattleLogType.h"
#include "data/UnitDefine.h"
#include "data/UnitParameter.h"
#include "data/UnitRecords.h"
#include "data/UnitUtility.h"
#include "data/master/unit/MasterUnitData.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/OwnUnits.h"
#include "rules/UnitSkin.h"
#include "rules/UnitSort.h"
#include "skeleton/SkeletonResourceLoader.h"

FIELDS(BattleManager, unitParent, enemyParent, energyGainValueSkillFront, energyGainValueSkillMiddle,
       energyGainValueSkillBack, Optional(energyStackValueDefeat), Optional(energyStackRatioDamagedFront),
       Optional(energyStackRatioDamagedMiddle), Optional(energyStackRationDamageBack))

BattleManager::BattleManager() : screen(&nobody) {}

BattleManager::~BattleManager() { BattleSkeletonController::StaticRelease(); }

void BattleManager::Wake() { SetEnabled(false); }   // until both sides stand there

void BattleManager::Init(BattleOpening opening)
{
    Stage = opening.stage;
    if (opening.screen)
        screen = opening.screen;
    BattleCategory = Stage->CurrentBattleCategory;
    // Stage, screen and category are set before this, so the processor can already read them from
    // the manager it is given. The seed, the start time and the logging below are its answers, so
    // it has to exist before them.
    battleProcessor = opening.createProcessor ? opening.createProcessor(*this) : std::make_unique<BaseBattleProcessor>(*this);
    random = BattleRandom(battleProcessor->GetSeed());
    ActionStartTimeCounter = battleProcessor->GetActionStartTime();
    // Hooked up before the first unit exists, so that what happens while the sides are set up is
    // recorded too.
    if (opening.log && battleProcessor->IsLogged())
        recorder.Record(battleLog, *opening.log);
    TimeLimit = Stage->BattleTimeLimit;
    // Some categories force the automatic mode, whatever the opening says.
    unionBursts.IsAutoMode = opening.isAuto || BattleUnionBurstController::IsAutoForced(BattleCategory);
    unionBursts.taps = opening.taps;
    BattleSkeletonController::SetBattleManager(this);
    StartRoutine(CreateUnits(opening.party, opening.partners));
}

static bool IsKnown(const Shared<UnitParameter>& parameter)
{
    // All three are dereferenced later without another check. UniqueData may itself be the missing
    // one, hence the 0 in the warning.
    if (parameter->UniqueData && parameter->MasterData && parameter->SkillData)
        return true;
    Log::Warning(Format("unit {0} is left out of the battle: the master data doesn't know it",
                        parameter->UniqueData ? parameter->UniqueData->Id : 0));
    return false;
}

// Both lists are taken by value because the routine outlives the call of Init; references to its
// opening would dangle after the first wait.
Routine BattleManager::CreateUnits(List<Shared<UnitParameter>> party, List<CoopPartner> partners)
{
    // Has to come before sorting, which dereferences MasterData.
    party.RemoveAll([](const Shared<UnitParameter>& unit) { return !IsKnown(unit); });
    party.Sort([](const Shared<UnitParameter>& a, const Shared<UnitParameter>& b) {
        return UnitSort::IsBefore(*a->MasterData, *b->MasterData);
    });
    int waves = std::min(Stage->CurrentBattleWaves.Count(), BattleDefine::WAVE_MAX);
    for (int wave = 0; wave < waves; wave++)
        passiveSkills.CollectWave(battleProcessor->GetEnemyAtWaveIdx(wave), wave);
    passiveSkills.CollectParty(party);

    // One unit a frame, so that whatever covers the start goes on moving.
    for (int i = 0; i < party.Count(); i++) {
        Ref<UnitCtrl> unit = CreateUnit(party[i], false);
        // A unit that couldn't be created still takes its place here as null, while UnitList holds
        // real units alone. If the second of three fails, UnitCtrls is a, null, c and UnitList is
        // a, c, and c keeps the lane of index 2.
        UnitCtrls.Add(unit);
        if (unit) {
            UnitList.Add(unit);
            eUnitRespawnPos lane = BattleDefine::GetUnitRespawnPos(i);
            unit->transform().SetLocalPosY(BattleDefine::RESPAWN_POS(lane));
            unit->BattleStartProcess(lane);
        }
        co_await NextFrame();
    }
    for (const CoopPartner& partner : partners) {
        // Set even if none of the partner's units can be used, so that the lookup below finds a
        // list.
        coop.CoopUnitsDictionary.Set(partner.viewerId, {});
        for (int i = 0; i < partner.units.Count(); i++) {
            if (IsKnown(partner.units[i]))
                if (Ref<UnitCtrl> unit = CreatePartnerUnit(partner.units[i], i))
                    coop.CoopUnitsDictionary[partner.viewerId].Add(unit);
            co_await NextFrame();
        }
    }
    for (int wave = 0; wave < waves; wave++) {
        allWaveEnemyUnitCtrlList.Add({});
        const List<Shared<UnitParameter>>& enemies = battleProcessor->GetEnemyAtWaveIdx(wave);
        // Loaded from last to first, so A, B, C are stored as C, B, A. ChooseBoss relies on this
        // order.
        for (int i = enemies.Count() - 1; i >= 0; i--) {
            LoadEnemy(enemies[i], wave);
            co_await NextFrame();
        }
    }
    // At least one list must exist, since the choice of the boss and the set-up of the current
    // wave both access one without asking.
    if (waves == 0)
        allWaveEnemyUnitCtrlList.Add({});   // a story may need nobody
    ChooseBoss();
    while (battleProcessor->IsAwaited())
        co_await NextFrame();
    BeginBattle();
    // Must be set before the wait below: the screen fades in once the battle is ready, and the
    // battle waits for the fade, so the other order would leave each waiting for the other.
    isReady = true;
    while (!screen->HasFadedIn())
        co_await NextFrame();
    SetEnabled(true);
    // The enemies' parameters come from the processor and are read throughout the loading, so it
    // may clean up no sooner than here.
    battleProcessor->CleanUpData();
}

// It waits out of sight, well rested, until it comes for its union burst.
Ref<UnitCtrl> BattleManager::CreatePartnerUnit(const Shared<UnitParameter>& parameter, int place)
{
    Ref<UnitCtrl> unit = CreateUnit(parameter, false, true);
    if (!unit)
        return nullptr;
    unit->SetEnergy(BattleDefine::SKILL_ENERGY_MAX, eSetEnergyType::INITIALIZE);
    // The lanes are shifted by one against the party's: place 0 gets lane index 1, and the last
    // place wraps round to 0.
    unit->RespawnPos = BattleDefine::GetUnitRespawnPos((place + 1) % UnitDefine::PARTY_UNIT_NUM);
    unit->transform().SetLocalPosY(BattleDefine::RESPAWN_POS(unit->RespawnPos));
    unit->SetActive(false);
    return unit;
}

Ref<UnitCtrl> BattleManager::CreateUnit(const Shared<UnitParameter>& parameter, bool isOther, bool isPartner)
{
    const UnitData& data = *parameter->UniqueData;
    // Whether the figure is to look like an opponent's, which isn't the same as its side. In
    // defence mode the two are swapped: the units of UnitList count as opponents (false != true),
    // and the enemies don't (true != true). Parent and Initialize still go by isOther.
    bool isAgainstPlayer = isOther != Stage->IsDefenceMode;
    Ref<UnitCtrl> unit = CreateFigure(parameter, isOther ? enemyParent : unitParent, isAgainstPlayer);
    if (!unit)
        return nullptr;
    unit->IsCoopUnit = isPartner;
    unit->transform().SetLocalPosition({BattleDefine::INVISIBLE_X, 0, 0});
    if (isOther)
        battleProcessor->ModifyUnitCtrl(*unit, data);
    else
        battleProcessor->AddUnitSkillUseCount(unit->SkillUseCount, unit->PrefabId);
    // Comes last, so that it finds the processor's changes or the skill counts already in place.
    unit->Initialize(*this, parameter, isOther);
    return unit;
}

Ref<UnitCtrl> BattleManager::CreateFigure(const Shared<UnitParameter>& parameter, Ref<SceneObject> parent, bool isOther)
{
    using enum eSkeletonType;
    const UnitData& data = *parameter->UniqueData;
    int prefabId = UnitUtility::GetUnitResourceId(parameter->MasterData->PrefabId);
    auto unit = ResourceManager::Instance()->InstantiateAndGetComponent<UnitCtrl>(eResourceId::UNIT_BATTLE, parent, prefabId);
    if (!unit)
        return nullptr;
    // An opponent appears as a shadow if it is a person or its master data asks for a changed
    // look; other opponents keep their normal figure.
    unit->IsShadow = isOther && (UnitUtility::IsPersonUnit(prefabId) || parameter->MasterData->VisualChangeFlag != 0);
    // A colour of its own goes before the shadow, and the shadow before the normal figure.
    eSkeletonType figure = parameter->EnemyColor != 0 ? SD_COLOR_ENEMY_BOUND : unit->IsShadow ? SD_SHADOW_BOUND : SD_NORMAL_BOUND;
    // For the choice of the skin, a lent unit counts as somebody else's even on the player's side.
    bool isOthers = isOther || UnitUtility::IsLent(parameter, BattleCategory);
    unit->SkinRarity = UnitUtility::GetSetSkinNo(data, UnitDefine::eSkinType::Sd, isOthers);
    int skin = SkeletonResourceLoader::GetSkinId(figure, prefabId, unit->SkinRarity);
    auto skeleton = BattleSkeletonController::LoadCreateImmidiateBySkinId(figure, skin, skin, parameter->EnemyColor,
                                                                          unit->sceneObject);
    if (!skeleton) {
        Log::Warning(Format("unit {0} is left out of the battle: it has no figure", data.Id));
        // The unit was instantiated before its figure could be tried, so it has to be removed
        // again, or an empty one would stay under its parent.
        unit->sceneObject->Destroy();
        return nullptr;
    }
    unit->UnitSkeletonCtrl = skeleton;
    skeleton->Owner = unit;
    if (!UnitUtility::JudgeIsGuest(prefabId))
        skeleton->LoadAnimationIDImmediately(eSkeletonBinaryAnimationId::COMMON_BATTLE);
    skeleton->LoadAnimationIDImmediately(eSkeletonBinaryAnimationId::BATTLE);
    skeleton->SetAnimeEventDelegateForBattle(Bind(skeleton, [skeleton = skeleton.Get()] { skeleton->IsStopState = true; }));
    skeleton->SetDropTreasureBoxTime();
    unit->PrefabId = prefabId;
    return unit;
}

void BattleManager::LoadEnemy(const Shared<UnitParameter>& parameter, int wave)
{
    if (!IsKnown(parameter))
        return;
    const UnitData& data = *parameter->UniqueData;
    // Whoever has already fallen in an earlier battle isn't created at all, so a wave's list can
    // be shorter than its data, or empty.
    if (battleProcessor->CheckContinuousUnitDead(wave, data))
        return;
    Ref<UnitCtrl> enemy = CreateUnit(parameter, true);
    if (!enemy)
        return;
    enemy->SetActive(false);
    battleProcessor->SetupDropItem(*enemy, wave, data.Id);
    battleProcessor->SetupTreasureBoxEffect(*enemy);
    // What an earlier battle left of this enemy replaces the fresh values: its HP, its TP and how
    // often each limited skill was used. This needs the finished unit, hence after CreateUnit.
    if (auto carried = battleProcessor->GetContinuousUnit(wave, data)) {
        enemy->SetCurrentHp(carried->Hp);
        enemy->SetEnergy(static_cast<float>(carried->Energy), eSetEnergyType::INITIALIZE);
        for (const SkillLimitCounter& skill : carried->SkillLimitCounter)
            enemy->SkillUseCount.Set(skill.skillId, skill.counter);
    }
    allWaveEnemyUnitCtrlList[wave].Add(enemy);
}

void BattleManager::ChooseBoss()
{
    const List<Ref<UnitCtrl>>& last = allWaveEnemyUnitCtrlList.Last();
    // Walking from the end undoes the reversed loading, so among several bosses the one named
    // first in the data is taken. If the last wave is empty, bossUnit stays null.
    for (int i = last.Count() - 1; i >= 0 && !bossUnit; i--)   // they stand there backwards
        if (last[i]->IsBoss)
            bossUnit = last[i];
    if (!bossUnit && !last.IsEmpty())
        bossUnit = last[0];
}

void BattleManager::BeginBattle()
{
    IsBossBattle = IsBossWave(CurrentWave);
    setupCurrentEnemy();
    for (const Ref<UnitCtrl>& enemy : EnemyList)
        enemy->WaveStartProcess(true);
    // The processor has its say twice: here, before the party's wave start, and once more below,
    // when the wave start of both sides has run.
    battleProcessor->SetupHpAndEnergy();
    for (const Ref<UnitCtrl>& unit : UnitList) {
        unit->WaveStartProcess(true);
        unit->Enter();
    }
    for (const Ref<UnitCtrl>& enemy : EnemyList)
        if (enemy->StartStateIsWalk)
            enemy->Enter();
    battleProcessor->SetupHpAndEnergyAfterApplyPassiveSkill();
    List<List<Ref<UnitCtrl>>> all{UnitList};
    for (const auto& [viewerId, units] : coop.CoopUnitsDictionary)
        all.Add(units);
    all.Add(EnemyList);
    // The order settles who gets which instance id: the party first, then the partners, then the
    // enemies of this wave. The ids appear in the log, so changing the order changes what the
    // server reads. Enemies of later waves aren't numbered here.
    for (const List<Ref<UnitCtrl>>& units : all)
        for (const Ref<UnitCtrl>& unit : units)
            Enlist(*unit);
    battleProcessor->PrepareBattle();
    endFightOfNobody();
    // The callback ignores which unit it is given and checks them all; the first merely serves as
    // an argument, so there must be one. Without this call, a party whose units all stand from the
    // start might have nobody to report it.
    if (!UnitList.IsEmpty())   // who has no motion to take his place with stands there already
        CallAtEndOfStep(Bind(this, [this] { CallbackStanbyDone(*UnitList[0]); }));
}

void BattleManager::Enlist(UnitCtrl& unit)
{
    unit.ExecActionOnStartAndDetermineInstanceID();
    unit.UnitDamageInfo = battleProcessor->CreateDamageData(unit);
}

bool BattleManager::IsBossWave(int wave) const
{
    for (const Ref<UnitCtrl>& enemy : allWaveEnemyUnitCtrlList[wave])
        if (enemy->IsBoss)
            return true;
    return false;
}

// Those of the other waves wait out of sight.
void BattleManager::setupCurrentEnemy()
{
    // Goes through all waves, not just the new one, so that the same call also hides those of the
    // wave before.
    for (int wave = 0; wave < allWaveEnemyUnitCtrlList.Count(); wave++)
        for (const Ref<UnitCtrl>& enemy : allWaveEnemyUnitCtrlList[wave])
            enemy->SetActive(wave == CurrentWave);
    EnemyList = allWaveEnemyUnitCtrlList[CurrentWave];
    battleProcessor->SortPosition(EnemyList);
    // Counts the enemies with the same unit id, to keep them from standing exactly on each other:
    // three alike are shifted by 0, 100 and 200, while one of another kind starts at 0 again. It
    // runs after the sorting, so the sorted order decides who is shifted.
    Dictionary<int, int> alike;
    for (const Ref<UnitCtrl>& enemy : EnemyList) {
        int before = alike.Get(enemy->UnitId, 0);
        alike.Set(enemy->UnitId, before + 1);
        enemy->SetOverlapPos(static_cast<float>(before * 100));
        IsSortBackBossBattle |= enemy->BossSortIsBack;
    }
    for (int i = 0; i < EnemyList.Count(); i++) {
        EnemyList[i]->OnDieForZeroHp += Bind(this, &BattleManager::onDieEnemy);
        battleProcessor->SetupEnemyStartProcess(*EnemyList[i], i);
    }
}

void BattleManager::onDieEnemy(Ref<UnitCtrl> enemy)
{
    rupee += enemy->Rupee;
    // The screen gets the running total: enemies worth 30 and 20 show 30, then 50.
    screen->SetGold(rupee);
}

void BattleManager::CallbackStanbyDone(UnitCtrl&)
{
    // Later reports end here, so the opening story is asked for just once.
    if (allStandByDone)
        return;
    for (const Ref<UnitCtrl>& unit : UnitList)
        if (!unit->StandByDone)
            return;
    allStandByDone = true;
    // With a story id of 0 the flag is set at once, so startAdvPlayed means that no opening story
    // is pending, not that there was one.
    PlayStory(battleProcessor->GetNextWaveStartStoryId(), Bind(this, [this] { startAdvPlayed = true; }));
}

void BattleManager::CallbackStartDashDone(UnitCtrl& arrived)
{
    // Without a story before this wave nobody needs to be waited for, and no arrival is marked.
    if (nextWaveStartStoryId == 0)
        return;
    arrived.StartDashDone = true;
    // The fallen never arrive; waiting for them would hold the story back for good.
    for (const Ref<UnitCtrl>& unit : UnitList)
        if (!unit->IsDead && !unit->StartDashDone)
            return;
    // Cleared for the next wave that begins with a story, which would otherwise start at its first
    // arrival.
    for (const Ref<UnitCtrl>& unit : UnitList)
        unit->StartDashDone = false;
    // The id is set to 0 before the story begins, so a further arrival can't start it again.
    PlayStory(std::exchange(nextWaveStartStoryId, 0), Bind(this, [this] { startAdvPlayed = true; }));
}

// Nothing of the battle changes meanwhile: a story has random numbers of its own. Nor does it make a difference whether
// anybody is told: in either case the battle goes on with a new frame.
void BattleManager::PlayStory(int storyId, Action<> onEnd)
{
    // No pause and no new frame here: onEnd runs within this call.
    if (storyId == 0)
        return onEnd();
    GamePause(true);
    // Remembered in the continuation, because the story itself runs at normal speed and the
    // player's choice has to come back afterwards.
    bool isFast = battleTimeScale.SpeedupFlag();
    battleTimeScale.SetSpeedupFlag(false);
    Action<> goOn = Bind(this, [this, isFast, onEnd] { StartRoutine(GoOnAfterStory(isFast, onEnd)); });
    if (battleProcessor->TellsStories())
        screen->PlayStory(storyId, goOn);
    else
        goOn();
}

Routine BattleManager::GoOnAfterStory(bool isFast, Action<> onEnd)
{
    // Waits even if nobody was told the story, which keeps both cases alike.
    co_await NextFrame();
    GamePause(false);
    battleTimeScale.SetSpeedupFlag(isFast);
    // Comes last, so that whatever it starts finds the battle running again at its old speed.
    onEnd();
}
