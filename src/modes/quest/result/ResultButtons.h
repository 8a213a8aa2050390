// The ways on from a page of the result. They come in once everything has been shown; that is when the first tutorial
// goes on, and points at one of them.
#pragma once

#include "engine/scene/Routine.h"

#include <string>

class Animator;
class CustomUIButton;
namespace TutorialDefine {
enum class SceneID : int;
}

namespace ResultButtons {

// In its first quest and in its second
void TellTutorial(Ref<CustomUIButton> next, TutorialDefine::SceneID first, TutorialDefine::SceneID second);

Routine Appear(Ref<Animator> row, std::string state);

}
