// The pages that the game's web server has for players: news, help, terms, descriptions. One is open at a time, in the
// WebViewScreen of a dialog. A page may send the player on to another dialog; the manager knows the way back.
//
//     Dialogs::OpenWebView(eUrlId::HELP_ARENA);
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"
#include "engine/base/Fields.h"

class WebViewScreen;

// clang-format off
NAMED_ENUM(eUrlId,
    NONE, GACHA_DESCRIPTION, GACHA_NOTICE, GACHA_PROVIDES_PERCENTAGE, INFORMATION_UPDATE, INFORMATION_EVENT,
    INFORMATION_BUGS, CHARA_DETAIL, HELP_ARENA, HELP_GRAND_ARENA, HELP_DUNGEON, HELP_QUEST_SPECIAL, CLAN, JOIN_CLAN,
    CLAN_BATTLE, HELP_COOP, HELP_MENU, HELP_EVENT, HELP_TOWER, HELP_ROOM, HELP_UNIQUE_EQUIP_QUEST, HELP_GLOBAL_RAID,
    HELP_PROFILE_MAKER, USER_POLICY, USER_POLICY_FIRST_VIEW, USER_POLICY_UPDATE, PRIVACY_POLICY, COPYRIGHT,
    TRANSACTION_LAWS, SETTLEMENT_LAWS, TERM_BOOK_ALL, TERM_BOOK_CATEGORY, GOLD_SHOP_ADDITION_ITEM,
    INFORMATION_GLOBAL_PACK, INFORMATION_SEASON_PACK, INFORMATION_TRAINING_PACK, CARTOON, CARTOON_PAGE, EXTERNAL_URL,
    TAVERNEL_LOGIN_URL, SIWA_AUTH_INDEX, TAVERNEL_TERM_OF_SERVICE, TAVERNEL_PRIVACY_POLICY)
// clang-format on

class WebViewManager final : public ManagerSingleton<WebViewManager> {
public:
    // The argument is what the page's address asks for; some pages can't be opened without. Every message of the page
    // reaches the callback.
    void OpenWebView(eUrlId urlId, Ref<WebViewScreen> screen, const std::string& argument = "",
                     Action<const std::string&> callback = nullptr);
    void CloseWebView();

    // In the open one
    void ChangeUrl(eUrlId urlId, const std::string& argument = "", Action<const std::string&> callback = nullptr);
    void ChangeUrl(const std::string& url);
    void MoveUrl(eUrlId urlId, const std::string& argument = "");   // it still counts as the page before
    void ReloadTopPage() { MoveUrl(CurrentUrlId()); }

    eUrlId CurrentUrlId() const { return currentUrlId; }
    bool IsOpenWebView() const;

    // The way back: each closed dialog leads to the one before.
    void PushCurrentUrlId() { prevUrlIdStack.Add(currentUrlId); }
    int GetWebViewStackCount() const { return prevUrlIdStack.Count(); }
    void OpenPrevWebViewDialog();

    bool IsDisconnectNetwork(Action<> callback = nullptr);   // and says so; the callback follows when that is closed
    void OpenPCWebView(eUrlId urlId, const std::string& argument = "");   // in the system's own browser

    // A page on which somebody signs in ends at an address that nobody loads: whoever has opened it is told. So is he
    // when a page doesn't load.
    void SetOnHookedPattern(const std::string& beginning) { hookedPattern = beginning; }
    void SetOnHookedCallback(Action<const std::string&> callback) { onHooked = std::move(callback); }
    void SetOnErrorCallback(Action<const std::string&> callback) { onError = std::move(callback); }
    void UnRegisterCallback();

    static void AddLaunchSettings();
    static std::string GetUrl(eUrlId urlId, const std::string& argument = "");   // empty when there is none
    static eUrlId GetUrlIdFromURLString(const std::string& url);

private:
    void onInit() override;
    void handleWebViewCommand(const std::string& command);
    bool Hook(const std::string& url);

    eUrlId currentUrlId = eUrlId::NONE;
    List<eUrlId> prevUrlIdStack;
    Ref<WebViewScreen> openScreen;
    Action<const std::string&> webViewCallBack;
    std::string hookedPattern;
    Action<const std::string&> onHooked, onError;
};
