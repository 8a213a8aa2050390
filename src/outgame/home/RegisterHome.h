/*
 * Declares the single call that registers the home screen's components.
 */
#pragma once

void RegisterHome();
