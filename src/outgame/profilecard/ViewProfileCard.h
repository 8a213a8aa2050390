// The player's card: to look at, to design, and to take along as a picture.
#pragma once

#include "core/device/SaveTexture.h"
#include "outgame/profilecard/ProfileSetting.h"
#include "outgame/tutorial/TutorialDialogDefine.h"
#include "ui/screen/ViewBase.h"

class CustomUIButton;
class PartsDialogDarkFilter;
class PartsProfileCard;
class PartsProfileCardEditWindow;
class ScreenCapture;

class ViewProfileCard : public ViewBase {
public:
    void StartView() override;
    void FinishFadeIn() override;
    void FinishView() override { callbackFinishView(); }
    void OnBackKey() override;
    void Fields(FieldList& list) override;

protected:
    struct Kind {
        eTutorialId howTo;
        eSaveTextureType picture;
        eTextId shareText;
        eViewId otherCard;
    };
    virtual const Kind& CardKind() const;
    virtual void RequestCard();
    virtual bool CanChange() const { return true; }
    virtual bool HasOtherCard() const;
    virtual void StartEditing() { Edit(); }
    virtual bool TakeFirstVisit();   // true once: he is told how to make one
    void Begin();   // the server has told the card
    void Edit();

    Shared<ProfileSetting> profileSetting;   // as it is stored

private:
    void BindButtons();
    void backToTop();
    void revertSetting(bool isNotice);
    void saveEdit(const ProfileSetting& setting);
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

    Ref<PartsProfileCard> partsProfileCard;
    Ref<PartsProfileCardEditWindow> editUI;
    Ref<SceneObject> topUI;
    Ref<SceneObject> profileImagePanelTop, profileImagePanelEdit, fullDisplayPanel;   // where the card can be
    Ref<PartsDialogDarkFilter> fullDisplayFilter;
    Ref<ScreenCapture> screenCapture;
    Ref<CustomUIButton> switchButton, fullDisplayButton, editButton, savePictureButton, shareButton, howToButton,
        helpButton;

    Ref<SceneObject> currentParent;            // the card's place before it filled the screen
};
