/*
 * Keeps the pictures behind the screens in a ring of BgData buffers, with curBgDataIndex marking
 * the current one. A load steps the index on and fills that buffer, which leaves the old picture
 * in the other; the cross-fade then brings the current one in and takes the other out. So a load
 * that returned true has to come before its fade. Both stop the two fade routines first, because a
 * fade still running would work on a buffer that now has another part.
 */
#include "ui/screen/PartsBackGround.h"

#include "resource/ResourceId.h"
#include "ui/screen/BgData.h"
#include "ui/screen/ScreenWrapper.h"
#include "ui/screen/UITextureFitting.h"

FIELDS(PartsBackGround, blackBG, bufBgData)

BgData& PartsBackGround::Current() const { return *bufBgData[curBgDataIndex]; }
// The next buffer in the ring. It is also the one shown before as long as the list holds two: from
// index 1, (1 + 1) % 2 gives 0.
BgData& PartsBackGround::Other() const { return *bufBgData[(curBgDataIndex + 1) % bufBgData.Count()]; }

static bool IsBackground(eResourceId resource)
{
    return resource == eResourceId::BG || resource == eResourceId::BG_BATTLE || resource == eResourceId::UNIT_STILL ||
           resource == eResourceId::RIZUZUZ_EVENT_BG_VER142;
}

bool PartsBackGround::LoadBgTextureLoadOnly(eResourceId resource, int id, bool isDefaultSize)
{
    if (!IsBackground(resource))
        return false;
    // With id 0 over a current id of 0 there is nothing to do. With id 0 over 5 the index still
    // moves on, so that the cross-fade finds 5 in the other buffer and can fade it out.
    if (Current().IsSameRes(resource, id) || (id <= 0 && Current().Id() <= 0)) {
        if (isDefaultSize)
            FitBG();
        return false;
    }
    StopFades();   // one of them may still need the place
    curBgDataIndex = (curBgDataIndex + 1) % bufBgData.Count();
    Current().LoadTexture(resource, id);
    return true;
}

void PartsBackGround::ExecBgCrossFade(int id, bool isFade, bool isDefaultSize)
{
    StopFades();
    float seconds = isFade ? BG_FADE_DURATION : 0;
    if (id > 0) {
        if (isDefaultSize)
            FitBG();
        curFadeRoutine0 = StartRoutine(Current().FadeIn(seconds));
    }
    Ref<BgData> old = &Other();
    bool isUnload = old->Id() != Current().Id();   // the new one may use the same picture
    curFadeRoutine1 = StartRoutine(old->FadeOut(seconds, Bind(old, &BgData::DestoryResource, isUnload)));
}

// Replaces the picture without moving the index, so the old one is destroyed before the new one
// takes its buffer. Nothing is left to fade from, hence the durations of 0.
void PartsBackGround::LoadBgTextureToCurrent(eResourceId resource, int id, bool isShow, bool isDefaultSize)
{
    if (Current().IsSameRes(resource, id))
        return;
    StopFades();
    Current().DestoryResource(true);
    Current().LoadTexture(resource, id);
    if (isDefaultSize)
        FitBG();
    StartRoutine(isShow ? Current().FadeIn(0) : Current().FadeOut(0));
    StartRoutine(Other().FadeOut(0));
}

void PartsBackGround::StopFades()
{
    StopRoutine(curFadeRoutine0);
    StopRoutine(curFadeRoutine1);
}

void PartsBackGround::DeleteCurrentTexture() { Current().DestoryResource(true); }
void PartsBackGround::DeleteSubTexture() { Other().DestoryResource(true); }
void PartsBackGround::SetIsBgEffectValid(bool isValid) { Current().SetEffectValid(isValid); }
void PartsBackGround::SetEffectScale() { Current().SetEffectScale(); }
void PartsBackGround::FitBG() { UITextureFitting::FitBG(*CurUITexture()); }
void PartsBackGround::FitBGRotation() { UITextureFitting::FitBGRotation(*CurUITexture()); }
void PartsBackGround::FitBGStillUnitRotation() { UITextureFitting::FitBGStillUnitRotation(*CurUITexture()); }
void PartsBackGround::FitBGStillUnit()
{
    UITextureFitting::FitBGStillUnit(*CurUITexture(), Current().DisplayOffsetY());
}

void PartsBackGround::SetEnableSafeAreaY(bool enable)
{
    sceneObject->SetLocalPosY(enable ? 0 : ScreenWrapper::GetRestoreUiOffsetY());
}

Ref<UITexture> PartsBackGround::CurUITexture() const { return Current().Texture(); }
