// The first battle, on its screen, for tests.
#pragma once

#include "TestPlayingGame.h"
#include "engine/scene/Assets.h"
#include "modes/battle/BattleFile.h"
#include "modes/battle/BattleHeaderController.h"
#include "modes/battle/ViewBattle.h"
#include "ui/widget/CustomUILabel.h"

struct BattleOnScreen : PlayingGame {
    BattleOnScreen() { Enter(); }
    void Enter()
    {
        ViewBattle::Open(ReadBattle(Assets::ReadFile("content/battles/first-quest.battle")), nullptr);
        FramesUntil([] { return !ViewManager::Instance()->IsChanging(); }, 3600);
        view = dynamic_cast<ViewBattle*>(ViewManager::Instance()->CurrentView().Get());
        header = view->sceneObject->GetComponentInChildren<BattleHeaderController>();
    }
    void Wait(int frames)
    {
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

    Ref<ViewBattle> view;
    Ref<BattleHeaderController> header;
};
