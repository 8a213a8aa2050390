/*
 * Shows the history of gold purchases as a scroll list and animates new ones into it. The
 * controller keeps the purchases oldest first and turns the index round when it fills a plate, so
 * one added at the end of the list appears in the first line. AddItems starts a routine that takes
 * new purchases one by one: the plates slide, the purchase joins the list, the contents are
 * created anew and the first plate plays its animation. These steps share animationSpeed, which
 * may change while they run.
 */
#include "outgame/store/PartsGoldShopPlate.h"

#include "core/text/TextId.h"
#include "engine/animator/Animator.h"
#include "engine/render/Texture.h"
#include "engine/scene/World.h"
#include "engine/ui/UITexture.h"
#include "outgame/popup/PopUpDialogs.h"
#include "resource/ResourceId.h"
#include "sound/SoundManager.h"
#include "ui/util/RewardIcons.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/CustomUIScrollContentManager.h"

FIELDS(PartsGoldShopPlate::RewardItem, IconTexture, NumLabel, RewardIconButton)
FIELDS(PartsGoldShopPlate, useJewelTypeLabel, useJewelLabel, getGoldTitleLabel, getPaidGoldLabel, getFreeGoldLabel,
       rewardItems, mainAnim)

void PartsGoldShopPlate::Show(const AlchemyRewardData& purchase)
{
    bool isFree = purchase.UseJewelType == AlchemyRewardData::JewelType::Free;
    eTextId kind = isFree ? eTextId::NO_COMPENSATION : eTextId::COMPENSATION;
    useJewelTypeLabel->SetText(kind);
    useJewelLabel->SetTextCurrency(purchase.UseJewel);
    getGoldTitleLabel->SetText(kind);
    getPaidGoldLabel->SetTextCurrency(purchase.LowerGold);
    getFreeGoldLabel->SetTextCurrency(purchase.BonusFreeGold);
    SetReward(purchase.InventoryDatas);
}

void PartsGoldShopPlate::SetReward(const List<AlchemyInventoryData>& rewards)
{
    for (int i = 0; i < rewardItems.Count(); i++) {
        const RewardItem& item = rewardItems[i];
        // Aligns the rewards with the last slot. With 4 slots and 2 rewards the numbers are -2,
        // -1, 0 and 1: two slots hide, and the last two show rewards 0 and 1. With 6 rewards they
        // run from 2 to 5, so the first two rewards are not shown.
        int number = rewards.Count() - rewardItems.Count() + i;
        item.RewardIconButton->SetActive(number >= 0);
        if (number < 0)
            continue;
        const AlchemyInventoryData& reward = rewards[number];
        auto type = eInventoryType(reward.Type);
        item.IconTexture->SetMainTexture(ResourceDefine::GetRewardIconTexture(reward.Id, type));
        item.NumLabel->SetText(eTextId::MULTIPLICATION_NUM, reward.Received);
        Dialogs::TellWhenHeld(*item.RewardIconButton, reward.Id, type);
    }
}

Routine PartsGoldShopPlate::PlayAddLineAnimation(float speed)
{
    mainAnim->speed = speed;
    mainAnim->SetTrigger("In");
    // Lets the animator take in the trigger without moving time on, before EndOf looks at it.
    mainAnim->Advance(0);
    co_await Animator::EndOf(mainAnim);
    // Also undoes a speed that SetAnimationSpeed has set in the meantime.
    mainAnim->speed = 1;
}

void PartsGoldShopPlate::SetAnimationSpeed(float speed) { mainAnim->speed = speed; }

void PartsGoldShopPlateController::Init(const List<AlchemyRewardData>& history)
{
    itemDataList = history;
    Create(eResourceId::SCROLL_ITEM_PARTS_GOLD_SHOP_PLATE, itemDataList.Count(), true);
    ForceItemUpdate();
}

