// The running program as a whole: pause, quit and the frame rate it aims at.
#pragma once

class Application {
public:
    bool isPlaying() const { return playing_; }
    /// Ends the program after this frame with this exit status.
    void quit(int status);
    /// The same, and then starts it anew.
    void restart();
    bool isRestarting() const { return restarting_; }
    bool isQuitting() const { return quitting_; }
    int exitStatus() const { return status_; }

    /// Tells every component; `paused` is false when the player comes back.
    void pause(bool paused);
    /// The last thing: tells every component, then destroys all scene objects.
    void shutDown();

    int targetFrameRate = 60;

private:
    bool playing_ = true;
    bool quitting_ = false;
    bool restarting_ = false;
    int status_ = 0;
};

Application& theApplication();
