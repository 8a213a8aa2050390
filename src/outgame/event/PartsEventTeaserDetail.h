// Announces an event with a large picture and a button that leads to more.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;
class Texture;
class UITexture;

class ParamEventTeaserDetail final : public ParamDialogCommonAbstract {
public:
    ParamEventTeaserDetail(Ref<Texture> image, const std::string& mainButtonText, Action<> mainButtonClickCallback);

    const Ref<Texture> Image;   // may be missing
    const std::string MainButtonText;
    const Action<> MainButtonClickCallback;
};

class PartsEventTeaserDetail final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    Ref<UITexture> imageTexture;
    Ref<CustomUIButton> mainButton;
    Ref<CustomUILabel> mainButtonLabel;
};