void PartsGoldShopPlateController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    int count = itemDataList.Count();
    FillContents<PartsGoldShopPlate>(contents, dataIndex, count, [&](PartsGoldShopPlate& plate, int index) {
        // With 3 purchases, index 0 shows itemDataList[2], the latest, and index 2 shows
        // itemDataList[0].
        plate.Show(itemDataList[count - 1 - index]);
    });
}

void PartsGoldShopPlateController::AddItems(const List<AlchemyRewardData>& added, Action<> onAddItem, Action<> onEnd)
{
    if (!added.IsEmpty())
        StartRoutine(AddEach(added, std::move(onAddItem), std::move(onEnd)));
}

Ref<PartsGoldShopPlate> PartsGoldShopPlateController::FirstPlate() const
{
    for (const Ref<CustomUIScrollContentManager>& plate : curUIScrollContent->GameObjList())
        if (curUIScrollContent->LineOf(*plate) == 0)
            return plate->sceneObject->GetComponentInChildren<PartsGoldShopPlate>();
    return nullptr;
}

// The speed has to be above 0: at 0 the time in MakeRoom would stand still and its loop would not
// end. MakeRoom picks up a new speed with its next frame, but a plate that is already playing has
// to be told directly.
void PartsGoldShopPlateController::SetAnimationSpeed(float speed)
{
    animationSpeed = speed;
    if (Ref<PartsGoldShopPlate> first = FirstPlate())
        first->SetAnimationSpeed(speed);
}

static constexpr float ITEM_ADD_MOVE_TIME = 0.2f;

// All that is there slides down by a plate.
Routine PartsGoldShopPlateController::MakeRoom()
{
    struct Place {
        Ref<SceneObject> plate;
        Vector3 position;
    };
    // Each frame is computed from these starting positions, so rounding errors don't add up and
    // the plates can be put back exactly.
    List<Place> places;
    for (const Ref<CustomUIScrollContentManager>& plate : curUIScrollContent->GameObjList())
        places.Add({plate->sceneObject, plate->sceneObject->LocalPosition()});
    auto way = static_cast<float>(curUIScrollContent->ContentSize() + curUIScrollContent->ContentOffset());
    // With an empty list there is nothing to slide, so the first purchase appears without this
    // delay.
    for (float time = 0; time < ITEM_ADD_MOVE_TIME && !itemDataList.IsEmpty();) {
        co_await NextFrame();
        time += World::Current().DeltaTime() * animationSpeed;
        // The last frame may overshoot: at 0.25 seconds the ratio would be 1.25, and the cut to 1
        // stops the plates exactly at the full way.
        for (const Place& place : places)
            place.plate->SetLocalPosition(place.position -
                                          Vector3{0, way * std::min(1.0f, time / ITEM_ADD_MOVE_TIME), 0});
    }
    // The slide is only for show. Positions are restored before AddEach creates the contents for
    // the longer list, so no offset is carried over.
    for (const Place& place : places)
        place.plate->SetLocalPosition(place.position);
}

// The list comes by value because the routine goes on after AddItems has returned, when a
// reference to the caller's list could dangle.
Routine PartsGoldShopPlateController::AddEach(List<AlchemyRewardData> added, Action<> onAddItem, Action<> onEnd)
{
    for (const AlchemyRewardData& purchase : added) {
        co_await MakeRoom();
        // Has to come before onAddItem and Create: the callback then finds IsEmpty false, and the
        // new purchase is counted.
        itemDataList.Add(purchase);
        onAddItem();
        Create(eResourceId::SCROLL_ITEM_PARTS_GOLD_SHOP_PLATE, itemDataList.Count(), true);
        ForceItemUpdate();
        SoundManager::Instance()->PlaySe(eSE::SYS_MANABOX_OPEN_01);
        if (Ref<PartsGoldShopPlate> first = FirstPlate())
            co_await first->PlayAddLineAnimation(animationSpeed);
        // The pause shrinks with the speed: 0.2 seconds at speed 1, 0.1 at speed 2.
        co_await Seconds(ITEM_ADD_MOVE_TIME / animationSpeed);
    }
    onEnd();
}
