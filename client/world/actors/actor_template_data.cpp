/*
 * Describes the component with an empty body; its one field is declared in the header.
 */
#include "actor_template_data.hpp"

DESCRIBE(VyActorTemplateData) {}
