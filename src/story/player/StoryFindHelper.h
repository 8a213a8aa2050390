// The parts of the story's screen that its player and its commands reach by name.
#pragma once

#include "core/Singleton.h"

class Animator;
class BlurOptimized;
class CustomUILabel;
class StoryMenu;
class StoryScene;
class UIPanel;
class UISprite;

// A plain holder of references, with no logic but the range check for the characters. No method
// here assigns the members: they are listed through Fields, and the getters hand them out as they
// stand.
class StoryFindHelper final : public SingletonComponent<StoryFindHelper> {
public:
    Ref<SceneObject> GetStoryCharacter(int position) const   // C, L, LC, R, RC; nothing elsewhere
    {
        // The check on both ends lets a caller pass -1 or a place past the list and get null, so
        // the result must be tested before use.
        return position >= 0 && position < storyCharacter.Count() ? storyCharacter[position] : nullptr;
    }

    Ref<SceneObject> SituationBase() const { return situationBase; }
    Ref<CustomUILabel> SituationCaptionLabel() const { return situationCaptionLabel; }
    Ref<Animator> SituationAnimController() const { return situationAnimController; }
    Ref<CustomUILabel> DoubleTextLabel() const { return doubleTextLabel; }
    Ref<UISprite> ArrowSprite() const { return arrowSprite; }
    Ref<UISprite> TextFrame() const { return textFrame; }
    Ref<SceneObject> TextFrameObj() const { return textFrameObj; }
    Ref<SceneObject> WindowPanelObj() const { return windowPanelObj; }
    Ref<SceneObject> TextWindowAll() const { return textWidowAll; }
    Ref<SceneObject> NameFrame() const { return nameFrame; }
    // The getter has the same name as the class and hides it in this scope, hence the leading ::
    // here and at the member. StoryScene needs it for the same reason.
    Ref<::StoryMenu> StoryMenu() const { return storyMenu; }
    Ref<SceneObject> MenuPanelObj() const { return menuPanelObj; }
    Ref<::StoryScene> StoryScene() const { return storyScene; }
    Ref<SceneObject> BgPanel() const { return bgPanel; }
    Ref<BlurOptimized> BgCameraBlur() const { return bgCameraBlur; }

    void Fields(FieldList& list) override;

private:
    Ref<SceneObject> situationBase;
    Ref<CustomUILabel> situationCaptionLabel;
    Ref<Animator> situationAnimController;
    Ref<CustomUILabel> doubleTextLabel;
    // Indexed by place, in the order given at GetStoryCharacter.
    List<Ref<SceneObject>> storyCharacter;
    Ref<UISprite> arrowSprite, textFrame;
    // The FIELDS list repeats these names as they are spelled here, textWidowAll included.
    Ref<SceneObject> textFrameObj, windowPanelObj, textWidowAll, nameFrame;
    Ref<::StoryMenu> storyMenu;
    Ref<SceneObject> menuPanelObj;
    Ref<::StoryScene> storyScene;
    Ref<SceneObject> bgPanel;
    Ref<BlurOptimized> bgCameraBlur;
};
