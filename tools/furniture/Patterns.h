// What things are made of: boards, stones, cloth. Each pattern gives the color at a place on a thing's side.
#pragma once

#include "tools/furniture/Mesh.h"

Vector PatternAt(const Material& material, Vector local, Vector normal);
