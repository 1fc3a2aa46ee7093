import type { Direction } from '../../model/map/map-grid';

/** What the map shows while a key is pressed. */
export interface KeyScene {
  /** The web page of a project covers the map. */
  hasProject: boolean;
  hasLine: boolean;
  isLineFull: boolean;
  isTimeOpen: boolean;
  hasFolder: boolean;
  isNested: boolean;
}

export type KeyAction =
  | { type: 'back' | 'leave-folder' | 'leave-order' | 'time' | 'arrange' | 'nothing' }
  | { type: 'read'; direction: 1 | -1 }
  | { type: 'step'; direction: Direction };

export const ARROW_KEYS: Readonly<Record<string, Direction>> = {
  ArrowLeft: 'left',
  ArrowRight: 'right',
  ArrowUp: 'up',
  ArrowDown: 'down',
};

type Key = Pick<KeyboardEvent, 'key' | 'altKey' | 'ctrlKey' | 'metaKey'>;

/**
 * The action of a key on the map. Undefined leaves the key to the browser; "nothing" only prevents the browser's
 * action.
 */
export function mapKeyAction({ key, altKey, ctrlKey, metaKey }: Key, scene: KeyScene): KeyAction | undefined {
  const { hasProject, hasLine, isLineFull, isTimeOpen, hasFolder, isNested } = scene;
  const direction = ARROW_KEYS[key];
  if (hasProject) {
    const leaves = altKey ? key === 'ArrowUp' : ctrlKey || metaKey ? key === '-' : key === 'Escape';
    return leaves ? { type: 'back' } : undefined;
  }
  if (altKey) {
    if (key === 'ArrowUp' && hasFolder) return { type: 'leave-folder' };
    if (key === 'ArrowUp' && isNested) return { type: 'leave-order' };
    return direction === 'left' || direction === 'right' ? { type: 'time' } : undefined;
  }
  if (ctrlKey || metaKey) {
    if (isTimeOpen || !['+', '=', '-'].includes(key)) return undefined;
    return { type: key === '-' && !hasLine ? 'arrange' : 'nothing' };
  }
  if (key === 'Escape' || key === 'BrowserBack') return { type: 'back' };
  if (!direction || isTimeOpen) return undefined;
  if (!hasLine) return { type: 'step', direction };
  if (!isLineFull || direction === 'left' || direction === 'right') return undefined;
  return { type: 'read', direction: direction === 'down' ? 1 : -1 };
}
