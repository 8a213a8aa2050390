/*
 * Builds trees of scene objects from indented text and keeps them as originals for copying.
 * Template::Load picks a downloaded or built-in text by name, and a parser made for that one text
 * goes through its lines, creating objects and components while it notes references and sizes.
 * Afterwards it resolves the references, hands out the sizes and binds fields that are still empty
 * to children of the same name. Problems are gathered on the way and thrown together at the end.
 * Where there is no text, a plain template can be laid out from the fields of a class.
 */
#include "engine/scene/Template.h"

#include "engine/base/Lines.h"
#include "engine/scene/Assets.h"
#include "engine/scene/World.h"

#include <charconv>
#include <cstring>
#include <map>

static std::vector<std::string> SplitAtCommas(const std::string& text)
{
    // There is always at least one piece: "a,,b" gives "a", "" and "b", and an empty text gives
    // one empty piece. Callers that want an empty list for an empty text must test for that first.
    std::vector<std::string> pieces;
    size_t start = 0;
    for (size_t comma; (comma = text.find(',', start)) != text.npos; start = comma + 1)
        pieces.push_back(text.substr(start, comma - start));
    pieces.push_back(text.substr(start));
    return pieces;
}

static constexpr float LARGEST_SIZE = 1'000'000;   // of an object, in units

// The whole text has to be the number: "12px", " 12" and "+12" fail. With "12px" the 12 has
// already been written to `number` by then, so callers mustn't use it after a failure.
template <class T>
static bool ParseNumber(const std::string& text, T& number)
{
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    // from_chars also reads "inf" and "nan", which would spread through every later calculation
    // with places and sizes.
    if constexpr (std::is_floating_point_v<T>)
        if (!std::isfinite(number))
            return false;
    return error == std::errc() && end == text.data() + text.size();
}

// "1,0.5,0" or, for colours, "#ff8000" and "#ff800080".
static bool ParseFloats(const std::string& text, float* values, int count)
{
    if (text.starts_with('#') && count == 4 && (text.size() == 7 || text.size() == 9)) {
        uint32_t code = 0;
        auto [end, error] = std::from_chars(text.data() + 1, text.data() + text.size(), code, 16);
        if (error != std::errc() || end != text.data() + text.size())
            return false;
        // Six digits get a full alpha: "#ff8000" becomes 0xFF8000FF. The loop then takes the bytes
        // from the top, which gives 1, 0.502, 0 and 1.
        code = text.size() == 7 ? code << 8 | 0xFF : code;
        for (int i = 0; i < 4; i++)
            values[i] = static_cast<float>(code >> (24 - 8 * i) & 0xFF) / 255;
        return true;
    }
    std::vector<std::string> pieces = SplitAtCommas(text);
    // Three floats may be given in part: "1,2" sets x and y and leaves z as the caller had it.
    // Other counts must match exactly.
    if (static_cast<int>(pieces.size()) > count || (static_cast<int>(pieces.size()) < count && count != 3))
        return false;
    for (size_t i = 0; i < pieces.size(); i++)
        if (!ParseNumber(pieces[i], values[i]))
            return false;
    return true;
}

