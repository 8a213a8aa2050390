/*
 * Shows in a big dialog what the player has received, as a scrolling list with optional texts and
 * notices. The opening functions collect rewards, titles and flags in a
 * ParamDialogMissionRewardAccept; InitializeParam writes the texts and notices from it and hands
 * it on to the list controller. The controller flattens it all into rows, gives each a height and
 * fills the plates from those rows on request. A row is a title, a piece of furniture or a reward,
 * told apart by its contents alone, so the measuring and the filling must judge it alike.
 */
#include "outgame/reward/PartsDialogMissionRewardAccept.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/rizuzuz/MasterRizuzuzPresent.h"
#include "data/master/room/MasterRoomItem.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITable.h"
#include "engine/ui/UITexture.h"
#include "outgame/mission/MissionUtility.h"
#include "outgame/popup/PopUpDialogs.h"
#include "outgame/reward/RewardDialogs.h"
#include "outgame/tutorial/TutorialManager.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/dialog/DialogBase.h"
#include "ui/dialog/DialogFundationObject.h"
#include "ui/dialog/DialogManager.h"
#include "ui/util/RewardIcons.h"
#include "ui/util/RewardUtility.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsMissionRewardList, rewardObj, titleObj, firstClearSprite, rewardTexture, iconButton, rewardLabel, titleLabel)
FIELDS(PartsDialogMissionRewardAccept, partsMissionRewardListController, infoLabel, bottomLabel, alertTable,
       alertLabels)

static eTextId TitleOfAcceptance(eAcceptType type)
{
    switch (type) {
    case eAcceptType::MISSION:
    case eAcceptType::COOP:
    case eAcceptType::DUNGEON:
    case eAcceptType::STORY:
    case eAcceptType::CLAN:
        return eTextId::MISSION_ACCEPT_TITLE_TEXT;
    case eAcceptType::PRESENT:
        return eTextId::DIALOG_CONFIRM_PRESENT_TITTLE;
    case eAcceptType::ROOM:
        return eTextId::ROOM_ALL_RECEIPT_PRODUCT_ITEM;
    case eAcceptType::CLAN_BATTLE:
    case eAcceptType::MINIGAME_PCT:
    case eAcceptType::RIZUZUZ_QUIZ:
        return eTextId::REWARD_CONFIRMATION;
    // INVALID_VALUE ends here, as would a new type without a case of its own.
    default:
        return eTextId::NONE;
    }
}

ParamDialogMissionRewardAccept::ParamDialogMissionRewardAccept(eAcceptType type)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_MISSION_REWARD_ACCEPT), AcceptType(type)
{
    // Set on construction so that the openers needn't do it. One with its own title must set it
    // afterwards, as the event present does.
    SetTitle(TitleOfAcceptance(type));
}

// This overload leaves FirstRewardCount at 0, so no reward is marked as a first clear. The next
// one marks them but takes neither texts nor furniture.
void Dialogs::OpenRewardAccept(eAcceptType type, const List<InventoryInfo>& rewards, bool isSendToPresent,
                               bool isExchangedWithGold, const std::string& infoText, const std::string& bottomText,
                               Action<> onClosed, const List<int>& roomItemLvUpMissionList)
{
    auto param = MakeShared<ParamDialogMissionRewardAccept>(type);
    param->RewardList = rewards;
    param->IsSendToPresent = isSendToPresent;
    // The parameter speaks of gold, but the flag it sets brings up the notice about coins in
    // InitializeParam.
    param->IsExchangeWithDungeonCoin = isExchangedWithGold;
    param->InfoText = infoText;
    param->BottomText = bottomText;
    param->RoomItemLvUpMissionIdList = roomItemLvUpMissionList;
    param->SetOneButtonParam(eTextId::CLOSE, false, std::move(onClosed));
    DialogManager::Instance()->OpenBigCommon(eDialogId::MISSION_REWARD_ACCEPT, param);
}

void Dialogs::OpenRewardAccept(eAcceptType type, const List<InventoryInfo>& rewards, int firstRewardCount,
                               bool isSendToPresent, bool isExchangedWithGold, Action<> onClosed)
{
    auto param = MakeShared<ParamDialogMissionRewardAccept>(type);
    param->RewardList = rewards;
    // Counts from the front of the list, so the caller must put the rewards for a first clear
    // before the others.
    param->FirstRewardCount = firstRewardCount;
    param->IsSendToPresent = isSendToPresent;
    param->IsExchangeWithDungeonCoin = isExchangedWithGold;
    param->SetOneButtonParam(eTextId::OK, false, std::move(onClosed));
    DialogManager::Instance()->OpenBigCommon(eDialogId::MISSION_REWARD_ACCEPT, param);
}

void Dialogs::OpenRewardAcceptWithCategory(eAcceptType type, const List<std::string>& titles,
                                           const List<InventoryInfo>& rewards, bool isSendToPresent, Action<> onClosed)
{
    // Wraps each reward in a list of its own so that the category version can show it. Titles A
    // and B with rewards x and y become A over {x} and B over {y}, so both lists must be in the
    // same order.
    List<List<InventoryInfo>> lists;
    for (const InventoryInfo& reward : rewards)
        lists.Add({reward});
    OpenRewardAcceptWithCategoryList(type, "", titles, lists, isSendToPresent, std::move(onClosed));
}

