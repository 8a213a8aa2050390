/*
 * Asks for the rankings and shows them in one of three lists: clans, members in a period, members
 * against bosses. SetupRequest comes first and sets the battle, the month and the callback;
 * InitRequestClanBattleRankingApi then notes what is wanted and sends a request, or shows the boss
 * answer that is already there. Answers go through ClanRankingRows or a ClanPage into a list, and
 * onShown hands the player's own figures to the owner. The disp members describe the current
 * choice, and the answer handlers read them too.
 */
#include "modes/clan_battle/ranking/PartsClanBattleRankingHub.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "data/UnitDataForView.h"
#include "data/UnitParameter.h"
#include "data/UnitStatus.h"
#include "data/master/MasterDataManager.h"
#include "data/master/clan_battle/MasterClanBattleSchedule.h"
#include "data/master/enemy/MasterEnemyParameter.h"
#include "modes/clan_battle/ClanBattleMap.h"
#include "modes/clan_battle/ClanBattleUtil.h"
#include "modes/clan_battle/ranking/PartsClanBattleRankingScrollController.h"
#include "network/ApiManager.h"
#include "player/UserData.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsClanBattleRankingHub, normalScrollController, inClanScrollController, inClanMonsterScrollController,
       inClanMonsterParent, inClanMonsterLevel, inClanMonsterLeftBtn, inClanMonsterRightBtn, alertLabel)

using namespace ClanBattleDefine;

static int OwnClanId()
{
    const Shared<UserClan>& clan = UserData::Instance()->UserClan;
    return clan ? clan->ClanId : 0;
}

// Nothing is asked yet. The boss answer is dropped because it belongs to the battle shown before,
// and the lists stay hidden until a ranking comes.
void PartsClanBattleRankingHub::SetupRequest(int clanBattleId, eMonth month, Action<const RankingSelfData&> callback)
{
    dispClanBattleId = clanBattleId;
    dispMonth = month;
    onShown = std::move(callback);
    bossRanking = nullptr;
    isStarted = month == eMonth::LAST_MONTH;   // a dialog can stay empty
    normalScrollController->Initialize(Bind(this, &PartsClanBattleRankingHub::Continue));
    inClanMonsterLeftBtn->onClick = {Bind(this, [this] { TurnPhase(-1); })};
    inClanMonsterRightBtn->onClick = {Bind(this, [this] { TurnPhase(1); })};
    ShowNothing();
}

void PartsClanBattleRankingHub::SetDepth(int depth)
{
    normalScrollController->SetSortOrder(depth);
    inClanScrollController->SetSortOrder(depth);
    inClanMonsterScrollController->SetSortOrder(depth);
}

// For LAST_MONTH, dispClanBattleId stays the battle asked from, and the one shown is its
// predecessor from the schedule; 0 if the schedule doesn't know the battle.
int PartsClanBattleRankingHub::ShownClanBattleId() const
{
    if (dispMonth != eMonth::LAST_MONTH)
        return dispClanBattleId;
    auto season = MasterDataManager::Instance()->masterClanBattleSchedule->Get(dispClanBattleId);
    return season ? season->last_clan_battle_id : 0;
}

void PartsClanBattleRankingHub::InitRequestClanBattleRankingApi(eType rankingType, int period, bool isMyRank, eBoss boss)
{
    dispRankingType = rankingType;
    dispPeriod = period;
    dispMonsterType = boss;
    // The clan list must not go on asking for pages while the choice changes, since Continue would
    // ask with the new dispPeriod.
    normalScrollController->StopAsking();
    if (rankingType == eType::IN_CLAN)
        return AskForMembers();
    // One answer holds all bosses and phases, so after the first time a change of boss needs no
    // request.
    if (rankingType == eType::IN_CLAN_MONSTER)
        return bossRanking ? ShowBosses() : AskForBosses();
    AskForClans(FIRST_PAGE_VALUE, isMyRank, true, Bind(this, [this, isMyRank](const ClanPage& page) {
                    // A request for period -1 learns here which period it got; Continue later
                    // compares against this number.
                    dispPeriod = page.period;
                    // Not for LAST_MONTH: the answer names the battle before, and
                    // ShownClanBattleId would then step back a second time.
                    if (dispMonth == eMonth::CUR_MONTH)
                        dispClanBattleId = page.clanBattleId;
                    BeginClans(page, isMyRank);
                }),
                Bind(this, [this, isMyRank] {
                    if (isMyRank)
                        normalScrollController->AskAgain();   // the same ranking is still there
                    else
                        ShowNothing();
                }));
}

