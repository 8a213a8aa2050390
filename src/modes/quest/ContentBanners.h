// Which of the modes that run for some days are there now, for the screens that lead to them.
#pragma once

#include "data/QuestDefine.h"

namespace QuestUtility {

List<QuestDefine::eContentBannerType> GetContentBannerList();   // who opened last comes first; without clan battles

}