void Dialogs::OpenRewardAcceptWithCategoryList(eAcceptType type, const std::string& infoText,
                                               const List<std::string>& titles,
                                               const List<List<InventoryInfo>>& rewards, bool isSendToPresent,
                                               Action<> onClosed)
{
    auto param = MakeShared<ParamDialogMissionRewardAccept>(type);
    param->InfoText = infoText;
    // Init runs over the titles and takes the reward list at the same index. There must be a list
    // for each title, and lists beyond the last title are not shown.
    param->CategoryTitleList = titles;
    param->CategoryRewardList = rewards;
    param->IsSendToPresent = isSendToPresent;
    param->SetOneButtonParam(eTextId::OK, false, std::move(onClosed));
    DialogManager::Instance()->OpenBigCommon(eDialogId::MISSION_REWARD_ACCEPT, param);
}

// Both kinds of present use the same button and the same sounds, so a change here reaches the two
// of them.
static void SetPresentButton(ParamDialogMissionRewardAccept& param, Action<> onClosed)
{
    param.SetOneButtonParam(eTextId::OK, false, std::move(onClosed));
    param.center.enabledSe = CustomUIButton::eButtonSE::OK;
    param.center.disabledSe = CustomUIButton::eButtonSE::CANCEL;
    param.OpenSe = eDialogOpenSe::PRODUCT_UP;
}

void Dialogs::OpenPresentRewardAccept(const List<InventoryInfo>& rewards, bool isOverLimit, bool isExpiration,
                                      Action<> onClosed)
{
    auto param = MakeShared<ParamDialogMissionRewardAccept>(eAcceptType::PRESENT);
    param->RewardList = rewards;
    param->IsPresentOverLimit = isOverLimit;
    param->IsPresentExpiration = isExpiration;
    SetPresentButton(*param, std::move(onClosed));
    DialogManager::Instance()->OpenBigCommon(eDialogId::MISSION_REWARD_ACCEPT, param);
}

void Dialogs::OpenEventPresentRewardAccept(const Master::RizuzuzPresent& present, Action<> onClosed)
{
    auto param = MakeShared<ParamDialogMissionRewardAccept>(eAcceptType::PRESENT);
    param->RewardList = present.PresentInfoList();
    param->InfoText = present.dialog_text;
    param->BottomText = ConstText::Name(eTextId::DEFENSE_RESULT_TEXT_2);
    // Replaces the general present title that the constructor has set, so it must come after
    // MakeShared.
    param->SetTitle(present.dialog_title);
    SetPresentButton(*param, std::move(onClosed));
    DialogManager::Instance()->OpenBigCommon(eDialogId::MISSION_REWARD_ACCEPT, param);
}

void PartsDialogMissionRewardAccept::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogMissionRewardAccept>();
    infoLabel->SetText(param->InfoText);
    bottomLabel->SetText(param->BottomText);

    // The notices are gathered first so that they fill the labels from the top without gaps. If
    // only expiration and the present box apply, they take labels 0 and 1 and the rest are hidden.
    List<std::string> alerts;
    if (param->IsPresentOverLimit)
        alerts.Add(ConstText::Name(eTextId::PRESENT_MESSAGE_ALL_OVERLIMIT));
    if (param->IsPresentExpiration)
        alerts.Add(ConstText::Name(eTextId::PRESENT_MESSAGE_EXPIRATION));
    if (param->IsSendToPresent)
        alerts.Add(ConstText::Name(eTextId::SENDED_ITEM_TO_PRESENT_BOX));
    // The parameter only says that an exchange took place; the player's release state decides
    // which coin the notice names.
    if (param->IsExchangeWithDungeonCoin)
        alerts.Add(UserData::Instance()->IsCounterStopCoinRelease()
                       ? ConstText::Format(eTextId::EXCHANGE_WITH_COIN, ConstText::Name(eTextId::COUNTER_STOP_COIN))
                       : ConstText::Name(eTextId::EXCHANGE_WITH_DUNGEON_COIN));
    // Runs over the labels and not over the notices, so that unused labels are switched off. A
    // notice needs a label at its index to be seen, and up to four can come together.
    for (int i = 0; i < alertLabels.Count(); i++) {
        alertLabels[i]->SetActive(i < alerts.Count());
        if (i < alerts.Count())
            alertLabels[i]->SetText(alerts[i]);
    }
    // Must follow the loop, since the layout depends on which labels are active and what they say.
    alertTable->Reposition();
    partsMissionRewardListController->Init(*param);
}

