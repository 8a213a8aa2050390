// The screens to which the back key leads, the next one last. The current one is not among them.
#pragma once

#include "engine/base/List.h"
#include "ui/screen/ViewDefine.h"

class ViewHistory {
public:
    struct Situation {
        bool isReturn = false;   // the back key leads there
        bool isMainStoryTutorial = false;
        bool isArenaTutorial = false;   // of one of the two arenas
    };
    void Move(eViewId from, eViewId to, const Situation& situation);

    bool IsEmpty() const { return screens.IsEmpty(); }
    eViewId Top() const { return screens.Last(); }
    void Pop() { screens.RemoveAt(screens.Count() - 1); }
    void Reset(const List<eViewId>& newScreens) { screens = newScreens; }
    const List<eViewId>& Screens() const { return screens; }

private:
    List<eViewId> screens;
};
