// Showing a unit: its pictures, its voice, its rank, and the screens that tell more of it.
#pragma once

#include "engine/base/Object.h"

#include <string>

class CustomUILabel;
class Texture;
enum class eDialogTextColor;
struct AudioPlayback;

namespace UnitUtility {

// Pictures. The rarity may be the number of a look, too (UnitSkin.h). Unit 0 is the empty picture.
Ref<Texture> LoadUnitIconTexture(int unitId, int rarity = 1, bool isShadow = false);
Ref<Texture> LoadUnitIconTextureWithEnemyColor(int unitId, int enemyColorId);
Ref<Texture> LoadUnitProfileThumbnailTexture(int unitId, int rarity);   // empty where there is none

// Voices. The one on the unit's own screen says something else each time; the index is the next line's.
AudioPlayback playCharaDetailVoice(int unitId, int rarity, int& playIndex);
bool IsBirthDayVoiceEnable(int unitId);
std::string PlayCharaBirthDayVoice(int unitId, int rarity,
                                   int playIndex);   // the cue sheet; "" when it has no such voice

void GotoCharacterAlbum(int unitId);
void GotoMemoryAlbum(int unitId);   // opens at the character's own stories

void SetUnitRankLabel(CustomUILabel& label, int rank, bool insertSpace = false);
eDialogTextColor GetRightTextColor(int64_t previous, int64_t next);   // of a value that changes

// The title greets with the voices of the characters whom the player has.
void SaveOwnedCharaTypesForTitleCall();

}
