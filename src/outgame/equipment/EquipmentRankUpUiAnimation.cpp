/*
 * Play switches the object on and starts text, animation and sound together; the caller watches
 * IsPlaying and then calls Stop, as nothing here hides the object by itself.
 */
#include "outgame/equipment/EquipmentRankUpUiAnimation.h"

#include "core/text/TextId.h"
#include "engine/animator/Animator.h"
#include "sound/SoundManager.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(EquipmentRankUpUiAnimation, animator, textLabel)

void EquipmentRankUpUiAnimation::Play(eTextType type)
{
    bool isLevel = type == LevelUp;
    SetActive(true);
    textLabel->SetText(isLevel ? eTextId::EQUIPMENT_LEVEL_UP : eTextId::EQUIPMENT_RANK_UP);
    animator->Play("Equipment_anime_rank_up_text", 0, 0);
    SoundManager::Instance()->PlaySe(isLevel ? eSE::SYS_EQUIPMENT_POWER_UP_02 : eSE::SYS_EQUIPMENT_POWER_UP);
}

// Without the :: the member itself would be found, which takes no argument.
bool EquipmentRankUpUiAnimation::IsPlaying() const { return ::IsPlaying(*animator); }
void EquipmentRankUpUiAnimation::Stop() { SetActive(false); }
