#include "window.hpp"
#include <GLES3/gl3.h>
#include <malloc.h>
#include <SDL.h>
#include <cmath>
#include "engine/core/saturated.hpp"
#include "engine/device/device.hpp"
#include "engine/input/input.hpp"
#include "engine/scene/application.hpp"
#include "engine/scene/frame.hpp"
#include "painter.hpp"
#include "screen.hpp"

[[noreturn]] static void fail(const std::string& what) { throw Error(what + ": " + SDL_GetError()); }

void Window::open(const std::string& title, int width, int height, bool offscreen) {
    if (isOpen()) return resize(width, height);
    offscreen_ = offscreen;
    if (offscreen) SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");  // a finger is a finger and the mouse is the mouse
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");  // the press that brings the window to the front counts, too
    SDL_SetHint(SDL_HINT_IME_SHOW_UI, "1");
    SDL_SetHint(SDL_HINT_OPENGL_ES_DRIVER, "1");
    if (SDL_Init(SDL_INIT_VIDEO) != 0) fail("no window system");
    const std::string_view driver = SDL_GetCurrentVideoDriver();
    if (!offscreen && (driver == "offscreen" || driver == "dummy"))
        throw Error("there is no screen to open a window on");
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
    create(title.c_str(), width, height);
    context_ = SDL_GL_CreateContext(window_);
    if (!context_) fail("no OpenGL ES 3");
    SDL_GL_SetSwapInterval(offscreen ? 0 : 1);

    // Software renderers allocate and free megabytes in each frame. Without this, the C library returns them to the
    // system each time, which makes a change of textures a hundred times slower.
    mallopt(M_TRIM_THRESHOLD, 256 << 20);
    mallopt(M_TOP_PAD, 16 << 20);
    mallopt(M_MMAP_THRESHOLD, 64 << 20);
    std::vector<char>(32 << 20, 1);  // the first touch of memory is slow, too: now rather than in a frame

    thePainter().warmUp();
    endTyping();  // SDL begins with typing switched on
    theInput().source = [this] { takeEvents(); };
    theFrame().drawing.add([this] {
        if (!hidden_) theScreen().draw();
    });
}

void Window::create(const char* title, int width, int height) {
    window_ = SDL_CreateWindow(title, SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height,
                               SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE);
    if (!window_) fail("can't open a window");
    SDL_GL_GetDrawableSize(window_, &width_, &height_);
}

void Window::resize(int width, int height) {
    if (!isOpen()) {
        width_ = width;
        height_ = height;
    } else if (!offscreen_) {
        SDL_SetWindowSize(window_, width, height);
        SDL_GL_GetDrawableSize(window_, &width_, &height_);
    } else if (width != width_ || height != height_) {  // without a screen, windows keep the picture they came with
        SDL_Window* before = window_;
        create(SDL_GetWindowTitle(before), width, height);
        SDL_GL_MakeCurrent(window_, context_);
        SDL_DestroyWindow(before);
    }
}

void Window::present() {
    if (!isOpen() || hidden_) return;
    SDL_GL_SwapWindow(window_);
    glFlush();  // without a window the line above does nothing, and some later frame would wait for many to be drawn
}

void Window::setTypingPlace(const Area& at) {
    if (!isOpen()) return;
    const float stretched = static_cast<float>(height_) / static_cast<float>(height());
    const auto whole = [&](float f) { return saturated<int>(std::round(f * stretched)); };
    const SDL_Rect place{whole(at.left), height_ - whole(at.top), whole(at.width()), whole(at.height())};
    SDL_SetTextInputRect(&place);
    if (!SDL_IsTextInputActive()) SDL_StartTextInput();
}
void Window::endTyping() {
    if (isOpen()) SDL_StopTextInput();
}

// ---- Events ----

/// SDL doesn't hear when a mouse button is lifted while the window is away. It then takes the button's next press for a
/// repetition and keeps it to itself.
static class MissedPresses {
public:
    void windowLeft() { stale_ = SDL_GetMouseState(nullptr, nullptr); }
    /// Tells of a press that is going on over the window.
    void look(SDL_Window* window, auto&& take) {
        if (!stale_) return;
        SDL_Point at;
        SDL_Rect area;
        const u32 down = SDL_GetGlobalMouseState(&at.x, &at.y);
        lifted_ |= stale_ & ~down;
        SDL_GetWindowPosition(window, &area.x, &area.y);
        SDL_GetWindowSize(window, &area.w, &area.h);
        if (SDL_GetKeyboardFocus() != window || !SDL_PointInRect(&at, &area)) return;
        for (u8 button = SDL_BUTTON_LEFT; button <= SDL_BUTTON_RIGHT; ++button)
            if (lifted_ & down & SDL_BUTTON(button)) makeUp(button, at.x - area.x, at.y - area.y, take);
    }
    /// Tells of the press, if one was missed; from now on SDL is right about that button.
    void makeUp(u8 button, int x, int y, auto&& take) {
        const u32 bit = SDL_BUTTON(button);
        SDL_Event press{.button = {SDL_MOUSEBUTTONDOWN, 0, 0, 0, button, SDL_PRESSED, 1, 0, x, y}};
        const bool wasMissed = lifted_ & bit;
        stale_ &= ~bit;
        lifted_ &= ~bit;
        if (wasMissed) take(press);
    }

private:
    u32 stale_ = 0, lifted_ = 0;  // buttons that SDL takes for pressed; those of them that were seen lifted
} missedPresses;

void Window::takeEvents() {
    const auto hear = [this](const SDL_Event& e) { take(e); };
    for (SDL_Event e; SDL_PollEvent(&e);) {
        if (e.type == SDL_MOUSEBUTTONUP && e.button.button <= SDL_BUTTON_RIGHT)
            missedPresses.makeUp(e.button.button, e.button.x, e.button.y, hear);  // a click within one frame
        take(e);
    }
    missedPresses.look(window_, hear);
}

