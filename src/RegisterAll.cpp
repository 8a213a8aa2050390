#include "RegisterAll.h"

#include "core/boot/RegisterBoot.h"
#include "core/device/RegisterDevice.h"
#include "core/save/RegisterSave.h"
#include "engine/movie/RegisterMovie.h"
#include "engine/particle/RegisterParticle.h"
#include "engine/render/RegisterRender.h"
#include "engine/ui/RegisterUI.h"
#include "engine/ui/input/RegisterUIInput.h"
#include "resource/RegisterResource.h"
#include "sound/RegisterSound.h"
#include "ui/effect/RegisterEffects.h"
#include "ui/util/RegisterUtil.h"
#include "ui/dialog/RegisterDialogs.h"
#include "ui/widget/RegisterWidgets.h"

void RegisterAll()
{
    RegisterRender();
    RegisterMovie();
    RegisterParticle();
    RegisterUI();
    RegisterUIInput();
    RegisterBoot();
    RegisterDevice();
    RegisterSave();
    RegisterResource();
    RegisterSound();
    RegisterEffects();
    RegisterUtil();
    RegisterDialogs();
    RegisterWidgets();
}
