/*
 * Gathers master tables from CSV and JSON text, notes their faults as lines of text and turns the
 * tables into bytes. Add finds the table a path belongs to, has the text read into it and lets
 * CheckRows collect the keys of its rows. CheckLinks and FillTranslations rely on these keys, so
 * they come after the last Add. FillTranslations and Write don't ask for faults themselves; the
 * caller looks at Faults first.
 */
#include "tables/TableCompiler.h"

#include <algorithm>

#include "tables/RecordWalk.h"
#include "tables/TableText.h"
#include "util/ObjectStream.h"

namespace {
// Levels and grades begin somewhere, and say how far it is to the next.
constexpr struct {
  std::string_view begin, next;
} c_steps[] = {{"expBegin", "expNext"}, {"reqRankPoint", "nextReqRankPoint"}};

// One row of a table of levels. The defaults stand for what lies before the first row, so a level
// 0 that begins at 0 may come first.
struct Step {
  int64_t level = -1, begin = -1, next = 0;  // 0 when nobody says

  bool IsFollowedBy(const Step& other) const {
    // Where next is given the two must meet: 100 with next 50 has to be followed by 150. Without
    // it, the other may begin at the same place or later.
    return other.level > level && (next ? other.begin == begin + next : other.begin >= begin);
  }
};

// Find is dereferenced unchecked here: the constructor notes a condition that doesn't exist, and
// CheckLinks stops when there are faults.
bool Holds(const TableLink& link, const RecordInfo& record, const void* at) {
  if (link.onlyIf.empty()) return true;
  const RecordField& condition = *record.Find(link.onlyIf);
  const int64_t value = GetInteger(*condition.value, condition.In(at));
  return value >= link.is && value <= link.upTo;
}

// The name without the ending of another language.
std::string_view WithoutLanguage(std::string_view name) {
  const size_t end = name.rfind('_');
  // Text_Table_JP becomes Text_Table, which itself stays whole because Table has small letters.
  const bool isLanguage = end != name.npos && std::all_of(name.begin() + static_cast<ptrdiff_t>(end) + 1, name.end(),
                                                          [](char c) { return c >= 'A' && c <= 'Z'; });
  return isLanguage ? name.substr(0, end) : name;
}
}  // namespace

// The links are only viewed, so what they lie in must outlive the compiler.
TableCompiler::TableCompiler(std::vector<MasterTableFile> files, std::span<const TableLink> links)
    : m_files(std::move(files)), m_links(links) {
  std::map<std::string_view, const RecordInfo*> records;
  for (const MasterTableFile& file : m_files)
    for (const RecordInfo* record : RecordsIn(*file.content)) records[record->name] = record;
  for (const TableLink& link : links) {
    const auto record = records.find(link.record);
    const auto end = record == records.end() ? FieldName() : EndOf(*record->second, link.field);
    // The field is kept with the record in which its path ends, since FindForgottenLinks looks at
    // inner records by themselves.
    m_linked.insert(end);
    if (end.first.empty() || !(link.onlyIf.empty() || record->second->Find(link.onlyIf)))
      Note("links", "there is no " + std::string(link.record) + "." + std::string(link.field));
  }
}

// Rows that are made from one another have the same faults.
void TableCompiler::Note(const std::string& place, const std::string& fault) {
  std::string line = place + ": " + fault;
  if (std::ranges::find(m_faults, line) == m_faults.end()) m_faults.push_back(std::move(line));
}

const MasterTableFile* TableCompiler::FindFile(std::string_view path) const {
  const auto found = std::ranges::find_if(m_files, [&](const MasterTableFile& file) {
    return file.name.ends_with('/') ? path.starts_with(file.name) : WithoutLanguage(path) == file.name;
  });
  return found == m_files.end() ? nullptr : &*found;
}

void TableCompiler::Add(std::string_view path, std::string_view text) {
  std::string name(path.substr(0, path.find('.')));
  const std::string folder = name.substr(0, name.find('/'));
  // Text_Table/world.csv is tried as Text_Table first, which joins the CSV files of that folder in
  // one table. A file name with a slash at its end isn't matched by the bare folder, so there each
  // path stays a table of its own.
  if (FindFile(folder)) name = folder;
  const MasterTableFile* file = FindFile(name);
  if (!file) return Note(std::string(path), "the game has no such table");
  const bool isJson = path.ends_with(".json");
  const auto [place, isFirst] = m_tables.try_emplace(name, Table{std::string(path), file, file->make()});
  Table& table = place->second;
  // CSV rows are added to those already there, but JSON is read as the whole content, so it can't
  // share a table.
  if (!isFirst && (isJson || table.path.ends_with(".json")))
    return Note(std::string(path), "this table has another file already");
  table.path = path;
  const auto faults = (isJson ? ReadJsonTable : ReadCsvTable)(text, *file->content, table.content.get());
  for (const std::string& fault : faults) Note(table.path, fault);
  if (faults.empty()) CheckRows(table);
}

void TableCompiler::CheckRows(Table& table) {
  const ValueInfo& rows = *table.file->content;
  // Other tables than lists of optional records with a PID keep no keys, so a link finds nothing
  // in them.
  const RecordField* key = rows.list && rows.element->optional ? rows.element->element->record->Find("PID") : nullptr;
  if (!key) return;
  const RecordField *begin = nullptr, *next = nullptr;
  // The first pair whose begin the record has decides; next may still be null, which number makes
  // 0.
  for (const auto& names : c_steps)
    if (!begin) {
      begin = rows.element->element->record->Find(names.begin);
      next = rows.element->element->record->Find(names.next);
    }
  Step before;
  // The keys are made anew from the rows of earlier files too, so a PID used in two files is
  // found.
  table.keys.clear();
  ForEachElement(rows, table.content.get(), [&](const void* at) {
    const void* row = rows.element->optional->get(at);
    const auto number = [row](const RecordField* field) {
      return field ? GetInteger(*field->value, field->In(row)) : 0;
    };
    const std::string text = KeyText(*key->value, key->In(row));
    if (text.empty()) Note(table.path, "there is a row without PID");
    if (!table.keys.insert(text).second) Note(table.path, "there are two rows " + text);
    if (!begin) return;
    const Step step{number(key), number(begin), number(next)};
    if (!before.IsFollowedBy(step)) Note(table.path, "level " + text + " doesn't follow the one before");
    // A faulty row becomes the one before as well, so the next is compared with its direct
    // neighbour.
    before = step;
  });
}

