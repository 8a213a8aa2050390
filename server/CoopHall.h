// The lobbies, as long as somebody answers by them.
#pragma once

#include "server/Api.h"
#include "server/Lobbies.h"

// Whoever has a hall has the lock, and no longer than the hall lives; references from its methods
// shouldn't outlast it. Time passes right after locking, before anybody looks at a lobby. A
// std::mutex can't be locked twice by one thread, so never make a second hall while holding one.
struct CoopHall {
    explicit CoopHall(Visit& visit) : visit(visit), guard(visit.lobbies.lock) { visit.lobbies.PassTime(visit.time); }

    Lobby& Find(int id) const
    {
        if (Lobby* lobby = visit.lobbies.Find(id))
            return *lobby;
        throw Refusal("This lobby is closed.");
    }
    Lobby& FindWaiting(int id) const
    {
        Lobby& lobby = Find(id);
        if (!lobby.IsWaiting())
            throw Refusal("They have begun already.");
        return lobby;
    }
    Lobby& FindOwn(int id) const   // with whom he fights
    {
        Lobby& lobby = Find(id);
        const LobbyMember* member = lobby.Find(visit.player.viewerId);
        if (!member || !member->isIn)
            throw Refusal("You aren't with them.");
        return lobby;
    }

    Visit& visit;
    std::lock_guard<std::mutex> guard;
};
