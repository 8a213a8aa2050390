// The picture behind every screen. A new one is loaded beside the old, and later fades in over it:
//
//     if (background->LoadBgTextureLoadOnly(eResourceId::BG, id))
//         background->ExecBgCrossFade(id);
#pragma once

#include "engine/scene/Component.h"

class BgData;
class UITexture;
enum class eResourceId : int;

class PartsBackGround final : public Component {
public:
    static constexpr float BG_FADE_DURATION = 0.2f;
    static constexpr float BG_MOVIE_FADE_DURATION = 0.2f;   // of the movies that lie before it
    static constexpr float BG_MOVIE_STOP_FADE_DURATION = 0.19f;

    // False when the screen keeps its picture. An id of 0 stands for none: then the old one fades out.
    bool LoadBgTextureLoadOnly(eResourceId resource, int id, bool isDefaultSize = true);
    void ExecBgCrossFade(int id, bool isFade = true, bool isDefaultSize = true);

    // At once
    void LoadBgTextureToCurrent(eResourceId resource, int id, bool isShow = true, bool isDefaultSize = true);
    void DeleteCurrentTexture();
    void DeleteSubTexture();   // the one that was shown before

    void SetIsBgEffectValid(bool isValid);
    void SetEffectScale();   // after the picture got another size
    void FitBG();
    void FitBGRotation();
    void FitBGStillUnit();
    void FitBGStillUnitRotation();
    void SetEnableSafeAreaY(bool enable);

    Ref<UITexture> BlackBG() const { return blackBG; }
    Ref<UITexture> CurUITexture() const;

    void Fields(FieldList& list) override;

private:
    BgData& Current() const;
    BgData& Other() const;   // that was shown before
    void StopFades();

    Ref<UITexture> blackBG;        // behind the pictures: seen where there is none
    List<Ref<BgData>> bufBgData;   // taken in turn
    int curBgDataIndex = 0;
    Routine curFadeRoutine0, curFadeRoutine1;
};
