/*
 * Decides whether a story may be read and puts into words what is still lacking.
 * CheckReleaseCondition works the conditions out from master data and the player's progress,
 * whereas IsVisibleStory and the functions built on StatusOfStory go by flags and states already
 * kept in UserStory. The lock texts start from those flags and then ask the conditions again, to
 * name just those that fail. A story's visible type selects its conditions, so a new type concerns
 * CheckReleaseCondition, IsVisibleStory and AddReleaseTexts alike. At the end, characters are
 * filtered by the first letter of their names.
 */
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/UnitUtility.h"
#include "data/eSystemId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/etc/MasterContentReleaseData.h"
#include "data/master/rizuzuz/MasterRizuzuzBoss.h"
#include "data/master/rizuzuz/MasterRizuzuzStationaryMissionData.h"
#include "data/master/rizuzuz/MasterRizuzuzUnlockStoryCondition.h"
#include "data/master/room/MasterRoomReleaseData.h"
#include "data/master/story/MasterStoryDetail.h"
#include "data/master/tower/MasterTowerQuestData.h"
#include "data/master/unit/MasterGuild.h"
#include "data/master/unit/MasterUnitProfile.h"
#include "engine/base/Text.h"
#include "engine/text/Unicode.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "rules/QuestUtility.h"
#include "rules/StoryUtility.h"

using StoryDefine::eStoryVisibleType;
using StoryDefine::StoryDetailType;

StoryDetailType StoryUtility::TypeOfStory(int storyId)
{
    auto story = MasterDataManager::Instance()->masterStoryDetail->Get(storyId);
    return story ? GetStoryDetailType(story->story_group_id) : StoryDetailType::NONE;
}

bool StoryUtility::IsViewingUnlockStory(int storyId)
{
    // 0 means that no earlier story is needed, which counts as read.
    return storyId == 0 || UserData::Instance()->ViewingStoryIdList.Contains(storyId);
}

static int GuildLoveLevel(int guildId)
{
    int sum = 0;
    if (auto guild = MasterDataManager::Instance()->masterGuild->Get(guildId))
        for (int charaId : guild->member) {
            // A 0 ends the member list, so ids after it wouldn't count. Members whom the player
            // doesn't have add nothing to the sum.
            if (charaId == 0)
                break;
            if (auto chara = UserData::Instance()->SearchCharaParam(charaId))
                sum += chara->LoveLevel;
        }
    return sum;
}

// The requirement is a guild, whose members' bonds add up, a feature, or a unit.
bool StoryUtility::isUnlockCharacterLoveLevel(int requirementId, int loveLevel)
{
    // The kinds are tried in this order, and the first that fits decides. For guild 12 and level
    // 8, bonds of 4 and 5 add up to 9 and suffice. An id from 100 on is looked up as a part of the
    // room, then as another feature, and is taken for a unit last.
    if (requirementId == 0)
        return true;
    if (requirementId < 100)
        return GuildLoveLevel(requirementId) >= loveLevel;
    auto master = MasterDataManager::Instance();
    // Each part of the room is measured by the same guild, whatever its own id.
    if (master->masterRoomReleaseData->HasKey(requirementId))
        return GuildLoveLevel(StoryDefine::ROOM_CONTENTS_RELEASE_LOVELEVEL_TARGET_GUILD_ID) >= loveLevel;
    auto user = UserData::Instance();
    // Here the team level counts, and loveLevel isn't looked at.
    if (auto content = master->masterContentReleaseData->Get(requirementId))
        return user->UserInfo->TeamLevel >= content->team_level;
    auto chara = user->SearchCharaParam(UnitUtility::GetCharaId(requirementId));
    return chara && chara->LoveLevel >= loveLevel;
}

