/*
 * Works through the login bonuses reserved in TempData. StartView gathers rewards and queues
 * resources for all of them; once the fade-in is over, execLoginBonusProcess takes the first
 * reserved one, unreserves it and shows it. Each presentation gets execLoginBonusProcess as its
 * end callback, so control returns there until nothing is left and Leave picks the next view. The
 * reservations live outside the view, which lets a story interrupt the row and a new view carry on
 * with the rest.
 */
#include "outgame/login_bonus/ViewLoginBonus.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/Random.h"
#include "data/eLoginBonusType.h"
#include "data/master/MasterDataManager.h"
#include "motion/presentation/DialogVexelPlayer.h"
#include "outgame/home/ViewUtil.h"
#include "outgame/login_bonus/PartsCountDownLoginBonus.h"
#include "outgame/login_bonus/PartsNewYearLoginBonus.h"
#include "outgame/login_bonus/PartsSpecialLoginBonusBase.h"
#include "outgame/vote/VoteUtility.h"
#include "player/TempData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/screen/LoadingManager.h"
#include "ui/screen/PartsBackGround.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/util/RewardIcons.h"
#include "ui/util/RewardUtility.h"

FIELDS_ON(ViewBase, ViewLoginBonus, background, endMessageCount, resourceIdSetData)

static constexpr float START_DELAY = 0.05f;

// Returns a reference, so what is unreserved through it is gone for later readers too, also after
// this view has ended.
static LoginBonusTempData& Waiting() { return TempData::Instance()->LoginBonusTemp; }

// The manager has to exist before PrepareBonuses, because the normal bonus is handed to it there.
void ViewLoginBonus::StartView()
{
    StartRoutine(Timer(START_DELAY, Bind(this, [this] {
        callbackStartView();
        loginbonusManager = LoginBonusManager::CreateInstance();
        PrepareBonuses();
    })));
}

void ViewLoginBonus::PrepareBonuses()
{
    // Only the first normal bonus gets a stamp card, and only while it is still reserved. One that
    // was shown before a story interrupted the row is not prepared again.
    const LoginBonusList& granted = Waiting().LoginBonusList;
    bool hasCard = !granted.Normal.IsEmpty() && Waiting().IsReserveLoginBonusId(granted.Normal[0].CampaignId);
    if (hasCard)
        setLoginBonusObjectNormal(granted.Normal[0]);
    for (const auto* list : {&granted.First, &granted.Campaign, &granted.Countdown, &granted.Lottery})
        setLoginBonusCampaignList(*list);
    // Comes last, when the methods above have queued their resources.
    resourceMgr->StartLoad();
}

// Copies the rows of one day. The list is empty when the day has none, and callers check that
// before they read the first row.
static List<Master::LoginBonusDetail> DetailsOf(int bonusId, int day)
{
    List<Master::LoginBonusDetail> details;
    for (auto row : MasterDataManager::Instance()->masterLoginBonusDetail->SelectCampaignIdAndRapAndCountList(bonusId, day))
        details.Add(*row);
    return details;
}

// Gives exactly one entry for each day from 1 to dayCount, so day 3 is at index 2. A day without
// details keeps a default entry, because leaving it out would shift the days after it. Item icons
// are queued for loading on the way, hence the call has to come before StartLoad.
List<InventoryInfo> ViewLoginBonus::RewardsOf(int bonusId, int dayCount)
{
    List<InventoryInfo> rewards;
    for (int day = 1; day <= dayCount; day++) {
        InventoryInfo reward;
        if (List<Master::LoginBonusDetail> details = DetailsOf(bonusId, day); !details.IsEmpty()) {
            reward = LoginBonusManager::RewardOf(details[0]);
            if (reward.Type == eInventoryType::Item)
                resourceMgr->AddLoadResourceId(eResourceId::ICON_ITEM, ResourceDefine::CalcRewardIconId(reward.Id), nullptr);
        }
        rewards.Add(reward);
    }
    return rewards;
}

