export interface Box {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

/** Below its trigger and in line with it; above it when there is more room; always inside the room of the screen. */
export function placeMenu(
  trigger: Box,
  menu: { width: number; height: number },
  room: Box,
  rightToLeft: boolean,
): { left: number; top: number } {
  const fitsBelow = trigger.bottom + menu.height <= room.bottom;
  const moreAbove = trigger.top - room.top > room.bottom - trigger.bottom;
  const left = rightToLeft ? trigger.right - menu.width : trigger.left;
  const top = fitsBelow || !moreAbove ? trigger.bottom : trigger.top - menu.height;
  return {
    left: Math.max(room.left, Math.min(left, room.right - menu.width)),
    top: Math.max(room.top, Math.min(top, room.bottom - menu.height)),
  };
}
