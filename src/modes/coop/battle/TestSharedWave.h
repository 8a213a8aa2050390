// A wave of a co-op quest as the server has told it, for tests: the player helps, or fights himself. There is no session; who
// comes back into the wave needs none to begin.
#pragma once

#include "data/UnitParameter.h"
#include "engine/app/Clock.h"
#include "modes/battle/BattleFile.h"
#include "modes/battle/ViewBattle.h"
#include "modes/coop/battle/CoopBattleProcessor.h"
#include "modes/coop/session/CoopTempData.h"
#include "player/TempData.h"
#include "player/UserData.h"

// Fills CoopTempData and the stage in TempData as one wave with two members, the player and OTHER.
// Tests make it first, change single values through Enemy(), Unit() and store, and open the battle
// last. UserData has to hold the player's info beforehand, since his viewer id comes from there.
struct SharedWave {
    static constexpr int OTHER = 9002;   // viewer id

    explicit SharedWave(const std::string& battle, const std::string& partner, bool isFighting = true)
        : store(*CoopTempData::CreateInstance()), own(UserData::Instance()->UserInfo->ViewerId)
    {
        BattleOpening read = ReadBattle(battle), helpers = ReadBattle(partner);
        CoopBattle& shared = *store.CoopBattle;
        shared.Seed = read.stage->Seed;
        shared.PlayingViewerId = isFighting ? own : OTHER;
        // The first file's party belongs to whoever fights: with isFighting false the player gets
        // the partner's units and OTHER the battle's.
        shared.UserUnit = {{own, isFighting ? read.party : helpers.party}, {OTHER, isFighting ? helpers.party : read.party}};
        for (const auto& [viewerId, units] : shared.UserUnit) {
            Dictionary<int, UserCoopUnitParam> carried;
            for (const Shared<UnitParameter>& unit : units)
                carried.Set(unit->UniqueData->Id, UserCoopUnitParam(*unit));
            store.UpdateUserUnitInfo(viewerId, carried);
            PartyUserInfo member;
            member.ViewerId = viewerId;
            member.IsInitialized = true;
            store.PartyUserList.Add(member);
        }
        store.BattleOrderViewerIdList = {own, OTHER};
        store.IsReceivedWaveAllReady = true;

        // The reference leads to the stage that TempData now holds, so the changes below are made
        // there.
        BattleStage& stage = *(TempData::Instance()->BattleStageData = read.stage);
        stage.CurrentBattleCategory = eBattleCategory::COOP;
        stage.NumStartWave = stage.NumEndWave = 1;
        stage.CurrentCoopUnit = {{}};
        // One entry for each enemy, at full health. Index tells enemies with the same id apart.
        for (int i = 0; i < stage.CurrentBattleWaves[0].Count(); i++) {
            const UnitParameter& enemy = *stage.CurrentBattleWaves[0][i];
            auto state = MakeShared<CoopWaveEnemyData>();
            state->UnitId = enemy.UniqueData->Id;
            state->Index = i;
            state->CurrentHp = static_cast<int>(enemy.UniqueData->TotalHp());
            stage.CurrentCoopUnit[0].Add(state);
        }
        ComeBack(0);
    }

    // The constructor calls it with 0, for a wave from its start; a test calls it again with 500,
    // say, to have that much to catch up on.
    void ComeBack(int frame)
    {
        store.ResumeFrame = frame;
        store.ResumeStartTime = static_cast<float>(Clock::Now());
    }
    // The place counts from 0 in the first wave, and writing to the reference changes the stage
    // itself.
    CoopWaveEnemyData& Enemy(int place) { return *TempData::Instance()->BattleStageData->CurrentCoopUnit[0][place]; }
    UserCoopUnitParam& Unit(int viewerId, int unitId) { return store.CoopUnitDic[viewerId][unitId]; }

    CoopTempData& store;
    const int own;
};
