/*
 * Builds the battle of one round against the special boss and works out which part of his life the
 * gauge shows in it. A start first writes the round's number into the selected event, because the
 * lookup without an argument and the error text read it from there. Master data then gives the
 * enemies and the scenery, the server's report their remaining life and the seed. The gauge's
 * colour and value come from a dictionary in the same event data, which whichever is asked for
 * first fills for all rounds.
 */
#include "modes/rizuzuz/boss/SpecialBattle.h"

#include "battle/unit/CreateUnitParameter.h"
#include "data/BattleStage.h"
#include "data/UnitParameter.h"
#include "data/UnitRecords.h"
#include "data/UnitUtility.h"
#include "data/ePartyType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/enemy/MasterEnemyParameter.h"
#include "data/master/quest/MasterWaveGroupData.h"
#include "data/master/rizuzuz/MasterRizuzuzBoss.h"
#include "data/master/rizuzuz/MasterRizuzuzSpecialBattle.h"
#include "data/master/unit/MasterUnitData.h"
#include "engine/base/Format.h"
#include "engine/render/Atlas.h"
#include "engine/scene/Assets.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/input/UIProgressBar.h"
#include "modes/battle/PartyOfBattle.h"
#include "modes/battle/ViewBattle.h"
#include "modes/rizuzuz/RizuzuzBosses.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "modes/rizuzuz/boss/DialogRizuzuzBossResult.h"
#include "modes/rizuzuz/boss/RizuzuzBossRequests.h"
#include "modes/rizuzuz/boss/RizuzuzSpecialBattleProcessor.h"
#include "player/TempData.h"
#include "ui/screen/LoadingManager.h"

using namespace RizuzuzUtility;
using Purpose = eRizuzuzSpecialPurpose;

Ref<const Master::RizuzuzSpecialBattle> RizuzuzUtility::GetRizuzuzSpecialBattle(int mode)
{
    return MasterDataManager::Instance()->masterRizuzuzSpecialBattle->Get(SelectedEvent().SelectedEventId, mode);
}

Ref<const Master::RizuzuzSpecialBattle> RizuzuzUtility::GetRizuzuzSpecialBattle()
{
    return GetRizuzuzSpecialBattle(SelectedEvent().CurrentSpecialBattleMode);
}

// The waves of the group are joined into one list, so the round is fought as a single wave. An
// enemy_id of 0 is an empty place.
static List<Shared<UnitParameter>> EnemiesOf(int waveGroupId)
{
    List<Shared<UnitParameter>> enemies;
    for (auto wave : MasterDataManager::Instance()->masterWaveGroupData->GetWaveGroup(waveGroupId))
        for (int enemyId : wave->enemy_id)
            if (enemyId != 0)
                enemies.Add(UnitUtility::CreateUnitParameterFromEnemyParameter(enemyId));
    return enemies;
}

// The first enemy whose prefab counts as a boss. The stage takes its name from him, so a round
// without one cannot start.
static Shared<UnitParameter> BossAmong(const List<Shared<UnitParameter>>& enemies)
{
    for (const Shared<UnitParameter>& enemy : enemies)
        if (UnitUtility::JudgeIsBoss(enemy->MasterData->PrefabId))
            return enemy;
    throw std::runtime_error(Format("round {0} of the event {1} has no boss", SelectedEvent().CurrentSpecialBattleMode,
                                    SelectedEvent().SelectedEventId));
}

static List<Shared<ContinuousUnit>> AsTheyWereLeft(const EventEnemyInfo& round)
{
    List<Shared<ContinuousUnit>> units;
    for (const EventSpecialEnemyUnit& enemy : round.enemyUnit) {
        auto unit = MakeShared<ContinuousUnit>();
        unit->UnitId = enemy.unitId;
        unit->Hp = enemy.hp;
        units.Add(unit);
    }
    return units;
}

static std::unique_ptr<BaseBattleProcessor> CreateSpecialProcessor(BattleManager& battle)
{
    return std::make_unique<RizuzuzSpecialBattleProcessor>(battle);
}

void RizuzuzUtility::StartRizuzuzSpecialBattle(int mode, float timeLimit)
{
    constexpr float BETWEEN_ROUNDS = 5;
    RizuzuzTempData& event = SelectedEvent();
    event.CurrentSpecialBattleMode = mode;
    auto boss = GetRizuzuzBossInfo(event.SelectedBossId);
    auto round = GetRizuzuzSpecialBattle();
    Shared<EventEnemyInfo> told = EnemyInfoOf(mode);
    if (!boss || !round || !told)
        throw std::runtime_error(Format("nobody knows round {0} of the boss {1}", mode, event.SelectedBossId));

    auto stage = MakeShared<BattleStage>();
    stage->CurrentBattleWaves = {EnemiesOf(round->wave_group_id)};
    Shared<UnitParameter> bossUnit = BossAmong(stage->CurrentBattleWaves[0]);
    stage->CurrentContinuousUnit = {AsTheyWereLeft(*told)};
    stage->CurrentBattleCategory = eBattleCategory::RIZUZUZ_SPECIAL_BATTLE;
    stage->CurrentBattleBackgrounds = {boss->background_1};
    stage->CurrentBattleBGMSheet = {boss->wave_bgm_sheet_id_1};
    stage->CurrentBattleBGM = {boss->wave_bgm_que_id_1};
    stage->BattleName = bossUnit->MasterData->UnitName;
    // The time left plus the bonus, but no more than the boss's own limit: with a limit of 90
    // seconds, 30 left become 35, and 88 left become 90, not 93.
    stage->BattleTimeLimit = std::min(static_cast<float>(boss->limit_time), timeLimit + BETWEEN_ROUNDS);
    stage->BattleLogId = event.SpecialBattleStartReceiveParam->BattleLogId;
    stage->Seed = told->seed;

    auto temp = TempData::Instance();
    temp->BattleStageData = stage;
    temp->SelectedPartyType = static_cast<int>(ePartyType::RIZUZUZ);
    temp->EnemyUserName =
        MasterDataManager::Instance()->masterEnemyParameter->GetFromAllKind(bossUnit->UniqueData->Id)->name;
    LoadingManager::Instance()->DisableTips();
    ViewBattle::Open({.stage = stage, .party = PartyOfBattle(), .createProcessor = CreateSpecialProcessor},
                     Dialogs::OpenRizuzuzBossResult);
}

