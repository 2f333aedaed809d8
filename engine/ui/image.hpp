// Pictures on a canvas.
#pragma once
#include "engine/render/sprite.hpp"
#include "graphic.hpp"

// clang-format off
ENUM(ImageType, int,
    Simple,   // stretched
    Sliced,   // the sprite's borders keep their size
    Filled)   // only the part that fillAmount says
ENUM(FillMethod, int,
    Horizontal,
    Vertical,
    Radial)   // around the centre, like a clock's hand
ENUM(FillOrigin, int, Bottom, Right, Top, Left)
// clang-format on

/// A sprite; without one a plain rectangle.
class Image : public Graphic {
    CLASS(Image, Graphic);

public:
    FIELD(Ref<Sprite>, sprite);
    FIELD(ImageType, type) = ImageType::Simple;
    FIELD(bool, keepsAspect) = false;  // fits into its rectangle instead of filling it; not for sliced ones
    FIELD(FillMethod, fillMethod) = FillMethod::Radial;
    FIELD(FillOrigin, fillOrigin) = FillOrigin::Bottom;  // where filling begins
    FIELD(bool, clockwise) = true;
    FIELD(float, fillAmount) = 1;
    unsigned requests = 0;  // for sprites that come later: an answer counts only while its request is the last one

    /// The size of its sprite: a unit for each pixel.
    void setNativeSize();
    Vector2 preferredSize(float width) const override;

protected:
    void fillMesh(Mesh& mesh) override;
    bool lookChanged() override;
    Ref<Texture> texture() const override;

private:
    struct Look {
        Ref<Sprite> sprite;
        ImageType type;
        FillMethod method;
        FillOrigin origin;
        bool keepsAspect, clockwise;
        float amount;
        bool operator==(const Look&) const = default;
    };
    Area uv() const;
    void slice(Mesh& mesh, const Area& to) const;
    void fillRound(Mesh& mesh, const Area& to) const;
    void quad(Mesh& mesh, const Area& to, const Area& from) const;
    Look drawn_{};
};

/// A whole texture, or a part of it: corner and size from 0 to 1, counted from its upper left corner.
class RawImage : public Graphic {
    CLASS(RawImage, Graphic);

public:
    FIELD(Ref<Texture>, picture);
    FIELD(Vector2, partCorner);
    FIELD(Vector2, partSize) = Vector2(1, 1);

protected:
    void fillMesh(Mesh& mesh) override;
    bool lookChanged() override;
    Ref<Texture> texture() const override { return picture; }

private:
    Vector2 drawnCorner_, drawnSize_;
};
