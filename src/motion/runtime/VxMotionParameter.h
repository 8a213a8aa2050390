// Motions as their file describes them. Every motion that plays one shares the record.
#pragma once

#include "engine/base/Dictionary.h"
#include "engine/base/Shared.h"
#include "motion/runtime/VxObjectParameterBase.h"

struct VxLabelParameter {
    std::string name;
    Vector2 timeRange;       // seconds; the end belongs to what follows
    std::string nextLabel;   // "": the motion rests at the end

    int index = 0;
    int nextIndex = -1;      // -1: none
};

class VxMotionParameter {
public:
    void Initialize();

    const VxLabelParameter& GetLabel(const std::string& labelName) const;   // the first one for an unknown name
    const VxLabelParameter& GetLabel(float time) const;                     // and for a time that none covers
    int GetLabelIndex(const std::string& labelName) const { return labelIndexTable.Get(labelName, 0); }
    bool ExistLabel(const std::string& labelName) const { return labelIndexTable.ContainsKey(labelName); }

    std::string id, name;
    List<VxLabelParameter> labelParamList;                  // one at least
    List<Shared<VxObjectParameterBase>> objectParamList;    // what lies in front comes first

private:
    Dictionary<std::string, int> labelIndexTable;
};

class VxMotionParameterGroup {
public:
    void Initialize();
    VxMotionParameter* GetMotionParameter(const std::string& id) const;   // null: none

    List<Shared<VxMotionParameter>> motionParameterList;

private:
    Dictionary<std::string, VxMotionParameter*> motionParameterTable;
};
