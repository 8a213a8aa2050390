// Makes the program's own movies: tools/movies FROM TO CACHE DRAWN, where FROM holds recipes, and DRAWN the pictures of
// the characters. What the cache holds isn't made again.
//
// A recipe lays pictures over each other and moves them by formulas:
//
//     movie width=1280 height=720 seconds=8 quality=25
//     paint sky                       FROM/sky.svg or DRAWN/sky.svg; "light" adds its colours to what lies below
//     light spark count=100           a hundred of them
//         phase = fract(time + random(1))
//         x = mix(-640, 640, random(2))
//         alpha = wave(phase / 2)
//
// One recipe can make several movies: each line "for NAME word=text ..." makes one, in which $word stands for the text.
//
// x and y count from the centre, y upwards; scale, turn (degrees), alpha, red, green and blue change the picture; any
// other name is a value for the lines that follow. time goes from 0 to 1, i counts the copies.
#include "engine/movie/MovieWriter.h"
#include "tools/Files.h"

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <functional>
#include <iostream>
#include <map>
#include <sstream>
#include <thread>

namespace fs = std::filesystem;

// Counted up when the same recipes would give other movies.
static constexpr int VERSION = 1;

// Read catches it like other exceptions and puts the movie's name and the line number in front;
// main prints the text and returns 1.
struct RecipeError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// The whole text has to be a number: strtof leaves `end` at the first character that it can't use,
// so "12px" stops at the p and is refused. Empty text needs its own test, because `end` then
// points to the closing zero as well.
static float Number(const std::string& text)
{
    char* end;
    float number = std::strtof(text.c_str(), &end);
    if (text.empty() || *end)
        throw RecipeError("'" + text + "' is no number");
    return number;
}

// The values that a layer's formulas read and write, by number. The first ones are known to everybody.
enum { TIME, INDEX, X, Y, SCALE, TURN, ALPHA, RED, GREEN, BLUE, OWN_VALUES };
static const std::map<std::string, int> KNOWN_VALUES = {
    {"time", TIME}, {"i", INDEX},     {"x", X},     {"y", Y},         {"scale", SCALE},
    {"turn", TURN}, {"alpha", ALPHA}, {"red", RED}, {"green", GREEN}, {"blue", BLUE},
};
using Values = std::vector<float>;
using Formula = std::function<float(const Values&)>;

// The same numbers for the same copy in every picture.
static float Random(float index, float number)
{
    // Both numbers are cut to whole ones first, so random(1.2) and random(1.9) give the same. Of
    // the hash the upper 24 bits are kept: a float holds that many exactly, so the result stays
    // below 1.
    uint32_t hash = static_cast<uint32_t>(index) * 0x9E3779B1u ^ static_cast<uint32_t>(number) * 0x85EBCA77u;
    for (int i = 0; i < 2; i++)
        hash = (hash ^ hash >> 15) * 0x2C1B3C6Du;
    return static_cast<float>(hash >> 8) / (1 << 24);
}

// From 0 at `from` to 1 at `to`, softly.
static float Ramp(float from, float to, float x)
{
    // ramp(2, 4, 2.5) is a quarter of the way, which the curve below turns into 0.0625 * 2.5 =
    // 0.156. With `from` above `to` both differences change their signs, and the ramp falls as x
    // grows.
    x = std::clamp((x - from) / (to - from), 0.0f, 1.0f);
    return x * x * (3 - 2 * x);
}

// Turns a formula's text into nested functions, once, so that drawing needn't look at text again.
// Sum calls Product, Product calls Factor, and Factor goes back to Sum for brackets and arguments;
// this nesting makes * and / bind tighter than + and -. Each of them takes what it understands
// from the front of `rest`.
class FormulaParser {
public:
    FormulaParser(const std::string& text, const std::map<std::string, int>& names) : rest(text), names(names) {}

