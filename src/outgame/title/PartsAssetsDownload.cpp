/*
 * Shows the progress of a download as a percentage and a gauge. StartView sets both to zero and
 * starts loading; SetLoadingGauge reads the current progress at each call.
 */
#include "outgame/title/PartsAssetsDownload.h"

#include "core/Toolbox.h"
#include "engine/ui/UITexture.h"
#include "engine/ui/input/UIProgressBar.h"
#include "resource/AssetManager.h"
#include "resource/ResourceManager.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsAssetsDownload, labelProgressPercent, gaugeDownload, textures, loadingImageNode)

void PartsAssetsDownload::StartView(Action<> finishCallback)
{
    labelProgressPercent->SetText("\u300000.00％");
    gaugeDownload->SetValue(0);
    resourceMgr->StartLoad(Bind(this, [this, finishCallback] {
        // The flag comes after finishCallback, and until then SetLoadingGauge leaves the zero
        // display alone.
        finishCallback();
        setLoadGaugeFlag = true;
    }));
}

void PartsAssetsDownload::SetLoadingGauge()
{
    if (!setLoadGaugeFlag)
        return;
    auto& observer = Toolbox::AssetManager->ObserveManager;
    labelProgressPercent->SetText(observer.GetProgrssText() + "%");
    gaugeDownload->SetValue(observer.GetProgress());
}
