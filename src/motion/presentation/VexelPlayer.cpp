/*
 * Drives one motion asset by the names of its parts. Find, Motion and Root each run Init first, so
 * callers needn't prepare anything. Init looks for the root below this object and chooses the
 * motion that later calls steer, until SetMotion exchanges it. Play registers End at a label and
 * starts that label; End then calls the stored callback and, for a one-shot player, destroys the
 * object.
 */
#include "motion/presentation/VexelPlayer.h"

#include "engine/render/Texture.h"
#include "motion/runtime/VxCommon.h"
#include "motion/runtime/VxObject.h"
#include "motion/runtime/VxPlane.h"
#include "motion/runtime/VxRoot.h"
#include "motion/runtime/VxText.h"

FIELDS(VexelPlayer, sortOffset, isOneShot, playLabel, isChangeLayerName, changeLayerName, isRootScalingNormalization)

void VexelPlayer::Init(const std::string& motionPath)
{
    if (isInit)
        return;
    // Set before the work and not after it: SetMotion below calls Find, which calls Init again,
    // and would do so without end.
    isInit = true;
    bool wasActive = sceneObject->IsActiveSelf();
    SetActive(true);   // the asset is built as soon as it wakes
    Ref<SceneObject> rootObject = sceneObject->Find(VxCommon::RootName);
    root = rootObject ? rootObject->GetComponent<VxRoot>() : nullptr;
    if (isChangeLayerName)
        VxCommon::SetLayerFromName(*sceneObject, changeLayerName);
    if (root && isRootScalingNormalization)
        root->sceneObject->SetLocalScale({1, 1, 1});
    // Needs the root, so it comes after the search for it. Only the first call of Init has a say
    // in the path.
    SetMotion(motionPath);
    // An object that was inactive is so again, so merely looking something up doesn't show it.
    SetActive(wasActive);
}

template <class T>
Ref<T> VexelPlayer::Find(const std::string& path, bool isFullMatch)
{
    Init();
    return root ? root->Find<T>(*root->sceneObject, path, isFullMatch) : nullptr;
}
// The template's body lies in this file, so other files can link only against the types
// instantiated here. A further type needs its own line.
template Ref<VxObject> VexelPlayer::Find(const std::string&, bool);
template Ref<VxMotion> VexelPlayer::Find(const std::string&, bool);
template Ref<VxPlane> VexelPlayer::Find(const std::string&, bool);

Ref<VxPlane> VexelPlayer::GetPlane(const std::string& path) { return Find<VxPlane>(path); }
Ref<VxText> VexelPlayer::GetText(const std::string& path) { return Find<VxText>(path); }

Ref<VxMotion> VexelPlayer::Motion()
{
    Init();
    return motion;
}

Ref<VxRoot> VexelPlayer::Root()
{
    Init();
    return root;
}

void VexelPlayer::Play(const std::string& label, Action<> onEnd)
{
    SetActive(true);
    endFunction = std::move(onEnd);
    // The label keeps this registration when another one is played later. End reads endFunction at
    // the time of the call, so the newest callback is told, whichever label ends.
    Motion()->SetAction(label, Bind(this, &VexelPlayer::End), VxMotionActionTypes::End);
    motion->SetMotionPlay(label);
}

// The callback is kept and not moved out, since a looping label ends many times. It runs before
// the object is destroyed.
void VexelPlayer::End()
{
    endFunction();
    if (isOneShot)
        sceneObject->Destroy();
}

void VexelPlayer::Pause()
{
    // A second pause must not get further: it would store the speed 0, and Resume would leave the
    // motion standing. Paused once at speed 1.5, it goes on at 1.5.
    if (isPaused || Motion()->CurrentState() != VxMotion::StateTypes::Playing)
        return;
    lastMotionSpeed = motion->MotionSpeed();
    motion->SetMotionSpeed(0, true);
    isPaused = true;
}

void VexelPlayer::Resume()
{
    // Without a pause before it this does nothing, so the speed stays as it is.
    if (std::exchange(isPaused, false))
        motion->SetMotionSpeed(lastMotionSpeed, true);
}

void VexelPlayer::Stop() { Motion()->SetMotionPause(); }
void VexelPlayer::StopAnime() { Motion()->SetMotionStop(); }
void VexelPlayer::SetVisible(bool visible) { Root()->SetVisible(visible); }
void VexelPlayer::SetScale(Vector3 scale) { Root()->sceneObject->SetLocalScale(scale); }
void VexelPlayer::SetResetMode(VxResetModeTypes type) { Motion()->SetResetModeType(type); }

void VexelPlayer::SetColor(Color color)
{
    Motion()->SetMultiplyColor(color);
    motion->SetMultiplyAlpha(color.a);
}

