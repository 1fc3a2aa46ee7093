import { anything, listOf, numberIn, optional, type RulesFor, readFields, required } from '../../../base/checks';
import { isPlainObject } from '../../../base/json';
import { memoizeValidator } from '../../../base/memoize-validator';
import { patched } from '../../../base/patched';
import { refuse } from '../../../base/refuse';
import { type ElementKey, type ElementRef, elementKey, type RefMapping, validateElementRef } from '../element-ref';
import { mapEntries, mapRef, mapRefs } from './map-references';

/** The element is a folder on the order table of a work; without a work, on the top table. */
export interface OrderFolder {
  work: ElementRef | null;
}

/** Changes to a folder's members on one table, beside those that belong to it by rule. */
export interface OrderFolderView {
  work: ElementRef | null;
  members: readonly ElementRef[];
  excluded: readonly ElementRef[];
  points?: readonly OrderFolderPoint[];
}

/** Position of a member in the open folder, as shares of its width and height. */
export interface OrderFolderPoint {
  member: ElementRef;
  x: number;
  y: number;
}

const MOST_VIEWS = 1000;
const MOST_MEMBERS = 10_000;
const isPresent = (value: unknown) => value !== undefined;
const isShare = numberIn(0, 1);

const readWork = (work: unknown): ElementRef | null => {
  if (work === null) return null;
  return isPlainObject(work) ? validateElementRef(work) : refuse('order-folder-reference');
};

const readMembers = (members: unknown[]): ElementRef[] => {
  const refs = members.map(validateElementRef);
  return new Set(refs.map(elementKey)).size === refs.length ? refs : refuse('order-folder-duplicate');
};

const WORK_RULE = required(isPresent, 'order-folder-scope', readWork);

const FOLDER_RULES: RulesFor<OrderFolder> = { work: WORK_RULE };

const VIEW_RULES: RulesFor<OrderFolderView> = {
  work: WORK_RULE,
  members: required(listOf(anything, MOST_MEMBERS), 'order-folder-members', readMembers),
  excluded: required(listOf(anything, MOST_MEMBERS), 'order-folder-members', readMembers),
  points: optional(listOf(anything, MOST_MEMBERS), 'order-folder-points'),
};

const POINT_RULES: RulesFor<OrderFolderPoint> = {
  member: required(isPresent, 'order-folder-point', validateElementRef),
  x: required(isShare, 'order-folder-point'),
  y: required(isShare, 'order-folder-point'),
};

export function validateOrderFolder(value: unknown): OrderFolder {
  return isPlainObject(value) ? readFields(value, FOLDER_RULES) : refuse('order-folder-scope');
}

const validateOrderFolderView = memoizeValidator((value): OrderFolderView => {
  if (!isPlainObject(value)) return refuse('order-folder-scope');
  const view = readFields(value, VIEW_RULES);
  const { members, points } = view;
  if (!points?.length) return patched(view, { points: undefined });
  if (points.length > members.length) refuse('order-folder-points');
  const unplaced = new Set<ElementKey>(members.map(elementKey));
  return {
    ...view,
    points: points.map((entry: unknown) => {
      if (!isPlainObject(entry)) return refuse('order-folder-point');
      const point = readFields(entry, POINT_RULES);
      return unplaced.delete(elementKey(point.member)) ? point : refuse('order-folder-point');
    }),
  };
});

export function validateOrderFolderViews(value: unknown): readonly OrderFolderView[] {
  if (!Array.isArray(value) || value.length > MOST_VIEWS) return refuse('order-folder-views');
  const works = new Set<ElementKey | null>();
  return value.map((entry) => {
    const view = validateOrderFolderView(entry);
    const work = view.work && elementKey(view.work);
    if (works.has(work)) refuse('order-folder-scope');
    works.add(work);
    return view;
  });
}

/** Maps the work on whose table the folder lies. The folder is removed with it. */
export function remapOrderFolder(folder: OrderFolder, at: RefMapping): OrderFolder | undefined {
  if (!folder.work) return folder;
  const work = mapRef(folder.work, at);
  return work ? patched(folder, { work }) : undefined;
}

/** Returns nothing when the view's work or all of its elements are gone. */
export function remapOrderFolderView(view: OrderFolderView, at: RefMapping): OrderFolderView | null {
  const work = view.work && mapRef(view.work, at);
  if (view.work && !work) return null;
  const members = mapRefs(view.members, at);
  const excluded = mapRefs(view.excluded, at);
  const points =
    view.points &&
    mapEntries(view.points, (point) => {
      const member = mapRef(point.member, at);
      return member && patched(point, { member });
    });
  const moved = patched(view, { work, members, excluded, points: points?.length ? points : undefined });
  return moved === view || members.length > 0 || excluded.length > 0 ? moved : null;
}

export function remapOrderFolderViews(
  views: readonly OrderFolderView[],
  at: RefMapping,
): readonly OrderFolderView[] | undefined {
  const moved = mapEntries(views, (view) => remapOrderFolderView(view, at));
  return moved === views || moved.length > 0 ? moved : undefined;
}