    Formula Parse()
    {
        Formula formula = Sum();
        // Sum stops at the first thing that doesn't continue it. In "2 3" that is the 3, which
        // would otherwise be dropped without a word.
        if (Next())
            throw RecipeError("'" + std::string(rest) + "' is not understood");
        return formula;
    }

private:
    // Looks at the next letter without taking it, after dropping the spaces before it. The '\0' at
    // the end equals no letter that the parser asks for, so callers need no test of their own for
    // the end.
    char Next()
    {
        while (rest.starts_with(' '))
            rest.remove_prefix(1);
        return rest.empty() ? '\0' : rest[0];
    }
    bool Take(char letter)
    {
        if (Next() != letter)
            return false;
        rest.remove_prefix(1);
        return true;
    }

    // What has been read so far becomes the left side of the next step, so 10 - 4 - 3 is (10 - 4)
    // - 3 = 3. Each new function holds copies of both sides and depends on nothing in the parser.
    Formula Sum()
    {
        Formula left = Product();
        while (Next() == '+' || Next() == '-') {
            // The sign has to be taken before Product reads on, also a plus, whose Take is called
            // just for that.
            float sign = Take('-') ? -1 : (Take('+'), 1);
            left = [left, right = Product(), sign](const Values& v) { return left(v) + sign * right(v); };
        }
        return left;
    }
    Formula Product()
    {
        Formula left = Factor();
        while (true)
            if (Take('*'))
                left = [left, right = Factor()](const Values& v) { return left(v) * right(v); };
            else if (Take('/'))
                left = [left, right = Factor()](const Values& v) { return left(v) / right(v); };
            else
                return left;
    }
    Formula Factor()
    {
        // A minus belongs to the factor right after it, so 2 * -x works, and -a * b is (-a) * b.
        if (Take('-'))
            return [value = Factor()](const Values& v) { return -value(v); };
        if (Take('(')) {
            Formula inner = Sum();
            if (!Take(')'))
                throw RecipeError("a bracket is not closed");
            return inner;
        }
        // Take has already dropped the spaces before the word. Names consist of letters and digits
        // here, and a dot counts too, for numbers such as 0.5.
        size_t length = 0;
        while (length < rest.size() && (std::isalnum(rest[length]) || rest[length] == '.'))
            length++;
        std::string word(rest.substr(0, length));
        rest.remove_prefix(length);
        if (word.empty())
            throw RecipeError("a value is missing before '" + std::string(rest) + "'");
        // What doesn't begin with a letter has to be a number as a whole: "2x" goes to Number as
        // one word and is refused.
        if (!std::isalpha(word[0]))
            return [value = Number(word)](const Values&) { return value; };
        // The bracket alone makes a word a function, so a recipe may have a value called wave and
        // still call wave(time).
        if (Next() == '(')
            return Call(word);
        auto name = names.find(word);
        if (name == names.end())
            throw RecipeError("'" + word + "' has no value yet");
        // The function keeps the slot's number, not the name, so it goes on working when the
        // parser and the map of names are gone. The values that it is given must reach at least to
        // that slot; Canvas makes them as long as the layer's valueCount.
        return [slot = name->second](const Values& v) { return v[slot]; };
    }

    Formula Call(const std::string& name)
    {
        std::vector<Formula> a;
        // The closing bracket is tested first, so that a call without arguments works. If the text
        // ends before it, the loop ends as well, since Factor throws when it finds no value.
        for (Take('('); !Take(')'); Take(','))
            a.push_back(Sum());
        // Afterwards a[0] to a[2] can be called in every case: missing arguments count as 0, those
        // after the third are dropped.
        a.resize(3, [](const Values&) { return 0.0f; });
        if (name == "wave")   // one for each whole number
            return [a](const Values& v) { return std::sin(a[0](v) * 6.2831853f); };
        if (name == "fract")
            return [a](const Values& v) {
                // Floor goes down for negative numbers, too: -0.25 becomes 0.75, so a phase that
                // runs backwards still goes round between 0 and 1.
                float x = a[0](v);
                return x - std::floor(x);
            };
        if (name == "floor")
            return [a](const Values& v) { return std::floor(a[0](v)); };
        if (name == "abs")
            return [a](const Values& v) { return std::abs(a[0](v)); };
        // A negative base with a broken exponent would give NaN, so it counts as 0.
        if (name == "power")
            return [a](const Values& v) { return std::pow(std::max(a[0](v), 0.0f), a[1](v)); };
        if (name == "mix")
            return [a](const Values& v) { return std::lerp(a[0](v), a[1](v), a[2](v)); };
        if (name == "ramp")
            return [a](const Values& v) { return Ramp(a[0](v), a[1](v), a[2](v)); };
        // The copy's number is read when the formula runs, so one formula gives each copy its own
        // number.
        if (name == "random")
            return [a](const Values& v) { return Random(v[INDEX], a[0](v)); };
        throw RecipeError("there is no function '" + name + "'");
    }

