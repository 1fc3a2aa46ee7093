import { generateId } from '../../base/ids';
import { asRecord, isPlainObject, type PlainObject } from '../../base/json';
import { refuse } from '../../base/refuse';
import { cutText } from '../../base/text';
import {
  checkMediaLink,
  DEFAULT_STUDIO_STYLE,
  normalizeStudioLayer,
  normalizeStudioStyle,
  STUDIO_ELEMENT_TYPES,
  type StudioElementType,
  type StudioLayer,
  type StudioStyle,
  studioElementType,
  textField,
} from '../records/studio-style';

export interface StudioElement {
  id: string;
  name: string;
  type: StudioElementType;
  icon: string;
  text: string;
  url: string;
  iconUrl: string;
  /** The id of its map element, or empty. */
  parentId: string;
  priority: boolean;
  tags: string;
  due: string;
  style: StudioStyle | null;
  layers: readonly StudioLayer[];
  relations: readonly StudioRelation[];
}

interface StudioRelation {
  target: string;
  label: string;
}

/** A themed set of elements as a file. The list is flat: each element is followed by its contents. */
export interface ElementPack {
  schemaVersion: 2;
  name: string;
  theme: StudioStyle;
  elements: readonly StudioElement[];
}

const MOST_ELEMENTS = 500;
const MOST_LEVELS = 12;
/** Types whose content is at the address of their link. */
const MEDIA_TYPES: readonly StudioElementType[] = ['website', 'image', 'video', 'audio', 'document'];

const longText = textField();

export function normalizeStudioElement(value: unknown): StudioElement {
  const element = asRecord(value);
  return {
    id: longText(element.id) || generateId(),
    name: textField('Neues Element', 120)(element.name),
    type: studioElementType(element.type),
    icon: textField('✦', 24)(element.icon),
    text: longText(element.text),
    url: checkMediaLink(element.url, element.type === 'image'),
    iconUrl: checkMediaLink(element.iconUrl, true),
    parentId: longText(element.parentId),
    priority: element.priority === true,
    tags: textField('', 300)(element.tags),
    due: textField('', 40)(element.due),
    style: styleOf(element),
    layers: firstOf(element.layers, 20).map(normalizeStudioLayer),
    relations: firstOf(element.relations, 30).map((relation) => {
      const { target, label } = asRecord(relation);
      return { target: longText(target), label: textField('Beziehung', 120)(label) };
    }),
  };
}

const firstOf = (value: unknown, count: number): unknown[] => (Array.isArray(value) ? value.slice(0, count) : []);

function styleOf({ style, color }: PlainObject): StudioStyle | null {
  if (style) return normalizeStudioStyle(style);
  // Older packs have one colour per element.
  return color ? normalizeStudioStyle({ ...DEFAULT_STUDIO_STYLE, bg: color, fill: 'solid' }) : null;
}

const hasName = (value: PlainObject): boolean => typeof value.name === 'string' && value.name.trim() !== '';

/** Validates a pack of either version. Error messages are whole sentences for the person who imports it. */
export function validateElementPack(value: unknown): ElementPack {
  const fits =
    isPlainObject(value) &&
    (value.schemaVersion === 1 || value.schemaVersion === 2) &&
    hasName(value) &&
    Array.isArray(value.elements) &&
    value.elements.length <= MOST_ELEMENTS;
  if (!fits) return refuse('Pack benötigt Version 1 oder 2, einen Namen und höchstens 500 Elemente.');
  const elements = flattenElements(value.elements as unknown[]);
  checkStructure(elements);
  return {
    schemaVersion: 2,
    name: cutText(value.name as string, 120),
    theme: normalizeStudioStyle(value.theme),
    elements,
  };
}

/** Flattens depth first: an element is followed by its contents. */
function flattenElements(list: readonly unknown[]): StudioElement[] {
  const flat: StudioElement[] = [];
  const visit = (entries: readonly unknown[], depth: number, parentId: string): void => {
    if (depth > MOST_LEVELS) refuse('Höchstens 12 Ebenen.');
    for (const entry of entries) {
      if (!isPlainObject(entry) || !hasName(entry) || !STUDIO_ELEMENT_TYPES.includes(entry.type as StudioElementType)) {
        refuse('Jedes Element braucht Name und gültigen Typ.');
      }
      const element = normalizeStudioElement({ ...entry, parentId: entry.parentId || parentId });
      if (MEDIA_TYPES.includes(element.type) && !element.url) refuse(`${element.name}: Medien-Link fehlt.`);
      flat.push(element);
      if (flat.length > MOST_ELEMENTS) refuse('Maximal 500 Elemente.');
      if (Array.isArray(entry.children)) visit(entry.children, depth + 1, element.id);
    }
  };
  visit(list, 0, '');
  return flat;
}

function checkStructure(elements: readonly StudioElement[]): void {
  const byId = new Map<string, StudioElement>();
  for (const element of elements) {
    if (byId.has(element.id)) refuse(`Doppelte Element-ID: ${element.id}`);
    byId.set(element.id, element);
  }
  for (const element of elements) {
    if (element.parentId && byId.get(element.parentId)?.type !== 'map') {
      refuse(`${element.name}: Unterordnung benötigt eine vorhandene Map.`);
    }
    const above = new Set([element]);
    for (let parent = byId.get(element.parentId); parent; parent = byId.get(parent.parentId)) {
      if (above.has(parent)) refuse('Kreis in der Map-Struktur.');
      above.add(parent);
      if (above.size > MOST_LEVELS + 1) refuse('Höchstens 12 Ebenen.');
    }
    if (!element.relations.every(({ target }) => byId.has(target))) {
      refuse('Beziehung verweist auf unbekanntes Element.');
    }
  }
}
