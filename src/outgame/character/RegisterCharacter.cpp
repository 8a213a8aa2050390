/*
 * Passes the components, the dialogs and the view for showing characters to REGISTER in one call;
 * a new class of this kind needs its own line.
 */
#include "outgame/character/RegisterCharacter.h"

#include "outgame/character/DialogCharacterViewMode.h"
#include "outgame/character/PartsCharacterDetail.h"
#include "outgame/character/PartsDialogCharacterDetail.h"
#include "outgame/character/ViewNewCharacterIntroduction.h"

void RegisterCharacter()
{
    REGISTER(CharaDetailUnitSkillInfo);
    REGISTER(DialogCharacterViewMode);
    REGISTER(PartsCharacterDetail);
    REGISTER(PartsDialogCharacterDetail);
    REGISTER(ViewNewCharacterIntroduction);
}
