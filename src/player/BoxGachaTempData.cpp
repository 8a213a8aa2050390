/*
 * Keeps a player's prize boxes in memory and as JSON in the save data, and turns a draw into the
 * rewards to show. Kept boxes are used only if they belong to this player, event and gacha and
 * aren't marked Refresh; otherwise the caller gets false and the saved copy is emptied. For a
 * draw, SetBoxGachaRewardData builds what is shown and SetBoxGachaDrawResultData takes the prizes
 * out of the box. Both look up the box by NowGachaStepCount, which must be set before.
 */
#include "player/BoxGachaTempData.h"

#include "core/util/Random.h"
#include "data/ItemUtil.h"
#include "data/eCurrencyId.h"
#include "data/eItemType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/event/MasterEventGachaData.h"
#include "data/master/inventory/InterfaceEquipmentData.h"
#include "data/master/inventory/MasterItemData.h"
#include "engine/base/Json.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"

// Whether these are the player's own, and nothing is under way with them
static bool AreUpToDate(const EventBoxGachaData& boxes, const Master::EventGachaData& gacha)
{
    return boxes.ViewerId != 0 && boxes.ViewerId == UserData::Instance()->UserInfo->ViewerId &&
           boxes.EventId == gacha.event_id && boxes.GachaId == gacha.gacha_id && !boxes.Refresh;
}

// Groups the sets by step, with boxes in the order in which their steps first appear: steps 2, 1,
// 2 give box 2 with two prizes, then box 1 with one.
static EventBoxGachaData BoxesOf(const Master::EventGachaData& gacha, const List<EventBoxGachaSet>& sets)
{
    EventBoxGachaData boxes{.ViewerId = UserData::Instance()->UserInfo->ViewerId,
                            .EventId = gacha.event_id,
                            .GachaId = gacha.gacha_id};
    for (const EventBoxGachaSet& set : sets) {
        if (!boxes.Find(set.Step))
            boxes.BoxDatas.Add({.StepCount = set.Step});
        boxes.Find(set.Step)->RewardDatas.Add(EventBoxGachaRewardData(set));
    }
    return boxes;
}

void BoxGachaTempData::SetNowBoxGachaData(const Master::EventGachaData& gacha, const EventGachaInfo& info)
{
    NowGachaStepCount = info.GachaStep;
    // A copy, since info is const and the steps are overwritten. With one step for all of them,
    // BoxesOf makes a single box.
    List<EventBoxGachaSet> sets = info.BoxSetList;
    for (EventBoxGachaSet& set : sets)
        set.Step = info.GachaStep;   // they needn't say so
    BoxGachaData = BoxesOf(gacha, sets);
    // Even without prizes the box must exist: CheckAndLoadBoxGachaData refuses data that has no
    // box.
    if (sets.IsEmpty())
        BoxGachaData.BoxDatas.Add({.StepCount = info.GachaStep});
    SaveNowBoxData();
}

void BoxGachaTempData::SaveNowBoxData()
{
    SaveDataManager::Instance()->SetEventBoxGachaRemain(ToJson(BoxGachaData));
    SaveDataManager::Instance()->Save();
    IsGachaIndexAccess = true;
}

bool BoxGachaTempData::CheckAndLoadBoxGachaData(const Master::EventGachaData& gacha, bool isFirstAccessCheck)
{
    auto save = SaveDataManager::Instance();
    // With the check, kept data is passed over until SaveNowBoxData has set the flag. Without it,
    // the flag doesn't matter.
    if (!isFirstAccessCheck || IsGachaIndexAccess) {
        // The save data is read only when the boxes in memory don't fit, and what was read has to
        // pass the same test.
        if (!AreUpToDate(BoxGachaData, gacha))
            FromJson(save->EventBoxGachaRemain(), BoxGachaData);
        if (AreUpToDate(BoxGachaData, gacha) && !BoxGachaData.BoxDatas.IsEmpty()) {
            NowGachaStepCount = BoxGachaData.BoxDatas[0].StepCount;
            return true;
        }
    }
    save->SetEventBoxGachaRemain("");
    save->Save();
    return false;
}

bool BoxGachaTempData::IsBoxGacahLineupDataEnable(const Master::EventGachaData& gacha)
{
    auto save = SaveDataManager::Instance();
    // Until SetBoxGachaLineupData has set the flag, a saved lineup is dropped unread, even one
    // that would fit.
    if (IsGachaLineupAccess) {
        if (!AreUpToDate(BoxGachaLineupData, gacha))
            FromJson(save->EventBoxGachaLineup(), BoxGachaLineupData);
        if (AreUpToDate(BoxGachaLineupData, gacha))
            return true;
    }
    save->SetEventBoxGachaLineup("");
    save->Save();
    return false;
}

void BoxGachaTempData::SetBoxGachaLineupData(const Master::EventGachaData& gacha, const List<EventBoxGachaSet>& lineup)
{
    BoxGachaLineupData = BoxesOf(gacha, lineup);
    SaveDataManager::Instance()->SetEventBoxGachaLineup(ToJson(BoxGachaLineupData));
    SaveDataManager::Instance()->Save();
    IsGachaLineupAccess = true;
}

void BoxGachaTempData::AddShown(List<GachaRewardInfo>& shown, const InventoryInfo& reward, bool isRare, int order) const
{
    GachaRewardInfo info(reward);
    info.IsRareReward = isRare;
    info.SortOrder = order;
    shown.Add(info);
}

