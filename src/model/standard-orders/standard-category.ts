import { dateOfNode } from '../../base/dates';
import type { StandardOrderKey } from '../../content/categories/standard-order-keys';
import type { ElementEntry } from '../edit/element-index';
import { asPlanned, isNotedAppointment, isPlanned } from '../element/due';
import { listsThatKnow } from '../element/list-facts';
import { isTask } from '../element/task';

/** The order whose fields an element shows. In the inbox, the element itself says that. */
export function standardCategoryOf(
  key: StandardOrderKey,
  entry: Pick<ElementEntry, 'node' | 'record' | 'standard'>,
): StandardOrderKey {
  if (key !== 'inbox') return key;
  const { goal, milestones, categories } = entry.standard;
  const [known] = listsThatKnow(entry.standard);
  if (known) return known.list;
  if (goal || milestones?.length) return 'projects';
  if (isTask(entry)) return 'tasks';
  if (dateOfNode(asPlanned(entry).node)) return 'calendar';
  // A new project may have neither a goal nor steps, and needs the fields for them.
  return categories?.includes('projects') ? 'projects' : 'inbox';
}

/**
 * Whether an element is more than the web address that it has. A note, an appointment or a contact to which the person
 * has added one opens itself, and leads there.
 */
export function saysMoreThanLink(entry: Pick<ElementEntry, 'node' | 'record' | 'standard'>): boolean {
  const { kind, body, moment } = asPlanned(entry).node;
  const hasTime = !!moment || isPlanned(entry);
  const order = standardCategoryOf('inbox', entry);
  // A saved link may have the day on which its page was published. Only the person sets a time.
  const isPlainLink = order === 'inbox' || (order === 'calendar' && !hasTime && !isNotedAppointment(entry));
  return !isPlainLink || (kind === 'note' && body !== '');
}
