/*
 * Checks the signing helpers against known results, then feeds made-up answers of the partner to
 * TVLLogin, and addresses to SignInWithAppleManager. No request is sent: the parsing methods get
 * their text directly. The partner's tests start from two good answers and change one detail at a
 * time, so that each refusal has one cause. Each of them has a fresh login, because its methods
 * build on what the earlier ones have stored.
 */
#include "outgame/account/SignedRequest.h"

#include "outgame/account/SignInWithAppleManager.h"
#include "outgame/account/TVLLogin.h"

#include <gtest/gtest.h>

// The first is the example of the standard.
TEST(SignedRequests, AreSignedAsOtherServicesDoIt)
{
    // The parameters are out of order on purpose: the signature comes out right only if Sign sorts
    // them.
    EXPECT_EQ("tR3+Ty81lMeYAr/Fid0kMTYa/WM=",
              SignedRequest::Sign("GET", "http://photos.example.net/photos",
                                  {{"file", "vacation.jpg"},
                                   {"size", "original"},
                                   {"oauth_consumer_key", "dpf43f3p2l4k3l03"},
                                   {"oauth_token", "nnpp935s01sl7vtp"},
                                   {"oauth_nonce", "kllo9940pd9333jh"},
                                   {"oauth_timestamp", "1191242096"},
                                   {"oauth_signature_method", "HMAC-SHA1"},
                                   {"oauth_version", "1.0"}},
                                  "kd94hf93k423kf44", "pfkkdhi9sl3r4s00"));
    // Covers what the first example lacks: a name given twice with its values in the wrong order,
    // letters that need escaping, a "&" within the consumer secret, and no token secret.
    EXPECT_EQ("SsE+3l+O7bcER1r44GDYroEcF/k=",
              SignedRequest::Sign("POST", "https://a.example/x",
                                  {{"status", "Ä \"b\" (c)!*'~"}, {"a", "2"}, {"a", "1"}}, "key&1", ""));
}

TEST(SignedRequests, EscapeAllButPlainLetters)
{
    EXPECT_EQ("a%20b~%28c%29%21%2A%27%C3%A4-._", SignedRequest::Escape("a b~(c)!*'ä-._"));
    // "ä%2" becomes "%C3%A4%252". On the way back "%25" gives a "%" that isn't read again together
    // with the "2" behind it.
    for (const char* text : {"", "a b~(c)", "100%", "ä%2"})
        EXPECT_EQ(text, SignedRequest::Unescape(SignedRequest::Escape(text)));
    // "zz" are no hex digits and the last "%" has nothing after it, so both signs stay; "%20"
    // between them becomes a space.
    EXPECT_EQ("%zz %", SignedRequest::Unescape("%zz%20%"));
    for (auto [url, normal] : {std::pair{"HTTPS://A.Example:443/Path?x=1#y", "https://a.example/Path"},
                               {"http://a:80", "http://a"}, {"http://a:8080/b", "http://a:8080/b"}})
        EXPECT_EQ(normal, SignedRequest::NormalizeUrl(url));
}

struct PartnerAnswers : testing::Test {
    const std::string REQUEST_TOKEN = R"({"__class__": "request_token", "oauth_token": "t1", "oauth_token_secret": "s1",
        "oauth_callback_confirmed": true, "__links__": {"authorize": {"href": "/page?oauth_token=t1"}}})";
    const std::string ACCESS_TOKEN = R"({"__class__": "access_token", "oauth_token": "t3", "oauth_token_secret": "s3",
        "expiration_date": 1, "__links__": {"user": {"href": "/me"}}})";
    static std::string With(std::string text, const std::string& from, const std::string& to)
    {
        // Changes the first occurrence only. The text must contain it, or replace throws
        // std::out_of_range.
        return text.replace(text.find(from), from.size(), to);
    }
    TVLLogin login;
};

TEST_F(PartnerAnswers, LeadToTheUserIdThatThePartnerHimselfTells)
{
    EXPECT_TRUE(login.ParsingResponceRequestToken(REQUEST_TOKEN));
    EXPECT_EQ(TVLLogin::ApiBase() + "/page?oauth_token=t1", login.ApiAuthorize());
    // The address brings another token than the first answer did, which is accepted, and a
    // user_id, which must be left unread.
    EXPECT_TRUE(login.ParsingAuthorizeResponce("https://x/y?oauth_token=t2&oauth_verifier=v&user_id=somebody-else"));
    EXPECT_EQ("", login.UserId()) << "anybody can write an address";
    EXPECT_TRUE(login.ParsingResponseAccessToken(ACCESS_TOKEN));
    // The id comes as a JSON number and is kept as the text "42".
    EXPECT_TRUE(login.ParsingResponseGetUserInfo(R"({"__class__": "user", "user_id": 42})"));
    EXPECT_EQ("42", login.UserId());
}

TEST_F(PartnerAnswers, AreRefusedWhenTheyCantBeUsed)
{
    // The piece of 80 characters ends before the closing brace, so it isn't valid JSON.
    // "@evil.example/page" has no leading slash: put behind the base address, it would lead to
    // another host.
    for (const std::string& body :
         {std::string(), std::string("<html>"), std::string("[]"), std::string("{}"), REQUEST_TOKEN.substr(0, 80),
          With(REQUEST_TOKEN, "\"request_token\"", "\"error\""), With(REQUEST_TOKEN, "true", "false"),
          With(REQUEST_TOKEN, "s1", ""), With(REQUEST_TOKEN, "authorize", "elsewhere"),
          With(REQUEST_TOKEN, "{\"href\"", "{\"no\""), With(REQUEST_TOKEN, "/page", "@evil.example/page"),
          With(REQUEST_TOKEN, "{\"authorize\": {\"href\": \"/page?oauth_token=t1\"}}", "7")})
        EXPECT_FALSE(login.ParsingResponceRequestToken(body)) << body;
    // The token and the verifier are both needed, and an empty verifier counts as none.
    for (const char* url : {"https://x/y", "https://x/y?oauth_token=t", "https://x/y?oauth_token=t&oauth_verifier=",
                            "https://x/y?oauth_verifier=v&user_id=7"})
        EXPECT_FALSE(login.ParsingAuthorizeResponce(url)) << url;
    EXPECT_FALSE(login.ParsingResponseAccessToken(With(ACCESS_TOKEN, "\"user\"", "\"nobody\"")));
    EXPECT_FALSE(login.ParsingResponseGetUserInfo(R"({"__class__": "user"})"));
}

TEST(SignInAddresses, BringTheAccountsId)
{
    // When "sub" comes twice the last one counts, and its value ends at the next "=", hence "b".
    // The name must match as a whole: "subs" is another one.
    for (auto [url, id] : {std::pair{"https://x/y?sub=abc&state=x", "abc"}, {"https://x/y?sub=a&sub=b=c", "b"},
                           {"https://x/y", ""}, {"https://x/y?sub=", ""}, {"https://x/y?subs=a", ""}})
        EXPECT_EQ(id, SignInWithAppleManager::ParsingAuthorizeResponce(url)) << url;
}
