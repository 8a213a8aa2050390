/*
 * Keeps track of the one web page that is open and translates between page ids and addresses.
 * OpenWebView connects a screen's callbacks to this manager, notes the page as current and loads
 * it, ChangeUrl swaps the page in the same screen, and CloseWebView ends it. Calls that need an
 * open page do nothing without one. Commands from the page come back through handleWebViewCommand,
 * and the stack of earlier ids lets a dialog lead back to the page before.
 */
#include "outgame/web/WebViewManager.h"

#include "core/device/CustomPreference.h"
#include "core/device/DeviceManager.h"
#include "engine/app/Application.h"
#include "engine/app/LaunchSettings.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "outgame/web/WebDialogs.h"
#include "outgame/web/WebPage.h"
#include "outgame/web/WebViewScreen.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogManager.h"

namespace {

struct WebViewData {
    eUrlId id;
    // GetUrl puts the argument in place of {0}.
    const char* url;       // on the game's web server
    bool hasArg = false;   // there is no page without its argument
};

}

// An address is looked up from the top, so the help's first page stands for all of its pages.
static constexpr WebViewData WEB_PAGES[] = {
    {eUrlId::GACHA_DESCRIPTION, "gacha_description/index/{0}", true},
    {eUrlId::GACHA_NOTICE, "gacha_description/notice/{0}", true},
    {eUrlId::GACHA_PROVIDES_PERCENTAGE, "provides_percent/gacha/{0}", true},
    {eUrlId::INFORMATION_UPDATE, "information/index/0/1/10/1"},
    {eUrlId::INFORMATION_EVENT, "information/index/0/2/10/1"},
    {eUrlId::INFORMATION_BUGS, "information/index/0/4/10/1"},
    {eUrlId::USER_POLICY, "agreement"},
    {eUrlId::USER_POLICY_FIRST_VIEW, "agreement/first_view/{0}"},
    {eUrlId::USER_POLICY_UPDATE, "agreement/first_view/{0}"},
    {eUrlId::PRIVACY_POLICY, "privacy_policy"},
    {eUrlId::COPYRIGHT, "rights"},
    {eUrlId::TRANSACTION_LAWS, "trade_law"},
    {eUrlId::SETTLEMENT_LAWS, "fund_settlement"},
    {eUrlId::TERM_BOOK_ALL, "glossary/detail"},
    {eUrlId::TERM_BOOK_CATEGORY, "glossary/detail/{0}", true},
    {eUrlId::GOLD_SHOP_ADDITION_ITEM, "provides_percent/goldset/{0}", true},
    {eUrlId::INFORMATION_GLOBAL_PACK, "season_pack_description/index/{0}"},
    {eUrlId::INFORMATION_SEASON_PACK, "season_pack_description/index/{0}"},
    {eUrlId::INFORMATION_TRAINING_PACK, "season_pack_description/index/{0}"},
    {eUrlId::HELP_MENU, "help/index"},
    {eUrlId::CHARA_DETAIL, "help/index/10"},
    {eUrlId::HELP_ARENA, "help/index/4"},
    {eUrlId::HELP_GRAND_ARENA, "help/index/5"},
    {eUrlId::HELP_DUNGEON, "help/index/2"},
    {eUrlId::HELP_QUEST_SPECIAL, "help/index/1"},
    {eUrlId::CLAN, "help/index/7"},
    {eUrlId::JOIN_CLAN, "help/index/7"},
    {eUrlId::CLAN_BATTLE, "help/index/3"},
    {eUrlId::HELP_COOP, "help/index/8"},
    {eUrlId::HELP_EVENT, "help/index/20"},
    {eUrlId::HELP_TOWER, "help/index/21"},
    {eUrlId::CARTOON, "cartoon"},
    {eUrlId::CARTOON_PAGE, "cartoon/#{0}"},
    {eUrlId::HELP_ROOM, "help/index/11"},
    {eUrlId::HELP_UNIQUE_EQUIP_QUEST, "help/index/22"},
    {eUrlId::HELP_GLOBAL_RAID, "help/index/23"},
    {eUrlId::HELP_PROFILE_MAKER, "help/index/28"},
    {eUrlId::TAVERNEL_LOGIN_URL, "{0}", true},   // from here on the argument is the whole address
    {eUrlId::SIWA_AUTH_INDEX, "{0}", true},
    {eUrlId::TAVERNEL_TERM_OF_SERVICE, "{0}", true},
    {eUrlId::TAVERNEL_PRIVACY_POLICY, "{0}", true},
};

