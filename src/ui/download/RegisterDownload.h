// The manager of the downloads, and the dialog for those that fail.
#pragma once

void RegisterDownload();