// The story that comes with a new part of the room, or with another feature
static bool IsContentStoryOpen(const Master::StoryDetail& story, bool checkWatched)
{
    auto master = MasterDataManager::Instance();
    auto user = UserData::Instance();
    int systemId = story.requirement_id;
    bool isThirdFloor = systemId == static_cast<int>(eSystemId::ROOM_3F);
    // For the third floor a failed check is overruled if this story was already read or
    // IsExistDeckRoom3F holds.
    if (!UserUtil::CheckReleaseContents(systemId) &&
        !(isThirdFloor && (user->ViewingStoryIdList.Contains(story.story_id) || user->IsExistDeckRoom3F())))
        return false;

    auto room = master->masterRoomReleaseData->Get(systemId);
    // Later stories of the third floor hang on the unlocking story alone. This comes before the
    // test of checkWatched, so that story must have been read even if the caller doesn't ask for
    // watched ones.
    if (room && isThirdFloor && story.story_id > StoryDefine::ROOM_3F_UNLOCK_STATE_STORY_ID)
        return user->ViewingStoryIdList.Contains(StoryDefine::ROOM_3F_UNLOCK_STATE_STORY_ID);
    if (!checkWatched)
        return true;
    auto content = master->masterContentReleaseData->Get(systemId);
    // The room's entry goes before the other feature's. With neither, the 0 stands for no earlier
    // story and gives true.
    return StoryUtility::IsViewingUnlockStory(room ? room->preStoryId : content ? content->story_id : 0);
}

bool StoryUtility::CheckReleaseCondition(Ref<const Master::StoryDetail> story, bool checkWatched)
{
    if (!story)
        return false;
    // Without checkWatched the earlier story counts as read, so PRE_STORY_ID and
    // PRE_STORYID_OR_LOVE_LEVEL are then met in any case.
    bool isPreRead = !checkWatched || IsViewingUnlockStory(story->pre_story_id);
    // Worked out only where a type asks for it, as requirement_id isn't tied to a bond in the
    // other types; for CONTENTS_RELEASE it is the id of a feature.
    auto hasLoveLevel = [&] { return isUnlockCharacterLoveLevel(story->requirement_id, story->love_level); };
    switch (eStoryVisibleType(story->visible_type)) {
    case eStoryVisibleType::PRE_STORYID_AND_LOVE_LEVEL:
        return isPreRead && hasLoveLevel();
    case eStoryVisibleType::LOVE_LEVEL:
        return hasLoveLevel();
    case eStoryVisibleType::PRE_STORY_ID:
        return isPreRead;
    case eStoryVisibleType::PRE_STORYID_OR_LOVE_LEVEL:
        return isPreRead || hasLoveLevel();
    case eStoryVisibleType::UNLOCK_QUEST_ID:
        return UserUtil::IsUnlockQuestClear(story->unlock_quest_id);
    case eStoryVisibleType::PRE_STORYID_AND_UNLOCK_QUEST_ID:
        return isPreRead && UserUtil::IsUnlockQuestClear(story->unlock_quest_id);
    case eStoryVisibleType::JOIN_CLASS2_AND_PRESTORYID_AND_LOVE_LEVEL:
        // The same requirement_id serves twice: the player must have that unit, and its bond must
        // be high enough.
        return UserData::Instance()->IsMyUnit(story->requirement_id) && isPreRead && hasLoveLevel();
    case eStoryVisibleType::CONTENTS_RELEASE:
        return IsContentStoryOpen(*story, checkWatched);
    case eStoryVisibleType::INVISIBLE_EVENT_STORY_LIST:
        return true;
    default:
        return false;
    }
}

bool StoryUtility::IsVisibleStory(eStoryVisibleType type, const UserStory& status)
{
    // SpecialFlag covers what a type asks for besides the earlier story, such as a bond, a quest
    // or a feature.
    bool isPreRead = status.PreWatchedFlag == 1, isOpen = status.SpecialFlag == 1;
    switch (type) {
    case eStoryVisibleType::PRE_STORY_ID:
        return isPreRead;
    case eStoryVisibleType::PRE_STORYID_OR_LOVE_LEVEL:
        return isPreRead || isOpen;
    case eStoryVisibleType::LOVE_LEVEL:
    case eStoryVisibleType::UNLOCK_QUEST_ID:
    case eStoryVisibleType::CONTENTS_RELEASE:
        return isOpen;
    case eStoryVisibleType::INVISIBLE_EVENT_STORY_LIST:
        return true;
    // Types that ask for both land here, and so does an unknown one, which CheckReleaseCondition
    // refuses outright.
    default:
        return isPreRead && isOpen;
    }
}

