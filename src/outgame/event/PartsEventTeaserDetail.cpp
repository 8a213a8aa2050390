/*
 * Opens a full-size dialog with an event's picture, a main button and a close button.
 * OpenEventTeaserDialog loads the picture and packs it with the button's text and callback into a
 * param; InitializeParam takes them out again and fills the widgets. The close button goes another
 * way, through the common dialog parameters.
 */
#include "outgame/event/PartsEventTeaserDetail.h"

#include "core/text/TextId.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "outgame/event/EventDialogs.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsEventTeaserDetail, imageTexture, mainButton, mainButtonLabel)

ParamEventTeaserDetail::ParamEventTeaserDetail(Ref<Texture> image, const std::string& mainButtonText,
                                               Action<> mainButtonClickCallback)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_EVENT_TEASER_DETAIL), Image(image),
      MainButtonText(mainButtonText), MainButtonClickCallback(std::move(mainButtonClickCallback))
{
}

void Dialogs::OpenEventTeaserDialog(eResourceId teaserResourceId, int64_t teaserResourceIndex,
                                    const std::string& mainButtonText, Action<> mainButtonClickCallback,
                                    Action<> closeCallback)
{
    // Loaded before the dialog is requested, so the param holds the final picture, or none, from
    // the start.
    auto image = ResourceManager::Instance()->LoadResourceImmediately<Texture>(teaserResourceId, teaserResourceIndex);
    auto param = MakeShared<ParamEventTeaserDetail>(image, mainButtonText, std::move(mainButtonClickCallback));
    param->SetTitle(eTextId::EVENT_TEASER_DIALOG_TITLE);
    param->SetOneButtonParam(eTextId::CLOSE, false, std::move(closeCallback));
    DialogManager::Instance()->OpenFullSizeCommon(eDialogId::EVENT_TEASER_DETAIL, param);
}

void PartsEventTeaserDetail::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    auto teaser = param.As<ParamEventTeaserDetail>();
    imageTexture->SetMainTexture(teaser->Image);
    // A click runs the caller's callback and nothing more from here; closeCallback belongs to the
    // other button.
    mainButton->onClick = {teaser->MainButtonClickCallback};
    mainButtonLabel->SetText(teaser->MainButtonText);
}
