#pragma once

/// What the program really takes now, in bytes, whichever allocator serves it.
long memoryInUse();