void ViewLoginBonus::setLoginBonusObjectNormal(const LoginBonusData& bonus)
{
    auto card = MasterDataManager::Instance()->masterLoginBonusData->Get(bonus.CampaignId);
    List<Master::LoginBonusDetail> today = DetailsOf(bonus.CampaignId, bonus.CountNum);
    if (!card || today.IsEmpty())
        return;
    // On a card of 7 days, day 7 fills it and 0 days are left; day 3 is an ordinary stamp and
    // leaves 4.
    isNewStampCard = bonus.CountNum == card->count_num;
    // Chosen once and kept, as the manager and the material loaded at the end of this method must
    // agree on the message.
    int endMessageId = isNewStampCard ? Random::Global().Int(0, endMessageCount) : 0;
    // resourceIdSetData goes to the manager here and also picks the background, hand and rope
    // materials below, so both sides use the same set.
    loginbonusManager->SetNormalLoginBonusData(*card, RewardsOf(bonus.CampaignId, card->count_num),
                                               createRewardMessage(today), card->count_num - bonus.CountNum,
                                               bonus.TotalCount, endMessageId, resourceIdSetData);
    auto load = [this](eResourceId id, int index) { resourceMgr->AddLoadResourceId(id, index, nullptr); };
    load(eResourceId::VEXELMATERIAL_LOGINBONUS_SHEET, 0);
    load(eResourceId::VEXELMATERIAL_LOGINBONUS_SHEET_DECORATION, 0);
    load(eResourceId::VEXELMATERIAL_LOGINBONUS_STAMP, 0);
    load(eResourceId::VEXELMATERIAL_LOGINBONUS_BG, resourceIdSetData.BgId);
    load(eResourceId::VEXELMATERIAL_LOGINBONUS_PEN_HAND, resourceIdSetData.HandId);
    load(eResourceId::VEXELMATERIAL_LOGINBONUS_STAMP_HAND, resourceIdSetData.HandId);
    load(eResourceId::VEXELMATERIAL_LOGINBONUS_ROPE_L, resourceIdSetData.StrapId);
    load(eResourceId::VEXELMATERIAL_LOGINBONUS_ROPE_R, resourceIdSetData.StrapId);
    if (isNewStampCard)
        load(eResourceId::VEXELMATERIAL_LOGINBONUS_WEEKEND_MESSAGE, endMessageId);
}

// Bonuses that are no longer reserved are passed over, so a return from a story prepares just the
// rest.
void ViewLoginBonus::setLoginBonusCampaignList(const List<LoginBonusData>& bonuses)
{
    for (const LoginBonusData& bonus : bonuses)
        if (Waiting().IsReserveLoginBonusId(bonus.CampaignId))
            setLoginBonusCampaign(bonus.CampaignId, bonus.CountNum);
}

void ViewLoginBonus::setLoginBonusCampaign(int campaignId, int day)
{
    auto bonus = MasterDataManager::Instance()->masterLoginBonusData->Get(campaignId);
    List<Master::LoginBonusDetail> today = DetailsOf(campaignId, day);
    // A bonus without a master row, or without details for today, gets no entry, and
    // playSpecialLoginBonus then finds nothing and skips it. An id that is in two lists is entered
    // once, with the day that came first.
    if (bonus && !today.IsEmpty() && !campaigns.ContainsKey(campaignId))
        campaigns.Add(campaignId, {today, RewardsOf(campaignId, bonus->count_num)});
}

// Makes one line for each reward of the day, joined by line breaks with none at the end, and sets
// the whole block into the surrounding sentence.
std::string ViewLoginBonus::createRewardMessage(const List<Master::LoginBonusDetail>& today) const
{
    std::string lines;
    for (const Master::LoginBonusDetail& row : today) {
        auto type = static_cast<eInventoryType>(row.reward_type);
        std::string name = RewardUtility::GetRewardName(row.reward_id, type);
        lines += lines.empty() ? "" : "\n";
        // The same format serves both cases; for team experience the number comes before the name,
        // otherwise after it.
        lines += type == eInventoryType::TeamExp
                     ? ConstText::Format(eTextId::REWARD_NUM_FORMAT, row.reward_num, name)
                     : ConstText::Format(eTextId::REWARD_NUM_FORMAT, name, row.reward_num);
    }
    return ConstText::Format(eTextId::LOGINBONUS_ITEM_GET_SINGLE, lines);
}

