/*
 * Works out which stories, chapters and groups the story menus list, by matching master data with
 * the player's status. Most lists come from a walk with EachStory, which drops stories outside
 * their time; StoriesUpToHidden walks by itself because it has to notice those. Story ids are put
 * in at the front, so lists run from new to old and rely on the status dictionary running from old
 * to new. ALERT_ID goes on top where nothing more is to come yet. The group lists are gathered by
 * GroupOf, counted and then sorted.
 */
#include "story/menus/StoryLists.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/EventStatus.h"
#include "data/SekaiTempData.h"
#include "data/UnitUtility.h"
#include "data/eSystemId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/sekai/MasterSekaiBossFixReward.h"
#include "data/master/sekai/MasterSekaiTopData.h"
#include "data/master/sekai/MasterSekaiUnlockStoryCondition.h"
#include "data/master/story/MasterStoryData.h"
#include "data/master/story/MasterStoryDetail.h"
#include "data/master/tower/MasterTowerSchedule.h"
#include "data/master/unit/MasterGuild.h"
#include "data/master/unit/MasterUnitData.h"
#include "data/master/unit/MasterUnitProfile.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "rules/RoomUtil.h"
#include "rules/StoryUtility.h"
#include "rules/TowerUtility.h"
#include "story/StoryReading.h"
#include "story/menus/PartsStoryPlate.h"

#include <strings.h>

using StoryDefine::StoryDetailType;

// Read and unread stories both count as reached; only lower states don't.
static bool IsReached(const UserStory& status) { return status.State >= static_cast<int>(eStoryStatus::UNVIEWED); }

static bool IsVisible(const Master::StoryDetail& story, const UserStory& status)
{
    return StoryUtility::IsVisibleStory(StoryDefine::eStoryVisibleType(story.visible_type), status);
}

static bool IsRunning(const Master::StoryDetail& story)
{
    return TimeUtil::IsWithinTheTimeLimit(UserData::Instance()->NowUnixTime(), story.start_time, story.end_time);
}

// Used for event and tower stories alike, through StoriesUpToNext and GroupsOf.
static bool IsInEventList(const Master::StoryDetail& story)
{
    return story.visible_type != static_cast<int>(StoryDefine::eStoryVisibleType::INVISIBLE_EVENT_STORY_LIST);
}

// Those of a kind that can be told now, as the master data has them.
using StoryVisitor = std::function<void(const Master::StoryDetail&, const UserStory&)>;
// Visits in the order of the status dictionary, on which the callers rely. A story without a
// status, without a master row or outside its time is never visited.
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
    // The last two digits are the story's place in its chapter: 2001001 leaves 1 and may announce
    // it, 2001002 leaves 2 and stays hidden.
    if (first.story_id % STORIES_OF_CHAPTER != 1)
        return Announcement::HIDDEN;
    // With no story before it there is nothing to wait for, but the chapter still shows as locked.
    if (first.pre_story_id == 0)
        return Announcement::LOCKED;
    const UserStory* before = UserData::Instance()->MainStoryStatusDictionary.TryGet(first.pre_story_id);
    if (!before || !IsReached(*before))
        return Announcement::HIDDEN;
    bool isRead = before->State == static_cast<int>(eStoryStatus::VIEWING);
    // Having reached the story before is enough to announce the chapter. To open it, that story
    // must also be read and the unlock quest cleared.
    return isRead && UserUtil::IsUnlockQuestClear(first.unlock_quest_id) ? Announcement::OPEN : Announcement::LOCKED;
}

