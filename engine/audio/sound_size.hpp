#pragma once
#include <cstddef>
#include <string_view>

/// What the mixer plays: 16 bits for each of two sides.
constexpr int soundRate = 44100, bytesOfMoment = 4;
/// Ten seconds: whatever takes more is decoded while it plays.
constexpr std::size_t longestWhole = 10 * soundRate * bytesOfMoment;

/// Throws Error for what no sound has.
void refuseAbsurd(std::size_t rate, std::size_t channels);
/// How many bytes a WAV, Ogg Vorbis or MP3 file has at most once it is decoded for the mixer. Throws Error for anything
/// else, and for rates and channels that no sound has: the mixer's library would trust them.
std::size_t decodedSize(std::string_view sound);
