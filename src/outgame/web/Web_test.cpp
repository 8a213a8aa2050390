/*
 * Tests the web pages from the parser up to the dialogs and the comics view. The first three tests
 * call plain functions; the others run a PlayingGame against a local server and step it with
 * FramesUntil until a text, a callback or a view turns up. Links are followed by calling the
 * button's first onClick handler, as a press would.
 */
#include "TestPlayingGame.h"
#include "core/device/CustomPreference.h"
#include "engine/net/TestWebServer.h"
#include "engine/ui/UILabel.h"
#include "outgame/web/WebDialogs.h"
#include "outgame/web/WebPage.h"
#include "outgame/web/WebViewManager.h"
#include "outgame/web/WebViewScreen.h"
#include "server/TestGameServer.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewBase.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"

#include <gtest/gtest.h>

// Each block is written as kind:text|address|height, so one string checks kinds, order and
// contents together. Title, comment and script yield nothing, white space shrinks to one space,
// and bold turns into the label's own [b] markup. Text outside any tag is a block too, while the
// lone < at the end is dropped.
TEST(WebPages, AreReadBlockByBlock)
{
    auto blocks = ReadWebPage(
        "<!DOCTYPE html><html><head><title>unseen</title></head><body><!-- <p>nor this</p> -->\n"
        "<h2>News &amp; more</h2>\n <p>Two\n  <b>big</b> words,<br>one line.</p><script>no()</script>"
        "<meta name=\"message\" content=\"seen\"><img src=\"/pictures/a.png\" height=\"90\"><a class=\"x\" href=\"detail/1?a=1&amp;b=2\">Read on</a>tail<");
    std::string all;
    for (const WebBlock& block : blocks)
        all += std::to_string(block.kind) + ":" + block.text + "|" + block.address + "|" +
               std::to_string(block.height) + "\n";
    EXPECT_EQ("1:News & more||0\n"
              "0:Two [b]big[/b] words,\none line.||0\n"
              "4:seen||0\n"
              "3:|/pictures/a.png|90\n"
              "2:Read on|detail/1?a=1&b=2|0\n"
              "0:tail||0\n",
              all);
    EXPECT_TRUE(ReadWebPage("").IsEmpty());
    // An unclosed comment swallows the rest of the page.
    EXPECT_TRUE(ReadWebPage("<!-- without an end").IsEmpty());
}

// A leading slash starts at the server's root, a bare name replaces the last part of the path, and
// a full address stays as it is. A page address without any path still gets its slash.
TEST(WebPages, LinksBeginWhereThePageLies)
{
    for (auto [link, expected] :
         {std::pair{"/help", "http://a:80/help"}, {"3", "http://a:80/news/3"}, {"https://b/c", "https://b/c"}})
        EXPECT_EQ(expected, ResolveWebAddress("http://a:80/news/2", link)) << link;
    EXPECT_EQ("http://a/x", ResolveWebAddress("http://a", "x"));
}

TEST(WebViews, KnowThePagesAddresses)
{
    EXPECT_EQ(eUrlId::HELP_MENU, WebViewManager::GetUrlIdFromURLString("http://x/help/index/21"));
    EXPECT_EQ(eUrlId::INFORMATION_EVENT, WebViewManager::GetUrlIdFromURLString("http://x/information/index/0/2/10/1"));
    EXPECT_EQ(eUrlId::NONE, WebViewManager::GetUrlIdFromURLString(""));
    // Here the argument is itself the whole address.
    EXPECT_EQ("https://partner/login", WebViewManager::GetUrl(eUrlId::TAVERNEL_LOGIN_URL, "https://partner/login"));
    EXPECT_TRUE(WebViewManager::GetUrl(eUrlId::TAVERNEL_TERM_OF_SERVICE).ends_with("/agreement"));
    // Without the argument that they need, these two have no address.
    EXPECT_EQ("", WebViewManager::GetUrl(eUrlId::GACHA_DESCRIPTION));
    EXPECT_EQ("", WebViewManager::GetUrl(eUrlId::EXTERNAL_URL));
    EXPECT_TRUE(WebViewManager::GetUrl(eUrlId::GACHA_DESCRIPTION, "7").ends_with("/gacha_description/index/7"));
}

