import { textForLocale } from '../../../base/languages';
import { httpUrlOrEmpty } from '../../../base/web-address';
import { pageLocale } from '../../../shell/language/page-locale';
import { SYSTEM_ITEM_IDS } from '../../items/system-items';
import { LINE_LABELS } from '../../line/line-labels';
import { addedKind, keepDraft, type QuickAddDraft } from '../../panels/create/quick-add-draft';
import type { MapHandle } from '../../state/map-handle';
import type { CreateKind, MapState } from '../../state/map-state';
import { openSystemLine } from '../places/open-line';
import { say } from '../say';
import { addMapNode, openCreatedNode } from './add-node';

const MOTIFS: Readonly<Partial<Record<CreateKind, string>>> = {
  map: 'order',
  task: 'task',
  list: 'note',
  table: 'structure',
  link: 'link',
};

/** Each kind comes with a motif, which the person can change. */
export const kindFields = (createKind: CreateKind) =>
  ({ createKind, createMotif: MOTIFS[createKind] ?? 'thought' }) satisfies Partial<MapState>;

/** Changes the texts of the form, and keeps them until the element is there or the person cancels. */
export function writeCreateForm(map: MapHandle, texts: Partial<Pick<QuickAddDraft, 'name' | 'body'>> = {}): void {
  const { createKind, quickAdd } = map.store.getState();
  const { name, body } = { name: '', body: '', ...quickAdd, ...texts };
  keepDraft(map, name || body ? { kind: addedKind(createKind), name, body } : null);
}

/** Opens the form for a new element in the line. A text is added to what was typed before and isn't an element yet. */
export function openCreateForm(map: MapHandle, text = ''): void {
  const { quickAdd } = map.store.getState();
  openSystemLine(map, SYSTEM_ITEM_IDS.create, {
    ...kindFields(quickAdd?.kind ?? 'note'),
    createFill: '#f39853',
    createAxis: 'vertical',
    createSteps: 4,
  });
  if (text) writeCreateForm(map, { body: [quickAdd?.body, text].filter(Boolean).join('\n') });
}

/** Creates the element that the form describes, and opens its line. A bad address or a full project keeps the form. */
export function submitLineCreateForm(map: MapHandle, url: string): boolean {
  const { createKind, quickAdd, createFill, createMotif, createAxis, createSteps } = map.store.getState();
  if (createKind === 'link' && !httpUrlOrEmpty(url)) {
    say(LINE_LABELS.invalidLink);
    return false;
  }
  const unnamed = createKind === 'task' ? LINE_LABELS.task : LINE_LABELS.note;
  const nodeId = addMapNode(map, createKind, {
    customElement: true,
    text: quickAdd?.name.trim() || textForLocale(unnamed, pageLocale()),
    body: quickAdd?.body ?? '',
    ...(createKind === 'link' && { url }),
    fill: createFill,
    symbol: '',
    elementPresentation: {
      axis: createAxis,
      steps: createSteps,
      surface: 'inner',
      motif: createMotif,
    },
  });
  if (nodeId === undefined) return false;
  keepDraft(map, null);
  openCreatedNode(map, nodeId);
  return true;
}
