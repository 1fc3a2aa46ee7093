import { type KeyboardEvent, type SyntheticEvent, useCallback, useRef, useState } from 'react';
import { clamp } from '../../base/clamp';
import { useLocale } from '../../shell/language/locale';
import { MotifIcon } from '../../ui/icons/motif-icon';
import { useMediaQuery } from '../../ui/media-query';
import { Loading } from '../../ui/pieces/loading';
import { SpokenStatus } from '../../ui/pieces/spoken-status';
import { Trouble } from '../../ui/pieces/trouble';
import type { PdfViewerProps } from '../reader-props';
import { useMarks } from './marks/use-marks';
import { OriginalLink } from './original-link';
import type { PageFollower } from './page-follower';
import { PageTools } from './page-tools';
import { PdfPages } from './pdf-pages';
import { PDF_TEXTS } from './pdf-texts';
import { useReadablePdf } from './readable-pdf';
import { FindForm } from './text/find-form';
import { PageTextFold, SpokenPageText } from './text/page-text-fold';

type PdfReaderProps = Omit<PdfViewerProps, 'thumbnail' | 'onlyPage'>;

const stopHere = (event: SyntheticEvent) => event.stopPropagation();

/** All pages of a document with tools for navigation; with `simple` only the pages and a counter. */
export function PdfReader(props: PdfReaderProps) {
  const { src, title = '', simple = false, initialPage, horizontal = simple, onMark } = props;
  const marks = useMarks(src);
  const { p } = useLocale();
  const { readable, hasFailed } = useReadablePdf(src, initialPage);
  const pages = useRef<PageFollower>(null);
  const [current, setCurrent] = useState(1);
  const [zoom, setZoom] = useState(1);
  // On upright phones they stand below the pages, and the Tab key reaches them last.
  const hasToolsAbove = useMediaQuery('(min-width: 900px), (min-width: 560px) and (max-height: 480px)');

  const onPage = useCallback(
    (page: number) => {
      setCurrent(page);
      readable?.position.show(page);
    },
    [readable],
  );
  const pageCount = readable?.pdf.numPages ?? 1;
  const goTo = (page: number) => pages.current?.goTo(clamp(page, 1, pageCount));
  const lookUp = (page: number) => {
    readable?.position.lookUp();
    goTo(page);
  };
  const turnByKey = (event: KeyboardEvent) => {
    const page = { ArrowRight: current + 1, ArrowLeft: current - 1, Home: 1, End: pageCount }[event.key];
    const isMeant =
      !event.altKey && !event.ctrlKey && !event.metaKey && !(event.target as Element).matches('input, select');
    if (page === undefined || !isMeant) return;
    event.preventDefault();
    goTo(page);
  };

  const tools = readable && !simple && <PageTools {...{ current, pageCount, zoom }} onPage={goTo} onZoom={setZoom} />;
  const mark = readable && onMark && (
    <button type="button" className="mark-page" onClick={() => onMark(current)}>
      <MotifIcon name="crop" />
      {p(PDF_TEXTS.mark)}
    </button>
  );
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: only keeps events from gestures of the surrounding screen
    <div
      className="vx-pdf-reader"
      data-vx-pdf
      data-vx-control
      data-page-axis={horizontal ? 'horizontal' : undefined}
      tabIndex={horizontal ? 0 : undefined}
      onPointerDown={stopHere}
      onWheel={stopHere}
      onKeyDown={horizontal ? turnByKey : undefined}
    >
      {!simple && (
        <header>
          {title && (
            <b className="title" dir="auto">
              {title}
            </b>
          )}
          <OriginalLink src={src} title={title} />
          {mark}
        </header>
      )}
      {readable && <SpokenStatus>{`${p(PDF_TEXTS.page)} ${current} / ${pageCount}`}</SpokenStatus>}
      {hasFailed && <Trouble icon="book" title={p(PDF_TEXTS.failed)} />}
      {!hasFailed && !readable && <Loading />}
      {hasToolsAbove && tools}
      {readable && !simple && <FindForm pdf={readable.pdf} page={current} onPage={lookUp} />}
      {readable && simple && <SpokenPageText pdf={readable.pdf} page={current} />}
      {readable && (
        <PdfPages {...{ readable, marks, title, horizontal, zoom, onPage }} onZoom={setZoom} follower={pages} />
      )}
      {readable && simple && (pageCount > 1 || mark) && (
        <p className="count k-num">
          {pageCount > 1 && (
            <bdi>
              {current} / {pageCount}
            </bdi>
          )}
          {mark}
        </p>
      )}
      {readable && !simple && <PageTextFold pdf={readable.pdf} page={current} />}
      {!hasToolsAbove && tools}
    </div>
  );
}