TEST(WebViews, LeadOnToOtherPagesAndBack)
{
    TestGameServer server;
    PlayingGame game;
    auto dialogs = DialogManager::Instance();
    auto web = WebViewManager::Instance();
    // Waits until a label in the dialog has exactly this text. A dialog still in process doesn't
    // count, so the next step can act on it at once.
    auto shows = [&](eDialogId dialog, const std::string& text) {
        return game.FramesUntil([&] {
            Ref<SceneObject> object = dialogs->ObjectOf(dialog);
            if (!object || dialogs->IsProcess())
                return false;
            for (Ref<UILabel> label : object->GetComponentsInChildren<UILabel>())
                if (label->Text() == text)
                    return true;
            return false;
        });
    };
    auto follow = [&](eDialogId dialog, const std::string& text) {
        for (Ref<CustomUIButton> button : dialogs->ObjectOf(dialog)->GetComponentsInChildren<CustomUIButton>())
            if (auto label = button->sceneObject->GetComponentInChildren<UILabel>(); label && label->Text() == text)
                return button->onClick[0]();
        ADD_FAILURE() << "no link says " << text;
    };

    Dialogs::OpenWebInformation();
    ASSERT_TRUE(shows(eDialogId::WEB_INFORMATION, "Welcome to Ovrel"));
    follow(eDialogId::WEB_INFORMATION, "How the date changes");
    ASSERT_TRUE(shows(eDialogId::WEB_INFORMATION, "Back to the news"));
    // Both pages were read in the same dialog, so closing once is enough and no web view stays
    // open.
    dialogs->CloseOne();
    game.FramesUntil([&] { return !dialogs->IsOpen(); });
    EXPECT_FALSE(web->IsOpenWebView());

    Dialogs::OpenWebView(eUrlId::INFORMATION_UPDATE);
    ASSERT_TRUE(shows(eDialogId::WEB_VIEW, "Open the help"));
    follow(eDialogId::WEB_VIEW, "Open the help");
    ASSERT_TRUE(shows(eDialogId::WEB_VIEW, "Finding your way"));
    // The help was reached from the news by a dialog of its own, so closing it opens the news
    // again and uses up the one entry on the stack.
    dialogs->CloseOne();
    EXPECT_TRUE(shows(eDialogId::WEB_VIEW, "Welcome to Ovrel"));
    EXPECT_EQ(0, web->GetWebViewStackCount());
}

// As pages of sign-ins do, whose last address belongs to the game
TEST(WebViews, GoWhereAServerSendsThem)
{
    std::string heard;
    TestWebServer web;
    // Two redirects in a row, the second to a name under .invalid, which is reserved and never
    // resolves: the address can only be heard through the hook. The circle leads to itself until
    // the limit on redirects ends it.
    web.Get("/begin", [](const httplib::Request&, httplib::Response& answer) { answer.set_redirect("/middle?a=1"); });
    web.Get("/middle", [](const httplib::Request&, httplib::Response& answer) { answer.set_redirect("https://starloom.invalid/done?b=2"); });
    web.Get("/circle", [](const httplib::Request&, httplib::Response& answer) { answer.set_redirect("/circle"); });
    PlayingGame game;
    auto pages = WebViewManager::Instance();
    pages->SetOnHookedPattern("https://starloom.invalid/done");
    pages->SetOnHookedCallback(Bind(pages, [&](const std::string& address) { heard = address; }));
    pages->SetOnErrorCallback(Bind(pages, [&](const std::string&) { heard = "nothing"; }));
    Dialogs::OpenWebView(eUrlId::TAVERNEL_LOGIN_URL, nullptr, true, "http://" + web.Address("/begin"));
    EXPECT_TRUE(game.FramesUntil([&] { return !heard.empty(); }));
    // Emptied while it is compared, so that the next wait can't end on the old value.
    EXPECT_EQ("https://starloom.invalid/done?b=2", std::exchange(heard, ""));
    pages->ChangeUrl("http://" + web.Address("/circle"));
    EXPECT_TRUE(game.FramesUntil([&] { return !heard.empty(); }));
    EXPECT_EQ("nothing", heard);
    // The callbacks refer to the local variable heard, so they are removed before it goes.
    pages->UnRegisterCallback();
}

TEST(WebViews, LeadFromAComicToTheirListAndOnlyThenAway)
{
    TestGameServer server;
    PlayingGame game;
    game.Go(eViewId::MENU_ALBUM_TOP);
    game.Go(eViewId::CARTOON);
    auto views = ViewManager::Instance();
    auto find = [&](const std::string& text) -> Ref<UILabel> {
        for (Ref<UILabel> label : views->CurrentView()->sceneObject->GetComponentsInChildren<UILabel>())
            if (label->Text() == text)
                return label;
        return nullptr;
    };
    auto shows = [&](const std::string& text) { return game.FramesUntil([&] { return bool(find(text)); }); };
    ASSERT_TRUE(shows("The Lost Hat"));
    find("The Lost Hat")->sceneObject->GetComponentInParent<CustomUIButton>()->onClick[0]();
    ASSERT_TRUE(shows("The next one"));
    // The first back key leads from the comic to the list, within the same view; only the second
    // leaves the view.
    views->CurrentView()->OnBackKey();
    ASSERT_TRUE(shows("Comics"));
    EXPECT_EQ(eViewId::CARTOON, views->CurrentViewId());
    views->CurrentView()->OnBackKey();
    EXPECT_TRUE(game.FramesUntil([&] { return views->CurrentViewId() == eViewId::MENU_ALBUM_TOP; }));
}
