/*
 * Runs a special login bonus from its row of days to today's gift. SetData creates items, logo and
 * navigator; the logo's animator callback then starts ShowItems, while Present waits for the items
 * and the voice, or for a tap that lets SkipAppearAnime put them into their final state. The
 * callbacks of items, stamp and gift merely set flags or count down, and the routines poll these
 * once a frame. todayDetailData.count links the parts: the days before it are shown stamped, and
 * its own gets the stamp in Present.
 */
#include "outgame/login_bonus/PartsSpecialLoginBonusBase.h"

#include "data/master/login_bonus/MasterLoginBonusData.h"
#include "engine/animator/Animator.h"
#include "engine/render/Texture.h"
#include "outgame/login_bonus/LoginBonusManager.h"
#include "outgame/login_bonus/PartsSpecialLoginBonusItem.h"
#include "outgame/login_bonus/PartsSpecialLoginBonusLogo.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/figure/FacialCharacter.h"
#include "ui/figure/PartsNaviCharacterCommentPanel.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(LoginBonusPresentation, PartsSpecialLoginBonusBase, itemNode, facialCharacter, charaCommentPanel,
          logoParentObject, getItemObjct, naviAnimator, getItemAnimator, getItem, getItemInfoLabel,
          naviAnimatorFunction, getItemAnimatorFunction)

void PartsSpecialLoginBonusBase::SetData(const Master::LoginBonusData& bonus, const Master::LoginBonusDetail& today,
                                         const List<InventoryInfo>& rewards, const std::string& rewardMessage)
{
    // These two come first, since CreateLogo and ShowNavigator read them.
    campaignId = bonus.login_bonus_id;
    todayDetailData = today;
    CreateItems(rewards, bonus.stamp_id);
    CreateLogo(bonus);

    getItem.SetReward(LoginBonusManager::RewardOf(today));
    getItemInfoLabel->SetText(rewardMessage);
    getItemObjct->SetActive(false);
    getItemAnimatorFunction->Init(Bind(this, [this] { isGetItemAnimeEnd = true; }));

    bool hasNavigator = today.character_id > 0;
    naviAnimator->SetActive(hasNavigator);
    skipButton->SetActive(hasNavigator);
    if (hasNavigator)
        ShowNavigator();
}

void PartsSpecialLoginBonusBase::CreateItems(const List<InventoryInfo>& rewards, int stampId)
{
    constexpr int ITEM_ICON_ADD_DEPTH = 20;   // earlier days lie above later ones
    // The table is chosen by the number of rewards and must have a place for each of them.
    auto table = resourceMgr->InstantiateAndGetComponent<PartsSpecialLoginBonusItemTable>(
        eResourceId::PARTS_LOGIN_BONUS_ITEM_TABLE, itemNode, rewards.Count());
    for (int i = 0; i < rewards.Count(); i++) {
        auto item = resourceMgr->InstantiateAndGetComponent<PartsSpecialLoginBonusItem>(
            eResourceId::PARTS_LOGIN_BONUS_REWARD_ITEM, table->ItemObjects()[i]);
        // With 7 days the first gets 140 and the last 20.
        item->SetData(rewards[i], stampId, (rewards.Count() - i) * ITEM_ICON_ADD_DEPTH);
        item->SetActive(false);
        itemObjects.Add(item);
    }
}

void PartsSpecialLoginBonusBase::CreateLogo(const Master::LoginBonusData& bonus)
{
    auto textureOf = [this](eResourceId id) {
        return resourceMgr->LoadResourceImmediately<Texture>(id, campaignId, false);
    };
    // A campaign without a logo of its own gets the one with number 0.
    bool hasOwn = bool(resourceMgr->LoadResourceImmediately(eResourceId::LOGIN_BONUS_LOGO_ITEM, campaignId, false));
    logoData = resourceMgr->InstantiateAndGetComponent<PartsSpecialLoginBonusLogo>(
        eResourceId::LOGIN_BONUS_LOGO_ITEM, logoParentObject, hasOwn ? campaignId : 0);
    logoData->SetData(textureOf(eResourceId::LOGIN_BONUS_LOGO), textureOf(eResourceId::LOGIN_BONUS_LOGO_GLOW));
    logoData->SceudleLabel()->SetText(PeriodOf(bonus));
    logoData->SetAnimatorFunction(Bind(this, [this] {
        iconAppearCoroutine = ShowItems();
        StartRoutine(iconAppearCoroutine);
    }));
}

