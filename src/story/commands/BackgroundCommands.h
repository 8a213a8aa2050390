// The commands for the background and for stills that others ask for more than to run.
#pragma once

#include "engine/base/Math.h"
#include "story/commands/StoryCommandBase.h"

// "background"
class StoryCommandBackground final : public StoryCommandBase {
public:
    void ExecCommand() override;

    int BgId() const { return bgId; }   // as shown last

private:
    int bgId = 0;
};

// "bg_color"
class StoryCommandBackgroundColor final : public StoryCommandBase {
public:
    static Color GetBackgroundColor(const List<std::string>& args);   // always opaque

    void ExecCommand() override;

    // As given last: the alpha up to 1, the others up to 255
    float Red() const { return red; }
    float Green() const { return green; }
    float Blue() const { return blue; }
    float Alpha() const { return alpha; }

private:
    float red = 0, green = 0, blue = 0, alpha = 0;
};

// "still": a picture in place of the background and the characters
class StoryCommandStill final : public StoryCommandBase {
public:
    static int GetStillId(const List<std::string>& args);   // -1: none
    static List<int> GetStillUnitIdList(const List<std::string>& args);

    void ExecCommand() override;

    // As shown last
    int StillId() const { return stillId; }   // 0: none
    int StillType() const { return stillType; }
    float BeginOffset() const { return beginOffset; }
    float StillScale() const { return stillScale; }
    const List<int>& UnitList() const { return unitList; }
    bool IsEyeClose() const { return isEyeClose; }

private:
    int stillId = 0, stillType = 0;
    float beginOffset = 0, stillScale = 0;
    List<int> unitList;
    bool isEyeClose = false;
};

// "still_unit": the picture of one unit
class StoryCommandStillUnit final : public StoryCommandBase {
public:
    void ExecCommand() override;

    int StillUnitId() const { return stillUnitId; }   // as shown last; 0: none

private:
    int stillUnitId = 0;
};
