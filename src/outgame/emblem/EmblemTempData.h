// What the emblem and mission screens hand to each other.
#pragma once

struct EmblemTempData {};
