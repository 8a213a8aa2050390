/*
 * Names the fields of the room's requests and answers, and carries what the answers bring into the
 * player's data. The macros list the fields and define the requests, and an answer's Apply then
 * hands its contents on. Furniture and likes go to RoomAllDataManager; money, items, stamina and
 * presents go to UserData, so both must exist before an answer is applied. Some values replace
 * what the client holds, while others, such as new presents, are added to it, and applying an
 * answer twice would count those twice.
 */
#include "modes/room/data/RoomRequests.h"

#include "data/CurrencyRecords.h"
#include "data/DeckRecords.h"
#include "data/ExpStatus.h"
#include "data/LevelInfo.h"
#include "data/QuestRecords.h"
#include "data/UnitDataForView.h"
#include "data/UserRecords.h"
#include "modes/room/data/RoomAllDataManager.h"
#include "network/Api.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/PresentInfo.h"
#include "rules/StoryUtility.h"

// The names in these lists are the members' own, and the messages carry them in small letters with
// underscores: MaxStorageNum is max_storage_num there, and targetViewerId is target_viewer_id.
FIELDS(RoomStartReceiveParam, RoomLayout, MaxStorageNum, UnreadCount, UserRoomItemList)
FIELDS(RoomUpdatePostParam, floorNumber, layout, backgroundTheme)
OPTIONAL_FIELDS(RoomUpdateReceiveParam, UserRoomItemList)
FIELDS(RoomVisitPostParam, targetViewerId)
FIELDS(RoomVisitReceiveParam, RoomLayout, UserRoomItemList, RoomUserInfo, DeckList, UnreadCount)
FIELDS(RoomLikePostParam, targetViewerId)
FIELDS(RoomLikeReceiveParam, TotalLike, DailyLike, LikeHistory, Optional(RewardList), RoomUserInfo)
FIELDS(RoomLikeHistoryReceiveParam, TotalLike, TotalBeLiked, TodayLikeCount, TodayBeLikedCount, LikeHistory,
       UnreadCount, BeLikedHistory, Optional(RewardList))
FIELDS(RoomClanMemberReceiveParam, ClanMembers)
FIELDS(RoomExtendStoragePostParam, storageNum)
FIELDS(RoomExtendStorageReceiveParam, MaxStorageNum, UserJewel)
FIELDS(RoomItemBuyPostParam, itemId, itemCount, purchaseType, floorNumber, backgroundTheme, layout, hasUpdate, roomCoin)
FIELDS(RoomItemBuyReceiveParam, UserRoomItemList, Optional(UserGold), Optional(ItemData))
FIELDS(RoomItemSellPostParam, serialIdList, floorNumber, backgroundTheme, layout)
FIELDS(RoomItemSellReceiveParam, UserRoomItemList, Optional(UserGold), Optional(ItemData), Optional(AddPresentCount))
FIELDS(RoomGiveGiftPostParam, unitId, itemId, itemNum, currentItemNum)
FIELDS(RoomGiveGiftReceiveParam, LevelInfo, UserGiftItemList)
FIELDS(RoomLevelUpStartPostParam, floorNumber, serialId)
FIELDS(RoomLevelUpStartReceiveParam, UserRoomItem, Optional(UserGold), Optional(ItemData))
FIELDS(RoomSerialIdPostParam, serialId)
FIELDS(RoomLevelUpStopReceiveParam, UserRoomItem, Optional(UserGold), Optional(ItemData), Optional(AddPresentCount))
FIELDS(RoomLevelUpEndReceiveParam, UserRoomItem, Optional(MaxExecNumList))
FIELDS(RoomLevelUpShorteningReceiveParam, UserRoomItem, Optional(UserJewel), Optional(MaxExecNumList))
FIELDS(RoomReceiveItemReceiveParam, UserRoomItem, RewardList, Optional(StaminaInfo), Optional(AddPresentCount))
FIELDS(RoomReceiveItemAllReceiveParam, UserRoomItemList, RewardList, Optional(StaminaInfo), Optional(AddPresentCount))
FIELDS(RoomMysetListReceiveParam, MysetList)
FIELDS(RoomMysetSavePostParam, mysetIndex, backgroundTheme, floorLayout)
FIELDS(RoomMysetSaveReceiveParam, MysetUpdateTime)
FIELDS(RoomMysetDeletePostParam, mysetIndex)
FIELDS(RoomMysetRenamePostParam, mysetIndex, newName)

