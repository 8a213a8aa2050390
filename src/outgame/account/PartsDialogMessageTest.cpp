/*
 * Wires a panel of four buttons to a client that signs in and posts. The calls build on each
 * other: first a request token, then an access token got with the number from the pin field, then
 * posts with the text from the other field. InitOnAwake sets the handlers, and InitializeParam
 * resets both fields.
 */
#include "outgame/account/PartsDialogMessageTest.h"

#include "core/text/TextId.h"
#include "engine/app/Application.h"
#include "engine/ui/input/UIInput.h"
#include "outgame/account/AccountDialogs.h"
#include "outgame/account/TwitterClient.h"
#include "resource/AssetManager.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"

FIELDS(PartsDialogMessageTest, client, requestTokenButton, enterPinButton, postButton, postPictureButton, pin,
       tweetText)

void PartsDialogMessageTest::InitOnAwake()
{
    requestTokenButton->onClick = {Bind(this, [this] { client->GetRequestToken(); })};
    enterPinButton->onClick = {Bind(this, [this] { client->GetAccessToken(pin->Value()); })};
    postButton->onClick = {Bind(this, [this] { client->PostTweet(tweetText->Value()); })};
    postPictureButton->onClick = {Bind(this, &PartsDialogMessageTest::PostWithPicture)};
}

void PartsDialogMessageTest::InitializeParam(Shared<ParamDialogCommonAbstract>)
{
    pin->SetValue("");
    tweetText->SetValue("test tweet");
}

void PartsDialogMessageTest::PostWithPicture()
{
    // The capture and the post share this one path, so that the picture sent is the one written
    // here.
    std::string file = AssetManager::GetAssetSaveRootPath() + "HiScore.png";
    Application::CaptureScreenshot(file);
    client->PostTweet(tweetText->Value(), file);
}

void Dialogs::OpenMessageTest()
{
    struct Param : ParamDialogCommonAbstract {
        Param() : ParamDialogCommonAbstract(eResourceId::VIEW_DEBUG) {}
    };
    auto param = MakeShared<Param>();
    param->SetTitle("Short Messages");
    param->SetOneButtonParam(eTextId::CLOSE, false);
    DialogManager::Instance()->OpenBigCommon(eDialogId::COMMON_BIG_TEXT, param);
}
