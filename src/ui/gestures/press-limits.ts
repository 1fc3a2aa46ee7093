/**
 * How long a press lasts until it counts as a hold, in milliseconds, and how far a mouse may move meanwhile, in pixels.
 * Beyond that it drags.
 */
export const PRESS_LIMITS = {
  desk: { delay: 350, distance: 6 },
  pageTitle: { delay: 420, distance: 6 },
  mapTile: { delay: 440, distance: 7 },
  folderMember: { delay: 480, distance: 8 },
  listEntry: { delay: 480, distance: 9 },
  legalParty: { delay: 485, distance: 10 },
  ownElement: { delay: 500, distance: 8 },
  searchHit: { delay: 500, distance: 10 },
  tableTile: { delay: 510, distance: 7 },
} as const;

/** The same for what can't be held. */
export const MOUSE_SLIP = { canvas: 4, grip: 4, timeline: 4, scheduled: 6, legalTimeline: 8, folderRow: 9 } as const;

/**
 * How soon after the first tap the second one of a double tap comes, in milliseconds, and how far from it at most, in
 * pixels.
 */
export const DOUBLE_TAP = {
  control: { interval: 300, distance: 40 },
  tableTile: { interval: 300, distance: 32 },
  pageTitle: { interval: 320, distance: 36 },
  canvas: { interval: 320, distance: 24 },
  tableGround: { interval: 355, distance: 32 },
} as const;

/** Fingers tremble and roll while they tap or hold. Chrome, too, makes no click of a touch that has moved further. */
export const FINGER_SLIP = 15;

/** How far a press may move until it drags. */
export const slipOf = (byMouse: number, byFinger = false): number => (byFinger ? FINGER_SLIP : byMouse);
