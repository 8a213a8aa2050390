// The classes of touch, of the widgets that take it, and of the tweens, by the names that templates use.
#pragma once

void RegisterUIInput();
