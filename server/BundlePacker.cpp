/*
 * Decides which content goes into which bundle, which other bundles each one needs, and in which
 * category it is downloaded. The constructor does this step by step: it collects the files, lists
 * them by name, lets each resource claim its files, finds what comes with the program, and at last
 * follows the names in templates and motions to what they use. Each step reads the maps that
 * earlier ones have filled, so their order must stay. Pack then makes the parts of the files from
 * the finished drafts, and changes nothing in them.
 */
#include "server/BundlePacker.h"

#include "core/text/ConstText.h"
#include "engine/base/Json.h"
#include "engine/scene/Assets.h"
#include "resource/BuiltInResources.h"
#include "resource/Bundle.h"
#include "resource/ResourceCommon.h"
#include "resource/ResourceDefine.h"
#include "resource/ResourceManager.h"

#include <algorithm>
#include <charconv>
#include <filesystem>
#include <optional>
#include <set>
#include <unordered_map>

namespace fs = std::filesystem;

// The first tutorial begins with the screens, and soon meets their figures.
static constexpr char FIRST[] = "tutorial0", FIGURES[] = "tutorial2", ON_DEMAND[] = "every";

// But for those who fight in the prologue, and how everybody does
static constexpr const char* IN_PROLOGUE[] = {"/sdnormal_1001",   "/sdnormal_1002",   "/sdnormal_1058", "/sdnormal_1059",
                                              "/sdnormal_200101", "/sdnormal_202100", "_BATTLE.vkrd",   "/binary_"};

// Much to download, and seldom seen. The scripts of stories are small, and tell how much their stories download.
static constexpr eResourceId SELDOM_SEEN[] = {eResourceId::STORY_STILL};

namespace {

// A place is a path below one of the two folders, such as pictures/home/Button.png, and serves as
// the key throughout. Where the file really lies is known to sources alone.
class BundlePacker {
public:
    // The empty part gives the path a slash at its end, so that Join doesn't take a neighbouring
    // folder whose name only begins alike for this one.
    BundlePacker(const fs::path& content, const fs::path& built) : written(content / "")
    {
        for (const char* folder : {"templates", "motions", "data", "skeleton"})
            Collect(content, folder);
        // Comes after the content folder, and so wins where both have a file at the same place.
        for (const char* folder :
             {"pictures", "data", "skeleton", "storydata", "room", "roomicon", "roomitem", "roomeffect"})
            Collect(built, folder);
        ListThings();
        for (const ResourceDefineRecord& record : ProgramsOwnTable().ResourceDefineArray)
            AddResource(record);

        // These must be there even as long as nothing is in them.
        for (eResourceId id : ResourceCommon::resourceToRegistAndLoadArray)
            drafts[ResourceDefineData::GetBundleFilename(id)];
        for (eBundleId id : ResourceCommon::bundleIdAndIndexToRegistLoadArray)
            drafts[ResourceDefineData::GetBundleFilename(id)];
        drafts[ResourceDefineData::GetBundleFilename(eBundleId::SHADER_COMMON)];

        // These assets have no file in the content folders that could be collected. Their bytes
        // are made or read now and kept in the draft.
        AddMade(eResourceId::CONST_TEXT, "const_text.csv", ConstTextData::WriteCsv());
        AddMade(eResourceId::RESOURCE_DEFINE, "resource_define.json",
                WriteJson(FieldsOf<ResourceDefineAsset>(), &ProgramsOwnTable(), JsonEnums::AS_NAMES));
        if (fs::exists(built / "master.mdb"))
            AddMade(eResourceId::MASTER_DATA, "master.mdb", Assets::ReadFile(built / "master.mdb"));
        FindInstalled();
        for (const auto& [name, draft] : std::map(drafts))   // a copy: shared pictures come in meanwhile
            for (const std::string& place : draft.places)
                AddNeeds(name, place);
    }