void VexelPlayer::SetActionCallBack(const std::string& label, Action<> action, VxMotionActionTypes type)
{
    Motion()->SetAction(label, std::move(action), type);
}

void VexelPlayer::SetLabelCallBackAll(Action<const std::string&> action, VxMotionActionTypes type,
                                      const std::string& beginning)
{
    for (const VxLabelParameter& label : Motion()->Parameter().labelParamList)
        if (label.name.starts_with(beginning))
            motion->SetAction(label.name, Bind(this, [action, name = label.name] { action(name); }), type);
}

std::string VexelPlayer::GetCurrentLabel() { return Motion()->CurrentLabelName(); }
int VexelPlayer::GetCurrentIdx() { return Motion()->CurrentLabelIndex(); }
float VexelPlayer::GetCurrentLabelTime() { return Motion()->CurrentLabelTime(); }

int VexelPlayer::GetLabelIdx(const std::string& label)
{
    // Motion() runs Init, and a motion can only have been found below a root, so root may be used
    // after it.
    return label.empty() || !Motion() ? -1 : root->RootMotion()->Parameter().GetLabelIndex(label);
}

bool VexelPlayer::IsExistLabel(const std::string& label, const std::string& motionPath, bool isFullMatch)
{
    // Without a path the motion chosen by SetMotion is asked, whereas GetLabelIdx asks the root
    // motion.
    Ref<VxMotion> found = motionPath.empty() ? Motion() : Find<VxMotion>(motionPath, isFullMatch);
    return found && found->Parameter().ExistLabel(label);
}

bool VexelPlayer::IsExistMotion(const std::string& motionPath, bool isFullMatch)
{
    return static_cast<bool>(Find<VxMotion>(motionPath, isFullMatch));
}

void VexelPlayer::SetMotion(const std::string& motionPath, bool isFullMatch)
{
    // If nothing is found, the motion chosen before stays in use.
    if (Ref<VxMotion> found = Find<VxMotion>(motionPath, isFullMatch)) {
        motion = found;
        // A motion chosen later hasn't seen the offset yet, so it gets the stored one.
        motion->SetSortOffset(sortOffset);
    }
}

void VexelPlayer::SetObjectMotion(const std::string& motionPath, const std::string& label)
{
    if (Ref<VxMotion> found = Find<VxMotion>(motionPath, true))
        found->SetMotionPlay(label);
}

void VexelPlayer::PlayEach(const std::string& motionName, const std::string& label)
{
    for (const Ref<VxMotion>& found : Root()->Find<VxMotion>(*root->sceneObject))
        if (found->Parameter().name == motionName) {
            found->SetResetModeType(VxResetModeTypes::None);
            found->SetMotionPlay(label);
        }
}

void VexelPlayer::SetMotionPause(int frame, const std::string& motionPath)
{
    if (Ref<VxMotion> found = Find<VxMotion>(motionPath.empty() ? "MOT_typ_" : motionPath)) {
        found->SetResetModeType(VxResetModeTypes::None);
        found->SetMotionPause(frame);
    }
}

void VexelPlayer::SetSortOffset(int value)
{
    // Stored first, since Motion() may run Init, which hands this value to the motion.
    sortOffset = value;
    Motion()->SetSortOffset(value);
}

// The common way of the three setters below. A plane that isn't found is passed over, so a name
// that the asset lacks changes nothing.
static void SetOuterTexture(const Ref<VxPlane>& plane, Ref<Texture> texture, bool keepSize, bool keepCenter, Vector2 offset)
{
    if (!plane)
        return;
    VxPlane::OuterTexture outer;
    outer.color = texture;
    outer.keepSize = keepSize;
    outer.keepCenter = keepCenter;
    outer.offset = offset;
    plane->SetOuterTexture(outer);
}

void VexelPlayer::SetTexture(const std::string& plane, Ref<Texture> texture, bool keepCenter, Vector2 offset)
{
    SetOuterTexture(GetPlane(plane), texture, false, keepCenter, offset);
}
void VexelPlayer::SetTextureWithDefaultParameter(const std::string& plane, Ref<Texture> texture)
{
    SetOuterTexture(GetPlane(plane), texture, true, false, {});
}
void VexelPlayer::SetTextureWithNotResize(const std::string& plane, Ref<Texture> texture, bool keepCenter, Vector2 offset)
{
    SetOuterTexture(GetPlane(plane), texture, true, keepCenter, offset);
}

void VexelPlayer::SetTextureVisible(const std::string& plane, bool visible)
{
    if (Ref<VxPlane> found = GetPlane(plane))
        found->GameObject()->SetActive(visible);
}
