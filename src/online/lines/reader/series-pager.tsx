import { type KeyboardEvent, type SyntheticEvent, useEffect, useEffectEvent, useRef, useState } from 'react';
import { createPortal } from 'react-dom';
import { clamp } from '../../../base/clamp';
import { isPicture, type ResolvedMaterial } from '../../../model/lines/line-reference';
import { useLocale } from '../../../shell/language/locale';
import { pageStore, readStoredText, writeStoredText } from '../../../shell/stored';
import { IconButton } from '../../../ui/icons/icon';
import { useOverlay } from '../../../ui/overlay/use-overlay';
import { screenHost } from '../../../ui/screen-host';
import { safeUrl } from '../../safe-url';
import { LINE_READER_LABELS } from '../reader-texts';
import { PublishedMaterialFigure } from './materials';
import { useFocusAfter, useReaderLayer } from './reader-layers';

interface SeriesPagerProps {
  materials: readonly ResolvedMaterial[];
  /** Under which the last picture is remembered, unique for each series. */
  positionKey: string;
}

/** The cover of a series of pictures, which opens over the whole window. */
export function SeriesPager({ materials, positionKey }: SeriesPagerProps) {
  const { p } = useLocale();
  const { isOpen, show, hide } = useReaderLayer(`series/${positionKey}`);
  const opener = useFocusAfter<HTMLButtonElement>(isOpen);
  const pictures = materials.filter(({ asset }) => isPicture(asset));
  const [cover] = pictures;
  if (!cover) return null;
  return (
    <>
      <button ref={opener} type="button" className="line-series" onClick={show}>
        <img src={safeUrl(cover.asset.url)} alt={cover.title} loading="lazy" draggable={false} />
        <span className="k-chip">
          {p(LINE_READER_LABELS.openSeries)} · {pictures.length}
        </span>
      </button>
      {isOpen && <OpenSeries {...{ pictures, positionKey }} onClose={hide} />}
    </>
  );
}

interface OpenSeriesProps {
  pictures: readonly ResolvedMaterial[];
  positionKey: string;
  onClose(): void;
}

/** Stops events, so that the workspace below doesn't handle them. */
const stay = (event: SyntheticEvent) => event.stopPropagation();

function OpenSeries({ pictures, positionKey, onClose }: OpenSeriesProps) {
  const { t, p } = useLocale();
  const surface = useRef<HTMLDivElement>(null);
  const viewport = useRef<HTMLDivElement>(null);
  const key = `korvo.foundation.series:${positionKey}`;
  const last = pictures.length - 1;
  const within = (index: number) => clamp(Math.round(index) || 0, 0, last);
  const [index, setIndex] = useState(() => within(Number(readStoredText(key, pageStore))));
  // The reader keeps the entry in the history.
  useOverlay({ open: true, onClose, history: false, surface });

  const start = useEffectEvent(() => {
    viewport.current!.scrollTop = index * viewport.current!.clientHeight;
  });
  useEffect(() => start(), []);

  const turn = (step: 1 | -1) => {
    const next = within(index + step);
    viewport.current!.scrollTo({ top: next * viewport.current!.clientHeight });
    setIndex(next);
  };
  const follow = () => {
    const { scrollTop, clientHeight } = viewport.current!;
    if (clientHeight === 0) return;
    const next = within(scrollTop / clientHeight);
    setIndex(next);
    writeStoredText(key, String(next), pageStore);
  };
  const answerKey = (event: KeyboardEvent) => {
    const step = event.key === 'ArrowDown' ? 1 : event.key === 'ArrowUp' ? -1 : undefined;
    if (!step) return;
    event.preventDefault();
    turn(step);
  };

  return createPortal(
    <div
      ref={surface}
      className="line-open-series k"
      role="dialog"
      aria-modal="true"
      data-plane="atlas"
      data-tone="dark"
    >
      <div className="bar">
        <IconButton
          className="up"
          name="return"
          label={p(LINE_READER_LABELS.previous)}
          disabled={index === 0}
          onClick={() => turn(-1)}
        />
        <span className="k-num" dir="ltr" aria-live="polite">
          {index + 1} / {pictures.length}
        </span>
        <IconButton
          className="down"
          name="forward"
          label={p(LINE_READER_LABELS.next)}
          disabled={index === last}
          onClick={() => turn(1)}
        />
        <IconButton name="close" label={t('close')} onClick={onClose} />
      </div>
      <section
        ref={viewport}
        className="pictures"
        // biome-ignore lint/a11y/noNoninteractiveTabindex: a region that scrolls can be focused
        tabIndex={0}
        aria-label={p(LINE_READER_LABELS.openSeries)}
        data-autofocus
        data-vx-control
        onScroll={follow}
        onKeyDown={answerKey}
        onTouchStart={stay}
        onTouchMove={stay}
        onTouchEnd={stay}
        onPointerDown={stay}
        onWheel={stay}
      >
        {pictures.map((material) => (
          <PublishedMaterialFigure key={material.id} material={material} layerKey="" />
        ))}
      </section>
    </div>,
    screenHost(),
  );
}
