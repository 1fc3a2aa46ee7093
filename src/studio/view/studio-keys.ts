/** Where a key means something else already. Sliders and colours have nothing of their own to take back. */
const OWN_KEYS = 'input:not([type="range"], [type="color"]), textarea, select, audio, video, [contenteditable]';

export type StudioCommand = 'undo' | 'redo' | 'export';

/** What a key asks of the studio, wherever in the page it is pressed. */
export function commandOfKey({
  key,
  ctrlKey,
  metaKey,
  shiftKey,
  altKey,
  target,
}: KeyboardEvent): StudioCommand | undefined {
  // AltGr arrives as Ctrl and Alt, and writes letters.
  if (!(ctrlKey || metaKey) || altKey) return undefined;
  if (target instanceof Element && target.closest(OWN_KEYS)) return undefined;
  switch (key.toLowerCase()) {
    case 'z':
      return shiftKey ? 'redo' : 'undo';
    case 'y':
      return 'redo';
    case 's':
      return 'export';
  }
}
