/*
 * Fills the cards of a mission list and sorts the list behind them. PartsMissionListController
 * gathers season packs and missions for one tab, orders them, and fills a card whenever the scroll
 * view needs one, noting which missions were shown. A card keeps the mission it shows at the
 * moment, and its buttons act on that through the functions passed in by the owner. Since cards
 * are filled again for other entries, whatever one kind of entry hides or sets has to be set back
 * by the other. After a reward is received, the card changes the shared MissionData first and then
 * tells its owner.
 */
#include "outgame/mission/PartsMissionList.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/text/TextUtil.h"
#include "core/time/TimeUtil.h"
#include "core/util/ColorUtil.h"
#include "data/master/MasterDataManager.h"
#include "data/master/mission/MasterSeasonPack.h"
#include "engine/render/Texture.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "engine/ui/input/UIProgressBar.h"
#include "outgame/mission/MissionAnswers.h"
#include "outgame/mission/MissionLabelDefine.h"
#include "outgame/mission/MissionUtility.h"
#include "outgame/mission/eMissionCondition.h"
#include "outgame/popup/PopUpDialogs.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "sound/SoundManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/RewardIcons.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsMissionReward, iconButton, rewardTexture, label)
FIELDS(PartsMissionList, description, categoryLabel, categoryIcon, acceptButton, challengeButton, badgeDailyNoticeIcon,
       progressBar, progressLabel, completeObj, clear_mask, missionRewards)

void PartsMissionReward::Initialize(const InventoryInfo& reward)
{
    rewardTexture->SetMainTexture(ResourceDefine::GetRewardIconTexture(reward.Id, reward.Type));
    Dialogs::TellWhenHeld(*iconButton, reward.Id, reward.Type);
    // Gold and team experience are shown as a bare amount, other rewards as a multiplier.
    bool isPlain = reward.Type == eInventoryType::Gold || reward.Type == eInventoryType::TeamExp;
    // InitializeRoomItem may have hidden the label when this slot was last used.
    label->SetActive(true);
    if (isPlain)
        label->SetTextCurrency(reward.Count);
    else
        label->SetText(eTextId::MULTIPLICATION_NUM, reward.Count);
}

void PartsMissionReward::InitializeRoomItem(int missionId, int index)
{
    // The index has to lie within the list for this mission, because it isn't checked here;
    // PartsMissionList::Initialize hides the slots beyond it.
    int roomItemId = MissionUtility::ListUpMissionRoomLevelUpInfo(missionId)[index].RoomItemId;
    rewardTexture->SetMainTexture(ResourceManager::LoadIconRoomItemLevelUpImmediately(roomItemId));
    Dialogs::TellRoomItemLevelsWhenHeld(*iconButton, missionId, index);
    label->SetActive(false);
}

void PartsMissionList::Wake()
{
    // Bound once per card. The handlers read the fields when they are clicked, so they act on the
    // entry that was filled in last.
    acceptButton->onClick = {Bind(this, &PartsMissionList::onClickAccepting)};
    acceptButton->onDisabledClick = {Bind(this, &PartsMissionList::onDisabledClickAccepting)};
    challengeButton->onClick = {Bind(this, [this] { functions.onChallenge(masterDataWrapper); })};
    challengeButton->onDisabledClick = {Bind(this, &PartsMissionList::onDisabledClickChallenge)};
}

// Sets what both kinds of entry share. It has to run first, since the other steps and the button
// handlers read these fields.
void PartsMissionList::Begin(Shared<MissionData> missions, int id, int buyId, const MissionListActions& actions)
{
    missionData = std::move(missions);
    missionId = id;
    seasonPackBuyId = buyId;
    functions = actions;
    // Goes through the field, because the parameter has been moved from by now.
    masterDataWrapper = missionData->CreateMasterDataWrapper(id);
}

