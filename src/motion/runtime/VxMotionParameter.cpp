/*
 * Prepares motion records for lookup by name, id and time. Initialize must run before any lookup,
 * since it fills the index tables, and again after either list changes.
 */
#include "motion/runtime/VxMotionParameter.h"

void VxMotionParameter::Initialize()
{
    labelIndexTable.Clear();
    for (int i = 0; i < labelParamList.Count(); i++)
        labelIndexTable.Add(labelParamList[i].name, i);
    // A second pass, because nextLabel may name a label further down the list. An unknown
    // nextLabel becomes index 0, not -1.
    for (VxLabelParameter& label : labelParamList) {
        label.index = GetLabelIndex(label.name);
        label.nextIndex = label.nextLabel.empty() ? -1 : GetLabelIndex(label.nextLabel);
    }
    for (const auto& object : objectParamList)
        object->Initialize();
}

const VxLabelParameter& VxMotionParameter::GetLabel(const std::string& labelName) const
{
    return labelParamList[GetLabelIndex(labelName)];
}

const VxLabelParameter& VxMotionParameter::GetLabel(float time) const
{
    // With ranges 0 to 1 and 1 to 2, time 1 gives the second label.
    for (const VxLabelParameter& label : labelParamList)
        if (label.timeRange.x <= time && time < label.timeRange.y)
            return label;
    return labelParamList[0];
}

void VxMotionParameterGroup::Initialize()
{
    motionParameterTable.Clear();
    for (const auto& motion : motionParameterList) {
        motion->Initialize();
        motionParameterTable.Add(motion->id, motion.Get());
    }
}

VxMotionParameter* VxMotionParameterGroup::GetMotionParameter(const std::string& id) const
{
    return motionParameterTable.Get(id, nullptr);
}
