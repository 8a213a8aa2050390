// A battle as a text: who fights against whom, and the seed of its random numbers. One line a thing:
//     seed 7
//     limit 90                                seconds for each wave
//     unit 100101 level=12 rarity=3 rank=2    one of the party, up to five
//     wave 2001003 2002003                    the enemies of a wave, up to three waves
//     quest 11001002                          or those of a quest, with its time
//     auto                                    the party's union bursts begin by themselves
//     tap 100101 step=900 wave=2              or when the player asks for them; without a wave in the first
#pragma once

#include "battle/BattleManager.h"

#include <stdexcept>

struct BattleFileError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

BattleOpening ReadBattle(const std::string& text);   // names the line that is wrong
