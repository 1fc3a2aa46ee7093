import { type Locale, textForLocale } from '../../base/languages';
import type { AtlasVolume } from '../../content/library/volume';
import type { MediaKind } from '../../content/texts/kinds/media-kind-labels';
import { INTRODUCTION_LABEL, SERIES_READINGS_LABEL } from '../../content/texts/work-shelf-labels';
import { JUVRA_ENTRY_ID, JUVRA_INTRO_ENTRY_ID } from '../catalogue/juvra';
import { findAtlasVolume, libraryPacketId, SERIES_PACKET } from '../catalogue/library';
import { elementMediaKind } from './element-art';
import type { ElementTreeItem } from './element-tree-item';

/** A group of materials in a work. */
export interface ShelfGroup {
  key: string;
  /** Empty for materials directly in the work. */
  title: string;
  /** The kind that all items share, else "collection". */
  kind: MediaKind;
  items: readonly ElementTreeItem[];
  folder?: ElementTreeItem;
}

interface GroupName {
  key: string;
  title: string;
}

const DIRECT: GroupName = { key: 'direct', title: '' };

/** Groups the contents of a work: its folders first, then reading editions by series, then everything else. */
export function groupWorkItems(
  work: ElementTreeItem,
  items: readonly ElementTreeItem[],
  locale: Locale,
): readonly ShelfGroup[] {
  const materials = items.length === 0 && isReadable(work) ? [work] : items;
  const folders = materials.filter(
    ({ isCategory, kind, children }) => isCategory || (kind === 'collection' && children.length > 0),
  );
  const placed = new Set([...folders, ...folders.flatMap(({ children }) => children)].map(({ key }) => key));
  const groups = new Map<string, GroupName & { items: Map<string, ElementTreeItem>; folder?: ElementTreeItem }>();
  const groupFor = (name: GroupName, folder?: ElementTreeItem) => {
    const group = groups.get(name.key) ?? { ...name, items: new Map(), folder };
    groups.set(name.key, group);
    return group;
  };
  for (const folder of folders) {
    const { items: held } = groupFor({ key: `folder:${folder.key}`, title: folder.title }, folder);
    for (const child of folder.children) held.set(child.key, child);
  }
  for (const item of materials.filter(({ key }) => !placed.has(key))) {
    groupFor(groupOf(work, item, locale)).items.set(item.key, item);
  }
  return [...groups.values()].map((group) => {
    const held = [...group.items.values()];
    return { ...group, items: held, kind: commonKind(held) };
  });
}

function commonKind(items: readonly ElementTreeItem[]): MediaKind {
  const kinds = new Set(items.map(elementMediaKind));
  const [kind = 'collection'] = kinds;
  return kinds.size > 1 ? 'collection' : kind;
}

/** Whether a work without materials can be read or played itself. */
function isReadable(work: ElementTreeItem): boolean {
  const hasContent = !!work.media?.src || !!work.url || !!findAtlasVolume(work.sourceId ?? '');
  return hasContent && ['pdf', 'image', 'video', 'audio'].includes(elementMediaKind(work));
}

function groupOf(work: ElementTreeItem, { sourceId = '' }: ElementTreeItem, locale: Locale): GroupName {
  const volume = findAtlasVolume(sourceId);
  if (volume?.sub) return readingSeriesGroup(work, volume, locale);
  const isIntroduction = work.sourceId === JUVRA_ENTRY_ID && sourceId === JUVRA_INTRO_ENTRY_ID;
  return isIntroduction ? { key: 'juvra-intro', title: textForLocale(INTRODUCTION_LABEL, locale) } : DIRECT;
}

/** The book series is grouped by type of volume, every other work by shelf. */
export function readingSeriesGroup(
  { sourceId }: Pick<ElementTreeItem, 'sourceId'>,
  { key, sub, editionGroup }: Pick<AtlasVolume, 'key' | 'sub' | 'editionGroup'>,
  locale: Locale,
): GroupName {
  if (sourceId !== libraryPacketId({ id: SERIES_PACKET })) return { key: `pdf:${sub}`, title: sub };
  if (key === 'sittra') return { key: 'pdf:Magazin', title: 'SITTRA' };
  if (editionGroup === 'ruv-sieben-lektueren') return { key: 'pdf:Lektüren', title: 'Sieben Blicke' };
  return { key: 'pdf:Lektüre', title: textForLocale(SERIES_READINGS_LABEL, locale) };
}
