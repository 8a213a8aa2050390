#include "story/menus/StoryLists.h"

#include "data/master/MasterDataManager.h"
#include "data/master/etc/MasterContentReleaseData.h"
#include "data/master/story/MasterStoryData.h"
#include "data/master/story/MasterStoryDetail.h"
#include "data/master/tower/MasterTowerSchedule.h"
#include "data/master/unit/MasterGuild.h"
#include "data/player/UserData.h"
#include "data/player/UserUtil.h"
#include "modes/tower/TowerUtility.h"
#include "room/core/RoomUtil.h"
#include "story/StoryUtility.h"
#include "story/menus/PartsStoryPlate.h"

using StoryDefine::StoryDetailType;

static bool IsReached(const UserStory& status) { return status.State >= static_cast<int>(eStoryStatus::UNVIEWED); }

static bool IsVisible(const Master::StoryDetail& story, const UserStory& status)
{
    return StoryUtility::IsVisibleStory(StoryDefine::eStoryVisibleType(story.visible_type), status);
}

static bool IsRunning(const Master::StoryDetail& story)
{
    return UserUtil::IsWithinTheTimeLimit(UserData::Instance()->NowUnixTime(), story.start_time, story.end_time);
}

static bool IsInEventList(const Master::StoryDetail& story)
{
    return story.visible_type != static_cast<int>(StoryDefine::eStoryVisibleType::INVISIBLE_EVENT_STORY_LIST);
}

// Those of a kind that can be told now, as the master data has them.
using StoryVisitor = std::function<void(const Master::StoryDetail&, const UserStory&)>;
static void EachStory(StoryDetailType type, const StoryVisitor& visit)
{
    auto stories = MasterDataManager::Instance()->masterStoryDetail;
    for (const auto& [storyId, status] : *UserUtil::GetUserStoryStatusDic(type))
        if (auto story = stories->Get(storyId); story && IsRunning(*story))
            visit(*story, status);
}

enum class Announcement { HIDDEN, LOCKED, OPEN };

// A chapter is announced by its first story once the one before has been reached.
static Announcement AnnouncementOf(const Master::StoryDetail& first)
{
    constexpr int STORIES_OF_CHAPTER = 100;
    if (first.story_id % STORIES_OF_CHAPTER != 1)
        return Announcement::HIDDEN;
    if (first.pre_story_id == 0)
        return Announcement::LOCKED;
    const UserStory* before = UserData::Instance()->MainStoryStatusDictionary.TryGet(first.pre_story_id);
    if (!before || !IsReached(*before))
        return Announcement::HIDDEN;
    bool isRead = before->State == static_cast<int>(eStoryStatus::VIEWING);
    return isRead && UserUtil::IsUnlockQuestClear(first.unlock_quest_id) ? Announcement::OPEN : Announcement::LOCKED;
}

StoryLists::Chapters StoryLists::MainChapters()
{
    Chapters chapters;
    int reached = 0;
    EachStory(StoryDetailType::MAIN, [&](const auto& story, const UserStory& status) {
        if (!IsVisible(story, status)) {
            Announcement announcement = AnnouncementOf(story);
            if (announcement == Announcement::HIDDEN)
                return;
            if (announcement == Announcement::LOCKED)
                chapters.lockedGroupId = story.story_group_id;
        }
        if (!chapters.groupIds.Contains(story.story_group_id))
            chapters.groupIds.Insert(0, story.story_group_id);
        if (IsReached(status))
            reached = story.story_id;
    });
    if (reached == MasterDataManager::Instance()->masterStoryDetail->LatestMainStoryId)
        chapters.groupIds.Insert(0, PartsStoryPlate::ALERT_ID);
    return chapters;
}

