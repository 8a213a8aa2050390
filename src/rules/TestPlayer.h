// A player for a test of the units' rules, with as much as the test gives him. The master data come first
// (TestMaster.h).
#pragma once

#include "core/Toolbox.h"
#include "core/save/SavedataManager.h"
#include "data/LoginBonusRecords.h"
#include "data/ShopRecords.h"
#include "data/UnitParameter.h"
#include "engine/app/Preferences.h"
#include "engine/app/TestFolder.h"
#include "player/InitSettingParameter.h"
#include "player/LoadRequests.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/EquipSettings.h"

// Sets up UserData and, where needed, something to save to. The members are made before the
// constructor's body runs, so user is there for InitializeAllData. When the player goes, the
// singletons are deleted before the members, so the folder outlasts that call.
struct TestPlayer {
    TestPlayer(int level, int gold)
    {
        LoadIndexReceiveParam param;
        param.UserInfo = MakeShared<UserInfo>();
        param.UserInfo->TeamLevel = level;
        param.UserGold = MakeShared<UserGold>(UserGold{0, gold});
        param.UserJewel = MakeShared<UserJewel>();
        param.IniSetting = MakeShared<InitSettingParameter>();
        param.IniSetting->Limit = MakeShared<LimitSetting>(LimitSetting{9999, 999999999});
        param.IniSetting->UniqueEquipSetting = MakeShared<UniqueEquipSetting>(UniqueEquipSetting{{{1, 7, 0}}});
        param.Shop = MakeShared<Shop>();
        param.Shop->Alchemy = MakeShared<Alchemy>();
        param.LoginBonusList = MakeShared<LoginBonusList>();
        user->InitializeAllData(param);
    }
    ~TestPlayer() { Singletons::DeleteAll(); }

    void HoldItems(int id, int count) { user->updateUserInventory(eInventoryType::Item, id, count); }
    void HoldEquipment(int id, int count) { user->updateUserInventory(eInventoryType::Equip, id, count); }

    // Stores a copy, so later changes must go through the returned reference. It stays good when
    // more units are added, since each has its own shared object.
    UnitData& AddUnit(UnitData unit)
    {
        user->UnitParameterDictionary.Add(unit.Id, MakeShared<UnitParameter>(MakeShared<UnitData>(unit)));
        return *user->UnitParameterDictionary[unit.Id]->UniqueData;
    }

private:
    // The folder must stay first, because preferences is made from its path.
    struct Disk {
        TestFolder folder;
        Preferences preferences{folder.path};
    };

    // Tests that can't save yet learn it here. What is saved then lasts as long as the player.
    static std::unique_ptr<Disk> MakeDisk()
    {
        static constexpr char NAME[] = "TestPlayer";
        auto known = SaveDataManager::Instance();
        // If a test has set up its own saving, it is left alone. Managers made here for an earlier
        // player are used again, with a new folder.
        if (known && known->sceneObject->name != NAME)
            return nullptr;
        auto disk = std::make_unique<Disk>();
        if (!known) {
            auto managers = SceneObject::Create(NAME);
            Toolbox::SavedataManager = managers->AddComponent<SavedataManager>();
            auto made = managers->AddComponent<SaveDataManager>();
            made->CreateInstance();
            made->Init();
        }
        return disk;
    }
    // Must stand before save and user: save would otherwise look for the manager before MakeDisk
    // has made it.
    std::unique_ptr<Disk> disk = MakeDisk();

public:
    Ref<SaveDataManager> save = SaveDataManager::Instance();
    Shared<UserData> user = UserData::DeleteInstanceAndCreateInstance();
};

// Belongs to no player until AddUnit is given it.
inline UnitData TestUnit(int id, int level, int rarity = 1, int rank = 1)
{
    UnitData unit;
    unit.Id = id;
    unit.UnitLevel = level;
    unit.UnitRarity = rarity;
    unit.PromotionLevel = rank;
    unit.Power = 0;
    return unit;
}