    // Both belong to the caller and have to live until Parse returns. ReadFormula hands over a
    // temporary text and therefore calls Parse in the same expression.
    std::string_view rest;
    const std::map<std::string, int>& names;
};

// Colours multiplied by their alpha, so that soft edges mix well.
struct Pixel {
    float red = 0, green = 0, blue = 0, alpha = 0;
};

// One picture with the formulas that place its copies. The slots of the recipe's own names begin
// at OWN_VALUES in each layer, and valueCount is one past the last slot in use.
struct Layer {
    bool isLight = false;
    int count = 1;
    int width = 0, height = 0;
    std::vector<Pixel> pixels;
    std::vector<std::pair<int, Formula>> formulas;   // in their order: the value that each sets
    int valueCount = OWN_VALUES;
};

struct Recipe {
    MovieWriter::Format format;
    float seconds = 0;
    std::vector<Layer> layers;

    // It is 0 as long as no movie line has given the seconds, which Read uses to notice that the
    // line is missing.
    int PictureCount() const { return static_cast<int>(std::lround(seconds * format.rateNumerator)); }
};

static Picture DrawSvg(const fs::path& path)
{
    // The path stands between single quotes for the shell, so a quote within it has to end them,
    // add an escaped one and begin them again: it's becomes it'\''s. Moving on by 4 skips what was
    // put in; otherwise the loop would find the same quotes again without end.
    std::string quoted = path.string();
    for (size_t at = 0; (at = quoted.find('\'', at)) != std::string::npos; at += 4)
        quoted.replace(at, 1, "'\\''");
    FILE* pipe = popen(("rsvg-convert '" + quoted + "'").c_str(), "r");
    std::string file;
    char buffer[65536];
    while (size_t count = pipe ? fread(buffer, 1, sizeof buffer, pipe) : 0)
        file.append(buffer, count);
    // Whether the program could be started and did its work shows only in what pclose returns, so
    // the bytes aren't decoded before that is known.
    if (!pipe || pclose(pipe) != 0)
        throw RecipeError(path.string() + ": rsvg-convert can't draw it");
    return Picture::Decode(file);
}

struct Folders {
    fs::path recipes, drawn;

    // A picture beside the recipes goes before one of the same name in `drawn`. The second path is
    // returned without looking whether it exists.
    fs::path PictureOf(const std::string& name) const
    {
        fs::path own = recipes / (name + ".svg");
        return fs::exists(own) ? own : drawn / (name + ".svg");
    }
};

static void ReadPicture(Layer& layer, const fs::path& path)
{
    Picture picture = DrawSvg(path);
    layer.width = picture.width;
    layer.height = picture.height;
    for (uint32_t color : picture.pixels) {
        // Red lies in the lowest byte, alpha in the highest. A full red with an alpha of 0.5 is
        // stored as red 0.5, alpha 0.5.
        float alpha = static_cast<float>(color >> 24) / 255;
        auto part = [&](int shift) { return static_cast<float>(color >> shift & 0xFF) / 255 * alpha; };
        layer.pixels.push_back({part(0), part(8), part(16), alpha});
    }
}