// Answers with an empty string on success, otherwise with the problem in words. `place` must point
// to a value of exactly the type that `type` describes. After a failure it may be partly changed,
// as with a list whose second item is wrong.
std::string SetFromText(const ValueType& type, void* place, const std::string& text)
{
    auto fail = [&](const char* wanted) { return "'" + text + "' is no " + wanted; };
    switch (type.kind) {
    case ValueType::BOOL:
        if (text != "true" && text != "false")
            return fail("true or false");
        *static_cast<bool*>(place) = text == "true";
        return "";
    case ValueType::INTEGER:
    case ValueType::ENUM: {
        int64_t number = 0;
        // A type with names takes nothing but those names; a number is refused there even if a
        // member has that value.
        const int64_t* member = type.names ? type.names->ValueOf(text) : nullptr;
        if (type.names && !member)
            return fail("member of its enumeration");
        if (!member && !ParseNumber(text, number))
            return fail("whole number");
        number = member ? *member : number;
        // The bits left for the amount: a signed byte has 7, so -128 to 127 fit, and an unsigned
        // one has 8, so 0 to 255 fit. From 63 bits on the limit itself couldn't be held in an
        // int64_t, so the comparison is left out.
        int bits = type.size * 8 - type.isSigned;
        if (bits < 63 && (number >= int64_t(1) << bits || number < (type.isSigned ? -(int64_t(1) << bits) : 0)))
            return fail("number that fits");
        std::memcpy(place, &number, type.size);   // little-endian, as every machine this runs on
        return "";
    }
    case ValueType::FLOAT:
        return ParseNumber(text, *static_cast<float*>(place)) ? "" : fail("number");
    case ValueType::DOUBLE:
        return ParseNumber(text, *static_cast<double*>(place)) ? "" : fail("number");
    case ValueType::FLOATS:
        return ParseFloats(text, static_cast<float*>(place), type.size / 4) ? "" : fail("list of that many numbers");
    case ValueType::STRING:
        *static_cast<std::string*>(place) = text;
        return "";
    case ValueType::LIST: {
        // Without the test for empty text, SplitAtCommas would make a list with one empty item of
        // it.
        std::vector<std::string> pieces = text.empty() ? std::vector<std::string>() : SplitAtCommas(text);
        type.resize(place, static_cast<int>(pieces.size()));
        for (size_t i = 0; i < pieces.size(); i++)
            if (std::string problem = SetFromText(*type.item, type.at(place, i), pieces[i]); !problem.empty())
                return problem;
        return "";
    }
    // References in records end here too, since SetFields puts off only those of components.
    default:
        return "a value of this kind can't be written as text";
    }
}

namespace {

// Serves for one text only: the problems, references and sizes it gathers are never cleared.
class TemplateParser {
public:
    TemplateParser(const std::string& name) : name(name) {}

    Ref<SceneObject> Parse(const std::string& text);

private:
    struct Reference {
        const ValueType* type;
        // Points into the component itself, so the component must live until the reference is
        // resolved.
        void* place;
        std::string text;
        int line;
    };
    // Whose values deeper lines are: a component's, or a record's in one of its lists.
    struct Values {
        // Only a view, so the class or field name behind it must outlive the level.
        std::string_view owner;   // for messages
        // Null means that this level is an object's and not a component's or record's. Parse
        // chooses by it how to read the deeper lines.
        const FieldTable* fields = nullptr;
        void* place = nullptr;
        Component* component = nullptr;   // empty for a record
    };
    struct Level {
        int indent;
        Ref<SceneObject> object;
        Values values{};
    };

    void Problem(int line, const std::string& text);
    void ReadObject(const Line& line, Ref<SceneObject> parent);
    void SetObjectValue(const Line& line, SceneObject& object, const std::string& key, const std::string& value);
    void SetFields(const Line& line, const Values& values, size_t firstWord);
    Values AddRecord(const Line& line, const Values& values);
    void ResolveReference(const Reference& reference);
    void BindByName(SceneObject& object);
    void BindFields(const FieldTable& table, void* record, SceneObject& scope, SceneObject& own, const std::string& owner);
    bool BindField(const ValueType& type, void* place, const std::string& fieldName, SceneObject& scope, SceneObject& own);

