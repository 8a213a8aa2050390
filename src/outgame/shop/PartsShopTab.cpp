/*
 * Runs the column of shop tabs: which are open, which is selected, and how long the limited shop
 * remains. The position in SHOPS is the index into the widget lists, so those lists must follow
 * its order and be no longer than it. Initialize comes first, as it stores the callbacks and sets
 * each tab; SetLimitedShopActive then overrides the state of the limited shop's tab.
 */
#include "outgame/shop/PartsShopTab.h"

#include "core/text/TextId.h"
#include "data/eSystemId.h"
#include "engine/ui/UISprite.h"
#include "outgame/shop/ShopUtility.h"
#include "player/UserData.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsShopTab, tabButton, activeTabObject, spriteLock, veil, stripes, remainingTimeObj, remainingTime)

// From top to bottom
static constexpr eSystemId SHOPS[] = {
    eSystemId::NORMAL_SHOP,     eSystemId::MEMORY_PIECE_SHOP, eSystemId::ARENA_SHOP,   eSystemId::GRAND_ARENA_SHOP,
    eSystemId::EXPEDITION_SHOP, eSystemId::CLAN_BATTLE_SHOP,  eSystemId::LIMITED_SHOP, eSystemId::COUNTER_STOP_SHOP};

// The shop must be in SHOPS; for another one the result would be the length of the array, which is
// no valid tab.
static int TabOf(eSystemId shop)
{
    return static_cast<int>(std::find(std::begin(SHOPS), std::end(SHOPS), shop) - SHOPS);
}

void PartsShopTab::Initialize(Action<eSystemId> onTab, Action<eSystemId> onDisabledTab)
{
    callbackButtonNormal = std::move(onTab);
    callbackButtonDisable = std::move(onDisabledTab);
    for (int i = 0; i < tabButton.Count(); i++) {
        bool isReleased = ShopUtility::IsShopReleased(SHOPS[i]);
        spriteLock[i]->SetActive(!isReleased);
        SetOpen(i, isReleased);
    }
    // This tab is hidden altogether until its release, not just veiled.
    tabButton[TabOf(eSystemId::COUNTER_STOP_SHOP)]->SetActive(UserData::Instance()->IsCounterStopShopRelease());
}

void PartsShopTab::SetOpen(int tab, bool isOpen)
{
    veil[tab]->SetActive(!isOpen);
    // A closed tab can still be pressed, but calls the other callback. Assigning replaces the
    // earlier handler, so repeated calls don't pile up.
    tabButton[tab]->onClick = {
        Bind(this, [this, tab, isOpen] { (isOpen ? callbackButtonNormal : callbackButtonDisable)(SHOPS[tab]); })};
}

void PartsShopTab::ChangeTabs(eSystemId shop)
{
    for (int i = 0; i < activeTabObject.Count(); i++)
        activeTabObject[i]->SetActive(SHOPS[i] == shop);
}

Color PartsShopTab::ColorOf(eSystemId shop) const
{
    for (int i = 0; i < stripes.Count(); i++)
        if (SHOPS[i] == shop)
            return stripes[i]->GetColor();
    // For a shop that has no stripe.
    return WHITE;
}

void PartsShopTab::SetLimitedShopActive(bool isActive)
{
    remainingTimeObj->SetActive(isActive);
    SetOpen(TabOf(eSystemId::LIMITED_SHOP), isActive);
}

void PartsShopTab::SetLimitedShopRemainTime(int minutes, int seconds)
{
    // 0 minutes and 45 seconds show only the seconds; 2 and 5 show both.
    if (minutes < 1)
        remainingTime->SetText(eTextId::REMAINING_SECOND, seconds);
    else
        remainingTime->SetText(eTextId::TIME_MINUTE_SECOND, minutes, seconds);
}
