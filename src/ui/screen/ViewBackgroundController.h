// What lies behind the screens and stays while they change: a picture, a movie, the navigator and a small figure. For
// each screen it finds out which of them belong there, and blends from the old ones to the new.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"
#include "sound/movie/MovieUtility.h"
#include "ui/screen/ViewDefine.h"

class PartsBackGround;
class PartsNaviCharacter;
class PartsUnitSkeleton;
namespace Master {
struct NaviComment;
}

class ViewBackgroundController final : public Component, private ManagerReferences {
public:
    void Init();

    // In the order of a change of screens
    void SlideOut(eViewId next);
    void UnloadNaviCharacter();
    void FinishView(eViewId next, bool isForced);
    Routine StartView(eViewId next);   // ends when the screen may appear
    void SlideIn(eViewId current, eViewId previous);

    void ChangeMovie(eMovieType type, int64_t id, int64_t index, float fadeTime, Action<> startCallback = nullptr,
                     Action<> finishCallback = nullptr);
    void StopMovie();
    void ClearMovie();   // at once

    void SetNaviCharaParam(eNaviComment whereType);   // who is to speak on the next screen, and what
    void PlayNaviVoice(eViewId view);
    void StopNaviVoice();
    const std::string& NowNaviVoiceCueSheet() const { return nowNaviVoiceCueSheet; }

    // The navigator and the figure, once the game has begun
    void InstantiateParts(Ref<SceneObject> viewArea);
    void DestroyParts();
    Ref<PartsNaviCharacter> NaviCharacter() const { return naviCharacter; }
    Ref<PartsUnitSkeleton> UnitSkeleton() const { return unitSkeleton; }
    Ref<PartsBackGround> CurPartsBackground() const { return partsBackground; }

    void Fields(FieldList& list) override;

private:
    MovieData SearchMovie(eViewId view) const;
    bool IsExist(const MovieData& movie) const;
    Routine LoadMovie(MovieData movie);
    Routine LoadAndFade(MovieData movie, float fadeTime, Action<> startCallback, Action<> finishCallback);
    void PlayMovieCrossFade(MovieData movie, float fadeTime, Action<> startCallback, Action<> finishCallback);
    void StopMovie(MovieData movie, float fadeTime, Action<> finishCallback);
    int searchBgId(eViewId view) const;
    bool LoadBackground(eViewId view);   // whether it is another one
    bool isNaviVoicePlayable(eViewId view) const;
    void SlideNaviOut();

    Ref<PartsBackGround> partsBackground;
    Ref<PartsNaviCharacter> naviCharacter;
    Ref<PartsUnitSkeleton> unitSkeleton;
    Ref<const Master::NaviComment> loadRequestNaviComment;
    eNaviComment beforNaviCharaWhereType{};   // of the comment that was chosen last
    std::string nowNaviVoiceCueSheet;
    int nowBackgroundId = 0;
    MovieData nowMovieData;
};
