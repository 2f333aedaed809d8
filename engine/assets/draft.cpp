/*
 * Turns a file's bytes into an asset in two stages. Draft::of() picks the subclass by the file's
 * ending, read() has decode() make plain data of the bytes, and build() makes the object from it,
 * in one call or several. In between the data waits in the draft's members; data, font, sound and
 * picture drafts move it out, so each makes its asset just once. The same table of endings also
 * yields ranks and asset names.
 */
#include "draft.hpp"
#include "assets.hpp"
#include "engine/animation/controller_builder.hpp"
#include "engine/audio/mixer.hpp"
#include "engine/audio/sound_file.hpp"
#include "engine/core/memory.hpp"
#include "engine/render/painter.hpp"
#include "engine/render/window.hpp"
#include "engine/text/font.hpp"
#include "picture.hpp"
#include "sheet_draft.hpp"
#include "template_draft.hpp"

namespace {

class DataDraft : public Draft {
    void decode(std::string bytes) override { bytes_ = std::move(bytes); }
    Ref<Object> build(const Needed&) override {
        const auto asset = make<DataAsset>();
        asset->bytes = std::move(bytes_);
        return asset;
    }
    std::string bytes_;
};

class FontDraft : public Draft {
    void decode(std::string bytes) override { bytes_ = std::move(bytes); }
    Ref<Object> build(const Needed&) override { return Font::fromBytes(std::move(bytes_)); }
    std::string bytes_;
};

class SoundDraft : public Draft {
public:
    // The constructor runs where the draft is made, before a worker gets to decode().
    SoundDraft() { theMixer(); }  // decoding makes what its device takes

private:
    void decode(std::string bytes) override {
        packed_ = soundIn(std::move(bytes));
        decoded_ = decodeSound(packed_);
    }
    Ref<Object> build(const Needed&) override {
        const auto clip = make<AudioClip>();
        clip->name = name_;
        clip->data = std::move(packed_);
        clip->samples = std::move(decoded_);
        return clip;
    }
    std::string packed_;
    std::shared_ptr<Mix_Chunk> decoded_;
};

class ControllerDraft : public Draft {
    void decode(std::string bytes) override {
        JsonTree text = parseJsonTree(bytes);
        // Has to come before the tree is moved into the builder; it also fills needs_ in time for
        // the end of read().
        findAssets(text, needs_);
        builder_.emplace(std::move(text));
    }
    Ref<Object> build(const Needed& needed) override {
        const MemberReader reader(needed, nullptr, origin_);
        return builder_->step([&](const JsonTree& piece) { return reader.value(piece); });
    }
    std::optional<ControllerBuilder> builder_;
};

class PictureDraft : public Draft {
    void decode(std::string bytes) override {
        // 2048 << 20 is 2147483648 bytes, one more than a signed 32-bit number holds, hence i64.
        // The new picture's size counts before it is decoded.
        constexpr i64 most = i64{2048} << 20;  // for all of them; the program's own memory doesn't show it
        if (Texture::allBytes() + static_cast<i64>(pictureSize(bytes)) > most)
            throw Error("the graphics card has no room left for it");
        picture_ = decodePicture(bytes);
    }
    Ref<Object> build(const Needed&) override {
        // build() is called again until the painter has the texture ready, but picture_ can be
        // moved out just once. Without an open window there is nothing to wait for.
        if (!texture_) {
            texture_ = make<Texture>();
            texture_->setPicture(std::move(picture_));
        }
        const bool ready = !theWindow().isOpen() || thePainter().prepare(*texture_);
        return ready ? texture_ : nullptr;
    }
    Picture picture_;
    Ref<Texture> texture_;
};

struct Kind {
    std::string_view ending;
    std::unique_ptr<Draft> (*draft)();
};
template<class T> std::unique_ptr<Draft> draft() { return std::make_unique<T>(); }
// Of two files with the same asset name the upper kind is meant: the sheet, not its picture.
constexpr Kind kinds[] = {
    {".template.json", draft<TemplateDraft>},
    {".settings.json", draft<SettingsDraft>},
    {".controller.json", draft<ControllerDraft>},
    {".atlas.json", draft<SheetDraft>},
    {".png", draft<PictureDraft>},
    {".ttf", draft<FontDraft>},
    {".otf", draft<FontDraft>},
    {".ttc", draft<FontDraft>},
    {".ogg", draft<SoundDraft>},
    {".wav", draft<SoundDraft>},
    {".mp3", draft<SoundDraft>},
    {"", draft<DataDraft>},
};
// The search needs no bound because the last row's empty ending fits every name; that row must
// stay last. "menu.controller.json" stops at row 2, "menu.json" goes on to row 11 and is plain
// data.
const Kind& kindOf(std::string_view file) {
    const Kind* kind = kinds;
    while (!file.ends_with(kind->ending)) ++kind;
    return *kind;
}

}  // namespace

std::unique_ptr<Draft> Draft::of(std::string_view file, Origin origin) {
    auto draft = kindOf(file).draft();
    // "ui/hero.atlas.json" becomes "ui/hero" and then "hero".
    draft->name_ = bareName(assetName(file));
    draft->origin_ = origin;
    return draft;
}
void Draft::read(std::string bytes) {
    constexpr std::size_t whatFollows = 256 << 20;  // a file is but the beginning: the game makes more of it
    needMemory(whatFollows);
    decode(std::move(bytes));
}
int Draft::rank(std::string_view file) { return static_cast<int>(&kindOf(file) - kinds); }
// Without a slash rfind() gives npos, and npos + 1 wraps to 0, so the whole name stays.
std::string_view Draft::bareName(std::string_view full) { return full.substr(full.rfind('/') + 1); }
std::string_view Draft::assetName(std::string_view file) {
    const std::string_view ending = kindOf(file).ending;
    if (!ending.empty()) return file.substr(0, file.size() - ending.size());
    // For plain data just the last ending goes, and a dot in a folder doesn't count:
    // "docs/readme.txt" becomes "docs/readme", while "v1.2/readme" stays as it is.
    const auto dot = file.rfind('.'), slash = file.rfind('/');
    return dot == file.npos || (slash != file.npos && dot < slash) ? file : file.substr(0, dot);
}
