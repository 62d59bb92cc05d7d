/*
 * Collects quads in one list and cuts it into runs of one texture, each reaching from the end of
 * the run before it to its own. Clear, Add and the changing Quads take a new stamp from a counter
 * shared by all meshes.
 */
#include "platform/draw/Mesh.h"

namespace {
unsigned s_lastStamp = 0;
}

void Mesh::Clear() {
  m_quads.clear();
  m_runs.clear();
  m_stamp = ++s_lastStamp;
}

void Mesh::SetTexture(std::shared_ptr<const Texture> texture) {
  if (!m_runs.empty() && m_runs.back().texture == texture) return;
  // A run without quads ends where the one before it ends, or at 0 if it is the first; the new
  // texture replaces it.
  if (!m_runs.empty() && m_runs.back().end == (m_runs.size() > 1 ? m_runs[m_runs.size() - 2].end : 0))
    m_runs.pop_back();
  m_runs.push_back({std::move(texture), m_quads.size()});
}

void Mesh::Add(const Quad& quad) {
  if (m_runs.empty()) m_runs.push_back({nullptr, 0});
  m_quads.push_back(quad);
  m_runs.back().end = m_quads.size();
  m_stamp = ++s_lastStamp;
}

void Mesh::AddRect(const Rect& place, const Rect& uv, Color color) {
  Add({{{place.min, {uv.min.x, uv.max.y}, color},
        {{place.min.x, place.max.y}, uv.min, color},
        {place.max, {uv.max.x, uv.min.y}, color},
        {{place.max.x, place.min.y}, uv.max, color}}});
}

std::vector<Mesh::Quad>& Mesh::Quads() {
  m_stamp = ++s_lastStamp;
  return m_quads;
}
