/*
 * Shows how others cleared a floor and fights such a clear again. Watch notes the clear in
 * ReplayTempData, fetches its seeds and units, and lets Prepare make a stage of them in TempData,
 * from which Opening builds each battle. At the end of a battle GoOn opens the next one or the
 * result. The dialogs afterwards read the same ReplayTempData and the damage histories in
 * TempData, so both have to outlive the battles.
 */
#include "modes/tower/replay/TowerReplay.h"

#include "battle/ReplayTempData.h"
#include "core/SingletonTree.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/UnitParameter.h"
#include "data/ePartyType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/tower/MasterTowerExQuestData.h"
#include "data/master/tower/MasterTowerQuestData.h"
#include "engine/base/Log.h"
#include "modes/battle/ReportDialogs.h"
#include "modes/battle/ViewBattle.h"
#include "modes/quest/result/DialogQuestResultWin.h"
#include "modes/tower/DialogReplayFailedResult.h"
#include "modes/tower/TowerStage.h"
#include "modes/tower/TowerTempData.h"
#include "modes/tower/TowerUnits.h"
#include "modes/tower/replay/PartsDialogReplayPartyDetail.h"
#include "modes/tower/replay/PartsDialogTowerClearParty.h"
#include "modes/tower/replay/TowerReplayBattleProcessor.h"
#include "modes/tower/replay/TowerReplayRequests.h"
#include "network/ApiManager.h"
#include "outgame/clan/eClanChatBattleType.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/LoadingManager.h"
#include "ui/widget/CustomUIButton.h"

static Shared<ReplayTempData> Replay() { return CreateSingletonTree<BattleManager>().Get<ReplayTempData>(); }

// The id alone decides: whatever has a row in the table of extra quests is extra.
static bool IsExtra(int questId) { return MasterDataManager::Instance()->masterTowerExQuestData->HasKey(questId); }

// Looks among the extra floors first, then among the others; an id in neither table gives 0.
static int FloorOf(int questId)
{
    auto master = MasterDataManager::Instance();
    if (auto extra = master->masterTowerExQuestData->Get(questId))
        return extra->floor_num;
    auto quest = master->masterTowerQuestData->Get(questId);
    return quest ? quest->floor_num : 0;
}

static std::string NameOf(int questId)
{
    return ConstText::Format(IsExtra(questId) ? eTextId::TOWER_EX_FLOOR : eTextId::TOWER_FLOOR, FloorOf(questId));
}

// The list

void Dialogs::OpenTowerClearParty(const List<TowerReplaySummary>& clears, int questId)
{
    bool isExtra = IsExtra(questId);
    DialogManager::Instance()->OpenFullSizeCommon(
        isExtra ? eDialogId::TOWER_EX_CLEAR_PARTY : eDialogId::TOWER_CLEAR_PARTY,
        MakeShared<ParamDialogTowerClearParty>(clears, questId, isExtra, NameOf(questId)));
}

// The dialog opens only when the answer has come, so the handler holds the id by value.
void TowerReplay::OpenList(int questId)
{
    auto requests = ApiManager::Instance();
    requests->AddTowerReplayListPostParam(
        {questId, SaveDataManager::Instance()->BattleFrameRate(), UserData::Instance()->UserInfo->TeamLevel},
        Bind(requests, [questId](const TowerReplayListReceiveParam& answer) {
            Dialogs::OpenTowerClearParty(answer.ReplayList, questId);
        }));
    requests->Exec();
}

// The battles

static void ShowResult(eBattleResult result)
{
    // Whatever isn't a win, running out of time included, leads to the failed dialog, which gets
    // the category of the stage.
    if (result != eBattleResult::WIN)
        return Dialogs::OpenReplayFailed(TempData::Instance()->BattleStageData->CurrentBattleCategory);
    auto& dialog = dynamic_cast<DialogQuestResultWin&>(*DialogManager::Instance()->Open(eDialogId::QUEST_RESULT_WIN));
    dialog.InitializeReplay(result);
    dialog.Show();
}

// The two need each other: OpenBattle hands GoOn to the battle as its ending, and GoOn opens the
// next battle.
static void OpenBattle(const BattleOpening& opening);

// PrepareNextParty has to come before Opening, which only reads what is in the stage by then. The
// result shown is that of the last battle; those of the earlier ones aren't looked at here.
static void GoOn(BattleManager& battle, eBattleResult result)
{
    if (dynamic_cast<GeneralReplayBattleProcessor&>(battle.Processor()).PrepareNextParty())
        OpenBattle(TowerReplay::Opening());
    else
        ShowResult(result);
}