// What can't be shown is left out: the player has no other way on.
void ViewLoginBonus::execLoginBonusProcess()
{
    LoginBonusTempData& waiting = Waiting();
    // The previous part stays on the screen until its successor is due, and is removed here. Stamp
    // cards are dialogs and are not held in this field.
    if (presentation)
        presentation->sceneObject->Destroy();
    // Each pass unreserves its bonus before showing or skipping it. That makes the loop end, and
    // keeps the callback from showing the same bonus twice.
    while (waiting.IsReserveLoginBonus()) {
        int bonusId = waiting.ReserveLoginBonusIdList()[0];
        auto bonus = MasterDataManager::Instance()->masterLoginBonusData->Get(bonusId);
        // Without a master row the type is the enum's zero value, and the check for bonus further
        // down keeps the missing row from being used.
        auto type = bonus ? static_cast<eLoginBonusType>(bonus->login_bonus_type) : eLoginBonusType();
        if (type == eLoginBonusType::ADV && waiting.IsExistAdvLoginBonus()) {
            loadingMgr->DisableTips();
            // Has to come before StartAdvLoginBonus, which chooses the view to return to: this one
            // if other bonuses are left, otherwise home.
            waiting.UnreservingLoginBonusId(bonusId);
            ViewUtil::StartAdvLoginBonus();
            return;
        }
        waiting.UnreservingLoginBonusId(bonusId);
        if (type == eLoginBonusType::NORMAL && !waiting.LoginBonusList.Normal.IsEmpty()) {
            // The card's data was given to the manager in setLoginBonusObjectNormal; only the kind
            // of animation is decided here.
            Present(isNewStampCard ? VexelType::LOGIN_BONUS_NEW_SHEET : VexelType::LOGIN_BONUS);
            return;
        }
        if (bonus && playSpecialLoginBonus(*bonus))
            return;
    }
    Leave();
}

// Finds out by loading the resource on the spot, so it answers without waiting for the queue.
static bool HasResource(eResourceId id, int index)
{
    return static_cast<bool>(ResourceManager::Instance()->LoadResourceImmediately(id, index, false));
}

// Starts the presentation for the bonus's type. On false nothing has been created and the caller
// goes on with the next bonus, so the resource checks stand before each Create.
bool ViewLoginBonus::playSpecialLoginBonus(const Master::LoginBonusData& bonus)
{
    using enum eLoginBonusType;
    auto type = static_cast<eLoginBonusType>(bonus.login_bonus_type);
    int id = bonus.login_bonus_id;
    // Handled before the lookup in campaigns, which holds only bonuses with details for today and
    // would turn this one away.
    if (type == CAMPAIGN_NEWYEAR) {   // its gifts are drawn, so no day has them
        if (!HasResource(eResourceId::LOGIN_BONUS_LOGO_NEW_YEAR_ITEM, id))
            return false;
        Create<PartsNewYearLoginBonus>(eResourceId::PARTS_LOGIN_BONUS_NEW_YEAR)->SetData(bonus);
        // There is no row for today, so 0 stands for no background of the day.
        setSpecialLoginBg(bonus, 0);
        return true;
    }
    const Campaign* campaign = campaigns.TryGet(id);
    if (!campaign)
        return false;
    const Master::LoginBonusDetail& today = campaign->today[0];
    std::string message = createRewardMessage(campaign->today);
    switch (type) {
    case START_DASH:
    case CAMPAIGN_VEXEL_EFFECT: {
        VexelType card;
        // The manager needs the campaign's data first, since the kind of card is asked from it in
        // the next step.
        loginbonusManager->SetCampaignLoginBonusData(campaign->rewards, campaign->today, message);
        loginbonusManager->TryGetCampaignVexelType(card);
        Present(card);
        // Returns past setSpecialLoginBg, so the view keeps its own background behind the dialog.
        return true;
    }
    case CAMPAIGN:
        // The table is chosen by the number of days: a bonus of 5 days needs the one with index 5.
        if (!HasResource(eResourceId::PARTS_LOGIN_BONUS_ITEM_TABLE, campaign->rewards.Count()))
            return false;
        Create<PartsSpecialLoginBonusBase>(eResourceId::PARTS_LOGIN_BONUS_BASE)
            ->SetData(bonus, today, campaign->rewards, message);
        break;
    case COUNTDOWN:
        if (!HasResource(eResourceId::LOGIN_BONUS_LOGO_COUNT_DOWN_ITEM, id))
            return false;
        Create<PartsCountDownLoginBonus>(eResourceId::PARTS_LOGIN_BONUS_COUNT_DOWN)
            ->SetData(bonus, today, message);
        break;
    default:
        return false;
    }
    setSpecialLoginBg(bonus, today.bg_id);
    return true;
}

