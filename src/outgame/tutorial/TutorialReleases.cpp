// What has opened waits on the device until its screen has announced it.
#include "core/text/TextId.h"
#include "data/eSystemId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/dungeon/MasterDungeonAreaData.h"
#include "data/master/etc/MasterContentReleaseData.h"
#include "modes/rizuzuz/RizuzuzTutorials.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "rules/QuestUtility.h"
#include "rules/RoomUtil.h"
#include "rules/StoryUtility.h"
#include "rules/TowerUtility.h"
#include "rules/TutorialState.h"
#include "ui/screen/ViewManager.h"

using TutorialDefine::STORY_TUTORIAL_GUILD_STORY_ID, TutorialDefine::STORY_TUTORIAL_STORY_ID;

// MoveTarget, the first value, is the screen to go to for the release; with NONE, as for
// UNIT_EQUIP_ENHANCE, no change of screen follows. The searches for news walk this table, so a
// system that isn't listed is not found by them.
const Dictionary<eSystemId, TutorialUtility::ContentReleaseInfo> TutorialUtility::ContentReleaseInfoDictionary{
    // clang-format off
    {eSystemId::HARD_QUEST,         {eViewId::QUEST_MAP, eTextId::MAIN_QUEST_HARD_LEVEL, false, false}},
    {eSystemId::UNIT_SKILL_LVUP,    {eViewId::QUEST_MAP, eTextId::SKILL_REINFORCE_TITLE, false, false}},
    {eSystemId::ROOM_1F,            {eViewId::QUEST_MAP, eTextId::ROOM,                  false, true}},
    {eSystemId::SPECIAL_QUEST,      {eViewId::QUEST_MAP, eTextId::TRAINING_QUEST,        false, false}},
    {eSystemId::COOP_QUEST,         {eViewId::QUEST_MAP, eTextId::COOP,                  false, false}},
    {eSystemId::UNIT_EQUIP_ENHANCE, {eViewId::NONE,      eTextId::EQUIP_ENHANCE,         false, false}},
    {eSystemId::LIMITED_SHOP,       {eViewId::QUEST_MAP, eTextId::LIMITED_SHOP,          false, false}},
    {eSystemId::CLAN,               {eViewId::QUEST_MAP, eTextId::CONTENT_RELEASE_TEXT_CLAN_AND_CLAN_BATTLE, false, false}},
    {eSystemId::ROOM_2F,            {eViewId::QUEST_MAP, eTextId::ROOM_2F,               false, true}},
    {eSystemId::NORMAL_ARENA,       {eViewId::QUEST_MAP, eTextId::BATTLE_ARENA,          false, true}},
    {eSystemId::ROOM_3F,            {eViewId::QUEST_MAP, eTextId::ROOM_3F,               false, true}},
    {eSystemId::GRAND_ARENA,        {eViewId::QUEST_MAP, eTextId::GRAND_ARENA,           false, true}},
    {eSystemId::TOWER,              {eViewId::QUEST_MAP, eTextId::TOWER,                 true,  false}},
    {eSystemId::UNIQUE_EQUIPMENT,   {eViewId::QUEST_MAP, eTextId::UNIQUE_EQUIP_QUEST,    false, false}},
    // clang-format on
};

// A reserve that begins with 0 holds nothing.
template <class Test>
static List<int> StillWaiting(List<int> reserve, Test test)
{
    if (reserve.IsEmpty() || reserve[0] == 0)
        return {};
    // A 0 further back is dropped as well: {5, 0, 7} with 7 failing the test leaves {5}. Nothing
    // is saved here; that is up to the caller.
    reserve.RemoveAll([&](int id) { return id == 0 || !test(id); });
    return reserve;
}

static bool IsCoopOpened() { return UserUtil::CheckReleaseContents(eSystemId::COOP_QUEST); }

List<int> TutorialUtility::CreateReleaseAreaIds()
{
    return StillWaiting(SaveDataManager::Instance()->ReserveContentReleaseOpenAreaIds(), &QuestUtility::IsAreaOpen);
}

bool TutorialUtility::UpdateReleaseAreaIds()
{
    const List<int>& released = TempData::Instance()->ReleaseQuestAreaID;
    if (released.IsEmpty())
        return false;
    // It starts from the filtered list, so the write below also takes areas out of the reserve
    // that aren't open now. The new ones are added untested.
    List<int> ids = CreateReleaseAreaIds();
    ids.AddRange(released);
    SaveDataManager::Instance()->SetReserveContentReleaseOpenAreaIds(ids);
    return true;
}

// Reads the reserve without setting the steps of the two story tutorials to 0, which only
// CreateReleaseStoryIds does. UpdateReleaseStoryIds can therefore add to the reserve without
// making them start over.
static List<int> WaitingStories()
{
    return StillWaiting(SaveDataManager::Instance()->ReserveContentReleaseStoryIds(),
                        &StoryUtility::IsStoryReleasePossible);
}

