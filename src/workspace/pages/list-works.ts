import { memoizeWeak } from '../../base/memoize';
import type { BoardDocument } from '../../model/board/types';
import { findLibraryPacket } from '../../model/catalogue/library';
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
  /** Id of the packet of the library that it came from. */
  packet: string | undefined;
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
    packet: findLibraryPacket(item.sourceId ?? '')?.id,
    paper: packageColors(item).mapColor,
  })),
);
