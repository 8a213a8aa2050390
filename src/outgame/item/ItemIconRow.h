// Items side by side under one object. The icons are made when they are first asked for, and stay for the next filling.
#pragma once

#include "engine/base/List.h"
#include "outgame/item/ItemIcon.h"

class ItemIconRow {
public:
    ItemIcon& At(int place, Ref<SceneObject> parent);   // shown
    void HideFrom(int place);

private:
    List<Ref<ItemIcon>> icons;
};
