// A server for one test. The game of this test finds it by itself; its clock is simulated, and the server goes by it.
#pragma once

#include "RegisterAll.h"
#include "engine/app/LaunchSettings.h"
#include "engine/app/TestClock.h"
#include "engine/app/TestFolder.h"
#include "server/GameServer.h"
#include "server/ScriptStep.h"

struct TestGameServer {
    TestGameServer()
    {
        RegisterAll();
        RegisterServer();
        SetAddress(server.Url());
    }
    ~TestGameServer()
    {
        SetAddress("http://127.0.0.1:8080/");
        server.Obey("quest 0");
    }

    static void SetAddress(const std::string& address)
    {
        for (const char* setting : {"api-server", "web-server", "resource-server", "own-server"})
            LaunchSettings::Set(setting, address);
    }

    void Obey(const std::string& order) { server.Obey(order); }

    TestClock clock;
    TestFolder folder;
    GameServer server{{.dataFolder = folder.path, .isControllable = true}};
};
