// The dialogs over a story.
#pragma once

#include "engine/base/Callback.h"

namespace Dialogs {

void OpenStoryStartTouch(Action<> closeCallback);   // a tap anywhere begins the story
void OpenStoryEndTouch();                           // and one leaves it

}

void RegisterStoryDialogs();
