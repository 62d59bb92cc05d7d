#pragma once

#include <memory>

#include "net/records/Shop.h"
#include "platform/draw/Forward.h"
#include "util/Delegate.h"
#include "util/Provided.h"

// The pictures of summons, which come from the web. A pack has others while there is an event.
class ChestPictures : public Provided<ChestPictures> {
 public:
  enum class eKind { GroupBanner, GroupLogo, PackTab, PackBanner };
  using Done = Delegate<void(std::shared_ptr<Texture>)>;

  // One that is on this device, or null.
  virtual std::shared_ptr<Texture> GetTexture(eKind /*kind*/, int /*pid*/, EGACHA_EVENT_MARK /*mark*/) const {
    return nullptr;
  }
  // Answers with null when it can't be had. They come in the order in which they were asked for.
  virtual void EnqueueDownload(eKind /*kind*/, int /*pid*/, EGACHA_EVENT_MARK /*mark*/, Done /*fnDone*/) {}
};

// One of them, for whoever shows it now.
class ChestPicture : public RefTarget {
 public:
  using LoadEvent = ChestPictures::Done;

  ChestPicture(ChestPictures::eKind kind, int pid) : m_kind(kind), m_pid(pid) { SetMark(EGACHA_EVENT_NONE); }

  const std::shared_ptr<Texture>& GetTexture() const { return m_texture; }
  void SetMark(EGACHA_EVENT_MARK mark) {
    m_mark = mark;
    m_texture = ChestPictures::Current().GetTexture(m_kind, m_pid, m_mark);
  }
  // Told at once what there is, then what has come. In place of who listened before; null for nobody.
  void SetLoadEvent(LoadEvent onLoad) {
    m_onLoad = std::move(onLoad);
    m_onLoad(m_texture);
  }
  // Somebody else may listen by now.
  void RemoveLoadEvent(const LoadEvent& onLoad) {
    if (m_onLoad == onLoad) m_onLoad = {};
  }
  void Load() { ChestPictures::Current().EnqueueDownload(m_kind, m_pid, m_mark, {this, &ChestPicture::OnLoaded}); }

 private:
  void OnLoaded(std::shared_ptr<Texture> texture) {
    m_texture = std::move(texture);
    m_onLoad(m_texture);
  }

  const ChestPictures::eKind m_kind;
  const int m_pid;
  EGACHA_EVENT_MARK m_mark = EGACHA_EVENT_NONE;
  std::shared_ptr<Texture> m_texture;
  LoadEvent m_onLoad;
};