// Until the first ranking is there, a refusal leads away from the screen.
void PartsClanBattleRankingHub::Send(Action<> onAnswered, Action<> onRefused)
{
    // Left empty until isStarted is set, which leaves a refusal to ApiManager. Afterwards
    // onRefused takes it, without the error code.
    Action<int> handler;
    if (isStarted)
        handler = Bind(this, [onRefused](int) { onRefused(); });
    ApiManager::Instance()->Exec(std::move(onAnswered), std::move(handler));
}

// Clans

void PartsClanBattleRankingHub::AskForClans(int page, bool isMyRank, bool isFirst, Action<const ClanPage&> take,
                                            Action<> onRefused)
{
    // Shared by two callbacks: the one given with the parameters fills it, and the one given to
    // Send passes it on.
    auto told = MakeShared<ClanPage>();
    // Generic, because total and period answers have different row types; ClanRankingRow can be
    // made from either.
    auto keep = [told](const auto& clans, const auto& own, int clanBattleId, int period) {
        for (const auto& clan : clans)
            told->rows.Add(clan);
        told->own = own ? MakeShared<ClanRankingRow>(*own) : nullptr;
        told->clanBattleId = clanBattleId;
        told->period = period;
    };
    auto api = ApiManager::Instance();
    int month = static_cast<int>(dispMonth);
    if (dispPeriod == PERIOD_TOTAL_NUMBER)
        api->AddClanBattleTotalRankingPostParam(
            {OwnClanId(), dispClanBattleId, month, page, isMyRank, isFirst},
            Bind(this, [this, keep](const ClanBattleTotalRankingReceiveParam& answer) {
                // The total answer carries no battle or period, so the requested ones are put in.
                keep(answer.TotalRanking, answer.MyClanData, dispClanBattleId, PERIOD_TOTAL_NUMBER);
            }));
    else
        api->AddClanBattlePeriodRankingPostParam(
            {OwnClanId(), dispClanBattleId, dispPeriod, month, page, isMyRank, isFirst},
            Bind(this, [keep](const ClanBattlePeriodRankingReceiveParam& answer) {
                keep(answer.PeriodRanking, answer.MyClanData, answer.ClanBattleId, answer.Period);
            }));
    Send(Bind(this, [take, told] { take(*told); }), std::move(onRefused));
}

static RankingSelfData SelfOf(const ClanRankingRow* clan, int rows)
{
    RankingSelfData self;
    // Set even when the own clan is missing, as the caller tells an empty ranking by it.
    self.DataCount = rows;
    if (!clan)
        return self;
    self.ClanName = clan->ClanName;
    self.Name = clan->LeaderName;
    self.Damage = clan->Damage;
    self.Rank = clan->Rank;
    self.GradeRank = clan->GradeRank;
    self.MemberNum = clan->MemberNum;
    // If the player leads the clan himself, the unit stays empty and the receiver of the data has
    // to see to it.
    if (clan->LeaderViewerId != UserData::Instance()->UserInfo->ViewerId)
        self.FavoriteUnitData = clan->LeaderFavoriteUnit;
    return self;
}

// Shows the first page or, with isMyRank, the one with the own clan. If that clan stands near an
// edge of its page, the neighbouring page is fetched before anything is shown.
void PartsClanBattleRankingHub::BeginClans(const ClanPage& page, bool isMyRank)
{
    isStarted = true;
    int ownRank = page.own ? page.own->Rank : 0;
    normalScrollController->BeginClans(ownRank, ShownClanBattleId(), dispPeriod);
    // The answer doesn't say which page it is, so the number follows from the own rank: rank 25 is
    // on page 2.
    normalScrollController->AddPage(isMyRank ? ClanRankingRows::PageOf(ownRank) : FIRST_PAGE_VALUE, page.rows);
    // Holds its own copy of the figures, as it may run after a second answer, when this page is
    // gone.
    Action<> show = Bind(this, [this, isMyRank, self = SelfOf(page.own.Get(), page.rows.Count())] {
        ShowNothing();
        normalScrollController->SetActive(true);
        normalScrollController->ShowClans(isMyRank);
        ShowAlert(self.DataCount == 0);
        onShown(self);
    });
    // With own rank 21, the first row of page 2, this is page 1; with rank 25 it is -1 and the
    // list is shown at once.
    int neighbour = isMyRank ? normalScrollController->NeighbourOfOwn() : -1;
    if (neighbour < FIRST_PAGE_VALUE)
        return show();
    // If the neighbour is refused, show runs all the same, with the one page that is there.
    AskForClans(neighbour, false, false, Bind(this, [this, neighbour, show](const ClanPage& more) {
                    normalScrollController->AddPage(neighbour, more.rows);
                    show();
                }),
                show);
}