static float Option(const std::map<std::string, std::string>& options, const std::string& name, float otherwise)
{
    auto found = options.find(name);
    return found == options.end() ? otherwise : Number(found->second);
}

// The texts of all recipes, by the names of their movies. Lines stay where they are, so that mistakes are found.
static std::map<std::string, std::string> ReadRecipes(const fs::path& folder)
{
    std::map<std::string, std::string> recipes;
    for (const auto& entry : fs::directory_iterator(folder)) {
        if (entry.path().extension() != ".recipe")
            continue;
        std::string text;
        std::vector<std::string> movies;
        std::istringstream lines(ReadText(entry.path()));
        // A "for" line leaves an empty line behind, since the newline is added in either case; the
        // numbers in messages then fit the file.
        for (std::string line; std::getline(lines, line); text += '\n')
            line.starts_with("for ") ? movies.push_back(line) : void(text += line);
        // Without "for" lines the movie bears the name of its file; with them that name makes no
        // movie of its own.
        if (movies.empty())
            recipes[entry.path().stem()] = text;
        for (const std::string& movie : movies) {
            std::istringstream words(movie.substr(4));
            std::string name, own = text;
            words >> name;
            for (std::string word; words >> word;) {
                // With "for rain tint=0.5" each $tint in this movie's copy of the text becomes
                // 0.5. The search goes on behind the new text, so a text that contains its own
                // $word doesn't keep the loop running.
                std::string from = "$" + word.substr(0, word.find('=')), to = word.substr(word.find('=') + 1);
                for (size_t at = 0; (at = own.find(from, at)) != std::string::npos; at += to.size())
                    own.replace(at, from.size(), to);
            }
            recipes[name] = own;
        }
    }
    return recipes;
}

// Reads one recipe from top to bottom; a formula belongs to the last picture above it. The texts
// and folders are copied, so temporaries may be passed. Read moves the recipe out, so a reader
// serves for one call.
class RecipeReader {
public:
    RecipeReader(const std::string& name, const std::string& text, const Folders& folders)
        : name(name), text(text), folders(folders)
    {
    }

    Recipe Read()
    {
        std::istringstream lines(text);
        int number = 0;
        for (std::string line; std::getline(lines, line);) {
            number++;
            line = line.substr(0, line.find('#'));
            try {
                if (line.find_first_not_of(' ') != std::string::npos)
                    ReadLine(line);
            } catch (const std::exception& error) {
                throw RecipeError(name + ":" + std::to_string(number) + ": " + error.what());
            }
        }
        // Tested at the end because the movie line may stand anywhere. A length of 0 seconds ends
        // here, too.
        if (recipe.PictureCount() < 1)
            throw RecipeError(name + ": needs a line like 'movie width=1280 height=720 seconds=8'");
        return std::move(recipe);
    }

private:
    void ReadLine(const std::string& line)
    {
        if (line[0] == ' ')
            ReadFormula(line);
        else
            ReadHead(line);
    }

    void ReadHead(const std::string& line)
    {
        std::istringstream words(line);
        std::string kind, picture;
        words >> kind;
        if (kind != "movie" && kind != "paint" && kind != "light")
            throw RecipeError("a line begins with movie, paint or light, not with " + kind);
        if (kind != "movie")
            words >> picture;
        std::map<std::string, std::string> options;
        // Without a '=' the whole word becomes both the name and the value, as npos + 1 is 0.
        // Number then refuses it if that option is asked for. Options that nobody asks for are
        // ignored.
        for (std::string word; words >> word;)
            options[word.substr(0, word.find('='))] = word.substr(word.find('=') + 1);
        if (kind == "movie") {
            recipe.format = {.width = static_cast<int>(Option(options, "width", 1280)),
                             .height = static_cast<int>(Option(options, "height", 720)),
                             .quality = static_cast<int>(Option(options, "quality", 30))};
            recipe.seconds = Option(options, "seconds", 0);
            return;
        }
        Layer& layer = recipe.layers.emplace_back();
        layer.isLight = kind == "light";
        layer.count = static_cast<int>(Option(options, "count", 1));
        ReadPicture(layer, folders.PictureOf(picture));
        // Names from the layer above are forgotten, as their slots mean nothing in this one.
        names = KNOWN_VALUES;
    }

