#pragma once

#include "engine/base/Text.h"