// Should another battle or period have begun meanwhile, the list ends here.
void PartsClanBattleRankingHub::Continue(int page)
{
    AskForClans(page, false, false, Bind(this, [this, page](const ClanPage& more) {
                    bool isSame = more.clanBattleId == ShownClanBattleId() && more.period == dispPeriod;
                    // The total is exempt: its page carries dispClanBattleId, which for LAST_MONTH
                    // differs from ShownClanBattleId. An empty page counts as not full and so
                    // marks the end.
                    if (dispPeriod != PERIOD_TOTAL_NUMBER && !isSame)
                        return normalScrollController->MorePages(page, {});
                    normalScrollController->MorePages(page, more.rows);
                }),
                Bind(this, [this] { normalScrollController->AskAgain(); }));
}

// Members

void PartsClanBattleRankingHub::AskForMembers()
{
    auto told = MakeShared<ClanBattleRankingInClanReceiveParam>();
    ApiManager::Instance()->AddClanBattleRankingInClanPostParam(
        {OwnClanId(), dispClanBattleId, dispPeriod, static_cast<int>(dispMonth)},
        Bind(this, [told](const ClanBattleRankingInClanReceiveParam& answer) { *told = answer; }));
    Send(Bind(this, [this, told] {
             // The name goes along because this answer has no viewer ids to find the player by.
             ShowMembers(ClanRankingRows::InPeriod(*told, UserData::Instance()->UserInfo->UserName));
         }),
         Bind(this, &PartsClanBattleRankingHub::ShowNothing));
}

void PartsClanBattleRankingHub::AskForBosses()
{
    auto told = MakeShared<ClanBattleBossRankingInClanReceiveParam>();
    ApiManager::Instance()->AddClanBattleBossRankingInClanPostParam(
        {OwnClanId(), dispClanBattleId, static_cast<int>(dispMonth)},
        Bind(this, [told](const ClanBattleBossRankingInClanReceiveParam& answer) { *told = answer; }));
    Send(Bind(this, [this, told] {
             bossRanking = told;
             // The number of phases is taken from the first boss. Four phases give the indices 0
             // to 3; without bosses the index stays 0.
             maxPhaseIndex = told->Bosses.IsEmpty() ? 0 : std::max(0, told->Bosses[0].Phases.Count() - 1);
             // Opens on the last phase, the one that sums up the others.
             dispPhaseIndex = maxPhaseIndex;
             ShowBosses();
         }),
         Bind(this, &PartsClanBattleRankingHub::ShowNothing));
}

void PartsClanBattleRankingHub::ShowBosses()
{
    int ownViewerId = UserData::Instance()->UserInfo->ViewerId;
    ShowMembers(dispMonsterType == eBoss::ALL
                    ? ClanRankingRows::AgainstAll(*bossRanking, dispPhaseIndex, ownViewerId)
                    : ClanRankingRows::AgainstBoss(*bossRanking, static_cast<int>(dispMonsterType), dispPhaseIndex));
    // After ShowMembers, which hides this parent by way of ShowNothing.
    inClanMonsterParent->SetActive(BossCount() > 0);
    ShowPhase();
}

