// Tweens and debug components.
#pragma once

void RegisterUtil();