const UserStory* StoryUtility::StatusOfStory(int storyId)
{
    auto story = MasterDataManager::Instance()->masterStoryDetail->Get(storyId);
    // The states are looked up by type of story, so the type has to be found from the group first.
    // Null comes back for an unknown story, a type without a dictionary or a story without an
    // entry, and the callers take it as not unlocked.
    auto* stories = story ? UserUtil::GetUserStoryStatusDic(GetStoryDetailType(story->story_group_id)) : nullptr;
    return stories ? stories->TryGet(storyId) : nullptr;
}

bool StoryUtility::IsStoryUnlock(int storyId)
{
    const UserStory* status = StatusOfStory(storyId);
    return status && status->State > static_cast<int>(eStoryStatus::LOCKED);
}

bool StoryUtility::IsStoryReleasePossible(int storyId)
{
    const UserStory* status = StatusOfStory(storyId);
    return status && status->State > 0;
}

bool StoryUtility::IsStoryGroupUnlock(int storyGroupId)
{
    // One unlocked story is enough for the whole group.
    for (auto story : MasterDataManager::Instance()->masterStoryDetail->dictionary())
        if (story->story_group_id == storyGroupId && IsStoryUnlock(story->story_id))
            return true;
    return false;
}

bool StoryUtility::IsGroupEndStoryViewed(StoryDetailType type, int storyGroupId)
{
    // The first story marked as the end decides, by IsStoryUnlock; a group without such a story
    // gives false.
    for (auto story : MasterDataManager::Instance()->masterStoryDetail->GetStoryGroupDataList(type, storyGroupId))
        if (story->story_end)
            return IsStoryUnlock(story->story_id);
    return false;
}

int StoryUtility::SearchMainStoryUnlockQuestId(int storyGroupId)
{
    // 0 stands for nothing found yet, so the first story's quest is taken as it is and lower ones
    // replace it. Quests 11003005, 11003001 and 11003009 give 11003001, and a group without
    // stories gives 0.
    int first = 0;
    auto& stories = *MasterDataManager::Instance()->masterStoryDetail;
    for (auto story : stories.GetStoryGroupDataList(StoryDetailType::MAIN, storyGroupId))
        if (!first || story->unlock_quest_id < first)
            first = story->unlock_quest_id;
    return first;
}

// Titles of event stories have two parts.
static std::string TitleOfStory(Ref<const Master::StoryDetail> story)
{
    if (!story)
        return "";
    // Each space becomes a line break, so "One Two" is shown on two lines.
    bool isOfEvent = StoryUtility::GetStoryDetailType(story->story_group_id) == StoryDetailType::EVENT;
    return isOfEvent ? ReplaceAll(story->title, " ", "\n") : story->title;
}

static std::string LoveLevelText(int requirementId, int loveLevel)
{
    auto master = MasterDataManager::Instance();
    int charaId = UnitUtility::GetCharaId(requirementId);
    // Characters' ids start at 100 and guilds lie below, so the number tells which text is needed.
    // A name that isn't found is left empty, and the text still gives the level.
    if (charaId >= 100) {
        auto profile = master->masterUnitProfile->Get(UnitUtility::GetUnitId(charaId, 1));
        return ConstText::Format(eTextId::STORY_LOCK_CHARACTER_LOVE_LEVEL, profile ? profile->unit_name : "",
                                 loveLevel);
    }
    auto guild = master->masterGuild->GetGuildData(requirementId);
    return ConstText::Format(eTextId::STORY_LOCK_GUILD_LOVE_LEVEL, guild ? guild->GuildName : "", loveLevel);
}