static void OpenBattle(const BattleOpening& opening)
{
    LoadingManager::Instance()->DisableTips();
    DialogManager::Instance()->CloseAll();
    ViewBattle::Open(opening, &GoOn);
}

// Can be called again for each battle, as it takes the party from the stage at that moment. It
// needs the stage in TempData, so Prepare must have run.
BattleOpening TowerReplay::Opening()
{
    auto stage = TempData::Instance()->BattleStageData;
    return {.stage = stage,
            .party = stage->ReplayPartyUnits,
            .createProcessor = [](BattleManager& battle) -> std::unique_ptr<BaseBattleProcessor> {
                // Only the processor for ordinary floors changes the enemies' energy between two
                // parties; extra floors do with the general one.
                if (battle.Stage->CurrentBattleCategory == eBattleCategory::TOWER_EX_REPLAY)
                    return std::make_unique<GeneralReplayBattleProcessor>(battle, Replay());
                return std::make_unique<TowerReplayBattleProcessor>(battle, Replay());
            },
            .isAuto = true};
}

// Throws at the first unit without master or skill data, naming its id, and also when the side has
// nobody.
static void RequireKnown(const List<Shared<UnitParameter>>& units)
{
    if (units.IsEmpty())
        throw std::runtime_error("one side is empty");
    for (const Shared<UnitParameter>& unit : units)
        if (!unit->MasterData || !unit->SkillData)
            throw std::runtime_error("the master data have no unit " + std::to_string(unit->UniqueData->Id));
}

// Without one of them a battle would come to another end.
static void Read(const TowerReplayReceiveParam& answer, ReplayTempData& replay)
{
    replay.seedList = answer.SeedList;
    for (const List<Shared<UnitData>>* party :
         {&answer.PartyList.Party1, &answer.PartyList.Party2, &answer.PartyList.Party3})
        replay.AppendPartyInfo(*party);
    replay.UpdateEnemyInfo(answer.VersusUserUnit, true);
    replay.AppendHpTpDataSet(answer.PartyStatusList);
    // Each battle has one seed and needs a party: three seeds with two parties are refused, two
    // seeds with three parties pass. It also makes sure that Prepare finds a first seed and a
    // first party.
    if (replay.seedList.IsEmpty() || replay.replayPartyList.Count() < replay.seedList.Count())
        throw std::runtime_error("a battle of it is missing");
    // All parties are looked at now, so an unknown unit in the third is found before the first
    // battle begins, not between two of them.
    for (const List<Shared<UnitParameter>>& party : replay.replayPartyList)
        RequireKnown(party);
    RequireKnown(replay.replayEnemyList);
}

// The replay data must have been reset, since Read adds to its parties. Read throws before
// TempData is touched, so a clear that can't be fought leaves the former stage and damage
// histories there.
BattleOpening TowerReplay::Prepare(const TowerReplayReceiveParam& answer, int questId)
{
    using enum eBattleCategory;
    auto replay = Replay();
    Shared<BattleStage> stage = TowerUtility::CreateStage(IsExtra(questId) ? TOWER_EX_REPLAY : TOWER_REPLAY, questId);
    Read(answer, *replay);
    // The stage starts with the first party and the first seed; all enemies stand in a single
    // wave.
    stage->ReplayPartyUnits = replay->replayPartyList[0];
    stage->Seed = replay->seedList[0];
    stage->CurrentBattleWaves = {replay->replayEnemyList};
    stage->CurrentContinuousUnit = {TowerUtility::CreateInitialContinuousInfo(questId)};

    auto temp = TempData::Instance();
    // Emptied once for a clear and not for each battle. Entries left from another clear would be
    // counted by OpenDamageReport, and a single battle would get the report for several.
    temp->UnitDamageHistoryList.Clear();
    temp->EnemyDamageHistoryList.Clear();
    temp->EnemyColorHistoryList.Clear();
    // Has to be set before Opening, which takes the stage from here.
    temp->BattleStageData = stage;
    temp->SelectedPartyType = static_cast<int>(ePartyType::REPLAY);
    return Opening();
}

// Notes what the answer with the battles isn't asked for: quest, level, key, title, and the
// parties as the list showed them. The reset stands first because the two lists are added to, and
// because Prepare relies on it.
static void Describe(ReplayTempData& replay, const TowerReplaySummary& clear, int questId)
{
    replay.ResetData();
    replay.TargetId = questId;
    replay.TeamLevel = clear.TeamLevel;
    replay.EncriptKey = clear.EncKey;
    replay.AdditionalDetailTitleString = NameOf(questId);
    for (const TowerReplayPartyInfo& party : clear.PartyList) {
        replay.replayPartyListForView.Add(party.UnitInfo);
        replay.powerList.Add(party.Power);
    }
}

