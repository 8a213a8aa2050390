/*
 * Fills a short row of icons with the campaigns that apply to a screen, and a season pack if a
 * slot is left. Initialize must run first, as it binds the buttons and sizes the list of
 * countdowns. Each SetVisibleCampaignIcons then empties the row, lets settingCampaignDatas choose
 * campaigns through CountsOn, and lets settingSeasonPackIcon add its pack. The same index stands
 * for one icon in slots, shown and countdowns, so ShowIcon appends to shown and the countdown
 * starts at that place. A tap reads shown at its index.
 */
#include "ui/header/CampaignIcons.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/time/DateTime.h"
#include "data/DungeonTempData.h"
#include "data/SystemIdDefine.h"
#include "data/master/MasterDataManager.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/master/rizuzuz/MasterRizuzuzSchedule.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceManager.h"
#include "rules/eCampaignCategory.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ScreenQuestions.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(CampaignIcons::Slot, button, icon, remainingTime)
FIELDS(CampaignIcons, topObject, slots)

using SystemIdDefine::AreaType;

// The two pack ids are what onClickCampaignIcon tells packs from campaigns by, so no campaign in
// the master data may use them.
static constexpr int DUNGEON_SEASON_PACK_ID = 100001, TRAINING_PACK_ID = 100002, TRAINING_MAX_INCREMENT_NUM = 3;

// Whether it counts for quests of this area.
static bool CountsIn(AreaType area, const CampaignMasterData& campaign, int64_t now)
{
    auto category = static_cast<eCampaignCategory>(campaign.CampaignSchedule->campaign_category);
    return CampaignData::IsCheckQuestCampaign(area, category) && campaign.IsOpenCampaign(now);
}

// Events that run again have campaigns of their own.
static bool IsOfSelectedEvent(eCampaignCategory category)
{
    auto schedule =
        MasterDataManager::Instance()->masterRizuzuzSchedule->Get(TempData::Instance()->RizuzuzTemp.SelectedEventId);
    // An event with a nonzero original_event_id is a rerun and takes the revival categories; an
    // unknown event takes none.
    return schedule && (schedule->original_event_id ? CampaignData::IsRizuzuzRevivalCampaign(category)
                                                    : CampaignData::IsRizuzuzCampaign(category));
}

// QUEST_SPECIAL takes all three training categories, as no area is chosen there. Elsewhere the
// drop campaigns must match the selected area: with EXP selected, a gold campaign does not count,
// but one for the number of challenges does.
static bool IsOfTraining(const CampaignMasterData& campaign, eViewId view, int64_t now)
{
    using enum eCampaignCategory;
    auto category = static_cast<eCampaignCategory>(campaign.CampaignSchedule->campaign_category);
    bool isOpen = campaign.IsOpenCampaign(now);
    AreaType area = TempData::Instance()->SelectedAreaType;
    if (view == eViewId::QUEST_SPECIAL)
        return isOpen && (category == CHALLENGE_NUM_TRAINING || category == ITEM_DROP_AMOUNT_EXP_TRAINING ||
                          category == GOLD_DROP_AMOUNT_GOLD_TRAINING);
    return isOpen && (category == CHALLENGE_NUM_TRAINING ||
                      (area == AreaType::EXP && category == ITEM_DROP_AMOUNT_EXP_TRAINING) ||
                      (area == AreaType::RUPEE && category == GOLD_DROP_AMOUNT_GOLD_TRAINING));
}

