/*
 * Settles which shops a player may enter and follows the limited shop's stays.
 * UpdateLimitedShopList maintains the list in UserData, GetLimitedShopInfo reads it behind the
 * release check, and OpenLimitedShopIfOpen compares what it finds with the close time in the save
 * data, so that a stay is announced once. CheckUpdateNormalShop spares a request while the goods
 * at hand are current.
 */
#include "outgame/shop/ShopUtility.h"

#include "data/SystemIdDefine.h"
#include "data/master/MasterDataManager.h"
#include "data/master/shop/MasterFixLineupGroupSet.h"
#include "modes/clan_battle/ClanBattleUtil.h"
#include "modes/quest/map/QuestMapWays.h"
#include "network/ApiManager.h"
#include "outgame/shop/ShopDialogs.h"
#include "outgame/shop/ShopRequests.h"
#include "outgame/tutorial/TutorialManager.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/ScreenQuestions.h"
#include "ui/screen/ViewManager.h"

// The clan battle's shop stays for whoever has been there once, or has coins left.
bool ShopUtility::IsShopReleased(eSystemId systemId)
{
    // The general release check binds the clan battle's shop too: an earlier visit or leftover
    // coins don't open it while that check fails.
    return UserUtil::CheckReleaseContents(systemId) &&
           (systemId != eSystemId::CLAN_BATTLE_SHOP || SaveDataManager::Instance()->TutorialClanBattleUnlock() ||
            ClanBattleUtil::IsClanBattleOpen(true) || UserData::Instance()->ClanCoin() > 0);
}

List<eSystemId> ShopUtility::CreateItemSystemIdList(int itemId)
{
    int level = UserData::Instance()->UserInfo->TeamLevel;
    List<eSystemId> shops;
    for (auto lineup : MasterDataManager::Instance()->masterFixLineupGroupSet->dictionary()) {
        eSystemId shop = SystemIdDefine::ShopOfLineup(lineup->lineup_group_set_id);
        // Both ends of the range count, and -1 means no upper end: level 50 fits 40 to 50 and 40
        // to -1, but not 40 to 49.
        bool isForHim = lineup->team_level_from <= level && (level <= lineup->team_level_to || lineup->team_level_to == -1);
        // Several lineups can lead to one shop, which is listed once.
        if (isForHim && lineup->RewardIds.Contains(itemId) && shop != eSystemId::INVALID_VALUE && !shops.Contains(shop))
            shops.Add(shop);
    }
    return shops;
}

bool ShopUtility::CheckUpdateNormalShop(Action<> callback, Action<int> error)
{
    Shared<ShopInfo> shop = UserData::Instance()->findShopInfo(eSystemId::NORMAL_SHOP);
    // The renewal second itself still counts as current. The callback has already run when the
    // caller gets false.
    if (shop && UserData::Instance()->NowUnixTime() <= shop->NextRenewalTime) {
        callback();
        return false;
    }
    ApiManager::Instance()->AddShopItemListPostParam({});
    ApiManager::Instance()->Exec(std::move(callback), std::move(error));
    return true;
}

// Checks the release but not the close time, which OpenLimitedShopIfOpen compares for itself.
Shared<LimitedShop> ShopUtility::GetLimitedShopInfo(eSystemId systemId)
{
    Shared<LimitedShop> found;
    int id = static_cast<int>(systemId);
    if (UserUtil::CheckReleaseContents(systemId))
        for (const Shared<LimitedShop>& shop : UserData::Instance()->LimitedShopList)
            if (shop->SystemId == id)
                found = shop;
    return found;
}

void ShopUtility::UpdateLimitedShopList(const List<Shared<LimitedShop>>& appeared)
{
    auto user = UserData::Instance();
    List<Shared<LimitedShop>>& shops = user->LimitedShopList;
    // Expired ones go first, or a returning shop would pass for known below and its new close time
    // would be dropped.
    shops.RemoveAll([now = user->NowUnixTime()](const Shared<LimitedShop>& shop) { return shop->CloseTime <= now; });
    for (const Shared<LimitedShop>& shop : appeared) {
        bool isKnown = false;
        for (const Shared<LimitedShop>& other : shops)
            isKnown |= other->SystemId == shop->SystemId;
        if (isKnown)
            continue;
        shops.Add(shop);
        if (shop->CloseTime == 0)   // the first one ever, which waits for its introduction
            SaveDataManager::Instance()->SetTutorialLimitedShopOpen(true);
    }
    ViewManager::Instance()->NotifyFooterButton(eViewCategory::HOME, ScreenQuestions::IsHomeNotification());
}

// The device remembers until when the last one stayed that it has announced.
void ShopUtility::OpenLimitedShopIfOpen(Action<> callbackClose)
{
    auto save = SaveDataManager::Instance();
    Shared<LimitedShop> shop = GetLimitedShopInfo(eSystemId::LIMITED_SHOP);
    // With 5000 saved and the clock at 4000, a close time of 5000 is the stay already announced
    // and 9000 a new one.
    bool isNew = shop && shop->CloseTime > std::max(save->LimitedShopCloseTime(), UserData::Instance()->NowUnixTime());
    // Saved before the dialog opens, so leaving the game meanwhile brings no second announcement.
    // With no shop there, the mark falls back to 0.
    if (!shop || isNew) {
        save->SetLimitedShopCloseTime(shop ? shop->CloseTime : 0);
        save->Save();
    }
    if (!isNew)
        return callbackClose();
    auto tutorials = TutorialManager::Instance();
    bool isTutorialNext = TutorialUtility::CheckContentReleaseWithTutorial();   // nobody may touch anything before it
    if (isTutorialNext)
        tutorials->SetTutorialBlockObject(false);
    if (QuestMapUtility::IsStartAreaClearFX())
        BlockLayerManager::Instance()->SetBlockContentRelease(false);
    Dialogs::OpenShopArrival(Bind(tutorials, [tutorials, isTutorialNext, callbackClose] {
        if (isTutorialNext)
            tutorials->SetTutorialBlockObject(true);
        callbackClose();
    }));
    ViewManager::Instance()->NotifyFooterButton(eViewCategory::HOME, ScreenQuestions::IsHomeNotification());
}
