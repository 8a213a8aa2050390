/*
 * Builds a motion asset from its text. The constructor of VxAsset hands the asset to an
 * AssetReader, whose Read goes through the lines and fills the root and mesh parameters, with the
 * indentation deciding whether a line belongs to the file, to a motion or to an object. Included
 * files pass through the same Read into the same asset. Problems are gathered on the way, and
 * Check, which must come last, looks up the names that parts use for each other and throws all
 * problems as one error.
 */
#include "motion/runtime/VxAsset.h"

#include "engine/base/Lines.h"
#include "engine/render/Atlas.h"
#include "engine/scene/Assets.h"
#include "engine/scene/Template.h"
#include "motion/runtime/VxPlaneParameter.h"
#include "motion/runtime/VxTextParameter.h"
#include "core/util/CustomEasing.h"

#include <algorithm>
#include <cstring>
#include <set>

// Motions inside motions multiply quickly. With ten objects in each motion, every one carrying the
// next, five levels already make 222,221 parts from a short file.
static constexpr int MOST_PARTS = 100000;
// Also bounds the keys that AddKey writes for a single curve, one for each frame.
static constexpr float MOST_FRAMES = 1000000;

namespace {

class AssetReader {
public:
    // The asset's rootParameter must exist already, since the reader keeps a reference to it.
    explicit AssetReader(VxAsset& asset) : asset(asset), root(*asset.rootParameter) {}

    void Read(const std::string& text);
    void Check();   // once all is read

private:
    // The keys of one property, by its name in the file
    struct Channel {
        const char* name;
        // Points into the object that is being read, so a Channel is of no use beyond it.
        VxKeyParameter* parts;
        int count;
        int single = 0;       // which part a single number means,
        int singleCount = 1;  // and how many of them
    };

    void Problem(int line, const std::string& text);
    void SetFields(const Line& line, size_t firstWord, const FieldTable& fields, void* record,
                   const std::vector<std::string>& others = {});
    std::string ValueIn(const Line& line, const std::string& key) const;
    bool ReadFrames(const Line& line, Vector2& timeRange);
    // Uses the rate known at this moment, so an asset line that changes it has to stand before the
    // first frames and keys. At 30 frames per second, frame 60 is second 2.
    float Seconds(float frame) const { return frame / root.baseFrameRate; }

    void ReadTop(const Line& line);
    void Include(const Line& line);
    void ReadTextures(const Line& line);
    void ReadInMotion(const Line& line);
    void ReadLabel(const Line& line);
    void ReadObject(const Line& line, Shared<VxObjectParameterBase> object, const FieldTable& fields);
    void ReadInObject(const Line& line);
    void ReadKeys(const Line& line);
    bool ReadKey(const Line& line, const std::string& word, const Channel& channel, int onlyPart);
    void AddKey(VxKeyParameter& keys, Vector2 key, const std::string& easing);
    List<Channel> Channels();

    bool HasMotion(const std::string& id) const;
    void CheckMotion(const VxMotionParameter& motion);
    int CountParts(const VxMotionParameter& motion, std::set<std::string>& above);

