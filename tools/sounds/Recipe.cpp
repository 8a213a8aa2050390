/*
 * Reads recipes line by line and makes sheets of cues, each with a function that produces its
 * samples later. ReadRecipes feeds the Reader, which keeps the defaults, parts and speakers seen
 * so far and passes the indented lines under a music line to its Piece. The functions hold copies
 * of what they need, or share the Piece, so they work when the Reader is gone. Speakers, parts and
 * tracks must stand above what uses them. Mistakes found while reading carry the line's number;
 * those in the tones of a sound or pattern appear only when the cue is played.
 */
#include "tools/sounds/Recipe.h"

#include "tools/sounds/Mix.h"
#include "tools/sounds/Speech.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <memory>
#include <sstream>

using Options = std::map<std::string, std::string>;

static std::vector<std::string> WordsOf(const std::string& text)
{
    std::istringstream stream(text);
    std::vector<std::string> words;
    for (std::string word; stream >> word;)
        words.push_back(word);
    return words;
}

// Empty text gives no parts and a separator at the end adds none, but two in a row give an empty
// part between them.
static std::vector<std::string> Split(const std::string& text, char separator)
{
    std::vector<std::string> parts;
    std::istringstream stream(text);
    for (std::string part; std::getline(stream, part, separator);)
        parts.push_back(part);
    return parts;
}

// Takes the name=value words out.
static Options TakeOptions(std::vector<std::string>& words, Options options = {})
{
    // The options passed in serve as defaults: a word of the same name replaces them, and the last
    // one wins. Only the first '=' splits, so a=b=c sets a to b=c.
    std::erase_if(words, [&](const std::string& word) {
        size_t equals = word.find('=');
        if (equals != std::string::npos)
            options[word.substr(0, equals)] = word.substr(equals + 1);
        return equals != std::string::npos;
    });
    return options;
}

static float NumberOf(const std::string& text)
{
    size_t end = 0;
    float number = 0;
    try {
        number = std::stof(text, &end);
    } catch (const std::exception&) {
    }
    // stof stops at the first character it can't use, so '0.3s' ends at 3 of 4 and is refused.
    // When it throws, end is still 0.
    if (end == 0 || end != text.size())
        throw RecipeError("'" + text + "' is no number");
    return number;
}

static float Option(const Options& options, const std::string& name, float otherwise)
{
    auto found = options.find(name);
    return found == options.end() ? otherwise : NumberOf(found->second);
}

static std::string Text(const Options& options, const std::string& name, const std::string& otherwise)
{
    auto found = options.find(name);
    return found == options.end() ? otherwise : found->second;
}

static uint32_t SeedOf(const std::string& text)
{
    // FNV-1a. std::hash promises no fixed values, while this gives a tone the same noise on each
    // machine until its text changes.
    uint32_t hash = 2166136261u;
    for (unsigned char letter : text)
        hash = (hash ^ letter) * 16777619u;
    return hash;
}

// "F#": 6. Answers how many letters it took.
static int ReadTone(const std::string& text, size_t& at)
{
    constexpr int TONES[] = {9, 11, 0, 2, 4, 5, 7};   // from A
    if (at >= text.size() || text[at] < 'A' || text[at] > 'G')
        throw RecipeError("'" + text + "' does not begin with a tone from A to G");
    // at moves past the letter and its signs, and the caller reads on from there: 'F#5' gives 5 +
    // 1 = 6 and leaves at on the 5.
    int tone = TONES[text[at++] - 'A'];
    for (; at < text.size() && (text[at] == '#' || text[at] == 'b'); at++)
        tone += text[at] == '#' ? 1 : -1;
    return (tone + 12) % 12;
}

// "F#5"
static float PitchOf(const std::string& text)
{
    size_t at = 0;
    int tone = ReadTone(text, at);
    // F#5 gives 6 + 12 * (5 + 1) = 78. The octave can't be left out, as an empty text is no
    // number.
    return static_cast<float>(tone) + 12 * (NumberOf(text.substr(at)) + 1);
}

static Mix::Channel ChannelOf(const Options& options)
{
    return {Option(options, "volume", 1), Option(options, "pan", 0), Option(options, "room", 0.2f)};
}

