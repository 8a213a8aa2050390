/*
 * Writes the area's name on the ribbon and starts its animations; SetAreaName starts none, so
 * PlayTitleAnime is needed to unroll it.
 */
#include "modes/quest/map/PartsQuestMapTitleAnimation.h"

#include "engine/animator/Animator.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsQuestMapTitleAnimation, titleAnimation, areaNameLabel)

void PartsQuestMapTitleAnimation::HideTitle() { titleAnimation->Play("hide", 0, 0); }
void PartsQuestMapTitleAnimation::PlayTitleAnime() { titleAnimation->Play("QuestTitle", 0, 0); }
void PartsQuestMapTitleAnimation::SetAreaName(const std::string& name) { areaNameLabel->SetText(name); }
