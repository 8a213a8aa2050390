/*
 * Puts typed getters and setters over the store in which this device keeps settings and progress.
 * onInit fetches that store and fills two cached members, the frame rate and the cut-in data;
 * their setters change cache and store together, while the other getters here ask the store each
 * time. Sort choices travel as enum names and small structs as JSON, and text that can't be read
 * falls back to a default. Some getters also write: reserved lists and tutorial steps store a
 * first value when their key is missing. Of the methods here, only SoftWareReset calls Save
 * itself.
 */
#include "player/SaveDataManager.h"

#include "core/Toolbox.h"
#include "core/save/SavedataManager.h"
#include "data/SystemSettingDefine.h"
#include "data/UnitUtility.h"
#include "data/eEventType.h"
#include "data/ePartyType.h"
#include "engine/base/Json.h"
#include "player/UserData.h"
#include "rules/StoryUtility.h"
#include "rules/UnitSort.h"

using eSaveKeyFunc::ConvertKey;

// These names become the member names of the stored JSON, so renaming one loses that part of a
// setting saved earlier.
FIELDS(AutoSpeedSetting, ButtonState, IsSpeedUp, IsAuto)

void SaveDataManager::onInit()
{
    // Has to come first, since the reads below go through it.
    store = Toolbox::SavedataManager;
    // 60 applies when nothing is stored; the 30 in the class only counts until this line has run.
    battleFrameRate = Get(eSaveKey::BATTLE_FRAME_RATE, 60);
    FromJson(store->GetString(eSaveKey::CUT_IN_PLAY_MODE), cutInData);

    // The tips that the player had read on another device come with an account transfer.
    List<int> tips = store->GetIntArray(eSaveKey::SAVE_GAME_TIPS_DATA);
    // The transferred list replaces the local one and isn't merged: {1} here and {3, 5} from the
    // transfer give {3, 5}. Its key is then deleted, or each start would overwrite the tips read
    // since.
    if (!tips.IsEmpty()) {
        SetReadedTipsIdList(tips);
        store->DeleteKey(eSaveKey::SAVE_GAME_TIPS_DATA);
    }
}

bool SaveDataManager::Save() { return store->Save(); }
void SaveDataManager::DeleteAll() { store->DeleteAll(); }

// A key that isn't named here counts as the player's and is deleted, so a new key that belongs to
// the device needs its own case.
bool SaveDataManager::IsRemovableByTransition(eSaveKey key)
{
    switch (key) {
    case eSaveKey::RES_VER:
    case eSaveKey::DL_RES_VER:
    case eSaveKey::DL_BDL_VER:
    case eSaveKey::SOUNDQUALIY:
    case eSaveKey::VOICEUNAVAILABLE:
    case eSaveKey::MOVIEQUALIY:
    case eSaveKey::QUENDO_LIMIT_PARALLEL:
    case eSaveKey::UDID:
    case eSaveKey::VIEWER_ID:
    case eSaveKey::SHORT_UDID:
    case eSaveKey::DATALINK_REBOOT:
        return false;
    default:
        return true;
    }
}

void SaveDataManager::GameDeleteAll()
{
    // Keys made from ids aren't in the enum, so the loop can't find them. They are listed under
    // GENERATE_KEY, which the loop itself deletes; hence this goes first.
    deleteGenerateKey();
    for (const auto& [name, value] : NamesOf(eSaveKey()).All()) {
        auto key = static_cast<eSaveKey>(value);
        if (IsRemovableByTransition(key)) {
            store->DeleteKey(key);
            // A long value lies in two entries, ending in _lowBits and _highBits, which the plain
            // name doesn't reach. The loop doesn't know which kind a key holds, so it deletes
            // both.
            store->DeleteLong(key);
        }
    }
}

void SaveDataManager::SoftWareReset()
{
    store->SetInt(eSaveKey::COMBINED, 0);
    Save();
}

bool SaveDataManager::IsEventTeaserStoryWatched(eEventType type, int eventId) const
{
    // Each event type has one key that holds one event id, so a newer event replaces the former:
    // with 10005 stored, 10006 counts as not watched. -1 stands for none.
    return store->GetInt(ConvertKey(eSaveKey::EVENT_TEASER_STORY_WATCHED_, type), -1) == eventId;
}

void SaveDataManager::SaveEventTeaserStoryWatched(eEventType type, int eventId, bool isWatched)
{
    store->SetInt(ConvertKey(eSaveKey::EVENT_TEASER_STORY_WATCHED_, type), isWatched ? eventId : -1);
}