void PartsMissionList::Initialize(Shared<MissionData> missions, int id, const MissionListActions& actions)
{
    // The -1 clears the BuyId of a pack that this card may have shown before; onSucceededAccepting
    // tells the two kinds apart by it.
    Begin(std::move(missions), id, -1, actions);
    // The id has to have a row in the mission tables, as the result is read without a check.
    Shared<UserMissionInfo> info = missionData->GetUserMissionInfo(id);
    ShowCategory(masterDataWrapper.CategoryIcon);
    description->SetText(TextUtil::ReplaceNewLine(masterDataWrapper.Description));
    // Has to be set before ShowStatus, which decides from it whether the accept button is enabled.
    receiveStatus = static_cast<eMissionReceiveStatus>(info->ReceiveStatus);
    ShowStatus(static_cast<eMissionStatusType>(info->MissionStatus));
    ShowProgress(info->ClearNum, masterDataWrapper.ConditionNum, MissionUtility::IsPercentProgress(masterDataWrapper));
    // Missions that raise a room item show that item in the reward slots; the others list their
    // rewards and are done here.
    if (masterDataWrapper.MissionCondition != static_cast<int>(eMissionCondition::ROOM_ITEM_LVUP_BY_TOWER))
        return ShowRewards(missionData->GetRewardInfoIterator(id));
    List<MissionRoomLevelUpInfo> levels = MissionUtility::ListUpMissionRoomLevelUpInfo(id);
    for (int i = 0; i < missionRewards.Count(); i++) {
        missionRewards[i]->SetActive(i < levels.Count());
        if (i < levels.Count())
            missionRewards[i]->InitializeRoomItem(id, i);
    }
}

// It counts days instead of deeds.
void PartsMissionList::InitializeSeasonPack(Shared<MissionData> missions, const UserSeasonPackInfo& pack,
                                            const MissionListActions& actions)
{
    Begin(std::move(missions), pack.MissionId, pack.BuyId, actions);
    auto master = MasterDataManager::Instance()->masterSeasonPack->GetWithMissionId(pack.MissionId);
    // Without a master row the term is 0, and ShowProgress then fills the bar.
    int term = master ? master->term : 0;
    // A pack whose end has passed counts as 0 seconds left, not as a negative time.
    int64_t left = std::max<int64_t>(0, pack.SeasonEndTime - UserData::Instance()->NowUnixTime());
    // The days left are rounded up, while the elapsed days use the time left rounded down, so the
    // running day counts in both. With a term of 30 and two and a half days left, daysLeft is 3
    // and elapsed is 30 - 2 = 28.
    int daysLeft = static_cast<int>((left + TimeUtil::DAY_SECOND - 1) / TimeUtil::DAY_SECOND);
    int elapsed = term - static_cast<int>(left / TimeUtil::DAY_SECOND);
    ShowCategory(masterDataWrapper.CategoryIcon);
    // Once the time is over, a text without day counts replaces the description.
    if (left == 0)
        description->SetText(masterDataWrapper.DescriptionAfter);
    else
        description->SetText(Format(masterDataWrapper.Description, elapsed, elapsed, elapsed) +
                             ConstText::Format(eTextId::SEASON_PACK_REMAIN_DAYS, daysLeft) +
                             (pack.Extended ? ConstText::Format(eTextId::SEASON_PACK_RESERVE_DAYS, term) : ""));
    // Packs carry no receive status of their own. Without this line ShowStatus would use the one
    // left by the mission shown here before.
    receiveStatus = eMissionReceiveStatus::BothEnable;
    ShowStatus(pack.Received ? eMissionStatusType::AlreadyReceive : eMissionStatusType::EnableReceive);
    ShowProgress(elapsed, term, false);
    List<InventoryInfo> rewards;
    for (const SeasonPackRewardInfo& reward : pack.Rewards)
        rewards.Add({reward.RewardId, static_cast<eInventoryType>(reward.RewardType), reward.RewardCount});
    ShowRewards(rewards);
}

