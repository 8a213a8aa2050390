// A question about a saved layout, with its picture. Whoever saves a floor sees what it replaces.
#pragma once

#include "modes/room/layout/RoomMysetUIData.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;
class PartsDialogListingObject;
class PartsRoomMysetIcon;
class UISprite;

struct ParamDialogRoomMysetConfirm final : ParamDialogCommonAbstract {
    enum class eType { Set, Write, Clear };

    ParamDialogRoomMysetConfirm(eType type, const RoomMysetUIData::Param& slot);

    const eType ConfirmType;
    const std::string MysetName;
    const bool IsRewrite;
    const Ref<Texture> AlreadySaveTexture;           // or null
    std::unique_ptr<Texture> ScreenCaptureTexture;   // of the floor that is saved
};

class PartsDialogRoomMysetConfirm final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> headerLabel;
    Ref<PartsRoomMysetIcon> rightIcon, centerIcon, leftIcon;
    Ref<PartsDialogListingObject> mysetName;
    Ref<UISprite> arrowSprite;

    Shared<ParamDialogRoomMysetConfirm> confirmParam;   // it holds a picture
};
