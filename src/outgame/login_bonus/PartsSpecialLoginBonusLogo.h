// The name of a special login bonus, and when it is.
#pragma once

#include "outgame/login_bonus/LoginBonusLogo.h"

class Texture;

class PartsSpecialLoginBonusLogo final : public LoginBonusLogo {
public:
    void SetData(Ref<Texture> logo, Ref<Texture> glow);   // without one, the template's own stays
    Ref<CustomUILabel> SceudleLabel() const { return sceduleLabel; }

    void Fields(FieldList& list) override;

private:
    Ref<UITexture> logoTexture, logoGlowTexture;
    Ref<CustomUILabel> sceduleLabel;
};
