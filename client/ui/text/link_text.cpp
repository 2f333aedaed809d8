/*
 * Keeps the links of a text in step with its glyphs, its faces and taps. shownText() has a new
 * text read through GetOutputText(), which calls startLinks() once and then addLink() for each
 * link. lookChanged() then asks for a new mesh, fillMesh() measures the links' boxes in it, and
 * UpdateEmo() is scheduled to put pictures there. A tap is matched against the layout's boxes and
 * goes to follow().
 */
#include "link_text.hpp"
#include "engine/scene/schedule.hpp"

DESCRIBE_ALL(HrefInfo)
DESCRIBE(LinkText) { READONLY(m_HrefInfos, m_HrefInfos); }

List<Ref<HrefInfo>> LinkText::m_HrefInfos() const {
    HOT(m_HrefInfos);
    return links_;
}

// ---- Reading ----

void LinkText::startLinks() const {  // C++ only
    links_.clear();
    // Set even if no link follows, so that links that have gone lead to a redraw as well.
    newLinks_ = true;
}
Ref<HrefInfo> LinkText::addLink(std::string_view target, std::size_t begin, std::string_view shown) const {  // C++ only
    const auto link = make<HrefInfo>();
    link->name = target;
    // For "Hi " and the link "you", `begin` is 3: the vertices run from 12 to 23. A link without
    // characters ends one before it starts.
    link->startIndex = static_cast<int>(4 * begin);
    link->endIndex = static_cast<int>(4 * (begin + charactersOf(shown).size())) - 1;
    links_.add(link);
    return link;
}
std::string LinkText::shownText() const {
    // An empty source_ differs from every text, even "", which is how readAgain() forces a new
    // reading.
    if (text != source_) {
        source_ = text;
        output_ = GetOutputText();
    }
    return output_;
}

// ---- Drawing ----

/// New links need drawing even when the text looks as before. The new text's faces come with the next frame: until then
/// the old ones are hidden.
bool LinkText::lookChanged() {
    const bool changed = Label::lookChanged();
    if (!newLinks_) return changed;
    newLinks_ = false;
    for (const Ref<Image>& image : listImage)
        if (image) image->color.a = 0;
    return true;
}

void LinkText::fillMesh(Mesh& mesh) {
    Label::fillMesh(mesh);
    // Old pictures count too: UpdateEmo() has to run to remove them when the new text has no
    // faces.
    bool faces = !listImage.empty();
    for (const Ref<HrefInfo>& link : links_) {
        link->boxes = boxesOf(*link);
        faces = faces || isFace(link->name);
    }
    if (parseEmoji && faces) theSchedule().after(0, this, on<&LinkText::UpdateEmo>(this));
}

/// A link without characters has a box without a size.
std::vector<Area> LinkText::boxesOf(const HrefInfo& link) const {
    std::vector<Area> boxes;
    const auto& vertices = mesh().vertices;
    // Three characters have 16 vertices, which gives 3. An empty mesh gives -1, and then no vertex
    // is touched below.
    const int count = static_cast<int>(vertices.size()) / 4 - 1;  // four more stand at the end
    // `end` is the character after the link, and is cut to those that have vertices.
    const int begin = link.startIndex / 4, end = std::min((link.endIndex + 1) / 4, count);
    const auto include = [&](int vertex) {
        const Vertex& v = vertices[static_cast<std::size_t>(vertex)];
        boxes.back().include(v.x, v.y);
    };
    float line = 0;
    for (int i = begin; i < end; ++i) {
        const float top = layout().caret(i).top;
        // Another caret height means that the link went on to another line, which gets its own
        // box.
        if (boxes.empty() || top != line) boxes.push_back(Area::nothing());
        line = top;
        for (int corner = 0; corner < 4; ++corner) include(4 * i + corner);
    }
    // Gives an empty link a place for its face. One behind the last character gets no box, and
    // UpdateEmoji() passes over it.
    if (begin < count && boxes.empty()) boxes.push_back(Area::nothing()), include(4 * begin);
    return boxes;
}

// ---- Faces ----

void LinkText::UpdateEmo() {
    HOT(UpdateEmo);
    // Goes through a copy, so that the loop holds even if destroying an object touches listImage.
    for (const Ref<Image>& image : listImage.copy())
        if (image && image->object()) image->object()->destroyNow();
    listImage.clear();
    UpdateEmoji();
}
void LinkText::UpdateEmoji() {
    HOT(UpdateEmoji);
    // Adds to listImage without clearing it: UpdateEmo() removes the old pictures first, else they
    // would double.
    for (const Ref<HrefInfo>& link : links_) {
        const auto parts = split(link->name, '-');
        if (!isFace(link->name) || parts.size() < 2 || link->boxes.empty() || !createEmoji) continue;
        // The face is what stands between the first and second '-': "a-12-b" gives "12".
        const std::string face(parts[1]);
        const Ref<Image> image = isKnownFace(face) ? createEmoji(face) : nullptr;
        if (!image) continue;
        const Ref<RectTransform> rect = image->rect();
        rect->setParent(transform(), false);
        rect->setSize({fontSize, fontSize});
        rect->pivot = {0, 0};
        const Area& box = link->boxes[0];
        rect->localPosition = {box.left, box.bottom - box.height(), 0};
        image->color = Color();
        listImage.add(image);
    }
}

// ---- Taps ----

void LinkText::handle(UiEvent kind, const Ref<PointerEvent>& event) {
    if (kind == UiEvent::PointerClick) OnPointerClick(event);
}
/// Taps aren't exact: a link's box is as high as its line.
void LinkText::OnPointerClick(const Ref<PointerEvent>& eventData) {
    HOT(OnPointerClick, eventData);
    // The layout's boxes are counted from corner(), so the point has to be as well.
    const Vector2 point = eventData->positionIn(object()) - corner();
    for (const Ref<HrefInfo>& link : links_)
        for (const Area& part : layout().boxes(link->startIndex / 4, (link->endIndex + 1) / 4))
            if (part.has(point)) return follow(link->name);
}
