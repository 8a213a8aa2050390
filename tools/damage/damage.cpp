// starloom-damage [READER] [COUNT] [SEED]: what RunDamaged does, for readers whose names begin so.
// starloom-damage READER FILE: an input that was left behind.
#include "tools/damage/Damage.h"

#include "TestPlayingGame.h"
#include "server/TestGameServer.h"

#include <cstdio>
#include <cstdlib>
#include <filesystem>

static std::vector<DamagedReader> AllReaders()
{
    std::vector<DamagedReader> all = AnswerReaders();
    for (const auto& more : {ServerReaders(), FileReaders()})
        all.insert(all.end(), more.begin(), more.end());
    return all;
}

int main(int count, char** arguments)
{
    // Without arguments wanted is empty, and every name begins with an empty text, so all readers
    // run.
    std::string wanted = count > 1 ? arguments[1] : "", second = count > 2 ? arguments[2] : "";
    DamageRun run;
    if (!second.empty())
        run.count = std::atoll(second.c_str());
    if (count > 3)
        run.seed = std::strtoull(arguments[3], nullptr, 10);

    RegisterServer();
    PlayingGame game;
    bool isKnown = false;
    for (const DamagedReader& reader : AllReaders()) {
        if (!reader.name.starts_with(wanted))
            continue;
        isKnown = true;
        // A file wins over a count: if a file called 500 lies in the working folder, 500 means
        // that file.
        if (std::filesystem::is_regular_file(second))
            ReadOnce(reader, second);
        else
            RunDamaged(reader, run);
    }
    // Refused inputs don't change this: a refusal is a proper answer, and what breaks a limit has
    // ended the program before it gets here.
    if (isKnown)
        return 0;
    std::printf("No reader's name begins with '%s'. There are:", wanted.c_str());
    for (const DamagedReader& reader : AllReaders())
        std::printf(" %s", reader.name.c_str());
    std::printf("\n");
    return 1;
}