// The first story of its kind is explained, even if it was before.
List<int> TutorialUtility::CreateReleaseStoryIds()
{
    auto save = SaveDataManager::Instance();
    List<int> ids = WaitingStories();
    if (ids.Contains(STORY_TUTORIAL_GUILD_STORY_ID))
        save->SetTutorialGuildStoryAlreadyViewingStep(0);
    if (ids.Contains(STORY_TUTORIAL_STORY_ID))
        save->SetTutorialMainStoryAlreadyViewingStep(0);
    return ids;
}

bool TutorialUtility::UpdateReleaseStoryIds()
{
    const List<int>& released = TempData::Instance()->ReleaseUserStory;
    if (released.IsEmpty())
        return false;
    List<int> ids = WaitingStories();
    ids.AddRange(released);
    SaveDataManager::Instance()->SetReserveContentReleaseStoryIds(ids);
    return true;
}

// What was open from the beginning is no news.
static bool IsNewlyReleased(eSystemId systemId)
{
    if (UserData::Instance()->IsContentRelease(systemId) || !UserUtil::CheckReleaseContents(systemId))
        return false;
    auto release = MasterDataManager::Instance()->masterContentReleaseData->Get(static_cast<int>(systemId));
    // With team_level 0 and quest_id 0 nothing had to be reached, so the system is no news.
    return release->team_level > 0 || release->quest_id > 0 || systemId == eSystemId::ROOM_3F ||
           systemId == eSystemId::TOWER;   // these two have times of their own
}

// Adds each newly released system to the user's ReleaseContentIds, also if isNewListCreate is
// false; the returned list is empty then.
List<eSystemId> TutorialUtility::UpdateContentReleaseList(bool isNewListCreate)
{
    auto user = UserData::Instance();
    List<eSystemId> newIds;
    for (const auto& [systemId, info] : ContentReleaseInfoDictionary) {
        if (!IsNewlyReleased(systemId))
            continue;
        user->ReleaseContentIds.Add(systemId);
        // What can't be announced yet, such as TOWER while the tower is closed, has been recorded
        // above but is left out of the list.
        if (isNewListCreate && IsContentReleasePossible(systemId))
            newIds.Add(systemId);
    }
    return newIds;
}

// Looks for a single piece of news and, unlike UpdateContentReleaseList, doesn't add it to
// ReleaseContentIds. ERROR means that there is none.
eSystemId TutorialUtility::GetNewContentReleaseSystemId()
{
    for (const auto& [systemId, info] : ContentReleaseInfoDictionary)
        if (IsNewlyReleased(systemId) && IsContentReleasePossible(systemId))
            return systemId;
    return eSystemId::ERROR;
}

// Reserves at most one system per call. True means that the saved list has changed; without news,
// or with an id that already waits, it is left alone.
bool TutorialUtility::UpdateReserveContentReleaseIds()
{
    auto save = SaveDataManager::Instance();
    int released = static_cast<int>(GetNewContentReleaseSystemId());
    List<int> ids = save->ReserveContentReleaseSystemIds();
    if (released == 0 || ids.Contains(released))
        return false;
    ids.RemoveAll([](int id) { return id == 0; });
    ids.Add(released);
    save->SetReserveContentReleaseSystemIds(ids);
    return true;
}

// Merges the saved reserve with what has been released since. This is more than a query:
// UpdateContentReleaseList records the news in the user's data, and the merged list is then saved.
List<int> TutorialUtility::CreateContentReleaseIds()
{
    auto save = SaveDataManager::Instance();
    List<int> ids = save->ReserveContentReleaseSystemIds();
    ids.RemoveAll([](int id) { return id == 0 || (eSystemId(id) == eSystemId::COOP_QUEST && !IsCoopOpened()); });
    List<eSystemId> released = UpdateContentReleaseList(true);
    for (eSystemId systemId : released)
        if (int id = static_cast<int>(systemId); !ids.Contains(id))   // the last quest may have reserved it
            ids.Add(id);
    // Without news the save isn't written, so a COOP_QUEST left out above because it is closed
    // still waits there.
    if (!released.IsEmpty())
        save->SetReserveContentReleaseSystemIds(ids);
    return ids;
}

void TutorialUtility::SetDungeonContentReleaseParam()
{
    int dungeon = SaveDataManager::Instance()->ReserveContentReleaseDungeonId();
    // An id without an area leaves the start quest as it was.
    if (auto area = MasterDataManager::Instance()->masterDungeonAreaData->Get(dungeon))
        TempData::Instance()->ViewQuestMapStartId = area->open_quest_id;
}

// A single system with its own entry in the save, apart from the reserved list. The number is cast
// unchecked, so callers must allow for one that the table doesn't know.
eSystemId TutorialUtility::GetRegistReleaseContent()
{
    return eSystemId(SaveDataManager::Instance()->GetContentReleaseSystemId());
}

