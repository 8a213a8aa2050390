// Plays a motion asset for the game: by the names of its labels, planes and texts.
//
//     player->Play("start", Bind(this, &Chest::OnOpened));
//     player->SetTexture("PLN_get_item", icon);
//
// It stands on the object above the asset's root. Names are those of the asset's objects; a part of one is enough.
#pragma once

#include "engine/scene/Component.h"
#include "motion/runtime/VxMotion.h"

class Texture;
class VxPlane;
class VxRoot;
class VxText;

class VexelPlayer final : public Component {
public:
    void Init(const std::string& motionPath = "MOT_root");   // once; everything else sees to it

    void Play(Action<> onEnd = nullptr) { Play(playLabel, std::move(onEnd)); }
    void Play(const std::string& label, Action<> onEnd);   // told at the label's end, of a loop each time
    void Pause();        // time stands still; callbacks go on
    void Resume();
    void Stop();         // rests where it is
    void StopAnime();    // and at the beginning
    void SetVisible(bool visible);
    void SetColor(Color color);
    void SetScale(Vector3 scale);

    // A motion's label has one such callback for each moment.
    void SetActionCallBack(const std::string& label, Action<> action, VxMotionActionTypes type = VxMotionActionTypes::End);
    void SetLabelCallBackAll(Action<const std::string&> action, VxMotionActionTypes type = VxMotionActionTypes::Start,
                             const std::string& beginning = "se_");   // all labels that begin so; told the name

    std::string GetCurrentLabel();
    int GetCurrentIdx();
    float GetCurrentLabelTime();
    int GetLabelIdx(const std::string& label);   // of the root motion; 0 for an unknown one, -1 for ""
    bool IsExistLabel(const std::string& label, const std::string& motionPath = "", bool isFullMatch = false);
    bool IsExistMotion(const std::string& motionPath, bool isFullMatch = false);

    // Other motions of the asset
    void SetMotion(const std::string& motionPath, bool isFullMatch = false);   // the one that is played from now on
    void SetObjectMotion(const std::string& motionPath, const std::string& label);
    void PlayEach(const std::string& motionName, const std::string& label);   // of that name
    void SetMotionPause(int frame, const std::string& motionPath = "");
    void SetResetMode(VxResetModeTypes type);

    // Pictures in place of the asset's own. The plane takes the picture's size, except in the second one.
    void SetTexture(const std::string& plane, Ref<Texture> texture, bool keepCenter = false, Vector2 offset = {});
    void SetTextureWithDefaultParameter(const std::string& plane, Ref<Texture> texture);
    void SetTextureWithNotResize(const std::string& plane, Ref<Texture> texture, bool keepCenter = false,
                                 Vector2 offset = {});
    void SetTextureVisible(const std::string& plane, bool visible);
    Ref<VxPlane> GetPlane(const std::string& path);   // null: none
    Ref<VxText> GetText(const std::string& path);
    template <class T>
    Ref<T> Find(const std::string& path, bool isFullMatch = false);   // any part of the asset

    Ref<VxMotion> Motion();
    Ref<VxRoot> Root();

    int SortOffset() const { return sortOffset; }
    void SetSortOffset(int value);   // of everything in it
    bool isOneShot = false;          // the object goes at the end of what it plays
    bool isChangeLayerName = false;
    std::string changeLayerName;     // the layer to which all of it moves at first

    void Fields(FieldList& list) override;

private:
    void End();

    int sortOffset = 0;
    std::string playLabel = "In";
    bool isRootScalingNormalization = false;   // it isn't fitted to the screen

    bool isInit = false;
    Action<> endFunction;
    Ref<VxMotion> motion;
    Ref<VxRoot> root;
    float lastMotionSpeed = 0;
    bool isPaused = false;
};
