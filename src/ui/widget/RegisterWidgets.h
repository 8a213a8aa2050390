// The game's own widgets.
#pragma once

void RegisterWidgets();
