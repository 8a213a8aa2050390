// A world for one test in which the game can save, into an empty folder.
#pragma once

#include "core/save/SavedataManager.h"
#include "engine/app/Preferences.h"
#include "engine/app/TestFolder.h"
#include "engine/scene/TestWorld.h"
#include "player/SaveDataManager.h"

struct TestSave {
    TestSave()
    {
        auto managers = SceneObject::Create("managers");
        managers->AddComponent<SavedataManager>();
        save = managers->AddComponent<SaveDataManager>();
        save->CreateInstance();
        world.Frames(1);
        save->Init();
    }

    TestFolder folder;
    Preferences preferences{folder.path};
    TestWorld world;
    Ref<SaveDataManager> save;
};