    void ReadFormula(const std::string& line)
    {
        if (recipe.layers.empty())
            throw RecipeError("a formula belongs below a picture");
        Layer& layer = recipe.layers.back();
        size_t begin = line.find_first_not_of(' '), equals = line.find('=');
        std::string name = line.substr(begin, line.find_first_of(" =", begin) - begin);
        if (equals == std::string::npos)
            throw RecipeError("a formula reads 'name = value'");
        // Parsed before the name is entered: "size = size + 1" is refused while size is new, but
        // "x = x + 10" reads the x from before.
        Formula formula = FormulaParser(line.substr(equals + 1), names).Parse();
        // A name seen before keeps its slot, and isNew then adds 0. The first name of a layer's
        // own gets slot 10, and valueCount becomes 11.
        auto [slot, isNew] = names.emplace(name, layer.valueCount);
        layer.valueCount += isNew;
        layer.formulas.emplace_back(slot->second, formula);
    }

    std::string name, text;
    Folders folders;
    Recipe recipe;
    std::map<std::string, int> names;
};

class Canvas {
public:
    Canvas(int width, int height) : width(width), height(height), pixels(size_t(width) * height) {}

    void Draw(const Layer& layer, float time)
    {
        Values values(layer.valueCount);
        for (int i = 0; i < layer.count; i++) {
            // Every copy starts afresh, so nothing remains from the one before. Without formulas a
            // picture lies unturned in the centre, in its own size and colours.
            std::fill(values.begin(), values.end(), 0.0f);
            values[TIME] = time;
            values[INDEX] = static_cast<float>(i);
            for (int slot : {SCALE, ALPHA, RED, GREEN, BLUE})
                values[slot] = 1;
            for (const auto& [slot, formula] : layer.formulas)
                values[slot] = formula(values);
            // An alpha of 0.002 is about half a step of 255 and hardly shows. The scale must be
            // above 0 because Draw divides by it. NaN fails these comparisons, so such a copy is
            // left out.
            if (values[ALPHA] > 0.002f && values[SCALE] > 0)
                Draw(layer, values);
        }
    }

