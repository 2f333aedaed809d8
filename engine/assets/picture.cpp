#include "picture.hpp"
#include <png.h>
#include "engine/core/errors.hpp"

Picture decodePicture(std::string_view png) {
    constexpr png_uint_32 longestSide = 8192, mostPixels = 4096 * 4096;
    png_image image = {};
    image.version = PNG_IMAGE_VERSION;
    const auto refuse = [&](const std::string& why) {
        png_image_free(&image);
        throw Error("no readable picture: " + why);
    };
    if (!png_image_begin_read_from_memory(&image, png.data(), png.size())) refuse(image.message);
    if (image.width > longestSide || image.height > longestSide || image.width * image.height > mostPixels)
        refuse("it has " + std::to_string(image.width) + " x " + std::to_string(image.height) + " pixels");
    // A byte of the file holds 8 pixels, a thousand times shrunk at best: no memory for what can't be there.
    if (image.width * image.height / 8 / 1050 > png.size()) refuse("it is cut off");
    image.format = PNG_FORMAT_RGBA;
    Picture picture{static_cast<int>(image.width), static_cast<int>(image.height), {}};
    picture.pixels.resize(PNG_IMAGE_SIZE(image));
    if (!png_image_finish_read(&image, nullptr, picture.pixels.data(), 0, nullptr)) refuse(image.message);
    return picture;
}
