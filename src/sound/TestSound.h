// The game's sound for a test, with cues that are told apart by their tones.
#pragma once

#include "core/Toolbox.h"
#include "core/boot/BootSystem.h"
#include "core/save/SavedataManager.h"
#include "engine/app/Preferences.h"
#include "engine/audio/TestSounds.h"
#include "engine/scene/TestWorld.h"
#include "player/SaveDataManager.h"
#include "resource/AssetManager.h"
#include "sound/SoundManager.h"
#include "sound/audio/AudioManager.h"

#include <gtest/gtest.h>

// The constructor writes the sheets and creates the managers. A test then calls Start, which also
// makes the ear, before it uses Hear and Heard.
struct SoundTest : testing::Test {
    // The same values go into the written sheets and into the ear's search, so a tone found there
    // tells which kind of cue was playing.
    enum Tone { MUSIC = 480, OTHER_MUSIC = 960, JINGLE = 1440, VOICE = 1920, EFFECT = 2400 };

    SoundTest()
    {
        // Comes before the managers are created, so that the paths they build lie in the test's
        // own folder.
        Application::SetDataFolder(folder.path);
        assets = SceneObject::Create("assets")->AddComponent<AssetManager>();
        for (const char* name : AssetManager::CACHE_FOLDERS)   // where some are missing, it deletes the others
            std::filesystem::create_directories(folder.path + "/" + name);
        auto write = [this](const std::string& sheet, const std::vector<TestSheet::Tone>& tones) {
            TestSheet::Write(assets->BuildAssetLocalCachePathPreinSupported(sheet + ".acb"),
                             assets->BuildAssetLocalCachePathPreinSupported(sheet + ".awb"), tones);
        };
        // This music plays 48000 samples once before its loop of another 48000, while the next one
        // loops from its very start, so tests have both kinds.
        write("b/one",
              {{{.name = "one", .bus = "BGM", .loopStart = 48000, .loopEnd = 96000, .isStreamed = true}, 2.1f, MUSIC}});
        write("b/two", {{{.name = "two", .bus = "BGM", .loopEnd = 48000}, 1.1f, OTHER_MUSIC}});
        write("b/bgm_jingle_win_01", {{{.name = "bgm_jingle_win_01", .bus = "Jingle"}, 0.5f, JINGLE}});
        write("s/se_battle", {{{.name = "hit_fire", .bus = "SE", .categories = {"SpeedControl"}}, 1, EFFECT},
                              {{.id = 1, .name = "die", .bus = "SE"}, 1, EFFECT}});
        // A battle sheet and a story sheet hold the same two cue names, so only the sheet tells
        // them apart.
        for (const char* sheet : {"v/vo_btl_100101", "v/t/story"})
            write(sheet, {{{.name = "vo_btl_100101_attack_002", .bus = "VO"}, 0.5f, VOICE},
                          {{.id = 1, .name = "vo_btl_100101_wavestart", .bus = "VO"}, 0.5f, VOICE}});
        write("v/vo_title_1001", {{{.name = "hello", .bus = "VO"}, 0.5f, VOICE}});

        save = SceneObject::Create("save")->AddComponent<SaveDataManager>();
        save->sceneObject->AddComponent<SavedataManager>();
        audio = SceneObject::Create("audio")->AddComponent<AudioManager>();
        sound = SceneObject::Create("sound")->AddComponent<SoundManager>();
        for (ManagerBase* manager : {static_cast<ManagerBase*>(save.Get()), static_cast<ManagerBase*>(sound.Get())})
            manager->CreateInstance();
        sound->CacheManagerInstance();
        world.Frames(1);
        save->Init();
    }
    // Toolbox outlives the test. It is emptied here, while the world and the managers in it still
    // exist, because members are destroyed after this body.
    ~SoundTest() override { Toolbox::Clear(); }

    // Kept apart from the constructor, so a test can change the save or the files before the sound
    // manager is initialised.
    void Start()
    {
        sound->Init();
        Toolbox::BootSystem = SceneObject::Create("boot")->AddComponent<BootSystem>();
        ear = std::make_unique<Ear>(SoundSystem::Instance()->Mixer());
        world.Frames(2);
    }
    void Hear(float seconds)
    {
        // Heard then covers only the latest stretch, not what sounded before it.
        ear->Forget();
        // The world runs 60 frames for a second, so 0.5 gives 30. Rounding keeps a product just
        // below a whole number from losing a frame.
        world.Frames(static_cast<int>(std::lround(seconds * 60)));
    }
    float Heard(Tone tone, float from = 0, float to = 1e9) const { return ear->Tone(tone, from, to); }
    Action<> Count(int& calls)
    {
        // The counter is held by reference and has to outlive the action.
        return Bind(sound, [&calls] { calls++; });
    }

    // The order matters: preferences needs the folder's path when it is built, and as members go
    // in reverse, the ear is destroyed before the world and the folder last.
    TestFolder folder;
    Preferences preferences{folder.path};
    TestWorld world;
    Ref<AssetManager> assets;
    Ref<SaveDataManager> save;
    Ref<AudioManager> audio;
    Ref<SoundManager> sound;
    std::unique_ptr<Ear> ear;
};
