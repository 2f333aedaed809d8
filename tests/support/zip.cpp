/*
 * Makes files for tests with the real libraries: folders that vanish with their object, zip
 * archives and plain PNGs. zipOf builds its archive in such a folder and hands back the bytes, so
 * nothing stays on disk.
 */
#include "zip.hpp"
#include <png.h>
#include <stdlib.h>
#include <zip.h>
#include <filesystem>
#include <fstream>

static std::string newFolder() {
    std::string name = std::filesystem::temp_directory_path() / "vyclient-test-XXXXXX";
    // mkdtemp fills in the six X's within name itself, so the buffer must be writable.
    return mkdtemp(name.data());
}
TestFolder::TestFolder() : path(newFolder()) {}
TestFolder::~TestFolder() { std::filesystem::remove_all(path); }
std::string TestFolder::write(const std::string& name, const std::string& bytes) const {
    const std::filesystem::path file = std::filesystem::path(path) / name;
    std::filesystem::create_directories(file.parent_path());
    // The temporary stream closes at the end of this statement, so the file is complete when its
    // path is returned.
    std::ofstream(file, std::ios::binary) << bytes;
    return file;
}

std::string zipOf(const TestFiles& files, const std::string& title) {
    const TestFolder folder;
    const std::string path = folder.path + "/x.zip";
    zip_t* zip = zip_open(path.c_str(), ZIP_CREATE, nullptr);
    for (const auto& [name, bytes] : files) {
        // The 0 leaves the bytes with the caller: libzip reads them as late as zip_close, so files
        // must outlive that call.
        zip_source_t* source = zip_source_buffer(zip, bytes.data(), bytes.size(), 0);
        zip_file_add(zip, name.c_str(), source, ZIP_FL_ENC_UTF_8);
    }
    if (!title.empty()) zip_set_archive_comment(zip, title.data(), static_cast<zip_uint16_t>(title.size()));
    zip_close(zip);
    std::ifstream file(path, std::ios::binary);
    return {std::istreambuf_iterator<char>(file), {}};
}

std::string pngOf(int width, int height) {
    png_image image = {};
    image.version = PNG_IMAGE_VERSION;
    image.width = static_cast<png_uint_32>(width);
    image.height = static_cast<png_uint_32>(height);
    image.format = PNG_FORMAT_RGBA;
    const std::string pixels(PNG_IMAGE_SIZE(image), '\x40');
    png_alloc_size_t size = PNG_IMAGE_PNG_SIZE_MAX(image);
    std::string png(size, '\0');
    png_image_write_to_memory(&image, png.data(), &size, 0, pixels.data(), 0, nullptr);
    // size held the upper bound going in and holds the written length now.
    png.resize(size);
    return png;
}
