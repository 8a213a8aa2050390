/*
 * Shows the player's logs as a list, narrowed by kind and by boss, and opens a damage report for a
 * tapped one. StartView requests the logs, and Begin sorts them into one list per kind and starts
 * the tabs. After that the tab handlers just change selectLogType or selectedBosses and call
 * dispMyBattleLogScrollView, which filters the lists held here without a new request. Deleting a
 * rehearsal goes to the server first and then changes the local list in the same way.
 */
#include "modes/clan_battle/mylog/ViewClanBattleMyLog.h"

#include "core/text/TextId.h"
#include "core/time/TimeUtil.h"
#include "data/master/MasterDataManager.h"
#include "data/master/clan_battle/MasterClanBattleBossGroup.h"
#include "data/master/clan_battle/MasterClanBattlePeriod.h"
#include "data/master/enemy/MasterEnemyParameter.h"
#include "data/master/quest/MasterWaveGroupData.h"
#include "data/master/clan_battle/MasterClanBattleMapData.h"
#include "modes/battle/PartsDialogDamageRanking.h"
#include "modes/clan_battle/ClanBattleLogRequests.h"
#include "modes/clan_battle/ClanBattleMap.h"
#include "modes/clan_battle/ClanBattleUtil.h"
#include "modes/clan_battle/mylog/MyLogList.h"
#include "network/ApiManager.h"
#include "outgame/clan/ClanUtility.h"
#include "outgame/clan/battlelog/BattleLogPost.h"
#include "outgame/home/ViewUtil.h"
#include "outgame/tutorial/TutorialDialogDefine.h"
#include "outgame/tutorial/TutorialDialogs.h"
#include "outgame/web/WebDialogs.h"
#include "outgame/web/WebViewManager.h"
#include "player/UserData.h"
#include "rules/UnitDamageInfo.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/TabObject.h"

FIELDS_ON(ViewBase, ViewClanBattleMyLog, howToPlayButton, helpButton, logSelectTabObject, changeSelectOrderTabObject,
          scrollController, alertObject)

static int BattleId() { return UserData::Instance()->LastAcquireClanBattleId; }

// Follows the master data from the map of the clan battle through boss group and wave to the first
// enemy of the wave. Each step is tried only if the one before found something, and a gap anywhere
// gives an empty name.
static std::string BossAt(int orderNum)
{
    auto master = MasterDataManager::Instance();
    auto map = ClanBattleUtil::GetMapData(BattleId(), 1);
    auto boss = map ? master->masterClanBattleBossGroup->Get(map->clan_battle_boss_group_id, orderNum) : nullptr;
    auto wave = boss ? master->masterWaveGroupData->Get(boss->wave_group_id) : nullptr;
    auto enemy = wave ? master->masterEnemyParameter->GetFromAllKind(wave->enemy_id[0]) : nullptr;
    return enemy ? enemy->name : "";
}

void ViewClanBattleMyLog::StartView()
{
    howToPlayButton->onClick = {[] { Dialogs::OpenTutorial(eTutorialId::CLAN_BATTLE, nullptr); }};
    helpButton->onClick = {[] { Dialogs::OpenWebView(eUrlId::CLAN_BATTLE); }};
    // Starts at 1 because tab 0 stands for all bosses. From there on the tab's index is the boss's
    // order number, which ChooseBoss relies on.
    for (int boss = 1; boss < changeSelectOrderTabObject->Buttons().Count(); boss++)
        changeSelectOrderTabObject->SetTabLabel(boss, BossAt(boss));
    scrollController->SetPlateCallback(Bind(this, &ViewClanBattleMyLog::OpenReport));
    apiMgr->AddClanBattleMyLogPostParam({UserData::Instance()->UserClan->ClanId},
                                        Bind(this, &ViewClanBattleMyLog::Begin));
    apiMgr->Exec(callbackStartView, &ClanUtility::OnErrorClanApiRequest);
}

void ViewClanBattleMyLog::Begin(const ClanBattleMyLogReceiveParam& answer)
{
    logs[ACTUAL] = answer.ActualLogs;
    logs[REHEARSAL] = answer.RehearsalLogs;
    // Sorted once here; the filtering later only takes logs out of a copy, so the newest stay
    // first, as the list needs them.
    for (List<Shared<MyLog>>& kind : logs)
        kind.Sort([](const auto& one, const auto& other) { return one->BattleTime > other->BattleTime; });
    logSelectTabObject->SetSelectedTab(ACTUAL);
    logSelectTabObject->SetTabButtonCallback(Bind(this, &ViewClanBattleMyLog::ChooseKind));
    changeSelectOrderTabObject->SetTabButtonCallback(Bind(this, &ViewClanBattleMyLog::ChooseBoss));
    // Builds the first list, so it has to come after the logs are stored and sorted.
    ChooseKind(ACTUAL);
}

