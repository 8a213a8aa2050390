// What the screen system shows and asks of features that don't exist yet. Nobody makes these parts so far, and
// everybody who uses one asks first whether it is there. Whoever builds a feature takes it out of here.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"
#include "ui/screen/eNaviComment.h"

enum class eViewId : int;
namespace Master {
struct NaviComment;
}

// Speaks to the player from the edge of the screen.
class PartsNaviCharacter final : public Component {
public:
    using eComment = eNaviComment;

    eComment WhereType() const { return eComment::NONE; }
    bool IsStaying() const { return false; }
    void Init() {}
    void Load(Ref<const Master::NaviComment>) {}   // null: nobody is there
    void Unload() {}
    void SlideIn() {}
    void SlideOut() {}
    std::string PlayVoice(eViewId) { return ""; }   // answers the cue sheet
    void StopLipsync() {}
    void SetEnableAnchor(bool) {}
};

// The small figure behind the characters' screens.
class PartsUnitSkeleton final : public Component {
public:
    void Init() {}
    void CreateBgFront() {}
    void Destroy() {}
};
