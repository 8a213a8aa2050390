/*
 * Declares the one call that registers the story scene's types.
 */
#pragma once

void RegisterStoryScene();
