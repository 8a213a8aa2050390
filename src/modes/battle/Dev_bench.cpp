/*
 * Plays a battle and saves a picture of it at even intervals, with size, battle file, interval and
 * number of pictures taken from the environment.
 */
#include "TestPlayingGame.h"
#include "engine/app/Application.h"
#include "engine/render/TestScreen.h"
#include "engine/scene/Assets.h"
#include "engine/ui/Letters.h"
#include "engine/ui/UIPanel.h"
#include "modes/battle/BattleFile.h"
#include "modes/battle/ViewBattle.h"
#include <benchmark/benchmark.h>
static void DevPictures(benchmark::State& state)
{
    int w = getenv("W") ? atoi(getenv("W")) : 1280, h = getenv("H") ? atoi(getenv("H")) : 720;
    TestScreen screen(w, h);
    Renderer::SetGlyphs(&Letters::Atlas());
    PlayingGame game;
    for (auto _ : state) {
        BattleOpening opening = ReadBattle(Assets::ReadFile(getenv("F") ? getenv("F") : "content/battles/boss.battle"));
        opening.stage->CurrentBattleBackgrounds = {11001, 11001, 11001};
        ViewBattle::Open(opening, [](eBattleResult) {});
        game.FramesUntil([] { return !ViewManager::Instance()->IsChanging(); }, 3600);
        double every = getenv("E") ? atof(getenv("E")) : 1;
        // Twelve pictures by default. Numbers below ten get a leading 0, so that the files sort in
        // the order they were taken.
        for (int i = 0; i < (getenv("N") ? atoi(getenv("N")) : 12); i++) {
            UIPanel::UpdateAll();
            Renderer::DrawFrame();
            Renderer::SavePicture(std::string(getenv("OUT")) + "/" + std::string(i < 10 ? "0" : "") + std::to_string(i) + ".png");
            // The condition never holds, so the full number of frames goes by: an interval of 0.5
            // gives 30.
            game.FramesUntil([] { return false; }, int(every * 60));
        }
    }
}
BENCHMARK(DevPictures)->Iterations(1);
