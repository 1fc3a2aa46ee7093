import type { TilesViewProps } from '../../ui/tiles-view-props';

/** What surrounds a map: the studio, or the tutorial with a project of its own. */
export interface MapHost extends TilesViewProps {
  /** A map to practise on: it stores nothing and leaves no steps in the history. */
  practice?: boolean;
  /** The step of the tutorial, from 0. */
  practiceStep?: number;
  /** "focused": keys count only while the focus is inside the map. */
  keyboardScope?: 'focused';
  onInteraction?(interaction: MapInteraction): void;
}

/** What a person has just done on the map. */
export type MapInteraction =
  | { type: 'selection'; value: number }
  | { type: 'pan' | 'leave' | 'time' }
  | { type: 'mainmap'; level: number }
  /** The arrangement of the pages opened ("@arrange"), or something moved into this order. */
  | { type: 'frame'; id: string }
  /** The line fills the screen. */
  | { type: 'line'; value: 1 }
  /** 0: collected into an order; 2: kept on the home page. */
  | { type: 'assignment'; value: 0 | 2 }
  | { type: 'strip' | 'enter' | 'folder'; id: string };
