/*
 * Packs skeletons and motions into one string of bytes and reads them back. Writing builds each
 * body from parts that carry their size, and Join puts the header and the addresses in front.
 * Reading takes everything from the front of a view that shrinks with each step, so the calls must
 * come in the order in which the parts were put. The addresses are skipped, not followed: bodies
 * have to lie right behind them without gaps.
 */
#include "engine/skeleton/SkeletonBinary.h"

#include "engine/net/MessagePack.h"

// Zero behind the end.
template <class Number>
static Number TakeNumber(std::string_view& bytes)
{
    // The lowest byte comes first: 1, 2, 0, 0 is 1 + 2 * 256 = 513. The unsigned cast keeps bytes
    // above 127 from filling the higher bits with ones.
    uint64_t number = 0;
    for (size_t i = 0; i < sizeof(Number) && i < bytes.size(); i++)
        number |= uint64_t(static_cast<unsigned char>(bytes[i])) << 8 * i;
    bytes.remove_prefix(std::min(sizeof(Number), bytes.size()));
    return static_cast<Number>(number);
}

template <class Number>
static void PutNumber(std::string& bytes, Number number)
{
    // The type decides how many bytes are written, so callers cast to the width that the reader
    // takes. An int32_t of 300 becomes 44, 1, 0, 0.
    for (size_t i = 0; i < sizeof(Number); i++)
        bytes += static_cast<char>(static_cast<uint64_t>(number) >> 8 * i);
}

// Works on its own copy of the view, so SkipHead can still count from the first byte afterwards.
BinaryHeader::BinaryHeader(std::string_view bytes) : tag(bytes.substr(0, 4))
{
    bytes.remove_prefix(tag.size());
    majorVersion = TakeNumber<int32_t>(bytes);
    minorVersion = TakeNumber<int32_t>(bytes);
    bodyCount = TakeNumber<int32_t>(bytes);
}

void BinaryBodyAddress::Init(std::string_view bytes)
{
    bufferPosStart = TakeNumber<int64_t>(bytes);
    bufferSize = TakeNumber<int64_t>(bytes);
    binaryFormat = static_cast<Format>(TakeNumber<int32_t>(bytes));
}

// Each part of a body begins with its size.
static std::string_view TakePart(std::string_view& bytes)
{
    size_t size = TakeNumber<uint32_t>(bytes);
    // Checked before the cut, as substr would quietly give a shorter part. The result points into
    // the caller's bytes and must not outlive them.
    if (size > bytes.size())
        throw std::runtime_error("the file of a skeleton or of motions ends too early; fetch or build it again");
    std::string_view part = bytes.substr(0, size);
    bytes.remove_prefix(size);
    return part;
}

static void PutPart(std::string& bytes, std::string_view part)
{
    PutNumber(bytes, static_cast<uint32_t>(part.size()));
    bytes += part;
}

// The number of bodies, which the bytes begin with then; 0 when there are none.
static int SkipHead(std::string_view& bytes)
{
    BinaryHeader header(bytes);
    if (!header.CheckTag() || !header.CheckVersion() || header.bodyCount < 1)
        return 0;
    // With two bodies, 32 + 2 * 32 = 96 bytes are passed over.
    size_t size = BinaryHeader::SIZE + size_t(header.bodyCount) * BinaryBodyAddress::SIZE;
    bytes.remove_prefix(std::min(size, bytes.size()));
    return header.bodyCount;
}

bool ReadSkeletonBinary(std::string_view bytes, SkeletonFile& skeleton)
{
    if (SkipHead(bytes) == 0)
        return false;
    // Clears what the caller had, so nothing of it mixes with the new skeleton; it stays cleared
    // when the body turns out damaged.
    skeleton = {};
    Packed(TakePart(bytes)).Read(skeleton);
    return true;
}

bool ReadAnimationBinary(std::string_view bytes, List<SkeletonAnimation>& animations)
{
    int count = SkipHead(bytes);
    // Collected apart, so an error in a later body leaves the caller's list as it was.
    List<SkeletonAnimation> read;
    for (int i = 0; i < count; i++) {
        std::string name(TakePart(bytes));
        SkeletonAnimation animation;
        Packed(TakePart(bytes)).Read(animation);
        animation.name = name;
        read.Add(std::move(animation));
    }
    if (count == 0)
        return false;
    animations = std::move(read);
    return true;
}

static std::string Join(const std::vector<std::string>& bodies, BinaryBodyAddress::Format format)
{
    BinaryHeader header(static_cast<int>(bodies.size()));
    std::string bytes = header.tag;
    PutNumber(bytes, header.majorVersion);
    PutNumber(bytes, header.minorVersion);
    PutNumber(bytes, header.bodyCount);
    // Tag and three numbers fill 16 bytes; zeros pad them to 32. Each address below likewise has 8
    // + 8 + 4 = 20 bytes and gets 12 more.
    bytes.resize(BinaryHeader::SIZE);
    // Bodies begin behind all addresses. With two of them the first starts at 96, and if it has 10
    // bytes, the second at 106.
    size_t start = BinaryHeader::SIZE + bodies.size() * BinaryBodyAddress::SIZE;
    for (const std::string& body : bodies) {
        PutNumber(bytes, static_cast<int64_t>(start));
        PutNumber(bytes, static_cast<int64_t>(body.size()));
        PutNumber(bytes, static_cast<int32_t>(format));
        bytes.resize(bytes.size() + BinaryBodyAddress::SIZE - 20);
        start += body.size();
    }
    for (const std::string& body : bodies)
        bytes += body;
    return bytes;
}

std::string WriteSkeletonBinary(const SkeletonFile& skeleton)
{
    std::string body;
    PutPart(body, Pack(skeleton));
    return Join({body}, BinaryBodyAddress::BASE);
}

std::string WriteAnimationBinary(const List<SkeletonAnimation>& animations)
{
    std::vector<std::string> bodies;
    for (const SkeletonAnimation& animation : animations) {
        std::string& body = bodies.emplace_back();
        // The name goes first as a part of its own, which ReadAnimationBinary takes before the
        // motion.
        PutPart(body, animation.name);
        PutPart(body, Pack(animation));
    }
    return Join(bodies, BinaryBodyAddress::ANIME);
}