// Common end of both member rankings: picks the list by the ranking type, fills it and reports the
// player's figures through onShown.
void PartsClanBattleRankingHub::ShowMembers(const List<MemberRankingRow>& rows)
{
    ShowNothing();
    auto list = dispRankingType == eType::IN_CLAN ? inClanScrollController : inClanMonsterScrollController;
    list->SetActive(true);
    list->ShowMembers(rows, ShownClanBattleId());
    ShowAlert(rows.IsEmpty());

    auto user = UserData::Instance();
    RankingSelfData self;
    self.Name = user->UserInfo->UserName;
    self.Emblem = user->UserInfo->Emblem;
    self.DataCount = rows.Count();
    List<Shared<UnitParameter>> units;
    // The power is worked out from all the player's units, not taken from his row, so it is there
    // even if he hasn't fought.
    for (const auto& [id, unit] : user->UnitParameterDictionary)
        units.Add(unit);
    self.Power = UnitUtility::CalcUnitsTotalPower(units);
    // Without an own row, Damage and Rank keep the defaults of RankingSelfData. Members have no
    // separate grade, so GradeRank repeats the rank.
    for (const MemberRankingRow& row : rows)
        if (row.IsMine) {
            self.Damage = row.Score;
            self.Rank = self.GradeRank = row.Rank;
        }
    onShown(self);
}

// The last phase stands for all of them.
std::string PartsClanBattleRankingHub::PhaseName() const
{
    // With maxPhaseIndex 3, index 0 is named as level 1 and index 3 as all levels.
    return dispPhaseIndex == maxPhaseIndex ? ConstText::Name(eTextId::CLAN_BATTLE_ALL_LEVEL_SCORE)
                                           : ConstText::Format(eTextId::CLAN_BATTLE_BOSS_LEVEL, dispPhaseIndex + 1);
}

void PartsClanBattleRankingHub::ShowPhase()
{
    inClanMonsterLevel->SetText(PhaseName());
    eColor outline = dispPhaseIndex == maxPhaseIndex
                         ? eColor::OUTLINE_CLAN_BATTLE_PHASE_TOTAL
                         : ClanBattleUtil::GetClanBattleBossPhaseOutlineColor(dispPhaseIndex + 1);
    inClanMonsterLevel->SetEffectColor(ColorUtil::Color(outline));
    // The arrows vanish at the ends, so the player can't turn past the first phase or the last.
    inClanMonsterLeftBtn->SetActive(dispPhaseIndex > 0);
    inClanMonsterRightBtn->SetActive(dispPhaseIndex < maxPhaseIndex);
}

void PartsClanBattleRankingHub::TurnPhase(int step)
{
    dispPhaseIndex = std::clamp(dispPhaseIndex + step, 0, maxPhaseIndex);
    // Shows the same answer again for the new phase, without a request; the own figures are
    // reported anew with it.
    ShowBosses();
}

// The boss has to be a valid index into Bosses. It may have fewer phases than the first boss, from
// which the range of dispPhaseIndex comes; then the id is 0.
int PartsClanBattleRankingHub::EnemyIdOf(int boss) const
{
    const List<BossRankingInClanPhase>& phases = bossRanking->Bosses[boss].Phases;
    return dispPhaseIndex < phases.Count() ? phases[dispPhaseIndex].EnemyId : 0;
}

std::string PartsClanBattleRankingHub::DispEnemyName() const
{
    int boss = static_cast<int>(dispMonsterType);
    // Empty unless a single boss is chosen that the answer has; the bosses can be missing before
    // anybody has fought.
    if (dispRankingType != eType::IN_CLAN_MONSTER || dispMonsterType == eBoss::ALL || boss >= BossCount())
        return "";
    auto enemy = MasterDataManager::Instance()->masterEnemyParameter->GetFromAllKind(EnemyIdOf(boss));
    return enemy ? enemy->name : "";
}

// Clears the place for the next ranking, so that two lists can't stand there together. It doesn't
// call onShown, so after a refusal the owner hears nothing.
void PartsClanBattleRankingHub::ShowNothing()
{
    normalScrollController->SetActive(false);
    inClanScrollController->SetActive(false);
    inClanMonsterScrollController->SetActive(false);
    inClanMonsterParent->SetActive(false);
    alertLabel->SetActive(false);
}

void PartsClanBattleRankingHub::ShowAlert(bool isEmpty)
{
    alertLabel->SetActive(isEmpty);
    // An empty list has one of two reasons: the results are still being added up, or there is
    // nothing to show. The text is set even while the label is hidden.
    alertLabel->SetText(ClanBattleUtil::IsAggregate(ShownClanBattleId(), dispPeriod)
                            ? eTextId::CLAN_BATTLE_RANKING_AGGREGATING
                            : eTextId::CLAN_BATTLE_NO_INFO_RANKING);
}
