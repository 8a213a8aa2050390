// A server for one test. The game of this test finds it by itself; its clock is simulated, and the server goes by it.
#pragma once

#include "RegisterAll.h"
#include "engine/app/LaunchSettings.h"
#include "engine/app/TestClock.h"
#include "engine/app/TestFolder.h"
#include "server/GameServer.h"
#include "server/Players.h"
#include "server/ScriptStep.h"

struct TestGameServer {
    TestGameServer()
    {
        RegisterAll();
        RegisterServer();
        SetAddress(server->Url());
    }
    ~TestGameServer()
    {
        SetAddress("http://127.0.0.1:8080/");
        Obey("quest 0");
        Obey("clan 0");
        Obey("boss 0");
        Obey("raid -1");
    }

    static void SetAddress(const std::string& address)
    {
        for (const char* setting : {"api-server", "web-server", "resource-server", "own-server"})
            LaunchSettings::Set(setting, address);
    }

    void Obey(const std::string& order) { server->Obey(order); }

    // What no request can change: it is written into its books while it sleeps.
    void Change(const std::function<void(Players&)>& change)
    {
        int port = std::stoi(server->Url().substr(server->Url().rfind(':') + 1));
        server.reset();
        Players players(folder.path + "/players.db");
        change(players);
        players.database.CloseDB();
        server = Begin(port);
    }
    template <class Record>
    void Write(int viewerId, const Record& record)
    {
        Change([&](Players& players) { players.FindByViewerId(viewerId)->Write(record); });
    }

    TestClock clock;
    TestFolder folder;
    std::unique_ptr<GameServer> server = Begin(0);

private:
    std::unique_ptr<GameServer> Begin(int port) const
    {
        GameServer::Options options{.dataFolder = folder.path, .port = port, .isControllable = true};
        return std::make_unique<GameServer>(options);
    }
};
