// What a replay's screens and battle hand to each other.
#pragma once

struct ReplayTempData {};
