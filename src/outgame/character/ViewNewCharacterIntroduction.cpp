/*
 * Plays the introduction movies of the gachas listed in TempData, then goes on to the login bonus
 * or home. StartView collects the movies and has them downloaded; after the fade-in, playMovie
 * loads the current one, Begin starts it, and movieEndProcess moves nowPlayMovieIndex on and calls
 * playMovie again. With no movies at all, playMovie leaves at once.
 */
#include "outgame/character/ViewNewCharacterIntroduction.h"

#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitIntroduction.h"
#include "engine/base/Text.h"
#include "outgame/home/ViewUtil.h"
#include "player/TempData.h"
#include "sound/movie/MovieUtility.h"
#include "ui/download/DownloadManager.h"
#include "ui/util/ExtensionMethods.h"

static constexpr eMovieType WITH_LOOP = eMovieType::NEWCHARACTER_INTRODUCTION,
                            SINGLE = eMovieType::NEWCHARACTER_INTRODUCTION_NONE_LOOP;

// The files of a gacha are numbered from 1 on, two for each movie.
void ViewNewCharacterIntroduction::StartView()
{
    constexpr int NUMBERS = 100;
    for (int gachaId : TempData::Instance()->NewCharacterIntroductionIdList) {
        List<List<int>> sizes = masterDataMgr->masterUnitIntroduction->GetMovieChunkData(gachaId);
        int count = masterDataMgr->masterUnitIntroduction->GetIntroductionNum(gachaId);
        for (int i = 0; i < std::min(count, sizes.Count()); i++) {
            // Movie 0 has files 1 and 2, movie 1 has files 3 and 4. A size above 0 for the second
            // file means that there is a part that repeats.
            int number = 2 * i + 1;
            bool hasLoop = sizes[i][1] > 0;
            // A single movie carries its file number in the ID: gacha 30012 with number 3 gives
            // 3001203. The multiplication is done in 64 bits, so a large gacha ID can't overflow
            // it.
            movies.Add(hasLoop ? Movie{WITH_LOOP, gachaId, number} : Movie{SINGLE, int64_t{gachaId} * NUMBERS + number});
            downloadMgr->AddDownloadMovie(WITH_LOOP, gachaId, number);
            if (hasLoop)
                downloadMgr->AddDownloadMovie(WITH_LOOP, gachaId, number + 1);
        }
    }
    downloadMgr->ExecuteDownloadAssetBundle(callbackStartView);
}

void ViewNewCharacterIntroduction::playMovie()
{
    if (nowPlayMovieIndex >= movies.Count()) {
        // Cleared so that a later visit doesn't play the same movies again.
        TempData::Instance()->NewCharacterIntroductionIdList.Clear();
        return ViewUtil::GotoLoginBonusOrHome();
    }
    const Movie& movie = movies[nowPlayMovieIndex];
    Action<> begin = Bind(this, &ViewNewCharacterIntroduction::Begin);
    if (movie.type == WITH_LOOP)
        movieMgr->LoadRepeatMovie(movie.type, movie.id, movie.number, movie.number + 1, begin);
    else
        movieMgr->Load(movie.type, movie.id, false, begin);
}

// The first taps may still be meant for what was there before.
void ViewNewCharacterIntroduction::Begin()
{
    constexpr float SECONDS_WITHOUT_TAPS = 1.5f;
    const Movie& movie = movies[nowPlayMovieIndex];
    MovieUtility::FitWhole({movie.type, movie.id});
    // The index is bound by value, so the end of this movie can be told from that of a later one.
    movieMgr->Play(movie.type, movie.id, Bind(this, &ViewNewCharacterIntroduction::movieEndProcess, nowPlayMovieIndex));
    untilTapsCount = StartRoutine(Timer(SECONDS_WITHOUT_TAPS, Bind(this, [this] {
        movieMgr->SetOnClickCallback(Bind(this, &ViewNewCharacterIntroduction::OnTap));
    })));
}

void ViewNewCharacterIntroduction::OnTap()
{
    const Movie& movie = movies[nowPlayMovieIndex];
    if (movie.type == WITH_LOOP && movieMgr->IsPlayingIntroSection(movie.type, movie.id))
        movieMgr->SkipToRepeatSection(movie.type, movie.id);
    else
        movieEndProcess(nowPlayMovieIndex);
}

void ViewNewCharacterIntroduction::movieEndProcess(int index)
{
    // Suppose a tap ends movie 0 and its own end is reported afterwards: the index is already 1,
    // and without this test movie 1 would be skipped.
    if (index != nowPlayMovieIndex)
        return;   // a tap has ended it before
    nowPlayMovieIndex++;
    // Otherwise a timer still running from this movie could let taps through too early in the next
    // one.
    StopRoutine(untilTapsCount);
    movieMgr->Clear();   // what repeats would go on
    playMovie();
}
