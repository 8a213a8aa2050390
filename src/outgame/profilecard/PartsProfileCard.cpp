#include "outgame/profilecard/PartsProfileCard.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "engine/render/Material.h"
#include "engine/ui/UITexture.h"
#include "ui/figure/FacialCharacter.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsProfileCard, frameTexture, previewFrameTexture, facialCharacter, stillTexture, profileLabels)

void PartsProfileCard::setLabel(eLabelKind kind, int param, bool disp)
{
    if (param != -1)
        setLabel(kind, std::to_string(param), disp);
}

void PartsProfileCard::setLabel(eLabelKind kind, const std::string& text, bool disp)
{
    int index = static_cast<int>(kind);
    if (index < profileLabels.Count() && profileLabels[index])
        profileLabels[index]->SetText(disp ? text : ConstText::Name(eTextId::HYPHEN));
}

// The character was kept for other screens, too; nobody else gives it back.
void PartsProfileCard::OnDestroy()
{
    if (!facialCharacter)
        return;
    facialCharacter->SetUnloadTypeToNone();
    facialCharacter->Unload();
}