// Collects the chapters with a visible or announced story, newest first. With the groups 1 and 2
// walked in turn the result is 2, 1, and the alert goes in front of both once the latest main
// story has been reached.
StoryLists::Chapters StoryLists::MainChapters()
{
    Chapters chapters;
    int reached = 0;
    EachStory(StoryDetailType::MAIN, [&](const auto& story, const UserStory& status) {
        // A hidden story can still bring its chapter into the list, if it is the first one and is
        // announced. A locked chapter is also noted in lockedGroupId, from which its plate knows
        // to show the lock.
        if (!IsVisible(story, status)) {
            Announcement announcement = AnnouncementOf(story);
            if (announcement == Announcement::HIDDEN)
                return;
            if (announcement == Announcement::LOCKED)
                chapters.lockedGroupId = story.story_group_id;
        }
        // Many stories share a group, which must be listed only once.
        if (!chapters.groupIds.Contains(story.story_group_id))
            chapters.groupIds.Insert(0, story.story_group_id);
        // Later stories overwrite this, so at the end it holds the last one reached in the walk.
        if (IsReached(status))
            reached = story.story_id;
    });
    if (reached == MasterDataManager::Instance()->masterStoryDetail->LatestMainStoryId)
        chapters.groupIds.Insert(0, PartsStoryPlate::ALERT_ID);
    return chapters;
}

// Lists the visible stories of a chapter and the first hidden one, as a glimpse of what follows.
// If story 1 is visible and 2 and 3 are hidden, the result is 2, 1.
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
        // Has to follow the test above; set any earlier, it would drop the first hidden story too.
        isPastHidden |= !isVisible;
        // True only in the chapter that holds the latest story, so older chapters get no alert.
        isLatestReached |= story.story_id == latest && IsReached(status);
    });
    if (isLatestReached)
        storyIds.Insert(0, PartsStoryPlate::ALERT_ID);
    return storyIds;
}

// Up to the first one that is hidden. Who sees all of them has reached the newest, unless one had its time only.
static List<int> StoriesUpToHidden(StoryDetailType type, const std::function<bool(const Master::StoryDetail&)>& isWanted)
{
    auto stories = MasterDataManager::Instance()->masterStoryDetail;
    List<int> storyIds;
    bool isComplete = true;
    // EachStory would skip stories outside their time without a word, and it can't be stopped
    // early. Both matter here.
    for (const auto& [storyId, status] : *UserUtil::GetUserStoryStatusDic(type)) {
        auto story = stories->Get(storyId);
        if (!story || !isWanted(*story) || storyId == StoryDefine::INSERT_CHARACTER_SPECIAL_STORY_ID)
            continue;
        if (!IsRunning(*story)) {
            // A story that is out of its time is left out, but the list no longer counts as
            // complete and gets no alert.
            isComplete = false;
            continue;
        }
        storyIds.Insert(0, storyId);
        // The hidden story has already been added, so it is the newest entry and nothing after it
        // is shown.
        if (!IsVisible(*story, status))
            return storyIds;
    }
    // This is also reached when no story was wanted at all; the list then holds just the alert.
    if (isComplete)
        storyIds.Insert(0, PartsStoryPlate::ALERT_ID);
    return storyIds;
}

// What requirement_id means depends on the kind: a unit for character stories, a guild for guild
// stories, and an eSystemId for extra ones.
static int CharacterOf(const Master::StoryDetail& story) { return UnitUtility::GetCharaId(story.requirement_id); }

List<int> StoryLists::CharacterStories(int characterId)
{
    return StoriesUpToHidden(StoryDetailType::CHARACTER,
                             [=](const auto& story) { return CharacterOf(story) == characterId; });
}

List<int> StoryLists::GuildStories(int guildId)
{
    return StoriesUpToHidden(StoryDetailType::GUILD, [=](const auto& story) { return story.requirement_id == guildId; });
}

// What the player has opened there, and the one that comes next. Without new ones to come, only the former.
static List<int> StoriesUpToNext(StoryDetailType type, const HashSet<int>& openedIds, bool isGoingOn,
                                 const std::function<bool(const Master::StoryDetail&)>& isWanted)
{
    // If stories 1 and 2 are opened and 3 and 4 are not, a running event gives 3, 2, 1. After its
    // end the unopened ones are skipped, which leaves 2, 1. No alert is added in either case.
    List<int> storyIds;
    bool isOver = false;
    EachStory(type, [&](const auto& story, const UserStory& status) {
        bool isOpened = openedIds.Contains(story.story_id);
        if (isOver || !isWanted(story) || !IsInEventList(story) || (!isOpened && !isGoingOn))
            return;
        // Set after the check above, so the story that ends the list is still part of it. An
        // opened story that isn't visible ends it as well.
        isOver = !IsVisible(story, status) || !isOpened;
        storyIds.Insert(0, story.story_id);
    });
    return storyIds;
}

