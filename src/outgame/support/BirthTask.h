// Tells the server when the player was born. It decides how much he may buy in a month.
#pragma once

#include "network/NetworkTask.h"

struct UpdateBirthPostParams {
    void Fields(FieldList& list);

    int userBirth;   // year and month: 200403
};

class UpdateBirthTask final : public NetworkTask {
public:
    explicit UpdateBirthTask(int yearAndMonth);
};
