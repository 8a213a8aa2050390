/*
 * Lists the bosses defeated in a period and loads them page by page. StartView and changePeriod
 * ask for page 0; each answer goes through Show, which builds the list anew for page 0 and extends
 * it for later pages. The list itself asks for the next page through a callback, and a tap on a
 * boss opens its damage ranking. viewPeriod and isAllDataFetched steer the requests, so both must
 * be right before one is made.
 */
#include "modes/clan_battle/top/ViewClanBattleSubjugationInfo.h"

#include "data/master/MasterDataManager.h"
#include "data/master/clan_battle/MasterClanBattleSchedule.h"
#include "modes/clan_battle/ClanBattleLogRequests.h"
#include "modes/clan_battle/ClanBattleUtil.h"
#include "modes/clan_battle/top/ClanBattleDialogs.h"
#include "modes/clan_battle/top/ClanBattleState.h"
#include "modes/clan_battle/top/PartsClanBattlePeriodTab.h"
#include "modes/clan_battle/top/PartsClanBattleSubjugation.h"
#include "network/ApiManager.h"
#include "outgame/home/ViewUtil.h"
#include "outgame/tutorial/TutorialDialogDefine.h"
#include "outgame/tutorial/TutorialDialogs.h"
#include "outgame/web/WebDialogs.h"
#include "outgame/web/WebViewManager.h"
#include "player/UserData.h"
#include "sound/SoundManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"

FIELDS_ON(ViewBase, ViewClanBattleSubjugationInfo, howToButton, helpButton, clanBattlePeriodTab, alertObject,
          scrollController)

using ClanBattleState::Store, ClanBattleState::Top;

void ViewClanBattleSubjugationInfo::StartView()
{
    howToButton->onClick = {[] { Dialogs::OpenTutorial(eTutorialId::CLAN_BATTLE, nullptr); }};
    helpButton->onClick = {[] { Dialogs::OpenWebView(eUrlId::CLAN_BATTLE); }};
    // Periods count from 1 and tabs from 0, hence the steps of one below: period 3 is tab 2.
    viewPeriod = Top().Period;
    clanBattlePeriodTab->InitializePeriodTab(Top().ClanBattleId,
                                             Bind(this, [this](int tab) { changePeriod(tab + 1); }), false);
    clanBattlePeriodTab->SetSelectedTab(viewPeriod - 1);
    // Hidden until the first page has come, as only then is it known whether there are bosses.
    alertObject->SetActive(false);
    requestClanBattleBossHistory(0);
    callbackStartView();
}

void ViewClanBattleSubjugationInfo::FinishFadeIn()
{
    if (auto season = masterDataMgr->masterClanBattleSchedule->Get(Top().ClanBattleId))
        soundMgr->PlayBGM(season->map_bgm);
}

void ViewClanBattleSubjugationInfo::OnBackKey()
{
    // Coming from the top screen, going back opens it through ViewUtil; from anywhere else the
    // usual way back applies.
    if (viewMgr->BeforeViewId() == eViewId::CLAN_BATTLE_TOP)
        ViewUtil::ChangeToClanBattle();
    else
        ViewBase::OnBackKey();
}

void ViewClanBattleSubjugationInfo::changePeriod(int period)
{
    viewPeriod = period;
    // Must be cleared before the request. If the former period had been read to its end, the
    // request would return at once and the old list would stay.
    isAllDataFetched = false;
    requestClanBattleBossHistory(0);
}

// A short page is the last one.
void ViewClanBattleSubjugationInfo::requestClanBattleBossHistory(int page)
{
    // A page with 5 bosses or more may have another after it; one with 4 or fewer ends the list.
    // If the last page happens to be full, the next answer is empty, and its count of 0 ends the
    // list as well.
    constexpr int LESS_THAN_A_PAGE = 4;
    if (isAllDataFetched)
        return;
    apiMgr->AddClanBattleBossHistoryPostParam({.clanId = UserData::Instance()->UserClan->ClanId,
                                               .clanBattleId = Top().ClanBattleId,
                                               .period = viewPeriod,
                                               .page = page},
                                              Bind(this, [this, page](const ClanBattleBossHistoryReceiveParam& answer) {
                                                  isAllDataFetched = answer.BossHistory.Count() <= LESS_THAN_A_PAGE;
                                                  Show(page, answer.BossHistory);
                                              }));
    // Nothing is left to do at the end, since the handler above has already shown the page; only
    // errors need a callback.
    apiMgr->Exec(nullptr, &ClanBattleUtil::OnErrorClanBattleApiRequest);
}

void ViewClanBattleSubjugationInfo::Show(int page, const List<BossHistory>& bosses)
{
    // Later pages leave the alert alone, because the first page has settled it.
    if (page > 0)
        return scrollController->AddList(page, bosses);
    alertObject->SetActive(bosses.IsEmpty());
    // The lap and the order number pick the boss whose reports are fetched; its id and the period
    // are for display. viewPeriod is read at the tap, not when the list is built.
    scrollController->Initialize(bosses, Bind(this, [this](const SubjugationInfo& info) {
                                     Dialogs::AskForClanBattleDamage(info.BossHistory.Id, viewPeriod, info.LapCount,
                                                                     info.BossHistory.OrderNum);
                                 }),
                                 Bind(this, [this](int next) { requestClanBattleBossHistory(next); }));
}
