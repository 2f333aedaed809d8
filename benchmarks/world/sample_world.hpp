// The whole game in its sample world, as players run it, but without a server: what one would send comes from here.
#pragma once
#include "client/protocol/messages/record.hpp"
#include "client/world/map/grid_index.hpp"
#include "engine/render/batcher.hpp"
#include "engine/render/scene_view.hpp"

class SampleWorld {
public:
    /// The player stands in the village, with a fight's displays on. The first call logs in, which takes some seconds.
    /// Throws when anything is missing.
    static SampleWorld& enter();

    /// Arrives as from the server, with the next frame.
    void receive(const Ref<Record>& message);
    /// Through a gate; the order arrives with the next frame.
    void orderTo(u32 map);
    bool isThere() const;  // and the map is loaded

    // Others. They stand near the player, on free cells.
    enum Kind { Players, Monsters };
    void appear(Kind kind, int count);
    /// Each one takes its next step when the last one is done, and stays near the player.
    void letWalk();
    /// Each one strikes its neighbour twice a second, with skills that fly and strike among the blows, and bears
    /// states. The player hits somebody in each frame.
    void letFight();
    void leave();
    const std::vector<u32>& others() const { return others_; }
    /// How many of them are seen, with a body.
    int seen() const;

    /// One frame with all our own work, up to what the renderer gets: its milliseconds.
    double frame();
    /// Frames at their usual pace until that is so; throws after a minute. Answers with the longest one.
    double waitFor(const std::string& what, const std::function<bool()>& isSo);

    int steps = 0;  // that the player has asked the server for

private:
    SampleWorld();
    void logIn();
    void hear(const Bytes& message);
    GridIndex freeCellNear(GridIndex cell, int range) const;
    void prepareDrawing();

    u32 own_ = 0, lastNumber_ = 1000, map_ = 0;
    bool isReady_ = false;
    std::vector<u32> others_;
    int round_ = 0;
    SceneView view_;
    Batcher batcher_;
};
