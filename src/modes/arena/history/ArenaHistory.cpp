/*
 * Leads the player from the list of past arena fights to one fight, and from there to a damage
 * report or a replay. Open requests the list, OpenList shows it, and its buttons lead to
 * OpenFight, OpenGrandFight or AskForReport; Show opens the detail dialog, whose buttons lead to
 * OpenReport and Watch. Answers are kept in TempData, which also carries the log id across a
 * replay, so that OpenAgain can rebuild both dialogs afterwards. Both arenas share the list and
 * detail params, and isGrand picks the requests and dialogs.
 */
#include "modes/arena/history/ArenaHistory.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/ArenaParameters.h"
#include "modes/arena/ArenaStage.h"
#include "modes/arena/GrandArenaRequests.h"
#include "modes/arena/battle/ArenaBattle.h"
#include "modes/arena/history/PartsDialogArenaBattleHistory.h"
#include "modes/arena/history/PartsDialogGrandArenaHistoryDetail.h"
#include "modes/battle/ReportDialogs.h"
#include "network/ApiManager.h"
#include "outgame/clan/eClanChatBattleType.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "ui/dialog/DialogManager.h"

using Battle = ParamDialogArenaCommonHistoryDetail::Battle;

// Reports

static void OpenReport(const List<Shared<UnitDamageInfo>>& own, const List<Shared<UnitDamageInfo>>& others,
                       bool isGrand)
{
    Dialogs::OpenDamageRanking(own, others, {}, eClanChatBattleType::NONE,
                               isGrand ? eBattleCategory::GRAND_ARENA : eBattleCategory::ARENA, true);
}

// The record has one damage list for both sides. Units with the player's viewer id go to the left
// list and all the rest to the other.
static void OpenReport(const Battle& battle, bool isGrand)
{
    UnitUtility::UpdateUnitDamageInfoRarity(battle.DamageList, battle.UserDeck, battle.VsUserDeck);
    List<Shared<UnitDamageInfo>> own, others;
    for (const Shared<UnitDamageInfo>& unit : battle.DamageList)
        (unit->viewerId == UserData::Instance()->UserInfo->ViewerId ? own : others).Add(unit);
    OpenReport(own, others, isGrand);
}

// Serves the report button of a list row, where no detail has been loaded yet: the report is
// requested by log id and read from TempData once the requests are through.
static void AskForReport(int logId)
{
    auto requests = ApiManager::Instance();
    requests->AddArenaHistoryDamageRankingPostParam({logId});
    requests->Exec(Bind(requests, [] {
        auto temp = TempData::Instance();
        OpenReport(temp->UnitDamageInfoList, temp->EnemyDamageInfoList, false);
    }));
}

// Replays

static void RememberEarlierBattles(int battle)
{
    auto temp = TempData::Instance();
    // The replayed battle needs the results of those before it. For battle 2, counted from 0, the
    // list gets the results of battles 0 and 1, and the wave and battle number become 3. The grand
    // arena detail must be loaded, which holds here because replays start from its dialog.
    temp->GrandArenaResult.Clear();
    for (int i = 0; i < battle; i++)
        temp->GrandArenaResult.Add(temp->GrandArenaHistoryDetail->WinOrLose[i] == ArenaDefine::RESULT_WIN
                                       ? eBattleResult::WIN
                                       : eBattleResult::LOSE);
    temp->SelectedReplayWave = temp->GrandArenaBattleNo = battle + 1;
}

// The battle counts from 0, while the round in the request counts from 1. The normal arena's
// request needs the log id alone, as such a fight has a single battle.
static void Watch(bool isGrand, int logId, int battle)
{
    auto requests = ApiManager::Instance();
    if (isGrand)
        requests->AddGrandArenaReplayPostParam({.logId = logId, .round = battle + 1});
    else
        requests->AddArenaReplayPostParam({logId});
    requests->Exec(Bind(requests, [=] {
        // Checked before any replay state is set, so a refused replay leaves TempData's flag and
        // log id as they were.
        if (!ArenaStage::IsEverybodyKnown())
            return DialogManager::Instance()->OpenSubmit(ConstText::Name(eTextId::REPLAY),
                                                         ConstText::Name(eTextId::QUEST_REPLAY_UNKNOWN_UNITS));
        auto temp = TempData::Instance();
        temp->IsReplayArenaBattle = true;
        // OpenAgain finds the fight by this id after the replay.
        temp->ReplayBattleId = logId;
        if (isGrand)
            RememberEarlierBattles(battle);
        ArenaBattle::Open();
    }));
}

// One fight

