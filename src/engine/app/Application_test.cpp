/*
 * Checks that Quit and an interrupt signal each end Run with their status, and that a listener
 * hears of it exactly once.
 */
#include "engine/app/Application.h"

#include "engine/app/LaunchSettings.h"
#include "engine/scene/TestWorld.h"

#include <csignal>
#include <gtest/gtest.h>

// Ends the program from within a frame, as a component's Update would.
struct ProgramEnder : Component, ApplicationListener {
    void Update() override { end(); }
    void OnApplicationQuit() override { (*quitCount)++; }
    void (*end)() = nullptr;
    int* quitCount = nullptr;
};

TEST(Application, TellsEverybodyBeforeItEnds)
{
    struct Case { void (*end)(); int status; };
    // The status 130 follows the shell's custom: 128 plus 2, the number of SIGINT.
    for (auto [end, status] : {Case{[] { Application::Quit(3); }, 3}, Case{[] { std::raise(SIGINT); }, 130}}) {
        LaunchSettings::Read({"--headless"});
        TestWorld world;
        int quitCount = 0;
        Ref<ProgramEnder> ender = SceneObject::Create("ender")->AddComponent<ProgramEnder>();
        ender->end = end;
        ender->quitCount = &quitCount;
        EXPECT_EQ(status, Application::Run());
        EXPECT_EQ(1, quitCount);
    }
}
