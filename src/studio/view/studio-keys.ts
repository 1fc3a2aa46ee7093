/** Fields in which undo keys have their own meaning. Sliders and colour fields have no undo. */
const OWN_KEYS = 'input:not([type="range"], [type="color"]), textarea, select, audio, video, [contenteditable]';

type StudioCommand = 'undo' | 'redo' | 'export';

/** The studio's command for a key, regardless of the focused element. */
export function commandOfKey({
  key,
  ctrlKey,
  metaKey,
  shiftKey,
  altKey,
  target,
}: KeyboardEvent): StudioCommand | undefined {
  // AltGr is reported as Ctrl and Alt, and types characters.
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
