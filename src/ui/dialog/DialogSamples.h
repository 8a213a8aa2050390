// A sample call of every function that opens a dialog. One test makes them all, so that a new dialog is covered on the
// day it comes. Features list theirs where they register their classes:
//     SAMPLE_DIALOG(OpenTitleMenu());
#pragma once

#include "ui/dialog/DialogManager.h"

#include <map>
#include <string>

namespace Dialogs {}   // whose functions open them

namespace DialogSamples {

using Opener = void (*)();
std::map<std::string, Opener>& All();      // by the call
std::map<std::string, Opener>& Asking();   // the server, before they open: only for scripts
void AddScriptStep();                   // for looking at them: dialog OpenTitleMenu

}

#define SAMPLE_DIALOG(...)                                                                                             \
    DialogSamples::All()[#__VA_ARGS__] = [] { using namespace Dialogs; __VA_ARGS__; }
#define SAMPLE_ASKING_DIALOG(...)                                                                                      \
    DialogSamples::Asking()[#__VA_ARGS__] = [] { using namespace Dialogs; __VA_ARGS__; }
