/*
 * Works out whether a story is locked, unread or read, and which stories something has newly
 * opened. Master rows go through CreateUserStoryData; the raid's rules and the server's lists for
 * events and towers then narrow the result, and UpdateStoryStatusDictionary keeps it in the
 * player's dictionaries, with one unread mark for each kind. GetUserCharacterStory and
 * GetUserCharacterNextStory read those dictionaries, so an update has to come first.
 * GetReleaseStory judges the master data afresh instead. CreateTemporaryReleaseStory compares two
 * such lists and sets the TempData flags that make the next update rework character or guild
 * stories.
 */
#include "core/time/TimeData.h"
#include "data/SekaiTempData.h"
#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/sekai/MasterSekaiBossFixReward.h"
#include "data/master/sekai/MasterSekaiTopData.h"
#include "data/master/sekai/MasterSekaiUnlockStoryCondition.h"
#include "data/master/story/MasterStoryDetail.h"
#include "player/PlayerEvents.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "rules/StoryUtility.h"

using StoryDefine::StoryDetailType;

// GetReleaseStory takes a state above LOCKED for open, so UNVIEWED and VIEWING must both stay
// greater than it.
static constexpr int LOCKED = static_cast<int>(eStoryStatus::LOCKED);
static constexpr int UNVIEWED = static_cast<int>(eStoryStatus::UNVIEWED);
static constexpr int VIEWING = static_cast<int>(eStoryStatus::VIEWING);

UserStory StoryUtility::CreateUserStoryData(const Master::StoryDetail& story, bool checkWatched)
{
    UserStory status;
    status.StoryId = story.story_id;
    status.PreWatchedFlag = !checkWatched || IsViewingUnlockStory(story.pre_story_id);
    status.SpecialFlag = CheckReleaseCondition(&story, checkWatched);
    // Both flags must be filled in by now, as IsVisibleStory judges the half-made status. It can
    // open a story for which only one condition holds, for example by the bond while the story
    // before it is unread.
    bool isOpen = (status.PreWatchedFlag && status.SpecialFlag) ||
                  IsVisibleStory(StoryDefine::eStoryVisibleType(story.visible_type), status);
    bool isRead = UserData::Instance()->ViewingStoryIdList.Contains(story.story_id);
    // Locked comes before read: a story that was read but whose conditions don't hold is LOCKED.
    status.State = !isOpen ? LOCKED : isRead ? VIEWING : UNVIEWED;
    return status;
}

// The raid's stories open as time goes by and the boss loses HP.
UserStory StoryUtility::CreateRoboLlamaStoryData(const Master::StoryDetail& story, DateTime now)
{
    UserStory status = CreateUserStoryData(story, true);
    auto master = MasterDataManager::Instance();
    auto condition = master->masterSekaiUnlockStoryCondition->Get(story.story_id);
    if (!condition)
        return status;
    // The story opens in the very second of condition_time. Until then it is locked even if it was
    // read.
    if (TimeUtil::ToUnixTime(condition->condition_time) > now.unixTime)
        status.State = LOCKED;
    auto raid = SekaiTempData::Instance();
    // Without the raid's data the damage can't be judged: an unread story is locked, and a read
    // one stays open unless the time has locked it.
    if (!raid) {
        if (status.State != VIEWING)
            status.State = LOCKED;
        return status;
    }
    if (auto reward = master->masterSekaiBossFixReward->Get(condition->condition_fix_reward_id)) {
        int64_t damage = std::stoll(reward->boss_total_damage);
        // With 1000 HP at most and 500 damage asked for, 900 HP left keeps the story locked and
        // 500 opens it. Without a reward row the time alone decides.
        if (raid->CurrentBossHp > master->masterSekaiTopData->BossHpMax(condition->sekai_id) - damage)
            status.State = LOCKED;
    }
    return status;
}

// In a character's story requirement_id is a unit, such as 100101 of character 1001. In a guild's
// story it is the guild.
static int CharaOf(const Master::StoryDetail& story) { return UnitUtility::GetCharaId(story.requirement_id); }

