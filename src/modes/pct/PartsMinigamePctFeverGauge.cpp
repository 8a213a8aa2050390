/*
 * Shows the fever's progress as a number and as a height. SetGaugeValue sets the label at once but
 * stores only a target, which Update approaches frame by frame.
 */
#include "modes/pct/PartsMinigamePctFeverGauge.h"

#include "core/text/TextId.h"
#include "engine/ui/UITexture.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsMinigamePctFeverGauge, gauge, heartTexture, rainbowHeartTexture, heartWaveTexture, label)

void PartsMinigamePctFeverGauge::Initialize()
{
    auto resourceMgr = ResourceManager::Instance();
    heartTexture->SetMainTexture(resourceMgr->LoadResourceImmediately<Texture>(eResourceId::TEXTURE_PCT_FEVER_BAR, 1));
    rainbowHeartTexture->SetMainTexture(
        resourceMgr->LoadResourceImmediately<Texture>(eResourceId::TEXTURE_PCT_FEVER_BAR_RAINBOW, 1));
    heartWaveTexture->SetMainTexture(
        resourceMgr->LoadResourceImmediately<Texture>(eResourceId::TEXTURE_FEVERGAGELIQUID_A, 1));
    // Keeps the gauge where the template has put it until the first value arrives.
    targetValue = gauge->LocalPosition().y;
    SetFever(false);
}

void PartsMinigamePctFeverGauge::SetGaugeValue(int current, int max)
{
    label->SetText(eTextId::PROGRESS_PARAM, current, max);
    // 30 of 120 gives 0.25; the casts prevent a division of integers, which would give 0. A
    // maximum of 0 counts as empty.
    targetValue = max > 0 ? static_cast<float>(current) / static_cast<float>(max) : 0;
}

void PartsMinigamePctFeverGauge::SetFever(bool fever)
{
    heartTexture->SetActive(!fever);
    rainbowHeartTexture->SetActive(fever);
}

void PartsMinigamePctFeverGauge::Update()
{
    constexpr float APPROACH = 0.5f;
    // Covers half of what is left in each frame: from 0 to 1 it passes 0.5, 0.75 and 0.875.
    gauge->SetLocalPosY(Lerp(gauge->LocalPosition().y, targetValue, APPROACH));
}