    VxAsset& asset;
    VxRootParameter& root;
    std::string problems;
    // Null while no motion is open, which is how Read tells that an indented line has no place.
    Shared<VxMotionParameter> motion;        // which is being read
    Shared<VxObjectParameterBase> object;
    // Belongs to the real type of the object and is set together with it, as later lines write
    // through it without another check.
    const FieldTable* objectFields = nullptr;
    std::vector<std::string> files;          // that are being read, each for the one before it
    // Names stay in here after their file is finished, unlike in the list above.
    std::set<std::string> included;
    // Objects without frames, each with its motion. Their end is known once all labels are read.
    std::vector<std::pair<Shared<VxObjectParameterBase>, Shared<VxMotionParameter>>> lasting;   // all of the motion
    std::map<std::string, int> partCounts;   // of finished motions
};

void AssetReader::Problem(int line, const std::string& text)
{
    constexpr size_t ENOUGH = 10'000;   // a damaged file may be wrong in every line
    // Tested before adding, so the text may grow past the limit by one last problem.
    if (problems.size() > ENOUGH)
        return;
    std::string file = files.empty() ? "" : " of " + files.back();
    problems += "\n  " + (line ? "line " + std::to_string(line) + file + ": " : std::string()) + text;
}

// The first match counts. A missing key and an empty value both give an empty string, so callers
// can't tell them apart.
std::string AssetReader::ValueIn(const Line& line, const std::string& key) const
{
    for (const std::string& word : line.words)
        if (word.starts_with(key + "="))
            return word.substr(key.size() + 1);
    return "";
}

// Writes each NAME=VALUE word into the record and goes on after a problem, so that one pass
// reports them all. The record comes without its type, so the caller must pass the table that fits
// it.
void AssetReader::SetFields(const Line& line, size_t firstWord, const FieldTable& fields, void* record,
                            const std::vector<std::string>& others)
{
    for (size_t i = firstWord; i < line.words.size(); i++) {
        const std::string& word = line.words[i];
        size_t equals = word.find('=');
        std::string key = word.substr(0, equals);
        // These keys are read by the caller in its own way, such as the frames of an object.
        if (std::ranges::find(others, key) != others.end())
            continue;
        const FieldTable::Field* field = fields.Find(key);
        field = field ? field : fields.FindKey(key);
        if (equals == word.npos)
            Problem(line.number, "'" + word + "' should read name=value");
        else if (!field)
            Problem(line.number, "there is no value '" + key + "' here");
        else if (auto problem = SetFromText(*field->type, field->In(record), word.substr(equals + 1)); !problem.empty())
            Problem(line.number, key + ": " + problem);
    }
}

// Returns false just when there are no frames at all. Wrong ones are reported here and still
// return true, or the caller would complain a second time that they are missing.
bool AssetReader::ReadFrames(const Line& line, Vector2& timeRange)
{
    std::string text = ValueIn(line, "frames");
    if (text.empty())
        return false;
    Vector2 frames;
    std::string problem = SetFromText(*TypeOf<Vector2>(), &frames, text);
    // Written as a negation so that a value that is no number fails too. With "0,30" the last
    // frame shown is 29, and at 30 frames per second the range is 0 to 1 second.
    if (problem.empty() && !(frames.x >= 0 && frames.y > frames.x && frames.y <= MOST_FRAMES))
        problem = "'" + text + "' should be the first frame, and the one after the last";
    if (!problem.empty())
        Problem(line.number, "frames: " + problem);
    timeRange = {Seconds(frames.x), Seconds(frames.y)};
    return true;
}

void AssetReader::Read(const std::string& text)
{
    // Local, so that an included file may be indented in its own way.
    int motionIndent = 0, objectIndent = 0;
    for (const Line& line : ReadLines(text, [this](int number, const std::string& problem) { Problem(number, problem); })) {
        if (line.indent == 0) {
            // Cleared before ReadTop, which opens a motion again if the line names one.
            object = nullptr;
            motion = nullptr;
            motionIndent = 0;
            ReadTop(line);
        } else if (!motion) {
            Problem(line.number, "'" + line.words[0] + "' belongs below a motion");
        } else if (motionIndent == 0 || line.indent <= motionIndent) {
            // The first line below a motion sets the depth of its parts. Later ones at this depth
            // or less start a new part, and the lines below it may choose their own depth again.
            motionIndent = line.indent;
            objectIndent = 0;
            ReadInMotion(line);
        } else if (!object || (objectIndent && line.indent != objectIndent)) {
            // Either nothing is open that could take the line, as below a label, or its depth
            // differs from that of the first line below the same object.
            Problem(line.number, "'" + line.words[0] + "' is indented too far");
        } else {
            objectIndent = line.indent;
            ReadInObject(line);
        }
    }
}

void AssetReader::Include(const Line& line)
{
    std::string name = ValueIn(line, "file");
    std::optional<std::string> text = Assets::ReadContent("motions/" + name + ".motion");
    // A name still in the list means that the file includes itself, perhaps through others. This
    // has to be asked first: such a file is also in the set below and would be passed over without
    // a word.
    if (!text || std::ranges::find(files, name) != files.end())
        return Problem(line.number, "there is no other file 'motions/" + name + ".motion'");
    // Two files may both include a third. Reading it twice would report all its motions as
    // duplicates.
    if (!included.insert(name).second)
        return;   // all that is in it is there
    // Must be on the list while its lines are read, so that problems name the right file and
    // circles are noticed.
    files.push_back(name);
    Read(*text);
    files.pop_back();
}

void AssetReader::ReadTop(const Line& line)
{
    const std::string& kind = line.words[0];
    if (kind == "asset") {
        SetFields(line, 1, FieldsOf<VxRootParameter>(), &root);
        // The negation also catches values that are no numbers.
        if (!(root.baseFrameRate > 0 && root.baseScreenSize.x > 0 && root.baseScreenSize.y > 0 && root.baseCameraSize > 0)) {
            Problem(line.number, "the frame rate, the screen's size and the camera's size must be above 0");
            // Reading goes on to find further problems, and Seconds divides by this rate.
            root.baseFrameRate = 30;
        }
    } else if (kind == "include") {
        Include(line);
    } else if (kind == "textures") {
        ReadTextures(line);
    } else if (kind == "shape" && line.words.size() > 1) {
        VxCustomMeshInfoParameter shape;
        shape.textureName = line.words[1];
        SetFields(line, 2, FieldsOf<VxCustomMeshInfoParameter>(), &shape);
        asset.meshParameter->customMeshInfoParameterList.Add(shape);
    } else if (kind == "motion" && line.words.size() == 2) {
        motion = MakeShared<VxMotionParameter>();
        motion->id = motion->name = line.words[1];
        // Asked before the motion joins the list, where it would find itself. A second one of the
        // same name is still added, so that its lines are checked as well.
        if (HasMotion(motion->id))
            Problem(line.number, "there is another motion '" + motion->id + "'");
        root.motionParameterGroup.motionParameterList.Add(motion);
    } else {
        Problem(line.number, "'" + kind + "' should be asset, include, textures, shape NAME or motion NAME");
    }
}

void AssetReader::ReadTextures(const Line& line)
{
    std::string atlasName = ValueIn(line, "atlas"), pictureName = ValueIn(line, "picture"), alphaName = ValueIn(line, "alpha");
    auto& sets = asset.meshParameter->meshParameterGroupList;
    auto load = [&](const std::string& name) {
        Ref<Texture> texture = Assets::Load<Texture>(name);
        if (!texture)
            Problem(line.number, "there is no picture '" + name + "': draw content/pictures/" + name + ".svg");
        return texture;
    };
    // If a line names both an atlas and a picture, the atlas counts and the picture and its alpha
    // are ignored.
    if (!atlasName.empty()) {
        if (Ref<Atlas> atlas = Assets::Load<Atlas>(atlasName))
            sets.push_back(std::make_unique<VxMeshInfoParameterGroup>(atlasName, *atlas));
        else
            Problem(line.number, "there is no atlas '" + atlasName + "': draw content/pictures/" + atlasName + "/*.svg");
    } else if (pictureName.empty()) {
        Problem(line.number, "textures need atlas=NAME or picture=NAME");
    } else if (Ref<Texture> picture = load(pictureName)) {
        sets.push_back(std::make_unique<VxMeshInfoParameterGroup>(pictureName, *picture));
        if (!alphaName.empty())
            sets.back()->SetTextureSetAlpha(load(alphaName));
    }
}

void AssetReader::ReadInMotion(const Line& line)
{
    const std::string& kind = line.words[0];
    // Without this, lines below a label or a refused line would end up in the object before it.
    object = nullptr;
    // A first word with an equals sign means that the name was forgotten, as in "plane
    // textures=white".
    if (line.words.size() < 2 || line.words[1].find('=') != std::string::npos)
        Problem(line.number, "'" + kind + "' needs a name");
    else if (kind == "label")
        ReadLabel(line);
    else if (kind == "object")
        ReadObject(line, MakeShared<VxObjectParameter>(), FieldsOf<VxObjectParameter>());
    else if (kind == "plane")
        ReadObject(line, MakeShared<VxPlaneParameter>(), FieldsOf<VxPlaneParameter>());
    else if (kind == "text")
        ReadObject(line, MakeShared<VxTextParameter>(), FieldsOf<VxTextParameter>());
    else
        Problem(line.number, "'" + kind + "' should be label, object, plane or text");
}

void AssetReader::ReadLabel(const Line& line)
{
    VxLabelParameter label;
    label.name = line.words[1];
    // Not looked up yet, because the label that follows may stand further down. No next label
    // leaves it empty.
    label.nextLabel = ValueIn(line, "next");
    if (!ReadFrames(line, label.timeRange))
        Problem(line.number, "the label '" + label.name + "' needs frames=FIRST,END");
    for (const VxLabelParameter& other : motion->labelParamList)
        if (other.name == label.name) {
            Problem(line.number, "there is another label '" + label.name + "'");
            break;
        }
    motion->labelParamList.Add(label);
}

void AssetReader::ReadObject(const Line& line, Shared<VxObjectParameterBase> newObject, const FieldTable& fields)
{
    object = newObject;
    objectFields = &fields;
    object->objectName = line.words[1];
    SetFields(line, 2, fields, object.Get(), {"frames"});
    // The labels of the motion may come later, so Check works out how long such an object lasts.
    if (!ReadFrames(line, object->timeRange))
        lasting.emplace_back(object, motion);
    // Names need to differ only among parts with the same prefix, because the prefix is part of
    // the object's name in the scene: a plane and an object may both be called "a".
    for (const auto& other : motion->objectParamList)
        if (other->objectName == object->objectName && !std::strcmp(other->Prefix(), object->Prefix())) {
            Problem(line.number, "there is another one with the name '" + object->objectName + "' in this motion");
            break;
        }
    // The list thus runs against the file: "back" and then "front" are kept as "front", "back".
    motion->objectParamList.Insert(0, object);   // what lies in front comes first
}

void AssetReader::ReadInObject(const Line& line)
{
    const std::string& kind = line.words[0];
    // An object's values may go on below it. They are written with the table that was chosen when
    // it was opened.
    if (kind.find('=') != kind.npos) {
        SetFields(line, 0, *objectFields, object.Get());
    } else if (kind == "touch") {
        // Every touch line adds one more area. The reference below holds until the list grows
        // again, so it is used up within this line.
        object->collisionParamList.Add({});
        VxCollisionParameter& touch = object->collisionParamList.Last();
        if (line.words.size() > 1 && SetFromText(*TypeOf<VxCollisionTypes>(), &touch.collisionType, line.words[1]) != "")
            Problem(line.number, "'" + line.words[1] + "' should be Square, Circle, Square2D or Circle2D");
        SetFields(line, 2, FieldsOf<VxCollisionParameter>(), &touch);
    } else if (kind == "ui") {
        if (line.words.size() < 2 || SetFromText(*TypeOf<VxUITypes>(), &object->uiParameter.uiType, line.words[1]) != "")
            Problem(line.number, "ui needs the kind of widget, such as Button");
        // The values stay text here, so a misspelt name is not noticed while reading.
        for (size_t i = 2; i < line.words.size(); i++)
            object->uiParameter.parameterTable.Set(line.words[i].substr(0, line.words[i].find('=')),
                                                   line.words[i].substr(line.words[i].find('=') + 1));
    } else if (kind == "flag") {
        for (size_t i = 1; i < line.words.size(); i++) {
            int number = 0;
            size_t equals = line.words[i].find('=');
            // For "7=open" the text "open" is kept under 7. The number is checked because the
            // table is sorted by numbers, not names.
            if (equals == std::string::npos || SetFromText(*TypeOf<int>(), &number, line.words[i].substr(0, equals)) != "")
                Problem(line.number, "'" + line.words[i] + "' should read NUMBER=TEXT");
            else
                object->flagTable.Set(number, line.words[i].substr(equals + 1));
        }
    } else {
        ReadKeys(line);
    }
}

List<AssetReader::Channel> AssetReader::Channels()
{
    VxObjectParameterBase& o = *object;
    // A single number means z for rotate, and both x and y for scale and blur. Elsewhere it means
    // the first part.
    List<Channel> channels = {{"position", o.positionKeys.parts, 3},
                              {"positionOffset", o.positionOffsetKeys.parts, 3},
                              {"rotate", o.rotateKeys.parts, 3, 2},
                              {"scale", o.scaleKeys.parts, 3, 0, 2},
                              {"shear", o.shearKeys.parts, 2},
                              {"color", o.colorKeys.parts, 4},
                              {"alpha", &o.colorKeys.parts[3], 1},
                              {"colorOffset", o.colorOffsetKeys.parts, 4},
                              {"blur", o.blurKeys.parts, 2, 0, 2}};
    if (auto plane = object.As<VxPlaneParameter>())
        channels.Add({"texture", &plane->textureKeyParam, 1});
    return channels;
}

void AssetReader::ReadKeys(const Line& line)
{
    static constexpr std::string_view PARTS = "xyz", COLORS = "rgba";
    std::string name = line.words[0];
    size_t dot = name.find('.');
    for (const Channel& channel : Channels()) {
        if (name.substr(0, dot) != channel.name)
            continue;
        int onlyPart = -1;
        if (dot != name.npos) {
            std::string_view parts = channel.count == 4 ? COLORS : PARTS;
            // Exactly one letter must follow the dot. "position.x" gives part 0, while "shear.z"
            // is found as 2 and refused, since shear has two parts.
            size_t found = name.size() == dot + 2 ? parts.find(name[dot + 1]) : parts.npos;
            if (found == parts.npos || static_cast<int>(found) >= channel.count)
                return Problem(line.number, "'" + name + "' names no part of its property");
            onlyPart = static_cast<int>(found);
        }
        // A bad key doesn't stop the line, so that each one is reported.
        for (size_t i = 1; i < line.words.size(); i++)
            if (!ReadKey(line, line.words[i], channel, onlyPart))
                Problem(line.number, "'" + line.words[i] + "' should read FRAME:VALUE, after the keys before it");
        return;
    }
    Problem(line.number, "'" + name + "' is no property with keys");
}

// "12:0,20~outBack"
bool AssetReader::ReadKey(const Line& line, const std::string& word, const Channel& channel, int onlyPart)
{
    // The example above gives frame 12, the values 0 and 20, and a curve that leads here from the
    // key before. False means that the word is malformed, which ReadKeys reports. Problems with a
    // message of their own return true, so that they aren't told twice.
    size_t colon = word.find(':'), tilde = word.find('~');
    float frame = 0;
    // The negated comparison refuses a frame that is no number as well.
    if (colon == word.npos || SetFromText(*TypeOf<float>(), &frame, word.substr(0, colon)) != "" || !(frame >= 0) ||
        frame > MOST_FRAMES)
        return false;
    // In the example the colon is at 2 and the tilde at 7, which leaves the four characters
    // "0,20".
    std::string text = word.substr(colon + 1, tilde == word.npos ? word.npos : tilde - colon - 1);
    std::string easing = tilde == word.npos ? "linear" : word.substr(tilde + 1);
    if (!NamesOf(CustomEasing::eType()).ValueOf(easing)) {
        Problem(line.number, "'" + easing + "' is no way to get from key to key");
        return true;
    }
    List<float> values;
    Color color;
    if (text.starts_with('#') && channel.count == 4 && SetFromText(*TypeOf<Color>(), &color, text).empty()) {
        values = {color.r, color.g, color.b, color.a};
    } else if (std::string_view(channel.name) == "texture" && !text.empty() && !std::isdigit(text[0])) {
        // Keys hold numbers, so a name becomes its index in the plane's list. The textures must
        // therefore be set before the keys that name them. Planes alone have this channel, so the
        // cast finds one.
        int index = object.As<VxPlaneParameter>()->textureNameList.IndexOf(text);
        if (index < 0)
            Problem(line.number, "'" + text + "' is not among the plane's textures");
        values = {static_cast<float>(std::max(index, 0))};
    } else if (SetFromText(*TypeOf<List<float>>(), &values, text) != "" || values.IsEmpty() ||
               values.Count() > (onlyPart >= 0 ? 1 : channel.count)) {
        return false;
    }
    // "rotate 0:90" starts at part 2 and sets z alone. "position 0:1,2" starts at 0 and leaves z
    // without a key.
    int first = onlyPart >= 0 ? onlyPart : values.Count() == 1 && channel.count > 1 ? channel.single : 0;
    // For "scale 0:2" this makes 2 out of one value, and the loop uses that value for both x and
    // y.
    int count = onlyPart < 0 && values.Count() == 1 && channel.count > 1 ? channel.singleCount : values.Count();
    for (int i = 0; i < count; i++) {
        VxKeyParameter& keys = channel.parts[first + i];
        // Every part is compared with its own last key, so position.x may go on alone. The same
        // frame may come twice, just not an earlier one.
        if (!keys.keyList.IsEmpty() && keys.keyList.Last().x > Seconds(frame))
            return false;
        AddKey(keys, {Seconds(frame), values[std::min(i, values.Count() - 1)]}, easing);
    }
    return true;
}

// Motions know only straight lines, so that a curve becomes a key for each frame.
void AssetReader::AddKey(VxKeyParameter& keys, Vector2 key, const std::string& easing)
{
    // A first key has nothing to come from, so its easing has no effect.
    if (easing != "linear" && !keys.keyList.IsEmpty()) {
        Vector2 before = keys.keyList.Last();
        CustomEasing curve(ParseEnum(easing, CustomEasing::eType::linear), before.y, key.y, key.x - before.x);
        // Rounded, because seconds in floats may miss the whole number by a little. From frame 10
        // to 20 it is 10, and the loop adds the nine keys between them.
        int frames = static_cast<int>(std::lround((key.x - before.x) * root.baseFrameRate));
        // Each call moves the curve on by one frame, so it has to be called once for every key and
        // in order.
        for (int i = 1; i < frames; i++)
            keys.keyList.Add({before.x + Seconds(static_cast<float>(i)), curve.GetCurVal(Seconds(1))});
    }
    // The last key takes the value from the file, not what the curve arrives at.
    keys.keyList.Add(key);
}

void AssetReader::Check()
{
    auto& motions = root.motionParameterGroup.motionParameterList;
    root.rootMotionID = "root";
    if (!HasMotion("root"))
        Problem(0, "there is no motion 'root' in it");
    // Done after reading, so that motions may be named before they are written and in any file.
    for (const auto& each : motions)
        CheckMotion(*each);
    // An object without frames lasts to the latest end among its motion's labels. With labels 0,30
    // and 30,60 that is second 2 at 30 frames per second.
    for (const auto& [each, owner] : lasting)
        for (const VxLabelParameter& label : owner->labelParamList)
            each->timeRange.y = std::max(each->timeRange.y, label.timeRange.y);
    // What follows relies on every name being found: the root motion is used below without asking
    // whether it is there.
    if (!problems.empty())
        throw VxAssetError("the motion '" + asset.name + "' can't be used:" + problems);

    root.Initialize();
    std::set<std::string> above;
    int parts = CountParts(*root.motionParameterGroup.GetMotionParameter(root.rootMotionID), above);
    if (parts > MOST_PARTS)
        Problem(0, "it has more than " + std::to_string(MOST_PARTS) + " parts");
    // Asked again, because circles and too many parts come to light just now.
    if (!problems.empty())
        throw VxAssetError("the motion '" + asset.name + "' can't be used:" + problems);
}

bool AssetReader::HasMotion(const std::string& id) const
{
    for (const auto& each : root.motionParameterGroup.motionParameterList)
        if (each->id == id)
            return true;
    return false;
}

void AssetReader::CheckMotion(const VxMotionParameter& each)
{
    if (each.labelParamList.IsEmpty())
        Problem(0, "the motion '" + each.id + "' has no label");
    auto hasLabel = [&](const std::string& name) {
        for (const VxLabelParameter& label : each.labelParamList)
            if (label.name == name)
                return true;
        // An empty name is fine, as nothing needs to follow a label.
        return name.empty();
    };
    for (const VxLabelParameter& label : each.labelParamList)
        if (!hasLabel(label.nextLabel))
            Problem(0, "the motion '" + each.id + "' has no label '" + label.nextLabel + "', which should follow '" +
                           label.name + "'");
    for (const auto& part : each.objectParamList) {
        // An object need not carry a motion, so an empty id is passed over.
        if (auto carrier = part.As<VxObjectParameter>(); carrier && !carrier->childMotionID.empty() && !HasMotion(carrier->childMotionID))
            Problem(0, "'" + part->objectName + "' carries the motion '" + carrier->childMotionID + "', which isn't there");
        if (auto plane = part.As<VxPlaneParameter>()) {
            if (plane->textureNameList.IsEmpty())
                Problem(0, "the plane '" + part->objectName + "' needs textures=NAME");
            // It is enough if one of the sets of textures has the picture, whatever their order.
            for (const std::string& texture : plane->textureNameList)
                if (std::ranges::none_of(asset.meshParameter->meshParameterGroupList,
                                         [&](const auto& set) { return set->Find(texture); }))
                    Problem(0, "the plane '" + part->objectName + "' shows '" + texture + "', which is in none of the textures");
        }
    }
}

// With those of the motions in it, each time that they are used. A motion can't be in itself.
int AssetReader::CountParts(const VxMotionParameter& each, std::set<std::string>& above)
{
    // Each motion is walked once, however often it is used. One that contains itself isn't in here
    // yet when it is met again, so the check below still sees it.
    if (auto known = partCounts.find(each.id); known != partCounts.end())
        return known->second;
    // Holds the motions on the way from the root down to this one. Meeting one of them again is a
    // circle, and returning here ends the recursion.
    if (!above.insert(each.id).second) {
        Problem(0, "the motion '" + each.id + "' is a part of itself");
        return 0;
    }
    int64_t count = 1;
    for (const auto& part : each.objectParamList) {
        auto carrier = part.As<VxObjectParameter>();
        const VxMotionParameter* child =
            carrier ? root.motionParameterGroup.GetMotionParameter(carrier->childMotionID) : nullptr;
        // One for the object and, if it carries a motion, all of that motion's parts.
        count += 1 + (child ? CountParts(*child, above) : 0);
    }
    above.erase(each.id);
    // Capped just above the limit, so that sums further up stay small and Check still sees that
    // there are too many.
    return partCounts[each.id] = static_cast<int>(std::min<int64_t>(count, MOST_PARTS + 1));
}

}

// The name is set before the reader runs, since error messages use it. If Check throws, no asset
// comes into being, so one that exists has passed all checks.
VxAsset::VxAsset(const std::string& name, const std::string& text) : name(name)
{
    AssetReader reader(*this);
    reader.Read(text);
    reader.Check();
}
