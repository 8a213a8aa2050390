/*
 * Plays the sign-in and posting of a message service, with tokens kept in the door and posts in
 * memory. A request token is given out first, the number page ties it to a person and a number,
 * the game exchanges both, and only a token with an account can post. One lock guards door and
 * messages for all of this, so Post counts on Answer holding it.
 */
#include "server/MessageService.h"

#include "core/util/Cryptographer.h"
#include "engine/base/Text.h"
#include "outgame/account/TwitterClient.h"
#include "server/SignInPages.h"

using Quendo::TwitterClient;

static constexpr char REQUEST_TOKEN[] = "/oauth/request_token", ACCESS_TOKEN[] = "/oauth/access_token";
static constexpr char UPDATE[] = "/1.1/statuses/update.json",
                      UPDATE_WITH_MEDIA[] = "/1.1/statuses/update_with_media.json";
static constexpr char PERSON[] = "AdaFenwick", PERSONS_ID[] = "4711";

bool MessageService::Answers(const std::string& path)
{
    return path == REQUEST_TOKEN || path == ACCESS_TOKEN || path == UPDATE || path == UPDATE_WITH_MEDIA;
}

static std::string Tell(const SignedDoor::Token& token)
{
    return "oauth_token=" + token.name + "&oauth_token_secret=" + token.secret;
}

// Check comes before the paths are told apart, so it covers them all, and the parameters used
// afterwards are those it returns. A request token needs the callback "oob", as the player carries
// the number over himself; another callback ends in the refusal below.
std::string MessageService::Answer(const OutsideRequest& request)
{
    std::lock_guard guard(lock);
    auto known = door.Check(request, TwitterClient::ConsumerKey(), TwitterClient::ConsumerSecret());
    if (request.path == REQUEST_TOKEN && known["oauth_callback"] == "oob")
        return Tell(door.Give()) + "&oauth_callback_confirmed=true";
    if (request.path == ACCESS_TOKEN)
        return Tell(door.Exchange(known["oauth_token"], known["oauth_verifier"])) + "&user_id=" + PERSONS_ID +
               "&screen_name=" + PERSON;
    if (request.path != UPDATE && request.path != UPDATE_WITH_MEDIA)
        throw SignedDoor::Refusal("this isn't allowed");
    Post(request, known["oauth_token"], request.path == UPDATE ? known["status"] : request.text);
    return "{}";
}

// Must not take the lock: Answer holds it, and a std::mutex can't be locked twice by one thread.
void MessageService::Post(const OutsideRequest& request, const std::string& name, const std::string& text)
{
    const SignedDoor::Token* token = door.Find(name);
    if (!token || token->account.empty())
        throw SignedDoor::Refusal("nobody has allowed this");
    if (text.empty())
        throw SignedDoor::Refusal("the message has no text");
    messages.push_back({token->account, text, request.picture});
}

std::string MessageService::ShowNumberPage(const std::string& name)
{
    std::lock_guard guard(lock);
    SignedDoor::Token* token = door.Find(name);
    if (!token || !token->account.empty())
        return WebPageWith("Messages", "<p>This page is no longer valid. Please try again from the game.</p>\n");
    // Seven bytes become seven digits: 137 gives 7, 255 gives 5. Without the cast, a byte above
    // 127 could be negative and bring a minus sign in.
    std::string number;
    for (char byte : Cryptographer::RandomBytes(7))
        number += std::to_string(static_cast<unsigned char>(byte) % 10);
    // Replaces what was there, so after the page is opened again only the newest number is left.
    token->verifiers = {{number, PERSON}};
    return WebPageWith("Messages", "<p>Enter this number in the game:</p>\n<h2>" + number + "</h2>\n");
}

std::string MessageService::ShowMessages()
{
    std::lock_guard guard(lock);
    std::string lines;
    // The position in the list is also the picture's address, so messages may only be added at the
    // end.
    for (size_t i = 0; i < messages.size(); i++) {
        lines += "<p>" + WebText(messages[i].person + ": " + messages[i].text) + "</p>\n";
        if (!messages[i].picture.empty())
            lines += "<img src=\"/messages/" + std::to_string(i) + ".png\" height=\"200\">\n";
    }
    return WebPageWith("Messages", lines);
}

std::optional<std::string> MessageService::Picture(const std::string& path)
{
    constexpr std::string_view FOLDER = "/messages/", ENDING = ".png";
    if (!path.starts_with(FOLDER) || !path.ends_with(ENDING))
        return {};
    std::lock_guard guard(lock);
    // "/messages/12.png" has 16 characters, less 10 and 4 leaves "12". What isn't a number becomes
    // -1 and is answered like one out of range; a message without a picture gives an empty string
    // instead.
    auto number = ParseInt(path.substr(FOLDER.size(), path.size() - FOLDER.size() - ENDING.size())).value_or(-1);
    bool isThere = number >= 0 && number < static_cast<int>(messages.size());
    return isThere ? std::optional(messages[static_cast<size_t>(number)].picture) : std::nullopt;
}
