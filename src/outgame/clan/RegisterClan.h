/*
 * Declares the one call that registers the clan feature's component classes.
 */
#pragma once

void RegisterClan();
