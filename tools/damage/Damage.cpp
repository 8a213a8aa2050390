#include "tools/damage/Damage.h"

#include <algorithm>
#include <iterator>

// Where some bytes begin, and how many there are: seldom many.
static std::pair<size_t, size_t> PartOf(const std::string& bytes, Chance& chance)
{
    size_t start = chance.Below(bytes.size() + 1);
    size_t most = chance.Is(80) ? 32 : bytes.size();
    return {start, std::min(1 + chance.Below(most), bytes.size() - start)};
}

static void ChangeByte(std::string& bytes, Chance& chance)
{
    if (bytes.empty())
        return;
    char& byte = bytes[chance.Below(bytes.size())];
    byte = chance.Is(70) ? static_cast<char>(byte ^ 1 << chance.Below(8)) : static_cast<char>(chance.Next());
}

// Sizes, counts and places are numbers of one to eight bytes, the lowest or the highest first.
static void ChangeNumber(std::string& bytes, Chance& chance)
{
    static constexpr uint64_t EXTREMES[] = {0,      1,          0x7f,       0x80,       0xff,        0x7fff, 0x8000,
                                            0xffff, 0x7fffffff, 0x80000000, 0xffffffff, 0x3fffffff, 1ull << 63, ~0ull};
    size_t size = size_t(1) << chance.Below(4);
    if (bytes.size() < size)
        return;
    auto place = bytes.begin() + static_cast<ptrdiff_t>(chance.Below(bytes.size() - size + 1));
    bool isReversed = chance.Is(50);
    auto shift = [&](size_t i) { return 8 * (isReversed ? size - 1 - i : i); };
    uint64_t number = 0;
    for (size_t i = 0; i < size; i++)
        number |= uint64_t(static_cast<unsigned char>(place[static_cast<ptrdiff_t>(i)])) << shift(i);
    number = chance.Is(50) ? EXTREMES[chance.Below(std::size(EXTREMES))] : number + chance.Below(33) - 16;
    for (size_t i = 0; i < size; i++)
        place[static_cast<ptrdiff_t>(i)] = static_cast<char>(number >> shift(i));
}

static void ChangeWrittenNumber(std::string& bytes, Chance& chance)
{
    static constexpr char DIGITS[] = "0123456789";
    static constexpr const char* EXTREMES[] = {
        "0", "-1", "-0", "007", "", "1000000", "2147483647", "-2147483648", "4294967296", "99999999999999999999",
        "-9223372036854775808", "0.0000001", "1e308", "1e-400", "nan", "inf"};
    size_t start = bytes.find_first_of(DIGITS, chance.Below(bytes.size() + 1));
    if (start == bytes.npos)
        return ChangeByte(bytes, chance);
    size_t end = std::min(bytes.find_first_not_of(DIGITS, start), bytes.size());
    if (chance.Is(3)) {   // within many lists of one
        size_t depth = chance.Below(100'000);
        bytes.insert(end, depth, ']');
        bytes.insert(start, depth, '[');
        return;
    }
    bytes.replace(start, end - start, EXTREMES[chance.Below(std::size(EXTREMES))]);
}

static void Repeat(std::string& bytes, Chance& chance)
{
    auto [start, size] = PartOf(bytes, chance);
    constexpr size_t LARGEST = 100'000;   // deep brackets, long lists
    size_t times = chance.Is(97) ? 1 + chance.Below(4) : LARGEST / std::max<size_t>(size, 1);
    std::string part = bytes.substr(start, size), all;
    for (size_t i = 0; i < times; i++)
        all += part;
    bytes.insert(start, all);
}

// Two parts change places, whose sizes may differ: lines, members, blocks.
static void Move(std::string& bytes, Chance& chance)
{
    auto [start, size] = PartOf(bytes, chance);
    std::string part = bytes.substr(start, size);
    bytes.erase(start, size);
    bytes.insert(chance.Below(bytes.size() + 1), part);
}

static void Splice(std::string& bytes, const std::string& other, Chance& chance)
{
    if (chance.Is(50)) {
        bytes.resize(chance.Below(bytes.size() + 1));
        bytes += other.substr(chance.Below(other.size() + 1));
        return;
    }
    auto [from, size] = PartOf(other, chance);
    auto [to, replaced] = PartOf(bytes, chance);
    bytes.replace(to, chance.Is(50) ? replaced : 0, other, from, size);
}

std::string Damage(const Inputs& good, Chance& chance)
{
    std::string bytes = good[chance.Below(good.size())];
    do {
        switch (chance.Below(12)) {
        case 0:
        case 1:
        case 2: ChangeByte(bytes, chance); break;
        case 3:
        case 4: ChangeNumber(bytes, chance); break;
        case 5:
        case 6: ChangeWrittenNumber(bytes, chance); break;
        case 7: Repeat(bytes, chance); break;
        case 8: Move(bytes, chance); break;
        case 9: Splice(bytes, good[chance.Below(good.size())], chance); break;
        case 10: {
            auto [start, size] = PartOf(bytes, chance);
            bytes.erase(start, size);
            break;
        }
        case 11:
            if (chance.Is(30))
                bytes.resize(chance.Below(bytes.size() + 1));
            break;
        }
    } while (chance.Is(60));
    return bytes;
}
