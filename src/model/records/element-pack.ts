import type { StudioElementType, StudioLayer, StudioStyle } from './studio-style';

export interface StudioElement {
  id: string;
  name: string;
  type: StudioElementType;
  icon: string;
  text: string;
  url: string;
  iconUrl: string;
  /** The map element that holds this one, or empty. */
  parentId: string;
  priority: boolean;
  tags: string;
  due: string;
  style: StudioStyle | null;
  layers: readonly StudioLayer[];
  relations: readonly StudioRelation[];
}

export interface StudioRelation {
  target: string;
  label: string;
}

/** A themed set of elements that people pass on as a file. The list is flat: an element, then what it holds. */
export interface ElementPack {
  schemaVersion: 2;
  name: string;
  theme: StudioStyle;
  elements: readonly StudioElement[];
}
