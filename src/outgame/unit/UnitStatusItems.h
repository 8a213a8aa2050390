// Lists of values, one a line: those that somebody hands over, or what makes one of the player's units special.
#pragma once

#include "data/eParamType.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUILabel;

class PartsUnitStatusItem final : public CustomUIScrollContentObject {
public:
    void SetParam(eParamType type, int64_t value, int64_t added);   // added 0: the value alone
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> statusItemLabel, statusNumLabel;
};

class UnitStatusItemScrollController : public CustomUIScrollContentController {
public:
    struct UnitStatus {
        eParamType Type;
        int64_t Param, AddParam = 0;
    };
    void Init(const List<UnitStatus>& values, eResourceId line);
    void Fields(FieldList& list) override;

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    List<UnitStatus> unitStatusList;
};

// Recoveries, penetration and the like, as far as the unit has them
class PartsUnitStatusItemController final : public UnitStatusItemScrollController {
public:
    void InitParam(int unitId);   // nothing for a unit that the player hasn't got
    void Fields(FieldList& list) override;
};
