// Shows pictures in full, one after another, by arrows or by a flick. Who is in them blinks. Those that are higher than
// the screen follow the finger.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Routine.h"
#include "ui/widget/TouchScaleMove.h"

class BoxCollider;
class CustomUIButton;
class CustomUILabel;
class UiSkeletonController;
class UISprite;
class UITexture;
enum class eFlick;
namespace Master {
struct Still;
}

class PartsMemoryStill final : public Component {
public:
    static void AddDownloads(const List<int>& stillIds);

    void Init(Action<> onBack);
    void Show(const List<int>& stillIds);
    void Release();   // gives back what it has loaded, and hides itself
    bool IsShown() const { return !dispStillIdList.IsEmpty(); }

    void Fields(FieldList& list) override;

private:
    bool onClickArrowLButton() { return Turn(-1); }
    bool onClickArrowRButton() { return Turn(1); }
    void OnFlick(eFlick direction);
    bool Turn(int step);   // false: there is none in that direction

    void loadStillData();
    void ShowFigures(const Master::Still& still);
    void ShowTall(const Master::Still& still);
    Routine updateScaleMove();
    void releaseStill();

    Ref<SceneObject> stillController;     // moves when a tall one is dragged
    Ref<UITexture> stillTexture;
    Ref<BoxCollider> stillButton;         // takes the flicks
    Ref<CustomUIButton> stillBackButton, arrowLButton, arrowRButton;
    Ref<SceneObject> stillGroupingObject; // of several
    Ref<CustomUILabel> groupingNumLabel;
    Ref<SceneObject> verticalStillObject; // of a tall one: which way it can be dragged
    Ref<UISprite> arrowUpSprite, arrowDownSprite;

    List<int> dispStillIdList;
    int showStillIndex = 0;
    List<Ref<UiSkeletonController>> figures;
    TouchScaleMove touchScaleMove;
    Routine updateIE;
};