// From the last round to the first. Rounds with other aims share the gauge of the next one that is won by life.
static void initializeSpecialBattleGaugeDic()
{
    RizuzuzTempData& event = SelectedEvent();
    // Worked out once: later calls keep what they find, so another event needs the dictionary
    // emptied first.
    if (event.SpecialBattleGaugeDic.Count() > 0)
        return;
    auto hpAfter = [](const Master::RizuzuzSpecialBattle& round, int fullLife) {
        // trigger_hp is a percentage of the full life. The product needs 64 bits: 70 times
        // 40,000,000 is 2.8 billion, too much for an int.
        return static_cast<int>(int64_t(round.trigger_hp) * fullLife / 100);
    };
    auto rounds = MasterDataManager::Instance()->masterRizuzuzSpecialBattle->GetListWithEventId(event.SelectedEventId);
    int bossId = GetCurrentEventBossId(eRizuzuzBossDifficulity::SPECIAL);
    int color = static_cast<int>(std::size(RizuzuzDefine::SPECIAL_BATTLE_HP_SPRITE_NAMES)) - 1;
    SpecialBattleGauge gauge;
    // Going backwards, the gauge of the later round is still at hand when a round with another aim
    // needs it. This counts on the list being in fighting order.
    for (int i = rounds.Count() - 1; i >= 0; i--) {
        auto enemy = MasterDataManager::Instance()->masterEnemyParameter->GetFromAllKind(
            GetEnemyIdFromBossId(bossId, rounds[i]->mode));
        if (enemy && Purpose(rounds[i]->purpose_type) == Purpose::DEFEAT) {
            int fullLife = static_cast<int>(enemy->hp);
            // With a life of 1,000,000 and triggers of 70, 30 and 0, the last round gets 0 to
            // 300,000, the middle one 300,000 to 700,000 and the first 700,000 to 1,000,000. The
            // index stays at 1 or more because the picture before it is used too; with more rounds
            // than colours, the earliest share index 1.
            gauge = {hpAfter(*rounds[i], fullLife), fullLife, std::max(1, color--)};
            for (int before = i - 1; before >= 0; before--)
                if (Purpose(rounds[before]->purpose_type) == Purpose::DEFEAT) {
                    // The upper end is where the nearest earlier round of this kind stops; without
                    // one it stays the full life.
                    gauge.MaxHp = hpAfter(*rounds[before], fullLife);
                    break;
                }
        }
        event.SpecialBattleGaugeDic.Set(rounds[i]->mode, gauge);
    }
}

// The order matters: the foreground comes first, then the track if there is one. Reading and
// setting pictures both go by these positions.
static List<Ref<UISprite>> PartsOf(const UIProgressBar& gauge)
{
    List<Ref<UISprite>> parts{&dynamic_cast<UISprite&>(*gauge.foreground)};
    if (auto track = gauge.sceneObject->Find("track"))
        parts.Add(track->GetComponent<UISprite>());
    return parts;
}

List<std::string> RizuzuzUtility::GaugePictures(const UIProgressBar& gauge)
{
    List<std::string> pictures;
    for (const Ref<UISprite>& part : PartsOf(gauge))
        pictures.Add(part->SpriteName());
    return pictures;
}

// Needs a picture for each part, in the order that GaugePictures gives; surplus ones stay unused.
void RizuzuzUtility::SetGaugePictures(const UIProgressBar& gauge, const List<std::string>& pictures)
{
    List<Ref<UISprite>> parts = PartsOf(gauge);
    for (int i = 0; i < parts.Count(); i++) {
        parts[i]->SetAtlas(Assets::Load<Atlas>("common"));
        parts[i]->SetSpriteName(pictures[i]);
    }
}

void RizuzuzUtility::SetSpecialBattleGaugeColor(UIProgressBar& bar, int mode)
{
    initializeSpecialBattleGaugeDic();
    int color = SelectedEvent().SpecialBattleGaugeDic.Get(mode, {}).ColorIndex;
    if (color == 0)
        return;   // no round from here on is won by life
    const auto& pictures = RizuzuzDefine::SPECIAL_BATTLE_HP_SPRITE_NAMES;
    // Index 1 puts picture 0 in front of picture 1, index 2 puts picture 1 in front of picture 2:
    // what lay behind becomes the next front.
    SetGaugePictures(bar, {pictures[color - 1], pictures[color]});
}

// The share of the round's own section: between 300,000 and 700,000, a life of 500,000 gives
// 200,000 / 400,000 = 0.5. An empty section gives 0 instead of a division by zero. A life outside
// the section gives less than 0 or more than 1.
float RizuzuzUtility::GetSpecialBattleGaugeValue(int hp, int mode)
{
    initializeSpecialBattleGaugeDic();
    SpecialBattleGauge gauge = SelectedEvent().SpecialBattleGaugeDic.Get(mode, {});
    int range = gauge.MaxHp - gauge.MinHp;
    return range == 0 ? 0 : static_cast<float>(hp - gauge.MinHp) / static_cast<float>(range);
}