// Both settings stand in for the argument when GetUrl is called without one for the publisher's
// pages.
static LaunchSetting<std::string> termsPage("terms-page", "agreement",
                                            "the publisher's terms of service: an address, or a page of web-server");
static LaunchSetting<std::string> privacyPage("privacy-page", "privacy_policy", "his privacy policy, likewise");

void WebViewManager::AddLaunchSettings()
{
    LaunchSettings::Add(termsPage);
    LaunchSettings::Add(privacyPage);
}

// Returns an empty string if the page is unknown or lacks an argument that it can't do without,
// and ChangeUrl then loads nothing. GACHA_NOTICE with the argument 5 gives
// "gacha_description/notice/5" behind the server's address.
std::string WebViewManager::GetUrl(eUrlId urlId, const std::string& given)
{
    const std::string& argument = !given.empty()                                 ? given
                                  : urlId == eUrlId::TAVERNEL_TERM_OF_SERVICE ? *termsPage
                                  : urlId == eUrlId::TAVERNEL_PRIVACY_POLICY  ? *privacyPage
                                                                              : given;
    for (const WebViewData& page : WEB_PAGES) {
        if (page.id != urlId || (page.hasArg && argument.empty()))
            continue;
        std::string url = argument.empty() ? page.url : Format(page.url, argument);
        // Depends on the order of eUrlId: the ids whose argument is a whole address must have the
        // highest values, from TAVERNEL_LOGIN_URL on. Even for these, an argument such as
        // "agreement" isn't a web address and is looked for on the game's server.
        bool isWhole = urlId >= eUrlId::TAVERNEL_LOGIN_URL && IsWebAddress(url);
        return isWhole ? url : CustomPreference::GetWebContentsServerURL() + url;
    }
    return "";
}

eUrlId WebViewManager::GetUrlIdFromURLString(const std::string& url)
{
    // The entry may stand anywhere in the address, and the first match wins. "help/index/10"
    // therefore gives HELP_MENU and not CHARA_DETAIL, because "help/index" comes earlier in the
    // table.
    for (const WebViewData& page : WEB_PAGES)
        if (url.find(page.url) != url.npos)
            return page.id;
    return eUrlId::NONE;
}

void WebViewManager::onInit()
{
    prevUrlIdStack.Clear();
    currentUrlId = eUrlId::NONE;
}

// Its dialog may also have gone with the whole screen.
bool WebViewManager::IsOpenWebView() const
{
    // CloseWebView leaves openScreen set, so currentUrlId is what tells a closed page from an open
    // one.
    return currentUrlId != eUrlId::NONE && openScreen && openScreen->sceneObject->IsActive();
}

// Returns true if there is no network, and has then already opened the notice, so callers need
// only return.
bool WebViewManager::IsDisconnectNetwork(Action<> callback)
{
    if (DeviceManager::IsReachability())
        return false;
    dialogMgr->OpenSubmit(DialogSubmit::eType::NETWORK_ERROR_PLEASE_RETRY, std::move(callback));
    return true;
}

