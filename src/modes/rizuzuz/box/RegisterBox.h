/*
 * Declares the one call that registers the classes of the box.
 */
#pragma once

void RegisterBox();
