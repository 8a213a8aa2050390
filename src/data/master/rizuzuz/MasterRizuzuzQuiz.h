// The quizzes on the maps of story events.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct RizuzuzQuiz {
    COLUMNS(
        int event_id = 0, quiz_id = 0;
        std::string question_title, question, hint;
        List<std::string> choice = List<std::string>(6);
        int answer = 0;   // the right choice, from 1
        int resource_id = 0, release_quest_id = 0;
        int quiz_position_x = 0, quiz_position_y = 0, quiz_icon_id = 0;   // on the map
        std::string quiz_point_name;
        int adv_id_quiz_start = 0, adv_id_quiz_end = 0;   // the scenes before and after it
    )
    PRIMARY_KEY(quiz_id)
};

}

class MasterRizuzuzQuiz final : public MasterTable<Master::RizuzuzQuiz> {
public:
    RowsWith<int> GetListWithEventId{this, "event_id"};
};
