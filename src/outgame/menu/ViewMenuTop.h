// The menu: a page of buttons to all that is not part of every day.
#pragma once

#include "engine/app/Application.h"
#include "ui/screen/ViewBase.h"

class CustomUIButton;
class UISprite;

class ViewMenuTop final : public ViewBase, public ApplicationListener {
public:
    static void AddLaunchSettings();

    void StartView() override;
    void FinishFadeIn() override;
    void FinishView() override { callbackFinishView(); }
    void Fields(FieldList& list) override;

private:
    void PlaceOptionalButtons();
    void onClickEmblem();
    void onClickTitle();
    void onClickAchievement();
    void OnApplicationPause(bool isPaused) override;
    Routine CheckSignInOut();

    Ref<CustomUIButton> shopButton, itemButton, albumButton, profileButton, supportButton, helpButton, systemButton,
        titleButton;
    Ref<CustomUIButton> debugButton;   // for developers

    // Some players don't have all of these. The others move up into the first places.
    Ref<CustomUIButton> cartoonButton, dataTransferButton, accountTransferButton, performanceButton, emblemButton;
    List<Ref<SceneObject>> buttonPositionList;
    Ref<UISprite> emblemNewIcon;
    bool isAchievementOn = false;   // the player looks at them, and may sign in or out there
    Routine signInCheck;
};