// NONE means that there is no need to move: HARD_QUEST gives QUEST_MAP at home, but NONE once the
// map is shown. A system that isn't in the table gives NONE too, as do a closed coop and a closed
// tower.
eViewId TutorialUtility::GetReleaseContentStartViewId()
{
    eSystemId systemId = GetRegistReleaseContent();
    auto info = ContentReleaseInfoDictionary.TryGet(systemId);
    bool isClosed = (systemId == eSystemId::COOP_QUEST && !IsCoopOpened()) ||
                    (systemId == eSystemId::TOWER && !TowerUtility::IsTowerOpened());
    bool isElsewhere = info && info->MoveTarget != ViewManager::Instance()->CurrentViewId();
    return isElsewhere && !isClosed ? info->MoveTarget : eViewId::NONE;
}

bool TutorialUtility::CheckReleaseContentAndMoveStartView()
{
    eViewId screen = GetReleaseContentStartViewId();
    if (screen == eViewId::NONE)
        return false;
    ViewManager::Instance()->ChangeView(screen);
    return true;
}

// Unless the first dungeon answers at once, this goes through CreateContentReleaseIds and so may
// change the user's data and the save. The first id with a case of its own settles the answer;
// others, such as UNIT_EQUIP_ENHANCE, are passed over. Stories are asked about last.
bool TutorialUtility::CheckContentReleaseWithTutorial()
{
    using enum eSystemId;
    if (QuestUtility::IsFirstDungeonRelease())
        return true;
    for (int id : CreateContentReleaseIds())
        switch (eSystemId(id)) {
        case HARD_QUEST:
        case SPECIAL_QUEST:
        case COOP_QUEST:
        case UNIQUE_EQUIPMENT:
        case LIMITED_SHOP:
        case NORMAL_ARENA:
        case GRAND_ARENA:
        case UNIT_SKILL_LVUP:
        case ROOM_1F:
        case ROOM_2F:
        case CLAN:
            return true;
        case eSystemId::TOWER:
            return TowerUtility::IsTowerOpened();
        case ROOM_3F:
            return RoomUtil::IsRoom3FReleased(UserData::Instance()->NowUnixTime());
        default:
            break;
        }
    return IsStoryTutorialReserve();
}

// The third floor has a tutorial of its own. Its first part is still before the announcement.
static bool IsRoom3FReleasePossible()
{
    constexpr int LAST_BEFORE_ANNOUNCEMENT = 39, END = static_cast<int>(TutorialDefine::RoomTutorialStep3F::END);
    auto user = UserData::Instance();
    auto save = SaveDataManager::Instance();
    int step = save->RoomTutorialStep3F();
    // For a user who has the floor, the saved step comes first: 1 to 39, say 20, is still
    // possible, and from END on it is over. For 0 and for 40 up to END, IsFirstReleaseRoom3F
    // decides whether the release time is asked at all. Without the floor the step plays no part.
    if (user->IsExistDeckRoom3F()) {
        if (step >= 1 && step <= LAST_BEFORE_ANNOUNCEMENT)
            return true;
        if (step >= END)
            return false;
        if (!TempData::Instance()->IsFirstReleaseRoom3F) {
            // Once END is saved, the next call already stops at the check above.
            if (step == 0) {   // he had the floor before this device knew him
                save->SetRoomTutorialStep3F(END);
                save->Save();
            }
            return false;
        }
    }
    return RoomUtil::IsRoom3FContentReleased(user->NowUnixTime());
}

// For ROOM_3F this can write to the save, as it may set the step to END.
bool TutorialUtility::IsContentReleasePossible(eSystemId systemId)
{
    switch (systemId) {
    case eSystemId::TOWER:
        return TowerUtility::IsTowerOpened();
    case eSystemId::ROOM_3F:
        return IsRoom3FReleasePossible();
    default:
        return true;
    }
}

bool TutorialUtility::isStoryRelease(int storyId)
{
    return SaveDataManager::Instance()->ReserveContentReleaseStoryIds().Contains(storyId);
}

// Goes by TempData's released stories, not by the reserve on the device, so a story that waits
// only there doesn't count.
bool TutorialUtility::IsStoryTutorialReserve()
{
    const List<int>& released = TempData::Instance()->ReleaseUserStory;
    return released.Contains(STORY_TUTORIAL_GUILD_STORY_ID) || released.Contains(STORY_TUTORIAL_STORY_ID);
}

bool TutorialUtility::IsHomeViewNeedToBack()
{
    // The tests stop at the first that holds, so CheckAndStartForceExecTutorial is called each
    // time and those after it perhaps not. A registered release counts only while its screen isn't
    // the one shown.
    return CheckAndStartForceExecTutorial(true) || TutorialState::IsClanReleaseTutorial() ||
           TutorialState::IsDungeonCoinGetTutorial() || TutorialState::IsLimitedShopReleaseTutorial() ||
           QuestUtility::IsFirstDungeonRelease() || GetReleaseContentStartViewId() != eViewId::NONE ||
           SaveDataManager::Instance()->ReserveTutorialLogin2DayExec() || RizuzuzUtility::IsQuestOpenTutorialEnable();
}
