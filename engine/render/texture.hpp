// A picture that can be drawn. Its pixels stay on the main thread's side until the renderer takes them over.
#pragma once
#include <atomic>
#include "engine/core/describe.hpp"

/// Rows from top to bottom. A pixel is four bytes, red, green, blue and opacity, or only its opacity: then it's white.
struct Picture {
    int width = 0;
    int height = 0;
    std::vector<u8> pixels;
    int bytesPerPixel = 4;

    static Picture empty(int width, int height) {
        return {width, height, std::vector<u8>(std::size_t(4) * std::size_t(width) * std::size_t(height))};
    }
};

class Texture : public Object {
    CLASS(Texture, Object);

public:
    ~Texture() override;
    int width() const { return width_; }
    int height() const { return height_; }
    /// No other texture has the same; never 0.
    int id() const { return id_; }
    /// How many bytes the pixels of all living textures take on the graphics card. Any thread may ask.
    static i64 allBytes() { return allBytes_; }
    /// Room for pixels that follow by update(); until then nobody may look at them.
    void setSize(int width, int height, int bytesPerPixel);
    /// Replaces all pixels, or those of a rectangle; throws Error when the sizes don't fit.
    void setPicture(Picture picture);
    void update(int x, int y, const Picture& part);

    FIELD(bool, smooth) = true;  // blends neighbouring pixels when stretched

private:
    friend class TextureStore;  // the renderer's side
    struct Change {
        int x, y;
        Picture picture;
        int taken = 0;  // rows that the renderer has taken over
    };
    static std::vector<u32>& deadHandles();

    i64 bytes() const { return i64{width_} * height_ * bytesPerPixel_; }

    static inline std::atomic<i64> allBytes_ = 0;
    static inline int lastId_ = 0;
    const int id_ = ++lastId_;
    int width_ = 0;
    int height_ = 0;
    int bytesPerPixel_ = 4;
    bool isNew_ = false;           // the renderer has no room for this texture yet, or room of another size
    std::vector<Change> changes_;  // not yet taken over
    u32 handle_ = 0;
};
