/*
 * Keeps the player's campaigns and answers what they change and how they are described.
 * SetCampaignData stores bare ids, and UpdateCampaignData must follow, because it links each to
 * its schedule and fills in the times that the other methods compare. The questions about the list
 * walk it in its order, and those that answer with one campaign take the first that fits. The
 * static methods need no list: they work on the category's number, whose ranges and last digit
 * carry meaning.
 */
#include "rules/CampaignData.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/time/TimeUtil.h"
#include "data/EventStatus.h"
#include "data/master/MasterDataManager.h"
#include "data/master/campaign/MasterCampaignSchedule.h"
#include "data/master/rizuzuz/MasterRizuzuzSchedule.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/eCampaignCategory.h"

#include <tuple>

using SystemIdDefine::AreaType;

FIELDS(CampaignDate, StartTime, EndTime)

static eCampaignCategory CategoryOf(const CampaignData::CampaignMasterData& campaign)
{
    // Before UpdateCampaignData there is no schedule, and such a campaign belongs to no category.
    return campaign.CampaignSchedule ? eCampaignCategory(campaign.CampaignSchedule->campaign_category)
                                     : eCampaignCategory::NONE;
}

void CampaignData::SetCampaignData(const List<int>& ids)
{
    campaigns.Clear();
    // Both times stay 0 until the update, so at any real time the campaign counts as not open.
    for (int id : ids)
        campaigns.Add({id, nullptr});
}

void CampaignData::UpdateCampaignData()
{
    auto& schedules = *MasterDataManager::Instance()->masterCampaignSchedule;
    // Unknown ids have to go first, since the loop below uses each schedule without asking whether
    // it exists.
    campaigns.RemoveAll([&](const CampaignMasterData& campaign) { return !schedules.HasKey(campaign.Id); });
    for (CampaignMasterData& campaign : campaigns) {
        campaign.CampaignSchedule = schedules.Get(campaign.Id);
        // Turned into numbers once here, so that each later question only compares integers.
        campaign.StartTime = TimeUtil::ToUnixTime(campaign.CampaignSchedule->start_time);
        campaign.EndTime = TimeUtil::ToUnixTime(campaign.CampaignSchedule->end_time);
    }
}

List<CampaignData::CampaignMasterData> CampaignData::GetEndTimeSort() const
{
    List<CampaignMasterData> sorted = campaigns;
    sorted.Sort([](const CampaignMasterData& a, const CampaignMasterData& b) {
        // The id decides between equal end times, so the order doesn't depend on how the sort
        // treats ties.
        return std::tie(a.EndTime, a.Id) < std::tie(b.EndTime, b.Id);
    });
    return sorted;
}

List<CampaignData::CampaignMasterData> CampaignData::GetCampaignData(eSystemId systemId, int64_t now,
                                                                     eCampaignCategory specific) const
{
    // The category only counts for SPECIAL_QUEST; for other systems it is ignored, and NONE leaves
    // all of them in.
    bool isNarrowed = systemId == eSystemId::SPECIAL_QUEST && specific != eCampaignCategory::NONE;
    List<CampaignMasterData> open;
    for (const CampaignMasterData& campaign : campaigns)
        if (campaign.CampaignSchedule && eSystemId(campaign.CampaignSchedule->system_id) == systemId &&
            campaign.IsOpenCampaign(now) && (!isNarrowed || CategoryOf(campaign) == specific))
            open.Add(campaign);
    return open;
}

const CampaignData::CampaignMasterData* CampaignData::GetSpecificCampaign(eCampaignCategory category) const
{
    // The time isn't asked. The answer points into campaigns, so it must not be kept across
    // SetCampaignData or UpdateCampaignData.
    for (const CampaignMasterData& campaign : campaigns)
        if (CategoryOf(campaign) == category)
            return &campaign;
    return nullptr;
}

bool CampaignData::IsRizuzuzCampaign(eCampaignCategory category)
{
    // Every number between the two ends counts, so a new category placed among them in the enum
    // becomes one of these, too.
    return category >= eCampaignCategory::HALF_STAMINA_RIZUZUZ_NORMAL &&
           category <= eCampaignCategory::PLAYER_EXP_AMOUNT_RIZUZUZ_BOTH;
}

