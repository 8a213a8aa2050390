// Which stories the player may read, what he still lacks for the others, and what reading them gives to his units.
#pragma once

#include "data/StoryDefine.h"
#include "data/UserRecords.h"
#include "engine/base/Callback.h"

#include <optional>

struct DateTime;
struct UnitData;
namespace Master {
struct CharaStoryStatus;
struct StoryDetail;
}

namespace StoryUtility {

using StoryDefine::GetStoryDetailType;
using StoryDefine::StoryDetailType;
StoryDetailType TypeOfStory(int storyId);   // NONE for an unknown one

constexpr bool IsContentReleaseStoryType(int storyGroupId) { return storyGroupId >= 4000 && storyGroupId < 4100; }
constexpr bool IsStoryEventOP(int storyId) { return storyId >= 5001000 && storyId % 1000 == 0; }   // an event's opening

// How one story stands. Without `checkWatched` the stories before it count as read.
UserStory CreateUserStoryData(const Master::StoryDetail& story, bool checkWatched);
UserStory CreateRoboLlamaStoryData(const Master::StoryDetail& story, DateTime now);   // of the world raid

// Works out all stories of a kind anew, with the mark of unread ones. Those of characters and guilds only when somebody
// has asked for it (TempData::IsRecreateCharacterStory) or with `forceUpdate`.
void UpdateStoryStatusDictionary(StoryDetailType type, const Action<>& finishCallback = nullptr,
                                 bool forceUpdate = false);
void UpdateAllStoryStatusDictionary(const Action<>& finishCallback = nullptr, bool forceUpdate = false);

const UserStory* StatusOfStory(int storyId);   // as last worked out; null for a story that the player has no record of
List<UserStory> GetUserCharacterStory(int charaId);
List<Ref<const Master::StoryDetail>> GetMasterCharacterStory(int charaId);
std::optional<UserStory> GetUserCharacterNextStory(int charaId);   // the first that he has no record of

// The stories that are open, before and after something that may open more; the new ones are left in TempData.
List<UserStory> GetReleaseStory(const List<int>& charaIds);
void CreateTemporaryReleaseStory(const List<UserStory>& before, const List<UserStory>& after);

// Rules
bool CheckReleaseCondition(Ref<const Master::StoryDetail> story, bool checkWatched);
bool IsViewingUnlockStory(int storyId);   // it was read, or there is none
bool isUnlockCharacterLoveLevel(int requirementId, int loveLevel);
bool IsVisibleStory(StoryDefine::eStoryVisibleType type, const UserStory& status);
bool IsStoryUnlock(int storyId);
bool IsStoryReleasePossible(int storyId);   // the player has it, locked or not
bool IsStoryGroupUnlock(int storyGroupId);
bool IsGroupEndStoryViewed(StoryDetailType type, int storyGroupId);
int SearchMainStoryUnlockQuestId(int storyGroupId);   // 0: none

// Why a story is locked
List<std::string> CreateStoryLockInfoText(const Master::StoryDetail& story, const UserStory& status, bool isDirect);
std::string GetStoryLockText(const Master::StoryDetail& story, const UserStory& status);

bool FilteringCheckOfCharacterName(const std::string& name, StoryDefine::CharacterStorySort sort);

// Some stories make their characters' units stronger for ever.
void InitCharaStoryBonusParam();
void AddCharaStoryBonusParamEachStory(int storyId);   // one that was just read for the first time
void AddCharaStoryBonusParamEachUnit(UnitData& unit);   // all that were read

}
