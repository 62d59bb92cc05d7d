/*
 * Finds templates by guid, path, place or class. Init builds a map from guid to path and, for
 * pages and windows, a list of classes that runs parallel to the entries; Release empties both.
 * Searches by place, and for the place of a guid or path, read the authored list itself and need
 * no Init.
 */
#include "framework/settings/AppDataObject.h"

#include <algorithm>

REGISTER_SCENE_CLASS(AppAssetObject)
REGISTER_SCENE_CLASS(AppDataObject)
REGISTER_SCENE_CLASS(AppDataObjectWithTypeNames)
REGISTER_SCENE_CLASS(AppDataPage)
REGISTER_SCENE_CLASS(AppDataWindow)
REGISTER_SCENE_CLASS(AppDataDialog)

void AppDataObject::Init() {
  // Lets Init run again without keeping old entries. Of two complete entries with the same guid
  // the first stays, as emplace doesn't overwrite.
  m_dicObjectPath.clear();
  for (const ObjectData& entry : m_objectData)
    if (!entry.IsEmpty()) m_dicObjectPath.emplace(entry.guid, entry.path);
}

std::string AppDataObject::GetPath(std::string_view guid) const {
  const auto found = m_dicObjectPath.find(guid);
  return found == m_dicObjectPath.end() ? "" : found->second;
}

std::string AppDataObject::GetPathByIndex(int i) const {
  return i >= 0 && i < std::ssize(m_objectData) ? m_objectData[static_cast<size_t>(i)].path : "";
}

namespace {
// An empty value finds nothing; otherwise it would match the first entry that lacks this part.
int IndexOf(const std::vector<ObjectData>& list, std::string ObjectData::* part, std::string_view value) {
  const auto found = value.empty() ? list.end() : std::ranges::find(list, value, part);
  return found == list.end() ? -1 : static_cast<int>(found - list.begin());
}
}  // namespace

int AppDataObject::GetIndexByGuid(std::string_view guid) const {
  return IndexOf(m_objectData, &ObjectData::guid, guid);
}

int AppDataObject::GetIndexByPath(std::string_view path) const {
  return IndexOf(m_objectData, &ObjectData::path, path);
}

void AppDataObjectWithTypeNames::Init() {
  AppDataObject::Init();
  m_objTypes.clear();
  // Adds one for each entry, even an incomplete one or one of an unknown class, so that a place in
  // one list is the same place in the other.
  for (const ObjectData& entry : m_objectData) m_objTypes.push_back(ClassInfo::Find(entry.type));
}

void AppDataObjectWithTypeNames::Release() {
  m_objTypes.clear();
  AppDataObject::Release();
}

const ObjectData* AppDataObjectWithTypeNames::GetObjectData(const ClassInfo* type) const {
  // A null type must not be searched for: it would match the first entry whose class is unknown.
  const auto found = type ? std::ranges::find(m_objTypes, type) : m_objTypes.end();
  return found == m_objTypes.end() ? nullptr : &m_objectData[static_cast<size_t>(found - m_objTypes.begin())];
}

std::string AppDataObjectWithTypeNames::GetGUID(const ClassInfo* type) const {
  const ObjectData* entry = GetObjectData(type);
  return entry ? entry->guid : "";
}

std::string AppDataObjectWithTypeNames::GetPath(const ClassInfo* type) const {
  const ObjectData* entry = GetObjectData(type);
  return entry ? entry->path : "";
}

const ClassInfo* AppDataObjectWithTypeNames::GetType(int index) const {
  return index >= 0 && index < std::ssize(m_objTypes) ? m_objTypes[static_cast<size_t>(index)] : nullptr;
}