static void AddReleaseTexts(List<std::string>& texts, const Master::StoryDetail& story)
{
    bool hasLoveLevel = StoryUtility::isUnlockCharacterLoveLevel(story.requirement_id, story.love_level);
    switch (eStoryVisibleType(story.visible_type)) {
    case eStoryVisibleType::PRE_STORYID_AND_LOVE_LEVEL:
    case eStoryVisibleType::LOVE_LEVEL:
    case eStoryVisibleType::PRE_STORYID_OR_LOVE_LEVEL:
        // For these types the earlier story gets no text here, since CreateStoryLockInfoText names
        // it by PreWatchedFlag.
        if (!hasLoveLevel)
            texts.Add(LoveLevelText(story.requirement_id, story.love_level));
        break;
    case eStoryVisibleType::UNLOCK_QUEST_ID:
    case eStoryVisibleType::PRE_STORYID_AND_UNLOCK_QUEST_ID:
        if (!UserUtil::IsUnlockQuestClear(story.unlock_quest_id))
            texts.Add(ConstText::Format(eTextId::STORY_LOCK_QUEST_CLEAR,
                                        QuestUtility::CreateMainQuestName(story.unlock_quest_id)));
        break;
    case eStoryVisibleType::JOIN_CLASS2_AND_PRESTORYID_AND_LOVE_LEVEL:
        // Both texts can appear together, one for the unit and one for its bond. The story's title
        // is what fills the place of the name.
        if (!UserData::Instance()->IsMyUnit(story.requirement_id))
            texts.Add(ConstText::Format(eTextId::STORY_LOCK_GET_HIGH_CLASS_CHACATER, story.title,
                                        UnitUtility::GetClassId(story.requirement_id)));
        if (!hasLoveLevel)
            texts.Add(ConstText::Format(eTextId::STORY_LOCK_CHARACTER_LOVE_LEVEL, story.title, story.love_level));
        break;
    case eStoryVisibleType::CONTENTS_RELEASE:
        switch (eSystemId(story.requirement_id)) {
        case eSystemId::ROOM_1F:
            texts.Add(ConstText::Name(eTextId::ROOM_RELEASE_LOCK_TEXT));
            break;
        case eSystemId::ROOM_2F:
            texts.Add(ConstText::Name(eTextId::ROOM_2F_RELEASE_LOCK_TEXT));
            break;
        case eSystemId::ROOM_3F:
            texts.Add(ConstText::Name(eTextId::ROOM_3F_RELEASE_LOCK_TEXT));
            break;
        // Other features add nothing, so the list can be empty although the story is closed.
        default:
            break;
        }
        break;
    default:
        break;
    }
}

static void AddTowerText(List<std::string>& texts, const Master::StoryDetail& story)
{
    // Without a row there is no floor to name, so no text is added. The floor's name is formatted
    // first and then set into the sentence about the quest.
    auto quest = MasterDataManager::Instance()->masterTowerQuestData->Get(story.unlock_quest_id);
    if (quest && !UserData::Instance()->TowerUnlockStoryIdList.Contains(story.story_id))
        texts.Add(ConstText::Format(eTextId::RELEASE_QUEST_TEXT,
                                    ConstText::Format(eTextId::TOWER_QUEST_NAME, quest->floor_num)));
}

static void AddEventTexts(List<std::string>& texts, const Master::StoryDetail& story)
{
    auto master = MasterDataManager::Instance();
    auto condition = master->masterRizuzuzUnlockStoryCondition->Get(story.story_id);
    if (!condition || UserData::Instance()->EventUnlockStoryIdList.Contains(story.story_id))
        return;
    // Each condition that is set gets its own text, so one story can add up to three. The quest is
    // tested by its id because no row is fetched for it here; the boss and the mission are tested
    // by their rows.
    if (condition->condition_quest_id > 0)
        texts.Add(ConstText::Format(eTextId::RELEASE_QUEST_TEXT,
                                    QuestUtility::CreateRizuzuzQuestName(condition->condition_quest_id)));
    if (auto boss = master->masterRizuzuzBoss->Get(condition->condition_boss_id))
        texts.Add(ConstText::Format(eTextId::RELEASE_QUEST_TEXT, boss->quest_name));
    if (auto mission = master->masterRizuzuzStationaryMissionData->Get(condition->condition_mission_id))
        texts.Add(ConstText::Format(eTextId::EVENT_STORY_CONDITION_MISSION, mission->description));
}

