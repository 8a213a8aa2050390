// What is downloaded, and what the game has written on this device itself.
#include "tools/damage/Damage.h"

#include "core/Toolbox.h"
#include "core/save/LocalSqliteKVS.h"
#include "core/save/SavedataManager.h"
#include "core/text/ConstText.h"
#include "core/util/Utility.h"
#include "core/util/XmlUtil.h"
#include "data/master/MasterTables.h"
#include "data/master/table/AbstractMasterData.h"
#include "engine/animator/AnimatorController.h"
#include "engine/app/Preferences.h"
#include "engine/audio/CueSheet.h"
#include "engine/base/Json.h"
#include "engine/movie/MovieDecoder.h"
#include "engine/render/Atlas.h"
#include "engine/render/Picture.h"
#include "engine/scene/Assets.h"
#include "engine/scene/Template.h"
#include "engine/scene/World.h"
#include "engine/skeleton/AnimationState.h"
#include "engine/skeleton/SkeletonBinary.h"
#include "engine/text/TextLayout.h"
#include "motion/runtime/VxAsset.h"
#include "outgame/web/WebPage.h"
#include "player/SaveDataManager.h"
#include "resource/BuiltInResources.h"
#include "resource/Bundle.h"
#include "resource/ResourceDefine.h"
#include "story/script/Parser.h"
#include "story/script/StoryText.h"
#include "tools/damage/Samples.h"

#include <algorithm>
#include <filesystem>

// Pictures and sounds are protected by sums over their parts. So a few of these are right again.
static uint32_t Crc(std::string_view bytes, bool isReversed)
{
    uint32_t sum = isReversed ? ~0u : 0;
    for (unsigned char byte : bytes) {
        sum ^= isReversed ? byte : uint32_t(byte) << 24;
        for (int bit = 0; bit < 8; bit++)
            sum = isReversed ? sum >> 1 ^ (sum & 1 ? 0xedb88320 : 0) : sum << 1 ^ (sum >> 31 ? 0x04c11db7 : 0);
    }
    return isReversed ? ~sum : sum;
}

static uint32_t NumberAt(const std::string& bytes, size_t at)
{
    uint32_t number = 0;
    for (size_t i = 0; i < 4; i++)
        number = number << 8 | static_cast<unsigned char>(bytes[at + i]);
    return number;
}

static void SealPng(std::string& bytes)
{
    for (size_t at = 8, size; at + 12 <= bytes.size(); at += 12 + size) {
        size = NumberAt(bytes, at);
        if (size > bytes.size() - at - 12)
            return;
        uint32_t sum = Crc(std::string_view(bytes).substr(at + 4, 4 + size), true);
        for (size_t i = 0; i < 4; i++)
            bytes[at + 8 + size + i] = static_cast<char>(sum >> (24 - 8 * i));
    }
}

static void SealOgg(std::string& bytes)
{
    constexpr size_t HEAD = 27, SUM = 22;
    for (size_t at = 0; (at = bytes.find("OggS", at)) != bytes.npos && at + HEAD <= bytes.size();) {
        size_t parts = static_cast<unsigned char>(bytes[at + HEAD - 1]), size = HEAD + parts;
        for (size_t i = 0; i < parts && at + HEAD + i < bytes.size(); i++)
            size += static_cast<unsigned char>(bytes[at + HEAD + i]);
        size = std::min(size, bytes.size() - at);
        bytes.replace(at + SUM, 4, 4, '\0');
        uint32_t sum = Crc(std::string_view(bytes).substr(at, size), false);
        for (size_t i = 0; i < 4; i++)
            bytes[at + SUM + i] = static_cast<char>(sum >> 8 * i);
        at += size;
    }
}

static void SealPreferences(std::string& bytes)
{
    uint64_t sum = 0xcbf29ce484222325;
    bytes.resize(std::min(bytes.rfind("sum "), bytes.size()));
    for (unsigned char byte : bytes)
        sum = (sum ^ byte) * 0x100000001b3;
    bytes += Format("sum {0:X16}\n", static_cast<int64_t>(sum));
}

static void ReadAtlas(const std::string& text) { Atlas(text, std::make_unique<Texture>(64, 64)); }
static void ReadPicture(const std::string& bytes) { Picture::Decode(bytes); }

// Moves a figure through all that it can do, in a few large and small steps.
static void Play(const SkeletonFile& file)
{
    auto data = std::make_shared<SkeletonData>(file, 0.5f, Vector2{1024, 1024});
    Skeleton skeleton(data);
    for (const SkeletonAnimation& animation : file.animations) {
        AnimationState state(data);
        state.SetAnimation(0, animation.name, true);
        std::vector<Vertex> vertices;
        for (float seconds : {0.0f, 0.02f, 0.3f, 5.0f}) {
            state.Update(seconds);
            state.Apply(skeleton);
            skeleton.AppendQuads(vertices);
        }
    }
}

static void ReadFigure(const std::string& json)
{
    SkeletonFile file;
    if (!FromJson(json, file))
        throw std::runtime_error("no figure");
    Play(file);
}

