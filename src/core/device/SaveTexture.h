// Saves pictures as PNG files: for good, where the player keeps his pictures, or for a moment, to be shared.
#pragma once

#include "core/time/DateTime.h"
#include "engine/base/Callback.h"

class Texture;

enum class eSaveTextureType : int { MY_PROFILE, CLAN_PROFILE };
enum class eSaveTextureResult : int { NONE, SUCCESS, FAILED };

namespace SaveTexture {

// The time names the file. A picture of the same name stays: twelve hours later names begin anew.
void Exec(eSaveTextureType type, Ref<Texture> texture, DateTime now, Action<eSaveTextureResult> callback);
void ExecCache(Ref<Texture> texture,
               Action<const std::string&, eSaveTextureResult> callback);   // its path, in any case

std::string ToFileName(eSaveTextureType type, DateTime now);
std::string PictureFolder();   // the user's, whatever it is called in his language

}