static UserStory StatusOf(StoryDetailType type, const Master::StoryDetail& story)
{
    auto user = UserData::Instance();
    if (story.story_group_id == StoryDefine::EXTRA_STORY_CHECK_ROBO_LLAMA_CONTENTS_ID)
        return StoryUtility::CreateRoboLlamaStoryData(story, user->NowDateTime());
    UserStory status = StoryUtility::CreateUserStoryData(story, true);
    // The server's list comes on top of the ordinary rules: it can lock a story that they open,
    // but not open one that they lock.
    if ((type == StoryDetailType::EVENT && !user->EventUnlockStoryIdList.Contains(story.story_id)) ||
        (type == StoryDetailType::TOWER && !user->TowerUnlockStoryIdList.Contains(story.story_id)))
        status.State = LOCKED;   // these are opened by the server
    return status;
}

// Whether a story that he could read gets a mark.
static bool IsAnnounced(StoryDetailType type, const Master::StoryDetail& story)
{
    constexpr int FIRST_QUIET_GROUP = 4001, LAST_QUIET_GROUP = 4003;   // of the room
    switch (type) {
    case StoryDetailType::CHARACTER:
        // The story of a character whom the player doesn't have can be UNVIEWED in the dictionary
        // and still raise no mark.
        return story.story_id != StoryDefine::INSERT_CHARACTER_SPECIAL_STORY_ID &&
               UserData::Instance()->IsMyCharacter(CharaOf(story));
    case StoryDetailType::EXTRA:
        return story.story_group_id < FIRST_QUIET_GROUP || story.story_group_id > LAST_QUIET_GROUP;
    case StoryDetailType::EVENT:
        return story.visible_type != static_cast<int>(StoryDefine::eStoryVisibleType::INVISIBLE_EVENT_STORY_LIST);
    default:
        return true;
    }
}

// Points into UserData, so writing through the result changes the mark itself. A kind that has
// master stories needs a case here, because UpdateStoryStatusDictionary dereferences the result.
static bool* UnviewedFlagOf(StoryDetailType type)
{
    UserData& user = *UserData::Instance();
    switch (type) {
    case StoryDetailType::CHARACTER:
        return &user.UnViewedCharacterStory;
    case StoryDetailType::MAIN:
        return &user.UnViewedMainStory;
    case StoryDetailType::GUILD:
        return &user.UnViewedGuildStory;
    case StoryDetailType::EXTRA:
        return &user.UnViewedExtraStory;
    case StoryDetailType::EVENT:
        return &user.UnViewedEventStory;
    case StoryDetailType::TOWER:
        return &user.UnViewedTowerStory;
    default:
        return nullptr;
    }
}

// Tells whether a kind is to be reworked and uses up the request for it. The exchange stands
// before forceUpdate because || would otherwise skip it, and the flag would cause the same work
// again at the next update.
static bool TakeRecreateFlag(StoryDetailType type, bool forceUpdate)
{
    auto temp = TempData::CreateInstance();
    if (type == StoryDetailType::CHARACTER)
        return std::exchange(temp->IsRecreateCharacterStory, false) || forceUpdate;
    if (type == StoryDetailType::GUILD)
        return std::exchange(temp->IsRecreateGuildStory, false) || forceUpdate;
    return true;
}

void StoryUtility::UpdateStoryStatusDictionary(StoryDetailType type, const Action<>& finishCallback, bool forceUpdate)
{
    auto* stories = MasterDataManager::Instance()->masterStoryDetail->StoryCategoryDic.TryGet(type);
    // A kind without master stories still calls back, but sends no STORY change.
    if (!stories) {
        finishCallback();
        return;
    }
    if (TakeRecreateFlag(type, forceUpdate)) {
        auto& dictionary = *UserUtil::GetUserStoryStatusDic(type);
        bool& hasUnviewed = *UnviewedFlagOf(type);
        // The mark is gathered anew from all stories of the kind. When the rework is skipped, mark
        // and dictionary both keep what they had.
        hasUnviewed = false;
        for (const auto& [storyId, story] : *stories) {
            UserStory status = StatusOf(type, *story);
            hasUnviewed |= status.State == UNVIEWED && IsAnnounced(type, *story);
            dictionary.Set(storyId, status);
        }
    }
    // Sent even when the rework was skipped.
    PlayerEvents::OnChange(PlayerEvents::eChange::STORY);
    finishCallback();
}