// It begins in the next frame, when its caller has filled it.
template <class T>
Ref<T> ViewLoginBonus::Create(eResourceId id)
{
    auto part = resourceMgr->InstantiateAndGetComponent<T>(id, sceneObject);
    // Kept so that execLoginBonusProcess can destroy the part when its animation has called back.
    presentation = part;
    StartRoutine(Timer(Bind(this, [this] {
        presentation->PlayAnimation(Bind(this, &ViewLoginBonus::execLoginBonusProcess));
    })));
    return part;
}

// A picture made for this bonus comes first, then the bonus's own bg_id, then the day's. With
// bonus.bg_id 0 and 12 for today, BG 12 is loaded; with 0 for both, none is. The view's own
// background is hidden in each case.
void ViewLoginBonus::setSpecialLoginBg(const Master::LoginBonusData& bonus, int todaysBgId)
{
    int id = bonus.login_bonus_id, bgId = bonus.bg_id ? bonus.bg_id : todaysBgId;
    background->SetActive(false);
    if (HasResource(eResourceId::LOGIN_BONUS_BG, id))
        viewMgr->CurPartsBackGround()->LoadBgTextureToCurrent(eResourceId::LOGIN_BONUS_BG, id);
    else if (bgId > 0)
        viewMgr->CurPartsBackGround()->LoadBgTextureToCurrent(eResourceId::BG, bgId);
}

// Opens the dialog with two callbacks: one goes on to the next bonus, the other lets the manager
// fill the animation, for which it is told the type.
void ViewLoginBonus::Present(VexelType type)
{
    Dialogs::OpenLoginBonusVexel(type, Bind(this, &ViewLoginBonus::execLoginBonusProcess),
                                 LoginBonusManager::NAVI_CHARACTER_UNIT_ID, 0,
                                 Bind(loginbonusManager.Get(), &LoginBonusManager::Fill, type));
}

// The order is the priority: an anniversary bonus goes before a vote, and home is reached only
// without either. The call about the music belongs to the way home alone.
void ViewLoginBonus::Leave()
{
    if (Waiting().AnniversaryLoginBonusInfo) {
        viewMgr->ChangeView(eViewId::ANNIVERSARY_LOGIN_BONUS);
    } else if (VoteUtility::IsVoteLoginNeedViewing()) {
        VoteUtility::ChangeViewVoteLogin();
    } else {
        viewMgr->SetIgnoreStopBgm();
        viewMgr->ChangeView(eViewId::HOME);
    }
}

void ViewLoginBonus::FinishView()
{
    // The view lets go of its own reference before the instance may be deleted. While bonuses are
    // still reserved, as when a story interrupts, the instance stays.
    loginbonusManager = nullptr;
    if (!Waiting().IsReserveLoginBonus())
        LoginBonusManager::DeleteInstance();
    callbackFinishView();
}
