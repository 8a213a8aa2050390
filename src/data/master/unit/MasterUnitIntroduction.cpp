/*
 * Pairs up the chunk sizes in a gacha's introduction row; a gacha id without a row gives an empty
 * list or 0.
 */
#include "data/master/unit/MasterUnitIntroduction.h"

List<List<int>> Master::UnitIntroduction::MovieChunkSize() const
{
    List<List<int>> sizes;
    // Both lists are read at the same index, so the loop list must not be the shorter one.
    for (int i = 0; i < maximum_chunk_size.Count(); i++)
        sizes.Add({maximum_chunk_size[i], maximum_chunk_size_loop[i]});
    return sizes;
}

List<List<int>> MasterUnitIntroduction::GetMovieChunkData(int movieKeyId)
{
    auto introduction = GetWithGachaId(movieKeyId);
    return introduction ? introduction->MovieChunkSize() : List<List<int>>();
}

int MasterUnitIntroduction::GetIntroductionNum(int movieKeyId)
{
    auto introduction = GetWithGachaId(movieKeyId);
    return introduction ? introduction->introductionNumber : 0;
}
