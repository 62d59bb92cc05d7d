#pragma once

#include <memory>
#include <random>
#include <vector>

#include "platform/animation/Curve.h"
#include "platform/draw/SceneRenderer.h"

// A number that is drawn anew each time: "3" or "2 5".
struct FloatRange {
  float min = 0, max = 0;

  static constexpr std::string_view c_typeName = "number or pair of numbers";
  static bool FromText(std::string_view text, FloatRange& range);
};

// Where particles are born and which way they fly, in the plane of their object: from its origin in any direction; from
// a disc, outwards; from a rectangle, upwards; from the origin, upwards within an angle.
enum class eParticleShape { Point, Circle, Box, Cone };
ENUM_NAMES(eParticleShape, Point, Circle, Box, Cone)

// Whether particles follow their object once they are born.
enum class eParticleSpace { Local, World };
ENUM_NAMES(eParticleSpace, Local, World)

// Sparks, smoke, petals: many small pictures that fly, change and fade. It begins anew whenever it is shown.
class ParticleSystem : public SceneRenderer {
 public:
  static constexpr size_t c_mostParticles = 1000;

  // From the beginning. What is still flying flies on.
  void Play();
  // No new ones; those that are there live to their end.
  void Stop() { m_isEmitting = false; }
  // Until the last particle is gone.
  bool IsPlaying() const { return m_isEmitting || !m_particles.empty(); }
  bool IsLooping() const { return m_loop; }
  size_t Count() const { return m_particles.size(); }

 protected:
  void Build(Mesh& mesh, float pixelsPerUnit) override;

 private:
  struct Particle {
    Vec3 at, velocity;  // in the space they fly in
    float age, lifetime;
    float size, angle;
  };

  void OnEnable() override { Play(); }
  void OnDisable() override;
  void Animate() override;

  void Emit(float seconds);
  void Add(float age);
  void Move(Particle& particle, float seconds) const;
  float Pick(FloatRange range);

  std::shared_ptr<Sprite> m_sprite;  // null: plain squares
  float m_duration = 1;              // seconds in which particles come, a round of a loop
  bool m_loop = false;
  float m_rate = 0;  // a second
  Curve m_bursts;    // at the time of each key so many at once
  FloatRange m_lifetime{1, 1};
  eParticleShape m_shape = eParticleShape::Point;
  Vec2 m_extent;       // width and height of the box or disc
  float m_angle = 25;  // of the cone, to either side
  eParticleSpace m_space = eParticleSpace::Local;
  FloatRange m_speed{1, 1};
  float m_gravity = 0;  // units a second, each second
  FloatRange m_size{1, 1};
  FloatRange m_turn;  // degrees at birth
  // From birth (0) to death (1).
  Curve m_sizeOverLife{1};  // a factor
  Gradient m_colorOverLife;
  Curve m_turnOverLife;  // degrees, added

  std::vector<Particle> m_particles;  // the oldest first
  bool m_isEmitting = false;
  static constexpr float c_begin = -1;
  float m_time = c_begin;                           // in this round
  float m_due = 0;                                  // the part of a particle that is waiting to be whole
  std::minstd_rand m_random{s_seed += 0x9E3779B9};  // near seeds begin alike
  static inline unsigned s_seed = 0;

  SCENE_FIELDS(SceneRenderer, m_sprite, m_duration, m_loop, m_rate, m_bursts, m_lifetime, m_shape, m_extent, m_angle,
               m_space, m_speed, m_gravity, m_size, m_turn, m_sizeOverLife, m_colorOverLife, m_turnOverLife)
};