void PartsSpecialLoginBonusBase::ShowNavigator()
{
    const Master::LoginBonusDetail& today = todayDetailData;
    charaCommentPanel->SetData(today.character_name, today.description);
    charaCommentPanel->SetActive(false);   // until the navigator has come
    naviAnimatorFunction->Init(Bind(this, &PartsSpecialLoginBonusBase::callbackNaviAnimation));
    CreateNavigator(today.character_id, {today.voice_id}, facialCharacter->sceneObject);
}

void PartsSpecialLoginBonusBase::callbackNaviAnimation()
{
    if (!std::exchange(isPlayVoice, true))
        Speak(todayDetailData.voice_id);
}

Routine PartsSpecialLoginBonusBase::Present()
{
    co_await Seconds(1);
    AwaitTap();
    // Without a navigator no voice would ever end, and the loop below could be left by a tap
    // alone.
    if (todayDetailData.character_id < 1)
        isVoiceEnd = true;
    while (isTapWait && !(isItemAppearAnimeEnd && isVoiceEnd))
        co_await NextFrame();
    if (!isTapWait)
        SkipAppearAnime();
    onClickNext();   // a tap on the way to the gift leads nowhere

    // count starts at 1: on day 3 the index is 2, and IsStamped holds for 0 and 1. A day beyond
    // the items has no stamp to wait for and goes straight to the gift.
    if (int today = todayDetailData.count - 1; today < itemObjects.Count()) {
        itemObjects[today]->PlayStampAnimation(Bind(this, [this] { isStampAnimeEnd = true; }));
        while (!isStampAnimeEnd)
            co_await NextFrame();
    }

    getItemObjct->SetActive(true);
    getItemAnimator->Play("SpecialLoginBonusGetItemAnime_In");
    while (!isGetItemAnimeEnd)
        co_await NextFrame();
    AwaitTap();
    while (isTapWait)
        co_await NextFrame();

    // Still true from the first clip; left so, the wait below would end at once.
    isGetItemAnimeEnd = false;
    getItemAnimator->Play("SpecialLoginBonusGetItemAnime_End");
    while (!isGetItemAnimeEnd)
        co_await NextFrame();
    Finish();
}

Routine PartsSpecialLoginBonusBase::ShowItems()
{
    // The full number is set before the first tween starts, so that early ones can't bring it to 0
    // while others are still to come. With no items it is 0 and the wait ends at once.
    movingItems = itemObjects.Count();
    for (int i = 0; i < itemObjects.Count(); i++) {
        itemObjects[i]->SetActive(true);
        if (IsStamped(i))
            itemObjects[i]->SetStamp();
        itemObjects[i]->PlayAppearAnimation(Bind(this, [this] { movingItems--; }));
        co_await NextFrame();
    }
    while (movingItems > 0)
        co_await NextFrame();
    isItemAppearAnimeEnd = true;
}

void PartsSpecialLoginBonusBase::SkipAppearAnime()
{
    // Stopped first, or it would go on starting tweens on items that are put to their end here.
    StopRoutine(iconAppearCoroutine);
    for (int i = 0; i < itemObjects.Count(); i++) {
        itemObjects[i]->SetActive(true);
        if (IsStamped(i))
            itemObjects[i]->SetStamp();
        itemObjects[i]->SetEnd();
    }
    if (todayDetailData.character_id > 0) {
        naviAnimator->Play("SpecialLoginBonusNaviAnime_In", 0, 1);
        StopSpeaking();
    }
    logoData->PlayEnd();
}
