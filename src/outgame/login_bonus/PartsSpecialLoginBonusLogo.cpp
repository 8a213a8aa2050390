/*
 * Puts a logo and its glow on the template's two textures, each checked by itself, so a missing
 * picture or widget leaves the other unaffected.
 */
#include "outgame/login_bonus/PartsSpecialLoginBonusLogo.h"

#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(LoginBonusLogo, PartsSpecialLoginBonusLogo, logoTexture, logoGlowTexture, sceduleLabel)

void PartsSpecialLoginBonusLogo::SetData(Ref<Texture> logo, Ref<Texture> glow)
{
    if (logo && logoTexture)
        logoTexture->SetMainTexture(logo);
    if (glow && logoGlowTexture)
        logoGlowTexture->SetMainTexture(glow);
}