static const Instrument& InstrumentOf(const std::string& name)
{
    const Instrument* instrument = FindInstrument(name);
    if (!instrument)
        throw RecipeError("there is no instrument '" + name + "'");
    return *instrument;
}

// Stereo to mono, as loud as before on both sides.
static std::vector<float> Join(const std::vector<float>& stereo)
{
    std::vector<float> samples(stereo.size() / 2);
    for (size_t i = 0; i < samples.size(); i++)
        samples[i] = (stereo[2 * i] + stereo[2 * i + 1]) / 2;
    return samples;
}

// Ends when nothing is heard any more.
static void Trim(std::vector<float>& samples)
{
    size_t length = samples.size();
    // Less than a thousandth of full scale counts as silence, but a twentieth of a second, 2,400
    // samples, is kept in any case if there is that much.
    while (length > SAMPLE_RATE / 20 && std::abs(samples[length - 1]) < 0.001f)
        length--;
    samples.resize(length);
    size_t fade = std::min<size_t>(length, SAMPLE_RATE / 100);
    // The last 10 milliseconds run down to exactly 0, so that a sound cut short by its length
    // option doesn't click.
    for (size_t i = 0; i < fade; i++)
        samples[length - 1 - i] *= static_cast<float>(i) / static_cast<float>(fade);
}

namespace {

// The tones of a sound. Parts are tones under a name, played from another second on and so many half tones higher.
struct Tones {
    const Options& parts;
    Mix mix{};
    double end = 0;

    void AddAll(const std::string& text, Mix::Channel channel, double start = 0, float higher = 0)
    {
        for (const std::string& tone : Split(text, ','))
            Add(tone, channel, start, higher);
    }

    // wood G5>C6 @0.05 0.3s x0.5
    void Add(const std::string& text, Mix::Channel channel, double start, float higher)
    {
        std::vector<std::string> words = WordsOf(text);
        // Parts are looked up first, so a part hides an instrument of the same name.
        auto part = words.empty() ? parts.end() : parts.find(words[0]);
        bool isPart = part != parts.end();
        if (words.size() < 2 && !isPart)
            throw RecipeError("'" + text + "' needs an instrument and a tone, or a part");
        Note note{.start = start, .length = 0.2f, .seed = SeedOf(text)};
        if (!isPart) {
            std::vector<std::string> pitches = Split(words[1], '>');
            note.pitch = PitchOf(pitches.front()) + higher;
            note.endPitch = PitchOf(pitches.back()) + higher;
        }
        // channel and higher are copies, so changes hold for this tone or part alone, and they
        // nest: a tone with @0.2 x0.5 in a part played with @1 x0.5 +3 sounds at 1.2 seconds, with
        // a quarter of the volume and three half tones up.
        for (size_t i = isPart ? 1 : 2; i < words.size(); i++)
            if (words[i][0] == '@')
                note.start += NumberOf(words[i].substr(1));
            else if (words[i][0] == 'x')
                channel.volume *= NumberOf(words[i].substr(1));
            else if (isPart && (words[i][0] == '+' || words[i][0] == '-'))
                higher += NumberOf(words[i]);
            else if (!isPart && words[i].back() == 's')
                note.length = NumberOf(words[i].substr(0, words[i].size() - 1));
            else
                throw RecipeError("'" + words[i] + "' is neither @seconds nor a volume like x0.5 nor, for a tone, a " +
                                  "length like 0.3s or, for a part, half tones like +3");
        if (isPart)
            return AddAll(part->second, channel, note.start, higher);
        Samples samples = InstrumentOf(words[0]).Play(note);
        mix.Add(samples, note.start, channel);
        end = std::max(end, note.start + static_cast<double>(samples.size()) / SAMPLE_RATE);
    }
};

}

static std::vector<float> PlaySound(const std::string& text, const Options& options, const Options& parts)
{
    Tones tones{parts};
    tones.AddAll(text, ChannelOf(options));
    // Time for the echoes to die away; with room=0 none is added.
    float room = Option(options, "room", 0.2f) > 0 ? 1.5f : 0;
    // Finish sets the loudness, so a volume for the whole sound cancels out; only the tones'
    // volumes against each other are heard.
    std::vector<float> samples = Join(tones.mix.Finish(tones.end + room, Option(options, "loudness", -20), false));
    if (float length = Option(options, "length", 0); length > 0)
        samples.resize(std::min(samples.size(), static_cast<size_t>(length * SAMPLE_RATE)));
    Trim(samples);
    return samples;
}

