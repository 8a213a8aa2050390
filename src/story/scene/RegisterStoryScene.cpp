/*
 * Makes the story scene's components, the battle's data asset and the dialogs known to the engine.
 * The asset is registered under a name given as text.
 */
#include "story/scene/RegisterStoryScene.h"

#include "resource/BuiltInResources.h"
#include "story/battle/StoryBattleData.h"
#include "story/scene/StoryCharacter.h"
#include "story/scene/StoryDialogs.h"
#include "story/scene/StoryDoubleLabel.h"
#include "story/scene/StoryPlaceObjcet.h"
#include "story/scene/StoryScene.h"

void RegisterStoryScene()
{
    REGISTER(StoryScene);
    REGISTER(StoryCharacter);
    REGISTER(StoryDoubleLabel);
    REGISTER(StoryPlaceObjcet);
    RegisterDataAsset<StoryBattleData>("StoryBattleData");
    RegisterStoryDialogs();
}