List<std::string> StoryUtility::CreateStoryLockInfoText(const Master::StoryDetail& story, const UserStory& status,
                                                        bool isDirect)
{
    List<std::string> texts;
    if (!status.PreWatchedFlag) {
        auto& stories = *MasterDataManager::Instance()->masterStoryDetail;
        // With isDirect the text names this story itself, otherwise the one before it.
        texts.Add(ConstText::Format(eTextId::STORY_LOCK_VIEW_STORY,
                                    TitleOfStory(stories.Get(isDirect ? story.story_id : story.pre_story_id))));
    }
    if (!status.SpecialFlag)
        AddReleaseTexts(texts, story);
    StoryDetailType type = GetStoryDetailType(story.story_group_id);
    // Towers and events have lists of their own in UserData for what is unlocked, so these texts
    // don't depend on the two flags in status.
    if (type == StoryDetailType::TOWER)
        AddTowerText(texts, story);
    if (type == StoryDetailType::EVENT)
        AddEventTexts(texts, story);
    return texts;
}

std::string StoryUtility::GetStoryLockText(const Master::StoryDetail& story, const UserStory& status)
{
    // Only VIEWING counts as read; in any other state the text asks for this very story, not for
    // the one before it.
    bool isRead = status.State == static_cast<int>(eStoryStatus::VIEWING);
    return isRead ? "" : ConstText::Format(eTextId::STORY_LOCK_VIEW_STORY, TitleOfStory(&story));
}

// Capitals are like small letters, and katakana like hiragana.
static char32_t FirstLetter(const std::string& name)
{
    // Both kana blocks have the same order, 0x60 apart: 0x30A2 becomes 0x3042, just as 'b' becomes
    // 'B'. Letters outside these ranges stay as they are, and an empty name gives 0.
    constexpr char32_t FIRST_KATAKANA = 0x30A1, LAST_KATAKANA = 0x30F6, TO_HIRAGANA = 0x60;
    size_t position = 0;
    char32_t letter = name.empty() ? 0 : NextCharacter(name, position);
    if (letter >= 'a' && letter <= 'z')
        return letter - 'a' + 'A';
    return letter >= FIRST_KATAKANA && letter <= LAST_KATAKANA ? letter - TO_HIRAGANA : letter;
}

bool StoryUtility::FilteringCheckOfCharacterName(const std::string& name, StoryDefine::CharacterStorySort sort)
{
    // The value of sort is the index of the row, so the rows must keep the order of
    // CharacterStorySort, and sort must lie between 0 and 3. The first row reaches from the start
    // of the second to the end of the fourth.
    static constexpr eTextId BOUNDS[][2] = {
        {eTextId::CHARACTER_KANA_A, eTextId::CHARACTER_KANA_N},
        {eTextId::CHARACTER_KANA_A, eTextId::CHARACTER_KANA_SO},
        {eTextId::CHARACTER_KANA_TA, eTextId::CHARACTER_KANA_HO},
        {eTextId::CHARACTER_KANA_MA, eTextId::CHARACTER_KANA_N},
    };
    auto [first, last] = BOUNDS[static_cast<int>(sort)];
    char32_t letter = FirstLetter(name);
    // The bounds go through FirstLetter as well, so it makes no difference in which kana their
    // texts are written. Both ends belong to the range.
    return letter >= FirstLetter(ConstText::Name(first)) && letter <= FirstLetter(ConstText::Name(last));
}