    std::string name;
    // Stays empty as long as the template is usable; Parse throws if anything is in it at the end.
    std::string problems;
    std::vector<Line> lines;
    std::vector<Reference> references;
    std::vector<std::pair<Ref<SceneObject>, Vector2>> sizes;   // taken once all components are there
    // At first a holder for all top objects, later the object that Parse returns.
    Ref<SceneObject> root;
};

void TemplateParser::Problem(int line, const std::string& text)
{
    constexpr size_t ENOUGH = 10'000;   // a damaged file may be wrong in every line
    // Tested before adding, so the text may end somewhat above the limit, but never cuts a message
    // in two.
    if (problems.size() > ENOUGH)
        return;
    problems += "\n  " + (line ? "line " + std::to_string(line) + ": " : std::string()) + text;
}

Ref<SceneObject> TemplateParser::Parse(const std::string& text)
{
    lines = ReadLines(text, [this](int line, const std::string& problem) { Problem(line, problem); });
    // "scenes/Main" gives "Main". Without a slash, npos + 1 wraps to 0 and the whole name is
    // taken.
    root = SceneObject::Create(name.substr(name.find_last_of('/') + 1), World::Current().Originals());
    // No line is indented as little as -1, so the root's level is never popped and levels.back()
    // is always there.
    std::vector<Level> levels{{-1, root}};
    for (const Line& line : lines) {
        // Leaves the nearest line that is indented less, which is the one this line belongs to.
        // Lines of equal indent are siblings and drop each other.
        while (levels.back().indent >= line.indent)
            levels.pop_back();
        Level above = levels.back();
        const std::string& first = line.words[0];
        bool isValue = first.find('=') != first.npos;
        if (isValue && above.values.fields) {
            SetFields(line, above.values, 0);
        } else if (isValue) {
            Problem(line.number, "'" + first + "' belongs below a component's name, or is indented too far");
        } else if (above.values.fields) {
            // Below a component or record a bare word is always a record. Child objects must
            // therefore stand at the indent of the component's line, not deeper.
            levels.push_back({line.indent, above.object, AddRecord(line, above.values)});
        } else if (first[0] == '.') {
            const ClassInfo* info = Classes::Find(first.substr(1));
            if (!info) {
                Problem(line.number, "no class is registered as '" + first.substr(1) + "'");
                // This level has no fields, so value lines below the unknown class are reported as
                // well, and reading goes on to find further problems.
                levels.push_back({line.indent, above.object});
                continue;
            }
            Component* component = nullptr;   // one that a nested template brought is changed, not added again
            for (Component* present : above.object->Components())
                if (&present->Class() == info)
                    component = present;
            if (!component)
                component = above.object->AddComponent(*info);
            Values values{component->ClassName(), &component->Class().Fields(), component, component};
            SetFields(line, values, 1);
            levels.push_back({line.indent, above.object, values});
        } else {
            ReadObject(line, above.object);
            // ReadObject has given the object this name below this parent, so Find leads back to
            // it.
            levels.push_back({line.indent, above.object->Find(first)});
        }
    }
    // Only now do all objects and components exist; a reference may name one that stands further
    // down in the text.
    for (const Reference& reference : references)
        ResolveReference(reference);
    // An object's size stands on its own line, before the lines of the components that take it.
    for (const auto& [object, size] : sizes)
        for (Component* component : object->Components())
            component->TakeSize(size);

    // A screen is its single top object; a scene is several.
    Ref<SceneObject> result = root;
    bool isScene = name.starts_with("scenes/");
    if (!isScene && root->ChildCount() == 1 && root->Components().empty()) {
        result = root->Child(0);
        // The object has to leave the holder first, because destroying the holder takes its
        // children along. Without worldPositionStays it keeps the local place that the text gave
        // it.
        result->SetParent(World::Current().Originals(), false);
        root->Destroy();
    } else if (!isScene && root->ChildCount() != 0 && root->Components().empty()) {
        Problem(0, "a template has one top object; this one has " + std::to_string(root->ChildCount()));
    }
    root = result;
    // Comes after the references of the text, so that binding by name fills only what they left
    // empty.
    BindByName(*root);
    if (!problems.empty()) {
        // Otherwise the half-built tree would stay among the originals.
        root->Destroy();
        throw TemplateError("the template '" + name + "' can't be used:" + problems);
    }
    return root;
}

void TemplateParser::ReadObject(const Line& line, Ref<SceneObject> parent)
{
    // A child of that name may be there already, from a nested template or an earlier line. It is
    // then changed instead of made anew, and a "template=" on the line loads nothing.
    Ref<SceneObject> object = parent->Find(line.words[0]);
    // The template is looked for before any value is set, since the values are meant for its copy,
    // wherever on the line they stand.
    for (size_t i = 1; i < line.words.size() && !object; i++)
        if (line.words[i].starts_with("template=")) {
            std::string nested = line.words[i].substr(9);
            if (Ref<SceneObject> original = Template::Load(nested))
                object = SceneObject::Instantiate(*original, parent);
            else
                Problem(line.number, "there is no template '" + nested + "'");
        }
    if (!object)
        object = SceneObject::Create(line.words[0], parent);
    // A copy comes with "(Clone)" after its original's name, and later lookups need the name from
    // the text.
    object->name = line.words[0];
    for (size_t i = 1; i < line.words.size(); i++) {
        const std::string& word = line.words[i];
        size_t equals = word.find('=');
        if (equals == word.npos)
            Problem(line.number, "'" + word + "' should read name=value");
        else
            SetObjectValue(line, *object, word.substr(0, equals), word.substr(equals + 1));
    }
}

void TemplateParser::SetObjectValue(const Line& line, SceneObject& object, const std::string& key, const std::string& value)
{
    std::string problem;
    if (key == "position") {
        // Starts from the present place, so "position=10,20" keeps the z of a nested template's
        // object.
        Vector3 position = object.LocalPosition();
        problem = SetFromText(*TypeOf<Vector3>(), &position, value);
        object.SetLocalPosition(position);
    } else if (key == "scale") {
        Vector3 scale{1, 1, 1};
        problem = SetFromText(*TypeOf<Vector3>(), &scale, value);
        // A single number scales the plane evenly: "scale=2" gives 2, 2, 1.
        if (value.find(',') == value.npos)
            scale.y = scale.x;
        object.SetLocalScale(scale);
    } else if (key == "rotation") {
        float degrees = 0;
        problem = SetFromText(*TypeOf<float>(), &degrees, value);
        object.SetLocalRotation(Quaternion::Euler({0, 0, degrees}));
    } else if (key == "active") {
        bool active = true;
        problem = SetFromText(*TypeOf<bool>(), &active, value);
        object.SetActive(active);
    } else if (key == "size") {
        sizes.emplace_back(&object, Vector2());
        Vector2& size = sizes.back().second;
        problem = SetFromText(*TypeOf<Vector2>(), &size, value);
        if (problem.empty() && std::max(std::abs(size.x), std::abs(size.y)) > LARGEST_SIZE)
            problem = "no object is as large as " + value;
        if (!problem.empty())
            size = {};
    } else if (key == "survives") {
        problem = value == "true" ? "" : "'" + value + "' is not true";
        object.SurviveSceneLoads();
    } else if (key == "layer") {
        problem = SetFromText(*TypeOf<int>(), &object.layer, value);
        // Passes the layer on to children that are there already, such as those of a nested
        // template.
        object.ChangeChildObjectLayer(object.layer);
    } else if (key != "template") {
        // "template" passes without effect here because ReadObject has dealt with it.
        problem = "objects have no value '" + key + "'; is a component's name missing above it?";
    }
    if (!problem.empty())
        Problem(line.number, problem);
}

static bool IsReference(const ValueType& type)
{
    return type.kind == ValueType::REFERENCE || (type.kind == ValueType::LIST && IsReference(*type.item));
}

// A line that begins with a list's name adds a record to it; one with a record's name fills that.
TemplateParser::Values TemplateParser::AddRecord(const Line& line, const Values& values)
{
    const FieldTable::Field* field = values.fields->Find(line.words[0]);
    bool isList = field && field->type->kind == ValueType::LIST;
    // For a list the type of its items, for a single record its own, and null for an unknown name.
    const ValueType* type = isList ? field->type->item : field ? field->type : nullptr;
    if (!type || type->kind != ValueType::RECORD) {
        Problem(line.number, std::string(values.owner) + " has no list of records '" + line.words[0] + "'");
        return {};
    }
    void* place = field->In(values.place);
    if (isList) {
        int count = field->type->count(place);
        // With two records present the list grows to three and the new one is at index 2. Growing
        // may move the earlier records, but no level still points to them: a sibling's line has
        // popped theirs.
        field->type->resize(place, count + 1);
        place = field->type->at(place, count);
    }
    Values record{field->name, &type->fields(), place};
    SetFields(line, record, 1);
    return record;
}

void TemplateParser::SetFields(const Line& line, const Values& values, size_t firstWord)
{
    for (size_t i = firstWord; i < line.words.size(); i++) {
        const std::string& word = line.words[i];
        // Only the first '=' divides, so "text=a=b" sets the field to "a=b".
        size_t equals = word.find('=');
        std::string key = word.substr(0, equals);
        const FieldTable::Field* field = values.fields->Find(key);
        if (equals == word.npos) {
            Problem(line.number, "'" + word + "' should read name=value");
        } else if (key == "enabled" && values.component) {
            bool enabled = true;
            if (auto problem = SetFromText(*TypeOf<bool>(), &enabled, word.substr(equals + 1)); !problem.empty())
                Problem(line.number, key + ": " + problem);
            values.component->SetEnabled(enabled);
        } else if (!field) {
            Problem(line.number, std::string(values.owner) + " has no field '" + key + "'");
        } else if (IsReference(*field->type) && values.component) {
            // Put off until all objects exist. A component's fields stay where they are, so the
            // place can be kept.
            references.push_back({field->type, field->In(values.place), word.substr(equals + 1), line.number});
        } else if (auto problem = SetFromText(*field->type, field->In(values.place), word.substr(equals + 1));
                   !problem.empty()) {
            Problem(line.number, key + ": " + problem);
        }
    }
}

// The object itself is tried before its components, and the first that the field accepts is taken.
static bool PointAt(const ValueType& type, void* place, SceneObject& object)
{
    if (type.point(place, &object))
        return true;
    for (Component* component : object.Components())
        if (type.point(place, component))
            return true;
    return false;
}

void TemplateParser::ResolveReference(const Reference& reference)
{
    const ValueType& type = *reference.type;
    if (type.kind == ValueType::LIST) {
        std::vector<std::string> pieces = SplitAtCommas(reference.text);
        type.resize(reference.place, static_cast<int>(pieces.size()));
        for (size_t i = 0; i < pieces.size(); i++)
            ResolveReference({type.item, type.at(reference.place, i), pieces[i], reference.line});
        return;
    }
    // For such a class the text names an asset, and objects of the template aren't searched.
    if (Assets::HasLoader(*type.targetClass())) {
        Object* asset = Assets::Load(*type.targetClass(), reference.text);
        if (!asset || !type.point(reference.place, asset))
            Problem(reference.line, "there is no picture, font or other asset '" + reference.text + "'");
        return;
    }
    size_t slash = reference.text.find('/');
    std::string first = reference.text.substr(0, slash);
    // "Header/Title" looks for "Header" at any depth and then follows "Title" from there as a path
    // of direct children. Of several objects with the first name, the first in depth counts.
    Ref<SceneObject> object = root->FindDescendant(first);   // the top object bears the file's name, as does `root`
    if (!object && root->name == first)
        object = root;
    if (object && slash != reference.text.npos)
        object = object->Find(reference.text.substr(slash + 1));
    if (!object)
        Problem(reference.line, "there is no object '" + reference.text + "' in this template");
    else if (!PointAt(type, reference.place, *object))
        Problem(reference.line, "the object '" + reference.text + "' has no component of the class that the field holds");
}

void TemplateParser::BindByName(SceneObject& object)
{
    // A component's fields look for children below its own object, so equal names in other
    // branches don't get in the way.
    for (Component* component : object.Components())
        BindFields(component->Class().Fields(), component, object, object, component->ClassName());
    for (int i = 0; i < object.ChildCount(); i++)
        BindByName(*object.Child(i));
}

void TemplateParser::BindFields(const FieldTable& table, void* record, SceneObject& scope, SceneObject& own,
                                const std::string& owner)
{
    // A required field that stays empty makes the whole template unusable, while an optional one
    // is left as it is.
    for (const FieldTable::Field& field : table.fields)
        if (!BindField(*field.type, field.In(record), field.name, scope, own) && !field.isOptional)
            Problem(0, "'" + own.name + "' has no child for the field '" + field.name + "' of " + owner +
                           "; add one or mark the field Optional");
}

bool TemplateParser::BindField(const ValueType& type, void* place, const std::string& fieldName, SceneObject& scope,
                               SceneObject& own)
{
    Ref<SceneObject> child = scope.FindDescendant(fieldName);
    switch (type.kind) {
    case ValueType::REFERENCE: {
        // What the text or a nested template has set stays. An asset that isn't set is no fault of
        // the children, so it counts as done.
        if (type.target(place) || Assets::HasLoader(*type.targetClass()))
            return true;
        if (child && PointAt(type, place, *child))
            return true;
        for (Component* component : own.Components())   // its own collider, say
            if (type.point(place, component))
                return true;
        return false;
    }
    case ValueType::LIST:
        // Only an empty list is filled, from numbered names: for "Items" the children Items0,
        // Items1 and so on up to the first gap. With Items0, Items1 and Items3 there are two
        // items. Finding none is no problem.
        if (type.count(place) == 0 && (IsReference(type) || type.item->kind == ValueType::RECORD))
            for (int i = 0; scope.FindDescendant(fieldName + std::to_string(i)); i++) {
                type.resize(place, i + 1);
                if (!BindField(*type.item, type.at(place, i), fieldName + std::to_string(i), scope, own))
                    return false;
            }
        return true;
    case ValueType::RECORD:
        // A child with the record's name narrows the search to its descendants, so each record
        // Items0, Items1 can have its own "Title". `own` stays the component's object. Missing
        // fields are reported inside, hence the true that follows.
        BindFields(type.fields(), place, child ? *child : scope, own, fieldName);
        return true;
    default:
        return true;
    }
}

// Kept apart by origin, so that a downloaded template never takes the place of the program's own
// with the same name.
std::map<std::string, Ref<SceneObject>> loadedTemplates;        // the program's own
std::map<std::string, Ref<SceneObject>> downloadedTemplates;

std::string PlaceOfTemplate(const std::string& name) { return "templates/" + name + ".template"; }

}

