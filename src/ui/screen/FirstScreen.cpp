/*
 * Puts a screen made from a template under the ViewManager. One button counts its clicks, and the
 * other locks and unlocks it; a click on the locked button changes the text but not the count.
 */
#include "ui/screen/FirstScreen.h"

#include "engine/scene/Template.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(FirstScreen, countButton, lockButton, countLabel)

void FirstScreen::Show()
{
    SceneObject::Instantiate(*Template::Load("screens/FIRST_SCREEN"), ViewManager::Instance()->sceneObject);
}

void FirstScreen::Wake()
{
    countButton->onClick = {Bind(this, &FirstScreen::OnCount)};
    countButton->onDisabledClick = {Bind(this, [this] { countLabel->SetText("It is locked"); })};
    lockButton->onClick = {Bind(this, &FirstScreen::OnLock)};
}

void FirstScreen::OnCount()
{
    count++;
    countLabel->SetText("{0}", count);
}

void FirstScreen::OnLock() { countButton->SetEnabled(!countButton->IsEnabled()); }
