/*
 * Turns a picture into an encrypted JPEG file and back. Save makes a new key and vector for each
 * file and returns them together as Base64 text, and Load takes that text apart again to decrypt,
 * decode and check the picture. Failures end in an empty result and a log entry at most, so
 * callers needn't catch anything for them.
 */
#include "modes/room/layout/RoomMysetThumbnailIO.h"

#include "core/util/Cipher.h"
#include "core/util/Cryptographer.h"
#include "engine/app/Files.h"
#include "engine/base/Base64.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/scene/Assets.h"
#include "modes/room/data/RoomConstants.h"
#include "resource/AssetManager.h"

#include <filesystem>

static constexpr int JPEG_QUALITY = 70;
static constexpr size_t KEY_SIZE = 16;   // and so the vector, which follows it in the password

std::string RoomMysetThumbnailIO::PathOf(int mysetNo)
{
    // The number is padded before hashing, so place 7 gives the hash of "myset007.jpg". A place
    // leads to the same file each time, and a new picture replaces the old one.
    return AssetManager::GetAssetSaveRootPath() + Cryptographer::ComputeSHA1(Format("myset{0:D3}.jpg", mysetNo));
}

std::string RoomMysetThumbnailIO::Save(const Picture& picture, int mysetNo)
{
    try {
        // Of these 32 bytes the first 16 are the key and the last 16 the vector; Load splits them
        // at the same point.
        std::string file = picture.EncodeJpeg(JPEG_QUALITY), password = Cryptographer::RandomBytes(2 * KEY_SIZE);
        RunAes128(true, file, password.substr(0, KEY_SIZE), password.substr(KEY_SIZE));
        Files::Replace(PathOf(mysetNo), file);
        return ToBase64(password);
    } catch (const std::exception& error) {
        Log::Warning(std::string("the picture of a layout isn't saved: ") + error.what());
        return "";
    }
}

std::optional<Picture> RoomMysetThumbnailIO::Load(int mysetNo, const std::string& password)
{
    std::string path = PathOf(mysetNo), key = FromBase64(password).value_or("");
    std::error_code ignored;
    // Both substr calls below rely on exactly 32 decoded bytes, so any other length ends here
    // before the file is read.
    if (key.size() != 2 * KEY_SIZE || !std::filesystem::exists(path, ignored))
        return {};
    try {
        std::string file = Assets::ReadFile(path);
        RunAes128(false, file, key.substr(0, KEY_SIZE), key.substr(KEY_SIZE));
        Picture picture = Picture::Decode(file);
        // A picture that decodes well but has another size than the list's icons counts as missing
        // too.
        if (picture.width == RoomDefine::ROOM_MYSET_ICON_WIDTH && picture.height == RoomDefine::ROOM_MYSET_ICON_HEIGHT)
            return picture;
    } catch (const std::exception& error) {
        Log::Warning(std::string("the picture of a layout can't be read: ") + error.what());
    }
    return {};
}

void RoomMysetThumbnailIO::DeleteFile(int mysetNo)
{
    std::error_code ignored;
    std::filesystem::remove(PathOf(mysetNo), ignored);
}
