// Scrolling views and the lists in them.
#pragma once

void RegisterUIScroll();
