// The pages on which players sign in to other services, and the partner behind one of them: all played by this server,
// for a machine that can't reach the real ones.
#pragma once

#include "server/Api.h"
#include "server/SignedDoor.h"

#include <mutex>

class SignInPages {
public:
    explicit SignInPages(Api& api);   // which knows who has an account

    std::string Answer(const OutsideRequest& request, int64_t time);   // the partner's three; a SignedDoor::Refusal
    std::string ShowPartnersPage(const std::string& token);            // who allows it
    std::string ShowSiwaPage(int64_t time);

private:
    Api& api;
    std::mutex lock;   // devices ask from threads of their own
    const List<OutsideAccounts::Account> partnersAccounts, siwaAccounts;
    SignedDoor door;
};

// A page for the game's web view. The lines are HTML.
std::string WebPageWith(const std::string& title, const std::string& lines);
std::string WebText(const std::string& text);
std::string WebLink(const std::string& address, const std::string& text);
