// What the navigator says on a screen. Most have it in the table of views; some decide it when they begin.
#pragma once

enum class eNaviComment : int;
enum class eViewId : int;

namespace ViewDefine {

eNaviComment NaviCommentOf(eViewId view);
void SetNaviComment(eViewId view, eNaviComment comment);

}