static eSaveKey partyTypeToSaveKey(ePartyType party)
{
    using enum ePartyType;
    using Key = eSaveKey;
    struct Row {
        ePartyType first, last;
        eSaveKey key;
    };
    // Both ends of a row belong to it, so GRAND_ARENA_2 finds the row from 1 to 3. This needs the
    // numbered parties to stay consecutive in the enum.
    static constexpr Row ROWS[] = {
        {ARENA, ARENA, Key::PARTY_EDIT_SORT_ARENA},
        {ARENA_DEF, ARENA_DEF, Key::PARTY_EDIT_SORT_ARENA_DEF},
        {DUNGEON, DUNGEON, Key::PARTY_EDIT_SORT_DUNGEON},
        {GRAND_ARENA_1, GRAND_ARENA_3, Key::PARTY_EDIT_SORT_GRAND_ARENA},
        {GRAND_ARENA_DEF_1, GRAND_ARENA_DEF_3, Key::PARTY_EDIT_SORT_GRAND_ARENA_DEF},
        {FAVORITE, FAVORITE, Key::PARTY_EDIT_SORT_FAVORITE},
        {COOP, COOP, Key::PARTY_EDIT_SORT_COOP},
        {CLAN_BATTLE, CLAN_BATTLE, Key::PARTY_EDIT_SORT_CLAN_BATTLE},
        {RIZUZUZ, RIZUZUZ, Key::PARTY_EDIT_SORT_RIZUZUZ},
        {TOWER, TOWER, Key::PARTY_EDIT_SORT_TOWER},
        {TOWER_EX_1, TOWER_EX_3, Key::PARTY_EDIT_SORT_TOWER_EX},
        {SEKAI, SEKAI, Key::PARTY_EDIT_SORT_SEKAI},
        {MY_PARTY_EDIT, MY_PARTY_EDIT, Key::PARTY_EDIT_SORT_MY_PARTY},
        {ROOM_GROUND_FLOOR, ROOM_THIRD_FLOOR, Key::PARTY_EDIT_SORT_ROOM},
    };
    for (auto [first, last, key] : ROWS)
        if (party >= first && party <= last)
            return key;
    // Parties without a row, such as STORY and REPLAY, share the quest's setting.
    return Key::PARTY_EDIT_SORT_QUEST;
}

// The keys for the order and the priority stand in the same order of parties as those for the type.
static eSaveKey SamePartyFrom(eSaveKey firstKey, ePartyType party)
{
    // The distance from the quest's key: 0 for a quest, which gives firstKey itself. A party key
    // added to one of the three groups must be added at the same place in the other two, or a
    // setting lands under another party's key.
    int place = static_cast<int>(partyTypeToSaveKey(party)) - static_cast<int>(eSaveKey::PARTY_EDIT_SORT_QUEST);
    return static_cast<eSaveKey>(static_cast<int>(firstKey) + place);
}
static eSaveKey getPartySortOrderSaveKey(ePartyType party)
{
    return SamePartyFrom(eSaveKey::PARTY_EDIT_SORT_ORDER_QUEST, party);
}
static eSaveKey priorityToSaveKey(ePartyType party)
{
    return SamePartyFrom(eSaveKey::PARTY_EDIT_PRIORITY_QUEST, party);
}

UnitSort::eSortType SaveDataManager::GetPartyEditSortType(ePartyType party) const
{
    // A missing or unknown name gives the enum's zero value, which is LV.
    return ParseEnum(store->GetString(partyTypeToSaveKey(party)), UnitSort::eSortType());
}
void SaveDataManager::SetPartyEditSortType(ePartyType party, UnitSort::eSortType type)
{
    store->SetString(partyTypeToSaveKey(party), NameOf(type));
}

UnitSort::eSortOrderType SaveDataManager::GetPartyEditSortOrder(ePartyType party) const
{
    return ParseEnum(store->GetString(getPartySortOrderSaveKey(party)), UnitSort::eSortOrderType());
}
void SaveDataManager::SavePartyEditSortOrder(ePartyType party, UnitSort::eSortOrderType order)
{
    store->SetString(getPartySortOrderSaveKey(party), NameOf(order));
}

UnitSort::ePriorityType SaveDataManager::GetPartyEditPriorityType(ePartyType party) const
{
    using enum UnitSort::ePriorityType;
    auto priority = ParseEnum(store->GetString(priorityToSaveKey(party)), DISABLE);
    // For the tower, a missing value and a stored DISABLE both read as USE; NOT_USE is passed on.
    return priority == DISABLE && party == ePartyType::TOWER ? USE : priority;   // the tower always sets them apart
}
void SaveDataManager::SetPartyEditPriorityType(ePartyType party, UnitSort::ePriorityType priority)
{
    store->SetString(priorityToSaveKey(party), NameOf(priority));
}

UnitSort::eSortType SaveDataManager::ViewUnitTopSortType() const
{
    return ParseEnum(store->GetString(eSaveKey::VIEW_UNIT_TOP_SORT_TYPE), UnitSort::eSortType());
}
void SaveDataManager::SetViewUnitTopSortType(UnitSort::eSortType type)
{
    store->SetString(eSaveKey::VIEW_UNIT_TOP_SORT_TYPE, NameOf(type));
}

