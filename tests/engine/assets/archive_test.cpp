/*
 * Builds zip files in a temporary folder, unpacks or reads them, and checks what happens when
 * names, bytes or sizes are bad. An error can concern one entry or the whole archive, and
 * isDamaged() is what tells the two apart.
 */
#include "engine/assets/archive.hpp"
#include <gtest/gtest.h>
#include <algorithm>
#include <filesystem>
#include "engine/core/errors.hpp"
#include "engine/core/files.hpp"
#include "tests/support/temporary_folder.hpp"
#include "tests/support/zip.hpp"

namespace {

TEST(Unpack, SkipsNamesThatLeadElsewhere) {
    const TemporaryFolder folder;
    const std::string archive = folder / "a.zip", target = folder / "a/b";
    writeFile(archive, zipOf({{"../up", "x"}, {"/tmp/vyclient-root", "x"}, {"in/../../up", "x"}, {"in/file", "here"}}));
    unpack(archive, target);
    EXPECT_EQ(readFile(target + "/in/file"), "here");
    const auto files = std::filesystem::recursive_directory_iterator(folder.path());
    // The two are the archive and in/file. "../up" and "in/../../up" would both become a/up, still
    // inside the temporary folder, where the count would notice them.
    EXPECT_EQ(std::ranges::count_if(files, [](const auto& e) { return e.is_regular_file(); }), 2);
    EXPECT_FALSE(std::filesystem::exists("/tmp/vyclient-root"));

    // The directory of a zip lies at its end, so the first 50 bytes are without it.
    writeFile(archive, readFile(archive).substr(0, 50));
    EXPECT_THROW(unpack(archive, target), Error);
}

TEST(Archive, AFileThatBecomesShorterIsDamagedAndNoMore) {
    const TemporaryFolder folder;
    const std::string path = folder / "a.zip", music(100'000, 'm');
    writeFile(path, zipOf({{"first", "here"}, {"music", music}}));
    const auto archive = Archive::open(path);
    EXPECT_EQ(archive->read("music"), music);
    EXPECT_FALSE(archive->isDamaged());
    // The archive is still open while its file shrinks. "first" was never read before, so nothing
    // could have been kept of it.
    std::filesystem::resize_file(path, 0);
    EXPECT_THROW(archive->read("music"), Error);
    EXPECT_THROW(archive->read("first"), Error);
    EXPECT_TRUE(archive->isDamaged());
}

TEST(Archive, AFileThatIsTooLargeIsMissingAlone) {
    // One byte more than 256 MiB, or 268,435,457 bytes.
    const auto archive =
        Archive::fromBytes(zipOf({{"hours.wav", std::string((256 << 20) + 1, 'm')}, {"step", "here"}}));
    EXPECT_THROW(archive->read("hours.wav"), Error);
    EXPECT_EQ(archive->read("step"), "here");
    EXPECT_FALSE(archive->isDamaged()) << "it would be downloaded again and again";
}

}  // namespace
