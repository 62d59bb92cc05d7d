#pragma once

#include "platform/assets/DataAsset.h"

// What can't be seen from a card's figure itself: <CardImageFigureInfo faceY="0.8"/>
class CardImageFigureInfo : public DataAsset {
 public:
  float faceY() const { return m_faceY; }

 private:
  float m_faceY = 0.5F;  // where the face is, as a share of the height from below
  SCENE_FIELDS(DataAsset, m_faceY)
};
