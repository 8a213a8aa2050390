/*
 * Answers small questions about the room: what kind an item is, which master row stands for it
 * now, what a wait costs in jewels, which time of day it is, and which music or story belongs to a
 * floor. The functions keep no state of their own. They read master tables through
 * MasterDataManager, and the player's situation through UserData, SaveDataManager and
 * RoomAllDataManager. Missing rows mostly end in null or an invalid value, so callers have to test
 * the answer. Several lookups count upward from a first enum value and depend on the enum's order.
 */
#include "modes/room/data/RoomRules.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/time/TimeUtil.h"
#include "data/MusicIdData.h"
#include "data/RoomRecords.h"
#include "data/eSystemId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/dungeon/MasterDungeonAreaData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/master/room/MasterRoomEffect.h"
#include "data/master/room/MasterRoomEffectRewardGet.h"
#include "data/master/room/MasterRoomItem.h"
#include "data/master/room/MasterRoomReleaseData.h"
#include "data/master/room/MasterRoomSetup.h"
#include "data/master/story/MasterStoryDetail.h"
#include "data/master/tower/MasterTowerExQuestData.h"
#include "data/master/tower/MasterTowerQuestData.h"
#include "modes/room/data/RoomAllDataManager.h"
#include "player/InitSettingParameter.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"
#include "rules/StoryUtility.h"
#include "story/StoryReading.h"

using namespace RoomDefine;

bool RoomUtil::IsTouchItem(RoomDefine::eItemType itemType)
{
    return itemType == RoomDefine::eItemType::Floor || itemType == RoomDefine::eItemType::Wall;
}

bool RoomUtil::IsTransparentItem(int id)
{
    return id == static_cast<int>(eRoomItemTransparentId::TransparentWall) ||
           id == static_cast<int>(eRoomItemTransparentId::TransparentFloor);
}

bool RoomUtil::IsOtherRoom()
{
    // Without a RoomAllDataManager the answer is false, so the room counts as the player's own.
    auto data = RoomAllDataManager::Instance();
    return data && data->IsOtherRoom();
}

bool RoomUtil::IsThemeItem(eRoomItemCategory category)
{
    // A range test: the theme categories must stay next to each other in the enum, with ThemeFloor
    // first and ThemeBg last. A category put between them would count as a theme too.
    return category >= eRoomItemCategory::ThemeFloor && category <= eRoomItemCategory::ThemeBg;
}

bool RoomUtil::IsDefaultThema(int itemId)
{
    using enum eRoomItemDefaultThemeId;
    auto id = static_cast<eRoomItemDefaultThemeId>(itemId);
    return id == Bg || id == Wall || id == Floor;
}

eRoomItemFunc RoomUtil::MasterToFuncType(const Master::RoomItem& roomItem)
{
    // An item that makes nothing is Normal, whatever its setup says. A unitId is looked at only
    // after a reward is found, and it turns a producing item into a CareTakerDesk.
    auto effect = roomItem.EffectParam();
    if (!effect || effect->rewardGet <= 0)
        return eRoomItemFunc::Normal;
    auto setup = roomItem.SetupParam();
    return setup && setup->unitId > 0 ? eRoomItemFunc::CareTakerDesk : eRoomItemFunc::ProductItem;
}

bool RoomUtil::CheckIsEffectEvent(const std::string& eventName)
{
    // The marker may stand anywhere in the event name, not just at its start.
    return eventName.find(ITEMANIME_EFFECT_EVENT_NAME) != std::string::npos;
}

bool RoomUtil::IsValidCueAndCueSheetName(const std::string& name)
{
    return !name.empty() && name != INVALID_PARAM_NAME;
}

Ref<const Master::RoomItem> RoomUtil::GetRoomItemConsiderationChangeItem(int roomItemId)
{
    // The season is judged by UserData's clock; use the other function to ask about a different
    // moment.
    return GetDataConsiderationChangeItem(roomItemId, UserData::Instance()->NowUnixTime());
}

Ref<const Master::RoomItem> RoomUtil::GetDataConsiderationChangeItem(int roomItemId, int64_t checkTime)
{
    auto items = MasterDataManager::Instance()->masterRoomItem;
    auto item = items->Get(roomItemId);
    // The replacement is followed for one step: its own ChangeId isn't looked at. An unknown
    // roomItemId leaves both null, so null comes back. If ChangeId leads to no row, the item
    // itself stays, even within the period.
    auto other = item ? items->Get(item->ChangeId()) : nullptr;
    return other && TimeUtil::IsWithinTheTimeLimit(checkTime, item->ChangeStart(), item->ChangeEnd()) ? other : item;
}

