/*
 * Declares one free function, without arguments and without a result.
 */
#pragma once

void RegisterUnit();
