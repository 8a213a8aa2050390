/*
 * Names the references that StoryFindHelper holds, so that its Fields method can list them; a
 * member that is added to or renamed in the class must be changed here too.
 */
#include "story/player/StoryFindHelper.h"

#include "engine/animator/Animator.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UISprite.h"
#include "story/player/StoryMenu.h"
#include "story/scene/StoryScene.h"
#include "ui/effect/BlurOptimized.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(StoryFindHelper, situationBase, situationCaptionLabel, situationAnimController, doubleTextLabel, storyCharacter,
       arrowSprite, textFrame, textFrameObj, windowPanelObj, textWidowAll, nameFrame, storyMenu, menuPanelObj, storyScene,
       bgPanel, bgCameraBlur)