// Decides whether a campaign applies to a screen. Some screens go by the campaign's system, others
// by the area of a quest; screens that are not listed have no icons. The campaign's
// CampaignSchedule must not be null.
static bool CountsOn(eViewId view, AreaType questArea, const CampaignMasterData& campaign, int64_t now)
{
    using enum eViewId;
    auto temp = TempData::Instance();
    auto systemId = static_cast<eSystemId>(campaign.CampaignSchedule->system_id);
    auto isOf = [&](eSystemId feature) { return systemId == feature && campaign.IsOpenCampaign(now); };
    switch (view) {
    case UNIT_TOP:
    case UNIT_DETAIL: {
        // questArea matters only here, for the detail screen of a unit opened for unique
        // equipment. Otherwise the selected quest's area decides, and without a known quest
        // nothing counts.
        if (view == UNIT_DETAIL && questArea == AreaType::UNIQUE_EQUIP)
            return isOf(eSystemId::UNIQUE_EQUIPMENT);
        auto quest = MasterDataManager::Instance()->masterQuestData->Get(temp->SelectedQuestId);
        return quest && CountsIn(quest->area_type(), campaign, now);
    }
    case NORMAL_ARENA_TOP:
        return isOf(eSystemId::NORMAL_ARENA);
    case GRAND_ARENA_TOP:
        return isOf(eSystemId::GRAND_ARENA);
    case QUEST_MAP:
        return CountsIn(temp->SelectedAreaType, campaign, now);
    case QUEST_SPECIAL:
    case QUEST_SPECIAL_LEVEL:
        return systemId == eSystemId::SPECIAL_QUEST && IsOfTraining(campaign, view, now);
    case QUEST_UNIQUE_EQUIP:
        return isOf(eSystemId::UNIQUE_EQUIPMENT);
    case DUNGEON_TOP:
    case DUNGEON_MAP:
        return isOf(eSystemId::EXPEDITION_QUEST);
    case COOP_TOP:
    case COOP_LOBBY:
        return isOf(eSystemId::COOP_QUEST);
    case RIZUZUZ_MAP:
        // An event map needs both tests: the category has to fit the area, and also the kind of
        // event, first run or rerun.
        return CountsIn(temp->RizuzuzTemp.SelectedAreaType, campaign, now) &&
               IsOfSelectedEvent(static_cast<eCampaignCategory>(campaign.CampaignSchedule->campaign_category));
    default:
        return false;
    }
}

void CampaignIcons::Initialize()
{
    for (int slot = 0; slot < slots.Count(); slot++) {
        // The slot number is bound rather than a campaign, so the button needs no new binding when
        // the row changes.
        slots[slot].button->onClick = {Bind(this, &CampaignIcons::onClickCampaignIcon, slot)};
        slots[slot].button->SetActive(false);
    }
    // One routine for each slot, because SetVisibleCampaignIcons stops them by index even before
    // any has started.
    countdowns = List<Routine>(slots.Count());
}

void CampaignIcons::SetVisibleCampaignIcons(bool visible, eViewId viewId, AreaType areaType)
{
    SetActive(visible);
    for (int slot = 0; slot < slots.Count(); slot++) {
        // Without this, the countdown of an earlier screen would go on writing to a label that now
        // belongs to another campaign.
        StopRoutine(countdowns[slot]);
        slots[slot].button->SetActive(false);
    }
    shown.Clear();
    if (!visible)
        return;
    // Campaigns go first; the pack takes the slot right behind them, or none if they fill the row.
    settingCampaignDatas(viewId, areaType);
    settingSeasonPackIcon(viewId);
}

void CampaignIcons::settingCampaignDatas(eViewId viewId, AreaType areaType)
{
    int64_t now = UserData::Instance()->NowUnixTime();
    List<int> categories;
    for (const CampaignMasterData& campaign : UserData::Instance()->CampaignData->GetEndTimeSort())
        if (shown.Count() < slots.Count() && campaign.CampaignSchedule &&
            !categories.Contains(campaign.CampaignSchedule->campaign_category) &&
            CountsOn(viewId, areaType, campaign, now)) {
            categories.Add(campaign.CampaignSchedule->campaign_category);
            ShowIcon(campaign);
            // ShowIcon has just added the campaign, so its slot is the last index of shown.
            startInterval(campaign.EndTime, shown.Count() - 1);
        }
}

