import type { LocalizedText } from '../../base/languages';
import { STANDARD_ORDER_LABELS } from '../../content/texts/standard-order-labels';
import { STUDIO_LABELS } from '../../content/texts/studio-labels';
import type { ElementEntry } from '../../model/edit/element-index';
import { isArchived, isDone } from '../../model/element/marks';

/** What became of an element, wherever it's shown: that it's put away, and that it's done. */
export const elementStates = (entry: ElementEntry): readonly LocalizedText[] => [
  ...(isArchived(entry) ? [STANDARD_ORDER_LABELS.archived] : []),
  ...(isDone(entry.node) ? [STUDIO_LABELS.done] : []),
];
