import { memoizeWeak } from '../../base/memoize';
import type { BoardDocument } from '../../model/board/types';
import { itemImage, packageColors } from '../../model/collection/element-art';
import type { ElementTreeItem } from '../../model/collection/element-tree-item';
import { listTopLevelElements } from '../../model/collection/top-level-elements';
import type { ElementKey, ElementRef } from '../../model/records/element-ref';

/** One of the person's uppermost elements, as far as the dock and the steps between works need it. */
export interface Work {
  key: ElementKey;
  ref: ElementRef;
  title: string;
  kind: ElementTreeItem['kind'];
  picture: string | undefined;
  /** The colour of its table, if it has one of its own. */
  paper: string | undefined;
}

export const listWorks = memoizeWeak((root: BoardDocument): readonly Work[] =>
  listTopLevelElements(root).map((item) => ({
    key: item.key,
    ref: item.ref,
    title: item.title,
    kind: item.kind,
    picture: itemImage(item),
    paper: packageColors(item).mapColor,
  })),
);
