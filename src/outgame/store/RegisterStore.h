/*
 * Declares the one call that hooks the store into the game.
 */
#pragma once

void RegisterStore();