static std::vector<float> PlayLine(const Speaker& speaker, const std::string& text, const Options& options)
{
    Samples spoken = Speak(speaker, text);
    Mix mix;
    mix.Add(spoken, 0, {1, 0, Option(options, "room", 0.04f)});
    double seconds = static_cast<double>(spoken.size()) / SAMPLE_RATE + 0.6;
    std::vector<float> samples = Join(mix.Finish(seconds, Option(options, "loudness", -18), false));
    Trim(samples);
    return samples;
}

namespace {

struct Chord {
    int bass = 0;             // pitch class
    std::vector<int> tones;   // above the root, which is...
    int root = 0;
};

Chord ChordOf(const std::string& text)
{
    static const std::map<std::string, std::vector<int>> KINDS = {
        {"", {0, 4, 7}},          {"m", {0, 3, 7}},         {"7", {0, 4, 7, 10}},     {"maj7", {0, 4, 7, 11}},
        {"m7", {0, 3, 7, 10}},    {"sus4", {0, 5, 7}},      {"sus2", {0, 2, 7}},      {"7sus4", {0, 5, 7, 10}},
        {"add9", {0, 4, 7, 14}},  {"madd9", {0, 3, 7, 14}}, {"6", {0, 4, 7, 9}},      {"m6", {0, 3, 7, 9}},
        {"dim", {0, 3, 6}},       {"m7b5", {0, 3, 6, 10}},  {"9", {0, 4, 7, 10, 14}}, {"maj9", {0, 4, 7, 11, 14}},
        {"m9", {0, 3, 7, 10, 14}}};
    size_t slash = text.find('/'), at = 0;
    Chord chord;
    chord.root = ReadTone(text, at);
    // In 'Am7/G' the root moves at to 1 and the slash is at 3, so the kind is the two letters
    // 'm7', and the bass is read behind the slash. Without a slash the kind runs to the end, and
    // an empty one is major.
    auto kind = KINDS.find(text.substr(at, slash == std::string::npos ? slash : slash - at));
    if (kind == KINDS.end())
        throw RecipeError("the chord '" + text + "' is unknown");
    chord.tones = kind->second;
    chord.bass = slash == std::string::npos ? chord.root : ReadTone(text, ++slash);
    return chord;
}

using Bars = std::vector<std::vector<std::string>>;

Bars BarsOf(const std::string& pattern)
{
    Bars bars;
    // Empty bars are dropped, so a line may begin and end with '|'. A silent bar has to be written
    // with a '.'.
    for (const std::string& bar : Split(pattern, '|'))
        if (std::vector<std::string> words = WordsOf(bar); !words.empty())
            bars.push_back(words);
    return bars;
}

class Piece {
public:
    explicit Piece(const Options& options) : options(options)
    {
        size_t at = 0;
        key = ReadTone(Text(options, "key", "C"), at);
        // In samples: 4 beats at tempo 100 are 115,200. As a whole number it lets bars add up
        // without drift.
        barLength = static_cast<int>(
            std::lround(Option(options, "beats", 4) * 60 * SAMPLE_RATE / Option(options, "tempo", 100)));
        if (Text(options, "scale", "major") == "minor")
            scale = {0, 2, 3, 5, 7, 8, 10};
    }

    void ReadLine(const std::string& line)
    {
        std::vector<std::string> words = WordsOf(line);
        std::string rest = line.substr(line.find(words[0]) + words[0].size());
        if (words[0] == "track") {
            Options own = TakeOptions(words);
            if (words.size() != 3)
                throw RecipeError("a track needs a name and an instrument");
            tracks[words[1]] = {&InstrumentOf(words[2]), own};
        } else if (words[0] == "section") {
            // A map doesn't move its entries, so the pointer holds while more sections are added.
            // A name used before opens that section again and adds to it.
            section = &sections[words.at(1)];
        } else if (words[0] == "play") {
            order = words;
            order.erase(order.begin());
        } else if (!section) {
            throw RecipeError("'" + words[0] + "' must stand in a section");
        } else if (words[0] == "chords") {
            for (const auto& bar : BarsOf(rest)) {
                section->chords.emplace_back();
                for (const std::string& chord : bar)
                    section->chords.back().push_back(ChordOf(chord));
            }
        } else if (tracks.contains(words[0])) {
            section->patterns.emplace_back(words[0], BarsOf(rest));
        } else {
            throw RecipeError("there is no track '" + words[0] + "'");
        }
    }

