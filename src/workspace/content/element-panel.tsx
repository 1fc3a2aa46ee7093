import { useEffect, useEffectEvent } from 'react';
import { ArticleOr } from '../../atlas';
import { timeOf } from '../../base/dates';
import { OPEN_AS_MAP } from '../../content/texts/open-map-labels';
import type { BoardTreeEntry } from '../../model/board/tree';
import type { BoardDocument } from '../../model/board/types';
import { findElement, refOf } from '../../model/edit/element-index';
import { boardBehind } from '../../model/edit/naming';
import { pdfPageOf } from '../../model/files/pdf-element';
import { type ElementRef, elementKey, isElementRef } from '../../model/records/element-ref';
import { functionalRecordOf } from '../../model/records/functional-workspace';
import { DeskPageElement, PdfViewer, SaveFileButton } from '../../readers';
import { resolveAssetUrl } from '../../shell/files/assets';
import { useLocale } from '../../shell/language/locale';
import { lazyScreen } from '../../ui/lazy-screen';
import { pageHistory } from '../../ui/overlay/history';
import { Sheet } from '../../ui/overlay/sheet';
import { ReadableText } from '../../ui/pieces/readable-text';
import { SafeLink } from '../../ui/safe-link';
import { timeFormats } from '../time/timeline/time-formats';
import './content.css';
import { OPEN_PAGE_LABEL } from './content-texts';
import { elementContent } from './element-content';
import { MediumView } from './medium-view';

interface ElementPanelProps {
  root: BoardDocument;
  /** The element to show. It may come from an old history entry. */
  element: ElementRef | undefined;
  /** Opens an element of the folder. */
  onOpen(ref: ElementRef): void;
  onOpenMap(boardId: string): void;
  onClose(): void;
}

const FolderList = lazyScreen(() => import('./folder-list').then((module) => module.FolderList));

/** A sheet with the content of an element. */
export function ElementPanel({ root, element, onOpen, onOpenMap, onClose }: ElementPanelProps) {
  const item = isElementRef(element) ? findElement(root, element) : undefined;
  const isGone = element !== undefined && !item;
  const close = useEffectEvent(onClose);
  useEffect(() => {
    if (isGone) close();
  }, [isGone]);
  return item && <OpenElement key={elementKey(refOf(item))} {...{ root, item, onOpen, onOpenMap, onClose }} />;
}

interface OpenElementProps extends Omit<ElementPanelProps, 'element'> {
  item: BoardTreeEntry;
}

function OpenElement(props: OpenElementProps) {
  const { root, item, onClose } = props;
  const { element } = functionalRecordOf(root, refOf(item));
  if (!element || !pdfPageOf(element)) return <ContentSheet {...props} />;
  return (
    <Sheet open onClose={onClose} history={false} long title={<bdi>{item.node.text}</bdi>}>
      <DeskPageElement root={root} standard={element} title={item.node.text} />
    </Sheet>
  );
}

function ContentSheet({ root, item, onOpen, onOpenMap, onClose }: OpenElementProps) {
  const { p, locale } = useLocale();
  const { medium, date, text, url, catalogueId } = elementContent(root, item, locale);
  const title = item.node.text;
  const heading = <bdi>{title}</bdi>;
  if (medium?.kind === 'pdf') {
    return (
      <Sheet open onClose={onClose} history={false} long className="kfw-paper" title={heading}>
        <PdfViewer src={resolveAssetUrl(medium.src)} title={title} />
      </Sheet>
    );
  }
  const content = (
    <>
      {date && <When date={date} />}
      {medium && <MediumView medium={medium} title={title} element={refOf(item)} />}
      {text.trim() && <ReadableText text={text} />}
      {!medium && <FolderList root={root} folder={refOf(item)} onOpen={onOpen} />}
    </>
  );
  const boardId = boardBehind(item);
  const showMap = () => {
    onClose();
    pageHistory.afterStep(() => onOpenMap(boardId!));
  };
  return (
    <Sheet
      open
      onClose={onClose}
      history={false}
      long
      title={heading}
      footer={
        (url || boardId || medium?.kind === 'file') && (
          <>
            {medium?.kind === 'file' && <SaveFileButton asset={medium.file} />}
            {boardId && (
              <button type="button" className="k-button quiet" onClick={showMap}>
                {p(OPEN_AS_MAP)}
              </button>
            )}
            {url && <PageLink url={url} />}
          </>
        )
      }
    >
      <div className="kfw-content" data-element-suborder>
        {catalogueId ? (
          <ArticleOr sourceId={catalogueId} url={url}>
            {content}
          </ArticleOr>
        ) : (
          content
        )}
      </div>
    </Sheet>
  );
}

function When({ date }: { date: string }) {
  const { locale } = useLocale();
  const { day, clock } = timeFormats(locale);
  const time = timeOf(date);
  return (
    <time className="k-small" dateTime={date}>
      {day.format(time)}
      {date.includes('T') && ` · ${clock.format(time)}`}
    </time>
  );
}

function PageLink({ url }: { url: string }) {
  const { p } = useLocale();
  return (
    <SafeLink className="k-button quiet" href={url}>
      {p(OPEN_PAGE_LABEL)} <span data-turn>↗</span>
    </SafeLink>
  );
}
