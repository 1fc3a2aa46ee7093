import { useId, useState } from 'react';
import { clamp } from '../../base/clamp';
import { useLocale } from '../../shell/language/locale';
import { IconButton } from '../../ui/icons/icon';
import { keepClearOfNotices } from '../../ui/notices/notice-place';
import { PDF_TEXTS } from './pdf-texts';
import { MOST_ZOOM } from './use-pinch-zoom';

const ZOOM_STEP = 0.25;

interface PageToolsProps {
  current: number;
  pageCount: number;
  /** 1 is the width of the scroll box. */
  zoom: number;
  onPage(page: number): void;
  onZoom(zoom: number): void;
}

export function PageTools({ current, pageCount, zoom, onPage, onZoom }: PageToolsProps) {
  const { p } = useLocale();
  const word = p(PDF_TEXTS.page);
  const field = useId();
  const zoomBy = (step: number) => onZoom(clamp(zoom + step, 1, MOST_ZOOM));
  return (
    <div ref={keepClearOfNotices} className="tools">
      {pageCount > 1 && (
        <>
          <IconButton
            name="return"
            className="up"
            label={`${word} −`}
            disabled={current <= 1}
            onClick={() => onPage(current - 1)}
          />
          <label htmlFor={field}>{word}</label>
          <PageField id={field} {...{ current, pageCount, onPage }} />
          <span className="k-num">/ {pageCount}</span>
          <IconButton
            name="return"
            className="down"
            label={`${word} +`}
            disabled={current >= pageCount}
            onClick={() => onPage(current + 1)}
          />
        </>
      )}
      <IconButton
        name="minus"
        className="zoom"
        label="Zoom −"
        disabled={zoom <= 1}
        onClick={() => zoomBy(-ZOOM_STEP)}
      />
      <span className="k-num">{Math.round(zoom * 100)}%</span>
      <IconButton name="plus" label="Zoom +" disabled={zoom >= MOST_ZOOM} onClick={() => zoomBy(ZOOM_STEP)} />
    </div>
  );
}

interface PageFieldProps extends Pick<PageToolsProps, 'current' | 'pageCount' | 'onPage'> {
  id: string;
}

/** Goes to the typed page on every change. The typed text stays until the current page changes in another way. */
function PageField({ id, current, pageCount, onPage }: PageFieldProps) {
  const [typed, setTyped] = useState<{ text: string; page: number }>();
  return (
    <input
      id={id}
      type="number"
      inputMode="numeric"
      min={1}
      max={pageCount}
      value={typed?.page === current ? typed.text : current}
      onChange={({ target: { value: text } }) => {
        const page = text ? clamp(Math.trunc(Number(text)), 1, pageCount) : current;
        setTyped({ text, page });
        if (text) onPage(page);
      }}
      onFocus={({ target }) => target.select()}
      onKeyDown={({ key }) => key === 'Enter' && setTyped(undefined)}
      onBlur={() => setTyped(undefined)}
    />
  );
}
