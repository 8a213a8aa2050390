// The services for which this server stands in: whom they let in, and what arrives there.
#include "core/device/CustomPreference.h"
#include "engine/net/HttpRequest.h"
#include "engine/scene/Assets.h"
#include "network/StartTasks.h"
#include "outgame/account/SocialAccountTasks.h"
#include "outgame/account/TVLLogin.h"
#include "outgame/account/TwitterClient.h"
#include "server/SignInPages.h"
#include "server/TestClans.h"

#include <filesystem>
#include <gmock/gmock.h>
#include <gtest/gtest.h>

using testing::HasSubstr;
using testing::Not;

// Takes the request by value and hands it back finished, so the caller reads Body() or Status()
// from what is returned. Update() is asked again and again until it answers true.
static HttpRequest Finish(HttpRequest request)
{
    while (!request.Update())
        Clock::WaitForWork();
    return request;
}

static std::string Read(const std::string& url) { return Finish(HttpRequest::Get(url)).Body(); }

// Takes the first begin and the nearest end after it. Without begin the test is marked as failed
// and gets an empty string. Without end it gets all the rest, since the length reckoned from npos
// is more than is left.
static std::string Between(const std::string& text, const std::string& begin, const std::string& end)
{
    size_t from = text.find(begin);
    EXPECT_NE(text.npos, from) << begin << " is missing in " << text;
    return from == text.npos
               ? ""
               : text.substr(from + begin.size(), text.find(end, from + begin.size()) - from - begin.size());
}

// Goes through a whole sign-in with the game's own TVLLogin: request token, page, the address that
// leads back, access token, user data. Copies of login keep the state of their moment, so one step
// can be tried twice or with a wrong address.
TEST(Partner, TellsWhoSignedInToTheGameAlone)
{
    TestGameServer server;
    CustomPreference::TakeServers();
    TVLLogin login;
    ASSERT_TRUE(login.ParsingResponceRequestToken(Finish(login.RequestRequestToken()).Body()));
    std::string page = Read(login.ApiAuthorize());
    EXPECT_THAT(page, HasSubstr("Ada Fenwick"));
    std::string address = Between(page, "href=\"", "\"");
    // In HTML the ampersand of an address is written with five characters; the game parses the
    // plain one. Only the first is replaced, and replace() throws if there is none.
    address.replace(address.find("&amp;"), 5, "&");
    EXPECT_TRUE(address.starts_with(TVLLogin::CallbackUrl()));

    // This comes before the honest exchange on purpose: a refused one must leave the request token
    // in place, as login still needs it below.
    TVLLogin forged = login;
    ASSERT_TRUE(forged.ParsingAuthorizeResponce(address + "x"));
    EXPECT_EQ(401, Finish(forged.RequestAccessToken()).Status()) << "nobody has allowed that";
    ASSERT_TRUE(login.ParsingAuthorizeResponce(address));
    // Copied before the exchange, which erases the request token. This copy then asks with a token
    // that is gone.
    TVLLogin again = login;
    ASSERT_TRUE(login.ParsingResponseAccessToken(Finish(login.RequestAccessToken()).Body()));
    EXPECT_EQ(401, Finish(again.RequestAccessToken()).Status()) << "a page counts once";
    ASSERT_TRUE(login.ParsingResponseGetUserInfo(Finish(login.RequestUserInfo()).Body()));
    EXPECT_THAT(page, Not(HasSubstr(login.UserId()))) << "whoever knows it gets the data";
}

// One door serves all the calls, so their order matters: it remembers each nonce that it has let
// in.
TEST(Partner, RefusesWhatIsWronglySignedOldOrRepeated)
{
    SignedDoor door;
    // late is in seconds, and a negative one makes a request of the future. No token is named, so
    // the signature rests on the game's secret alone.
    auto isLetIn = [&](const std::string& nonce, int late, const std::string& secret) {
        SignedRequest::Parameters header = {
            {"oauth_consumer_key", "game"}, {"oauth_signature_method", "HMAC-SHA1"}, {"oauth_nonce", nonce},
            {"oauth_timestamp", std::to_string(std::stoll(SignedRequest::Timestamp()) - late)}};
        // The signature is made from all the other parameters and so must be added last.
        header.Add({"oauth_signature", SignedRequest::Sign("POST", "http://x/y", header, secret, "")});
        try {
            door.Check({"/y", "http://x/y", SignedRequest::Header(header), {}, "", ""}, "game", "secret");
            return true;
        } catch (const SignedDoor::Refusal&) {
            return false;
        }
    };
    EXPECT_TRUE(isLetIn("1", 0, "secret"));
    EXPECT_FALSE(isLetIn("1", 0, "secret"));
    EXPECT_FALSE(isLetIn("2", 0, "guess"));
    EXPECT_FALSE(isLetIn("3", 3600, "secret"));
    EXPECT_FALSE(isLetIn("4", -3600, "secret"));
    EXPECT_FALSE(isLetIn("", 0, "secret"));
    // 100 seconds are within the 300 that the door allows, and "2" is still free: the request with
    // the guessed secret was refused before its nonce was noted.
    EXPECT_TRUE(isLetIn("2", 100, "secret"));
    EXPECT_THROW(door.Check({"/y", "http://x/y", "Basic x", {}, "", ""}, "game", "secret"), SignedDoor::Refusal);
}