    // The notes gather in mix and stay there, so a Piece can be played only once.
    std::vector<float> Play(Cue& cue)
    {
        constexpr int64_t RINGING = 5 * SAMPLE_RATE;   // until the room is quiet again
        auto repeated = std::find(order.begin(), order.end(), "|");
        limit = INT64_MAX;
        int64_t intro = AddAll({order.begin(), repeated}, 0);
        int64_t end = intro;
        if (repeated != order.end()) {
            // The beginning of the second time belongs to the loop: what still rang at its end rings there, too.
            std::vector<std::string> body(repeated + 1, order.end());
            end = AddAll(body, intro);
            limit = end + RINGING;
            AddAll(body, end);
            // With 2 bars of intro and 8 of body at 115,200 samples, the body ends at 1,152,000
            // and the loop runs from 470,400 to 1,392,000. Both points lie five seconds into a
            // pass of the body, and both passes are played alike, so the music goes on smoothly at
            // the jump back.
            cue.loopStart = intro + RINGING;
            cue.loopEnd = end + RINGING;
        }
        if (end == 0)
            throw RecipeError("'play' must name the sections of a piece");
        return mix.Finish(static_cast<double>(end + RINGING) / SAMPLE_RATE, Option(options, "loudness", -18), true);
    }

private:
    struct Track {
        const Instrument* instrument;
        Options options;
    };
    struct Section {
        std::vector<std::vector<Chord>> chords;   // of each bar
        std::vector<std::pair<std::string, Bars>> patterns;
    };
    struct Event {
        int64_t start, length;   // samples within the section
        std::string token;
    };

    int64_t AddAll(const std::vector<std::string>& names, int64_t start)
    {
        for (const std::string& name : names) {
            if (!sections.contains(name))
                throw RecipeError("there is no section '" + name + "'");
            const Section& played = sections[name];
            // The seed comes from the names and not from the position, so a section sounds the
            // same each time. The loop in Play relies on it.
            for (const auto& [track, bars] : played.patterns)
                AddPattern(played, tracks[track], bars, start, SeedOf(track + name));
            // The chords alone decide how long a section is: longer patterns are cut off, shorter
            // ones begin again.
            start += static_cast<int64_t>(played.chords.size()) * barLength;
        }
        return start;
    }

    void AddPattern(const Section& played, const Track& track, const Bars& bars, int64_t start, uint32_t seed)
    {
        std::vector<Event> events;
        for (size_t bar = 0; bar < played.chords.size() && !bars.empty(); bar++) {
            const std::vector<std::string>& tokens = bars[bar % bars.size()];
            for (size_t i = 0; i < tokens.size(); i++) {
                // Both edges come from the same division, so the steps leave no gap even when they
                // are uneven: 7 tokens in 115,200 samples begin at 0, 16,457, 32,914, 49,371 and
                // so on.
                int64_t first =
                    static_cast<int64_t>(bar) * barLength + static_cast<int64_t>(i * barLength / tokens.size());
                int64_t next =
                    static_cast<int64_t>(bar) * barLength + static_cast<int64_t>((i + 1) * barLength / tokens.size());
                // A '-' can also lengthen a note from the bar before. At the very start of a
                // section there is nothing to lengthen, and it counts as a rest.
                if (tokens[i] == "-" && !events.empty())
                    events.back().length = next - events.back().start;
                else
                    events.push_back({first, next - first, tokens[i]});
            }
        }
        // This waits until all tokens are read, since a later '-' may still change a length. The
        // seed steps on for rests, too, so a note put in a rest's place leaves the others as they
        // were.
        for (const Event& event : events) {
            seed += 7919;
            if (event.token != "." && event.token != "-" && start + event.start < limit)
                AddEvent(played, track, event, start, seed);
        }
    }

