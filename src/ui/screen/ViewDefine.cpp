/*
 * Turns the list in Views.inc into an enum's names and a table of screens, by including it under
 * different meanings of VIEW and NO_VIEW. Navigator comments that are decided while the game runs
 * are kept beside the constant table and win over it.
 */
#include "ui/screen/ViewDefine.h"

#include "core/text/TextId.h"
#include "data/eNaviComment.h"
#include "resource/ResourceId.h"
#include "sound/SoundTables.h"
#include "sound/movie/MovieManager.h"
#include "ui/screen/NaviCommentOfView.h"

const EnumNames& NamesOf(eViewId)
{
    // Each id becomes a literal with a comma, and the compiler joins them into one string. The
    // order is that of the enum, because both come from the same list.
    static const EnumNames names(""
#define VIEW(id, ...) #id ","
#define NO_VIEW(id) #id ","
#include "ui/screen/Views.inc"
    );
    return names;
}

// NO_VIEW yields nothing here, so its ids have no entry, and ViewManager::ChangeView refuses them
// for that.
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

static Dictionary<eViewId, eNaviComment>& DecidedComments()
{
    static Dictionary<eViewId, eNaviComment> comments;
    return comments;
}

eNaviComment ViewDefine::NaviCommentOf(eViewId view)
{
    return DecidedComments().Get(view, viewDataDic[view].naviCharaComment);
}
void ViewDefine::SetNaviComment(eViewId view, eNaviComment comment) { DecidedComments().Set(view, comment); }
