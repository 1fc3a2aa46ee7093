import type { Day } from '../board/types';
import type { ElementRef } from './element-ref';

/** What one of the maker's tools has produced. */
export interface ProductLine {
  version: 1;
  groupBy: 'group' | 'source' | 'time';
  groups: readonly string[];
  items: readonly ProductLineItem[];
}

export interface ProductLineItem {
  id: string;
  title: string;
  body: string;
  source: string;
  group: string;
  /** "v1:" and 16 hex digits. */
  sourceFingerprint?: string;
  url?: string;
  date?: Day;
  value?: number;
  unit?: string;
  sourceRef?: ElementRef;
}
