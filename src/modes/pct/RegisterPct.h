/*
 * Declares the single call that sets up this mode's classes.
 */
#pragma once

void RegisterPct();
