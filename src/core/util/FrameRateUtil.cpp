/*
 * Hands a frame rate to the quality manager, if there is one yet, and then to the application.
 */
#include "core/util/FrameRateUtil.h"

#include "core/Toolbox.h"
#include "core/device/QualityManager.h"
#include "engine/app/Application.h"

void FrameRateUtil::ChangeRate(int framesPerSecond)
{
    if (Toolbox::QualityManager)
        Toolbox::QualityManager->SetFrameRate(framesPerSecond);
    Application::SetTargetFrameRate(framesPerSecond);
}

void FrameRateUtil::ChangeToDefaultRate() { ChangeRate(30); }
void FrameRateUtil::ChangeToMaxRate() { ChangeRate(60); }
