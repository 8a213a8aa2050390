// The player's card: to look at, to design, and to take along as a picture.
#pragma once

#include "core/device/SaveTexture.h"
#include "outgame/profilecard/ProfileSetting.h"
#include "ui/screen/ViewBase.h"

class CustomUIButton;
class PartsDialogDarkFilter;
class PartsMyProfileCard;
class PartsProfileCardEditWindow;
class ScreenCapture;

class ViewProfileCard final : public ViewBase {
public:
    void StartView() override;
    void FinishFadeIn() override;
    void FinishView() override { callbackFinishView(); }
    void OnBackKey() override;
    void Fields(FieldList& list) override;

private:
    void Begin();   // the server has told the card
    void BindButtons();
    void backToTop();
    void Edit();
    void revertSetting(bool isNotice);
    void saveEdit(const MyProfileSetting& setting);
    void onSettingUpdate();
    void PlaceCard(Ref<SceneObject> parent);

    void OpenFullDisplay();
    void CloseFullDisplay();
    bool IsFullDisplay() const;
    void onClickSavePicture();
    void onClickShare();
    Routine TakePicture(Action<> onTaken);
    void OnPictureSaved(eSaveTextureResult result);
    void TellOfPicture(const std::string& title, const std::string& message);

    Ref<PartsMyProfileCard> partsProfileCard;
    Ref<PartsProfileCardEditWindow> editUI;
    Ref<SceneObject> topUI;
    Ref<SceneObject> profileImagePanelTop, profileImagePanelEdit, fullDisplayPanel;   // where the card can be
    Ref<PartsDialogDarkFilter> fullDisplayFilter;
    Ref<ScreenCapture> screenCapture;
    Ref<CustomUIButton> switchButton, fullDisplayButton, editButton, savePictureButton, shareButton, howToButton,
        helpButton;

    Shared<MyProfileSetting> profileSetting;   // as it is stored
    Ref<SceneObject> currentParent;            // the card's place before it filled the screen
};
