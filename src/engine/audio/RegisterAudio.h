// The sound classes, by the names that templates use.
#pragma once

void RegisterAudio();
