// Showing a unit: its pictures, its voice, its rank, and the screens that tell more of it.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/Object.h"

#include <string>

class CustomUILabel;
class Material;
class Texture;
enum class eDialogTextColor;
enum class eResourceId : int;
struct AudioPlayback;

namespace UnitUtility {

// Pictures. The rarity may be the number of a look, too (UnitSkin.h). Unit 0 is the empty picture.
Ref<Texture> LoadUnitIconTexture(int unitId, int rarity = 1, bool isShadow = false);
Ref<Texture> LoadUnitIconTextureWithEnemyColor(int unitId, int enemyColorId);
Ref<Texture> LoadUnitProfileThumbnailTexture(int unitId, int rarity);   // empty where there is none

// The large picture of a profile, fading out at its edges as the mask says
Ref<Material> LoadUnitProfileThumbnailMaterial(int unitId, int rarity);   // UNIT_PROFILE_ALPHA
Ref<Material> LoadUnitProfileThumbnailMaterial(int unitId, int rarity, eResourceId mask);
Ref<Material> LoadRealityProfileMaterial(int unitId, eResourceId mask);   // of a unit from another world

// Voices. The one on the unit's own screen says something else each time; the index is the next line's. Those "with
// check" ask first, if the player has switched voices off or hasn't downloaded this one.
AudioPlayback playCharaDetailVoice(int unitId, int rarity, int& playIndex);
void PlayCharaDetailVoiceWithCheckDataExist(int unitId, int rarity, int playIndex,
                                            const Action<AudioPlayback, int>& callback);   // what plays, the next index
bool IsBirthDayVoiceEnable(int unitId);
std::string PlayCharaBirthDayVoice(int unitId, int rarity,
                                   int playIndex);   // the cue sheet; "" when it has no such voice
std::string PlayCharaBirthDayVoiceWithCheckDataExist(int unitId, int rarity, int playIndex);

// What a character is at its best, whether the player has it or not
void OpenDialogCharacterDetail(int unitId, bool trialStoryView = false);

void GotoCharacterAlbum(int unitId);
void GotoMemoryAlbum(int unitId);   // opens at the character's own stories

void SetUnitRankLabel(CustomUILabel& label, int rank, bool insertSpace = false);
eDialogTextColor GetRightTextColor(int64_t previous, int64_t next);   // of a value that changes

// The title greets with the voices of the characters whom the player has.
void SaveOwnedCharaTypesForTitleCall();

}
