#include "draft.hpp"
#include "assets.hpp"
#include "engine/animation/controller_builder.hpp"
#include "engine/audio/mixer.hpp"
#include "engine/audio/sound_size.hpp"
#include "engine/render/painter.hpp"
#include "engine/render/window.hpp"
#include "engine/text/font.hpp"
#include "picture.hpp"
#include "sheet_draft.hpp"
#include "template_draft.hpp"

namespace {

class DataDraft : public Draft {
    void decode(std::string bytes) override { bytes_ = std::move(bytes); }
    Ref<Object> buildSome(const Needed&) override {
        const auto asset = make<DataAsset>();
        asset->bytes = std::move(bytes_);
        return asset;
    }
    std::string bytes_;
};

class FontDraft : public Draft {
    void decode(std::string bytes) override { bytes_ = std::move(bytes); }
    Ref<Object> buildSome(const Needed&) override { return Font::fromBytes(std::move(bytes_)); }
    std::string bytes_;
};

/// A long one isn't decoded before it plays.
class SoundDraft : public Draft {
public:
    SoundDraft() { theMixer(); }  // decoding makes what its device takes

private:
    void decode(std::string bytes) override {
        if (decodedSize(bytes) <= longestWhole) decoded_ = decodeSound(bytes);
        packed_ = std::move(bytes);
    }
    Ref<Object> buildSome(const Needed&) override {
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
        findAssets(text, needs_);
        builder_.emplace(std::move(text));
    }
    Ref<Object> buildSome(const Needed& needed) override {
        const MemberReader reader(needed, nullptr, origin_);
        return builder_->step([&](const JsonTree& piece) { return reader.value(piece); });
    }
    std::optional<ControllerBuilder> builder_;
};

class PictureDraft : public Draft {
    void decode(std::string bytes) override { picture_ = decodePicture(bytes); }
    Ref<Object> buildSome(const Needed&) override {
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

// ---- What they take in memory ----

std::size_t sizeOfFile(std::string_view bytes) { return bytes.size(); }
std::size_t sizeOfSound(std::string_view bytes) {
    const std::size_t decoded = decodedSize(bytes);
    return bytes.size() + (decoded <= longestWhole ? decoded : 0);
}
/// With the tree that the text becomes, and with what is built from that: each object says its class or its name.
std::size_t sizeOfJson(std::string_view text) {
    constexpr std::size_t value = 64, object = 1000;
    std::size_t size = text.size();
    for (std::size_t at = 0; at < text.size(); ++at) {
        const char c = text[at];
        if (c == ',' || c == '{' || c == '[') size += value;
        if (c != '"' && c != '\\') continue;
        const std::string_view rest = text.substr(at);
        if (rest.starts_with("\"class\"") || rest.starts_with("\"name\"") || rest.starts_with("\\u00")) size += object;
    }
    return size;
}

struct Kind {
    std::string_view ending;
    std::unique_ptr<Draft> (*draft)();
    std::size_t (*size)(std::string_view bytes);
};
template<class T> std::unique_ptr<Draft> draft() { return std::make_unique<T>(); }
// Of two files with the same asset name the upper kind is meant: the sheet, not its picture.
constexpr Kind kinds[] = {
    {".template.json", draft<TemplateDraft>, sizeOfJson},
    {".settings.json", draft<SettingsDraft>, sizeOfJson},
    {".controller.json", draft<ControllerDraft>, sizeOfJson},
    {".atlas.json", draft<SheetDraft>, sizeOfJson},
    {".png", draft<PictureDraft>, pictureSize},
    {".ttf", draft<FontDraft>, sizeOfFile},
    {".otf", draft<FontDraft>, sizeOfFile},
    {".ttc", draft<FontDraft>, sizeOfFile},
    {".ogg", draft<SoundDraft>, sizeOfSound},
    {".wav", draft<SoundDraft>, sizeOfSound},
    {".mp3", draft<SoundDraft>, sizeOfSound},
    {"", draft<DataDraft>, sizeOfFile},
};
const Kind& kindOf(std::string_view file) {
    const Kind* kind = kinds;
    while (!file.ends_with(kind->ending)) ++kind;
    return *kind;
}

}  // namespace

std::unique_ptr<Draft> Draft::of(std::string_view file, Origin origin) {
    Allowance::tidy();
    auto draft = kindOf(file).draft();
    draft->name_ = bareName(assetName(file));
    draft->origin_ = origin;
    draft->sizeOf_ = kindOf(file).size;
    return draft;
}
void Draft::read(std::string bytes) {
    memory_ = Allowance(sizeOf_(bytes));
    decode(std::move(bytes));
}
Ref<Object> Draft::build(const Needed& needed) {
    const Ref<Object> asset = buildSome(needed);
    if (asset) memory_.belongTo(asset);
    return asset;
}
int Draft::rank(std::string_view file) { return static_cast<int>(&kindOf(file) - kinds); }
std::string_view Draft::bareName(std::string_view full) { return full.substr(full.rfind('/') + 1); }
std::string_view Draft::assetName(std::string_view file) {
    const std::string_view ending = kindOf(file).ending;
    if (!ending.empty()) return file.substr(0, file.size() - ending.size());
    const auto dot = file.rfind('.'), slash = file.rfind('/');
    return dot == file.npos || (slash != file.npos && dot < slash) ? file : file.substr(0, dot);
}