Ref<const Master::RoomEffectRewardGet> RoomUtil::SearchEffectRewardGet(const RoomItemSetData& setData)
{
    // An empty set slot, an item without an effect and a rewardGet of 0 all end in null; the level
    // matters only after that.
    auto effect = setData.MasterItem ? setData.MasterItem->EffectParam() : nullptr;
    return effect && effect->rewardGet != 0 ? effect->GetRewardGet(setData.Level) : nullptr;
}

// The two or three largest parts that matter: over a day, seconds don't.
std::string RoomUtil::ParseTime(int seconds)
{
    using namespace TimeUtil;
    // The parts are remainders of the same number: 90061 seconds are 1 day, 1 hour, 1 minute and 1
    // second. The full-day and full-hour flags later drop parts that would only show zeros.
    int day = seconds / DAY_SECOND, hour = seconds % DAY_SECOND / HOUR_SECOND;
    int minute = seconds % HOUR_SECOND / MINUTE_SECOND, second = seconds % MINUTE_SECOND;
    bool isFullDay = seconds % DAY_SECOND == 0, isFullHour = seconds % HOUR_SECOND == 0;

    std::string text;
    auto add = [&text](bool isShown, eTextId format, int number) {
        if (isShown)
            text += (text.empty() ? "" : " ") + ConstText::Format(format, number);
    };
    // A full day shows its day part alone, and 0 counts as one, so 0 seconds gives "0" in the day
    // format instead of an empty text.
    add(isFullDay || day > 0, eTextId::ROOM_EFFECT_REST_DAY, day);
    // Past a day the hour is shown even when it is 0: 86700 seconds give 1 day, 0 hours, 5
    // minutes.
    add(!isFullDay && (day > 0 || hour > 0), eTextId::ROOM_EFFECT_REST_HOUR, hour);
    // Minutes are left out at a full hour, so 7200 seconds show 2 hours alone, but 3601 seconds
    // show 1 hour, 0 minutes, 1 second.
    add(!isFullHour && seconds >= MINUTE_SECOND, eTextId::ROOM_EFFECT_REST_MINUTE, minute);
    add(day == 0 && second > 0, eTextId::ROOM_EFFECT_REST_SECONDE, second);
    return text;
}

int RoomUtil::CalcShortCutJewelCost(int64_t remainTime)
{
    const RoomSetting& setting = *UserData::Instance()->InitSettingParameter->RoomSetting;
    // Seconds that one jewel buys, in whole numbers. It can come out as 0, when UseJewel isn't
    // positive or exceeds ShorteningTime, and the max below then keeps the division valid.
    int secondsForJewel = setting.UseJewel > 0 ? setting.ShorteningTime / setting.UseJewel : 0;
    // The 1 added covers the part that has begun, so even 0 seconds left cost one jewel. With
    // ShorteningTime 600 and UseJewel 2, a jewel buys 300 seconds: 299 seconds cost 1, and exactly
    // 300 cost 2.
    return static_cast<int>(remainTime / std::max(1, secondsForJewel)) + 1;
}

static bool HasFurniture(int itemId)
{
    // Owning at least one is what counts as having won it. RoomAllDataManager must exist when this
    // is called; there is no fallback as in IsOtherRoom.
    return RoomAllDataManager::Instance()->CountTargetItemPossesionTotal(itemId) > 0;
}

Dictionary<int, List<int>> RoomUtil::GetDungeonRewardItem()
{
    // The key is the DungeonAreaId, the value the owned rewards of that area. Nothing is marked as
    // announced here, so the same areas come back until the save data says otherwise.
    auto master = MasterDataManager::Instance();
    Dictionary<int, List<int>> won;
    for (auto area : master->masterDungeonAreaData->dictionary()) {
        auto rewards = master->masterQuestRewardData->Get(area->reward_group_id);
        if (!rewards || SaveDataManager::Instance()->GetDungeonClearRewardAnnounce(area->DungeonAreaId))
            continue;
        List<int> items;
        // Reward slots with a number of 0 are skipped before their id is looked at.
        for (int i = 0; i < rewards->reward_id.Count(); i++)
            if (rewards->GetRewardNum(i) != 0 && HasFurniture(rewards->GetRewardId(i)))
                items.Add(rewards->GetRewardId(i));
        // Areas without owned furniture get no entry, so an empty dictionary means there is
        // nothing to tell.
        if (!items.IsEmpty())
            won.Add(area->DungeonAreaId, items);
    }
    return won;
}

