/*
 * Declares the single call that registers the clan ranking's classes.
 */
#pragma once

void RegisterClanRanking();
