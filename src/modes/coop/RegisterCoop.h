/*
 * Declares a single free function that takes nothing and returns nothing.
 */
#pragma once

void RegisterCoop();
