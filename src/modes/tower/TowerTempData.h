// What the tower's screens and battles hand to each other.
#pragma once

struct TowerTempData {};