void ViewClanBattleMyLog::OnBackKey()
{
    if (viewMgr->BeforeViewId() == eViewId::CLAN_BATTLE_TOP)
        ViewUtil::ChangeToClanBattle();
    else
        ViewBase::OnBackKey();
}

// Each kind remembers which boss was chosen.
void ViewClanBattleMyLog::ChooseKind(int kind)
{
    // Must be set before the redraw, which picks logs and boss by it. With boss 3 chosen for
    // ACTUAL and none for REHEARSAL, a change to REHEARSAL selects tab 0, and the way back selects
    // 3 again.
    selectLogType = kind;
    changeSelectOrderTabObject->SetSelectedTab(selectedBosses[kind]);
    dispMyBattleLogScrollView();
}

void ViewClanBattleMyLog::ChooseBoss(int orderNum)
{
    selectedBosses[selectLogType] = orderNum;
    dispMyBattleLogScrollView();
}

void ViewClanBattleMyLog::dispMyBattleLogScrollView()
{
    int boss = selectedBosses[selectLogType];
    // A copy, so that the logs filtered out are still there when another boss is chosen.
    List<Shared<MyLog>> shown = logs[selectLogType];
    // For boss 2, logs with the order numbers 1, 2, 5, 2 leave the two of boss 2; for boss 0 the
    // first test fails and all stay.
    shown.RemoveAll([boss](const Shared<MyLog>& log) { return boss != 0 && log->OrderNum != boss; });
    auto period = masterDataMgr->masterClanBattlePeriod->Get(BattleId(), UserData::Instance()->LastAcquirePeriod);
    if (selectLogType == REHEARSAL)
        scrollController->CreateRehearsalMyLogData(shown);
    else if (period)
        scrollController->CreateActualMyLogData(
            shown, {TimeUtil::ToUnixTime(period->start_time), TimeUtil::ToUnixTime(period->end_time)});
    // The second test is needed as well: CreateActualMyLogData leaves out logs of other periods,
    // so logs can pass the boss filter and still give no rows.
    bool isEmpty = shown.IsEmpty() || scrollController->DispItemNum() == 0;
    scrollController->SetActive(!isEmpty);
    alertObject->SetActive(isEmpty);
}

// Searches the kind on display, which is where the tapped plate came from. An id that isn't found
// opens nothing.
void ViewClanBattleMyLog::OpenReport(int mylogId)
{
    Shared<MyLog> log;
    for (const Shared<MyLog>& one : logs[selectLogType])
        if (one->MylogId == mylogId)
            log = one;
    if (!log)
        return;
    auto param = MakeShared<ParamDialogDamageRanking>();
    param->SetTitle(eTextId::DAMAGE_REPORT);
    param->SetOneButtonParam(eTextId::CLOSE, false);
    for (const MyLogUnitData& unit : log->Units)
        param->PlayerDamageList.Add(
            MakeShared<UnitDamageInfo>(unit.ViewerId, unit.UnitId, unit.Damage, unit.UnitRarity, unit.SkinData));
    // A log may come without enemy data; the report then has an empty enemy list.
    if (log->Enemy)
        param->EnemyDamageList.Add(MakeShared<UnitDamageInfo>(0, log->Enemy->EnemyId, log->Enemy->Damage, 1, nullptr));
    param->IsDispSaveMyPartyButton = selectLogType == ACTUAL;
    // Without the release state PostChatBattlLog stays unset. The lambdas hold the log as Shared,
    // so it outlives a change of the list while the player writes his comment.
    if (ClanUtility::GetBattleLogReleaseState() == eBattleLogReleaseState::RELEASE)
        param->PostChatBattlLog = Bind(this, [log] {
            Dialogs::OpenDialogClanChatPostBattleLogConfirm(
                Bind(DialogManager::Instance(), [log](const std::string& comment) {
                    ClanUtility::PostClanMyLogChatClanBattleLog(*log, BattleId(), {.comment = comment});
                }));
        });
    // Only rehearsals get a delete action, as the request behind it is for rehearsal logs.
    if (selectLogType == REHEARSAL)
        param->DeleteLog = Bind(this, [this, mylogId] { Delete(mylogId); });
    dialogMgr->OpenBigCommon(eDialogId::BULK_DAMAGE_RANKING_BIG, param);
}

void ViewClanBattleMyLog::Delete(int mylogId)
{
    apiMgr->AddClanBattleDeleteRehearsalMyLogPostParam({UserData::Instance()->UserClan->ClanId, mylogId});
    // The local list changes only once the server has deleted the log, so a failed request leaves
    // it on display. The report is closed along with the other dialogs, since its log is gone.
    apiMgr->Exec(Bind(this, [this, mylogId] {
        dialogMgr->CloseAll();
        logs[REHEARSAL].RemoveAll([mylogId](const Shared<MyLog>& log) { return log->MylogId == mylogId; });
        dispMyBattleLogScrollView();
    }));
}
