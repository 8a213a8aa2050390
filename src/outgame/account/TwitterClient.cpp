/*
 * Signs requests with OAuth 1.0 and sends them from coroutines that look at the request once a
 * frame. Signing in takes two calls: GetRequestToken stores a temporary token and opens the page,
 * then GetAccessToken trades that token and the player's number for a lasting one, kept in user
 * and in the file. PostTweet signs with the lasting token. MakeHeader builds the Authorization
 * header for all of these requests, and its callers must tell it which parameters outside the
 * header the signature has to cover.
 */
#include "outgame/account/TwitterClient.h"

#include "core/device/CustomPreference.h"
#include "core/util/Cryptographer.h"
#include "engine/app/Application.h"
#include "engine/app/Files.h"
#include "engine/app/LaunchSettings.h"
#include "engine/app/Preferences.h"
#include "engine/base/Format.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/scene/Assets.h"
#include "engine/text/Unicode.h"

#include <cstring>
#include <filesystem>

using Quendo::TwitterClient;

static LaunchSetting<std::string> twitterApi("twitter-api", "",
                                             "where short messages are posted; else the API takes them");
static LaunchSetting<std::string> twitterKey("twitter-key", "local-game", "as whom that service knows the game");
static LaunchSetting<std::string> twitterSecret("twitter-secret", "local-secret",
                                                "proves it to the service; both ends need the same");

void TwitterClient::AddLaunchSettings()
{
    for (AnyLaunchSetting* setting : {&twitterApi, &twitterKey, &twitterSecret})
        LaunchSettings::Add(*setting);
}

const std::string& TwitterClient::ConsumerKey() { return *twitterKey; }
const std::string& TwitterClient::ConsumerSecret() { return *twitterSecret; }

static std::string UrlOf(const std::string& path)
{
    // All slashes at the end are cut, since each path begins with one: "host/api//" and "/x" give
    // "host/api/x". With the setting empty, the game's own server is used.
    std::string api = *twitterApi;
    if (api.empty())
        api = CustomPreference::GetApplicationServerURL();
    return api.substr(0, api.find_last_not_of('/') + 1) + path;
}

FIELDS(TwitterClient::User, userId, screenName, accessToken, accessTokenSecret)

static std::string FileOfUser() { return Application::DataFolder() + "/twitter-user.json"; }

// The plain preferences held them once. There anybody may read who gets a copy of the settings.
void TwitterClient::LoadUserInfo()
{
    if (std::filesystem::exists(FileOfUser()) && !FromJson(Assets::ReadFile(FileOfUser()), user))
        Log::Warning("the file '" + FileOfUser() + "' is damaged; whoever posts messages has to sign in again");
    // Each key found here overrides what the file gave, and is then deleted, so this move happens
    // once.
    Preferences& preferences = Preferences::Current();
    bool isMoved = false;
    for (auto [key, place] : {std::pair{"TwitterUserID", &user.userId}, {"TwitterUserScreenName", &user.screenName},
                              {"TwitterUserAccessToken", &user.accessToken},
                              {"TwitterUserAccessTokenSecret", &user.accessTokenSecret}})
        if (preferences.HasKey(key)) {
            *place = preferences.GetString(key);
            preferences.DeleteKey(key);
            isMoved = true;
        }
    if (!isMoved)
        return;
    // The file is written before the preferences are saved without the keys. The other way round,
    // a crash in between could lose the token from both places.
    SaveUserInfo();
    preferences.Save();
}

void TwitterClient::SaveUserInfo() { Files::Replace(FileOfUser(), ToJson(user)); }

static std::string Nonce()
{
    // The remainder keeps the result from SMALLEST to END - 1, written in hexadecimal: a random 0
    // gives 1E208, and the largest result is 7FFFFFFE.
    constexpr uint32_t SMALLEST = 123400, END = 2147483647;
    uint32_t number;
    std::memcpy(&number, Cryptographer::RandomBytes(sizeof(number)).data(), sizeof(number));
    return Format("{0:X}", SMALLEST + number % (END - SMALLEST));
}

std::string TwitterClient::MakeHeader(const std::string& url, const std::string& token, const std::string& tokenSecret,
                                      const SignedRequest::Parameters& inHeader,
                                      const SignedRequest::Parameters& beside)
{
    SignedRequest::Parameters header = {{"oauth_version", "1.0"},
                                        {"oauth_nonce", Nonce()},
                                        {"oauth_timestamp", SignedRequest::Timestamp()},
                                        {"oauth_signature_method", "HMAC-SHA1"},
                                        {"oauth_consumer_key", ConsumerKey()}};
    // The first request of a sign-in has no token yet, and then the parameter is left out
    // altogether.
    if (!token.empty())
        header.Add({"oauth_token", token});
    header.AddRange(inHeader);
    // The signature is made over the header's parameters and those sent elsewhere, in the query or
    // the form. Only the first group goes into the header, so the two lists are kept apart, and
    // the signature is added after the copy because it can't cover itself.
    SignedRequest::Parameters all = header;
    all.AddRange(beside);
    header.Add({"oauth_signature",
                SignedRequest::Sign("POST", SignedRequest::NormalizeUrl(url), all, ConsumerSecret(), tokenSecret)});
    header.Sort(std::less<>());
    return SignedRequest::Header(header);
}

static std::string ValueOf(const std::string& answer, const std::string& name)
{
    // The first match counts. A missing name gives an empty text, which the callers take as a sign
    // that the answer can't be used.
    for (const auto& [known, value] : SignedRequest::SplitForm(answer))
        if (known == name)
            return value;
    return "";
}

static const std::string NOTHING(1, '\0');   // some servers want a body

