import type { ItemKind } from '../../content/texts/media-kind-labels';
import type { ElementRef } from '../records/element-ref';

/** An element as the screens of the elements list it, with everything below it. */
export interface ElementTreeItem {
  ref: ElementRef;
  /** The key of `ref`. */
  key: string;
  title: string;
  body: string;
  kind: ItemKind;
  keywords: readonly string[];
  /** The entry of the catalogue from which it came. */
  sourceId?: string;
  /** Where it came from, in words for people. */
  source?: string;
  url?: string;
  /** "#rrggbb", chosen by whoever made it. */
  authorColor?: string;
  isBib: boolean;
  isMapline: boolean;
  cover?: string;
  media?: { src: string; mime: string };
  isCategory: boolean;
  favorite: boolean;
  location?: string;
  times: readonly { kind: string; value: string }[];
  children: readonly ElementTreeItem[];
}
