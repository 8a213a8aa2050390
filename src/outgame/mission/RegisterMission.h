/*
 * Declares the one call that sets up the mission code.
 */
#pragma once

void RegisterMission();
