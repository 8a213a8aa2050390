/*
 * Runs the manager over a preferences object in a test folder and compares both what its getters
 * return and the raw entries under their literal names, which pins the stored format. Tests write
 * through the manager, the store or the disk object, and all three see the same entries. Calling
 * Start again puts a new manager over the kept data, which plays a restart of the game.
 */
#include "player/SaveDataManager.h"

#include "core/save/SavedataManager.h"
#include "data/SystemSettingDefine.h"
#include "data/eEventType.h"
#include "data/ePartyType.h"
#include "engine/app/Preferences.h"
#include "engine/app/TestFolder.h"
#include "engine/scene/TestWorld.h"
#include "rules/UnitSort.h"

#include <gtest/gtest.h>

// Members are built in this order and destroyed in reverse: the disk needs the folder's path, and
// the store needs the object that carries it.
struct SaveData : testing::Test {
    TestFolder folder;
    Preferences disk{folder.path};
    TestWorld world;
    Ref<SceneObject> object = SceneObject::Create("managers");
    Ref<SavedataManager> store = object->AddComponent<SavedataManager>();
    Ref<SaveDataManager> save;

    SaveData() { Start(); }
    void Start()
    {
        // Empty at the first call, which comes from the constructor.
        if (save)
            SceneObject::Destroy(*save);
        save = object->AddComponent<SaveDataManager>();
        world.Frames(1);
        save->Init();
    }
};

TEST_F(SaveData, StartsWithTheRightValues)
{
    EXPECT_EQ(0, save->VolumeBgm());
    EXPECT_EQ(1, save->NotificationFavoriteCharaPush());
    EXPECT_EQ(1, save->EventRizuzuzGachaMultiCount());
    EXPECT_EQ(-1, save->JukeboxPurchaseListSortButton());
    EXPECT_TRUE(save->SnsAccountLogin());
    EXPECT_EQ(SaveDataManager::eVoiceAssetDownload::ON, save->DownloadVoiceAsset());
    EXPECT_EQ(List<int>(100), save->NewCharacterIntroduction());
    // Defaults differ from key to key: this list starts with a single 0, the next one empty.
    EXPECT_EQ(List<int>{0}, save->AchievementSaveData());
    EXPECT_EQ(List<int>(), save->ReadedTipsIdList());
    // The default that onInit passes, not the member's initial 30.
    EXPECT_EQ(60, save->BattleFrameRate());
    EXPECT_TRUE(save->PartySameCharaPossible());
    EXPECT_EQ(ePlaybackType::EVERY_TIME, save->CutInPlaybackType());
    EXPECT_EQ(SystemSettingDefine::eTypeButtonState::ON, save->AutoSpeedSetting().ButtonState);
    // The fixture sets up no viewed story, so the first call settles on 0.
    EXPECT_EQ(0, save->TutorialMainStoryAlreadyViewingStep());
}

// The names are spelled out because some differ from their methods, as BGM_ENABLE does from
// SetMuteBgm. A changed name would lose what devices have already stored.
TEST_F(SaveData, KeepsValuesUnderTheirKeys)
{
    save->SetMuteBgm(2);
    EXPECT_EQ(2, disk.GetInt("BGM_ENABLE"));
    save->SetTutorialCoop(true);
    EXPECT_EQ(1, disk.GetInt("TUTORIAL_MULTI"));
    save->SetLimitedShopCloseTime(5);
    // A long is split over two entries; 5 fits into the lower one.
    EXPECT_EQ(5, disk.GetInt("LIMITED_SHOP_NOT_NOTIFY_TIME_lowBits"));
    save->SetPartySameCharaPossible(false);
    EXPECT_EQ(1, disk.GetInt("PARTY_EDIT_SAME_CHARA"));
    save->SaveEventTeaserStoryWatched(eEventType::RIZUZUZ, 10005, true);
    EXPECT_EQ(10005, disk.GetInt("EVENT_TEASER_STORY_WATCHED_RIZUZUZ"));
    EXPECT_FALSE(save->IsEventTeaserStoryWatched(eEventType::RIZUZUZ, 10006));
    save->SetUnitContentRelease(TutorialDefine::UnitContentID::EQUIP, true);
    EXPECT_EQ(1, disk.GetInt("UNIT_CONTENT_RELEASE_EQUIP"));
    save->SetAutoSpeedSetting({SystemSettingDefine::eTypeButtonState::OFF, true, false});
    // Here the enum is stored as its number, 1 for OFF, unlike the sort settings, which store
    // names. Renumbering it would change the meaning of old saves.
    EXPECT_EQ(R"({"ButtonState":1,"IsSpeedUp":true,"IsAuto":false})", disk.GetString("BATTLE_AUTO_SPEED_TRANSFER"));
    EXPECT_TRUE(save->AutoSpeedSetting().IsSpeedUp);
}