// The last two digits number the categories of a group, which share a colour.
void PartsMissionList::ShowCategory(int category)
{
    // A category without a label shows the text of NONE.
    auto text = MissionLabelDefine::MissionLabelDic().TryGet(static_cast<MissionLabelDefine::eMissionCategory>(category));
    categoryLabel->SetText(text ? *text : eTextId::NONE);
    // Keeps just the hundreds digit: 1203 / 100 is 12, 12 % 10 is 2, and times 100 that makes
    // colour 200.
    auto colour = static_cast<eColor>(category / 100 % 10 * 100);
    categoryIcon->SetColor(ColorUtil::Color(colour));
}

void PartsMissionList::ShowStatus(eMissionStatusType status)
{
    using enum eMissionStatusType;
    // Kept for onDisabledClickChallenge, which has to know later why the button was disabled.
    currentMissionStatus = status;
    acceptButton->SetActive(status == EnableReceive);
    acceptButton->SetEnabled(receiveStatus < eMissionReceiveStatus::BothDisable);
    // The button also stays visible for a mission whose period has ended, but can be pressed just
    // for an open one that has a place to lead to.
    challengeButton->SetActive(status != EnableReceive && status != AlreadyReceive);
    challengeButton->SetEnabled(status == NoClear && isChangeViewId(masterDataWrapper));
    completeObj->SetActive(status == AlreadyReceive);
    // An ended mission is masked like a received one, but without the mark of completion.
    clear_mask->SetActive(status == AlreadyReceive || status == ChallengePeriodEnd);
    badgeDailyNoticeIcon->SetActive(status == NoClear && missionData->IsNoticeDailyChallenge(missionId));
}

void PartsMissionList::ShowProgress(int current, int maximum, bool isPercent)
{
    // A maximum of 0 gives a full bar and avoids the division. The bar stops at its end, but the
    // count in the label isn't capped: 12 of 10 fills the bar and still reads 12.
    float part = maximum > 0 ? std::clamp(static_cast<float>(current) / static_cast<float>(maximum), 0.0f, 1.0f) : 1;
    progressBar->SetValue(part);
    if (isPercent)
        progressLabel->SetText(eTextId::PERCENT, static_cast<int>(part * 100));
    else
        progressLabel->SetText(eTextId::PROGRESS_PARAM, current, maximum);
}

void PartsMissionList::ShowRewards(const List<InventoryInfo>& rewards)
{
    // The number of slots is fixed by the card: spare ones are hidden, and rewards beyond the last
    // slot aren't shown.
    for (int i = 0; i < missionRewards.Count(); i++) {
        missionRewards[i]->SetActive(i < rewards.Count());
        if (i < rewards.Count())
            missionRewards[i]->Initialize(rewards[i]);
    }
}

void PartsMissionList::onClickAccepting()
{
    // Nothing is marked as received yet; that waits for the success callback.
    functions.missionAcceptApiExecFunc(missionData->GetMissionType(missionId), missionId, seasonPackBuyId,
                                       Bind(this, &PartsMissionList::onSucceededAccepting));
}

void PartsMissionList::onSucceededAccepting(const TaskImplUtility::ParamCommonMissionAccept& result)
{
    SoundManager::Instance()->PlaySe(eSE::SYS_RECIEVE_GIFT);
    // A BuyId below 0 means an ordinary mission. The state has to change before the owner is told,
    // because the owner redraws the list from it.
    if (seasonPackBuyId < 0)
        missionData->SetUserMissionState(missionId, eMissionStatusType::AlreadyReceive);
    else
        missionData->SetUserSeasonPackReceived(missionId, seasonPackBuyId, 1);
    functions.onReceivedReward(result);
}

void PartsMissionList::onDisabledClickAccepting()
{
    ViewManager::Instance()->OpenNoticeWindow(eTextId::MISSION_OVER_LIMIT_STAMINA_NOTICE);
}

void PartsMissionList::onDisabledClickChallenge()
{
    std::string why = UserData::Instance()->UsualMissionData->GetMissionNoticeText(missionId);
    // A click is passed over in silence when the mission isn't open or there is no text to explain
    // it.
    if (currentMissionStatus == eMissionStatusType::NoClear && !why.empty())
        ViewManager::Instance()->OpenNoticeWindow(why);
}

