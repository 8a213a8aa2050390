/*
 * Declares the call that registers the story menus at startup.
 */
#pragma once

void RegisterStoryMenus();