// Works for both tower tables, which need only offer SearchAdditionalRewardQuestList and Get. A
// quest has one additional reward, hence the list of one item under its quest id.
template <class Quests>
static void AddFurnitureOf(Quests& quests, Dictionary<int, List<int>>& won)
{
    for (int questId : quests.SearchAdditionalRewardQuestList()) {
        int itemId = quests.Get(questId)->additional_reward_id;
        if (HasFurniture(itemId) && !SaveDataManager::Instance()->GetTowerClearRewardAnnounce(questId))
            won.Set(questId, {itemId});
    }
}

Dictionary<int, List<int>> RoomUtil::GetTowerRewardItem()
{
    // Both tables fill one dictionary, so the caller sees quest ids without knowing which table
    // they came from.
    Dictionary<int, List<int>> won;
    AddFurnitureOf(*MasterDataManager::Instance()->masterTowerQuestData, won);
    AddFurnitureOf(*MasterDataManager::Instance()->masterTowerExQuestData, won);
    return won;
}

eTimeZone RoomUtil::GetTimeZone() { return GetTimeZone(UserData::Instance()->NowDateTime().Hour()); }
eTimeZone RoomUtil::GetTimeZone(int hour)
{
    // Night runs across midnight, so it is tested from both ends first. What remains lies between
    // START_DAYTIME and START_NIGHT, and one comparison divides it. Each starting hour already
    // belongs to the period it opens.
    if (hour < START_DAYTIME || hour >= START_NIGHT)
        return eTimeZone::Night;
    return hour < START_EVENING ? eTimeZone::DayTime : eTimeZone::Evening;
}

eRoomCharaVoiceTimeZone RoomUtil::CalcCharaVoiceTimeZone()
{
    return CalcCharaVoiceTimeZone(UserData::Instance()->NowDateTime().Hour());
}

eRoomCharaVoiceTimeZone RoomUtil::CalcCharaVoiceTimeZone(int hour)
{
    // The end hour is excluded, so a window from 6 to 10 would hold 6 to 9. Hours outside the
    // three windows give None, unlike GetTimeZone, which has an answer for every hour.
    auto isBetween = [hour](int start, int end) { return hour >= start && hour < end; };
    return isBetween(START_CHARA_VOICE_MORNING, END_CHARA_VOICE_MORNING) ? eRoomCharaVoiceTimeZone::Morning
           : isBetween(START_CHARA_VOICE_NOON, END_CHARA_VOICE_NOON)     ? eRoomCharaVoiceTimeZone::Noon
           : isBetween(START_CHARA_VOICE_NIGHT, END_CHARA_VOICE_NIGHT)   ? eRoomCharaVoiceTimeZone::Night
                                                                         : eRoomCharaVoiceTimeZone::None;
}

eBGMKey RoomUtil::GetCurrentFloorBGMKey()
{
    auto data = RoomAllDataManager::Instance();
    // Floors count from 1, so floor 3 gives ROOM_1F + 2. The keys of the floors must therefore
    // follow each other in eBGMKey up to MAX_FLOOR; the range test keeps other ids from landing on
    // unrelated music.
    bool isFloor = data && data->FloorID >= 1 && data->FloorID <= static_cast<int>(eRoomFloor::MAX_FLOOR);
    return isFloor ? static_cast<eBGMKey>(static_cast<int>(eBGMKey::ROOM_1F) + data->FloorID - 1)
                   : eBGMKey::INVALID_VALUE;
}

int RoomUtil::SearchPlayStoryIdByFloor(eRoomFloor floor)
{
    // The same counting as for the music: floor value 1 is ROOM_1F itself, and 2 is the system id
    // after it.
    int systemId = static_cast<int>(eSystemId::ROOM_1F) + static_cast<int>(floor) - 1;
    auto release = MasterDataManager::Instance()->masterRoomReleaseData->Get(systemId);
    return release ? release->storyId : RoomDefine::INVALID_VALUE;
}

int RoomUtil::SearchEnablePlayStoryIdByFloor(eRoomFloor floor)
{
    // When the floor has no story, INVALID_VALUE is looked up here, and the null test below deals
    // with a row that isn't found. A story already viewed, or whose release condition isn't met,
    // is held back in the same way.
    auto story = MasterDataManager::Instance()->masterStoryDetail->Get(SearchPlayStoryIdByFloor(floor));
    bool canBeTold =
        story && !StoryUtility::CheckIsAlreadyViewing(story) && StoryUtility::CheckReleaseCondition(story, true);
    return canBeTold ? story->story_id : RoomDefine::INVALID_VALUE;
}