List<int> StoryLists::EventStories(int storyGroupId)
{
    auto group = MasterDataManager::Instance()->masterStoryData->Get(storyGroupId);
    // A group without a master row counts as not running, so only opened stories are listed.
    bool isEventRunning = group && RizuzuzUtility::CalcEventPeriod(group->value) == eEventPeriod::OPEN;
    return StoriesUpToNext(StoryDetailType::EVENT, UserData::Instance()->EventUnlockStoryIdList, isEventRunning,
                           [=](const auto& story) { return story.story_group_id == storyGroupId; });
}

// A season of the tower that he hasn't visited yet doesn't count.
static bool IsOfNewSeason(const Master::StoryDetail& story)
{
    // Stories from the season's opening story on count as new for as long as the last login
    // belongs to another schedule. Without a current season none is new.
    auto season = TowerUtility::GetCurrentSchedule();
    return season && season->tower_schedule_id != UserData::Instance()->TowerLastLoginScheduleId &&
           story.story_id >= season->opening_story_id;
}

List<int> StoryLists::TowerStories(int storyGroupId)
{
    // A group id of 0 stands for the first tower group.
    int season = storyGroupId == 0 ? StoryDefine::TOWER_STORY_FIRST_GROUP_ID : storyGroupId;
    // Refreshed before the walk, since visibility is judged by these statuses.
    StoryUtility::UpdateStoryStatusDictionary(StoryDetailType::TOWER);
    return StoriesUpToNext(StoryDetailType::TOWER, UserData::Instance()->TowerUnlockStoryIdList,
                           TowerUtility::IsTowerOpened(), [=](const auto& story) {
                               return story.story_group_id == season && !IsOfNewSeason(story);
                           });
}

static bool IsThirdFloor(const Master::StoryDetail& story)
{
    return story.requirement_id == static_cast<int>(eSystemId::ROOM_3F);
}

static bool IsThirdFloorOpen() { return RoomUtil::IsRoom3FContentReleased(UserData::Instance()->NowUnixTime()); }

// The third floor tells its stories one by one.
static bool IsNextOfThirdFloor(const Master::StoryDetail& wanted)
{
    // Finds the first unread story of the third floor; 0 means none. If the first is read and the
    // second and third are unread, only the second may be told.
    int next = 0;
    EachStory(StoryDetailType::EXTRA, [&](const auto& story, const UserStory& status) {
        if (next == 0 && IsThirdFloor(story) && status.State == static_cast<int>(eStoryStatus::UNVIEWED))
            next = story.story_id;
    });
    return next == wanted.story_id && IsThirdFloorOpen();
}

static bool IsOfRaid(const Master::StoryDetail& story)
{
    return story.story_group_id == StoryDefine::EXTRA_STORY_CHECK_ROBO_LLAMA_CONTENTS_ID;
}

// Decides whether the extra list itself may play a story. Unread ones qualify only for the raid
// and for the next one of the third floor; the others are first told elsewhere and can be read
// here again afterwards. ShowStory and ExtraStories both ask this, so plate and list agree.
bool StoryLists::IsExtraStoryReadable(int storyId)
{
    const UserStory* status = StoryUtility::StatusOfStory(storyId);
    auto story = MasterDataManager::Instance()->masterStoryDetail->Get(storyId);
    if (!status || !story)
        return false;
    if (status->State == static_cast<int>(eStoryStatus::UNVIEWED))
        return IsOfRaid(*story) || IsNextOfThirdFloor(*story);
    return status->State == static_cast<int>(eStoryStatus::VIEWING);
}