void PartsDialogMissionRewardAccept::FinishShow()
{
    // The button belongs to the dialog's frame and not to these parts, so it is looked up from the
    // dialog's base. The tutorial gets it only once the dialog has finished opening.
    auto frame = dialogBase->sceneObject->GetComponentInChildren<DialogFundationObject>();
    tutorialMgr->SetTutorialButtonInfo({TutorialDefine::SceneID::MISSION_ACCEPT_OK, frame->oneButtonWhite});
}

void PartsMissionRewardListController::AddRewards(const List<InventoryInfo>& rewards, int firstRewardCount)
{
    // Chests get no row and don't use up the count either, as it goes down only when a row is
    // added. With a count of 2, the list chest, a, b, c marks a and b.
    for (const InventoryInfo& reward : rewards)
        if (reward.Type != eInventoryType::TreasureBox)
            rows.Add({.title = "", .reward = reward, .isFirstClear = firstRewardCount-- > 0});
}

void PartsMissionRewardListController::Init(const ParamDialogMissionRewardAccept& param)
{
    constexpr int REWARD_SIZE = 108, TITLE_SIZE = 44;
    // Lets Init run again without keeping the rows of an earlier filling. The order below is the
    // order on screen: furniture, plain rewards, then each title with its rewards.
    rows.Clear();
    // One row for each entry that the mission lists, kept as a pair of mission and index. Mission
    // 5 with two entries gives (5, 0) and (5, 1).
    for (int missionId : param.RoomItemLvUpMissionIdList)
        for (int i = 0, count = MissionUtility::ListUpMissionRoomLevelUpInfo(missionId).Count(); i < count; i++)
            rows.Add({.title = "", .reward = {}, .missionId = missionId, .levelIndex = i});
    AddRewards(param.RewardList, param.FirstRewardCount);
    for (int i = 0; i < param.CategoryTitleList.Count(); i++) {
        // A title must not be empty, for an empty one marks a reward row: it would get the height
        // and the plate of a reward.
        rows.Add({.title = param.CategoryTitleList[i], .reward = {}});
        AddRewards(param.CategoryRewardList[i]);
    }

    // Holds one length for each row, in the same order. One title over two rewards gives 44, 108
    // and 108, or 260 in all.
    List<int> lengths;
    for (const Row& row : rows)
        lengths.Add(row.title.empty() ? REWARD_SIZE : TITLE_SIZE);
    CreateVariable(eResourceId::SCROLL_ITEM_PARTS_MISSION_REWARD_LIST, rows.Count(), lengths, true);
    ForceItemUpdate();
}

void PartsMissionRewardListController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsMissionRewardList>(contents, dataIndex, rows.Count(), [this](auto& plate, int index) {
        const Row& row = rows[index];
        // The title is tested first, then the mission. A missionId of 0 means that the row holds a
        // plain reward, so furniture needs an id other than 0.
        if (!row.title.empty())
            plate.InitTitle(row.title);
        else if (row.missionId)
            plate.InitRoomItemLvUpReward(row.missionId, row.levelIndex);
        else
            plate.InitReward(row.reward, row.isFirstClear);
    });
}

void PartsMissionRewardList::InitReward(const InventoryInfo& reward, bool isFirstClear)
{
    // A plate can be filled again for another kind of row, so both halves are switched here and
    // not only the one to be shown.
    rewardObj->SetActive(true);
    titleObj->SetActive(false);
    firstClearSprite->SetActive(isFirstClear);
    Dialogs::TellWhenHeld(*iconButton, reward.Id, reward.Type);
    RewardUtility::GetRewardParam(reward.Id, reward.Type, [&](Ref<Texture> icon, const std::string& name, auto&) {
        rewardTexture->SetMainTexture(icon);
        // The two texts take their arguments in opposite order. Experience shows Count before its
        // name, while the others show Received after theirs.
        if (reward.Type == eInventoryType::TeamExp)
            rewardLabel->SetText(eTextId::MISSION_REWARD_MANA_TEXT, reward.Count, name);
        else
            rewardLabel->SetText(eTextId::MISSION_REWARD_TEXT, name, reward.Received);
    });
}

void PartsMissionRewardList::InitRoomItemLvUpReward(int missionId, int index)
{
    // The index comes from Init, which counted the same list; it holds only while the mission
    // still lists as many entries.
    int roomItemId = MissionUtility::ListUpMissionRoomLevelUpInfo(missionId)[index].RoomItemId;
    Dialogs::TellRoomItemLevelsWhenHeld(*iconButton, missionId, index);
    rewardObj->SetActive(true);
    titleObj->SetActive(false);
    firstClearSprite->SetActive(false);
    auto item = MasterDataManager::Instance()->masterRoomItem->Get(roomItemId);
    rewardTexture->SetMainTexture(ResourceManager::LoadIconRoomItemLevelUpImmediately(roomItemId));
    // An item without master data still gets its row, with an empty name in the text.
    rewardLabel->SetText(eTextId::ROOM_ITEM_LEVEL_UP_TITLE, item ? item->name : "");
}

void PartsMissionRewardList::InitTitle(const std::string& title)
{
    rewardObj->SetActive(false);
    titleObj->SetActive(true);
    titleLabel->SetText(title);
}
