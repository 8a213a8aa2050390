// Over a runner before the race: his name, which is pressed to cheer for him, and the number of his rail
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

class CustomUIButton;
class CustomUILabel;
class PosAlphaAnimContainer;
class RaceRunnerLogic;
class TweenAlpha;
class UISprite;

class PartsRaceRunnerUi final : public Component {
public:
    void Init(const RaceRunnerLogic& runner, Action<> onSelected);
    void Follow(Vector2 place) { sceneObject->SetLocalPosition(place); }

    void SelectChara(bool isSelected);
    void PlayNamePlateAppearAnim();
    void PlayNamePlateDisappearAnim();
    void DisappearFlag();

    void Fields(FieldList& list) override;

private:
    Ref<CustomUIButton> selectedBtn;
    Ref<PosAlphaAnimContainer> namePlate;
    Ref<SceneObject> selectedNamePlateObj, nonSelectedNamePlateObj;
    Ref<CustomUILabel> selectedCharaNameLabel, nonSelectedCharaNameLabel;
    Ref<UISprite> railNumFlag;
    Ref<CustomUILabel> railNumLabel;
    Ref<TweenAlpha> disappearFlagAnim;
};
