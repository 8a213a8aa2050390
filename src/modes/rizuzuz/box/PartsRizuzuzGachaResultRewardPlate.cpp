/*
 * Lists what was drawn, several prizes to a line. The controller keeps the items and divides them
 * into lines, and a plate fills its places from the first item of its line onward.
 */
#include "modes/rizuzuz/box/PartsRizuzuzGachaResultRewardPlate.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "resource/ResourceId.h"
#include "ui/util/RewardIcons.h"
#include "ui/util/RewardUtility.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsRizuzuzGachaResultRewardPlate::PartsItemParam, Base, NameLabel, IconTexture)
FIELDS(PartsRizuzuzGachaResultRewardPlate, partsItemParams)

void PartsRizuzuzGachaResultRewardPlate::PartsItemParam::Show(const BoxResultItem& item) const
{
    std::string name = RewardUtility::GetRewardName(item.id, item.type);
    // The packet goes into the name first and the count around it, so a prize with packet 3 and
    // count 2 shows both numbers.
    if (item.packet > 1)
        name = ConstText::Format(eTextId::RIZUZUZ_GACHA_REWARD_COUNT_ONE, name, item.packet);
    if (item.count > 1)
        name = ConstText::Format(eTextId::RIZUZUZ_GACHA_REWARD_COUNT, name, item.count);
    NameLabel->SetText(name);
    IconTexture->SetMainTexture(ResourceDefine::GetRewardIconTexture(item.id, item.type));
}

void PartsRizuzuzGachaResultRewardPlate::InitReward(const List<BoxResultItem>& items, int first)
{
    // The layout needs VIEW_ITEM_COUNT places, because the next line starts that many items
    // further on. Places beyond the end are hidden, as in a last line that is not full.
    for (int i = 0; i < partsItemParams.Count(); i++) {
        bool isUsed = first + i < items.Count();
        partsItemParams[i].Base->SetActive(isUsed);
        if (isUsed)
            partsItemParams[i].Show(items[first + i]);
    }
}

void PartsRizuzuzGachaResultRewardListController::Init(const List<BoxResultItem>& items)
{
    constexpr int IN_A_LINE = PartsRizuzuzGachaResultRewardPlate::VIEW_ITEM_COUNT;
    itemList = items;
    // Rounded up: with 5 in a line, 11 items would need (11 + 4) / 5 = 3 lines, and no items need
    // none.
    Create(eResourceId::SCROLL_ITEM_PARTS_RIZUZUZ_GACHA_RESULT_REWARD_PLATE,
           (itemList.Count() + IN_A_LINE - 1) / IN_A_LINE, true);
}

void PartsRizuzuzGachaResultRewardListController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    constexpr int IN_A_LINE = PartsRizuzuzGachaResultRewardPlate::VIEW_ITEM_COUNT;
    // Needs the same number of lines as Init created; a line's number times its places gives its
    // first item.
    FillContents<PartsRizuzuzGachaResultRewardPlate>(
        contents, dataIndex, (itemList.Count() + IN_A_LINE - 1) / IN_A_LINE,
        [this](auto& plate, int line) { plate.InitReward(itemList, line * IN_A_LINE); });
}
