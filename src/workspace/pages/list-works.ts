import type { Locale } from '../../base/languages';
import { memoizeLatest } from '../../base/memoize';
import { ICON_PICKER_IMAGES } from '../../content/looks/icon-picker-images';
import type { BoardDocument } from '../../model/board/types';
import { findLibraryPacket } from '../../model/catalogue/library';
import { titleInitials } from '../../model/collection/element-art';
import type { ElementTreeItem } from '../../model/collection/element-tree-item';
import { folderColour, workPaper } from '../../model/collection/folder-colour';
import { isFolderLike, rowPicture } from '../../model/collection/shelf-rows';
import { listTopLevelElements } from '../../model/collection/top-level-elements';
import { filedIn } from '../../model/order-table/folder-contents';
import type { ElementKey, ElementRef } from '../../model/records/element-ref';

/** An element at the top level of the collection, with the fields that the dock needs. */
export interface Work {
  key: ElementKey;
  ref: ElementRef;
  title: string;
  kind: ElementTreeItem['kind'];
  picture: string | undefined;
  /** What stands for a folder without a picture. */
  initials: { text: string; color: string } | undefined;
  /** Id of the library packet behind the work. */
  packet: string | undefined;
  /** The background of its table and of its page among the elements, if it has one of its own. */
  paper: string | undefined;
}

/** Works that can be told apart by their picture or contents come first. */
export const listWorks = memoizeLatest((root: BoardDocument, locale: Locale): readonly Work[] => {
  const contents = filedIn(root);
  const works = listTopLevelElements(root).map((item) => {
    const row = { item, contents: contents(item), members: [] };
    const picture = rowPicture(row, ICON_PICKER_IMAGES);
    const work: Work = {
      key: item.key,
      ref: item.ref,
      title: item.title,
      kind: item.kind,
      picture,
      initials:
        !picture && isFolderLike(row)
          ? { text: titleInitials(item.title, locale), color: folderColour(item) }
          : undefined,
      packet: findLibraryPacket(item.sourceId ?? '')?.id,
      paper: workPaper(item),
    };
    return { work, isDistinct: picture !== undefined || row.contents.length > 0 };
  });
  // Tasks, dates and notes all look the same in the dock.
  return [...works.filter(({ isDistinct }) => isDistinct), ...works.filter(({ isDistinct }) => !isDistinct)].map(
    ({ work }) => work,
  );
});