void TwitterClient::GetRequestToken()
{
    if (!ConsumerKey().empty() && !ConsumerSecret().empty())
        StartRoutine(coGetRequestToken());
}

Routine TwitterClient::coGetRequestToken()
{
    // The callback is part of the query, so it is also passed to MakeHeader as a signed parameter;
    // OAuth counts the query in the signature. The value "oob" asks for a number on the page in
    // place of a redirect.
    std::string url = UrlOf("/oauth/request_token?oauth_callback=oob");
    HttpRequest request =
        HttpRequest::Post(url, {{"Authorization", MakeHeader(url, "", "", {}, {{"oauth_callback", "oob"}})}}, NOTHING);
    while (!request.Update())
        co_await NextFrame();
    if (!request.IsOk())
        co_return;
    // If either part is missing, AuthorizationPage stays empty and no page opens. A request that
    // failed never gets here, so an earlier token stays.
    reqToken = ValueOf(request.Body(), "oauth_token");
    reqTokenSecret = ValueOf(request.Body(), "oauth_token_secret");
    if (!AuthorizationPage().empty())
        Application::OpenURL(AuthorizationPage());
}

std::string TwitterClient::AuthorizationPage() const
{
    return reqToken.empty() || reqTokenSecret.empty() ? "" : UrlOf("/oauth/authorize?oauth_token=") + reqToken;
}

void TwitterClient::GetAccessToken(const std::string& pin) { StartRoutine(coGetAccessToken(pin)); }

// The number is taken by value, because the routine goes on after the caller's text may be gone.
// The other routines take their texts by value for the same reason.
Routine TwitterClient::coGetAccessToken(std::string pin)
{
    std::string url = UrlOf("/oauth/access_token");
    // Signed with the temporary token and its secret, so GetRequestToken must have succeeded
    // before, in the same run of the game: these two are not in the file.
    std::string header = MakeHeader(url, reqToken, reqTokenSecret, {{"oauth_verifier", pin}}, {});
    HttpRequest request = HttpRequest::Post(url, {{"Authorization", header}}, NOTHING);
    while (!request.Update())
        co_await NextFrame();
    if (!request.IsOk())
        co_return;
    const std::string& answer = request.Body();
    User allowed{ValueOf(answer, "user_id"), ValueOf(answer, "screen_name"), ValueOf(answer, "oauth_token"),
                 ValueOf(answer, "oauth_token_secret")};
    // All four parts are needed. An incomplete answer leaves the earlier user in memory and in the
    // file.
    if (allowed.userId.empty() || allowed.screenName.empty() || allowed.accessToken.empty() ||
        allowed.accessTokenSecret.empty())
        co_return;
    user = allowed;
    SaveUserInfo();
}

void TwitterClient::PostTweet(const std::string& text, const std::string& pictureFile)
{
    // A text of 140 units is posted and one of 141 is dropped. A character outside the basic
    // plane, such as most emoji, counts as two, so 70 of those fill a message.
    if (text.empty() || Utf16Length(text) > MAX_TWEET_TEXT_LENGTH)
        return;
    StartRoutine(pictureFile.empty() ? coPostTweet(text) : coPostTweetWithImage(text, pictureFile));
}

Routine TwitterClient::coPostTweet(std::string text)
{
    std::string url = UrlOf("/1.1/statuses/update.json");
    // The same form is signed and sent, because OAuth covers the fields of a URL-encoded body. A
    // change to only one of the two would make the signature wrong.
    SignedRequest::Parameters form = {{"status", text}};
    std::string header = MakeHeader(url, user.accessToken, user.accessTokenSecret, {}, form);
    HttpRequest request =
        HttpRequest::Post(url, {{"Content-Type", "application/x-www-form-urlencoded"}, {"Authorization", header}},
                          SignedRequest::Form(form));
    while (!request.Update())
        co_await NextFrame();
}

static std::string FormInParts(const std::string& boundary, const std::string& text, const std::string& fileName,
                               const std::string& picture)
{
    // Both parts begin with this text, and the boundary with two more dashes at the end closes the
    // body. The boundary must not occur in the text or the picture, which is why the caller makes
    // a new GUID for it.
    std::string begin = "--" + boundary + "\r\nContent-Disposition: form-data; name=";
    return begin + "\"status\"\r\nContent-Type: text/plain; charset=utf-8\r\n\r\n" + text + "\r\n" + begin +
           "\"media[]\"; filename=\"" + fileName + "\"\r\nContent-Type: image/png\r\n\r\n" + picture + "\r\n--" +
           boundary + "--\r\n";
}

Routine TwitterClient::coPostTweetWithImage(std::string text, std::string pictureFile)
{
    co_await Seconds(1);   // a screenshot may still be on its way to the disk
    // Checked after the wait, so that a picture which has just been written still counts.
    if (!std::filesystem::is_regular_file(pictureFile)) {
        Log::Warning("there is no picture '" + pictureFile + "' to be posted");
        co_return;
    }
    std::string url = UrlOf("/1.1/statuses/update_with_media.json"), boundary = Cryptographer::generateGuid();
    std::string name = std::filesystem::path(pictureFile).filename();
    // Nothing of the body is signed here, as OAuth leaves multipart bodies out; that is why the
    // last list is empty, unlike in coPostTweet.
    HttpRequest request = HttpRequest::Post(
        url,
        {{"Content-Type", "multipart/form-data; boundary=" + boundary},
         {"Authorization", MakeHeader(url, user.accessToken, user.accessTokenSecret, {}, {})}},
        FormInParts(boundary, text, SignedRequest::Escape(name), Assets::ReadFile(pictureFile)));
    while (!request.Update())
        co_await NextFrame();
}
