// Master data for a test: all tables, with the rows of a text as content/master holds them (pack/MasterPacker.h).
#pragma once

#include "data/master/MasterDataManager.h"
#include "data/master/pack/MasterPacker.h"

// The manager of the current world.
inline Ref<MasterDataManager> TestMaster(const std::string& rows = "")
{
    auto database = std::make_unique<DBProxy>();
    database->OpenWritable(":memory:");
    MasterPacker(*database).AddText(rows, "the test's rows");
    auto manager = SceneObject::Create("MasterDataManager")->AddComponent<MasterDataManager>();
    manager->CreateInstance();
    manager->Initialize(std::move(database));
    return manager;
}
