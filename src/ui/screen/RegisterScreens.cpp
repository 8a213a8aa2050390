/*
 * Registers the component classes of the screen system and gives scripts two ways to find an
 * object by name: as the current view or as a dialog. Both finders turn the name into an answer
 * through the ids, and give null when nothing fits.
 */
#include "ui/screen/RegisterScreens.h"

#include "engine/app/ScriptNames.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/BgData.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/LoadingManager.h"
#include "ui/screen/PartsBackGround.h"
#include "ui/screen/PartsBand.h"
#include "ui/screen/PartsLoad.h"
#include "ui/screen/PartsLoadProgressBar.h"
#include "ui/screen/PartsNoticeWindow.h"
#include "ui/screen/ScreenCapture.h"
#include "ui/screen/TapEffectController.h"
#include "ui/screen/TweenPattern.h"
#include "ui/screen/TweenPatternSetting.h"
#include "ui/screen/UITextureAnimation.h"
#include "ui/screen/ViewBackgroundController.h"
#include "ui/screen/ViewEffectCamera.h"
#include "ui/screen/ViewManager.h"
#include "ui/screen/ViewStandIn.h"
#include "ui/screen/VortexEffect.h"

// Scripts name screens and dialogs by their ids, once they have come to rest.
static Ref<SceneObject> FindView(const std::string& name)
{
    auto views = ViewManager::Instance();
    // The order matters: the manager and its view have to exist before the id is compared. During
    // a change no view is found, not even under its right name, so a script has to ask again
    // later.
    bool isThere = views && views->CurrentView() && !views->IsChanging() && NameOf(views->CurrentViewId()) == name;
    return isThere ? views->CurrentView()->sceneObject : nullptr;
}

static Ref<SceneObject> FindDialog(const std::string& name)
{
    auto dialogs = DialogManager::Instance();
    // NONE stands in for a name that is no dialog's id.
    return dialogs ? dialogs->ObjectOf(ParseEnum(name, eDialogId::NONE)) : nullptr;
}

void RegisterScreens()
{
    // The finders fetch their manager at each call, so they can be added before either manager
    // exists.
    ScriptNames::AddFinder(&FindView);
    ScriptNames::AddFinder(&FindDialog);
    REGISTER(BgData);
    REGISTER(BlockLayerManager);
    REGISTER(LoadingManager);
    REGISTER(PartsBackGround);
    REGISTER(PartsBand);
    REGISTER(PartsLoad);
    REGISTER(PartsLoadProgressBar);
    REGISTER(PartsNoticeWindow);
    REGISTER(ScreenCapture);
    REGISTER(TapEffectController);
    REGISTER(TweenPattern);
    REGISTER(TweenPatternSetting);
    REGISTER(UITextureAnimation);
    REGISTER(ViewAnimationManager);
    REGISTER(ViewBackgroundController);
    REGISTER(ViewEffectCamera);
    REGISTER(ViewManager);
    REGISTER(ViewStandIn);
    REGISTER(VortexEffect);
}
