#include "RegisterAll.h"

#include "core/boot/RegisterBoot.h"
#include "core/device/RegisterDevice.h"
#include "core/save/RegisterSave.h"
#include "engine/movie/RegisterMovie.h"
#include "engine/render/RegisterRender.h"
#include "engine/ui/RegisterUI.h"
#include "engine/ui/input/RegisterUIInput.h"
#include "sound/RegisterSound.h"
#include "ui/widget/RegisterWidgets.h"

void RegisterAll()
{
    RegisterRender();
    RegisterMovie();
    RegisterUI();
    RegisterUIInput();
    RegisterBoot();
    RegisterDevice();
    RegisterSave();
    RegisterSound();
    RegisterWidgets();
}