void WebViewManager::OpenWebView(eUrlId urlId, Ref<WebViewScreen> screen, const std::string& argument,
                                 Action<const std::string&> callback)
{
    // A second page doesn't replace an open one; ChangeUrl is there for that. The open page is
    // checked first, so no notice about the network appears in that case.
    if (IsOpenWebView() || IsDisconnectNetwork())
        return;
    openScreen = screen;
    screen->onMessage = Bind(this, &WebViewManager::handleWebViewCommand);
    screen->onFollow = Bind(this, &WebViewManager::Hook);
    // The member is read only when an error occurs, so a callback set after the page was opened is
    // used as well.
    screen->onError = Bind(this, [this](const std::string& error) { onError(error); });
    // Screen and id have to be set before MoveUrl, because ChangeUrl loads nothing unless
    // IsOpenWebView is true.
    currentUrlId = urlId;
    webViewCallBack = std::move(callback);
    MoveUrl(urlId, argument);
}

void WebViewManager::CloseWebView()
{
    if (!IsOpenWebView())
        return;
    // From here on the page counts as closed, and a second call returns at the top.
    currentUrlId = eUrlId::NONE;
    webViewCallBack = nullptr;
    if (openScreen)
        openScreen->Clear();
}

void WebViewManager::ChangeUrl(eUrlId urlId, const std::string& argument, Action<const std::string&> callback)
{
    if (!IsOpenWebView())
        return;
    currentUrlId = urlId;
    // Without a new callback the one from OpenWebView stays, so changing tabs doesn't cut the
    // dialog off from its page.
    if (callback)
        webViewCallBack = std::move(callback);
    MoveUrl(urlId, argument);
}

void WebViewManager::ChangeUrl(const std::string& url)
{
    // The address is empty when GetUrl has found no page, and what is shown then stays.
    if (IsOpenWebView() && openScreen && !url.empty())
        openScreen->Load(url);
}

void WebViewManager::MoveUrl(eUrlId urlId, const std::string& argument) { ChangeUrl(GetUrl(urlId, argument)); }

// The stack must not be empty, so the caller checks its count first. The id is taken off before
// the dialog opens; closing that dialog then leads one page further back instead of to the same
// one.
void WebViewManager::OpenPrevWebViewDialog()
{
    eUrlId before = prevUrlIdStack.Last();
    prevUrlIdStack.RemoveAt(prevUrlIdStack.Count() - 1);
    Dialogs::OpenWebView(before);
}

// Hands the address to the system and leaves the state of the open page alone.
void WebViewManager::OpenPCWebView(eUrlId urlId, const std::string& argument)
{
    Application::OpenURL(GetUrl(urlId, argument));
}

bool WebViewManager::Hook(const std::string& url)
{
    // Every address starts with an empty string, so without the first check an unset pattern would
    // catch all links.
    bool isHooked = !hookedPattern.empty() && url.starts_with(hookedPattern);
    if (isHooked)
        onHooked(url);
    return isHooked;
}

void WebViewManager::UnRegisterCallback()
{
    // The pattern goes together with its callback, so that Hook can't match and then call an empty
    // onHooked.
    hookedPattern.clear();
    onHooked = onError = nullptr;
}

// Carries out the commands that any page may give. "se:" plays the sound named after it, and
// "browser:" opens a link outside the game.
void WebViewManager::handleWebViewCommand(const std::string& command)
{
    constexpr std::string_view SE = "se:", BROWSER = "browser:";
    if (command.starts_with(SE))
        soundMgr->PlaySe(command.substr(SE.size()));
    else if (command.starts_with(BROWSER)) {
        std::string link = command.substr(BROWSER.size());
        // The link comes from the page, and OpenURL could otherwise be handed something other than
        // a web address.
        if (IsWebAddress(link))
            Application::OpenURL(link);
        else   // a page has no business with the player's files and programs
            Log::Warning("a page wants to open '" + link + "', which is no web address");
    }
    // The callback gets every command, also those already handled above. PartsDialogWebView picks
    // out its own by their beginning.
    webViewCallBack(command);
}
