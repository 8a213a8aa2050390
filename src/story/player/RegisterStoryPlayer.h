// The widgets of the story player, by the names that templates use.
#pragma once

void RegisterStoryPlayer();
