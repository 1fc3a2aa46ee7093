import type { IntakeOrder } from '../../content/element-vocabulary';
import type { ElementRef } from './element-ref';

/** One place of an element on an order table; a list holds one for each table, intake order and parent. */
export interface OrderPlacement {
  /** On the table of the work that `parent` names, not on an order table. */
  table?: 'work';
  /** Elements of the same work table to which a line leads. */
  links?: readonly ElementRef[];
  desk?: IntakeOrder;
  rank?: number;
  parent: ElementRef | null;
  level: 1 | 2 | 3;
  /** Absent on page 0. */
  page?: number;
  hidden?: true;
  /** Shares of the page's width and height. */
  x?: number;
  y?: number;
}
