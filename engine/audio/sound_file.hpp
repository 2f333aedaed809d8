#pragma once
#include <cstddef>
#include <string>

/// The sound in a WAV, Ogg Vorbis or MP3 file. Throws Error for anything else, and for what would harm a decoder. The
/// tags before it are left out: decoders skip them, and could find another kind there than we looked at.
std::string soundIn(std::string file);
/// Throws Error for what no sound has.
void refuseAbsurd(std::size_t rate, std::size_t channels);
