#include "ui/screen/ViewDefine.h"

#include "core/text/TextId.h"
#include "data/eNaviComment.h"
#include "engine/scene/Class.h"
#include "resource/ResourceDefine.h"
#include "resource/ResourceId.h"
#include "sound/SoundTables.h"
#include "sound/movie/MovieManager.h"

const EnumNames& NamesOf(eViewId)
{
    static const EnumNames names(""
#define VIEW(id, ...) #id ","
#define NO_VIEW(id) #id ","
#include "ui/screen/Views.inc"
    );
    return names;
}

const Dictionary<eViewId, ViewDefine::ViewData> ViewDefine::viewDataDic{
#define VIEW(id, category, music, title, resource, ...)                                                                \
    {eViewId::id,                                                                                                      \
     {.viewCategory = eViewCategory::category,                                                                         \
      .bgm = eBGM::music,                                                                                              \
      .titleTextId = eTextId::title,                                                                                   \
      .resourceId = eResourceId::resource,                                                                             \
      __VA_ARGS__}},
#define NO_VIEW(id)
#include "ui/screen/Views.inc"
};

// It bears the name of the screen's template.
bool ViewDefine::HasClass(eViewId view)
{
    const ResourceDefineRecord* record = ResourceDefineData::GetResourceDefineRecord(viewDataDic[view].resourceId);
    return record && Classes::Find(record->PathName.substr(record->PathName.find_last_of('/') + 1));
}
