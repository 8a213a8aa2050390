/*
 * Makes the story player's widget classes known to the engine, which has to happen before a
 * template that uses one of them is loaded.
 */
#include "story/player/RegisterStoryPlayer.h"

#include "resource/BuiltInResources.h"
#include "story/player/StoryChoiceButton.h"
#include "story/player/StoryFindHelper.h"
#include "story/player/StoryLogContainer.h"
#include "story/player/StoryLogController.h"
#include "story/player/StoryMask.h"
#include "story/player/StoryMenu.h"
#include "story/player/StoryTitleTelop.h"
#include "ui/figure/StoryLipSyncData.h"

void RegisterStoryPlayer()
{
    REGISTER(StoryChoiceButton);
    REGISTER(StoryFindHelper);
    REGISTER(StoryLogContainer);
    REGISTER(StoryLogController);
    REGISTER(StoryMask);
    REGISTER(StoryMenu);
    REGISTER(StoryTitleTelop);
    // This is a data asset and not a widget, so it is registered by another call and with its name
    // written out.
    RegisterDataAsset<LipSyncData>("LipSyncData");
}
