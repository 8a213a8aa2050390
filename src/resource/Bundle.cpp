/*
 * Reads and writes bundles: a head of text lines, an empty line, and then the bytes of the assets
 * without anything between them. Read goes through the head first and then cuts the assets out by
 * their sizes; Write puts the bytes after what Head returns.
 */
#include "resource/Bundle.h"

#include <charconv>

static constexpr std::string_view BEGINNING = "bundle\n", NEEDS = "needs ";

Bundle Bundle::Read(std::string_view file)
{
    if (!file.starts_with(BEGINNING))
        throw BundleError("the file is no bundle");
    Bundle bundle;
    // Kept until the head is read, since only the empty line tells where the first asset begins.
    std::vector<std::pair<std::string, size_t>> sizes;
    size_t start = BEGINNING.size();
    while (true) {
        size_t end = file.find('\n', start);
        if (end == file.npos)
            throw BundleError("the bundle's list of assets has no end");
        std::string_view line = file.substr(start, end - start);
        start = end + 1;
        if (line.empty())
            break;
        if (line.starts_with(NEEDS)) {
            bundle.needs.emplace_back(line.substr(NEEDS.size()));
            continue;
        }
        size_t size = 0;
        const char* lineEnd = line.data() + line.size();
        auto [rest, error] = std::from_chars(line.data(), lineEnd, size);
        // The number must be followed by a space; the name is all that comes after it, further
        // spaces included.
        if (error != std::errc() || rest == lineEnd || *rest != ' ')
            throw BundleError("the bundle has no size and name in '" + std::string(line) + "'");
        sizes.emplace_back(std::string(rest + 1, lineEnd), size);
    }
    for (auto& [name, size] : sizes) {
        // `start` is at most the size of the file, so this subtraction can't wrap, whereas start +
        // size could.
        if (size > file.size() - start)
            throw BundleError("the bundle ends within '" + name + "'");
        bundle.assets.Set(name, std::string(file.substr(start, size)));
        start += size;
    }
    return bundle;
}

std::string Bundle::Head(const std::vector<std::string>& needs, const Sizes& assets)
{
    std::string head(BEGINNING);
    for (const std::string& other : needs)
        head += std::string(NEEDS) + other + "\n";
    for (const auto& [name, size] : assets)
        head += std::to_string(size) + " " + name + "\n";
    return head + "\n";
}

std::string Bundle::Write() const
{
    Sizes sizes;
    for (const auto& [name, bytes] : assets)
        sizes.emplace_back(name, bytes.size());
    std::string file = Head(needs, sizes);
    // Must go through the assets in the same order as the loop above, because only the order links
    // bytes to names.
    for (const auto& [name, bytes] : assets)
        file += bytes;
    return file;
}
