/*
 * Chooses the looks of a season from a table that is kept as CSV between runs.
 * SaveCsvToLocalDataHash writes it while the master data is open; at the next title Setup reads it
 * back, judges it by the stored server time and drops what isn't on the device. LoadPartsTitleUI
 * then builds from that choice, so Setup has to run first. GetCustomizeCsvRecord and ChangeMovie
 * don't use the kept text: they ask the open master data and the present time.
 */
#include "outgame/title/VisualCustomizeManager.h"

#include "core/Toolbox.h"
#include "core/time/TimeUtil.h"
#include "core/util/Utility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/etc/MasterVisualCustomize.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "outgame/title/PartsTitleUI.h"
#include "player/UserData.h"
#include "resource/AssetManager.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "resource/ResourceManagerSimpleLight.h"
#include "sound/SoundManager.h"
#include "sound/movie/MovieManager.h"

using TitleLook = VisualCustomizeManager::ClassTitleCustomizeParameter;

// The last of the lines whose time it is
static TitleLook LookAt(int64_t time, const std::string& csv)
{
    // All zeros means the usual title, and that is the result if no line fits.
    TitleLook look;
    auto consider = [&](const List<std::string>& line) {
        // Column 0, the row's id, isn't needed. The order of the others must match the Format call
        // in SaveCsvToLocalDataHash. A line with a number that can't be parsed is passed over.
        auto prefab = ParseInt(line[1]), movie = ParseInt(line[2]), voice = ParseInt(line[3]);
        if (prefab && movie && voice && TimeUtil::IsWithinTheTimeLimit(time, line[4], line[5]))
            look = {*prefab, *movie, *voice};
    };
    Utility::IterateCSV(csv, consider, false);
    return look;
}

// What isn't on this device can't be shown: then the title is the usual one, but a missing call alone does no harm.
void VisualCustomizeManager::Setup()
{
    auto store = Toolbox::AssetManager;
    int64_t time = store->GetLongLocalDatahashDefaultZero(AssetDefine::LOCAL_DB_ANNIVERSARY_CUSTOMIZE_TIME_KEY);
    // Without a stored time no season can be judged, so the parameter keeps its zeros.
    if (time == 0)
        return;
    TitleLook look;
    try {
        // If LookAt throws, nothing is assigned: even a line that fitted before the bad one is
        // lost, and look stays all zeros.
        look = LookAt(time, store->GetLocalDatahash(AssetDefine::LOCAL_DB_ANNIVERSARY_CUSTOMIZE_CSV_KEY));
    } catch (const std::exception& error) {
        // It would be the same at every start.
        Log::Warning(std::string("the title's looks can't be read: ") + error.what());
    }
    if (!SoundManager::Instance()->IsExistCustomizeVoiceData(look.VoiceId))
        look.VoiceId = 0;
    // Number 0 asks for nothing special and so counts as present. Parts need both their prefab and
    // their atlas.
    bool hasMovie = !look.MovieId || MovieManager::Instance()->IsExist(eMovieType::VIEW_TITLE_CUSTOMIZE, look.MovieId);
    bool hasParts = !look.PrefabId || (isExistResouceById(eResourceId::PARTS_TITLE_UI_CUSTOMIZE, look.PrefabId) &&
                                       isExistResouceById(eResourceId::UI_ATLAS_TITLE_CUSTOMIZE, look.PrefabId));
    // Movie and parts stand or fall together. With parts 1 on the device but movie 7 missing, the
    // result is 0, 0, 0, and the season's voice goes too.
    TitleCustomizeParameter = hasMovie && hasParts ? look : TitleLook();
}

// The lists of downloads aren't read yet, so the file itself tells.
bool VisualCustomizeManager::isExistResouceById(eResourceId resourceId, int64_t resourceIndex)
{
    return AssetManager::AssetFileExists(ResourceManager::GetAssetName(resourceId, resourceIndex));
}

Ref<PartsTitleUI> VisualCustomizeManager::LoadPartsTitleUI(Ref<SceneObject> parent)
{
    if (int prefab = TitleCustomizeParameter.PrefabId) {
        // The atlas is loaded first, so that it is there when the parts are made. If the parts
        // can't be made, the usual ones below take their place, while the movie and voice stay as
        // chosen.
        resourceManagerSimpleLight.LoadResource(eResourceId::UI_ATLAS_TITLE_CUSTOMIZE, prefab);
        if (auto parts = resourceManagerSimpleLight.LoadTemplateAndInstantiate<PartsTitleUI>(
                eResourceId::PARTS_TITLE_UI_CUSTOMIZE, prefab, parent))
            return parts;
    }
    return resourceManagerSimpleLight.LoadTemplateAndInstantiate<PartsTitleUI>(eResourceId::PARTS_TITLE_UI_DEFAULT, 0,
                                                                               parent);
}

void VisualCustomizeManager::SaveCsvToLocalDataHash()
{
    std::string csv;
    // One line a row, such as "103,1,7,0,2018/05/01 00:00:00,2018/05/31 23:59:59". The values
    // aren't quoted, so none may hold a comma. The order of rows matters, as LookAt lets a later
    // one win.
    for (auto row : MasterDataManager::Instance()->masterVisualCustomize->dictionary())
        csv += Format("{0},{1},{2},{3},{4},{5}\n", row->id, row->title_prefab, row->title_movie, row->title_voice,
                      row->start_time, row->end_time);
    Toolbox::AssetManager->SaveStringLocalDatahash(AssetDefine::LOCAL_DB_ANNIVERSARY_CUSTOMIZE_CSV_KEY, csv);
}

Ref<const Master::VisualCustomize> VisualCustomizeManager::GetCustomizeCsvRecord()
{
    int64_t now = UserData::Instance()->NowUnixTime();
    // The first row whose time it is gets returned, unlike in LookAt, where the last one counts.
    for (auto row : MasterDataManager::Instance()->masterVisualCustomize->dictionary())
        if (TimeUtil::IsWithinTheTimeLimit(now, row->start_time, row->end_time))
            return row;
    return {};
}

VisualCustomizeManager::MovieIdAndIndex VisualCustomizeManager::ChangeMovie(eMovieType movieType)
{
    // Just these two screens have a season's movie here, which lets the choice below do with two
    // cases.
    if (movieType != eMovieType::VIEW_QUEST && movieType != eMovieType::VIEW_STORY)
        return {};
    auto season = GetCustomizeCsvRecord();
    if (!season)
        return {};
    MovieIdAndIndex movie = movieType == eMovieType::VIEW_QUEST
                                ? MovieIdAndIndex{eMovieType::VIEW_QUEST_CUSTOMIZE, season->quest_top_movie}
                                : MovieIdAndIndex{eMovieType::VIEW_STORY_CUSTOMIZE, season->story_top_movie};
    // A movie that isn't on the device gives the empty value, and the screen keeps its own.
    return MovieManager::Instance()->IsExist(movie.MovieType, movie.Index) ? movie : MovieIdAndIndex();
}