    // A bundle is made for each draft, even for an empty one, since the constructor has entered
    // some only for that.
    std::map<std::string, PackedBundle> Pack() const
    {
        std::map<std::string, PackedBundle> bundles;
        for (const auto& [name, draft] : drafts)
            bundles[name] = {draft.category, Join(draft)};
        return bundles;
    }

private:
    // What a bundle will hold: places are files, needs are the names of other bundles.
    struct Draft {
        // A bundle belongs to the first download unless AddResource moves it. The bundles for
        // shared pictures, which AddNeeds makes, stay there.
        std::string category = FIRST;
        std::set<std::string> places, needs;
        Dictionary<std::string, std::string> made;   // assets that are no files
    };

    FileParts Join(const Draft& draft) const
    {
        std::set<std::string> places = draft.places;
        // A file brings along the picture of the same name: pictures/a.atlas adds pictures/a.png.
        // The loop runs over the draft and adds to the copy, so the set isn't changed under it.
        // Being a set, it also holds a picture only once.
        for (const std::string& place : draft.places)
            if (std::string picture = fs::path(place).replace_extension(".png"); sources.contains(picture))
                places.insert(picture);

        // The head names the sizes in the order in which the bytes follow: first what was made,
        // then the files by place. The two loops here and the two below must keep the same order,
        // or the sizes would belong to other assets.
        Bundle::Sizes sizes;
        for (const auto& [place, bytes] : draft.made)
            sizes.emplace_back(place, bytes.size());
        for (const std::string& place : places)
            sizes.emplace_back(place, fs::file_size(sources.at(place)));
        FileParts file;
        file.Add(Bundle::Head({draft.needs.begin(), draft.needs.end()}, sizes));
        for (const auto& [place, bytes] : draft.made)
            file.Add(bytes);
        for (const std::string& place : places) {
            const std::string& path = sources.at(place);
            // What lies in the content folder is read at once, so that a later change can't
            // disagree with the head. A built file is handed on by its path.
            if (path.starts_with(written))
                file.Add(Assets::ReadFile(path));
            else
                file.AddFile(path);
        }
        return file;
    }

    void Collect(const fs::path& root, const std::string& folder)
    {
        // A folder that isn't there simply adds nothing.
        if (!fs::exists(root / folder))
            return;
        for (const auto& entry : fs::recursive_directory_iterator(root / folder))
            if (entry.is_regular_file())
                sources[entry.path().lexically_relative(root)] = entry.path();
    }

    // Made once, from the ids that the program knows; ids without a record are left out. The same
    // table decides how the content is packed and is itself packed as resource_define.json, so the
    // two can't differ.
    static const ResourceDefineAsset& ProgramsOwnTable()
    {
        static const auto table = [] {
            auto all = std::make_unique<ResourceDefineAsset>();
            for (const auto& [name, id] : NamesOf(eResourceId()).All())
                if (auto* record = ResourceDefineData::GetResourceDefineRecordFromPreinStaticData(eResourceId(id)))
                    all->ResourceDefineArray.Add(*record);
            for (const auto& [name, id] : NamesOf(eBundleId()).All())
                if (id)
                    all->BundleDefineArray.Add(
                        {eBundleId(id), ResourceDefineData::GetBundleFilenameFormat(eBundleId(id))});
            return all;
        }();
        return *table;
    }

    // The index with which {0} and {1} give this text.
    static std::optional<int64_t> IndexOf(const std::string& format, const std::string& text)
    {
        // What stands here if the format lacks the one or the other number.
        int64_t numbers[2] = {0, -1};
        const char *at = text.data(), *end = at + text.size();
        for (size_t i = 0; i < format.size(); i++) {
            // Outside the braces both texts must agree letter by letter.
            if (format[i] != '{') {
                if (at == end || *at++ != format[i])
                    return {};
                continue;
            }
            size_t close = format.find('}', i);
            // Two numbers side by side have nothing between them to stop at, so the digit before
            // the brace limits the first. With {0:D4}{1:D2}, the text 100203 is read as 1002 and
            // 3; without the limit the first number would swallow all of it.
            bool isFollowed = format.compare(close + 1, 1, "{") == 0;   // by the other number: its digits are counted
            const char* last = isFollowed ? std::min(end, at + (format[close - 1] - '0')) : end;
            auto [rest, error] = std::from_chars(at, last, numbers[format[i + 1] == '1']);
            if (error != std::errc())
                return {};
            at = rest;
            i = close;
        }
        int64_t index = ResourceManager::CreateIndex(numbers[0], numbers[1]);
        // Building the text again catches what the loop lets through: something left over at the
        // end, or a number written with other zeros than the format would give it.
        return ResourceManager::MakePathNameByIndex(format, index) == text ? std::optional(index) : std::nullopt;
    }