DEFINE_API(RoomStart)
DEFINE_API(RoomUpdate)
DEFINE_API(RoomVisit)
DEFINE_API(RoomLike)
DEFINE_API(RoomLikeHistory)
DEFINE_API(RoomClanMember)
DEFINE_API(RoomExtendStorage)
DEFINE_API(RoomItemBuy)
DEFINE_API(RoomItemSell)
DEFINE_API(RoomGiveGift)
DEFINE_API(RoomLevelUpStart)
DEFINE_API(RoomLevelUpStop)
DEFINE_API(RoomLevelUpEnd)
DEFINE_API(RoomLevelUpShortening)
DEFINE_API(RoomReceiveItem)
DEFINE_API(RoomReceiveItemAll)
DEFINE_API(RoomMysetList)
DEFINE_API(RoomMysetSave)
DEFINE_API(RoomMysetDelete)
DEFINE_API(RoomMysetRename)

void RoomStartReceiveParam::Apply()
{
    auto data = RoomAllDataManager::Instance();
    // The layout is dereferenced without a test, so the answer must bring one. A visit makes the
    // same call with false at the end.
    data->UpdateRoomItemDataByRoomTask(*RoomLayout, UserRoomItemList, true);
    UserData::Instance()->MaxStorageNum = MaxStorageNum;
    data->UnreadLikedCount = UnreadCount;
}

void RoomUpdateReceiveParam::Apply() { RoomAllDataManager::Instance()->AddProductItemData(UserRoomItemList); }

void RoomVisitReceiveParam::Apply()
{
    auto data = RoomAllDataManager::Instance();
    // RoomUserInfo and DeckList aren't stored here; they stay in the answer for whoever asked.
    data->UpdateRoomItemDataByRoomTask(*RoomLayout, UserRoomItemList, false);
    data->UnreadLikedCount = UnreadCount;
}

void RoomLikeReceiveParam::Apply()
{
    auto data = RoomAllDataManager::Instance();
    // Both the host's data and the history may be absent, and then there is nothing to bring up to
    // date.
    if (auto host = data->OtherUserInfo) {
        host->TodayLikeFlag = RoomUserInfo->TodayLikeFlag;
        host->TotalLiked = RoomUserInfo->TotalLiked;
    }
    if (auto history = data->RoomLikeHistoryData) {
        // The newest like stands first in the history, as it does in the answer. LikeHistory must
        // have an entry whenever a history is loaded.
        history->DoLikeHistory.Insert(0, LikeHistory[0]);
        history->IncDailyDoLikeCount();
    }
    // A like may bring no reward, so the list is tested before its first entry is read.
    if (!RewardList.IsEmpty())
        UserData::Instance()->UpdateUserInventory(RewardList[0].Type, RewardList[0]);
}

void RoomLikeHistoryReceiveParam::Apply()
{
    // A new object takes the old one's place, so whoever still holds the old pointer keeps the old
    // numbers. ClanList isn't part of the answer and starts out empty.
    auto history = MakeShared<RoomLikeHistoryData>();
    history->InitializeByAPI(*this);
    RoomAllDataManager::Instance()->RoomLikeHistoryData = history;
}

void RoomLikeHistoryData::InitializeByAPI(const RoomLikeHistoryReceiveParam& response)
{
    DailyDoLikeCount = response.TodayLikeCount;
    DailyBeLikedCount = response.TodayBeLikedCount;
    TotalDoLike = response.TotalLike;
    TotalBeLiked = response.TotalBeLiked;
    UnreadCount = response.UnreadCount;
    DoLikeHistory = response.LikeHistory;
    BeLikedHistoryList = response.BeLikedHistory;
    // The unread entries are at the front. With UnreadCount 1 and two entries, the first gets
    // false and the second true; with 0 all count as read.
    for (int i = 0; i < BeLikedHistoryList.Count(); i++)
        BeLikedHistoryList[i].FlagRead = i >= UnreadCount;
    // An answer without rewards leaves the list as it was instead of emptying it.
    if (!response.RewardList.IsEmpty())
        RewardList = response.RewardList;
}

