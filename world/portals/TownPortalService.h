#pragma once

namespace Features::TownPortal {

/// Opens a town portal when the hero uses a scroll. Each scene has its own implementation; most refuse.
class TownPortalService {
public:
  virtual ~TownPortalService() = default;

  /// Whether a portal has opened. If not, the scroll is not used up.
  virtual bool TryOpenTownPortal() = 0;
};

/// The town portal of the arena and of the boss level: it never opens.
class ArenaTownPortalService : public TownPortalService {
public:
  bool TryOpenTownPortal() override { return false; }
};

}  // namespace Features::TownPortal
