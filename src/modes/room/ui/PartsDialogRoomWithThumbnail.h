// A dialog with pictures of furniture or gifts, which are there only as long as it is.
#pragma once

#include "ui/dialog/PartsDialogAbstract.h"
#include "ui/screen/UIThumbnailLoader.h"

class PartsDialogRoomWithThumbnail : public PartsDialogAbstract {
public:
    void StartShow() override;
    void FinishHide() override;

protected:
    void thumbnailLoaderInitialize(int numberOfThumbnail);
    UIThumbnailLoader& getThumbnailLoader(int index) { return *thumbnailLoaderArray[index]; }

private:
    List<Shared<UIThumbnailLoader>> thumbnailLoaderArray;
};