    void AddResource(const ResourceDefineRecord& record)
    {
        // The fixed part before the first number. A format without numbers is taken whole.
        std::string format = PlaceOfResource(record), beginning = format.substr(0, format.find('{'));
        // The map is sorted, so all places with this beginning lie side by side, and the loop can
        // stop at the first one that differs.
        auto source = sources.lower_bound(beginning);
        for (; source != sources.end() && source->first.starts_with(beginning); source++) {
            const std::string& place = source->first;
            // Other files may share the beginning without belonging to this resource.
            std::optional<int64_t> index = IndexOf(format, place);
            if (!index)
                continue;
            // Comes with the program, and so gets no owner and no bundle here.
            if (record.LoadType == eResourceLoadType::PREIN) {
                installed.insert(place);
                continue;
            }
            // The index found in the place is put into the path of the resource, and that path
            // gives the name of the bundle. Places that lead to the same name share a bundle.
            std::string path = ResourceManager::MakePathNameByIndex(record.PathName, *index);
            owners[place] = ResourceDefineData::ResourcePathToAssetName(path);
            Draft& draft = drafts[owners[place]];
            draft.places.insert(place);
            // Whatever has to be there before the rest keeps the category it has.
            if (record.LoadType == eResourceLoadType::PRE_DOWNLOAD)
                continue;
            bool isInFirstStory = record.ResourceId == eResourceId::STORY_CHARACTER_EMOTION_SKELETONDATA ||
                                  std::any_of(std::begin(IN_PROLOGUE), std::end(IN_PROLOGUE),
                                              [&](const char* part) { return place.find(part) != place.npos; });
            // One such file moves its whole bundle, and nothing here moves a bundle back to the
            // first download.
            if (place.starts_with("skeleton/") && !isInFirstStory)
                draft.category = FIGURES;
            bool isInRoom = place.starts_with("pictures/furniture/") || place.starts_with("roomitem/");
            // Checked last, so it wins over the figures.
            if (isInRoom || std::count(std::begin(SELDOM_SEEN), std::end(SELDOM_SEEN), record.ResourceId))
                draft.category = ON_DEMAND;
        }
    }

    // Goes by the resource id alone. The place is only the name under which the bytes are listed
    // in the bundle.
    void AddMade(eResourceId id, const std::string& place, const std::string& bytes)
    {
        Draft& draft = drafts[ResourceDefineData::GetBundleFilename(id)];
        draft.made.Set(place, bytes);
    }

    // Only these two kinds are read for names. Pictures, atlases and all others end the search.
    static bool NamesOthers(const std::string& place) { return place.ends_with(".template") || place.ends_with(".motion"); }

    // What values name: "home/Button" may be a template, a motion or a picture. An atlas brings its picture along.
    void ListThings()
    {
        constexpr std::pair<std::string_view, std::string_view> KINDS[] = {
            {"templates/", ".template"}, {"motions/", ".motion"}, {"pictures/", ".atlas"}, {"pictures/", ".png"}};
        for (const auto& [place, path] : sources)
            for (auto [folder, ending] : KINDS)
                if (place.starts_with(folder) && place.ends_with(ending)) {
                    // From templates/home/Button.template this leaves home/Button, which is how
                    // values write it. Several places may share that name, and then a value means
                    // all of them.
                    std::string name = place.substr(folder.size(), place.size() - folder.size() - ending.size());
                    // A picture with an atlas isn't listed itself, since Join brings it along with
                    // the atlas.
                    if (ending != ".png" || !sources.contains("pictures/" + name + ".atlas"))
                        things[name].push_back(place);
                }
    }