// Once everybody together has hurt the boss enough
static bool IsRaidStoryNear(int storyId)
{
    auto master = MasterDataManager::Instance();
    auto raid = SekaiTempData::Instance();
    auto condition = master->masterSekaiUnlockStoryCondition->Get(storyId);
    // Without raid data or a condition for the story, it isn't announced.
    if (!raid || !condition)
        return false;
    auto goal = master->masterSekaiBossFixReward->Get(condition->condition_fix_reward_id);
    int64_t maxHp = master->masterSekaiTopData->BossHpMax(condition->sekai_id);
    // The damage goal is turned into the health that may be left: with 1000 at most and a goal of
    // 300, the story is near from 700 down. A condition without a goal row is met at once.
    return !goal || raid->CurrentBossHp <= maxHp - std::stoll(goal->boss_total_damage);
}

// Of those that he can't read yet, rooms and the raid only announce one.
List<int> StoryLists::ExtraStories(int storyGroupId)
{
    List<int> storyIds;
    bool isAnnounced = false, isAllReadable = true;
    EachStory(StoryDetailType::EXTRA, [&](const auto& story, const UserStory&) {
        // Third-floor stories are passed over while the floor is closed, so they don't keep the
        // alert away either.
        if (story.story_group_id != storyGroupId || (IsThirdFloor(story) && !IsThirdFloorOpen()))
            return;
        if (!IsExtraStoryReadable(story.story_id)) {
            // A second unreadable story of the rooms or the raid is dropped, and so is a raid
            // story whose damage goal is still far. As these leave before isAllReadable is
            // cleared, a list with nothing else unreadable ends in the alert. Other groups show
            // all their unreadable stories.
            if ((isAnnounced && (storyGroupId == StoryDefine::EXTRA_STORY_CHECK_ROOM_ID || IsOfRaid(story))) ||
                (IsOfRaid(story) && !IsRaidStoryNear(story.story_id)))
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
static StoryLists::Group& GroupOf(List<StoryLists::Group>& groups, int storyGroupId, int id = 0)
{
    // Characters and guilds are found by their own id, while title and order come from the story
    // group. Other callers leave id at 0 and are found by the group itself.
    id = id == 0 ? storyGroupId : id;
    for (StoryLists::Group& group : groups)
        if (group.id == id)
            return group;
    auto row = MasterDataManager::Instance()->masterStoryData->Get(storyGroupId);
    groups.Add({.id = id,
                .storyGroupId = storyGroupId,
                .title = row ? row->GetTitleWithNewLine() : "",
                .order = row ? row->order : 0});
    // The reference points into the list, so callers use it before they add another group.
    return groups.Last();
}

// Adding a bool counts 1 for a reached story, and one unread story is enough to keep isNew set.
static void Count(StoryLists::Group& group, const UserStory& status)
{
    group.count++;
    group.reached += IsReached(status);
    group.isNew |= status.State == static_cast<int>(eStoryStatus::UNVIEWED);
}

static const std::string& ReadingOf(const StoryLists::Group& character)
{
    // Static, because a reference to it is returned and has to outlive the call.
    static const std::string UNKNOWN;
    auto unit = MasterDataManager::Instance()->masterUnitData->Get(UnitUtility::GetUnitId(character.id, 1));
    return unit ? unit->Kana : UNKNOWN;
}

static List<StoryLists::Group> AllCharacters()
{
    auto master = MasterDataManager::Instance();
    List<StoryLists::Group> characters;
    EachStory(StoryDetailType::CHARACTER, [&](const auto& story, const UserStory& status) {
        int characterId = CharacterOf(story);
        // Leaves out the special story and characters that the player doesn't own. The check for a
        // group row is also what lets the loop below use group without testing it.
        if (story.story_id == StoryDefine::INSERT_CHARACTER_SPECIAL_STORY_ID ||
            !UserData::Instance()->IsMyCharacter(characterId) || !master->masterStoryData->Get(story.story_group_id))
            return;
        StoryLists::Group& character = GroupOf(characters, story.story_group_id, characterId);
        character.count++;
        // Counts visible stories here, not reached ones as Count does.
        character.reached += IsVisible(story, status);
        character.isNew |= status.State == static_cast<int>(eStoryStatus::UNVIEWED);
    });
    characters.RemoveAll([](const auto& character) {   // no tab has a place for other letters
        return !StoryUtility::FilteringCheckOfCharacterName(ReadingOf(character), StoryDefine::CharacterStorySort::ALL);
    });
    // Replaces the title and order that GroupOf took from the row by those meant for characters.
    // Without a profile the detail stays empty.
    for (StoryLists::Group& character : characters) {
        auto group = master->masterStoryData->Get(character.storyGroupId);
        auto profile = master->masterUnitProfile->Get(UnitUtility::GetUnitId(character.id, 1));
        character.title = group->TitleOnly();
        character.detail = profile ? profile->catch_copy : "";
        character.order = group->disp_order;
    }
    characters.Sort([](const auto& a, const auto& b) { return a.order < b.order; });
    return characters;
}

// Guild by guild, and each one's master first. Who belongs to none comes last.
List<StoryLists::Group> StoryLists::ByGuild(const List<Group>& characters)
{
    auto guilds = MasterDataManager::Instance()->masterGuild;
    List<Group> list;
    // A heading is an entry with just a title, followed by its members. Nobody to show means no
    // heading either.
    auto add = [&](const std::string& name, const List<Group>& members) {
        if (members.IsEmpty())
            return;
        list.Add({.title = name});
        list.AddRange(members);
    };
    for (const auto& [guildId, guild] : guilds->GuildDataDictionary) {
        List<Group> members;
        // Members follow the guild's own order, but the master is put in front. With the members
        // 3, 1 and 2 and 1 as master, the result is 1, 3, 2.
        for (int memberId : guild.GuildMemberList)
            for (const Group& character : characters)
                if (character.id == memberId)
                    members.Insert(guilds->IsGuildMaster(memberId, guildId) ? 0 : members.Count(), character);
        add(guild.GuildName, members);
    }
    List<Group> others = characters;
    // Keeps only those whose guild is NO_GUILD.
    others.RemoveAll([&](const auto& character) {
        return guilds->GetGuildIdFromCharaID(character.id) != MasterGuild::NO_GUILD;
    });
    add(ConstText::Name(eTextId::GUILD_INDEPENDENT), others);
    return list;
}

// Filters by the reading but sorts by the title, ignoring case. There are no headings in this
// list.
List<StoryLists::Group> StoryLists::ByName(List<Group> characters, StoryDefine::CharacterStorySort letters)
{
    characters.RemoveAll([=](const Group& character) {
        return !StoryUtility::FilteringCheckOfCharacterName(ReadingOf(character), letters);
    });
    characters.Sort([](const Group& a, const Group& b) { return strcasecmp(a.title.c_str(), b.title.c_str()) < 0; });
    return characters;
}

List<StoryLists::Group> StoryLists::Characters(StoryDefine::CharacterTabState tab)
{
    using enum StoryDefine::CharacterTabState;
    List<Group> characters = AllCharacters();
    if (tab == ALL)
        return ByGuild(characters);
    if (tab == NEW) {
        characters = ByGuild(characters);
        // Headings have no new mark and drop out together with the read characters, which leaves
        // the new ones in guild order.
        characters.RemoveAll([](const Group& character) { return !character.isNew; });
        return characters;
    }
    // Tabs other than ASA and TAHA end up at MAWA.
    return ByName(characters, tab == ASA    ? StoryDefine::CharacterStorySort::ASA
                              : tab == TAHA ? StoryDefine::CharacterStorySort::TAHA
                                            : StoryDefine::CharacterStorySort::MAWA);
}

static bool IsMemberOwned(int guildId)
{
    const List<int>* members = MasterDataManager::Instance()->masterGuild->GetGuildMemberList(guildId);
    // An unknown guild gives null for members, so the loop doesn't run and the answer is no.
    for (int i = 0; members && i < members->Count(); i++)
        if (UserData::Instance()->IsMyCharacter((*members)[i]))
            return true;
    return false;
}

List<StoryLists::Group> StoryLists::Guilds()
{
    List<Group> guilds;
    EachStory(StoryDetailType::GUILD, [&](const auto& story, const UserStory& status) {
        // A guild appears with its first visible story if the player owns one of its members. The
        // entry's id is the guild's, and the sort below goes by it.
        if (IsVisible(story, status) && IsMemberOwned(story.requirement_id))
            GroupOf(guilds, story.story_group_id, story.requirement_id).isNew |=
                status.State == static_cast<int>(eStoryStatus::UNVIEWED);
    });
    guilds.Sort([](const Group& a, const Group& b) { return a.id < b.id; });
    return guilds;
}

bool StoryLists::IsTowerListed()
{
    auto user = UserData::Instance();
    // While the only story opened there is still unread, the tower stays out of the list.
    bool isFirstUnread = user->TowerUnlockStoryIdList.Count() == 1 && user->UnViewedTowerStory;
    return TowerUtility::IsTowerReleased(user->NowUnixTime()) && !isFirstUnread;
}

static List<StoryLists::Group> GroupsOf(StoryDetailType type, const HashSet<int>& opened)
{
    List<StoryLists::Group> groups;
    // The first walk finds the groups with a visible story that the player has opened. The second
    // counts all their stories, opened or not: a group of 10 with 3 opened gets a count of 10. A
    // single walk would miss those that come before the first opened one.
    EachStory(type, [&](const auto& story, const UserStory& status) {
        if (IsInEventList(story) && IsVisible(story, status) && opened.Contains(story.story_id))
            GroupOf(groups, story.story_group_id);
    });
    EachStory(type, [&](const auto& story, const UserStory& status) {
        for (StoryLists::Group& group : groups)
            if (group.id == story.story_group_id && IsInEventList(story) &&
                (type != StoryDetailType::TOWER || !IsOfNewSeason(story)))
                Count(group, status);
    });
    // The highest id comes first, and ExtraKinds takes that one as the newest.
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

// He has read how it begins.
static bool IsRaidKnown()
{
    // One entry condition whose story has been read is enough.
    for (auto condition : MasterDataManager::Instance()->masterSekaiUnlockStoryCondition->dictionary())
        if (condition->condition_entry == 1 && StoryUtility::CheckIsAlreadyViewing(condition->story_id))
            return true;
    return false;
}

List<StoryLists::Group> StoryLists::ExtraKinds()
{
    List<Group> kinds;
    EachStory(StoryDetailType::EXTRA, [&](const auto& story, const UserStory&) {
        // Closed floors and an unknown raid add nothing, so a kind with no other stories doesn't
        // appear at all.
        if ((IsThirdFloor(story) && !IsThirdFloorOpen()) || (IsOfRaid(story) && !IsRaidKnown()))
            return;
        Group& kind = GroupOf(kinds, story.story_group_id);
        bool isOpen = IsOfRaid(story) || UserUtil::CheckReleaseContents(story.requirement_id);
        // One open story opens the kind. For the first story count is still 0, so the value the
        // group was created with is ignored: closed, open, closed gives false, true, true. count
        // may therefore go up only afterwards.
        kind.isOpen = isOpen || (kind.isOpen && kind.count > 0);
        kind.count++;
        kind.reached += IsExtraStoryReadable(story.story_id);
    });
    using StoryDefine::EXTRA_STORY_CHECK_EVENT_CONTENTS_ID, StoryDefine::EXTRA_STORY_CHECK_TOWER_CONTENTS_ID;
    if (List<Group> told = Events(); !told.IsEmpty()) {
        Group& kind = GroupOf(kinds, EXTRA_STORY_CHECK_EVENT_CONTENTS_ID);
        kind.storyGroupId = told[0].id;   // it looks like the newest one
        // Counts events, not stories, and a listed event counts as reached.
        kind.reached = kind.count = told.Count();
    }
    if (IsTowerListed())
        for (const Group& season : TowerSeasons()) {
            // The same entry is found again for each season, so the numbers add up over all of
            // them. With no season listed, the kind isn't created.
            Group& kind = GroupOf(kinds, EXTRA_STORY_CHECK_TOWER_CONTENTS_ID);
            kind.reached += season.reached;
            kind.count += season.count;
        }
    kinds.Sort([](const Group& a, const Group& b) { return a.order < b.order; });
    return kinds;
}
