/*
 * Describes DownloadInfo to the engine; the type holds data and has no methods.
 */
#include "download_info.hpp"

DESCRIBE_ALL(DownloadInfo)
