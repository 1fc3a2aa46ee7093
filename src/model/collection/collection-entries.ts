import { ownValue } from '../../base/lookup';
import { refuse } from '../../base/refuse';
import { httpUrlOrEmpty } from '../../base/web-address';
import type { ElementKind, FactProperty } from '../../content/vocabulary/element-vocabulary';
import type { BoardAsset, NodeKind } from '../board/types';
import { createElement } from '../edit/create-element';
import { type Draft, withResult } from '../edit/edit-root';
import { categoriesOf } from '../edit/element-index';
import { isCollected } from '../element/own';
import { withAsset } from '../files/board-asset';
import { isSystemIcon } from '../pictures/icon-paths';
import type { ElementFact } from '../records/element-fact';
import { DEFAULT_ELEMENT_PRESENTATION } from '../records/element-presentation';
import type { ElementRef } from '../records/element-ref';
import { DEFAULT_IMAGE_CROP } from '../records/image-crop';

/** The fields of the form for a new element. */
export interface EntryInfo {
  id?: string;
  title: string;
  body?: string;
  url?: string;
  kind?: ElementKind;
  times?: readonly { kind: FactProperty; value: string }[];
  location?: string;
  /** The name of a system icon. */
  icon?: string;
  /** A picture to show instead of the icon. */
  iconAsset?: BoardAsset;
}

/** Converts a picture of the icon picker to fields of a new element. */
export const pickedIcon = (icon: string, picture: string): Pick<EntryInfo, 'icon' | 'iconAsset'> => ({
  icon,
  iconAsset: { id: `picker-${icon}`, name: `${icon}.webp`, mime: 'image/webp', src: picture },
});

/** Adds an element or category to the collection, at the top level or below another one. */
export function addEntry(
  draft: Draft,
  info: EntryInfo | string,
  parent: ElementRef | null = null,
  isCategory = false,
): ElementRef {
  const {
    id,
    title,
    body,
    times = [],
    location,
    icon,
    iconAsset,
    ...given
  } = typeof info === 'string' ? { title: info } : info;
  const url = httpUrlOrEmpty(given.url);
  if (given.url?.trim() && !url) refuse('element-url');
  if (parent) checkCollected(draft, parent);
  if ((icon && !isSystemIcon(icon)) || (iconAsset && !ICON_TYPES.includes(iconAsset.mime))) refuse('element-icon');

  const kind = isCategory ? 'collection' : (given.kind ?? (url ? 'link' : 'text'));
  const facts = [
    ...times.map((time) => userFact(time.kind, time.value)),
    ...(location?.trim() ? [userFact('location', location.trim())] : []),
  ];
  const ref = createElement(draft, 'notes', {
    id,
    text: title,
    body,
    url,
    kind: nodeKindOf(kind, url),
    ...((icon || iconAsset) && {
      elementPresentation: {
        ...DEFAULT_ELEMENT_PRESENTATION,
        ...(icon && { motif: icon }),
        ...(iconAsset && { cover: { assetId: iconAsset.id, crop: DEFAULT_IMAGE_CROP } }),
      },
    }),
    record: {
      element: {
        version: 1,
        kind,
        visibility: 'personal',
        facts,
        // Records accept shorter addresses than elements.
        ...(url && url.length <= 1200 && { sourceURI: url }),
      },
      packageParent: parent,
      ...(isCategory && { personalCategory: true }),
    },
  });
  if (iconAsset) addPicture(draft, ref, iconAsset);
  return ref;
}

export const createCollectionEntry = withResult(addEntry);

export const createElementEntry = withResult((draft: Draft, info: EntryInfo | string, parent?: ElementRef | null) =>
  addEntry(draft, info, parent),
);

export const createPersonalCategory = withResult((draft: Draft, info: EntryInfo | string, parent?: ElementRef | null) =>
  addEntry(draft, info, parent, true),
);

/** Only elements of the collection can contain others or be contained. */
export function checkCollected(draft: Draft, ref: ElementRef): void {
  const entry = draft.find(ref) ?? refuse('element-package-missing');
  const record = draft.record(ref);
  const categories = categoriesOf(entry, record, draft.assignments.get(ref));
  if (!isCollected({ node: entry.node, record, categories })) refuse('element-package-missing');
}

const ICON_TYPES = ['image/png', 'image/jpeg', 'image/webp', 'image/gif'];

const userFact = (property: FactProperty, value: string): ElementFact => ({
  property,
  value,
  origin: 'user',
  confirmed: true,
});

function nodeKindOf(kind: ElementKind, url: string): NodeKind {
  if (url) return 'link';
  return kind === 'task' ? 'task' : 'note';
}

/** Files are stored on the element's board. An equal icon is reused. */
function addPicture(draft: Draft, { boardId }: ElementRef, picture: BoardAsset): void {
  draft.changeBoard(boardId, (board) => {
    const known = ownValue(board.assets, picture.id);
    if (known && known.src !== picture.src) refuse('element-icon-id');
    return known ? board : withAsset(board, picture);
  });
}
