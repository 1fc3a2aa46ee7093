import type { Plane } from '../../content/vocabulary/planes';
import type { BoardAsset } from '../../model/board/types';
import type { ElementTreeItem } from '../../model/collection/element-tree-item';
import type { CreationPlace } from '../../model/collection/intake-orders';
import { type ElementRef, sameElementRef } from '../../model/records/element-ref';
import type { NewWork } from './new-work';

/** The state of the editor. It isn't stored. */
export interface EditorState {
  mode: 'closed' | 'menu' | 'tabs' | 'edit' | 'read';
  /** Of edit mode. */
  plane: Plane;
  work?: ElementRef;
  /** The open work, if it was created in this editor. Kept when it closes, since fields report their text only then. */
  newWork?: NewWork;
  /** The works above the open folder, the outermost first. */
  chain: readonly ElementRef[];
  /** New works and installed packages go below it. */
  creationParent: CreationPlace;
  /** The plane chosen on the page of wallpapers. */
  tabPlane: Plane;
  /** Read mode was entered to see how the work looks. */
  preview: boolean;
  busy: boolean;
  panels: Panels;
}

/** What lies over the work, the lowest first. */
interface Panels {
  open?: 'design' | 'insert';
  /** The block or material whose details are shown. */
  selected?: ElementRef;
  /** The person wants to write in the selected block, so its panel gets the focus on phones, too. */
  toWrite?: ToWrite;
  isAssigning?: boolean;
  /** The element that is read. */
  reading?: ElementRef;
  /** The element whose sources are chosen. */
  citing?: ElementRef;
  crop?: { ref: ElementRef; asset: BoardAsset };
  /** The code of the refusal that was last met. */
  error?: string;
}

/** One writes on at the end of the text, or where the caret was. */
type ToWrite = true | { caret: number };

const NO_PANELS: Panels = {};

export const CLOSED: EditorState = {
  mode: 'closed',
  plane: 'atlas',
  chain: [],
  creationParent: null,
  tabPlane: 'atlas',
  preview: false,
  busy: false,
  panels: NO_PANELS,
};

export type EditorEvent =
  | { type: 'menu'; parent: CreationPlace }
  | { type: 'tabs' | 'preview' | 'assign' | 'back' | 'close' | 'changed' }
  | { type: 'tab' | 'plane'; plane: Plane }
  | { type: 'create'; work: NewWork }
  /** A work is opened. */
  | { type: 'open'; work: ElementRef; mode: 'edit' | 'read' }
  /** A folder of the work becomes the work. */
  | { type: 'enter'; folder: ElementRef }
  | { type: 'select'; ref: ElementRef | undefined; toWrite?: ToWrite }
  | { type: 'toggle'; panel: 'design' | 'insert' }
  | { type: 'read' | 'cite'; ref: ElementRef }
  | { type: 'crop'; crop: Panels['crop'] }
  | { type: 'failed'; code: string }
  | { type: 'busy'; busy: boolean };

/** Shows a part of the work by itself, or steps into a folder. */
export const openPart = ({ ref, isCategory }: Pick<ElementTreeItem, 'ref' | 'isCategory'>): EditorEvent =>
  isCategory ? { type: 'enter', folder: ref } : { type: 'read', ref };

export function editorReducer(state: EditorState, event: EditorEvent): EditorState {
  const { panels } = state;
  const withPanels = (changes: Partial<Panels>): EditorState => ({ ...state, panels: { ...panels, ...changes } });
  switch (event.type) {
    case 'menu':
      return { ...CLOSED, tabPlane: state.tabPlane, mode: 'menu', creationParent: event.parent };
    case 'tabs':
      return { ...state, mode: 'tabs', panels: NO_PANELS };
    case 'tab':
      return { ...state, tabPlane: event.plane };
    case 'plane':
      return { ...state, plane: event.plane, panels: NO_PANELS };
    case 'open': {
      const { work, mode } = event;
      return { ...state, mode, work, newWork: undefined, plane: 'atlas', chain: [], preview: false, panels: NO_PANELS };
    }
    case 'create':
      return {
        ...editorReducer(state, { type: 'open', work: event.work.ref, mode: 'edit' }),
        newWork: event.work,
      };
    case 'enter': {
      const { work, chain } = state;
      if (!work || sameElementRef(work, event.folder)) return state;
      return { ...state, work: event.folder, chain: [...chain, work], panels: { open: panels.open } };
    }
    case 'select':
      return withPanels({ selected: event.ref, toWrite: event.toWrite, isAssigning: false, open: undefined });
    case 'toggle':
      return withPanels({
        open: panels.open === event.panel ? undefined : event.panel,
        selected: undefined,
        toWrite: undefined,
      });
    case 'assign':
      return withPanels({ isAssigning: !panels.isAssigning });
    case 'read':
      return withPanels({ reading: event.ref });
    case 'cite':
      return withPanels({ citing: event.ref });
    case 'crop':
      return withPanels({ crop: event.crop });
    case 'preview':
      return { ...state, mode: 'read', preview: true, panels: NO_PANELS };
    case 'failed':
      return withPanels({ error: event.code });
    case 'changed':
      return panels.error === undefined ? state : withPanels({ error: undefined });
    case 'busy':
      return { ...state, busy: event.busy };
    case 'back':
      return stepBack(state);
    case 'close':
      return { ...CLOSED, tabPlane: state.tabPlane };
  }
}

/** The panels that going back closes, the topmost first. */
const FROM_THE_TOP: readonly (keyof Panels)[] = ['crop', 'citing', 'reading', 'isAssigning', 'selected', 'open'];

/** One step back: closes what lies on top, leaves the folder, or ends the editor. */
export function stepBack(state: EditorState): EditorState {
  const { mode, panels, chain, preview, tabPlane, newWork } = state;
  const top = FROM_THE_TOP.find((panel) => panels[panel]);
  if (top) return { ...state, panels: { ...panels, [top]: undefined } };
  if (mode === 'tabs') return { ...state, mode: 'menu', panels: NO_PANELS };
  if (chain.length > 0) return { ...state, work: chain.at(-1), chain: chain.slice(0, -1) };
  if (mode === 'read' && preview) return { ...state, mode: 'edit', preview: false };
  return { ...CLOSED, tabPlane, newWork };
}
