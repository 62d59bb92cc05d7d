#pragma once

#include "platform/animation/Curve.h"
#include "util/TypeOps.h"

// How far a tween has come: from 0 at its beginning to 1 at its end, once, or to and fro. Times are in seconds.
class SimpleTweenValue {
 public:
  struct Rate {
    float value;
    bool isDone;
  };

  void SetValues(bool bAutoStart, bool bLoop, float playTime, bool ignoreTimeScale);
  void SetOneWayTime(float playTime) { m_oneWayTime = playTime; }

  bool IsAutoStart() const { return m_autoStart; }
  bool isLoop() const { return m_isLoop && m_loopCount == 0; }  // without end
  bool isStopAtFrom() const { return m_isLoop && m_loopCount % 2 == 0; }
  float GetPlayTime() const;  // with the delay; 0 for an endless one
  bool IsPlayForward() const { return m_isPlayForward; }
  float EndRate() const { return Directed(1); }

  void TweenStart(bool playForward);
  Rate UpdateRate();  // by the time of this frame

  SCENE_RECORD(m_startDelay, m_isConstVelocity, m_oneWayTime, m_isIgnoreTimeScale, m_isLoop, m_loopCount, m_autoStart,
               m_curve)

 private:
  // After a stall or a rest in the background a tween goes on where it was, not far ahead.
  static constexpr float c_maxDeltaTime = 0.33333f;

  void TakeFrameTime();
  float Directed(float rate) const { return m_isPlayForward ? rate : 1 - rate; }
  float CalcRate() const;
  Rate UpdateOneWay();
  Rate UpdateLoop();

  float m_startDelay = 0;
  bool m_isConstVelocity = true;  // or fast first, then slowing down
  float m_oneWayTime = 0.5f;
  bool m_isIgnoreTimeScale = true;
  bool m_isLoop = true;  // to and fro
  int m_loopCount = 0;   // how many ways, there or back; 0: endless
  bool m_autoStart = true;
  Curve m_curve{{{0, 0, 0, 1}, {1, 1, 1, 0}}};

  float m_accumStartDelay = 0;
  float m_accumPlayTime = 0;  // of the present way
  int m_remainLoopCount = 0;
  bool m_isPlayForward = true;
};