UnitSort::eSortOrderType SaveDataManager::ViewUnitTopSortOrder() const
{
    return ParseEnum(store->GetString(eSaveKey::VIEW_UNIT_TOP_SORT_ORDER), UnitSort::eSortOrderType());
}
void SaveDataManager::SetViewUnitTopSortOrder(UnitSort::eSortOrderType order)
{
    store->SetString(eSaveKey::VIEW_UNIT_TOP_SORT_ORDER, NameOf(order));
}

List<int> SaveDataManager::GetReserved(eSaveKey key)
{
    // Asking stores {0}, so the key exists afterwards.
    if (!HasKey(key))
        Set(key, List<int>{0});
    return Get(key, List<int>());
}
void SaveDataManager::SetReserved(eSaveKey key, const List<int>& ids)
{
    if (!ids.IsEmpty())
        Set(key, ids);
}
static bool isContentReleaseSaveArrayEnable(const List<int>& ids) { return !ids.IsEmpty() && ids[0] != 0; }
void SaveDataManager::ClearReserved(eSaveKey key)
{
    if (isContentReleaseSaveArrayEnable(GetReserved(key)))
        Set(key, List<int>{0});
}

int SaveDataManager::GetContentReleaseReserveAreaId()
{
    List<int> ids = ReserveContentReleaseOpenAreaIds();
    // 0 means that nothing waits, which also covers the placeholder list {0}.
    return ids.IsEmpty() ? 0 : ids[0];
}
int SaveDataManager::GetContentReleaseSystemId()
{
    List<int> ids = ReserveContentReleaseSystemIds();
    return ids.IsEmpty() ? 0 : ids[0];
}

void SaveDataManager::ClearContentReleaseStoryIds(StoryDefine::StoryDetailType keptType)
{
    List<int> ids = ReserveContentReleaseStoryIds();
    if (!isContentReleaseSaveArrayEnable(ids))
        return;
    if (keptType == StoryDefine::StoryDetailType::NONE)
        ids.Clear();
    // After NONE the list is already empty here. Zeros are dropped before their type is asked for.
    ids.RemoveAll([&](int id) { return id == 0 || StoryUtility::TypeOfStory(id) != keptType; });
    // The setter ignores an empty list, so {0} has to be written or the old ids would stay.
    SetReserveContentReleaseStoryIds(ids.IsEmpty() ? List<int>{0} : ids);
}

// The first call decides and stores the result: 100 if the story is among the viewed ones,
// otherwise 0, also when there is no user data yet. Later calls return the stored step, even if
// the story was viewed meanwhile.
int SaveDataManager::StoryStep(eSaveKey key, int storyId)
{
    if (!HasKey(key)) {
        auto user = UserData::Instance();
        Set(key, user && user->ViewingStoryIdList.Contains(storyId) ? 100 : 0);
    }
    return Get(key, 0);
}
int SaveDataManager::TutorialGuildStoryAlreadyViewingStep()
{
    return StoryStep(eSaveKey::TUTORIAL_GUILD_STORY_RELEASE, 3001001);
}
int SaveDataManager::TutorialMainStoryAlreadyViewingStep()
{
    return StoryStep(eSaveKey::TUTORIAL_MAIN_STORY_RELEASE, 2001001);
}

void SaveDataManager::SetCutInPlaybackType(ePlaybackType type)
{
    cutInData.PlaybackType = type;
    SaveCutInData();
}
void SaveDataManager::AddCutInPlayedUnitId(int unitId)
{
    // Remembered by character and not by unit: 100101 is kept as 1001, which covers 100131 too.
    cutInData.AddCharaIdPlayedCutIn(UnitUtility::GetCharaId(unitId));
    SaveCutInData();
}
void SaveDataManager::ClearCutInPlayedCharaList()
{
    cutInData.ClearCutInPlayedCharaList();
    SaveCutInData();
}
void SaveDataManager::SaveCutInData() { store->SetString(eSaveKey::CUT_IN_PLAY_MODE, ToJson(cutInData)); }

AutoSpeedSetting SaveDataManager::AutoSpeedSetting() const
{
    ::AutoSpeedSetting setting;
    // With nothing stored, the struct's own defaults come back.
    FromJson(store->GetString(eSaveKey::BATTLE_AUTO_SPEED_TRANSFER), setting);
    return setting;
}
void SaveDataManager::SetAutoSpeedSetting(const ::AutoSpeedSetting& setting)
{
    store->SetString(eSaveKey::BATTLE_AUTO_SPEED_TRANSFER, ToJson(setting));
}

void SaveDataManager::SetBattleFrameRate(int framesPerSecond)
{
    // BattleFrameRate() reads only this copy, so it must change along with the store.
    battleFrameRate = framesPerSecond;
    Set(eSaveKey::BATTLE_FRAME_RATE, framesPerSecond);
}