// Players of one server who link their games to accounts of the sign-in page. SignIn fetches what
// the page would hand to the game, and Update sends it as the game does.
struct AccountLinks : ClansOfServer {
    static constexpr auto KIND = QuendoNetworkDefine::ACCOUNT_TYPE::SIGN_IN_WITH_APPLE;

    // What the page tells the game about who signed in there
    std::string SignIn(const std::string& person)
    {
        // Cuts the page off just before the person's name, so that the last "?sub=" left is the
        // one in his own link. If he isn't on the page, resize() throws.
        std::string link = Read(server.server->Url() + "siwa/index");
        link.resize(link.find(">" + person));
        return Between(link.substr(link.rfind("?sub=")), "?sub=", "\"");
    }

    // Answers why it was refused.
    std::string Update(QuendoNetworkDefine::CONNECT_TYPE wish, const std::string& account)
    {
        // Cleared first, or the refusal of an earlier call would pass for the answer to this one.
        refusal.clear();
        isDone = false;
        auto network = Toolbox::NetworkManager;
        // Success and failure both set isDone, so the wait below ends either way; which of them it
        // was shows in refusal.
        network->StartRoutine(network->Connect(
            MakeShared<UpdateSocialAccountTask>(wish, account, KIND),
            Bind(network, [this](NetworkTask::ResultCode) { isDone = true; }), nullptr,
            Bind(network, [this](int) { isDone = true; })));
        EXPECT_TRUE(game.FramesUntil([this] { return isDone; }));
        return refusal;
    }
};

TEST_F(AccountLinks, LeadToOneGameAndLeaveTheOthersAlone)
{
    using enum QuendoNetworkDefine::CONNECT_TYPE;
    // A reference, so that it shows the list as it is after each Update.
    const auto& linked = GameStartCheckTask::TypesOfDataLinkedSocialAccount;
    // The first player takes Ada's account. From the next line on a second player is at work, to
    // whom that account is closed.
    EXPECT_EQ("", Update(SOCIAL_ACCOUNT_CONNECT, SignIn("Ada")));
    SignUpAnew();
    std::string adas = SignIn("Ada"), bens = SignIn("Ben");
    EXPECT_THAT(Update(SOCIAL_ACCOUNT_CONNECT, adas), HasSubstr("linked to other data"));
    EXPECT_THAT(Update(SOCIAL_ACCOUNT_GAME_DATA_UPDATE, bens), HasSubstr("isn't linked"));
    EXPECT_EQ("", Update(SOCIAL_ACCOUNT_CONNECT, bens));
    // Removing a link that isn't his own is no error, but it must not touch the one he has with
    // Ben.
    EXPECT_EQ("", Update(SOCIAL_ACCOUNT_DISCONNECT, adas));
    EXPECT_TRUE(linked.Contains(KIND)) << "it was the other one's link";
    EXPECT_EQ("", Update(SOCIAL_ACCOUNT_DISCONNECT, bens));
    EXPECT_FALSE(linked.Contains(KIND));
}

