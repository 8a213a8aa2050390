/*
 * Times UIPanel::UpdateAll on one crowded screen. Measure builds a Screenful before the timed
 * loop, then makes one kind of change in each iteration and updates, so the results set apart what
 * stillness, moving, filling, fading and sorting cost. The last benchmark uses no panel and gives
 * a lower bound to compare with.
 */
#include "engine/ui/UIPanel.h"

#include "engine/render/Atlas.h"
#include "engine/render/Material.h"
#include "engine/scene/TestWorld.h"
#include "engine/ui/UILabel.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/UISprite.h"

#include <benchmark/benchmark.h>

// 1,000 sprites of four atlases in 40 rows, with labels of 300 letters in all between them.
struct Screenful {
    Screenful()
    {
        for (auto& atlas : atlases)
            atlas = std::make_unique<Atlas>("1\nplate 2 2 24 24 8 8 8 8\n", std::make_unique<Texture>(32, 32));
        root->AddComponent<UIRoot>();
        panel = SceneObject::Create("Panel", root)->AddComponent<UIPanel>();
        for (int i = 0; i < 1000; i++) {
            if (i % 25 == 0)
                rows.push_back(SceneObject::Create("Row", panel->sceneObject));
            sprites.push_back(SceneObject::Create("Sprite", rows.back())->AddComponent<UISprite>());
            // The atlas changes from row to row, not within one: row 5 takes atlas 1.
            sprites.back()->SetAtlas(atlases[i / 25 % 4].get());
            sprites.back()->SetSpriteName("plate");
            // Sprite 60 is column 10 of row 2 and lies at (400, 30).
            sprites.back()->sceneObject->SetLocalPosition({i % 25 * 40.0f, i / 25 * 15.0f});
            if (i % 33 == 0) {
                labels.push_back(SceneObject::Create("Label", rows.back())->AddComponent<UILabel>());
                labels.back()->SetText("0123456789");
            }
        }
        UIPanel::UpdateAll();
        // The first update places and fills everything; the second lets whatever still counts as
        // moving come to rest before the timing starts.
        UIPanel::UpdateAll();
    }

    // Declared first, so it exists before the objects are created and goes after them. The atlases
    // likewise outlast the sprites that use them.
    TestWorld world;
    std::unique_ptr<Atlas> atlases[4];
    Ref<SceneObject> root = SceneObject::Create("Root");
    Ref<UIPanel> panel;
    std::vector<Ref<SceneObject>> rows;
    std::vector<Ref<UISprite>> sprites;
    std::vector<Ref<UILabel>> labels;
};

template <class Change>
static void Measure(benchmark::State& state, Change change)
{
    Screenful screen;
    int frame = 0;
    for (auto _ : state) {
        change(screen, ++frame);
        UIPanel::UpdateAll();
    }
    state.counters["runs"] = static_cast<double>(Drawable::All().size());
}

static void PanelUnchanged(benchmark::State& state)
{
    Measure(state, [](Screenful&, int) {});
}
BENCHMARK(PanelUnchanged);

static void PanelOneWidgetMoves(benchmark::State& state)
{
    Measure(state, [](Screenful& screen, int frame) {
        // Another place in each iteration, so the sprite never comes to rest. Its vertex count
        // stays the same, which lets it be overwritten within its run.
        screen.sprites[500]->sceneObject->SetLocalPosition({frame % 100 * 1.0f, 0});
    });
}
BENCHMARK(PanelOneWidgetMoves);

static void PanelOneTextChanges(benchmark::State& state)
{
    // Mostly the number of digits stays the same and the label is overwritten in place; from 9 to
    // 10 it grows, and its whole run is written.
    Measure(state, [](Screenful& screen, int frame) { screen.labels[5]->SetText(std::to_string(frame)); });
}
BENCHMARK(PanelOneTextChanges);

static void PanelFades(benchmark::State& state)
{
    // Runs from 0.5 to 0.896 and differs from the value before, as SetAlpha would ignore an equal
    // one. Only the alpha of the vertices is written.
    Measure(state, [](Screenful& screen, int frame) { screen.panel->SetAlpha(0.5f + frame % 100 * 0.004f); });
}
BENCHMARK(PanelFades);

static void PanelScrolls(benchmark::State& state)
{
    // All widgets get a new place version but keep their place within the panel, so this measures
    // finding that out.
    Measure(state,
            [](Screenful& screen, int frame) { screen.panel->sceneObject->SetLocalPosition({0, frame % 100 * 1.0f}); });
}
BENCHMARK(PanelScrolls);

static void PanelEveryRowMoves(benchmark::State& state)
{
    Measure(state, [](Screenful& screen, int frame) {
        for (const auto& row : screen.rows)
            row->SetLocalPosition({0, frame % 100 * 1.0f});
    });
}
BENCHMARK(PanelEveryRowMoves);

static void PanelIsSortedAnew(benchmark::State& state)
{
    // The depth goes 1, 0, 1 and so on, so that each iteration really changes it.
    Measure(state, [](Screenful& screen, int frame) { screen.sprites[500]->SetDepth(frame % 2); });
}
BENCHMARK(PanelIsSortedAnew);

// The least that a new shape of everything can cost: writing its vertices.
static void PanelVerticesOnly(benchmark::State& state)
{
    std::vector<Vertex> vertices;
    for (auto _ : state) {
        // Keeps the memory, so after the first round only the writing of 9,300 * 4 = 37,200
        // vertices is timed.
        vertices.clear();
        for (int i = 0; i < 9000 + 300; i++)
            for (Vector3 corner : {Vector3{0, 0}, {0, 1}, {1, 1}, {1, 0}})
                vertices.push_back({corner + Vector3(i, i), corner.XY()});
        // Keeps the compiler from dropping vertices that nobody reads.
        benchmark::DoNotOptimize(vertices.data());
    }
}
BENCHMARK(PanelVerticesOnly);
