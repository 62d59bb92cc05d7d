/*
 * Gives an empty span: no links between tables are listed.
 */
#include "tables/Links.h"

std::span<const TableLink> AllTableLinks() {
  return {};
}