static void ReadSkeleton(const std::string& bytes)
{
    SkeletonFile file;
    if (!ReadSkeletonBinary(bytes, file))
        throw std::runtime_error("no skeleton");
    Play(file);
}

static void ReadAnimations(const std::string& bytes)
{
    static const SkeletonFile skeleton = [] {
        SkeletonFile file;
        ReadSkeletonBinary(SampleFiles("skeleton/animation", "binary_0", 1)[0], file);
        return file;
    }();
    SkeletonFile file = skeleton;
    if (!ReadAnimationBinary(bytes, file.animations))
        throw std::runtime_error("no motions");
    Play(file);
}

static void ReadSound(const std::string& bytes)
{
    static SampleFolder folder;
    SoundFile sound(folder.Write("sound", bytes), 0, static_cast<int64_t>(bytes.size()));
    sound.Read(sound.Length(), false);
    sound.Seek(sound.Length() / 2);
    sound.Read(1000, true);
}

static void ReadCues(const std::string& list)
{
    static SampleFolder folder;
    static const std::string sounds = folder.Write("sounds", std::string(1'000'000, ' '));
    if (!CueSheet::Load("cues", folder.Write("list", list), sounds))
        throw std::runtime_error("no cues");
}

static void ReadMovie(const std::string& bytes)
{
    static SampleFolder folder;
    MovieFile movie(folder.Write("movie", bytes));
    std::vector<std::unique_ptr<SoundDecoder>> sounds;
    for (int i = 0; i < movie.Info().soundTracks; i++)
        sounds.push_back(std::make_unique<SoundDecoder>(movie.SoundHeader(i)));
    PictureDecoder pictures;
    MoviePicture picture;
    std::vector<float> samples;
    int number = 0;
    for (MoviePacket packet; movie.Read(packet);) {
        if (packet.soundTrack >= 0) {
            samples.clear();
            sounds[static_cast<size_t>(packet.soundTrack)]->Decode(packet, samples);
            continue;
        }
        pictures.Add(number, std::move(packet));
        pictures.Decode(number++, picture);
    }
}

// The longest of what players write to each other, and what the game's texts may hold
static void ReadLabel(const std::string& text)
{
    static const std::unique_ptr<Font> font = Font::Load(Assets::ContentFolder());
    TextLayout layout(*font);
    layout.SetText(text, {.maxLines = 5, .ellipsis = true, .shapes = true}, {400, 100});
    layout.PlainText();
    Utility::ConvertInputText(text);
}

static void ReadStory(const std::string& bytes)
{
    for (const CommandStruct& row : Parser::ConvertBinaryToCommandList(bytes))
        for (const std::string& argument : row.Args)
            StoryText::Line(argument);
}

static void ReadTemplate(const std::string& text)
{
    Template::Parse("damaged", text)->Destroy();
    World::Current().Frame(0);   // which frees it
}

// A file as a bundle would bring it. The first line is its place.
static void ReadData(const std::string& text)
{
    size_t end = std::min(text.find('\n'), text.size());
    std::string path = "Data/" + text.substr(0, end), place = "data/" + text.substr(0, end) + ".json";
    static std::string json;
    json = text.substr(end);
    Assets::SetDownloads([place](const std::string& wanted) { return wanted == place ? &json : nullptr; });
    ResourceDefineRecord record;
    record.PathName = path;
    record.Type = eResourceDataType::OTHER;
    Assets::UseDownloads use(true);
    BuiltInResource resource = LoadBuiltInResource(record, 0);
    bool isThere = bool(resource.object);
    UnloadDownloadedResource(place);
    if (!isThere)
        throw std::runtime_error(resource.problem);
}

static Inputs DataFiles()
{
    Inputs files;
    for (const std::string& folder : ContentFolders()) {
        if (!std::filesystem::exists(folder + "/data"))
            continue;
        for (const auto& entry : std::filesystem::directory_iterator(folder + "/data"))
            for (const std::string& file : SampleFiles("data/" + entry.path().filename().string(), "", 2, true))
                files.push_back(file);
    }
    return files;
}

static void ReadTables(const std::string& bytes)
{
    static SampleFolder folder;
    auto database = std::make_unique<DBProxy>();
    if (!database->Open(folder.Write("tables", bytes)))
        throw std::runtime_error("no database");
    MasterTables tables;
    tables.SetMasterDB(std::move(database));
    for (const auto& table : tables.All())
        table->Count();
}

// All tables with a few rows each
static Inputs SmallTables()
{
    SampleFolder folder;
    std::string path = folder.Write("tables", *Assets::ReadContent("master.mdb"));
    {
        DBProxy database;
        database.OpenWritable(path);
        List<std::string> names;
        for (Query query = database.Query("SELECT name FROM sqlite_master WHERE type = 'table'"); query.Step();)
            names.Add(query.GetText(0));
        for (const std::string& name : names)
            database.Exec("DELETE FROM " + name + " WHERE rowid NOT IN (SELECT rowid FROM " + name + " LIMIT 2);");
        database.Exec("PRAGMA page_size = 512;");
        database.Vacuum();
    }
    return {Assets::ReadFile(path)};
}

