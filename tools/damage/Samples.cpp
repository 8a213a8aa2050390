#include "tools/damage/Samples.h"

#include "tools/damage/Damage.h"
#include "engine/audio/CueSheetWriter.h"
#include "engine/movie/TestMovie.h"
#include "engine/net/MessagePack.h"
#include "engine/render/Picture.h"
#include "engine/scene/Assets.h"

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <fstream>

namespace fs = std::filesystem;

const std::vector<std::string>& ContentFolders()
{
    static const std::vector<std::string> folders = {
        Assets::ContentFolder(), (fs::read_symlink("/proc/self/exe").parent_path() / "content").string()};
    return folders;
}

std::vector<std::string> SampleFiles(const std::string& folder, const std::string& part, size_t count, bool withPlace)
{
    std::vector<std::pair<uintmax_t, fs::path>> found;
    for (const std::string& content : ContentFolders())
        if (fs::exists(content + "/" + folder))
            for (const auto& entry : fs::recursive_directory_iterator(content + "/" + folder))
                if (entry.is_regular_file() && entry.path().filename().string().find(part) != std::string::npos)
                    found.emplace_back(entry.file_size(), entry.path());
    if (found.empty())
        throw std::runtime_error("there is no '" + part + "' in content/" + folder);
    std::ranges::sort(found);
    found.resize((found.size() + 1) / 2);

    std::vector<std::string> files;
    for (size_t i = 0; i < std::min(count, found.size()); i++) {
        const fs::path& path = found[i * found.size() / std::min(count, found.size())].second;
        std::string place = withPlace ? folder.substr(folder.find('/') + 1) + "/" + path.stem().string() + "\n" : "";
        files.push_back(place + Assets::ReadFile(path));
    }
    return files;
}

std::vector<std::string> SampleLists()
{
    return {"a/all_first.kesp,0123456789abcdef0123456789abcdef,tutorial0,48213\n"
            "a/pictures_home.kesp,fedcba9876543210fedcba9876543210,every,5\n",
            "manifest/sound2manifest,0123456789abcdef0123456789abcdef,every,2048,x\r\n"
            "\"m/t/a,b.usm\",\"\"\"0\"\"\",every,1\r\n"};
}

std::vector<std::string> SamplePhotos()
{
    Picture picture(40, 24);
    for (size_t i = 0; i < picture.pixels.size(); i++)
        picture.pixels[i] = static_cast<uint32_t>(0xff000000 + i * 77 + (i % 40) * 0x10000);
    return {picture.EncodeJpeg(70), picture.EncodeJpeg(10)};
}

std::vector<std::string> SampleSounds()
{
    std::vector<std::string> files;
    for (int channels : {1, 2}) {
        std::vector<float> samples(static_cast<size_t>(channels) * 9600);
        for (size_t i = 0; i < samples.size(); i++)
            samples[i] = 0.4f * std::sin(static_cast<float>(i) / 20);
        CueSheetWriter writer;
        writer.Add({.name = "a"}, samples, channels);
        files.push_back(writer.Sounds());
    }
    return files;
}

std::vector<std::string> SampleMovies()
{
    TestMovies folder;
    return {Assets::ReadFile(folder.Make("plain", 4)),
            Assets::ReadFile(folder.Make("whole", 3, {.width = 32, .height = 32, .hasAlpha = true, .soundTracks = 2}))};
}

SampleFolder::SampleFolder()
{
    path = "/dev/shm/starloom-damage-XXXXXX";
    if (!mkdtemp(path.data()))
        throw std::runtime_error("can't make a folder in /dev/shm");
}
SampleFolder::~SampleFolder() { fs::remove_all(path); }

std::string SampleFolder::Write(const std::string& name, const std::string& bytes) const
{
    std::string file = path + "/" + name;
    std::ofstream(file, std::ios::binary | std::ios::trunc) << bytes;
    return file;
}

static void PackSample(const ValueType& type, Chance& chance, Packer& packer, int depth);

static void PackSample(const FieldTable& fields, Chance& chance, Packer& packer, int depth)
{
    packer.Map(static_cast<int>(fields.fields.size()));
    for (const FieldTable::Field& field : fields.fields) {
        packer.Text(field.key);
        PackSample(*field.type, chance, packer, depth);
    }
}

static void PackSample(const ValueType& type, Chance& chance, Packer& packer, int depth)
{
    // Ids of the sample world, among what any number may be
    static constexpr int64_t NUMBERS[] = {0,      1,        2,        3,          5,      12,       100,   1001,
                                          100101, 100201,   11001001, 10000001,   101011, 21002,    90001, 1522540800,
                                          30001,  11001005, 20001,    1522627200, 4,      90000031, 7,     300};
    static constexpr const char* TEXTS[] = {"", "Ada", "2018/04/02 14:00:00", "100101", "2099/12/31 23:59:59", "1,2,3"};
    switch (type.kind) {
    case ValueType::BOOL: return packer.Integer(static_cast<int64_t>(chance.Below(2)));
    case ValueType::ENUM: return packer.Integer(static_cast<int64_t>(chance.Below(12)));
    case ValueType::STRING: return packer.Text(TEXTS[chance.Below(std::size(TEXTS))]);
    case ValueType::RECORD: return PackSample(type.fields(), chance, packer, depth + 1);
    case ValueType::SHARED:
        if (depth > 6 || chance.Is(10))
            return packer.Raw("\xc0");
        return PackSample(*type.item, chance, packer, depth);
    case ValueType::LIST: {
        int count = depth > 6 ? 0 : static_cast<int>(chance.Below(3));
        packer.Array(count);
        while (count-- > 0)
            PackSample(*type.item, chance, packer, depth + 1);
        return;
    }
    default: return packer.Integer(type.size == 1 ? 1 : NUMBERS[chance.Below(std::size(NUMBERS))]);
    }
}

std::string SampleRecord(const FieldTable& fields, Chance& chance)
{
    Packer packer;
    PackSample(fields, chance, packer, 0);
    return std::move(packer.bytes);
}
