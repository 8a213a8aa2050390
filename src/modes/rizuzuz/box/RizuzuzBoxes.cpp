/*
 * Works out how much the player may draw from the box of the chosen event, and sends draws and
 * exchanges to the server. The counts come from three limits: tickets divided by the price, prizes
 * left in the box, and the number chosen or allowed at once. They read SelectedEvent() along with
 * master, user and save data, so an event must have been chosen first. ExecBoxGacha and
 * ExecBoxGachaReset mark the kept box as outdated before they ask; tickets are taken off only when
 * the answer is there.
 */
#include "modes/rizuzuz/box/RizuzuzBoxes.h"

#include "data/master/MasterDataManager.h"
#include "data/master/event/MasterEventGachaData.h"
#include "data/master/event/MasterOddsNameData.h"
#include "data/master/rizuzuz/MasterRizuzuzItem.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "modes/rizuzuz/box/BoxGachaRequests.h"
#include "network/ApiManager.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "ui/header/FooterController.h"
#include "ui/screen/ViewManager.h"

#include <limits>

using ItemViewType = BoxRewardItemData::ItemViewType;
using BoxCountViewType = BoxRewardItemData::BoxCountViewType;

// The largest int, so that in std::min it gives way to any real limit: a free draw or a box that
// isn't known yet is bounded by the other values.
static constexpr int UNLIMITED = std::numeric_limits<int>::max();

int RizuzuzUtility::GetGachaPullCountIndex(int pullCount)
{
    for (int i = 0; i < int(std::size(GachaPullCounts)); i++)
        if (GachaPullCounts[i] == pullCount)
            return i;
    return 0;
}

// A saved 1 is none of the choices and becomes 10, while 50 stays 50.
int RizuzuzUtility::GetGachaPullCount(int pullCount) { return GachaPullCounts[GetGachaPullCountIndex(pullCount)]; }

// PayTickets looks rows up by gacha id; by event they have to be searched for, and the first match
// counts.
Ref<const Master::EventGachaData> RizuzuzUtility::GetEventGachaData(int eventId)
{
    for (auto gacha : MasterDataManager::Instance()->masterEventGachaData->dictionary())
        if (gacha->event_id == eventId)
            return gacha;
    return nullptr;
}

Ref<const Master::OddsNameData> RizuzuzUtility::GetBoxGachaOddsViewData(const std::string& oddsFileName)
{
    for (auto odds : MasterDataManager::Instance()->masterOddsNameData->dictionary())
        if (odds->odds_file == oddsFileName)
            return odds;
    return nullptr;
}

// 0 when the event has no row. GetGachaTicketCount takes that as no tickets and doesn't search the
// inventory.
static int TicketOf(int eventId)
{
    auto items = MasterDataManager::Instance()->masterRizuzuzItem->Get(eventId);
    return items ? items->gacha_ticket_id : 0;
}

int RizuzuzUtility::GetGachaTicketCount(int eventId)
{
    int ticket = TicketOf(eventId);
    return ticket < 1 ? 0 : UserData::Instance()->SearchPossession(eInventoryType::Item, ticket);
}

int RizuzuzUtility::CalcMaxGachaPullCount(int eventId)
{
    auto gacha = GetEventGachaData(eventId);
    if (!gacha)
        return 0;
    // Whole draws only: 25 tickets at 2 each make 12. The test for a cost below 1 also keeps the
    // division away from 0.
    return gacha->cost < 1 ? UNLIMITED : GetGachaTicketCount(eventId) / gacha->cost;
}

int RizuzuzUtility::CalcBoxGachaRemainCount(int step)
{
    const EventBoxGachaStepData* box = SelectedEvent().SearchBoxGachaStepData(step);
    if (!box)
        return UNLIMITED;
    int remain = 0;
    for (const EventBoxGachaRewardData& reward : box->RewardDatas)
        remain += reward.RemainInboxCount;
    return remain;
}

// The first boxes are opened bit by bit.
static bool MayEmptyBoxAtOnce()
{
    auto gacha = RizuzuzUtility::GetEventGachaData(RizuzuzUtility::SelectedEvent().SelectedEventId);
    // With a repeat_step of 3, boxes 1 and 2 fail here whatever the limit in the user data is.
    return UserData::Instance()->MaxEventGachaPullCount > 0 && gacha &&
           RizuzuzUtility::SelectedEvent().NowGachaStepCount >= gacha->repeat_step;
}

