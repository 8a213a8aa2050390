// What the navigator says on each screen.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct NaviComment {
    COLUMNS(
        int COLUMN(comment_id) commentType = 0;
        int where_type = 0;   // the screen, an eComment
        int COLUMN(character_id) unitId = 0;
        int face_type = 0;
        std::string COLUMN(character_name) unitName;
        bool descriptionIsNull = false;
        std::string description;
        int voice_id = 0;
        std::string start_time, end_time;
        double pos_x = 0, pos_y = 0;
        double change_face_time = 0;   // after which the face changes
        int change_face_type = 0;
        int event_id = 0;   // of a story event, or 0
    )
    PRIMARY_KEY(commentType)
};

}

class MasterNaviComment final : public MasterTable<Master::NaviComment> {
public:
    Dictionary<int, List<Row>> NaviCommentDictioanry;   // by screen
    Dictionary<int, int> callCountList;                 // how many were said there: they take turns

    void Setup();
    void AddNaviComment(Row comment);
};
