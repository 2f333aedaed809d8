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

    // In pixels; without a window, what it would have.
    int width() const { return width_; }
    int height() const { return height_; }
    /// Never empty, so that pictures may be measured by it.
    Vector2 size() const { return {static_cast<float>(std::max(1, width_)), static_cast<float>(std::max(1, height_))}; }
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

    SDL_Window* window_ = nullptr;
    void* context_ = nullptr;
    bool offscreen_ = false;
    int width_ = 1280;
    int height_ = 720;
    bool hidden_ = false;
};

Window& theWindow();