List<int> StoryLists::MainStories(int storyGroupId)
{
    int latest = MasterDataManager::Instance()->masterStoryDetail->LatestMainStoryId;
    List<int> storyIds;
    bool isPastHidden = false, isLatestReached = false;
    EachStory(StoryDetailType::MAIN, [&](const auto& story, const UserStory& status) {
        if (story.story_group_id != storyGroupId)
            return;
        bool isVisible = IsVisible(story, status);
        if (isVisible || !isPastHidden)
            storyIds.Insert(0, story.story_id);
        isPastHidden |= !isVisible;
        isLatestReached |= story.story_id == latest && IsReached(status);
    });
    if (isLatestReached)
        storyIds.Insert(0, PartsStoryPlate::ALERT_ID);
    return storyIds;
}

List<int> StoryLists::GuildStories(int guildId)
{
    List<int> storyIds;
    bool isAllVisible = true;
    EachStory(StoryDetailType::GUILD, [&](const auto& story, const UserStory& status) {
        if (story.requirement_id != guildId || !isAllVisible)
            return;
        storyIds.Insert(0, story.story_id);
        isAllVisible = IsVisible(story, status);
    });
    if (isAllVisible)
        storyIds.Insert(0, PartsStoryPlate::ALERT_ID);
    return storyIds;
}

// While the event runs, also the one that comes next
List<int> StoryLists::EventStories(int storyGroupId)
{
    List<int> storyIds;
    bool isOver = false;
    EachStory(StoryDetailType::EVENT, [&](const auto& story, const UserStory& status) {
        if (story.story_group_id != storyGroupId || isOver || !IsInEventList(story))
            return;
        isOver = !IsVisible(story, status) || !UserData::Instance()->EventUnlockStoryIdList.Contains(story.story_id);
        storyIds.Insert(0, story.story_id);
    });
    return storyIds;
}

List<int> StoryLists::TowerStories(int storyGroupId)
{
    constexpr int FIRST_SEASON = 7001;
    List<int> storyIds;
    EachStory(StoryDetailType::TOWER, [&](const auto& story, const UserStory& status) {
        if (story.story_group_id == (storyGroupId == 0 ? FIRST_SEASON : storyGroupId) && IsReached(status))
            storyIds.Insert(0, story.story_id);
    });
    return storyIds;
}

static bool IsThirdFloor(const Master::StoryDetail& story)
{
    return story.requirement_id == static_cast<int>(eSystemId::ROOM_3F);
}

static bool IsThirdFloorOpen() { return RoomUtil::IsRoom3FContentReleased(UserData::Instance()->NowUnixTime()); }

static bool IsOfRaid(const Master::StoryDetail& story)
{
    return story.story_group_id == StoryDefine::EXTRA_STORY_CHECK_ROBO_LLAMA_CONTENTS_ID;
}

bool StoryLists::IsExtraStoryReadable(int storyId)
{
    const UserStory* status = StoryUtility::StatusOfStory(storyId);
    auto story = MasterDataManager::Instance()->masterStoryDetail->Get(storyId);
    if (!status || !story)
        return false;
    if (status->State == static_cast<int>(eStoryStatus::UNVIEWED))
        return IsOfRaid(*story) || (IsThirdFloor(*story) && IsThirdFloorOpen());
    return status->State == static_cast<int>(eStoryStatus::VIEWING);
}

// Of those that he can't read yet, rooms and the raid only announce one.
List<int> StoryLists::ExtraStories(int storyGroupId)
{
    constexpr int ROOM = 4001;
    List<int> storyIds;
    bool isAnnounced = false, isAllReadable = true;
    EachStory(StoryDetailType::EXTRA, [&](const auto& story, const UserStory&) {
        if (story.story_group_id != storyGroupId || (IsThirdFloor(story) && !IsThirdFloorOpen()))
            return;
        if (!IsExtraStoryReadable(story.story_id)) {
            if (isAnnounced && (storyGroupId == ROOM || IsOfRaid(story)))
                return;
            isAnnounced = true;
            isAllReadable = false;
        }
        storyIds.Insert(0, story.story_id);
    });
    if (isAllReadable)
        storyIds.Insert(0, PartsStoryPlate::ALERT_ID);
    return storyIds;
}

