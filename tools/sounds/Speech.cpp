/*
 * Turns written English into a speaking voice, and finds the times at which samples are loud
 * enough to count as talk. Speak gets its plan from Moments, which parts the text into phrases;
 * there each word becomes a string of sound names that Find looks up in SOUNDS, so SoundsOf may
 * only write names from that table. A Moment is a goal, not a state: voice, air, pitch and colours
 * glide towards it sample by sample and carry over from one sound to the next. TalkTimes needs
 * only the samples, not the text.
 */
#include "tools/sounds/Speech.h"

#include <algorithm>
#include <cctype>
#include <cmath>
#include <stdexcept>

#include "engine/base/Format.h"

namespace {

// How the mouth stands for a moment: where its three colours lie, and how much of the buzz and of the breath passes.
struct Sound {
    const char* name;
    float seconds;
    float colors[3];
    // Goals that Speak glides to. Stops have no noise here, as Speak makes their burst itself.
    float voice, noise;
    float hiss;   // where the noise lies; 0: in the mouth's colours
};
// Find takes the first name that fits, so sh must stand before s.
constexpr Sound SOUNDS[] = {
    {"sh", 0.09f, {320, 1900, 2700}, 0, 0.5f, 3600},
    {"ch", 0.07f, {320, 1900, 2700}, 0, 0.5f, 3900},
    {"a", 0.13f, {800, 1300, 2700}, 1, 0, 0},
    {"e", 0.13f, {500, 1950, 2650}, 1, 0, 0},
    {"i", 0.12f, {310, 2300, 3000}, 0.95f, 0, 0},
    {"o", 0.13f, {480, 880, 2600}, 1, 0, 0},
    {"u", 0.12f, {350, 1050, 2400}, 0.95f, 0, 0},
    {"m", 0.065f, {270, 1000, 2200}, 0.45f, 0, 0},
    {"n", 0.06f, {270, 1500, 2500}, 0.45f, 0, 0},
    {"l", 0.05f, {340, 1250, 2800}, 0.6f, 0, 0},
    {"r", 0.045f, {360, 1350, 1900}, 0.6f, 0, 0},
    {"y", 0.05f, {280, 2250, 3000}, 0.7f, 0, 0},
    {"w", 0.055f, {300, 700, 2300}, 0.7f, 0, 0},
    {"h", 0.06f, {550, 1500, 2600}, 0, 0.35f, 0},
    {"s", 0.09f, {320, 1700, 2600}, 0, 0.35f, 7000},
    {"z", 0.07f, {300, 1700, 2600}, 0.4f, 0.2f, 6500},
    {"f", 0.07f, {320, 1100, 2300}, 0, 0.15f, 5200},
    {"v", 0.05f, {300, 1100, 2300}, 0.5f, 0.08f, 5000},
    {"p", 0.05f, {400, 900, 2200}, 0, 0, 900},
    {"t", 0.05f, {400, 1700, 2600}, 0, 0, 4500},
    {"k", 0.055f, {400, 1900, 2500}, 0, 0, 2100},
    {"b", 0.045f, {250, 900, 2200}, 0.25f, 0, 800},
    {"d", 0.045f, {250, 1700, 2600}, 0.25f, 0, 3800},
    {"g", 0.05f, {250, 1900, 2500}, 0.25f, 0, 1900},
    {"j", 0.05f, {270, 2000, 2700}, 0.3f, 0.25f, 3500},
    {" ", 0.14f, {500, 1500, 2500}, 0, 0, 0},
};

bool IsVowel(const Sound& sound) { return std::string("aeiou").find(sound.name) != std::string::npos; }
bool IsStop(const Sound& sound) { return std::string("ptkbdg").find(sound.name) != std::string::npos; }

// How English is read, roughly; longer spellings first.
constexpr struct {
    const char *spelling, *sounds;
} SPELLINGS[] = {{"tion", "shon"}, {"ough", "o"}, {"eigh", "ei"}, {"igh", "ai"}, {"air", "ea"}, {"ear", "ia"},
                 {"our", "aua"},   {"sh", "sh"},  {"ch", "ch"},   {"th", "d"},   {"ph", "f"},   {"wh", "w"},
                 {"ck", "k"},      {"qu", "kw"},  {"ng", "n"},    {"ee", "i"},   {"ea", "i"},   {"oo", "u"},
                 {"ou", "au"},     {"ow", "ou"},  {"ai", "ei"},   {"ay", "ei"},  {"oa", "ou"},  {"oy", "oi"},
                 {"au", "o"},      {"aw", "o"},   {"er", "a"},    {"ir", "e"},   {"ur", "e"},   {"ar", "a"},
                 {"or", "o"},      {"ce", "s"},   {"ci", "si"},   {"ge", "j"},   {"kn", "n"},   {"wr", "r"},
                 {"c", "k"},       {"q", "k"},    {"x", "ks"}};

// Goes through the word from the left and takes the first row of SPELLINGS that fits, else the
// letter itself. So quick is read kwik, from qu, i and ck.
std::string SoundsOf(std::string word)
{
    if (word.starts_with('y'))
        word[0] = 'Y';   // a consonant here, else a vowel
    size_t vowels = 0;
    for (char letter : word)
        vowels += std::string("aeiouy").find(letter) != std::string::npos;
    // A last e is silent if the word has another vowel: make becomes mak, but "the" keeps its e
    // and is read de.
    if (word.ends_with('e') && vowels > 1)
        word.pop_back();
    std::string sounds;
    for (size_t at = 0; at < word.size();) {
        size_t length = 1;
        std::string read(1, word[at] == 'y' ? 'i' : word[at] == 'Y' ? 'y' : word[at]);
        for (const auto& row : SPELLINGS)
            if (word.compare(at, std::string(row.spelling).size(), row.spelling) == 0) {
                length = std::string(row.spelling).size();
                read = row.sounds;
                break;
            }
        // Looks at what was read so far, so hello becomes helo. A row that gives more than one
        // letter is added in any case.
        if (read.size() > 1 || !sounds.ends_with(read))   // a double letter is one sound
            sounds += read;
        at += length;
    }
    return sounds;
}

// The sound points into SOUNDS, which lasts as long as the program.
struct Moment {
    const Sound* sound;
    double seconds;
    float pitch;
};

// Moves `at` past the name it found, so the caller can go on from there.
const Sound& Find(const std::string& sounds, size_t& at)
{
    for (const Sound& sound : SOUNDS)
        if (sounds.compare(at, std::string(sound.name).size(), sound.name) == 0) {
            at += std::string(sound.name).size();
            return sound;
        }
    throw std::runtime_error("nobody can say '" + sounds.substr(at) + "'");
}

// A phrase starts high and sinks; a question ends high. Longer words are stressed at their first vowel.
void AddPhrase(std::vector<Moment>& moments, const Speaker& speaker, const std::vector<std::string>& words, char ending)
{
    size_t first = moments.size();
    float start = ending == '!' ? 5 : 2.5f;
    for (size_t i = 0; i < words.size(); i++) {
        float part = static_cast<float>(i) / static_cast<float>(words.size());
        // The part is i of n, so -2 is approached but never reached. In "good morning!" the words
        // get 5 and 1.5; the last word of a question gets 6 more.
        float pitch = std::lerp(start, -2.0f, part) + (ending == '?' && i + 1 == words.size() ? 6 : 0);
        float stress = words[i].size() > 3 ? 2.5f : 0;
        std::string sounds = SoundsOf(words[i]);
        for (size_t at = 0; at < sounds.size();) {
            const Sound& sound = Find(sounds, at);
            moments.push_back({&sound, sound.seconds, speaker.pitch + speaker.lively * (pitch + stress)});
            if (IsVowel(sound))
                stress = 0;
        }
    }
    // Searches back to the start of this phrase only, so earlier phrases keep their lengths.
    for (size_t i = moments.size(); i-- > first;)
        if (IsVowel(*moments[i].sound)) {
            moments[i].seconds *= 1.8;   // the last one lingers
            break;
        }
    size_t rest = 0;
    moments.push_back({&Find(" ", rest), ending == ',' ? 0.12 : 0.26, speaker.pitch});
}

// The last entry of words is the one being spelled, so there must be one whenever a letter comes.
// Other signs are dropped without parting the word: don't becomes dont.
std::vector<Moment> Moments(const Speaker& speaker, const std::string& text)
{
    std::vector<Moment> moments;
    std::vector<std::string> words(1);
    // The added full stop closes a phrase that has no ending of its own. After "Good morning!" it
    // finds only an empty word and adds nothing.
    for (char letter : text + ".")
        if (std::isalpha(static_cast<unsigned char>(letter))) {
            words.back() += static_cast<char>(std::tolower(letter));
        } else if (letter == ' ' || letter == '-') {
            if (!words.back().empty())
                words.emplace_back();
        } else if (std::string(".!?,;:").find(letter) != std::string::npos) {
            if (words.back().empty())
                words.pop_back();
            if (!words.empty())
                AddPhrase(moments, speaker, words, letter);
            words.assign(1, "");
        }
    if (moments.empty())
        throw std::runtime_error("there is nothing to say");
    // Every phrase ends with a pause, but nothing follows the last one.
    moments.pop_back();
    for (Moment& moment : moments)
        moment.seconds /= speaker.speed;
    return moments;
}

}