    const Chord& ChordAt(const Section& played, int64_t time) const
    {
        // time must lie within the section. Chords share their bar evenly: with two of them,
        // 57,600 * 2 / 115,200 = 1 picks the second at mid-bar.
        const auto& bar = played.chords[time / barLength];
        return bar[static_cast<size_t>((time % barLength) * static_cast<int64_t>(bar.size()) / barLength)];
    }

    void AddEvent(const Section& played, const Track& track, const Event& event, int64_t start, uint32_t seed)
    {
        Noise human(seed);
        Note note;
        note.length = static_cast<float>(event.length) / SAMPLE_RATE * Option(track.options, "hold", 0.95f);
        bool isOnBeat = event.start % (barLength / 2) == 0;
        // Notes at the start and in the middle of a bar get full volume, others 0.86, each up to
        // 0.06 more or less.
        note.volume = (isOnBeat ? 1.0f : 0.86f) + 0.06f * human.Next();
        if (event.token == "o")
            note.volume *= 0.45f;
        // Between 0 and 8 milliseconds late and never early, so the first note of a piece can't
        // begin before 0.
        double late = 0.004 * (1 + human.Next());
        Mix::Channel channel = ChannelOf(track.options);
        float strum = Option(track.options, "strum", 0);
        for (float pitch : PitchesOf(ChordAt(played, event.start), track, event.token)) {
            note.pitch = note.endPitch = pitch;
            note.seed = ++seed;
            mix.Add(track.instrument->Play(note), static_cast<double>(start + event.start) / SAMPLE_RATE + late,
                    channel);
            late += strum;
        }
    }

    std::vector<float> PitchesOf(const Chord& chord, const Track& track, const std::string& token) const
    {
        int base = 12 * (static_cast<int>(Option(track.options, "octave", 4)) + 1);
        if (token == "x" || token == "o")
            return {static_cast<float>(base)};
        std::vector<float> pitches;
        if (token == "*") {   // as close together as they can be
            // Each tone is folded into one octave: A minor at octave 4 has the root 9 and gives
            // 69, 60 and 64.
            for (int tone : chord.tones)
                pitches.push_back(static_cast<float>(base + (chord.root + tone) % 12));
            // A strum plays the tones in this order, so it runs from low to high.
            std::sort(pitches.begin(), pitches.end());
            return pitches;
        }
        size_t at = 0;
        int pitch = 0;
        if (token[0] >= 'a' && token[0] <= 'h') {
            int number = token[at++] - 'a', count = static_cast<int>(chord.tones.size());
            // a is the bass; the other letters climb through the chord, an octave higher each time
            // round. For C, b is 4, c is 7 and d is 0 + 12.
            pitch = number == 0 ? chord.bass : chord.root + chord.tones[number % count] + 12 * (number / count);
            // In C/G the bass is 7 and b would lie under it at 4; lifted, it is 16.
            if (number > 0 && chord.root < chord.bass)
                pitch += 12;
        } else {
            int shift = 0;
            for (; at < token.size() && (token[at] == '#' || token[at] == 'b'); at++)
                shift += token[at] == '#' ? 1 : -1;
            if (at >= token.size() || token[at] < '1' || token[at] > '7')
                throw RecipeError("'" + token + "' is no tone: 1 to 7, a to h, *, x, o, - or .");
            // Degrees count from the key and aren't folded back: in A minor, 5 is 9 + 7 = 16,
            // which is 76 at octave 4.
            pitch = key + scale[token[at++] - '1'] + shift;
        }
        for (; at < token.size(); at++)
            pitch += token[at] == '\'' ? 12 : -12;
        return {static_cast<float>(base + pitch)};
    }

    Options options;
    int key = 0;
    int64_t barLength;
    std::vector<int> scale = {0, 2, 4, 5, 7, 9, 11};
    std::map<std::string, Track> tracks;
    std::map<std::string, Section> sections;
    Section* section = nullptr;
    std::vector<std::string> order;
    int64_t limit = 0;   // nothing begins after it
    Mix mix;
};

}

namespace {

class Reader {
public:
    // Cues that stand above the first sheet line go to a sheet of this name.
    explicit Reader(const std::string& name) : sheets{{{name}, {}}} {}