static void ReadStore(const std::string& bytes)
{
    static SampleFolder folder;
    LocalSqliteKVS store(folder.Write("store", bytes), true);
    store.Get("key 3");
    store.Set("key 4", "changed");
    store.Delete("key 5");
    store.GetAll();
}

static Inputs SmallStore()
{
    SampleFolder folder;
    std::string path = folder.path + "/store";
    {
        LocalSqliteKVS store(path, false);
        for (int i = 0; i < 50; i++)
            store.Set("key " + std::to_string(i), std::string(static_cast<size_t>(i) * 3, 'x'));
    }
    return {Assets::ReadFile(path)};
}

static void ReadPreferences(const std::string& bytes)
{
    static SampleFolder folder;
    folder.Write("preferences", bytes);
    Preferences preferences(folder.path);
    bool isRead = preferences.HasKey("UDID") || std::filesystem::exists(folder.path + "/preferences");
    std::filesystem::remove(folder.path + "/preferences.damaged");
    if (!isRead)
        throw std::runtime_error("put aside");
}

// Lists in the game's own store, as whatever kind the reader takes them
static void ReadSavedList(const std::string& text)
{
    SavedataManager& store = *Toolbox::SavedataManager;
    SaveKey key = eSaveKey::SAVE_GAME_TIPS_DATA;
    store.SetString(key, text);
    store.GetFloatArray(key);
    store.GetIntArray(key);
    store.GetBoolArray(key);
    store.GetStringArray(key);
    store.GetColor(key);
}

static Inputs SavedLists()
{
    SavedataManager& store = *Toolbox::SavedataManager;
    SaveKey key = eSaveKey::SAVE_GAME_TIPS_DATA;
    Inputs texts;
    auto keep = [&] { texts.push_back(store.GetString(key)); };
    store.SetIntArray(key, {1, 200, 30000}), keep();
    store.SetFloatArray(key, {1, 0.5f}), keep();
    store.SetBoolArray(key, {true, false, true}), keep();
    store.SetStringArray(key, {"a", "", "long enough"}), keep();
    return texts;
}

static std::function<Inputs()> FilesOf(const char* folder, const char* part, size_t count)
{
    return [=] { return SampleFiles(folder, part, count); };
}
static std::function<Inputs()> These(const Inputs& inputs)
{
    return [=] { return inputs; };
}

std::vector<DamagedReader> FileReaders()
{
    const Inputs BUNDLES = {Bundle{{"a/other.kesp"}, {{"a/b.json", "{}"}, {"c.template", "top\n"}}}.Write()},
                 TEXTS = {"HASH,ID,STRING\n1,2,\"A \"\"text\"\"\"\n5,7,Other\n"},
                 LABELS = {"[b]A name[/b] [ff8000]of some colour[-]", "Zwölf Boxkämpfer ★ 御",
                           "[size=1.5]x[size=1][i]y[/i]\n\nz"},
                 PREFERENCES = {"preferences 1\nint\tBGM_VOLUME\t5\nfloat\tF\t0.5\ntext\tUDID\ta\\tb\n"};
    return {
        {"bundles", These(BUNDLES), [](auto& bytes) { Bundle::Read(bytes); }},
        {"lists", SampleLists, [](auto& text) { Utility::ConvertCSV(text, false); }},
        {"texts", These(TEXTS), [](auto& text) { ConstTextData::ReadCsv(text); }},
        {"data", DataFiles, ReadData},
        {"tables", SmallTables, ReadTables},
        {"stories", FilesOf("storydata", "", 8), ReadStory},
        {"templates", FilesOf("templates/dialog", ".template", 12), ReadTemplate},
        {"animators", FilesOf("animators", ".animator", 12), [](auto& text) { AnimatorController::Parse("a", text); }},
        {"motions", FilesOf("motions", ".motion", 8), [](auto& text) { VxAsset("damaged", text); }},
        {"skeletons", FilesOf("skeleton/animation", "binary_", 6), ReadSkeleton},
        {"animations", FilesOf("skeleton/animation", "BATTLE.vkrd", 4), ReadAnimations},
        {"figures", FilesOf("skeleton", ".json", 6), ReadFigure},
        {"pictures", FilesOf("pictures", ".png", 8), ReadPicture, SealPng},
        {"photos", SamplePhotos, ReadPicture},
        {"atlases", FilesOf("pictures", ".atlas", 4), ReadAtlas},
        {"cues", FilesOf("sounds", ".acb", 6), ReadCues},
        {"sounds", SampleSounds, ReadSound, SealOgg},
        {"movies", SampleMovies, ReadMovie},
        {"labels", These(LABELS), ReadLabel},
        {"pages", FilesOf("pages", ".html", 8), [](auto& html) { ReadWebPage(html); }},
        {"store", SmallStore, ReadStore},
        {"saved", SavedLists, ReadSavedList},
        {"preferences", These(PREFERENCES), ReadPreferences, SealPreferences},   // last: it closes the game's own
    };
}
