// One of the small comics, to be looked at in peace.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"
#include "ui/screen/UIThumbnailLoader.h"

class UITexture;

class ParamDialogComicView final : public ParamDialogCommonAbstract {
public:
    ParamDialogComicView();

    void SetComicTextureId(int unitId, int tipsIndex);   // whose it is, and its number there

    int64_t ComicTextureId = 0;
};

class PartsDialogComicView final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    Ref<UITexture> comicTexture;
    UIThumbnailLoader comicLoader;   // seldom seen, so it may have to be downloaded
};
