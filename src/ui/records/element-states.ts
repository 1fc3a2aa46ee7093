import type { LocalizedText } from '../../base/languages';
import { STANDARD_ORDER_LABELS } from '../../content/texts/standard-order-labels';
import { STUDIO_LABELS } from '../../content/texts/studio-labels';
import type { ElementTreeItem } from '../../model/collection/element-tree-item';

/** What became of an element, wherever it's shown: that it's put away, and that it's done. */
export const elementStates = (element: Pick<ElementTreeItem, 'isArchived' | 'isDone'>): readonly LocalizedText[] => [
  ...(element.isArchived ? [STANDARD_ORDER_LABELS.archived] : []),
  ...(element.isDone ? [STUDIO_LABELS.done] : []),
];
