// What screens show of a character.
#pragma once

void RegisterCharacter();
