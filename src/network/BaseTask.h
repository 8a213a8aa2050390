// A request of the game, as Apis.inc lists it.
#pragma once

#include "network/NetworkTask.h"
#include "network/eApiType.h"

struct Notification;

class BaseTask final : public NetworkTask {
public:
    explicit BaseTask(eApiType type);

    std::string Path() const override { return row.path; }
    bool AbleRetry() const override { return row.again; }
    bool IsNextDayCheck() const { return row.after; }
    bool IsPreExecNextDayCheck() const { return row.before; }

    Shared<Notification> TakeNotification() const;   // what came along, handed on; empty mostly

    const eApiType apiType;
    void (*deliver)(const BaseTask& task) = nullptr;   // reads the answer, applies it and calls back

private:
    void Parse() override;

    struct Row {
        bool after, before, again;
        const char* path;
    };
    static const Row ROWS[];
    const Row& row;
    List<int> handledCodes;
};
