// A sample call of every function that opens a dialog. One test makes them all, so that a new dialog is covered on the
// day it comes, and scripts open them by their names. They stand beside the feature's tests, in Feature_samples.cpp:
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
void AddScriptStep();                      // for looking at them: dialog OpenTitleMenu; without a name it closes all

}

#define SAMPLE_DIALOG(...) ADD_SAMPLE_DIALOG(All, __COUNTER__, #__VA_ARGS__, __VA_ARGS__)
#define SAMPLE_ASKING_DIALOG(...) ADD_SAMPLE_DIALOG(Asking, __COUNTER__, #__VA_ARGS__, __VA_ARGS__)
#define ADD_SAMPLE_DIALOG(samples, number, ...) ADD_NUMBERED_SAMPLE_DIALOG(samples, number, __VA_ARGS__)
#define ADD_NUMBERED_SAMPLE_DIALOG(samples, number, name, ...)                                                         \
    [[maybe_unused]] static const bool SAMPLE_DIALOG_##number =                                                        \
        DialogSamples::samples().emplace(name, [] { using namespace Dialogs; __VA_ARGS__; }).second