Samples Speak(const Speaker& speaker, const std::string& text)
{
    // The seed depends on the length of the text alone, so the same text gets the same seed each
    // time.
    Noise noise(static_cast<uint32_t>(text.size()) + 1);
    Resonator colors[3], hissing;
    double phase = 0, voice = 0, air = 0, pitch = 0, bright = 0, time = 0;
    double places[3] = {500, 1500, 2600};
    Samples samples;
    // One sample's step towards the target; after the given seconds about 63% of the way is done.
    // Without it the values would jump from sound to sound.
    auto near = [](double& value, double target, double seconds) {
        value += (target - value) / (seconds * SAMPLE_RATE);
    };

    for (const Moment& moment : Moments(speaker, text)) {
        const Sound& sound = *moment.sound;
        int count = static_cast<int>(moment.seconds * SAMPLE_RATE);
        // The first sound starts at its own pitch instead of gliding up from 0.
        if (pitch == 0)
            pitch = moment.pitch;
        if (sound.hiss > 0)
            hissing.Set(sound.hiss, sound.hiss * 0.5);
        for (int i = 0; i < count; i++, time += 1.0 / SAMPLE_RATE) {
            // The last 1/80 second of a stop. At speed 1 a p of 0.05 s stays shut for 0.0375 s,
            // then the air shoots up within milliseconds.
            bool isBurst = IsStop(sound) && i > count - SAMPLE_RATE / 80;   // the lips or the tongue let go
            near(voice, sound.voice, 0.012);
            near(air, isBurst ? 0.5 : sound.noise, isBurst ? 0.001 : 0.01);
            near(pitch, moment.pitch, 0.035);
            // The pitch sways 5.5 times a second. This grows over the first 0.4 s of the whole
            // text, not of each sound, since time runs on.
            double hertz = HertzOf(pitch + 0.25 * std::sin(TURN * 5.5 * time) * std::min(1.0, time / 0.4));
            // Summed up rather than computed from time, so a changing pitch doesn't tear the wave.
            phase += hertz / SAMPLE_RATE;
            phase -= std::floor(phase);
            // The throat opens slowly and closes quickly.
            double opening = phase < 0.6    ? 0.5 - 0.5 * std::cos(TURN / 2 * phase / 0.6)
                             : phase < 0.75 ? std::cos(TURN / 4 * (phase - 0.6) / 0.15)
                                            : 0;
            // bright trails the opening by about 0.6 ms, so the difference keeps the quick closing
            // and loses most of the slow part.
            double buzz = opening - bright;
            near(bright, opening, 0.0006);
            double breath = noise.Next();
            // Air passes through the mouth's colours only for sounds without a hiss, such as h;
            // the others get theirs from `hissing` below.
            double input = voice * (buzz + 0.25 * speaker.breath * breath) + (sound.hiss > 0 ? 0 : 0.3 * air * breath);

            constexpr double VOLUMES[] = {1, 0.65, 0.35}, WIDTHS[] = {90, 120, 180};
            double sum = 0;
            for (int k = 0; k < 3; k++) {
                // A mouth of 1.2 moves the first colour of "a" from 800 to 960; the hiss isn't
                // moved.
                near(places[k], sound.colors[k] * speaker.mouth, 0.018);
                // The places glide with each sample, but the filters are set only at every 16th.
                // As i begins at 0, they are also set before a sound's first sample.
                if (i % 16 == 0)
                    colors[k].Set(places[k], WIDTHS[k]);
                sum += (k % 2 ? -1 : 1) * VOLUMES[k] * colors[k].Next(static_cast<float>(input));
            }
            if (sound.hiss > 0)
                sum += 0.5 * air * hissing.Next(static_cast<float>(breath));
            samples.push_back(static_cast<float>(sum));
        }
    }
    // Shorter if there are fewer samples than that. The very last one is multiplied by 0.
    int fade = std::min<int>(SAMPLE_RATE / 12, static_cast<int>(samples.size()));
    for (int i = 0; i < fade; i++)
        samples[samples.size() - 1 - i] *= static_cast<float>(i) / static_cast<float>(fade);
    return samples;
}

