// The kinds of stories: a thousandth of their group's id.
#pragma once

#include "engine/base/Fields.h"

namespace StoryDefine {

NAMED_ENUM(StoryDetailType, NONE, CHARACTER, MAIN, GUILD, EXTRA, EVENT, TOWER = 7, QUEST = 9, MAX)

}
