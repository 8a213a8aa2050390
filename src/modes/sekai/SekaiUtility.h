// The rules of a world raid: all players fight one boss together, and what they have done to it opens boxes and stories for
// all of them. Once it has fallen they fight on for their ranks.
#pragma once

#include "data/SekaiTempData.h"

struct SekaiStartReceiveParam;
namespace Master {
struct SekaiBossFixReward;
struct SekaiSchedule;
struct SekaiTopData;
}

namespace SekaiUtility {

constexpr int STORIES = 4006;   // the group of the raid's stories

void GoToSekaiTop();   // for the first time through the story with which it begins

// When it is held. Its results are shown for a while longer. Empty when there is none.
Ref<const Master::SekaiSchedule> GetCurrentSchedule(int64_t unixTime);   // that is shown
Ref<const Master::SekaiSchedule> GetCurrentSchedule();                   // that can be fought in now
int SearchCurrentOpStoryId();   // 0: none

// How the boss stands there: by its life, and later stages also by the time. Empty when the raid has no such stage.
Ref<const Master::SekaiTopData> SearchCurrentTop(int sekaiId, int64_t hp, int64_t unixTime);
Ref<const Master::SekaiTopData> SearchCurrentTop();   // as it was told last; it has a boss
int64_t BossHpMax(int sekaiId);                       // at least 1
bool IsBossDead();

// The boxes that open for everybody
List<Ref<const Master::SekaiBossFixReward>> GetBossFixRewardList(int sekaiId);
int64_t DamageFor(const Master::SekaiBossFixReward& reward);   // that all have to do together
Ref<const Master::SekaiBossFixReward> GetBossFixRewardFromDamage(int sekaiId, int64_t damageDone);   // the next one, or none

// Once the server has let him: the battle's screen opens (battle/SekaiFight.cpp).
void StartSekaiBattle(const Master::SekaiTopData& stage, const SekaiStartReceiveParam& answer);

}
