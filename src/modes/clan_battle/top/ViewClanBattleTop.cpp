/*
 * Builds the clan battle's top screen and keeps it up to date. StartView makes sure that the top
 * info is held, asking the server if need be. Begin then places map, log and gauge, wires the
 * buttons, fills the labels and only after that reports the start as done. They share the record
 * behind Top() and isInIntervalTerm, which Begin takes once and which decides between the fighting
 * and the resting look. updateView asks the server again and refreshes labels and map, or reloads
 * the whole view if more has changed. FinishView decides whether the shared data outlives the
 * screen.
 */
#include "modes/clan_battle/top/ViewClanBattleTop.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/time/DateTimeUtils.h"
#include "core/time/TimeUtil.h"
#include "data/ClanTempData.h"
#include "data/eSystemId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/clan_battle/MasterClanBattlePeriod.h"
#include "data/master/clan_battle/MasterClanBattleSchedule.h"
#include "engine/particle/ParticleSystem.h"
#include "modes/clan_battle/ClanBattlePoints.h"
#include "modes/clan_battle/ClanBattleRequests.h"
#include "modes/clan_battle/ClanBattleRewards.h"
#include "modes/clan_battle/ClanBattleUtil.h"
#include "modes/clan_battle/top/ClanBattleDialogs.h"
#include "modes/clan_battle/top/ClanBattleState.h"
#include "modes/clan_battle/top/PartsClanBattleCPGauge.h"
#include "modes/clan_battle/top/PartsClanBattleLog.h"
#include "modes/clan_battle/top/PartsClanBattleMap.h"
#include "outgame/home/ViewUtil.h"
#include "outgame/tutorial/TutorialDialogDefine.h"
#include "outgame/tutorial/TutorialDialogs.h"
#include "outgame/tutorial/TutorialManager.h"
#include "outgame/web/WebDialogs.h"
#include "outgame/web/WebViewManager.h"
#include "player/SaveDataManager.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "sound/SoundManager.h"
#include "ui/screen/PartsBackGround.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

// The map, log and gauge parts aren't listed, as Begin and LoadMap make them and put them under
// the nodes named here.
FIELDS_ON(ViewBase, ViewClanBattleTop, mapNode, logNode, periodTitleLabel, lapLabel, rankingLabel,
          challengeCountLabel, carryOverLabel, cpGaugeNode, challengeCountButton, rankingButton, subjugationInfoButton,
          gotoMyLogButton, shopButon, clanButton, howToButton, helpButton, noMapLabel, pauseNode, nextPeriodLabel,
          sleep)

using ClanBattleState::Store, ClanBattleState::Top;

void ViewClanBattleTop::StartView()
{
    // An id of 0 stands for top info that isn't there yet. Any other id was left by a view change
    // that FinishView lets keep the data, and no request is needed.
    if (ClanBattleTempData::CreateInstance()->ClanBattleTopInfo.ClanBattleId != 0)
        return Begin();
    // Begin waits for the answer. On an error it doesn't run and callbackStartView isn't reached,
    // so the screen is left by force.
    ClanBattleUtil::GetClanBattleTopInfo(Bind(this, &ViewClanBattleTop::Begin), nullptr,
                                         Bind(viewMgr, [](int) {   // told already; here is nothing to see
                                             ViewManager::Instance()->ChangeForceView(eViewId::QUEST_TOP);
                                         }));
}

void ViewClanBattleTop::Begin()
{
    // Has to come first, since LoadMap and the labels choose their look by it. It isn't set again;
    // when updateView finds another state, it reloads the view.
    isInIntervalTerm = ClanBattleUtil::IsIntervalTerm(Top().ClanBattleId, Top().Period);
    // Needed before LoadMap, which hands it to the map.
    oldestRewardEffectData = ClanBattleUtil::GetClanBattleRewardEffectData();
    LoadMap();
    partsClanBattleLog =
        resourceMgr->InstantiateAndGetComponent<PartsClanBattleLog>(eResourceId::PARTS_CLAN_BATTLE_LOG, logNode);
    partsClanBattleLog->Initialize();
    partsClanBattleCPGauge = PartsClanBattleCPGauge::Create(cpGaugeNode);
    setClanTopButtons();
    // Comes after the gauge is made, as it calls the gauge's Initialize.
    setClanTopLabels();
    // Read before the flag is set below. FinishFadeIn looks at this copy, so that the notices are
    // opened either there or by the tutorial's callback, not by both.
    isFirstVisit = !saveDataMgr->TutorialClanBattleFirstMove();
    callbackStartView();
    if (!isFirstVisit)
        return;
    tutorialMgr->ClanBattleFirstTimeTutorialEntry(
        TutorialDefine::CommonTutorialStep::START, TutorialDefine::eTutorial::CLAN_BATTLE,
        Bind(this, [this] { openNoticeInfoDialog(Bind(this, &ViewClanBattleTop::TellNews)); }));
    // Saved as soon as the tutorial has been started, not at its end, so leaving halfway doesn't
    // bring it back on the next visit.
    saveDataMgr->SetTutorialClanBattleFirstMove(true);
    saveDataMgr->Save();
}