bool CampaignData::IsRizuzuzRevivalCampaign(eCampaignCategory category)
{
    return category >= eCampaignCategory::HALF_STAMINA_RIZUZUZ_REVIVAL_NORMAL &&
           category <= eCampaignCategory::PLAYER_EXP_AMOUNT_RIZUZUZ_REVIVAL_HARD;
}

// Whether an event runs, for the first time or again.
static bool IsEventOpen(bool isRevival)
{
    for (const Shared<EventStatus>& status : UserData::Instance()->EventStatus) {
        if (status->EventType != eEventType::RIZUZUZ || status->Period != eEventPeriod::OPEN)
            continue;
        auto event = MasterDataManager::Instance()->masterRizuzuzSchedule->Get(status->EventId);
        // An event with an original is a revival. One that the master data doesn't know is passed
        // over.
        if (event && (event->original_event_id > 0) == isRevival)
            return true;
    }
    return false;
}

bool CampaignData::IsRunning(const CampaignMasterData& campaign) const
{
    return campaign.IsOpenCampaign(UserData::Instance()->NowUnixTime());
}

bool CampaignData::IsOpenCampaign() const
{
    for (const CampaignMasterData& campaign : campaigns) {
        bool isRevival = IsRizuzuzRevivalCampaign(CategoryOf(campaign));
        bool isOfEvent = isRevival || IsRizuzuzCampaign(CategoryOf(campaign));
        // A campaign of an event needs an open event of its own kind: one for revivals doesn't
        // count while only a first run is open. Others need nothing but their time.
        if (IsRunning(campaign) && (!isOfEvent || IsEventOpen(isRevival)))
            return true;
    }
    return false;
}

bool CampaignData::IsOpenCampaign(eCampaignCategory category) const
{
    for (const CampaignMasterData& campaign : campaigns)
        if (CategoryOf(campaign) == category && IsRunning(campaign))
            return true;
    return false;
}

static bool HalvesStamina(eCampaignCategory category, AreaType area)
{
    // Only some of the events' campaigns ask for the event that the player has chosen.
    auto isSelectedEventRevival = [](bool isRevival) {
        // When the chosen event isn't in the master data, the answer is no for both kinds.
        int eventId = TempData::Instance()->RizuzuzTemp.SelectedEventId;
        auto event = MasterDataManager::Instance()->masterRizuzuzSchedule->Get(eventId);
        return event && (event->original_event_id > 0) == isRevival;
    };
    switch (category) {
    case eCampaignCategory::HALF_STAMINA_NORMAL:
        return area == AreaType::NORMAL;
    case eCampaignCategory::HALF_STAMINA_HARD:
        return area == AreaType::HARD;
    case eCampaignCategory::HALF_STAMINA_UNIQUE_EQUIP:
        return area == AreaType::UNIQUE_EQUIP;
    case eCampaignCategory::HALF_STAMINA_RIZUZUZ_NORMAL:
        return area == AreaType::RIZUZUZ_NORMAL;
    case eCampaignCategory::HALF_STAMINA_RIZUZUZ_HARD:
        return area == AreaType::RIZUZUZ_HARD && isSelectedEventRevival(false);
    case eCampaignCategory::HALF_STAMINA_RIZUZUZ_REVIVAL_NORMAL:
        return area == AreaType::RIZUZUZ_NORMAL && isSelectedEventRevival(true);
    case eCampaignCategory::HALF_STAMINA_RIZUZUZ_REVIVAL_HARD:
        return area == AreaType::RIZUZUZ_HARD;
    case eCampaignCategory::HALF_STAMINA_BOTH:
    case eCampaignCategory::HALF_STAMINA_RIZUZUZ_BOTH:
        return true;   // of every area, even those that its name leaves out
    default:
        return false;
    }
}

const CampaignData::CampaignMasterData* CampaignData::IsStaminaHalfCampaign(AreaType area) const
{
    // When several would fit, the first in the list is taken. The category is compared before the
    // time is asked.
    for (const CampaignMasterData& campaign : campaigns)
        if (HalvesStamina(CategoryOf(campaign), area) && IsRunning(campaign))
            return &campaign;
    return nullptr;
}

double CampaignData::CalcCampaignValue(double stamina, const CampaignMasterData* campaign)
{
    if (!campaign)
        return stamina;
    // Without its last digit the number tells the kind of bonus: 10 to 19, 110 to 119 and 210 to
    // 219 halve the stamina, so 15 becomes 7.5 and nothing is rounded here. Other kinds give 0,
    // while no campaign at all leaves the stamina as it was.
    int bonus = static_cast<int>(CategoryOf(*campaign)) / 10;
    return bonus == 1 || bonus == 11 || bonus == 21 ? stamina * 0.5 : 0;
}

