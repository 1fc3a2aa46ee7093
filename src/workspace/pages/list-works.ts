import { memoizeWeak } from '../../base/memoize';
import type { BoardDocument } from '../../model/board/types';
import { findLibraryPacket } from '../../model/catalogue/library';
import { itemImage, packageColors } from '../../model/collection/element-art';
import type { ElementTreeItem } from '../../model/collection/element-tree-item';
import { listTopLevelElements } from '../../model/collection/top-level-elements';
import type { ElementKey, ElementRef } from '../../model/records/element-ref';

/** An element at the top level of the collection, with the fields that the dock needs. */
export interface Work {
  key: ElementKey;
  ref: ElementRef;
  title: string;
  kind: ElementTreeItem['kind'];
  picture: string | undefined;
  /** Id of the library packet behind the work. */
  packet: string | undefined;
  /** The background colour of its table, if it has its own. */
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
