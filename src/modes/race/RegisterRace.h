/*
 * Declares the single call that registers the race's components and data assets.
 */
#pragma once

void RegisterRace();