template <class Detail>
static void Show(const Detail& detail, bool isGrand)
{
    auto dialogs = DialogManager::Instance();
    // The detail is turned into the common param, so both arenas share what follows. The callbacks
    // must be in place before the player can press a button of the dialog.
    auto param = MakeShared<ParamDialogArenaCommonHistoryDetail>(detail);
    param->OnPushDamageRanking = Bind(dialogs, [isGrand](const Battle& battle) { OpenReport(battle, isGrand); });
    param->OnPushReplay = Bind(dialogs, [isGrand, logId = detail.LogId](int battle) { Watch(isGrand, logId, battle); });
    if (isGrand)
        dialogs->OpenFullSizeCommon(eDialogId::GRAND_ARENA_BATTLE_HISTORY_DETAIL, param);
    else
        dialogs->OpenWideSmallCommon(eDialogId::NORMAL_ARENA_BATTLE_HISTORY_DETAIL_SMALL, param);
}

static void OpenFight(int logId)
{
    // One detail is remembered, that of the last fight opened. After fight 5, opening 5 again
    // needs no request, but opening 7 replaces it, and 5 has to be asked for again.
    auto& known = TempData::Instance()->ArenaHistoryDetail;
    if (known && known->LogId == logId)
        return Show(*known, false);
    auto requests = ApiManager::Instance();
    // This stores the answer, and the action given to Exec reads it from there, so it has to be
    // stored by the time that action runs.
    requests->AddArenaHistoryDetailPostParam({logId}, Bind(requests, [](const ArenaHistoryDetailReceiveParam& answer) {
                                                 TempData::Instance()->ArenaHistoryDetail = answer.VersusResultDetail;
                                             }));
    requests->Exec(Bind(requests, [] { Show(*TempData::Instance()->ArenaHistoryDetail, false); }));
}

static void OpenGrandFight(int logId)
{
    auto& known = TempData::Instance()->GrandArenaHistoryDetail;
    // Works as in OpenFight, with a record of its own, so looking at a fight of one arena doesn't
    // displace the remembered one of the other.
    if (known && known->LogId == logId)
        return Show(*known, true);
    auto requests = ApiManager::Instance();
    auto remember = [](const GrandArenaHistoryDetailReceiveParam& answer) {
        TempData::Instance()->GrandArenaHistoryDetail = answer.GrandArenaHistoryDetail;
    };
    requests->AddGrandArenaHistoryDetailPostParam({logId}, Bind(requests, remember));
    requests->Exec(Bind(requests, [] { Show(*TempData::Instance()->GrandArenaHistoryDetail, true); }));
}

// The list

static Shared<GrandArenaHistoryInfo> AsRow(const VersusResult& result)
{
    // Gives a normal fight the row type of the grand arena, so that one list dialog can show both.
    // The numbers of won and lost battles stay unset, and the opponent stays null if the result
    // has none.
    auto row = MakeShared<GrandArenaHistoryInfo>();
    row->LogId = result.LogId;
    row->VersusTime = result.VersusTime;
    row->IsChallenge = result.IsChallenge;
    row->WinOrLose = result.WinOrLose;
    if (result.OpponentUser)
        row->OpponentUser = MakeShared<GrandArenaOppnentUserInfo>(GrandArenaOppnentUserInfo{*result.OpponentUser});
    return row;
}

static void OpenList(bool isGrand, int lastFight = 0)
{
    auto dialogs = DialogManager::Instance();
    auto param = MakeShared<ParamDialogArenaBattleHistory>(isGrand);
    // With 0, as on a first opening, no fight was looked at before; after a replay this is the log
    // id to scroll to.
    param->LastFight = lastFight;
    param->OnPushDetailButton = Bind(dialogs, isGrand ? &OpenGrandFight : &OpenFight);
    param->OnPushDamageRankButton = Bind(dialogs, &AskForReport);
    if (isGrand)
        param->HistoryList = TempData::Instance()->GrandArenaHistoryList;
    else
        for (const Shared<VersusResult>& result : TempData::Instance()->VersusResultList)
            param->HistoryList.Add(AsRow(*result));
    dialogs->OpenFullSizeCommon(
        isGrand ? eDialogId::GRAND_ARENA_BATTLE_HISTORY : eDialogId::NORMAL_ARENA_BATTLE_HISTORY, param);
}

void ArenaHistory::Open(bool isGrand)
{
    auto requests = ApiManager::Instance();
    if (isGrand)
        requests->AddGrandArenaHistoryPostParam({}, Bind(requests, [](const GrandArenaHistoryReceiveParam& answer) {
                                                    TempData::Instance()->GrandArenaHistoryList =
                                                        answer.GrandArenaHistoryList;
                                                }));
    else
        requests->AddArenaHistoryPostParam({});
    // The list is opened from here and not from the request's own handler, because OpenList reads
    // the history from TempData.
    requests->Exec(Bind(requests, [isGrand] { OpenList(isGrand); }));
}

void ArenaHistory::OpenAgain(bool isGrand)
{
    auto temp = TempData::Instance();
    // The replay is over, and the flag set in Watch must not carry over to the next battle.
    temp->IsReplayArenaBattle = false;
    // The list comes first so that the fight lies above it. If the fight's detail is still
    // remembered, it opens without a new request.
    OpenList(isGrand, temp->ReplayBattleId);
    if (isGrand)
        OpenGrandFight(temp->ReplayBattleId);
    else
        OpenFight(temp->ReplayBattleId);
}
