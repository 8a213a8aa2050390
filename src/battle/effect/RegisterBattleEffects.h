/*
 * Declares the one call that registers the circle effect components.
 */
#pragma once

void RegisterBattleEffects();