// Answers start and end in seconds, with a semicolon between the pairs. If only steps 5 to 29 are
// loud, that is 0.10,0.60. Silence gives an empty text.
std::string TalkTimes(const std::vector<float>& samples)
{
    constexpr size_t STEP = SAMPLE_RATE / 50;
    constexpr float LOUD = 0.12f;   // of the loudest step
    constexpr size_t SHORTEST_PAUSE = 7;
    std::vector<float> levels;
    for (size_t start = 0; start < samples.size(); start += STEP) {
        float sum = 0;
        for (size_t i = start; i < std::min(start + STEP, samples.size()); i++)
            sum += samples[i] * samples[i];
        levels.push_back(std::sqrt(sum / STEP));
    }
    // The limit goes with the loudest step, so the volume of the whole doesn't matter. In silence
    // it is 0, and no step lies above it.
    float loud = levels.empty() ? 0 : LOUD * *std::max_element(levels.begin(), levels.end());
    std::string times;
    for (size_t i = 0; i < levels.size(); i++) {
        if (levels[i] <= loud)
            continue;
        size_t start = i, end = i + 1;
        // Each loud step moves the end on, so up to six quiet ones, 0.12 s, are bridged; seven in
        // a row close the stretch.
        for (; i < levels.size() && i < end + SHORTEST_PAUSE; i++)
            if (levels[i] > loud)
                end = i + 1;
        times += Format(times.empty() ? "{0:0.00},{1:0.00}" : ";{0:0.00},{1:0.00}", static_cast<float>(start) / 50,
                        static_cast<float>(end) / 50);
    }
    return times;
}
