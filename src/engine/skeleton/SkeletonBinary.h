// Skeletons and sets of motions in the form in which figures share them: a header, the place of each body, and the
// bodies one after the other. All numbers are little-endian.
#pragma once

#include "engine/skeleton/SkeletonFile.h"

#include <cstdint>

struct BinaryHeader {
    static constexpr int SIZE = 32;   // the rest is reserved

    explicit BinaryHeader(int bodyCount) : bodyCount(bodyCount) {}
    explicit BinaryHeader(std::string_view bytes);   // what is too short has no tag

    bool CheckTag() const { return tag == TAG; }
    bool CheckVersion() const { return majorVersion == 0 && minorVersion == 1; }

    std::string tag = TAG;
    int majorVersion = 0, minorVersion = 1;
    int bodyCount;

private:
    static constexpr char TAG[] = "vkrd";
};

struct BinaryBodyAddress {
    static constexpr int SIZE = 32;
    enum Format : int { BASE, ANIME };

    void Init(std::string_view bytes);

    int64_t bufferPosStart = 0, bufferSize = 0;
    Format binaryFormat = BASE;
};

// False, and nothing read, when the bytes aren't such a file or hold no body. A damaged body is an error.
bool ReadSkeletonBinary(std::string_view bytes, SkeletonFile& skeleton);
bool ReadAnimationBinary(std::string_view bytes, List<SkeletonAnimation>& animations);

std::string WriteSkeletonBinary(const SkeletonFile& skeleton);
std::string WriteAnimationBinary(const List<SkeletonAnimation>& animations);