// Gives the shared original, not a copy; whoever wants one of his own instantiates it, as
// ReadObject does. Null means that there is no such text, while a faulty text throws.
Ref<SceneObject> Template::Load(const std::string& name)
{
    bool isDownloaded = Assets::IsDownloaded(PlaceOfTemplate(name));
    // Parsing may load nested templates and add to these maps; references into a std::map stay
    // valid then.
    Ref<SceneObject>& loaded = (isDownloaded ? downloadedTemplates : loadedTemplates)[name];
    // After the original is destroyed its Ref is empty, so the text is read again.
    if (loaded)
        return loaded;
    // Has to live until the end of the function, because parsing loads assets too.
    Assets::UseDownloads use(isDownloaded);
    std::optional<std::string> text = Assets::ReadContent(PlaceOfTemplate(name));
    return text ? loaded = Parse(name, *text) : nullptr;
}

void Template::UnloadDownload(const std::string& name)
{
    auto found = downloadedTemplates.find(name);
    // The entry stays, but its Ref finds nothing any more and the next Load parses anew. Copies
    // made earlier are objects of their own and remain.
    if (found != downloadedTemplates.end() && found->second)
        found->second->Destroy();
}

// Goes past the maps: each call builds another tree.
Ref<SceneObject> Template::Parse(const std::string& name, const std::string& text) { return TemplateParser(name).Parse(text); }