void TableCompiler::CheckLinks() {
  if (!m_faults.empty()) return;  // most of them would be found again
  for (const auto& [name, table] : m_tables) {
    // Kept between calls: a record without a PID of its own is reported under the last one that
    // had one.
    std::string row;
    const auto check = [&](const RecordInfo& record, const void* at, const MapAround& around) {
      if (const RecordField* key = record.Find("PID")) row = ", row " + KeyText(*key->value, key->In(at));
      for (const TableLink& link : m_links)
        if (link.record == record.name && Holds(link, record, at))
          CheckLink(link, record, at, around, table.path + row + around.place);
    };
    ForEachRecord(*table.file->content, table.content.get(), {}, check);
    FindForgottenLinks(table);
    if (const Table* original = FindOriginal(name, table))
      for (const std::string& key : table.keys)
        if (!original->keys.contains(key)) Note(table.path, "there is no " + key + " in " + original->path);
  }
}

// Whatever is called a PID leads to a row, and so does the id of a text.
void TableCompiler::FindForgottenLinks(const Table& table) {
  const auto texts = m_tables.find("Text_Table");
  const auto leadsSomewhere = [&](std::string_view field, const ValueInfo& value, const void* held) {
    if (value.kind == eValueKind::Text)
      return texts != m_tables.end() && texts->second.keys.contains(KeyText(value, held));
    return (field.find("PID") != field.npos || field == "pid") && GetInteger(value, held) > 0;
  };
  const auto check = [&](const RecordInfo& record, const void* at, const MapAround&) {
    for (const RecordField& field : record.fields)
      if (field.name != "PID" && !m_linked.contains({record.name, field.name}))
        FollowPath(record, at, field.name, [&](const ValueInfo& value, const void* held) {
          if (leadsSomewhere(field.name, value, held))
            Note(table.path, "Links.cpp doesn't say where " + std::string(field.name) + " leads");
        });
  };
  ForEachRecord(*table.file->content, table.content.get(), {}, check);
}

void TableCompiler::CheckLink(const TableLink& link, const RecordInfo& record, const void* at, const MapAround& around,
                              const std::string& place) {
  // Such a link still counts in m_linked, which keeps FindForgottenLinks quiet about the field.
  if (link.table == TableLink::c_nowhere) return;
  const auto isIn = [&](std::string_view name, const std::string& key) {
    const auto table = m_tables.find(name);
    return table != m_tables.end() && table->second.keys.contains(key);
  };
  const auto isThere = [&](const std::string& key) {
    return link.table == TableLink::c_neighbours
               ? around.HasKey(key)
               : isIn(link.table, key) || isIn(link.orTable, key) || key == link.orKey;
  };
  FollowPath(record, at, link.field, [&](const ValueInfo& value, const void* held) {
    const std::string key = KeyText(value, held);
    // 0, -1 and an empty text are none: a fault if the link is needed, otherwise not looked up. So
    // an unset orKey is not met by an empty text.
    const bool isNone = value.kind == eValueKind::Text ? key.empty() : GetInteger(value, held) <= 0;
    if (isNone ? link.isNeeded : !isThere(key))
      Note(place, std::string(link.field) + ": there is no " + key + " in " + std::string(link.table));
  });
}

// Text_Table_JP has the file Text_Table, so that table is its original. A table called like its
// file has none.
const TableCompiler::Table* TableCompiler::FindOriginal(const std::string& name, const Table& table) const {
  const auto found = name == table.file->name ? m_tables.end() : m_tables.find(table.file->name);
  return found == m_tables.end() ? nullptr : &found->second;
}

void TableCompiler::FillTranslations() {
  for (auto& [name, table] : m_tables) {
    const Table* original = FindOriginal(name, table);
    if (!original) continue;
    const ValueInfo& rows = *table.file->content;
    const RecordInfo& record = *rows.element->element->record;
    ForEachElement(rows, original->content.get(), [&](const void* at) {
      const void* row = rows.element->optional->get(at);
      const RecordField& key = *record.Find("PID");
      // insert fails for a key the translation has already, and what is translated stays.
      if (!table.keys.insert(KeyText(*key.value, key.In(row))).second) return;
      const size_t count = rows.list->size(table.content.get());
      // resize may move the list, so the place is reckoned from what it returns: with 3 rows
      // there, the new one lies 3 sizes in.
      std::byte* last = rows.list->resize(table.content.get(), count + 1) + count * rows.element->size;
      void* copy = rows.element->optional->emplace(last);
      // Only texts are taken over; other fields keep what a new record has.
      for (const RecordField& field : record.fields)
        if (field.value->kind == eValueKind::Text)
          *static_cast<std::string*>(field.In(copy)) = *static_cast<const std::string*>(field.In(row));
    });
  }
}

std::map<std::string, std::vector<uint8_t>> TableCompiler::Write() const {
  std::map<std::string, std::vector<uint8_t>> files;
  for (const auto& [name, table] : m_tables)
    files[name] = ObjectStream::WriteValue(*table.file->content, table.content.get());
  return files;
}
