import { useEffect, useRef } from 'react';
import { readQuery, searchForm } from '../base/search-text';
import type { StandardOrderKey } from '../content/categories/standard-order-keys';
import type { BoardTreeEntry } from '../model/board/tree';
import type { BoardDocument } from '../model/board/types';
import { entryRef, findElement } from '../model/edit/element-index';
import { shownName } from '../model/edit/naming';
import { lastingKey } from '../model/element/kept-refs';
import { type ElementRef, isElementRef } from '../model/records/element-ref';
import { useLocale } from '../shell/language/locale';
import { useFoundPassage } from '../ui/motion/use-found-passage';
import { closeConfirmation } from '../ui/notices/confirm-stored';
import { pageHistory } from '../ui/overlay/history';
import { Sheet } from '../ui/overlay/sheet';
import { useCloseWhenGone } from '../ui/overlay/use-close-when-gone';
import type { ProjectAccess } from '../ui/project-access';
import { useTellRemoved } from '../ui/removing/use-tell-removed';
import { breakableName } from '../ui/tiles/breakable-name';
import { elementContent } from './element-content';
import { ElementContents } from './element-contents';
import { useElementWays } from './element-ways';

interface ElementPanelProps {
  root: BoardDocument;
  /** The element to show. It may come from an old history entry. */
  element: ElementRef | undefined;
  /** What the person has searched for on the page below. Its text opens there. */
  query?: string;
  /** Opens an element of the folder. */
  onOpen(ref: ElementRef): void;
  onOpenMap(boardId: string): void;
  /** Opens the built-in list that does what one of the maker's tools promises. */
  onOrder?(order: StandardOrderKey): void;
  /** Opens the form for an element of the person's, or the editor for a work. */
  onEdit(ref: ElementRef, isWork: boolean): void;
  onClose(): void;
  project: ProjectAccess;
  /** It has a step of its own in the history. Otherwise the screen keeps those itself. */
  hasHistory?: boolean;
}

/** A sheet with the content of an element. */
export function ElementPanel({ element, ...props }: ElementPanelProps) {
  const { root, onClose } = props;
  const item = isElementRef(element) ? findElement(root, element) : undefined;
  useTellRemoved(root, item);
  useCloseWhenGone(element !== undefined && !item, onClose);
  return item && <OpenElement key={lastingKey(root, entryRef(item))} {...props} item={item} />;
}

interface OpenElementProps extends Omit<ElementPanelProps, 'element'> {
  item: BoardTreeEntry;
}

function OpenElement({
  root,
  item,
  query = '',
  project,
  onOpen,
  onOpenMap,
  onOrder,
  onEdit,
  onClose,
  hasHistory = false,
}: OpenElementProps) {
  useEffect(closeConfirmation, []);
  const { locale } = useLocale();
  const title = shownName(item.node, item.board, locale);
  const content = useRef<HTMLDivElement>(null);
  // Whoever has searched for its name begins at the top.
  useFoundPassage(content, readQuery(query)(searchForm(title)) ? '' : query);
  const isPaper = elementContent(root, item, locale).medium?.kind === 'pdf';
  const showMap = (boardId: string) => {
    onClose();
    pageHistory.afterStep(() => onOpenMap(boardId));
  };
  const ways = useElementWays({ root, item, project, onOpenMap: showMap, onOrder, onEdit });
  const contents = <ElementContents {...{ root, item, project, onOpen }} />;
  return (
    <Sheet
      open
      onClose={onClose}
      history={hasHistory ? undefined : false}
      long
      className={isPaper ? 'k-opened-paper' : undefined}
      title={<bdi>{breakableName(title)}</bdi>}
      footer={ways}
    >
      {isPaper ? (
        contents
      ) : (
        <div ref={content} className="k-opened" data-element-suborder>
          {contents}
        </div>
      )}
    </Sheet>
  );
}
