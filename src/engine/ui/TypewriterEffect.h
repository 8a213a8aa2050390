// Shows the text of its object's label letter by letter. The label has its whole size from the beginning.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/List.h"
#include "engine/scene/Component.h"

class TypewriterEffect final : public Component {
public:
    int charsPerSecond = 20;
    List<Action<>> onFinished;   // they stay for the next text, unless they remove themselves

    void ResetToBeginning(int shownLetters = 0);   // these stand there at once
    void Finish();                                 // the rest stands there at once
    bool IsActive() const { return isActive; }

private:
    void Update() override;

    bool isActive = false;
    float shown = 0;   // letters
};
