#include "data/CBDefine.h"

Color CBDefine::GetCountryColor(COUNTRY country) {
  const auto rgb = [](int r, int g, int b) {
    return Color{static_cast<float>(r) / 255, static_cast<float>(g) / 255, static_cast<float>(b) / 255, 1};
  };
  switch (country) {
    case COUNTRY::SEVENS:
      return rgb(0, 100, 255);
    case COUNTRY::SARASVA:
      return rgb(100, 255, 50);
    case COUNTRY::GUILTY_INNOCENT:
      return rgb(255, 50, 0);
    case COUNTRY::XERLUX:
      return rgb(200, 100, 255);
    default:
      return rgb(255, 255, 255);
  }
}
