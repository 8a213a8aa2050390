/*
 * Declares the one call that registers the clan battle's top classes.
 */
#pragma once

void RegisterClanBattleTop();
