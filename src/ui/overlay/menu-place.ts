export interface Box {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

/** Places the menu below its trigger and aligned with it, or above if there is more space; always within the screen. */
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
