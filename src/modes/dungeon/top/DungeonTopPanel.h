// An area in the row of the dungeon's first screen: a door, as long as nobody has found it a closed one.
#pragma once

#include "engine/scene/Component.h"

class CustomUIButton;
class CustomUILabel;
class UISprite;
enum class eTextId : int;
namespace Master {
struct DungeonAreaData;
}

// How hard it is, in a word on a coloured plate
class DungeonTopDifficulty final : public Component {
public:
    void SetDifficultyLabel(eTextId text);
    void SetDifficultySprite(int difficulty);
    static const char* getDifficultySpriteName(int difficulty);
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> difficultyLabel;
    Ref<UISprite> difficultySprite;
};

class DungeonTopPanel final : public Component {
public:
    void ShowArea(const Master::DungeonAreaData& area, bool isReleased, bool isCompleted);
    void ShowNothing();   // there may be something behind it one day

    Ref<CustomUIButton> areaButton;
    Ref<UISprite> keySprite;

    void Fields(FieldList& list) override;

private:
    Ref<UISprite> picture, completeSprite;
    Ref<CustomUILabel> areaName, areaDescription;
    Ref<DungeonTopDifficulty> dungeonDifficulty;
    Ref<SceneObject> closedDoor;
};
