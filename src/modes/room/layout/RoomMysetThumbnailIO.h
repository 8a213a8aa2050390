// The pictures of saved layouts lie on this device alone, a file for each place in the list. A file opens only with the
// password that it got when it was written; whoever writes it keeps that.
#pragma once

#include "engine/render/Picture.h"

#include <optional>

namespace RoomMysetThumbnailIO {

std::string Save(const Picture& picture, int mysetNo);                   // the password, or "" when it can't be written
std::optional<Picture> Load(int mysetNo, const std::string& password);   // nothing when it is missing or damaged
void DeleteFile(int mysetNo);

std::string PathOf(int mysetNo);

}
