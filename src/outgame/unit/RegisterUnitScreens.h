/*
 * Declares the one function that registers the unit screens' classes.
 */
#pragma once

void RegisterUnitScreens();