    void ReadLine(const std::string& line)
    {
        if (line[0] == ' ' && piece) {
            piece->ReadLine(line);
            return;
        }
        // A line that isn't indented ends the piece. Its cue's function shares the Piece, so that
        // lives on.
        piece = nullptr;
        size_t colon = line.find(':');
        std::vector<std::string> words = WordsOf(line.substr(0, colon));
        std::string rest = colon == std::string::npos ? "" : line.substr(colon + 1);
        std::string kind = words[0];
        words.erase(words.begin());
        // Defaults hold for the lines below them and add up: a second defaults line keeps what it
        // doesn't name. Speakers don't take them.
        Options options = TakeOptions(words, kind == "speaker" ? Options() : defaults);
        if (kind == "defaults")
            defaults = options;
        else if (words.empty())
            throw RecipeError("a name is missing");
        else if (kind == "speaker")
            speakers[words[0]] = SpeakerOf(options);
        else if (kind == "sheet")
            sheets.push_back({words, {}});
        else if (kind == "part")
            parts[words[0]] = rest;
        else
            AddCue(kind, words, rest, options);
    }

    std::vector<SheetRecipe> Finish()
    {
        std::erase_if(sheets, [](const SheetRecipe& sheet) { return sheet.cues.empty(); });
        // The sheets are moved out, so this has to be the last call to a Reader.
        return std::move(sheets);
    }

private:
    static Speaker SpeakerOf(const Options& options)
    {
        Speaker usual;
        return {Option(options, "pitch", usual.pitch), Option(options, "mouth", usual.mouth),
                Option(options, "speed", usual.speed), Option(options, "breath", usual.breath),
                Option(options, "lively", usual.lively)};
    }

    void AddCue(const std::string& kind, const std::vector<std::string>& words, const std::string& rest,
                const Options& options)
    {
        CueRecipe recipe;
        recipe.cue.name = words[0];
        recipe.cue.id = static_cast<int>(sheets.back().cues.size());
        recipe.cue.bus = Text(options, "bus", "SE");
        for (const std::string& category : Split(Text(options, "categories", ""), ','))
            recipe.cue.categories.Add(category);
        recipe.cue.selector = Text(options, "selector", "");
        recipe.cue.label = Text(options, "label", "");
        if (kind == "music") {
            piece = std::make_shared<Piece>(options);
            recipe.isMusic = true;
            // The Piece is shared and not copied, because its lines are read only after this
            // function is made.
            recipe.play = [piece = piece](Cue& cue) { return piece->Play(cue); };
        } else if (kind == "sound") {
            // The parts are copied as they stand now, so one defined or changed further down
            // doesn't reach this sound.
            recipe.play = [=, parts = parts](Cue&) { return PlaySound(rest, options, parts); };
        } else if (kind == "line") {
            if (words.size() != 2 || !speakers.contains(words[1]))
                throw RecipeError("a line needs a name and one of the speakers above it");
            recipe.play = [=, speaker = speakers[words[1]]](Cue&) { return PlayLine(speaker, rest, options); };
        } else {
            throw RecipeError("'" + kind + "' is neither music, sound or line nor part, speaker, sheet or defaults");
        }
        sheets.back().cues.push_back(std::move(recipe));
    }

    std::vector<SheetRecipe> sheets;
    Options defaults, parts;   // the second by their names
    std::map<std::string, Speaker> speakers;
    std::shared_ptr<Piece> piece;
};

}

std::vector<SheetRecipe> ReadRecipes(const std::string& name, const std::string& text)
{
    Reader reader(name);
    int number = 0;
    for (const std::string& line : Split(text, '\n')) {
        // Skipped lines count, too, so that the number in a message matches the text.
        number++;
        size_t first = line.find_first_not_of(' ');
        // The Reader never sees these lines, so a blank one doesn't end a piece.
        if (first == std::string::npos || line[first] == '#')
            continue;
        try {
            reader.ReadLine(line);
        } catch (const std::exception& error) {
            // Errors of the standard library get a line number here as well, such as the one from
            // at(1) when a section has no name.
            throw RecipeError(std::to_string(number) + ": " + error.what());
        }
    }
    return reader.Finish();
}