TEST_F(AccountLinks, ServeWhoeverSignedInOnceAndSoon)
{
    using enum QuendoNetworkDefine::CONNECT_TYPE;
    const auto isRefused = HasSubstr("Please sign in again");
    std::string id;
    // Reads the bare id from the server's books. The page never gave it out as a sign-in, so it
    // must not count as one.
    server.Change([&](Players& players) { id = OutsideAccounts(players.database).At(KIND)[0].id; });
    EXPECT_THAT(Update(SOCIAL_ACCOUNT_CONNECT, id), isRefused) << "a forged address may name the account itself";

    // Two sign-ins of the same person: the first is used at once, the second is kept until it is
    // too old.
    std::string adas = SignIn("Ada"), late = SignIn("Ada");
    EXPECT_EQ("", Update(SOCIAL_ACCOUNT_CONNECT, adas));
    // Notes who is playing now, before SignUpAnew puts another player in his place.
    Account ada;
    SignUpAnew();
    EXPECT_THAT(Update(SOCIAL_ACCOUNT_GAME_DATA_UPDATE, adas), isRefused) << "it was somebody else";
    Later(601);
    EXPECT_THAT(Update(SOCIAL_ACCOUNT_GAME_DATA_UPDATE, late), isRefused);

    // By now the sign-in is used and more than ten minutes old. That is enough for removing his
    // link, but not for making it again.
    Be(ada);
    EXPECT_EQ("", Update(SOCIAL_ACCOUNT_DISCONNECT, adas)) << "he may always remove his own link";
    EXPECT_THAT(Update(SOCIAL_ACCOUNT_CONNECT, adas), isRefused);
}

struct Messages : testing::Test {

    // The game opens the page in a browser; here the test asks for one by itself.
    std::string Wait(const std::string& what)
    {
        // Reads the page anew with each try while the game's frames go on, so that a message on
        // its way can arrive. If it never does, the last page is returned and the caller's
        // expectation shows it.
        std::string page;
        world.FramesUntil([&] { return (page = Read(server.server->Url() + "messages")).find(what) != page.npos; },
                          200);
        return page;
    }

    // The old token must be in the preferences before the component is made, because the test
    // expects the client to have moved it to a file by itself.
    static Ref<Quendo::TwitterClient> Begin()
    {
        CustomPreference::TakeServers();
        Preferences::Current().SetString("TwitterUserAccessToken", "an old one");
        return SceneObject::Create("client")->AddComponent<Quendo::TwitterClient>();
    }

    // The order of these members counts, since they are made from top to bottom: Begin() needs the
    // server's address, the preferences and a world for its object.
    TestGameServer server;
    Preferences preferences{server.folder.path};
    TestWorld world;
    Ref<Quendo::TwitterClient> client = Begin();
};

TEST_F(Messages, ArriveWithAndWithoutAPicture)
{
    std::string file = server.folder.path + "/twitter-user.json";
    EXPECT_FALSE(preferences.HasKey("TwitterUserAccessToken")) << "it has moved";
    EXPECT_THAT(Assets::ReadFile(file), HasSubstr("an old one"));
    EXPECT_EQ(std::filesystem::perms::owner_read | std::filesystem::perms::owner_write,
              std::filesystem::status(file).permissions());

    client->PostTweet("nobody has allowed this");
    // Time enough for the message to go out if the client or the server let it; the page read at
    // the end must not have it.
    world.Frames(30);
    client->GetRequestToken();
    ASSERT_TRUE(world.FramesUntil([&] { return !client->AuthorizationPage().empty(); }, 200));
    // The page shows the code that a player would copy by hand. ScreenName() is filled once the
    // code has been exchanged.
    client->GetAccessToken(Between(Read(client->AuthorizationPage()), "in the game:</p>\n<h2>", "</h2>"));
    ASSERT_TRUE(world.FramesUntil([&] { return !client->ScreenName().empty(); }, 200));

    // Signs that must be escaped alike by client and server, or the signatures differ. On the page
    // the ampersand is escaped once more, for HTML.
    client->PostTweet("Hello & (good) night! ★");
    EXPECT_THAT(Wait("Hello"), HasSubstr("AdaFenwick: Hello &amp; (good) night! ★"));
    // One character too many, then exactly as many as fit: of these two only the y's may appear.
    client->PostTweet(std::string(141, 'x'));
    client->PostTweet(std::string(140, 'y'));
    std::string picture = server.folder.path + "/picture.png";
    Files::Replace(picture, "\x89PNG\r\n\0 any bytes");
    client->PostTweet("Look", picture);
    // The picture was posted last, so the page is judged only after it has come.
    std::string page = Wait("Look");
    EXPECT_THAT(page, HasSubstr(std::string(140, 'y')));
    EXPECT_THAT(page, Not(HasSubstr("xxx")));
    EXPECT_THAT(page, Not(HasSubstr("nobody")));
    // The address in src begins with a slash and Url() ends with one, so the first is left out.
    EXPECT_EQ(Assets::ReadFile(picture), Read(server.server->Url() + Between(page, "src=\"/", "\"")));
}