void TowerReplay::Watch(const TowerReplaySummary& clear, int questId)
{
    Describe(*Replay(), clear, questId);
    auto requests = ApiManager::Instance();
    // Shared by two callbacks: the answer's handler fills it, and the one given to Exec reads it
    // afterwards. Until Prepare succeeds its stage stays null.
    auto opening = MakeShared<BattleOpening>();
    auto prepare = [questId, opening](const TowerReplayReceiveParam& answer) {
        // An error ends here and not in the network code that calls the handler. The opening then
        // stays as it was, without a stage.
        try {
            *opening = Prepare(answer, questId);
        } catch (const std::exception& error) {
            Log::Warning("a clear of the tower can't be watched: " + std::string(error.what()));
        }
    };
    requests->AddTowerReplayPostParam({questId, SaveDataManager::Instance()->BattleFrameRate(), clear.EncKey},
                                      Bind(requests, prepare));
    requests->Exec(Bind(requests, [questId, opening] {
        // The player reads the same message whatever Prepare has thrown; the exact reason is only
        // in the log.
        if (!opening->stage)
            return DialogManager::Instance()->OpenSubmit(NameOf(questId),
                                                         ConstText::Name(eTextId::QUEST_REPLAY_UNKNOWN_UNITS));
        // Set only when there is a battle to open, so a clear that can't be watched doesn't change
        // it.
        CreateSingletonTree<BattleManager>().Get<TowerTempData>()->ReturnFloorNum = FloorOf(questId);
        OpenBattle(*opening);
    }));
}

// After the battles

void TowerReplay::OpenPartyDetail()
{
    auto replay = Replay();
    bool isExtra = IsExtra(replay->TargetId);
    // The seeds tell how many battles there were. An extra floor gets the dialog for several
    // parties even after one battle.
    auto param = MakeShared<ParamDialogReplayPartyDetail>(isExtra, isExtra || replay->seedList.Count() > 1);
    param->SetTitle(ConstText::Format(eTextId::CLEAR_PARTY_DETAIL_SUFFIX, replay->AdditionalDetailTitleString));
    if (param->HasSeveral)
        DialogManager::Instance()->OpenBigCommon(eDialogId::REPLAY_MULTI_PARTY_DETAIL, param);
    else
        DialogManager::Instance()->OpenMiddleCommon(eDialogId::REPLAY_SINGLE_PARTY_DETAIL, param);
}

void TowerReplay::OpenDamageReport()
{
    const TempData& temp = *TempData::Instance();
    // Relies on the three histories having an entry each for the same battle. An empty history
    // also goes to the report for several parties.
    if (temp.UnitDamageHistoryList.Count() == 1)
        Dialogs::OpenDamageRanking(temp.UnitDamageHistoryList[0], temp.EnemyDamageHistoryList[0],
                                   temp.EnemyColorHistoryList[0], eClanChatBattleType::NONE,
                                   eBattleCategory::INVALID_VALUE, false);
    else
        Dialogs::OpenMultiPartyDamageRanking(temp.UnitDamageHistoryList, temp.EnemyDamageHistoryList,
                                             temp.EnemyColorHistoryList, true, IsExtra(Replay()->TargetId));
}

// Asks first; quest and key are read only when the player agrees. The button is held by reference
// through both callbacks, and both are bound to it.
void TowerReplay::Report(CustomUIButton& button)
{
    auto send = [&button] {
        auto replay = Replay();
        auto requests = ApiManager::Instance();
        // The inner braces fill the base, since the report's parameter adds no fields to that of
        // the replay.
        requests->AddTowerReplayReportPostParam(
            {{replay->TargetId, SaveDataManager::Instance()->BattleFrameRate(), replay->EncriptKey}});
        requests->Exec(Bind(&button, [&button] {
            // Comes only after the request, so whoever declines the question can still press the
            // button.
            button.SetEnabled(false);
            DialogManager::Instance()->OpenSubmit(ConstText::Name(eTextId::REPORT_CONFIRM),
                                                  ConstText::Name(eTextId::REPORT_CONFIRM_RESULT));
        }));
    };
    DialogManager::Instance()->OpenConfirm(ConstText::Name(eTextId::REPORT_CONFIRM),
                                           ConstText::Name(eTextId::REPORT_CONFIRM_DETAIL), Bind(&button, send));
}
