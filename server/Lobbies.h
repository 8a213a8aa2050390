// All lobbies of co-op quests that there are now. Requests and connections come on threads of their own: whoever looks holds
// the lock. Nothing of them is kept when the server ends, for then nobody is in them.
#pragma once

#include "data/ClanChatRecords.h"
#include "server/Lobby.h"

#include <map>
#include <mutex>
#include <optional>

struct Visit;

struct Lobbies {
    std::mutex lock;   // for all that follows
    std::map<int, Lobby> all;
    int lastId = 0;
    NodeSetInfo node;   // where their members meet
    void (*fightAlong)(Lobby& lobby, int64_t now) = nullptr;   // of members whom nobody plays

    void PassTime(int64_t now)
    {
        for (auto& [id, lobby] : all) {
            lobby.PassTime(now);
            if (fightAlong)
                fightAlong(lobby, now);
        }
        std::erase_if(all, [](const auto& one) { return one.second.IsOver(); });
    }
    Lobby* Find(int id)
    {
        auto found = all.find(id);
        return found == all.end() || found->second.IsOver() ? nullptr : &found->second;
    }

    static void TakeParty(Visit& visit);   // of who asks: he has just chosen another one
    static std::optional<CooperationQuestResume> QuestToReturnTo(Visit& visit);   // whose session was lost
    static List<CooperationData> Describe(Visit& visit, const List<ChatMessageInfo>& posts);   // those in a clan's chat
};
