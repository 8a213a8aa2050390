// How often players may fight in a world raid: at certain times they are given more tries.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct SekaiAddTimesData {
    COLUMNS(
        int id = 0;   // the periods follow each other from 1 on
        int sekai_id = 0;
        int add_times = 0;            // given when the period begins
        int add_times_limit = 0;      // the most that a player can have in it
        std::string add_times_time;   // when it ends
        int duration = 0;
    )
    PRIMARY_KEY(id)
};

}

class MasterSekaiAddTimesData final : public MasterTable<Master::SekaiAddTimesData> {
public:
    struct Date {
        int64_t Start, End;   // the end is the next one's start
        int Recovery, RemainCountMax;

        bool IsOpen(int64_t nowUnixTime) const { return Start <= nowUnixTime && nowUnixTime < End; }
    };

    int GetRemainCountMax(int64_t nowUnixTime);                     // -1 without any period
    int64_t GetRecoveryTimeOfChallengeCount(int64_t nowUnixTime);   // when there are more; -1: never again
    int GetRecoveryCount(int64_t nowUnixTime);                      // how many then

private:
    const List<Date>& Dates();                   // read when somebody first asks
    const Date* NextDate(int64_t nowUnixTime);   // or null

    List<Date> dateList;
};
