// What lies over a dungeon's course: on which floor the player is, what he has, and the ways off it.
#pragma once

#include "core/ManagerSingleton.h"
#include "data/DungeonTempData.h"

class CustomUIButton;
class CustomUILabel;
class UISprite;

// "2/5" in painted digits, the first number golden
class PartsQuestDungeonUITitle final : public Component {
public:
    void SetValue(int current, int max);
    void Fields(FieldList& list) override;

private:
    Ref<UISprite> goldLabel_10, goldLabel_1, whiteLabel_10, whiteLabel_1;
};

class PartsDungeonUI final : public Component, protected ManagerReferences {
public:
    void Initialize(Action<> onReset);
    void ShowDungeonDetailDialog();
    void OpenPartyEdit();   // and from there into battle
    void Fields(FieldList& list) override;

private:
    void Wake() override { FindManagers(); }

    Ref<PartsQuestDungeonUITitle> title;
    Ref<CustomUILabel> coinCountLabel, charengeCountLabel;
    Ref<CustomUIButton> howToPlayButton, helpButton, shopButton, returnButton;
};
