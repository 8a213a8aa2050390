// The menu and its album page.
#pragma once

void RegisterMenu();
