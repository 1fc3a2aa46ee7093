import {
  anything,
  integerIn,
  isBoolean,
  listOf,
  numberIn,
  onlyTrue,
  optional,
  type RulesFor,
  readFields,
  required,
} from '../../../base/checks';
import { isPlainObject } from '../../../base/json';
import { patched } from '../../../base/patched';
import { refuse } from '../../../base/refuse';
import { type IntakeOrder, isIntakeOrder } from '../../../content/vocabulary/element-vocabulary';
import { type ElementRef, elementKey, type RefMapping, uniqueRefs, validateElementRef } from '../element-ref';
import { mapEntries, mapRef, mapRefs } from './map-references';

/** One place of an element on an order table. Its list has one entry per table, intake order and parent. */
export interface OrderPlacement {
  /** Set on the table of the work that `parent` names. */
  table?: 'work';
  /** Elements of the same work table to which lines are drawn. */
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

const MOST_PLACEMENTS = 1000;
const isShare = numberIn(0, 1);

const readLinks = (links: unknown[]): ElementRef[] | undefined =>
  links.length > 0 ? uniqueRefs(links.map(validateElementRef)) : undefined;

const FIRST_RULES: RulesFor<Pick<OrderPlacement, 'parent' | 'desk' | 'rank'>> = {
  parent: required(anything, '', (ref) => (ref === null ? null : validateElementRef(ref))),
  desk: optional(isIntakeOrder, 'order-desk'),
  rank: optional(integerIn(0, 100_000), 'order-rank'),
};

const WORK_RULES: RulesFor<Omit<OrderPlacement, 'table' | keyof typeof FIRST_RULES | keyof typeof POSITION_RULES>> = {
  links: optional(listOf(anything, 1000), 'order-work-links', readLinks),
  page: optional(integerIn(0, 20_000), 'order-page', (page) => page || undefined),
  hidden: optional(isBoolean, 'order-placement', onlyTrue),
  level: required(integerIn(1, 3), 'order-placement'),
};

const POSITION_RULES: RulesFor<Pick<OrderPlacement, 'x' | 'y'>> = {
  x: required(isShare, 'order-position'),
  y: required(isShare, 'order-position'),
};

/** Identifies the table of a placement: an element has at most one place on each. */
function placementScope({ table, desk, parent }: OrderPlacement): string {
  return JSON.stringify([table ?? '', desk ?? '', parent ? elementKey(parent) : '']);
}

function validateOrderPlacement(value: unknown, taken: Set<string>): OrderPlacement {
  if (!isPlainObject(value)) return refuse('order-placement');
  const { table, links, x, y } = value;
  const first = readFields(value, FIRST_RULES);
  if (table !== undefined && !(table === 'work' && first.parent && !first.desk)) refuse('order-work-table');
  if (links !== undefined && !table) refuse('order-work-links');
  const placement: OrderPlacement = {
    ...(table === 'work' && { table }),
    ...first,
    ...readFields(value, WORK_RULES),
  };
  const scope = placementScope(placement);
  if (taken.has(scope)) refuse('order-placement');
  taken.add(scope);
  return x === undefined && y === undefined ? placement : { ...placement, ...readFields(value, POSITION_RULES) };
}

export function validateOrderPlacements(value: unknown): readonly OrderPlacement[] {
  if (!Array.isArray(value) || value.length > MOST_PLACEMENTS) return refuse('order-placements');
  const taken = new Set<string>();
  return value.map((entry) => validateOrderPlacement(entry, taken));
}

/** Maps the parents of placements. Returns nothing when none is left. */
export function remapOrderPlacements(
  placements: readonly OrderPlacement[],
  at: RefMapping,
): readonly OrderPlacement[] | undefined {
  const moved = mapEntries(placements, (placement) => {
    const parent = placement.parent && mapRef(placement.parent, at);
    if (placement.parent && !parent) return null;
    const links = placement.links && mapRefs(placement.links, at);
    return patched(placement, { parent, links: links?.length ? links : undefined });
  });
  return moved === placements || moved.length > 0 ? moved : undefined;
}