TEST_F(SaveData, ListsTheKeysThatItMakesFromIds)
{
    EXPECT_FALSE(save->GetDungeonContentRelease(31001));
    // 7 would come back if the key were missing, so 0 proves that the getter wrote it.
    EXPECT_EQ(0, disk.GetInt("DUNGEON_CONTENT_RELEASE31001", 7)) << "asking stores it";
    save->SetRoomMysetEncryptPassword(1, "secret");
    // Setting the same id twice must list its key only once.
    save->SetRoomMysetEncryptPassword(1, "other");
    // The inner parentheses keep the macro from taking the commas between the braces as separators
    // of its arguments.
    EXPECT_EQ((List<std::string>{"DUNGEON_CONTENT_RELEASE31001", "ROOM_MYSET_ENCRYPT_PASSWORD_1"}),
              store->GetStringArray(eSaveKey::GENERATE_KEY));
}

TEST_F(SaveData, LeavesOnlyTheDevicesOwnWhenAnotherPlayerComes)
{
    for (const char* key : {"UDID", "VIEWER_ID", "SHORT_UDID", "RES_VER", "DATALINK_REBOOT"})
        disk.SetString(key, "stays");
    // This key and the next aren't among those that IsRemovableByTransition keeps, so both must
    // vanish.
    disk.SetInt("CHECKKEY", 1);
    disk.SetInt("StopRemoveTempAsset", 1);
    save->SetVolumeBgm(5);
    // Too large for 32 bits, so the entry for the high bits matters as well.
    save->SetGoldShopResetTime(1ll << 40);
    // Makes a key from the id 7, which the search below looks for by that ending.
    save->SetDailyMissionData(7, 1);
    save->GameDeleteAll();

    save->Save();
    std::string left;
    // Tries each name plain, with the id 7 and with both endings of a long. The names found line
    // up in the order of the enum, not in the order in which they were set.
    for (const auto& [name, value] : NamesOf(eSaveKey()).All())
        for (const char* ending : {"", "7", "_lowBits", "_highBits"})
            if (disk.HasKey(name + ending))
                left += name + ending + " ";
    EXPECT_EQ("RES_VER UDID VIEWER_ID SHORT_UDID DATALINK_REBOOT ", left);
    EXPECT_EQ(0, save->GoldShopResetTime()) << "the former player's time";
}

TEST_F(SaveData, TakesOverTheTipsThatWereReadElsewhere)
{
    save->SetReadedTipsIdList({1});
    store->SetIntArray(eSaveKey::SAVE_GAME_TIPS_DATA, {3, 5});
    // The transfer is only picked up when a manager starts.
    Start();
    EXPECT_EQ((List<int>{3, 5}), save->ReadedTipsIdList());
    EXPECT_FALSE(save->HasKey(eSaveKey::SAVE_GAME_TIPS_DATA));
}

TEST_F(SaveData, RemembersWhoseCutInWasPlayed)
{
    save->SetCutInPlaybackType(ePlaybackType::ONCE_A_DAY);
    save->AddCutInPlayedUnitId(100101);
    // Unit 100101 is stored as character 1001, and ONCE_A_DAY as 2.
    EXPECT_EQ(R"({"CutInPlayedCharaList":[1001],"PlaybackType":2})", disk.GetString("CUT_IN_PLAY_MODE"));
    Start();
    EXPECT_EQ(ePlaybackType::ONCE_A_DAY, save->CutInPlaybackType());
    EXPECT_TRUE(save->IsCutInPlayedChara(100131)) << "the same character";
    EXPECT_FALSE(save->IsCutInPlayedChara(100201));
    save->ClearCutInPlayedCharaList();
    EXPECT_FALSE(save->IsCutInPlayedChara(100101));

    // The closing quote and brace are missing, so parsing fails and the default must hold.
    disk.SetString("CUT_IN_PLAY_MODE", R"({"PlaybackType":"damaged)");
    Start();
    EXPECT_EQ(ePlaybackType::EVERY_TIME, save->CutInPlaybackType());
}