static Ref<SceneObject> MakePlainTemplate(const std::string& name, const ClassInfo& info)
{
    // The result is stored with the program's own templates, so it is made without downloads.
    Assets::UseDownloads use(false);
    Ref<SceneObject> top = SceneObject::Create(name, World::Current().Originals());
    top->AddComponent(info)->MakePlain(name);
    return top;
}

// Only a missing text leads to the plain template; the error of a faulty one passes through to the
// caller. The plain one is stored under the name, so later calls to Load find it.
Ref<SceneObject> Template::LoadOrMakePlain(const std::string& name, const ClassInfo& info)
{
    if (Ref<SceneObject> written = Load(name))
        return written;
    return loadedTemplates[name] = MakePlainTemplate(name, info);
}

// Gives each field that refers to a component a child of its own, in rows from the upper left.
Vector2 Component::MakePlain(const std::string&)
{
    constexpr float ROW_WIDTH = 1100, GAP = 12;
    // `place` is the upper left corner of the next child, with y going down into the negative;
    // `used` is the extent of all rows so far.
    Vector2 place{0, 0}, used;
    float rowHeight = 0;
    std::vector<std::pair<Ref<SceneObject>, Vector2>> placed;
    auto add = [&](const ValueType& type, void* field, const std::string& fieldName) {
        const ClassInfo* wanted = Classes::Find(*type.targetClass());
        if (!wanted || type.target(field))
            return;
        Ref<SceneObject> child = SceneObject::Create(fieldName, sceneObject);
        Component* component = child->AddComponent(*wanted);
        // The child lays out its own fields first, since its size decides where it fits.
        Vector2 size = component->MakePlain(fieldName);
        type.point(field, component);
        // A child wider than a row stays where it is if it is the first there; otherwise an empty
        // row would come above it. For example, widths of 500, 500 and 300 put the third on a new
        // row, as 1024 + 300 is above 1100.
        if (place.x > 0 && place.x + size.x > ROW_WIDTH) {
            place = {0, place.y - rowHeight - GAP};
            rowHeight = 0;
        }
        // Children are placed by their centre: one of 500 by 100 at the corner 0, 0 gets 250, -50.
        placed.emplace_back(child, place + Vector2{size.x / 2, -size.y / 2});
        place.x += size.x + GAP;
        rowHeight = std::max(rowHeight, size.y);
        // The gap after the last child of a row doesn't count. With a row 100 high and a second
        // one 50 high the height is 50 + 112 = 162.
        used = {std::max(used.x, place.x - GAP), rowHeight - place.y};
    };
    for (const FieldTable::Field& field : Class().Fields().fields) {
        constexpr int PLAIN_LIST_LENGTH = 3;
        void* value = field.In(this);
        if (field.type->kind == ValueType::REFERENCE) {
            add(*field.type, value, field.name);
        } else if (field.type->kind == ValueType::LIST && field.type->item->kind == ValueType::REFERENCE) {
            // The items are named Items0 to Items2 for a field "Items", the same pattern that
            // BindField looks for.
            field.type->resize(value, PLAIN_LIST_LENGTH);
            for (int i = 0; i < PLAIN_LIST_LENGTH; i++)
                add(*field.type->item, field.type->at(value, i), field.name + std::to_string(i));
        }
    }
    // Only after the last child is the full extent known. With 1012 by 162 used, the centre 250,
    // -50 moves by -506, 81 to -256, 31.
    for (auto& [child, corner] : placed)   // the whole lies centred on its object
        child->SetLocalPosition(corner + Vector2{-used.x / 2, used.y / 2});
    return used;
}