int RizuzuzUtility::CalcMultiPullCount()
{
    int atOnce = MayEmptyBoxAtOnce() ? UserData::Instance()->MaxEventGachaPullCount
                                     : GetGachaPullCount(SaveDataManager::Instance()->EventRizuzuzGachaMultiCount());
    // With 25 tickets at 2 each, 50 chosen and 40 prizes left this is min(12, 50, 40) = 12.
    return std::min({CalcMaxGachaPullCount(SelectedEvent().SelectedEventId), atOnce,
                     CalcBoxGachaRemainCount(SelectedEvent().NowGachaStepCount)});
}

bool RizuzuzUtility::IsMaxPullEnable(int& pullCount)
{
    int remain = CalcBoxGachaRemainCount(SelectedEvent().NowGachaStepCount);
    // MaxEventGachaPullCount only has to be positive and doesn't cap the result: with 120 prizes
    // left and tickets for 300 draws, pullCount becomes 120 even if that limit is 100. Tickets for
    // 39 of 40 prizes give false and 0.
    bool isEnabled = MayEmptyBoxAtOnce() && CalcMaxGachaPullCount(SelectedEvent().SelectedEventId) >= remain;
    pullCount = isEnabled ? remain : 0;
    return isEnabled;
}

bool RizuzuzUtility::IsResetTargetEnable(const EventBoxGachaStepData& box)
{
    for (const EventBoxGachaRewardData& reward : box.RewardDatas)
        if (reward.ResetTarget)
            return true;
    return false;
}

bool RizuzuzUtility::IsBoxGachaResetEnable()
{
    const EventBoxGachaStepData* box = SelectedEvent().SearchBoxGachaStepData(SelectedEvent().NowGachaStepCount);
    if (!box)
        return false;
    // If the box has rare prizes, only those must be gone; if it has none, every prize must be. A
    // box without any prizes passes.
    bool hasRare = IsResetTargetEnable(*box);
    for (const EventBoxGachaRewardData& reward : box->RewardDatas)
        if ((reward.ResetTarget || !hasRare) && reward.RemainInboxCount > 0)
            return false;
    return true;
}

// What is random is one line, where the first of it stands.
List<BoxRewardItemData> RizuzuzUtility::CreateBoxGachaStepItemList(const EventBoxGachaStepData& box,
                                                                   bool isRemainCountView)
{
    BoxCountViewType counts = isRemainCountView ? BoxCountViewType::Remain : BoxCountViewType::Max;
    BoxRewardItemData rare = BoxRewardItemData::Title(ItemViewType::PickUpTitle, counts, 0, 0);
    BoxRewardItemData normal = BoxRewardItemData::Title(ItemViewType::NormalTitle, counts, 0, 0);
    BoxRewardItemData random;
    List<BoxRewardItemData> rareItems, items;
    int randomLine = -1;
    for (const EventBoxGachaRewardData& reward : box.RewardDatas) {
        auto addTo = [&reward](BoxRewardItemData& sum) {
            sum.RemainCount += reward.RemainInboxCount;
            sum.MaxCount += reward.InboxCount;
        };
        addTo(reward.ResetTarget ? rare : normal);
        if (reward.IsRandomReward())
            addTo(random);
        if (!reward.ResetTarget && reward.IsRandomReward()) {
            if (randomLine >= 0)
                continue;
            // An index into items, not into the final list, where headings and rare prizes come
            // before it.
            randomLine = items.Count();
        }
        (reward.ResetTarget ? rareItems : items)
            .Add(BoxRewardItemData::Item(reward, reward.RemainInboxCount, reward.InboxCount));
    }
    // The sums are complete only after the loop, so the one random line gets its counts here.
    // Random prizes with 5/10, 0/10 and 2/10 left show as 7/30.
    if (randomLine >= 0) {
        items[randomLine].RemainCount = random.RemainCount;
        items[randomLine].MaxCount = random.MaxCount;
    }

    List<BoxRewardItemData> list;
    if (!rareItems.IsEmpty()) {
        list.Add(rare);
        list.AddRange(rareItems);
        list.Last().BottomLineDisable = true;
    }
    // The normal heading is added in any case, so Last() below finds a line even for an empty box.
    list.Add(normal);
    list.AddRange(items);
    list.Last().BottomLineDisable = true;
    return list;
}