// The group in the list, which is added with its first story.
static StoryLists::Group& GroupOf(List<StoryLists::Group>& groups, int id, int storyGroupId)
{
    for (StoryLists::Group& group : groups)
        if (group.id == id)
            return group;
    auto row = MasterDataManager::Instance()->masterStoryData->Get(storyGroupId);
    groups.Add({.id = id,
                .storyGroupId = storyGroupId,
                .title = row ? row->GetTitleWithNewLine() : "",
                .order = row ? row->order : 0});
    return groups.Last();
}

static void Count(StoryLists::Group& group, const UserStory& status)
{
    group.count++;
    group.reached += IsReached(status);
    group.isNew |= status.State == static_cast<int>(eStoryStatus::UNVIEWED);
}

static bool IsMemberOwned(int guildId)
{
    const List<int>* members = MasterDataManager::Instance()->masterGuild->GetGuildMemberList(guildId);
    for (int i = 0; members && i < members->Count(); i++)
        if (UserData::Instance()->IsMyCharacter((*members)[i]))
            return true;
    return false;
}

List<StoryLists::Group> StoryLists::Guilds()
{
    List<Group> guilds;
    EachStory(StoryDetailType::GUILD, [&](const auto& story, const UserStory& status) {
        if (IsVisible(story, status) && IsMemberOwned(story.requirement_id))
            GroupOf(guilds, story.requirement_id, story.story_group_id).isNew |=
                status.State == static_cast<int>(eStoryStatus::UNVIEWED);
    });
    guilds.Sort([](const Group& a, const Group& b) { return a.id < b.id; });
    return guilds;
}

static List<StoryLists::Group> GroupsOf(StoryDetailType type, const HashSet<int>& opened)
{
    List<StoryLists::Group> groups;
    EachStory(type, [&](const auto& story, const UserStory& status) {
        if (IsInEventList(story) && IsVisible(story, status) && opened.Contains(story.story_id))
            GroupOf(groups, story.story_group_id, story.story_group_id);
    });
    EachStory(type, [&](const auto& story, const UserStory& status) {
        for (StoryLists::Group& group : groups)
            if (group.id == story.story_group_id && IsInEventList(story))
                Count(group, status);
    });
    groups.Sort([](const auto& a, const auto& b) { return a.id > b.id; });
    return groups;
}

List<StoryLists::Group> StoryLists::Events()
{
    return GroupsOf(StoryDetailType::EVENT, UserData::Instance()->EventUnlockStoryIdList);
}
List<StoryLists::Group> StoryLists::TowerSeasons()
{
    return GroupsOf(StoryDetailType::TOWER, UserData::Instance()->TowerUnlockStoryIdList);
}

// Events and the tower are one kind each, once he has begun them.
static void AddKind(List<StoryLists::Group>& kinds, int storyGroupId, const List<StoryLists::Group>& groups)
{
    if (groups.IsEmpty())
        return;
    StoryLists::Group& kind = GroupOf(kinds, storyGroupId, storyGroupId);
    for (const StoryLists::Group& group : groups) {
        kind.count += group.count;
        kind.reached += group.reached;
        kind.isNew |= group.isNew;
    }
}

List<StoryLists::Group> StoryLists::ExtraKinds()
{
    constexpr int EVENTS = 4004, TOWER = 4005;
    List<Group> kinds;
    auto releases = MasterDataManager::Instance()->masterContentReleaseData;
    EachStory(StoryDetailType::EXTRA, [&](const auto& story, const UserStory& status) {
        if ((IsThirdFloor(story) && !IsThirdFloorOpen()) || (IsOfRaid(story) && !IsReached(status)))
            return;
        Group& kind = GroupOf(kinds, story.story_group_id, story.story_group_id);
        if (kind.count == 0)
            kind.isOpen = IsOfRaid(story) || releases->CheckReleaseContents(story.requirement_id);
        Count(kind, status);
    });
    AddKind(kinds, EVENTS, Events());
    if (TowerUtility::IsTowerReleased(UserData::Instance()->NowUnixTime()))
        AddKind(kinds, TOWER, TowerSeasons());
    kinds.Sort([](const Group& a, const Group& b) { return a.order < b.order; });
    return kinds;
}
