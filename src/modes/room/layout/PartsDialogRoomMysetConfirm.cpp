/*
 * Builds one question dialog in three forms, chosen by the type in its parameter. The parameter
 * takes the name, the old picture and whether there is a layout from the slot when it is made, and
 * the dialog derives its header and its pictures from those.
 */
#include "modes/room/layout/PartsDialogRoomMysetConfirm.h"

#include "core/text/TextId.h"
#include "engine/ui/UISprite.h"
#include "modes/room/layout/PartsRoomMysetIcon.h"
#include "resource/ResourceId.h"
#include "ui/dialog/PartsDialogListingObject.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogRoomMysetConfirm, headerLabel, rightIcon, centerIcon, leftIcon, mysetName, arrowSprite)

using eType = ParamDialogRoomMysetConfirm::eType;

ParamDialogRoomMysetConfirm::ParamDialogRoomMysetConfirm(eType type, const RoomMysetUIData::Param& slot)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_ROOM_MYSET_CONFIRM), ConfirmType(type),
      MysetName(slot.ShownName()), IsRewrite(slot.HasLayout()), AlreadySaveTexture(slot.ThumbTexture.get())
{
}

static eTextId HeaderOf(const ParamDialogRoomMysetConfirm& param)
{
    // Only Write gets as far as IsRewrite, so setting and clearing ignore it.
    return param.ConfirmType == eType::Set     ? eTextId::ROOM_MYSET_SET_HEADER
           : param.ConfirmType == eType::Clear ? eTextId::ROOM_MYSET_CLEAR_HEADER
           : param.IsRewrite                   ? eTextId::ROOM_MYSET_REWRITE_HEADER
                                               : eTextId::ROOM_MYSET_SAVE_HEADER;
}

void PartsDialogRoomMysetConfirm::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    // Kept in a member, because rightIcon only refers to the captured texture that the parameter
    // owns.
    confirmParam = param.As<ParamDialogRoomMysetConfirm>();
    if (!confirmParam)
        return;
    bool isWritten = confirmParam->ConfirmType == eType::Write;
    headerLabel->SetText(HeaderOf(*confirmParam));
    mysetName->RightText()->SetText(confirmParam->MysetName);
    centerIcon->SetIconByTexture(confirmParam->AlreadySaveTexture);
    leftIcon->SetIconByTexture(confirmParam->AlreadySaveTexture);
    rightIcon->SetIconByTexture(confirmParam->ScreenCaptureTexture.get());
    // Setting and clearing show one picture in the middle; writing shows the old one and the new
    // one with the arrow.
    centerIcon->SetActive(!isWritten);
    leftIcon->SetActive(isWritten);
    rightIcon->SetActive(isWritten);
    arrowSprite->SetActive(isWritten);
}
