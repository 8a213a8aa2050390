// The movies that introduce new characters, each with the gacha in which they appear.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct UnitIntroduction {
    COLUMNS(
        int id = 0, gachaId = 0;
        int introductionNumber = 0;   // of movies
        std::string start_time, end_time;
        List<int> maximum_chunk_size = List<int>(3), maximum_chunk_size_loop = List<int>(3);   // 0: no movie that loops
    )
    PRIMARY_KEY(id)

    List<List<int>> MovieChunkSize() const;   // both sizes of each movie
};

}

class MasterUnitIntroduction final : public MasterTable<Master::UnitIntroduction> {
public:
    RowWith<int> GetWithGachaId{this, "gachaId"};

    // The key of a movie is its gacha. One without a row has no movies.
    List<List<int>> GetMovieChunkData(int movieKeyId);
    int GetIntroductionNum(int movieKeyId);
};