// Whatever becomes of the answer, the box that is kept here isn't to be trusted until the next one.
static void MarkAsUnderWay()
{
    RizuzuzUtility::SelectedEvent().BoxGachaData.Refresh = true;
    RizuzuzUtility::SelectedEvent().SaveNowBoxData();
}

static void PayTickets(int gachaId, int pullCount)
{
    auto gacha = MasterDataManager::Instance()->masterEventGachaData->Get(gachaId);
    int ticket = TicketOf(gacha->event_id);
    int held = RizuzuzUtility::GetGachaTicketCount(gacha->event_id);
    // Stock is the new total, not a difference: 25 tickets less 12 draws at 2 each leave 1.
    UserData::Instance()->UpdateUserInventoryByList({{.Id = ticket,
                                                      .Type = eInventoryType::Item,
                                                      .Count = 0,
                                                      .Received = 0,
                                                      .Stock = held - gacha->cost * pullCount}});
}

static void EndTutorial()
{
    auto save = SaveDataManager::Instance();
    if (!save->EventRizuzuzBoxGachaTutorial())
        return;
    save->SetEventRizuzuzBoxGachaTutorialEnd(true);
    save->SetEventRizuzuzBoxGachaTutorial(false);
    save->Save();
}

// ticketCount is what the player holds, not the price of the draw.
void RizuzuzUtility::ExecBoxGacha(int gachaId, int pullCount, int ticketCount)
{
    constexpr int MOST_ICONS = 10;
    constexpr float FOOTER_FADE = 0.1f;
    auto apiMgr = ApiManager::Instance();
    if (apiMgr->TaskCount() > 0)
        return;   // a second tap: one draw is under way
    RizuzuzTempData& event = SelectedEvent();
    bool isSkip = SaveDataManager::Instance()->EventRizuzuzGachaSkip() != 0;
    event.GachaPullCount = pullCount;
    event.GachaTreasureBoxEffectEnable = !isSkip;
    // Ten draws without skipping show icons, eleven a list. With skipping, two are enough for a
    // list, but a single draw still gets its icon.
    event.GachaResultListMode = pullCount > MOST_ICONS || (isSkip && pullCount >= 2);
    MarkAsUnderWay();
    apiMgr->AddEventGachaExecPostParam({event.SelectedEventId, gachaId, pullCount, ticketCount});
    apiMgr->Exec(Bind(ViewManager::Instance(), [gachaId, pullCount] {
        // Paid before the view changes, because the result view reads the tickets that are left
        // when it starts.
        PayTickets(gachaId, pullCount);
        EndTutorial();
        FooterController::Instance()->ForceFadeout(FOOTER_FADE);
        ViewManager::Instance()->ChangeView(eViewId::RIZUZUZ_GACHA_RESULT);
    }));
}

void RizuzuzUtility::ExecBoxGachaReset(int gachaId, Action<> onEnd)
{
    auto apiMgr = ApiManager::Instance();
    if (apiMgr->TaskCount() > 0)
        return;
    MarkAsUnderWay();
    apiMgr->AddEventGachaResetPostParam({SelectedEvent().SelectedEventId, gachaId});
    apiMgr->Exec(Bind(ViewManager::Instance(), [onEnd] {
        onEnd();
        ViewManager::Instance()->OpenMissionNoticeWindow();
    }));
}

bool RizuzuzUtility::IsGachaTutorialPossible()
{
    return SaveDataManager::Instance()->EventRizuzuzBoxGachaTutorial() &&
           GetGachaTicketCount(SelectedEvent().SelectedEventId) > 0;
}

// Only takes back the pending flag; unlike EndTutorial it doesn't mark the tutorial as ended.
void RizuzuzUtility::ResetGachaTutotial()
{
    auto save = SaveDataManager::Instance();
    if (!save->EventRizuzuzBoxGachaTutorial())
        return;
    save->SetEventRizuzuzBoxGachaTutorial(false);
    save->Save();
}
