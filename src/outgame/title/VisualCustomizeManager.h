// The looks of a season: for a time the title has parts, a movie and a call of its own, and the first screens of stories
// and quests have other movies. The title stands before the master data is open. It goes by what the last run has kept of
// it, and by the time that the server told last.
#pragma once

#include "engine/scene/SceneObject.h"

class PartsTitleUI;
class ResourceManagerSimpleLight;
enum class eMovieType : int;
enum class eResourceId : int;
namespace Master {
struct VisualCustomize;
}

class VisualCustomizeManager {
public:
    explicit VisualCustomizeManager(ResourceManagerSimpleLight& loader) : resourceManagerSimpleLight(loader) {}

    // What the title has instead of its usual things. 0: the usual one.
    struct ClassTitleCustomizeParameter {
        int PrefabId = 0, MovieId = 0, VoiceId = 0;
    };
    ClassTitleCustomizeParameter TitleCustomizeParameter;

    void Setup();   // chooses them
    Ref<PartsTitleUI> LoadPartsTitleUI(Ref<SceneObject> parent);

    static void SaveCsvToLocalDataHash();   // for the next title
    static Ref<const Master::VisualCustomize> GetCustomizeCsvRecord();   // the season's row, or none

    struct MovieIdAndIndex {
        eMovieType MovieType{};   // NONE: the screen's own movie
        int Index = 0;
    };
    static MovieIdAndIndex ChangeMovie(eMovieType movieType);

private:
    static bool isExistResouceById(eResourceId resourceId, int64_t resourceIndex);

    ResourceManagerSimpleLight& resourceManagerSimpleLight;
};
