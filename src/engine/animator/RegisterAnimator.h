// The animator's class, by the name that templates use.
#pragma once

void RegisterAnimator();
