/*
 * Makes motions known to the engine: the component types, a finder for scripts, and the loader for
 * motion files. RegisterMotion has to run before templates or assets that use these types are
 * loaded.
 */
#include "motion/runtime/RegisterMotion.h"

#include "engine/app/ScriptNames.h"
#include "engine/scene/Assets.h"
#include "motion/presentation/DialogVexelPlayer.h"
#include "motion/presentation/EffectActionController.h"
#include "motion/presentation/PartsSkipButton.h"
#include "motion/presentation/VexelPlayer.h"
#include "motion/runtime/VxAsset.h"
#include "motion/runtime/VxMeshRenderer.h"
#include "motion/runtime/VxRoot.h"
#include "motion/runtime/VxRootManager.h"
#include "motion/runtime/VxTextMesh.h"
#include "motion/ui/VxImageNumber.h"
#include "motion/ui/VxMultiTemplateComponent.h"
#include "motion/ui/VxObjectScroll.h"
#include "motion/ui/VxObjectScrollList.h"
#include "motion/ui/VxProgressBar.h"
#include "motion/ui/VxSlideBar.h"
#include "motion/ui/VxTextScroll.h"
#include "motion/ui/VxUpDownArrow.h"

// A missing file gives null. A file that is there but makes no sense throws VxAssetError from the
// constructor of VxAsset instead, so callers meet two kinds of failure.
static std::unique_ptr<Object> LoadMotion(const std::string& name)
{
    std::optional<std::string> file = Assets::ReadContent("motions/" + name + ".motion");
    return file ? std::make_unique<VxAsset>(name, *file) : nullptr;
}

// Every MotionStage calls this again, so whatever is added here must bear being registered more
// than once in a process.
void RegisterMotion()
{
    REGISTER(VxRootManager);
    REGISTER(VxRoot);
    REGISTER(VxMeshRenderer);
    REGISTER(VxTextMesh);
    REGISTER(VxButton);
    REGISTER(VxCheckButton);
    REGISTER(VxCheckButtonList);
    REGISTER(VxImageNumber);
    REGISTER(VxMultiTemplateComponent);
    REGISTER(VxObjectScroll);
    REGISTER(VxObjectScrollList);
    REGISTER(VxProgressBar);
    REGISTER(VxScrollBar);
    REGISTER(VxSlideBar);
    REGISTER(VxTextScroll);
    REGISTER(VxUpDownArrow);
    REGISTER(VexelPlayer);
    REGISTER(EffectActionController);
    REGISTER(ParticleInfo);
    REGISTER(SkeletonInfo);
    REGISTER(SoundInfo);
    REGISTER(DialogVexelPlayer);
    REGISTER(PartsSkipButton);
    ScriptNames::AddFinder(&DialogVexelPlayer::FindForScript);
    // Ties the asset type to its folder and file ending, which have to agree with the path that
    // LoadMotion puts together.
    Assets::SetLoader(typeid(VxAsset), "motions", {".motion"}, LoadMotion);
}
