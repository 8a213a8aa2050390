// What the game remembers on this device. Every feature reaches it as saveDataMgr or SaveDataManager::Instance(), and
// its plain values are listed in SavedValues.h. Setting changes only the memory: call Save() when a change must last.
#pragma once

#include "core/ManagerSingleton.h"
#include "player/CutInData.h"
#include "player/SavedValues.h"

enum class eEventType : int;
enum class ePartyType : int;
namespace StoryDefine {
enum class StoryDetailType : int;
}
namespace SystemSettingDefine {
enum class eTypeButtonState : int;
}
namespace UnitSort {
enum class eSortType : int;
enum class eSortOrderType : int;
enum class ePriorityType : int;
}

// What the next battle takes over from the last one.
struct AutoSpeedSetting {
    void Fields(FieldList& list);

    SystemSettingDefine::eTypeButtonState ButtonState{};   // ON: takes it over
    bool IsSpeedUp = false;
    bool IsAuto = false;
};

class SaveDataManager final : public ManagerSingleton<SaveDataManager>, public SavedValues {
public:
    bool Save();   // false when the disk is full, say; nothing is lost then, and the next call tries again

    void DeleteAll();
    void GameDeleteAll();   // another player's data has come: only what belongs to the device stays
    static bool IsRemovableByTransition(eSaveKey key);
    void SoftWareReset();

    // Gives a save that is older than the list of generated keys its list, or GameDeleteAll would miss those keys.
    void DeleteLeakKey();

    // The story event's reservations, by their keys
    int GetRizuzuzSaveId(eSaveKey key) const { return Get(key, 0); }
    List<int> GetRizuzuzSaveIdList(eSaveKey key) const { return Get(key, List<int>()); }
    void SetRizuzuzSaveId(eSaveKey key, int id) { Set(key, id); }
    void SetRizuzuzSaveIdList(eSaveKey key, const List<int>& ids) { Set(key, ids); }
    bool IsEventTeaserStoryWatched(eEventType type, int eventId) const;
    void SaveEventTeaserStoryWatched(eEventType type, int eventId, bool isWatched);

    // How units are sorted, for each kind of party and for the unit list
    UnitSort::eSortType GetPartyEditSortType(ePartyType party) const;
    UnitSort::eSortOrderType GetPartyEditSortOrder(ePartyType party) const;
    UnitSort::ePriorityType GetPartyEditPriorityType(ePartyType party) const;
    void SetPartyEditSortType(ePartyType party, UnitSort::eSortType type);
    void SavePartyEditSortOrder(ePartyType party, UnitSort::eSortOrderType order);
    void SetPartyEditPriorityType(ePartyType party, UnitSort::ePriorityType priority);
    UnitSort::eSortType ViewUnitTopSortType() const;
    UnitSort::eSortOrderType ViewUnitTopSortOrder() const;
    void SetViewUnitTopSortType(UnitSort::eSortType type);
    void SetViewUnitTopSortOrder(UnitSort::eSortOrderType order);

    // What was released and still waits for its presentation. A list that begins with 0 holds nothing. Setting an empty
    // list changes nothing.
    List<int> ReserveContentReleaseStoryIds() { return GetReserved(eSaveKey::RESERVE_STORY_OPEN_CONTENT_RELEASE); }
    List<int> ReserveContentReleaseOpenAreaIds() { return GetReserved(eSaveKey::RESERVE_AREA_OPEN_CONTENT_RELEASE); }
    List<int> ReserveContentReleaseSystemIds() { return GetReserved(eSaveKey::RESERVE_SYSTEM_CONTENT_RELEASE); }
    void SetReserveContentReleaseStoryIds(const List<int>& ids)
    {
        SetReserved(eSaveKey::RESERVE_STORY_OPEN_CONTENT_RELEASE, ids);
    }
    void SetReserveContentReleaseOpenAreaIds(const List<int>& ids)
    {
        SetReserved(eSaveKey::RESERVE_AREA_OPEN_CONTENT_RELEASE, ids);
    }
    void SetReserveContentReleaseSystemIds(const List<int>& ids)
    {
        SetReserved(eSaveKey::RESERVE_SYSTEM_CONTENT_RELEASE, ids);
    }
    int GetContentReleaseReserveAreaId();
    int GetContentReleaseSystemId();
    void ClearContentReleaseOpenAreaIds() { ClearReserved(eSaveKey::RESERVE_AREA_OPEN_CONTENT_RELEASE); }
    void ClearContentReleaseSystemIds() { ClearReserved(eSaveKey::RESERVE_SYSTEM_CONTENT_RELEASE); }
    void ClearContentReleaseStoryIds(StoryDefine::StoryDetailType keptType = {});   // the stories of this type stay

    // How far the player is in the tutorial of the guild and of the main stories; 100 is its end.
    int TutorialGuildStoryAlreadyViewingStep();
    int TutorialMainStoryAlreadyViewingStep();
    void SetTutorialGuildStoryAlreadyViewingStep(int step) { Set(eSaveKey::TUTORIAL_GUILD_STORY_RELEASE, step); }
    void SetTutorialMainStoryAlreadyViewingStep(int step) { Set(eSaveKey::TUTORIAL_MAIN_STORY_RELEASE, step); }
    bool TutorialGuildStoryAlreadyViewing() { return TutorialGuildStoryAlreadyViewingStep() == 100; }
    bool TutorialMainStoryAlreadyViewing() { return TutorialMainStoryAlreadyViewingStep() == 100; }

    ePlaybackType CutInPlaybackType() const { return cutInData.PlaybackType; }
    void SetCutInPlaybackType(ePlaybackType type);
    bool IsCutInPlayedChara(int unitId) const { return cutInData.IsCutInPlayedChara(unitId); }
    void AddCutInPlayedUnitId(int unitId);
    void ClearCutInPlayedCharaList();

    ::AutoSpeedSetting AutoSpeedSetting() const;
    void SetAutoSpeedSetting(const ::AutoSpeedSetting& setting);

    int BattleFrameRate() const { return battleFrameRate; }
    void SetBattleFrameRate(int framesPerSecond);

    // Whether two units of one character may be in a party. The stored value means the opposite.
    bool PartySameCharaPossible() const { return Get(eSaveKey::PARTY_EDIT_SAME_CHARA, 0) == 0; }
    void SetPartySameCharaPossible(bool isPossible) { Set(eSaveKey::PARTY_EDIT_SAME_CHARA, isPossible ? 0 : 1); }

private:
    void onInit() override;

    List<int> GetReserved(eSaveKey key);
    void SetReserved(eSaveKey key, const List<int>& ids);
    void ClearReserved(eSaveKey key);
    int StoryStep(eSaveKey key, int storyId);
    void SaveCutInData();

    CutInData cutInData;
    int battleFrameRate = 30;
};
