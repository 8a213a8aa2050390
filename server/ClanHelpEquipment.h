// Equipment that the members of a clan ask for, and what the others give. A request is a message of the clan's chat;
// what belongs to it stands in tables of its own. Each piece leaves one player before it reaches the other: in between
// it is a row here, which is handed out once.
#pragma once

#include "data/ClanChatRecords.h"
#include "data/CurrencyRecords.h"
#include "player/Notification.h"
#include "server/Api.h"
#include "server/ServerTables.h"

class EquipmentRequests : ServerTables {
public:
    static constexpr int TOO_EARLY = 1405;   // the game knows an answer to this refusal

    static void MakeTables(DBProxy& database);
    static void TellAtHome(Visit& visit, int firstUnread);   // what home marks, once anybody has asked for clans
    EquipmentRequests(Visit& visit, int clanId);

    void Ask(int equipId);
    void Give(int messageId, int count);      // out of his own stock
    int GivenToday();
    EquipRequests Describe(int messageId);    // without an id when there is no such request
    List<EquipRequests> Describe(const List<ChatMessageInfo>& messages);   // those that ask for some
    List<UserEquipParameter> StocksFor(const List<EquipRequests>& requests);   // what he has of it
    int LatestOwn();                          // the message of who asks, or 0
    int Take(int messageId);                  // what has come for him: so many new pieces, which are his now
    Shared<EquipDonateNotification> News();   // that others have given him something; told once
    int ReturnAll();   // he leaves: what has come waits among his presents. Answers how many those are

    // What the others have asked for and given since somebody last looked (ClanHelpPeople.cpp)
    void CatchUp();

private:
    struct Request {
        int messageId, viewerId, equipId, num;
        int64_t time;
    };
    struct Limits {
        int once, daily, request;
    };
    std::optional<Request> Find(int messageId);
    List<Request> Open();
    bool IsOpen(const Request& request);
    int GivenTo(int messageId);
    int GivenTo(int messageId, int viewerId);
    Limits LimitsOf(const Player& player);
    void Add(const Request& request);
    void Add(const Request& request, int viewerId, int count, int64_t time);
    void GiveTo(const Request& request, const List<int>& people);
    void AskForSomething(const List<int>& people);

    Visit& visit;
    const int clanId, self;
    const int interval;   // seconds that a request stays open
};
