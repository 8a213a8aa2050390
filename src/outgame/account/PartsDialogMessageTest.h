// The debug menu's panel for trying out short messages: sign in, bring back the number, post with or without a picture.
#pragma once

#include "ui/dialog/PartsDialogAbstract.h"

class UIInput;
namespace Quendo {
class TwitterClient;
}

class PartsDialogMessageTest final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    void InitOnAwake() override;
    void PostWithPicture();

    Ref<Quendo::TwitterClient> client;
    Ref<CustomUIButton> requestTokenButton, enterPinButton, postButton, postPictureButton;
    Ref<UIInput> pin, tweetText;
};