static KeyModifiers modifiersOf(int held) {
    const auto when = [&](int keys, KeyModifiers m) { return held & keys ? m : KeyModifiers::None; };
    return when(KMOD_SHIFT, KeyModifiers::Shift) | when(KMOD_CTRL, KeyModifiers::Control) |
           when(KMOD_ALT, KeyModifiers::Alt);
}
static Key keyOf(SDL_Keycode code) {
    static_assert(static_cast<int>(Key::F12) == SDLK_F12 && static_cast<int>(Key::Up) == SDLK_UP);
    return code == SDLK_KP_ENTER ? Key::Enter : static_cast<Key>(code);
}
/// Numbers fingers from 0 on, and uses the numbers again: those of the system may be of any size.
static int fingerNumber(SDL_FingerID id, bool isGone) {
    static auto& fingers = *new std::vector<std::optional<SDL_FingerID>>;
    auto found = std::ranges::find(fingers, std::optional(id));
    if (found == fingers.end()) found = std::ranges::find(fingers, std::optional<SDL_FingerID>());
    if (found == fingers.end()) found = fingers.emplace(found);
    *found = isGone ? std::nullopt : std::optional(id);
    return static_cast<int>(found - fingers.begin());
}

/// The last event of each button, finger and key that is down.
static std::vector<InputEvent>& held() {
    static auto& all = *new std::vector<InputEvent>;
    return all;
}
static void pass(const InputEvent& e) {
    using enum InputKind;
    if (e.kind == Press || e.kind == Release || e.kind == KeyDown || e.kind == KeyUp)
        std::erase_if(held(), [&](const InputEvent& h) {
            return h.pointer == e.pointer && h.button == e.button && h.key == e.key;
        });
    if (e.kind == Press || e.kind == KeyDown) held().push_back(e);
    for (InputEvent& h : held())
        if (e.kind == Move && h.pointer == e.pointer) h.position = e.position;
    theInput().add(e);
}
/// Tells that all keys, buttons and fingers were lifted: a window that is away doesn't hear of it.
static void letGoOfAll() {
    missedPresses.windowLeft();
    for (InputEvent e : std::exchange(held(), {})) {
        e.kind = e.kind == InputKind::KeyDown ? InputKind::KeyUp : InputKind::Cancel;
        e.repeated = false;
        theInput().add(e);
    }
}

void Window::take(const SDL_Event& e) {
    InputEvent out;
    const auto mouse = [&](InputKind kind, int x, int y) {
        out.kind = kind;
        const float shrunk = static_cast<float>(height()) / static_cast<float>(height_);
        out.position = Vector2(static_cast<float>(x), static_cast<float>(height_ - 1 - y)) * shrunk;
        out.modifiers = modifiersOf(SDL_GetModState());
        pass(out);
    };
    const auto finger = [&](InputKind kind) {
        out.kind = kind;
        out.pointer = fingerNumber(e.tfinger.fingerId, kind == InputKind::Release);
        out.position = {e.tfinger.x * static_cast<float>(width()), (1 - e.tfinger.y) * static_cast<float>(height())};
        pass(out);
    };
    const auto key = [&](InputKind kind) {
        out.kind = kind;
        out.key = keyOf(e.key.keysym.sym);
        out.repeated = e.key.repeat != 0;
        out.modifiers = modifiersOf(e.key.keysym.mod);
        pass(out);
    };
    switch (e.type) {
        case SDL_QUIT: return theApplication().quit(0);
        case SDL_APP_LOWMEMORY: return theDevice().lowMemory.callGuarded("low memory");
        case SDL_WINDOWEVENT:
            if (e.window.event == SDL_WINDOWEVENT_SIZE_CHANGED) SDL_GL_GetDrawableSize(window_, &width_, &height_);
            if (e.window.event == SDL_WINDOWEVENT_MINIMIZED || e.window.event == SDL_WINDOWEVENT_RESTORED) {
                hidden_ = e.window.event == SDL_WINDOWEVENT_MINIMIZED;
                if (hidden_) letGoOfAll();
                theApplication().pause(hidden_);
            }
            return;
        case SDL_MOUSEMOTION: return mouse(InputKind::Move, e.motion.x, e.motion.y);
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP:
            if (e.button.button > SDL_BUTTON_RIGHT) return;
            out.button = e.button.button == SDL_BUTTON_LEFT    ? PointerButton::Primary
                         : e.button.button == SDL_BUTTON_RIGHT ? PointerButton::Secondary
                                                               : PointerButton::Middle;
            return mouse(e.type == SDL_MOUSEBUTTONDOWN ? InputKind::Press : InputKind::Release, e.button.x, e.button.y);
        case SDL_MOUSEWHEEL:
            out.wheel = {e.wheel.preciseX, e.wheel.preciseY};
            return mouse(InputKind::Wheel, e.wheel.mouseX, e.wheel.mouseY);
        case SDL_FINGERDOWN: return finger(InputKind::Press);
        case SDL_FINGERMOTION: return finger(InputKind::Move);
        case SDL_FINGERUP: return finger(InputKind::Release);
        case SDL_KEYDOWN: return key(InputKind::KeyDown);
        case SDL_KEYUP: return key(InputKind::KeyUp);
        case SDL_TEXTINPUT:
            out.kind = InputKind::Type;
            out.text = e.text.text;
            return theInput().add(out);
        case SDL_TEXTEDITING:
            out.kind = InputKind::Compose;
            out.text = e.edit.text;
            return theInput().add(out);
        default: return;
    }
}

Window& theWindow() {
    static Window& window = *new Window;
    return window;
}