void RoomExtendStorageReceiveParam::Apply()
{
    UserData::Instance()->MaxStorageNum = MaxStorageNum;
    UserData::Instance()->UpdateUserJewel(UserJewel);
}

// Only the money and the items are entered here. The furniture in UserRoomItemList stays in the
// answer.
void RoomItemBuyReceiveParam::Apply() { UserData::Instance()->UpdateCurrencyAndInventory(UserGold, ItemData); }

void RoomItemSellReceiveParam::Apply()
{
    UserData::Instance()->UpdateCurrencyAndInventory(UserGold, ItemData);
    // This number is added to the presents already waiting; it is not the new total.
    UserData::Instance()->PresentInfo->AddPresentCount(AddPresentCount);
}

void RoomGiveGiftReceiveParam::Apply()
{
    auto user = UserData::Instance();
    // Stories left from an earlier gift must go before this one's are worked out.
    TempData::Instance()->ReleaseUserStory.Clear();
    List<int> charaIds;
    for (const GaugeInfo& bond : LevelInfo->Love)
        charaIds.Add(bond.CharaId);
    // This has to be taken before the loop below changes the bonds. Later, both calls of
    // GetReleaseStory would see the new levels, and there would be no difference to find.
    auto before = StoryUtility::GetReleaseStory(charaIds);
    Shared<LevelParameter> levels = LevelInfo->ParsedLevelParam();
    // Entries of the parsed list can be null and are passed over.
    for (const Shared<LoveStatus>& bond : levels->Love)
        if (bond) {
            // The reference makes the changes reach the player's own character, who must already
            // be in the dictionary.
            UserChara& character = *user->CharaParameterDictionary[bond->CharaId];
            character.CharaLove = bond->Total;
            character.LoveLevel = bond->Level;
        }
    // The answer must name the gift that was used up, as its first entry is read without a test.
    user->UpdateUserInventory(eInventoryType::Item, UserGiftItemList[0]);
    StoryUtility::CreateTemporaryReleaseStory(before, StoryUtility::GetReleaseStory(charaIds));
}

void RoomLevelUpStartReceiveParam::Apply()
{
    RoomAllDataManager::Instance()->UpdateLevel(*UserRoomItem);
    UserData::Instance()->UpdateCurrencyAndInventory(UserGold, ItemData);
}

void RoomLevelUpStopReceiveParam::Apply()
{
    // Stopping hands back the item's state and the money and items as they now stand, and it may
    // also add presents, which starting doesn't.
    RoomAllDataManager::Instance()->UpdateLevel(*UserRoomItem);
    UserData::Instance()->UpdateCurrencyAndInventory(UserGold, ItemData);
    UserData::Instance()->PresentInfo->AddPresentCount(AddPresentCount);
}

void RoomLevelUpEndReceiveParam::Apply() { RoomAllDataManager::Instance()->UpdateLevel(*UserRoomItem); }

void RoomLevelUpShorteningReceiveParam::Apply() { UserData::Instance()->UpdateUserJewel(UserJewel); }

// Serves the answers for one item and for all, which have these three members in common. The
// furniture itself is entered by the callers, since one has a single item and the other a list.
template <class Answer>
static void Collect(const Answer& answer)
{
    auto user = UserData::Instance();
    // The rewards are added to what the player has, unlike the stocks in the other answers, which
    // replace it. There is no gold to set, hence nullptr.
    user->UpdateCurrencyAndAddInventory(nullptr, {answer.RewardList});
    // Without stamina among the rewards this is null, and the player's stamina stays as it is.
    if (answer.StaminaInfo)
        user->UpdateStaminaInfo(answer.StaminaInfo->UserStamina, answer.StaminaInfo->StaminaFullRecoveryTime);
    user->PresentInfo->AddPresentCount(answer.AddPresentCount);
}

void RoomReceiveItemReceiveParam::Apply()
{
    // The braces make a list of one, so both ways of collecting go through the same method.
    RoomAllDataManager::Instance()->AddProductItemData({*UserRoomItem});
    Collect(*this);
}

void RoomReceiveItemAllReceiveParam::Apply()
{
    RoomAllDataManager::Instance()->AddProductItemData(UserRoomItemList);
    Collect(*this);
}
