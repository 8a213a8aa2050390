/*
 * Declares the one call that registers the arena's component classes.
 */
#pragma once

void RegisterArena();
