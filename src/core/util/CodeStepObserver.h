// Counts the steps of a job that are done, for its progress bar.
#pragma once

#include <algorithm>

class CodeStepObserver {
public:
    void InitializeStatus(int size)
    {
        _totalCount = size;
        completedCount = 0;
    }
    void SetTotalCount(int size) { _totalCount = size; }
    void StepCodeCountAdd() { completedCount++; }

    // More than 1 when more steps came than were announced.
    float GetProgress() const
    {
        return _totalCount == 0 ? 0 : static_cast<float>(std::max(completedCount, 0)) / _totalCount;
    }

private:
    int _totalCount = 0;
    int completedCount = 0;
};
