// The card while it is being designed. Each change has 5 ms, another character 40.
#include "TestDrawnGame.h"
#include "outgame/profilecard/PartsMyProfileCard.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"

#include <benchmark/benchmark.h>

using enum ProfileSetting::eLayout;

// Hangs the card view beside the item list's controller, with design 1 and unit 100101 who moves.
// The setting stays here between changes, so each one builds on the last.
struct Designer : DrawnGame {
    Designer()
    {
        Go(eViewId::MENU_ITEM_LIST);
        Ref<SceneObject> place = world.Find("itemListController")->Parent();
        card = ResourceManager::Instance()
                   ->LoadImmediately(eResourceId::VIEW_MY_PROFILE_CARD, place)
                   ->GetComponentInChildren<PartsMyProfileCard>();
        setting.SetLayoutStatus(BASE, 1);
        setting.SetLayoutStatus(CHARA, 100101);
        setting.SetLayoutStatus(SKIN, int(ProfileSetting::eState::CHARA));
        card->Initialize(setting);
        world.Frames(60);
    }

    MyProfileSetting setting;
    Ref<PartsMyProfileCard> card;
};

// With the next frame, in which it is seen
static void Change(benchmark::State& state, void (*change)(MyProfileSetting&, int))
{
    // Built before the loop, so that loading the game and its 60 frames aren't measured.
    Designer designer;
    int count = 0;
    for (auto _ : state) {
        change(designer.setting, ++count);
        designer.card->Setting(designer.setting);
        designer.world.Frames(1, 1 / 60.0f);
    }
}
// What the call of Setting and one frame cost when nothing differs, to compare the others with.
BENCHMARK_CAPTURE(Change, nothing, [](MyProfileSetting&, int) {})->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(Change, fact, [](MyProfileSetting& setting, int count) {
    // Count 1 gives true, which the flag is already, so the first pass changes nothing; from count
    // 2 on it flips each time.
    setting.SetDisplayStatus(ProfileSetting::eDisplay::TOWER, count % 2);
})->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(Change, words, [](MyProfileSetting& setting, int count) {
    setting.SetComment("I have been to " + std::to_string(count) + " islands.");
})->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(Change, design, [](MyProfileSetting& setting, int count) {
    // Runs through designs 2 to 8, then 1, and around again, so after eight passes each has been
    // shown before.
    setting.SetLayoutStatus(BASE, 1 + count % 8);
})->Unit(benchmark::kMillisecond);

// Each of them for the first time
BENCHMARK_CAPTURE(Change, character,
                  [](MyProfileSetting& setting, int count) { setting.SetLayoutStatus(CHARA, 100101 + 100 * count); })
    ->Iterations(20)
    ->Unit(benchmark::kMillisecond);
// Counts 1 to 7 give designs 2 to 8, none of which is the design 1 that the card begins with.
BENCHMARK_CAPTURE(Change, new_design,
                  [](MyProfileSetting& setting, int count) { setting.SetLayoutStatus(BASE, 1 + count); })
    ->Iterations(7)
    ->Unit(benchmark::kMillisecond);
