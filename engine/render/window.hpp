// The program's window, or the same without a screen.
#pragma once
#include <string>
#include "area.hpp"

struct SDL_Window;
union SDL_Event;

class Window {
public:
    /// From now on frames take the system's input and draw. An open window only gets the new size. Throws Error.
    void open(const std::string& title, int width, int height, bool offscreen);
    bool isOpen() const { return context_; }

    // The frames' picture, in pixels; without a window, what it would have. Pointers are measured in it, too.
    int width() const { return rows_ ? std::max(1, static_cast<int>(shape() * static_cast<float>(rows_))) : width_; }
    int height() const { return rows_ ? rows_ : height_; }
    /// Never empty, so that pictures may be measured by it.
    Vector2 size() const {
        return {static_cast<float>(std::max(1, width())), static_cast<float>(std::max(1, height()))};
    }
    /// Draws pictures of this height, in the window's shape, and stretches them over the window: fewer pixels are
    /// faster. 0: as the window.
    void setPictureHeight(int rows) { rows_ = std::max(0, rows); }

    // The window itself, in its own pixels.
    int outerWidth() const { return width_; }
    int outerHeight() const { return height_; }
    void resize(int width, int height);

    /// Shows what was drawn.
    void present();
    /// From now on the player types here, in pixels from the lower left corner: characters arrive as events, phones
    /// show their keyboard, and the system puts its list of characters there.
    void setTypingPlace(const Area& place);
    void endTyping();

private:
    void create(const char* title, int width, int height);
    void takeEvents();
    void take(const SDL_Event& event);
    float shape() const { return static_cast<float>(width_) / static_cast<float>(std::max(1, height_)); }

    SDL_Window* window_ = nullptr;
    void* context_ = nullptr;
    bool offscreen_ = false;
    int width_ = 1280;
    int height_ = 720;
    int rows_ = 0;
    bool hidden_ = false;
};

Window& theWindow();
