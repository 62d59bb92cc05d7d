/*
 * Copies what a source starts into the newest standing recording; the source must have a clip by
 * then.
 */
#include "platform/audio/AudioRecording.h"

#include "platform/core/Time.h"

void AudioRecording::Note(const AudioSource& source) {
  if (!s_current) return;
  s_current->m_sounds.push_back({source.Clip()->Name(), source.Group() ? source.Group()->Name() : std::string(),
                                 source.Volume(), source.IsLoop(), Time::RealNow()});
}