bool CampaignData::IsCheckQuestCampaign(AreaType area, eCampaignCategory category)
{
    // The training categories are settled first, because the rule of the last digit below isn't
    // meant for them.
    switch (category) {
    case eCampaignCategory::ITEM_DROP_AMOUNT_EXP_TRAINING:
        return area == AreaType::EXP;
    case eCampaignCategory::GOLD_DROP_AMOUNT_GOLD_TRAINING:
        return area == AreaType::RUPEE;
    case eCampaignCategory::CHALLENGE_NUM_TRAINING:
        return area == AreaType::EXP || area == AreaType::RUPEE;
    default:
        break;
    }

    // In all others the last digit says where: 1 in normal areas, 2 in hard ones, 3 in both.
    int number = static_cast<int>(category), where = number % 10;
    bool isOfEvent = IsRizuzuzCampaign(category) || IsRizuzuzRevivalCampaign(category);
    // Quests and events share the digits but not the areas: a quest category ending in 3 fits
    // NORMAL and HARD, an event's one RIZUZUZ_NORMAL and RIZUZUZ_HARD. A last digit of 0 or above
    // 3 fits none of them.
    bool isOfQuest = number > 0 && number < static_cast<int>(eCampaignCategory::COIN_DROP_AMOUNT_DUNGEON);
    bool isForNormal = where == 1 || where == 3, isForHard = where == 2 || where == 3;
    return (isOfQuest && ((area == AreaType::NORMAL && isForNormal) || (area == AreaType::HARD && isForHard))) ||
           (isOfEvent &&
            ((area == AreaType::RIZUZUZ_NORMAL && isForNormal) || (area == AreaType::RIZUZUZ_HARD && isForHard)));
}

static std::string TextOf(const char* kind, int number)
{
    // The text's id is found by its name, so CAMPAIGN_TITLE_ and 31 ask for CAMPAIGN_TITLE_31. A
    // name that the enum lacks becomes NONE, so renaming such an id breaks this without an error
    // from the compiler.
    return ConstText::Name(ParseEnum(kind + std::to_string(number), eTextId::NONE));
}

std::string CampaignData::GetCampaignTitle(eCampaignCategory category)
{
    int number = static_cast<int>(category);
    // The server's number may be one that the enum has no name for; then there is no title.
    if (category == eCampaignCategory::NONE || !NamesOf(category).NameOf(number))
        return "";
    // All categories of one ten share the title of its first: 32 and 33 both become 31.
    return TextOf("CAMPAIGN_TITLE_", number / 10 * 10 + 1);
}

std::string CampaignData::GetCampaignDetail(eCampaignCategory category, double value)
{
    int number = static_cast<int>(category);
    if (category == eCampaignCategory::NONE || !NamesOf(category).NameOf(number))
        return "";
    // Rare drops in both kinds of areas have no words of their own.
    bool isRareInBoth = category == eCampaignCategory::ITEM_DROP_RARE_BOTH ||
                        category == eCampaignCategory::ITEM_DROP_RARE_RIZUZUZ_BOTH;
    // Two less turns a last digit of 3 into 1, the number under which GetCampaignTitle finds its
    // text.
    std::string text = isRareInBoth ? TextOf("CAMPAIGN_TITLE_", number - 2) : TextOf("CAMPAIGN_DETAIL_", number);
    bool isWhole = number / 10 == 6 || number / 10 == 7;   // a number of times, or a time
    // Other values come in thousandths, so 1500 is shown as 1.5. For the numbers 60 to 79 the
    // value is used as it is.
    return FormatWith(text, {FormatArgument(isWhole ? value : value / 1000)});
}

std::string CampaignData::GetTimeLeftText(const TimeUtil::TimeLeftParam& left)
{
    // Smaller units are dropped, not rounded: 1 day and 23 hours reads as 1 day. Minutes are the
    // last resort, even when they are 0.
    if (left.day >= 1)
        return ConstText::Format(eTextId::REMAINING_DAYS, left.day);
    if (left.hour >= 1)
        return ConstText::Format(eTextId::REMAINING_HOURS, left.hour);
    return ConstText::Format(eTextId::REMAINING_MINUTES, left.minute);
}