void PartsMissionListController::MissionListCreate(eMissionType type, int filter, Shared<MissionData> missions,
                                                   MissionListActions actions)
{
    missionType = type;
    missionData = std::move(missions);
    functions = std::move(actions);
    // The controller is used again for each tab, so packs gathered for the daily tab must not stay
    // for the next one.
    userSeasonPackInfoList.Clear();
    userSeasonPackInfoListReceived.Clear();
    if (type == eMissionType::Daily)
        for (const auto& [missionId, packs] : missionData->SeasonPackData)
            for (const auto& [buyId, pack] : packs)
                (pack->Received ? userSeasonPackInfoListReceived : userSeasonPackInfoList).Add(pack);
    // Has to come before SetFilter, which sorts this list and counts its entries.
    userMissionInfoList = missionData->CreateDisplayMissionDataList(type);
    SetFilter(filter);
}

void PartsMissionListController::SetFilter(int filter)
{
    sortFilterType = filter;
    sortList();
    // The total has to match the one in callbackContentSetData, which divides the same index range
    // among the three lists.
    Create(eResourceId::SCROLL_ITEM_PARTS_MISSION_LIST,
           userSeasonPackInfoList.Count() + userMissionInfoList.Count() + userSeasonPackInfoListReceived.Count(), true);
    ForceItemUpdate();
}

void PartsMissionListController::sortList()
{
    // The tuple is compared from left to right, and false sorts before true: rewards that wait
    // come first, then unfinished missions, then received ones. Within each group those matching
    // the filter lead, and DispOrder settles the rest. The filter therefore moves missions but
    // hides none.
    auto place = [this](const UserMissionInfo& info) {
        auto status = static_cast<eMissionStatusType>(info.MissionStatus);
        return std::tuple(status == eMissionStatusType::AlreadyReceive, status != eMissionStatusType::EnableReceive,
                          info.SortFilterType != sortFilterType, info.DispOrder);
    };
    userMissionInfoList.Sort(
        [&](const Shared<UserMissionInfo>& a, const Shared<UserMissionInfo>& b) { return place(*a) < place(*b); });
}

void PartsMissionListController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    // With 2 waiting packs and 5 missions, indexes 0 and 1 are packs, 2 to 6 are missions, and 8
    // is entry 8 - 2 - 5 = 1 of the received packs.
    int open = userSeasonPackInfoList.Count(), missions = userMissionInfoList.Count();
    int count = open + missions + userSeasonPackInfoListReceived.Count();
    FillContents<PartsMissionList>(contents, dataIndex, count, [&](PartsMissionList& plate, int index) {
        if (index < open)
            return plate.InitializeSeasonPack(missionData, *userSeasonPackInfoList[index], functions);
        if (index >= open + missions)
            return plate.InitializeSeasonPack(missionData, *userSeasonPackInfoListReceived[index - open - missions],
                                              functions);
        int missionId = userMissionInfoList[index - open]->MissionId;
        // Noted when the card is filled, so missions that the player never scrolled to stay
        // unseen. The type is stored along with the id, because the tab may have changed by the
        // time the ids are saved.
        newCheckedMissionIdList.Set(missionId, missionType);
        plate.Initialize(missionData, missionId, functions);
    });
}

void PartsMissionListController::SetDisplayedMissionIdtoUserData()
{
    for (const auto& [missionId, type] : newCheckedMissionIdList) {
        // A reference, so that the id is added to the player's own list for that type and not to a
        // copy.
        List<int>& seen = type == eMissionType::Daily     ? missionData->DailyMissionIdList
                          : type == eMissionType::Always  ? missionData->StationaryMissionIdList
                          : type == eMissionType::Special ? missionData->SpecialMissionIdList
                                                          : missionData->EmblemMissionIdList;
        // The noted ids aren't cleared, so a second call meets them again; this check keeps the
        // list free of duplicates.
        if (!seen.Contains(missionId))
            seen.Add(missionId);
    }
    missionData->SaveMissionSaveData();
}
