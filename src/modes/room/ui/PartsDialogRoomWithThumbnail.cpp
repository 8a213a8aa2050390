/*
 * Runs the picture loaders of a dialog: a subclass creates and sets them up first, StartShow then
 * starts each one, and FinishHide destroys their pictures after the dialog has gone.
 */
#include "modes/room/ui/PartsDialogRoomWithThumbnail.h"

void PartsDialogRoomWithThumbnail::thumbnailLoaderInitialize(int numberOfThumbnail)
{
    thumbnailLoaderArray.Clear();
    for (int i = 0; i < numberOfThumbnail; i++)
        thumbnailLoaderArray.Add(MakeShared<UIThumbnailLoader>());
}

void PartsDialogRoomWithThumbnail::StartShow()
{
    for (const Shared<UIThumbnailLoader>& loader : thumbnailLoaderArray)
        loader->DownloadAndLoadAndDisplay();
}

void PartsDialogRoomWithThumbnail::FinishHide()
{
    for (const Shared<UIThumbnailLoader>& loader : thumbnailLoaderArray)
        loader->DestroyAtClose();
}