    // The templates, motions, atlases and pictures that a template or a motion names in its values.
    const std::set<std::string>& NamedBy(const std::string& place)
    {
        // Each file is read only once, as FindInstalled and AddNeeds ask for the same ones again
        // and again. The reference stays good while others are added, because a std::map doesn't
        // move its entries.
        auto [found, isNew] = named.try_emplace(place);
        std::set<std::string>& places = found->second;
        if (!isNew || !NamesOthers(place))
            return places;
        const std::string text = Assets::ReadFile(sources[place]);
        for (size_t equals = text.find('='); equals != text.npos;) {
            // A value reaches from the equals sign to the next blank or line end: after
            // picture=home/Button it is home/Button. If no thing has this name, it is some other
            // value and is passed over.
            size_t end = std::min(text.find_first_of(" \t\r\n", equals), text.size());
            if (auto thing = things.find(text.substr(equals + 1, end - equals - 1)); thing != things.end())
                places.insert(thing->second.begin(), thing->second.end());
            equals = text.find('=', end);
        }
        return places;
    }

    // What comes with the program: the resources that say so, the scenes, what the code loads by its name, and all that
    // these need.
    void FindInstalled()
    {
        // Whatever any template or motion names.
        std::set<std::string> parts;
        for (const auto& [place, path] : sources)
            parts.insert(NamedBy(place).begin(), NamedBy(place).end());
        // A template that belongs to no resource and that no other file names can only be loaded
        // by the code itself, so it has to be installed.
        for (const auto& [place, path] : sources)
            if (place.ends_with(".template") && !owners.contains(place) && !parts.contains(place))
                installed.insert(place);
        // Spreads in waves: each round looks only at what the last one has added. As a place is
        // added once, files that name each other in a circle don't keep it going.
        for (std::set<std::string> next = installed; !next.empty();) {
            std::set<std::string> found;
            for (const std::string& place : next)
                for (const std::string& other : NamedBy(place))
                    if (installed.insert(other).second)
                        found.insert(other);
            next = std::move(found);
        }
    }

    // Each thing named here takes one of four ways. If a resource owns it, the bundle needs that
    // owner's bundle, unless it is the same. If it is installed, there is nothing to do. A
    // template or a motion is taken into this bundle, together with its own needs. A picture or an
    // atlas gets a bundle of its own, which everybody who uses it needs.
    void AddNeeds(const std::string& bundle, const std::string& place)
    {
        for (const std::string& other : NamedBy(place)) {
            Draft& draft = drafts[bundle];
            // Asked before installed, so something that is both still makes its bundle a need.
            if (auto owner = owners.find(other); owner != owners.end()) {
                if (owner->second != bundle)
                    draft.needs.insert(owner->second);
            } else if (installed.contains(other)) {
                continue;
            } else if (NamesOthers(other)) {
                // Going on only with new places ends the recursion when two templates name each
                // other. Such a file lies in each bundle that uses it.
                if (draft.places.insert(other).second)
                    AddNeeds(bundle, other);
            } else {
                // The picture pictures/home/Button.png gets the bundle
                // a/pictures_home_Button.kesp. The name follows from the place alone, so all who
                // use the picture arrive at the same bundle.
                std::string shared = fs::path(other).replace_extension(".kesp");
                std::replace(shared.begin(), shared.end(), '/', '_');
                draft.needs.insert("a/" + shared);
                drafts["a/" + shared].places.insert(other);
            }
        }
    }

    const std::string written;   // the folder with what people work on: that stays as it is now
    std::map<std::string, std::string> sources;   // content files by their places
    std::unordered_map<std::string, std::vector<std::string>> things;   // their places by their names
    std::map<std::string, std::string> owners;    // places of resources, and their bundles
    std::map<std::string, Draft> drafts;          // the bundles by their names
    // What NamedBy has found so far, by the place of the file that was read.
    std::map<std::string, std::set<std::string>> named;
    // Places that come with the program. AddResource begins the set, and FindInstalled completes
    // it before AddNeeds asks for it.
    std::set<std::string> installed;
};

}

// Collects the folders afresh at each call, so files added since the last one are found.
std::map<std::string, PackedBundle> PackBundles(const std::string& contentFolder, const std::string& builtFolder)
{
    return BundlePacker(contentFolder, builtFolder).Pack();
}
