/*
 * Fills the body of a dialog that has nothing but a text. InitializeParam keeps the parameter and
 * writes its message in gray into one label; StartShow later moves that label to the height that
 * the parameter works out.
 */
#include "ui/dialog/PartsDialogCommonText.h"

#include "core/util/ColorUtil.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogUtil.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogCommonText, mainText)

static constexpr int WIDTH_IN_LARGER_ONES = 700;

ParamDialogCommonText::ParamDialogCommonText(eDialogSize size)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_COMMON_TEXT), DialogSize(size)
{
}

void PartsDialogCommonText::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    textParam = param.As<ParamDialogCommonText>();
    // A parameter that doesn't convert leaves textParam null, and then StartShow leaves the label
    // where it is.
    if (!textParam)
        return;
    if (textParam->DialogSize != eDialogSize::Small)
        mainText->SetWidth(WIDTH_IN_LARGER_ONES);
    mainText->SetText(ColorUtil::EnchantCode(eColor::GRAY, textParam->MainText));
}

void PartsDialogCommonText::SetDepth(int depth) { mainText->SetDepth(depth); }

void PartsDialogCommonText::StartShow()
{
    if (textParam)
        mainText->sceneObject->SetLocalPosition({0, static_cast<float>(textParam->CalcAlertRiviseHeight()), 1});
}