void StoryUtility::UpdateAllStoryStatusDictionary(const Action<>& finishCallback, bool forceUpdate)
{
    // The single updates get no callback, so finishCallback runs once, after the last kind.
    for (StoryDetailType type : {StoryDetailType::CHARACTER, StoryDetailType::MAIN, StoryDetailType::GUILD,
                                 StoryDetailType::EXTRA, StoryDetailType::EVENT, StoryDetailType::TOWER})
        UpdateStoryStatusDictionary(type, nullptr, forceUpdate);
    finishCallback();
}

// Gives the states of the last update and passes over records whose story isn't in the master
// data.
List<UserStory> StoryUtility::GetUserCharacterStory(int charaId)
{
    List<UserStory> found;
    auto& stories = *MasterDataManager::Instance()->masterStoryDetail;
    for (const auto& [storyId, status] : UserData::Instance()->CharacterStoryStatusDictionary)
        if (auto story = stories.Get(storyId); story && CharaOf(*story) == charaId)
            found.Add(status);
    return found;
}

List<Ref<const Master::StoryDetail>> StoryUtility::GetMasterCharacterStory(int charaId)
{
    List<Ref<const Master::StoryDetail>> found;
    for (auto story : MasterDataManager::Instance()->masterStoryDetail->dictionary())
        if (CharaOf(*story) == charaId)
            found.Add(story);
    return found;
}

// The story counts as UNVIEWED just for having no record; its conditions aren't checked. Once an
// update has recorded all of the character's stories, nothing is returned.
std::optional<UserStory> StoryUtility::GetUserCharacterNextStory(int charaId)
{
    for (auto story : GetMasterCharacterStory(charaId))
        if (!UserData::Instance()->CharacterStoryStatusDictionary.ContainsKey(story->story_id))
            return UserStory{story->story_id, UNVIEWED};
    return std::nullopt;
}

List<UserStory> StoryUtility::GetReleaseStory(const List<int>& charaIds)
{
    List<UserStory> open;
    for (auto story : MasterDataManager::Instance()->masterStoryDetail->dictionary()) {
        // The list of characters narrows only character stories. Those of other kinds are judged
        // whatever it holds.
        bool isOfCharacter = GetStoryDetailType(story->story_group_id) == StoryDetailType::CHARACTER;
        if (isOfCharacter && !charaIds.Contains(CharaOf(*story)))
            continue;
        // Earlier stories count as read here, and neither the raid's rules nor the server's lists
        // apply, so a story can be in this list while its dictionary state is LOCKED.
        UserStory status = CreateUserStoryData(*story, false);
        if (status.State > LOCKED)
            open.Add(status);
    }
    return open;
}

void StoryUtility::CreateTemporaryReleaseStory(const List<UserStory>& before, const List<UserStory>& after)
{
    HashSet<int> known;
    for (const UserStory& story : before)
        known.Add(story.StoryId);
    // New stories are looked for only if the list has grown.
    if (before.Count() >= after.Count())
        return;
    auto temp = TempData::Instance();
    for (const UserStory& story : after) {
        auto master = MasterDataManager::Instance()->masterStoryDetail->Get(story.StoryId);
        if (known.Contains(story.StoryId) || IsContentReleaseStoryType(master->story_group_id))
            continue;
        temp->ReleaseUserStory.Add(story.StoryId);
        StoryDetailType type = GetStoryDetailType(master->story_group_id);
        // Extra stories raise the guild flag, those of events and towers the character flag. Main
        // stories raise none, as TakeRecreateFlag lets them be reworked at each update.
        if (type == StoryDetailType::GUILD || type == StoryDetailType::EXTRA)
            temp->IsRecreateGuildStory = true;
        else if (type != StoryDetailType::MAIN)
            temp->IsRecreateCharacterStory = true;
    }
}
