import { textForLocale } from '../../../base/languages';
import { httpUrlOrEmpty } from '../../../base/web-address';
import { pageLocale } from '../../../shell/language/page-locale';
import { SYSTEM_ITEM_IDS } from '../../items/system-items';
import { LINE_LABELS } from '../../line/line-labels';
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

/** Opens the form for a new element in the line. */
export function openCreateForm(map: MapHandle, createKind: CreateKind = 'note', createBody = ''): void {
  openSystemLine(map, SYSTEM_ITEM_IDS.create, {
    ...kindFields(createKind),
    createBody,
    createName: '',
    createUrl: '',
    createFill: '#f39853',
    createAxis: 'vertical',
    createSteps: 4,
  });
}

/** Creates the element that the form describes, and opens its line. A bad address keeps the form. */
export function submitLineCreateForm(map: MapHandle): void {
  const { createKind, createName, createBody, createUrl, createFill, createMotif, createAxis, createSteps } =
    map.store.getState();
  if (createKind === 'link' && !httpUrlOrEmpty(createUrl)) {
    say(LINE_LABELS.invalidLink);
    return;
  }
  const unnamed = createKind === 'task' ? LINE_LABELS.task : LINE_LABELS.note;
  const nodeId = addMapNode(map, createKind, {
    customElement: true,
    text: createName.trim() || textForLocale(unnamed, pageLocale()),
    body: createBody,
    ...(createKind === 'link' && { url: createUrl }),
    fill: createFill,
    symbol: '',
    elementPresentation: {
      axis: createAxis,
      steps: createSteps,
      surface: 'inner',
      motif: createMotif,
    },
  });
  openCreatedNode(map, nodeId);
}