    // Light that is too bright turns white. A little noise hides the steps between dark colours.
    Picture Finish() const
    {
        Picture picture(width, height);
        for (size_t i = 0; i < pixels.size(); i++) {
            const Pixel& pixel = pixels[i];
            // Half of what the brightest colour has too much goes to all three: red 1.6, green
            // 0.2, blue 0 gives an excess of 0.3, thus green 0.5 and blue 0.3, while red is cut to
            // 1.
            float excess = std::max({pixel.red - 1, pixel.green - 1, pixel.blue - 1, 0.0f}) * 0.5f;
            // It depends on the place alone, so it stands still from picture to picture. The index
            // is split in two because a float can't hold large whole numbers exactly. A colour of
            // 10.25 steps becomes 11 in about a quarter of the places and 10 in the others.
            float noise = Random(static_cast<float>(i % 65521), static_cast<float>(i / 65521)) - 0.5f;
            auto byte = [&](float part) {
                return static_cast<uint32_t>(std::clamp((part + excess) * 255 + 0.5f + noise, 0.0f, 255.0f));
            };
            picture.pixels[i] = 0xFF000000 | byte(pixel.blue) << 16 | byte(pixel.green) << 8 | byte(pixel.red);
        }
        return picture;
    }

private:
    void Draw(const Layer& layer, const Values& values)
    {
        float turn = values[TURN] * 0.017453293f;
        // These lead backwards, from the canvas to the picture, and so are divided by the scale. A
        // positive turn goes anticlockwise on the screen.
        float across = std::cos(turn) / values[SCALE], along = std::sin(turn) / values[SCALE];
        float centerX = static_cast<float>(width) / 2 + values[X], centerY = static_cast<float>(height) / 2 - values[Y];
        float halfWidth = static_cast<float>(layer.width) / 2, halfHeight = static_cast<float>(layer.height) / 2;
        // Half the width of the turned picture's bounding box. `across` and `along` are already
        // divided by the scale: multiplying by it once undoes that, the second time enlarges. The
        // 1 leaves room for the soft edge that Sample makes.
        float reachX =
            (std::abs(across) * halfWidth + std::abs(along) * halfHeight) * values[SCALE] * values[SCALE] + 1;
        float reachY =
            (std::abs(along) * halfWidth + std::abs(across) * halfHeight) * values[SCALE] * values[SCALE] + 1;
        // Cut to the canvas, so that the loops stay within `pixels`. For a copy that lies wholly
        // outside, a range is empty and nothing is drawn.
        int left = std::max(static_cast<int>(centerX - reachX), 0),
            right = std::min(static_cast<int>(centerX + reachX), width - 1);
        int top = std::max(static_cast<int>(centerY - reachY), 0),
            bottom = std::min(static_cast<int>(centerY + reachY), height - 1);
        // Above 1 a painted picture would make `rest` negative and subtract what lies below; light
        // may be stronger than its picture.
        float alpha = std::min(values[ALPHA], layer.isLight ? 1000.0f : 1.0f);
        for (int y = top; y <= bottom; y++)
            for (int x = left; x <= right; x++) {
                float dx = x + 0.5f - centerX, dy = y + 0.5f - centerY;
                // The halves go from a pixel's corner to its centre and back, so an unturned
                // picture in its own size that falls on whole pixels is copied without blur.
                Pixel from = Sample(layer, dx * across - dy * along + halfWidth - 0.5f,
                                    dx * along + dy * across + halfHeight - 0.5f);
                Pixel& to = pixels[size_t(y) * width + x];
                // Over a red of 0.4, a stored red of 0.5 with alpha 0.5 gives 0.4 * 0.5 + 0.5 =
                // 0.7 when painted and 0.9 as light.
                float rest = layer.isLight ? 1 : 1 - from.alpha * alpha;
                to.red = to.red * rest + from.red * alpha * values[RED];
                to.green = to.green * rest + from.green * alpha * values[GREEN];
                to.blue = to.blue * rest + from.blue * alpha * values[BLUE];
            }
    }

    // Between four pixels; outside there is nothing.
    static Pixel Sample(const Layer& layer, float x, float y)
    {
        // Floor, not a plain cast: -0.5 has to lie between columns -1 and 0, so that the edge
        // fades out. At x = 2.25, column 2 counts 0.75 and column 3 counts 0.25.
        int left = static_cast<int>(std::floor(x)), top = static_cast<int>(std::floor(y));
        float partX = x - static_cast<float>(left), partY = y - static_cast<float>(top);
        Pixel sum;
        auto add = [&](int column, int row, float weight) {
            if (column < 0 || row < 0 || column >= layer.width || row >= layer.height)
                return;
            const Pixel& pixel = layer.pixels[size_t(row) * layer.width + column];
            sum.red += pixel.red * weight;
            sum.green += pixel.green * weight;
            sum.blue += pixel.blue * weight;
            sum.alpha += pixel.alpha * weight;
        };
        add(left, top, (1 - partX) * (1 - partY));
        add(left + 1, top, partX * (1 - partY));
        add(left, top + 1, (1 - partX) * partY);
        add(left + 1, top + 1, partX * partY);
        return sum;
    }

    int width, height;
    std::vector<Pixel> pixels;
};

static Picture DrawPicture(const Recipe& recipe, int number)
{
    Canvas canvas(recipe.format.width, recipe.format.height);
    // Layers are drawn in the recipe's order, later ones on top. Of 240 pictures the last has the
    // time 239/240, so a movie whose formulas repeat with time goes on smoothly from its end to
    // its start.
    for (const Layer& layer : recipe.layers)
        canvas.Draw(layer, static_cast<float>(number) / recipe.PictureCount());
    return canvas.Finish();
}

