/*
 * Looks up an item's effect once, when constructed, and words it on demand. The constructor goes
 * from item to effect to the reward for the level; where a step finds nothing, the pointers from
 * there on stay null, and the text method picks its wording by them.
 */
#include "modes/room/RoomEffectPackData.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "data/InventoryInfo.h"
#include "data/master/MasterDataManager.h"
#include "data/master/room/MasterRoomEffect.h"
#include "data/master/room/MasterRoomEffectRewardGet.h"
#include "data/master/room/MasterRoomItem.h"
#include "modes/room/data/RoomRules.h"
#include "ui/util/RewardUtility.h"

RoomEffectPackData::RoomEffectPackData(int roomItemId, int level)
{
    if (auto item = MasterDataManager::Instance()->masterRoomItem->Get(roomItemId))
        EffectRoot = item->EffectParam();
    if (EffectRoot)
        RewardGet = EffectRoot->GetRewardGet(level);
}

std::string RoomEffectPackData::GetEeffectText(bool isColoring) const
{
    // An effect without a reward at this level still has a text if it is flagged vudire.
    if (!RewardGet)
        return EffectRoot && EffectRoot->vudire ? ConstText::Name(eTextId::ROOM_EFFECT_VUDIRE) : "";
    // Interval, step and maximum go through this; the reward's name stays plain.
    auto emphasize = [&](const FormatArgument& value) {
        return isColoring ? ColorUtil::EnchantCode(eColorGradation::EmphasisOrange, value) : Format("{0}", value);
    };
    return ConstText::Format(eTextId::ROOM_EFFECT_REWARD_GET, emphasize(RoomUtil::ParseTime(RewardGet->intervalSecond)),
                             RewardUtility::GetRewardName(RewardGet->rewardId, eInventoryType(RewardGet->rewardType)),
                             emphasize(RewardGet->incStep), emphasize(RewardGet->maxCount));
}
