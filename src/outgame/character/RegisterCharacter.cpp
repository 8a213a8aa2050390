#include "outgame/character/RegisterCharacter.h"

#include "data/UnitStatus.h"
#include "outgame/character/CharacterDialogs.h"
#include "outgame/character/PartsCharacterDetail.h"
#include "outgame/character/PartsDialogCharacterDetail.h"
#include "ui/dialog/DialogSamples.h"

void RegisterCharacter()
{
    REGISTER(CharaDetailUnitSkillInfo);
    REGISTER(PartsCharacterDetail);
    REGISTER(PartsDialogCharacterDetail);
    SAMPLE_DIALOG(OpenDialogCharacterDetail(UnitUtility::GetUnitMaxParam(100101), true));
}
