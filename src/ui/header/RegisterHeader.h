/*
 * Declares the one function that registers the header's and footer's components.
 */
#pragma once

void RegisterHeader();
