/*
 * Declares the one call that registers the battle's classes.
 */
#pragma once

void RegisterBattle();
