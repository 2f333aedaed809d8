// The server with everything that lives in the sample's world.
#pragma once
#include <memory>
#include "stand_in.hpp"

namespace standin {

/// `packed` is what clients download, `sample` the project's folder of that name. It takes `port` and the two after it,
/// or any when that is 0.
std::unique_ptr<StandIn> openSample(const std::string& packed, const std::string& sample, const std::string& saved,
                                    std::uint16_t port, int toldPorts = 0);

}  // namespace standin
