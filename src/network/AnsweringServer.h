// A server for one test that has its answers written by hand. The game of this test asks it.
//
//     AnsweringServer server;
//     PlayingGame game;
//     server.SignIn();
//     server.Answer("quest/start", R"({"limit_time": 30})");
#pragma once

#include "core/device/CustomPreference.h"
#include "engine/app/LaunchSettings.h"
#include "network/Certification.h"
#include "network/TestServer.h"

struct AnsweringServer : TestServer {
    AnsweringServer()
    {
        CustomPreference::AddLaunchSettings();
        LaunchSettings::Set("api-server", Url());
    }
    ~AnsweringServer() { LaunchSettings::Set("api-server", "http://127.0.0.1:8080/"); }

    void SignIn()   // the player, once the game has begun
    {
        Certification::GenerateUdid();
        Certification::SetViewerId(77);
        Certification::SetShortUdid(5);
        KnowsDevice(Certification::Udid());
    }
};
