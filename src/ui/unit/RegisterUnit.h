/*
 * Declares the call that registers the unit components and the "units" print.
 */
#pragma once

void RegisterUnit();