void CampaignIcons::settingSeasonPackIcon(eViewId viewId)
{
    using enum eViewId;
    // Taken before AddSeasonPack adds an entry, so it is the index that the pack will get: with
    // two campaigns shown, slot 2.
    int slot = shown.Count();
    if (slot == slots.Count())
        return;
    int64_t trainingEnd = UserData::Instance()->TrainingQuestPackEndUnixTime;
    auto dungeon = DungeonTempData::Instance();
    // An end time of 0 means there is no training pack.
    if ((viewId == QUEST_SPECIAL || viewId == QUEST_SPECIAL_LEVEL) && trainingEnd > 0) {
        constexpr int TRAINING_PACK_ICON_IMAGE = 90;
        AddSeasonPack(TRAINING_PACK_ID,
                      {.campaign_category = static_cast<int>(eCampaignCategory::CHALLENGE_NUM_TRAINING),
                       .value = TRAINING_MAX_INCREMENT_NUM,
                       .system_id = static_cast<int>(eSystemId::SPECIAL_QUEST),
                       .icon_image = TRAINING_PACK_ICON_IMAGE,
                       .start_time = "",
                       .end_time = DateTime(trainingEnd).ToString("yyyy/MM/dd HH:mm:ss")},
                      trainingEnd);
        startInterval(trainingEnd, slot);
    } else if ((viewId == DUNGEON_TOP || viewId == DUNGEON_MAP) && dungeon && dungeon->IsActiveSeasonPack()) {
        constexpr int DUNGEON_SEASON_ICON_IMAGE = 30;
        std::string term = ConstText::Name(eTextId::CAMPAIGN_SEASON_TEXT_35);
        AddSeasonPack(DUNGEON_SEASON_PACK_ID,
                      {.campaign_category = static_cast<int>(eCampaignCategory::ITEM_DROP_AMOUNT_DUNGEON),
                       .value = static_cast<double>(dungeon->SeasonPackRate),
                       .system_id = static_cast<int>(eSystemId::EXPEDITION_QUEST),
                       .icon_image = DUNGEON_SEASON_ICON_IMAGE,
                       .start_time = term,
                       .end_time = ""},
                      0);
        // This pack has no end time to count down to, so its label gets a fixed text instead of a
        // routine.
        slots[slot].remainingTime->SetText(term);
    }
}

void CampaignIcons::AddSeasonPack(int id, const Master::CampaignSchedule& pack, int64_t endTime)
{
    // ShowIcon stores a pointer to this member in shown, so the copy has to outlive the call.
    // There is room for one pack at a time, which is enough because settingSeasonPackIcon adds at
    // most one.
    seasonPack = pack;
    seasonPack.id = id;
    ShowIcon({.Id = id, .CampaignSchedule = &seasonPack, .EndTime = endTime});
}

// Takes the next free slot. The caller must have made sure that there is one, and has to set the
// remaining time itself.
void CampaignIcons::ShowIcon(const CampaignMasterData& campaign)
{
    int slot = shown.Count();
    shown.Add(campaign);
    slots[slot].button->SetActive(true);
    slots[slot].icon->SetMainTexture(
        ResourceManager::LoadIconCampaignImmediately(campaign.CampaignSchedule->icon_image));
}

void CampaignIcons::startInterval(int64_t endTime, int slot)
{
    Ref<CustomUILabel> label = slots[slot].remainingTime;
    // The routine is kept under its slot, so that the next change of the row can stop it.
    countdowns[slot] = UserData::Instance()->TimeData.StartTimeLeft(
        this, endTime, Bind(label, [label](const TimeUtil::TimeLeftParam& left) {
            label->SetText(CampaignData::GetTimeLeftText(left));
        }));
}

void CampaignIcons::SetIconPosition(float width) { topObject->SetLocalPosX(width); }

void CampaignIcons::onClickCampaignIcon(int slot)
{
    int id = shown[slot].Id;
    std::string title = id == TRAINING_PACK_ID
                            ? ConstText::Format(eTextId::CAMPAIGN_DETAIL_253, TRAINING_MAX_INCREMENT_NUM)
                        : id == DUNGEON_SEASON_PACK_ID ? ConstText::Name(eTextId::CAMPAIGN_SEASON_DIALOG_TITLE_35)
                                                       : ConstText::Name(eTextId::CAMPAIGN_DIALOG_TITLE);
    ScreenQuestions::OpenCampaignDetailList({shown[slot]}, title, false, nullptr);
}
