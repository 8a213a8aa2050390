// Tells what an icon stands for, on a sheet beside it. The icon shines through the dark, until the finger on it is lifted
// or, where there is more to read, until the player closes the sheet.
#pragma once

#include "engine/app/Application.h"
#include "ui/dialog/DialogBase.h"

class CustomUIButton;
class CustomUILabel;
class UIScrollView;
class UISprite;
class UITexture;
class UnitIcon;
struct PopUpContent;

class DialogPopUp final : public DialogBase, public ApplicationListener {
public:
    enum class eClosingTiming { RELEASE_PRESS_OBJECT, CLICK_CLOSE_BUTTON };
    void Show(const Component& icon, const PopUpContent& content, eClosingTiming timing, Action<> onClosed);
    void ShowInBattle(const Component& panel, const PopUpContent& content);   // above it, while it is held

    void Fields(FieldList& list) override;

private:
    void Init() override;
    void Update() override;
    void OnApplicationPause(bool isPaused) override;
    void startShow() override;
    void finishHide() override;
    void onDestroy() override { GiveBack(); }

    void ShowUntil(eClosingTiming timing);
    void Fill(const PopUpContent& content);
    void ShowUnits(const PopUpContent& content);
    void FitBackground();
    void GiveBack();

    Ref<SceneObject> iconViewArea;   // of the pressed icon; stands where its parent does
    Ref<SceneObject> popUpBody;
    Ref<UISprite> popUpBackground;
    Ref<SceneObject> iconNode;       // a unit's icon, or the picture of anything else
    Ref<UITexture> pictureTexture;
    Ref<CustomUILabel> nameLabel, posessionLabel, descriptionLabel;
    Ref<SceneObject> subPop;         // what it does in numbers, or who wears it
    Ref<CustomUILabel> subHeaderLabel, subDescriptionLabel;
    List<Ref<SceneObject>> unitIconArea;
    Ref<CustomUIButton> closeButton;

    Ref<UnitIcon> shownUnit;
    List<Ref<UnitIcon>> unitIcons;
    Ref<SceneObject> longPressObject, longPressObjectParent;
    int formerSiblingIndex = 0;
    Ref<UIScrollView> heldList;      // in which the icon lies
    eClosingTiming closingTiming{};
    Action<> closeCallback;
};
