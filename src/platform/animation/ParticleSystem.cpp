/*
 * Simulates small moving pictures and turns them into quads. Each frame Animate moves the living
 * particles, drops those whose age has reached their lifetime and lets Emit add new ones; Build
 * draws what m_particles holds. Emit walks along m_time, the place in the current round, and tells
 * Add how long ago each particle was due, so that Move can catch up on that time. Positions are
 * kept in the object's space or the world's, and Build brings them back to the object's.
 */
#include "platform/animation/ParticleSystem.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "platform/core/NumberText.h"
#include "platform/core/SceneObject.h"
#include "platform/core/Time.h"
#include "platform/draw/Sprite.h"
#include "platform/draw/SpriteMesh.h"

REGISTER_SCENE_CLASS(ParticleSystem)

namespace {
// Degrees from straight up, to the right.
Vec2 Direction(float degrees) {
  const float angle = degrees * std::numbers::pi_v<float> / 180;
  return {std::sin(angle), std::cos(angle)};
}
}  // namespace

// A single number serves as both ends: "3" gives 3 to 3, "2 5" gives 2 to 5.
bool FloatRange::FromText(std::string_view text, FloatRange& range) {
  float n[2];
  const int count = ReadNumbers(text, n);
  if (count < 1) return false;
  range = {n[0], n[count - 1]};
  return true;
}

void ParticleSystem::Play() {
  m_isEmitting = true;
  m_time = c_begin;
  m_due = 0;
  MarkChanged();
}

void ParticleSystem::OnDisable() {
  Stop();
  m_particles.clear();
}

void ParticleSystem::Animate() {
  if (!IsPlaying()) return;
  const float seconds = Time::Delta();
  for (Particle& particle : m_particles) Move(particle, seconds);
  std::erase_if(m_particles, [](const Particle& particle) { return particle.age >= particle.lifetime; });
  // Comes after the move, since Add has already moved new particles by their age.
  if (m_isEmitting) Emit(seconds);
  MarkChanged();
}

// Particles are as old as if they had come between frames: a slow frame looks like several quick ones.
void ParticleSystem::Emit(float seconds) {
  while (seconds > 0) {
    const float from = std::max(m_time, 0.0f);
    const float end = std::min(from + seconds, m_duration);
    seconds -= end - from;
    // c_begin lies before 0, so a burst at time 0 passes the test in every round.
    for (const CurveKey& burst : m_bursts.Keys())
      for (float i = 0; burst.time > m_time && burst.time <= end && i < burst.value; ++i)
        Add(seconds + end - burst.time);
    // At 10 a second and 0.25 seconds m_due becomes 2.5: one particle gets age 0.15, the next
    // 0.05, and 0.5 waits for the next frame.
    for (m_due += (end - from) * m_rate; m_due >= 1;) Add(seconds + --m_due / m_rate);
    m_time = end;
    if (end < m_duration) return;
    // A loop without a duration would never use up the seconds.
    if (!m_loop || m_duration <= 0) return Stop();
    m_time = c_begin;
  }
}

void ParticleSystem::Add(float age) {
  Particle particle{{}, {}, 0, Pick(m_lifetime), Pick(m_size), Pick(m_turn)};
  if (age >= particle.lifetime || m_particles.size() >= c_mostParticles) return;
  Vec2 at, direction{0, 1};
  switch (m_shape) {
    case eParticleShape::Point:
      direction = Direction(Pick({0, 360}));
      break;
    case eParticleShape::Circle:
      direction = Direction(Pick({0, 360}));
      // The root spreads them evenly over the area: a quarter of the draws lie below 0.25 and land
      // within half the radius.
      at = direction * m_extent * (0.5f * std::sqrt(Pick({0, 1})));
      break;
    case eParticleShape::Box:
      at = m_extent * Vec2{Pick({-0.5f, 0.5f}), Pick({-0.5f, 0.5f})};
      break;
    case eParticleShape::Cone:
      direction = Direction(Pick({-m_angle, m_angle}));
      break;
  }
  particle.at = at;
  particle.velocity = direction * Pick(m_speed);
  if (m_space == eParticleSpace::World) {
    const Matrix& toWorld = GetTransform().ToWorld();
    particle.at = toWorld.Point(particle.at);
    particle.velocity = toWorld.Vector(particle.velocity);
  }
  Move(particle, age);
  m_particles.push_back(particle);
}

void ParticleSystem::Move(Particle& particle, float seconds) const {
  const float scale = m_space == eParticleSpace::World ? GetTransform().ToWorld().y.Length() : 1;
  const Vec3 fall(0, -m_gravity * scale * seconds);
  particle.age += seconds;
  // Half the fall gives the exact path however time is cut: from rest with a fall of 10 a second,
  // one second or two halves both end 5 lower. It needs the velocity from before this step.
  particle.at = particle.at + (particle.velocity + fall * 0.5f) * seconds;
  particle.velocity = particle.velocity + fall;
}

float ParticleSystem::Pick(FloatRange range) {
  constexpr auto c_span = static_cast<float>(std::minstd_rand::max() - std::minstd_rand::min());
  return range.min + (range.max - range.min) * static_cast<float>(m_random() - std::minstd_rand::min()) / c_span;
}

void ParticleSystem::Build(Mesh& mesh, float) {
  const Matrix fromSpace = m_space == eParticleSpace::World ? GetTransform().ToWorld().Inverse() : Matrix();
  const Vec2 shape = m_sprite ? m_sprite->Size() * (1 / m_sprite->Size().x) : Vec2{1, 1};
  for (const Particle& particle : m_particles) {
    const float life = particle.age / particle.lifetime;
    const Vec2 half = shape * (0.5f * particle.size * m_sizeOverLife.At(life));
    // Direction turns clockwise, so the minus makes positive angles turn the other way: at 90
    // degrees up is (-1, 0), and a corner at (1, 0) goes to (0, 1).
    const Vec2 up = Direction(-particle.angle - m_turnOverLife.At(life));
    const Vec3 center = fromSpace.Point(particle.at);
    const Color color = m_colorOverLife.At(life);
    sprite_mesh::Stretch(mesh, {half * -1, half}, m_sprite.get());
    for (MeshVertex& corner : mesh.Quads().back()) {
      const Vec3 at = corner.at;
      corner.at = center + Vec3(up.y * at.x + up.x * at.y, up.y * at.y - up.x * at.x);
      corner.color = color;
    }
  }
}