TEST_F(SaveData, SortsUnitsForEachKindOfParty)
{
    using enum ePartyType;
    struct Case {
        ePartyType party;
        const char* name;
    };
    // STORY and REPLAY have no row of their own and fall back to the quest's. GRAND_ARENA_2 tests
    // the middle of a range, the other numbered parties one of its ends.
    for (auto [party, name] : {Case{QUEST, "QUEST"}, Case{STORY, "QUEST"}, Case{REPLAY, "QUEST"}, Case{ARENA, "ARENA"},
                               Case{ARENA_DEF, "ARENA_DEF"}, Case{DUNGEON, "DUNGEON"},
                               Case{GRAND_ARENA_2, "GRAND_ARENA"}, Case{GRAND_ARENA_DEF_3, "GRAND_ARENA_DEF"},
                               Case{FAVORITE, "FAVORITE"}, Case{COOP, "COOP"}, Case{CLAN_BATTLE, "CLAN_BATTLE"},
                               Case{RIZUZUZ, "RIZUZUZ"}, Case{TOWER, "TOWER"}, Case{TOWER_EX_1, "TOWER_EX"},
                               Case{SEKAI, "SEKAI"}, Case{MY_PARTY_EDIT, "MY_PARTY"}, Case{ROOM_THIRD_FLOOR, "ROOM"}}) {
        // Without this, STORY would find the entries that QUEST left under the same names.
        disk.DeleteAll();
        save->SetPartyEditSortType(party, UnitSort::eSortType::RARETY);
        save->SavePartyEditSortOrder(party, UnitSort::eSortOrderType::ASC);
        save->SetPartyEditPriorityType(party, UnitSort::ePriorityType::NOT_USE);
        EXPECT_EQ("RARETY", disk.GetString(std::string("PARTY_EDIT_SORT_") + name));
        EXPECT_EQ("ASC", disk.GetString(std::string("PARTY_EDIT_SORT_ORDER_") + name));
        EXPECT_EQ("NOT_USE", disk.GetString(std::string("PARTY_EDIT_PRIORITY_") + name));
        EXPECT_EQ(UnitSort::eSortType::RARETY, save->GetPartyEditSortType(party));
    }
    disk.SetString("PARTY_EDIT_SORT_ARENA", "NO_SUCH_TYPE");
    EXPECT_EQ(UnitSort::eSortType::LV, save->GetPartyEditSortType(ARENA));
    // The last round wiped the disk and wrote only the room's entries, so the arena has no
    // priority.
    EXPECT_EQ(UnitSort::ePriorityType::DISABLE, save->GetPartyEditPriorityType(ARENA));

    disk.DeleteAll();
    EXPECT_EQ(UnitSort::ePriorityType::USE, save->GetPartyEditPriorityType(TOWER));
    // A stored DISABLE must read as USE just like the missing value above.
    save->SetPartyEditPriorityType(TOWER, UnitSort::ePriorityType::DISABLE);
    EXPECT_EQ(UnitSort::ePriorityType::USE, save->GetPartyEditPriorityType(TOWER));
}

TEST_F(SaveData, HoldsReleasesUntilTheyWereShown)
{
    EXPECT_EQ(List<int>{0}, save->ReserveContentReleaseSystemIds());
    // The getter alone created the key.
    EXPECT_TRUE(disk.HasKey("RESERVE_SYSTEM_CONTENT_RELEASE"));
    save->SetReserveContentReleaseSystemIds({105, 201});
    // An empty list is ignored, so 105 is still first in the next check.
    save->SetReserveContentReleaseSystemIds({});
    EXPECT_EQ(105, save->GetContentReleaseSystemId());
    save->ClearContentReleaseSystemIds();
    EXPECT_EQ(List<int>{0}, save->ReserveContentReleaseSystemIds());
    EXPECT_EQ(0, save->GetContentReleaseSystemId());
}
