/*
 * Registers the component's type; it has only links and no behaviour.
 */
#include "actor_trm_bind_data.hpp"

DESCRIBE(VyActorTrmBindData) {}
