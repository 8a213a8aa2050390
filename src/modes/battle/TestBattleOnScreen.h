// A battle on its screen, for tests: the first one, unless they name another.
#pragma once

#include "TestPlayingGame.h"
#include "engine/scene/Assets.h"
#include "modes/battle/BattleFile.h"
#include "modes/battle/BattleHeaderController.h"
#include "modes/battle/ViewBattle.h"
#include "ui/widget/CustomUILabel.h"

// Opens a battle from its content file as the game itself would, and lets a test step frames and
// read the labels of the header. The constructor enters at once and waits until the view has
// changed, because view and header, on which the other methods rely, are taken from the view that
// is current then.
struct BattleOnScreen : PlayingGame {
    explicit BattleOnScreen(const std::string& name = "first-quest") : name(name) { Enter(); }
    void Enter()
    {
        ViewBattle::Open(ReadBattle(Assets::ReadFile("content/battles/" + name + ".battle")), nullptr);
        FramesUntil([] { return !ViewManager::Instance()->IsChanging(); }, 3600);
        view = dynamic_cast<ViewBattle*>(ViewManager::Instance()->CurrentView().Get());
        header = view->sceneObject->GetComponentInChildren<BattleHeaderController>();
    }
    void Wait(int frames)
    {
        // The condition is never met, so the limit alone ends the waiting.
        FramesUntil([] { return false; }, frames);
    }
    bool Runs()
    {
        int before = view->Battle()->FrameCount;
        Wait(5);
        return view->Battle()->FrameCount != before;
    }
    std::string TextOf(const std::string& label) const
    {
        return header->sceneObject->FindDescendant(label)->GetComponent<CustomUILabel>()->Text();
    }

    std::string name;
    Ref<ViewBattle> view;
    Ref<BattleHeaderController> header;
};