void ViewClanBattleTop::LoadMap()
{
    partsClanBattleMap =
        resourceMgr->InstantiateAndGetComponent<PartsClanBattleMap>(eResourceId::PARTS_CLAN_BATTLE_MAP, mapNode);
    // The map asks for its background and for updateView through these callbacks. Its result tells
    // whether there is a map: without one noMapLabel shows, and pauseNode stays hidden even in an
    // interval.
    bool hasMap = partsClanBattleMap->Initialize(
        Bind(this, [this](int backgroundId) {
            viewMgr->CurPartsBackGround()->LoadBgTextureToCurrent(eResourceId::BG, backgroundId);
        }),
        oldestRewardEffectData, Bind(this, &ViewClanBattleTop::updateView));
    noMapLabel->SetActive(!hasMap);
    pauseNode->SetActive(isInIntervalTerm && hasMap);
    sleep->Play();
}

void ViewClanBattleTop::setClanTopButtons()
{
    // The view id is copied into the handler, which runs long after go has returned.
    auto go = [this](eViewId view) { return Bind(this, [this, view] { viewMgr->ChangeView(view); }); };
    rankingButton->onClick = {go(eViewId::CLAN_BATTLE_RANKING)};
    subjugationInfoButton->onClick = {go(eViewId::CLAN_BATTLE_SUBJUGATION_INFO)};
    gotoMyLogButton->onClick = {go(eViewId::CLAN_BATTLE_MYLOG)};
    shopButon->onClick = {[] { ViewUtil::ChangeToShop(eSystemId::CLAN_BATTLE_SHOP); }};
    howToButton->onClick = {[] { Dialogs::OpenTutorial(eTutorialId::CLAN_BATTLE, nullptr); }};
    helpButton->onClick = {[] { Dialogs::OpenWebView(eUrlId::CLAN_BATTLE); }};
    clanButton->onClick = {Bind(this, &ViewClanBattleTop::OnClanButton)};
    challengeCountButton->onClick = {[] { Dialogs::OpenDialogClanBattlePointConfirm(); }};
    challengeCountButton->onDisabledClick = {Bind(this, &ViewClanBattleTop::OnDisabledChallengeCount)};
}

// The button is disabled for one of two reasons, see setClanTopLabels. The interval is tested
// first, so if both hold, the pause is what he is told.
void ViewClanBattleTop::OnDisabledChallengeCount()
{
    if (isInIntervalTerm)
        ClanBattleUtil::ShowIntervalTermText();
    else
        viewMgr->OpenNoticeWindow(eTextId::CLAN_BATTLE_TODAY_POINT_MAX);
}

// The back key leads from the clan to the battle, and from there to where he came from.
void ViewClanBattleTop::OnClanButton()
{
    using enum eViewId;
    // Coming from QUEST_TOP the stack is TITLE, HOME, QUEST_TOP, CLAN_BATTLE_TOP, CLAN_TOP. From
    // anywhere else CLAN_TOP takes the third place as well.
    viewMgr->ForceChangeViewStack({TITLE, HOME, viewMgr->BeforeViewId() == QUEST_TOP ? QUEST_TOP : CLAN_TOP,
                                   CLAN_BATTLE_TOP, CLAN_TOP});
    // Set before the change of views, because FinishView reads it to spare ClanTempData.
    isTapClanButton = true;
    ViewUtil::ChangeToClanTop();
}

static std::string PeriodTitle(const Master::ClanBattlePeriod& period, const std::string& time)
{
    // With a single period a number would tell nothing, so the time stands alone.
    if (ClanBattleUtil::IsOnePeriodSeason(period.clan_battle_id))
        return time;
    std::string number = ClanBattleUtil::CreateOrdinalNumberText(period.period);
    return ConstText::Format(eTextId::COLON, ConstText::Format(eTextId::CLAN_BATTLE_PERIOD_NUM, number), time);
}