void BoxGachaTempData::SetBoxGachaRewardData(List<EventBoxGachaHitRewardInfo> hits,
                                             const List<InventoryInfo>& randomRewards)
{
    // Cleared before the box is looked up, so an unknown box leaves empty results and not those of
    // the draw before.
    GachaDrawResult.Clear();
    GachaRandomRewardInfos.Clear();
    GachaRewardInfos.Clear();
    EventBoxGachaStepData* box = SearchBoxGachaStepData(NowGachaStepCount);
    if (!box)
        return;
    hits.Sort([](const auto& a, const auto& b) { return a.BoxSetId < b.BoxSetId; });
    GachaDrawResult = hits;
    GachaRandomRewardInfos = randomRewards;

    List<GachaRewardInfo> shown;
    for (const EventBoxGachaHitRewardInfo& hit : hits) {
        const EventBoxGachaRewardData* prize = box->Find(hit.BoxSetId);
        // Random prizes are skipped here because what they turned into comes in randomRewards.
        if (!prize || prize->IsRandomReward())
            continue;
        int order = CalcBoxGachaRewardSortOrder(prize->RewardType, prize->RewardId, prize->ResetTarget, shown.Count());
        // A prize of 5 that was hit 3 times is one entry of 15 in the list, or three icons of 5
        // each.
        int count = prize->RewardCount * (GachaResultListMode ? hit.HitRewardCount : 1);
        for (int i = 0; i < (GachaResultListMode ? 1 : hit.HitRewardCount); i++)
            AddShown(shown, {.Id = prize->RewardId, .Type = prize->RewardType, .Count = count, .Received = count},
                     prize->ResetTarget, order);
    }
    for (InventoryInfo reward : randomRewards) {
        // Received 3 makes three icons of 1 each, while the list keeps one entry with its counts
        // unchanged.
        int icons = GachaResultListMode ? 1 : reward.Received;
        if (!GachaResultListMode)
            reward.Count = reward.Received = 1;
        for (int i = 0; i < icons; i++)
            AddShown(shown, reward, false, CalcBoxGachaRewardSortOrder(reward.Type, reward.Id, false, shown.Count()));
    }
    if (GachaResultListMode)
        shown.Sort([](const auto& a, const auto& b) { return a.SortOrder > b.SortOrder; });
    while (!shown.IsEmpty()) {   // one by one they come as luck will have it
        // The list is taken from the front and so keeps its sorted order; icons are drawn at
        // random from those still left.
        int next = GachaResultListMode ? 0 : Random::Global().Int(0, shown.Count());
        GachaRewardInfos.Add(shown[next]);
        shown.RemoveAt(next);
    }
}

// Each call subtracts the hits again, so it is meant for one call per draw. If the box is unknown,
// nothing is saved and Refresh stays as it was.
void BoxGachaTempData::SetBoxGachaDrawResultData(const List<EventBoxGachaHitRewardInfo>& hits)
{
    EventBoxGachaStepData* box = SearchBoxGachaStepData(NowGachaStepCount);
    if (!box)
        return;
    for (const EventBoxGachaHitRewardInfo& hit : hits)
        if (EventBoxGachaRewardData* prize = box->Find(hit.BoxSetId))
            prize->RemainInboxCount = std::max(0, prize->RemainInboxCount - hit.HitRewardCount);
    BoxGachaData.Refresh = false;
    SaveNowBoxData();
}

int BoxGachaTempData::CalcBoxGachaRewardSortOrder(eInventoryType type, int id, bool isRareReward, int listIndex)
{
    constexpr int RARE_ITEM_VIEW_SORT_ORDER = 90'000'000, MEMORY_PIECE_VIEW_SORT_ORDER = 80'000'000,
                  JEWEL_VIEW_SORT_ORDER = 70'000'000, MEMORY_PIECE_COIN_VIEW_SORT_ORDER = 60'000'000,
                  EQUIP_VIEW_SORT_ORDER = 50'000'000, VIEW_SORT_ORDER_HI = 100'000, VIEW_SORT_ORDER_LOWER = 10'000;
    // A later index gives a slightly lower number, which keeps equals in their order: index 3
    // gives 9,997.
    int order = VIEW_SORT_ORDER_LOWER - listIndex;
    // Tested before the type, so a rare jewel ranks with the rare prizes.
    if (isRareReward)
        return order + RARE_ITEM_VIEW_SORT_ORDER;
    if (type == eInventoryType::Jewel)
        return order + JEWEL_VIEW_SORT_ORDER;
    if (type == eInventoryType::Equip) {
        auto equipment = ItemUtil::GetEquipmentData(id);
        // Grade 4 at index 3 gives 50,409,997. A grade is worth more than the index can take away,
        // and grades below 100 stay under the star chips. Equipment without data ranks with the
        // others.
        return equipment ? order + EQUIP_VIEW_SORT_ORDER + equipment->PromotionLevel * VIEW_SORT_ORDER_HI : order;
    }
    auto item = type == eInventoryType::Item ? MasterDataManager::Instance()->masterItemData->Get(id) : nullptr;
    auto itemType = item ? eItemType(item->Type) : eItemType::INVALID_VALUE;
    if (itemType == eItemType::Material)
        return order + MEMORY_PIECE_VIEW_SORT_ORDER;
    bool isStarChip = itemType == eItemType::Currency && eCurrencyId(id) == eCurrencyId::MemoryPieceCoin;
    return isStarChip ? order + MEMORY_PIECE_COIN_VIEW_SORT_ORDER : order;
}
