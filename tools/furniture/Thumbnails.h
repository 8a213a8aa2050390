// Things as they are seen in lists: small, and on a tile as an icon.
#pragma once

#include "tools/furniture/Kit.h"

void KeepThumbnails(const Mesh& mesh, int itemId, int level, const Kit& kit);