void ViewClanBattleTop::ShowPeriod()
{
    // Without period data the title is hidden and nextPeriodLabel is left untouched.
    auto period = ClanBattleUtil::GetPeriodData();
    periodTitleLabel->SetActive(bool(period));
    if (!period)
        return;
    periodTitleLabel->SetText(PeriodTitle(*period, isInIntervalTerm ? ConstText::Name(eTextId::CLAN_BATTLE_FINISHED_DETAIL)
                                                                    : ClanBattleState::TermOf(*period)));
    // The next period is looked up by the first second after the pause: if that ends at 1000, by
    // 1001. When nothing is found, as after a last period, the label is hidden.
    int64_t pauseEnd = TimeUtil::ToUnixTime(period->interval_end);
    auto next = masterDataMgr->masterClanBattlePeriod->GetDesignationPeriod(pauseEnd + 1);
    nextPeriodLabel->SetActive(bool(next));
    if (next)
        nextPeriodLabel->SetText(PeriodTitle(
            *next, DateTimeUtils::ToStringFormatDateTimeWithoutYears(DateTime::Parse(next->start_time), true)));
}

// Runs in Begin and again after each update that needs no reload, so everything here has to bear
// being repeated, the gauge's Initialize included.
void ViewClanBattleTop::setClanTopLabels()
{
    ShowPeriod();
    lapLabel->SetText(eTextId::CLAN_BATTLE_LAP_NOW, Top().LapNum);
    ShowRank();
    if (isInIntervalTerm)
        challengeCountLabel->SetText(eTextId::HYPHEN);
    else
        challengeCountLabel->SetTextNum(Top().RemainingCount);
    carryOverLabel->SetText(ClanBattleState::CarryOverText());
    partsClanBattleCPGauge->Initialize();
    challengeCountButton->SetEnabled(!isInIntervalTerm && ClanBattleUtil::CanAddChallengeCount());
}

void ViewClanBattleTop::ShowRank()
{
    // The order counts: during the aggregation PeriodRank isn't looked at, whatever it holds.
    // Afterwards 0 means unranked and mustn't become an ordinal.
    if (ClanBattleUtil::IsAggregateTerm(Top().ClanBattleId, Top().Period))
        rankingLabel->SetText(eTextId::CLAN_BATTLE_AGGREGATING);
    else if (Top().PeriodRank == 0)
        rankingLabel->SetText(eTextId::CLAN_BATTLE_OUT_RANKING);
    else
        rankingLabel->SetText(ClanBattleUtil::CreateOrdinalNumberText(Top().PeriodRank));
}

// After a look at a boss: his clan mates fight, too.
void ViewClanBattleTop::updateView()
{
    if (viewMgr->IsChanging())
        return;
    // Kept from before the request, as Top() gives the new values once the answer is there.
    int period = Top().Period, lap = Top().LapNum;
    ClanBattleUtil::GetClanBattleTopInfo(Bind(this, [this, period, lap] {
        bool isPause = ClanBattleUtil::IsIntervalTerm(Top().ClanBattleId, Top().Period);
        // These are things that Begin takes in, or rewards still to be told, so refreshing the
        // labels wouldn't do. Going from lap 3 to lap 4 reloads; a changed rank alone doesn't.
        if (Top().Period != period || Top().LapNum != lap || isPause != isInIntervalTerm || !Top().BossReward.IsEmpty())
            return Reload();
        setClanTopLabels();
        partsClanBattleMap->UpdateEnemyStatus();
    }));
}

// FinishView keeps the data when CLAN_BATTLE_TOP follows itself, so the new StartView finds the id
// and begins with the fresh answer, without a second request.
void ViewClanBattleTop::Reload() { viewMgr->ChangeView(eViewId::CLAN_BATTLE_TOP); }

void ViewClanBattleTop::FinishFadeIn()
{
    // For a season that the master data doesn't have, the music stays as it is.
    if (auto season = masterDataMgr->masterClanBattleSchedule->Get(Top().ClanBattleId))
        soundMgr->PlayBGM(season->map_bgm);
    if (!isFirstVisit)
        openNoticeInfoDialog(Bind(this, &ViewClanBattleTop::TellNews));
}

void ViewClanBattleTop::FinishView()
{
    using enum eViewId;
    switch (viewMgr->NextViewId()) {
    case CLAN_MEMBER_LIST:
    case CLAN_SUPPORT:
    case CLAN_BATTLE_TOP:
    case CLAN_BATTLE_RANKING:
    case CLAN_BATTLE_SUBJUGATION_INFO:
    case CLAN_BATTLE_MYLOG:
    case BATTLE:   // they go on with what is known
        break;
    default:
        // For other views the record is dropped, so that a later visit doesn't take old numbers
        // for current ones.
        ClanBattleTempData::Instance()->ResetData();
        // The instance may be missing, as this view doesn't create it.
        if (auto clan = ClanTempData::Instance(); clan && !isTapClanButton)
            clan->ResetData();
    }
    callbackFinishView();
}