// As many at once as there are cores, then in their order into the movie.
static std::string MakeMovie(const Recipe& recipe)
{
    MovieWriter writer(recipe.format);
    // hardware_concurrency may answer 0 when it doesn't know, and the loop below would then never
    // advance.
    int cores = static_cast<int>(std::max(1u, std::thread::hardware_concurrency()));
    for (int first = 0; first < recipe.PictureCount(); first += cores) {
        std::vector<Picture> pictures(std::min(cores, recipe.PictureCount() - first));
        {
            // The threads are joined at the end of this block, before the writer reads the
            // pictures. Each one writes to its own element of a vector that keeps its size, so
            // they need no lock; `i` is copied because it changes while they run.
            std::vector<std::jthread> threads;
            for (size_t i = 0; i < pictures.size(); i++)
                threads.emplace_back([&, i] { pictures[i] = DrawPicture(recipe, first + static_cast<int>(i)); });
        }
        for (const Picture& picture : pictures)
            writer.AddPicture(picture);
    }
    return writer.Finish();
}

// Of the recipe and the pictures in it.
static std::string Fingerprint(const std::string& recipe, const Folders& folders)
{
    // Whole lines go in, remarks included, so changing a remark makes the movie again, too. The
    // pictures' texts are added because a drawing can change while the recipe stays the same.
    std::string all;
    std::istringstream lines(recipe);
    for (std::string line, kind, picture; std::getline(lines, line);) {
        all += line;
        std::istringstream words(line);
        if (line[0] != ' ' && words >> kind >> picture && (kind == "paint" || kind == "light"))
            all += ReadText(folders.PictureOf(picture));
    }
    return Fingerprint(all, VERSION);
}

static void MakeMovies(const Folders& folders, const fs::path& to, const fs::path& cache)
{
    fs::create_directories(to);
    fs::create_directories(cache);
    for (const auto& [name, recipe] : ReadRecipes(folders.recipes)) {
        // The fingerprint is part of the file's name, so a changed recipe looks for another file.
        // It is written after the movie is complete: a recipe that fails leaves nothing here that
        // would pass for finished.
        fs::path made = cache / (fs::path(name).filename().string() + "." + Fingerprint(recipe, folders));
        if (!fs::exists(made))
            WriteFile(made, MakeMovie(RecipeReader(name, recipe, folders).Read()));
        fs::path target = to / (name + ".usm");   // some lie in a folder of their own
        fs::create_directories(target.parent_path());
        // The target is a second name for the file in the cache, so both folders must lie on one
        // file system. If it is that file already, it stays untouched; otherwise it has to go
        // first, as a link can't replace a file.
        if (!fs::exists(target) || !fs::equivalent(made, target)) {
            fs::remove(target);
            fs::create_hard_link(made, target);
        }
    }
}

int main(int count, char** arguments)
{
    try {
        // Both ways of calling have four arguments; a digit at the start of the second one means a
        // picture's number.
        if (count == 5 &&
            isdigit(arguments[2][0])) {   // one picture, to look at while drawing: FROM/MOVIE NUMBER PNG DRAWN
            fs::path movie = arguments[1];
            std::string name = movie.stem();
            // For a name without a recipe the map gives an empty text, and Read then complains
            // about the missing movie line.
            RecipeReader reader(name, ReadRecipes(movie.parent_path())[name], {movie.parent_path(), arguments[4]});
            WriteFile(arguments[3], DrawPicture(reader.Read(), std::atoi(arguments[2])).EncodePng());
        } else if (count == 5) {
            MakeMovies({arguments[1], arguments[4]}, arguments[2], arguments[3]);
        } else {
            std::cerr << "tools/movies FROM TO CACHE DRAWN, or FROM/MOVIE NUMBER PNG DRAWN for a single picture\n";
            return 2;
        }
    } catch (const std::exception& error) {
        std::cerr << error.what() << "\n";
        return 1;
    }
}
