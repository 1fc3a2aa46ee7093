import { type KeyboardEvent, type PointerEvent, useEffect, useRef } from 'react';
import { isIsoDate, timeOf } from '../../base/dates';
import { dateLanguage, directionOf } from '../../base/languages';
import { nameFor } from '../../model/board/files/named-files';
import { shownTitle } from '../../model/board/shown-title';
import { findAtlasVolume } from '../../model/catalogue/library';
import { elementMediaKind, itemImage, referenceLineKind } from '../../model/collection/element-art';
import { PdfViewer, SaveFileButton } from '../../readers';
import { resolveAssetUrl } from '../../shell/files/assets';
import { useLocale } from '../../shell/language/locale';
import { checkExternalUrl } from '../../shell/native/device';
import { MediaPlayer } from '../../ui/cards/media-player';
import { saveBoardFile } from '../../ui/files/save-board-file';
import { pagesByKey, pagesBySwipe } from '../../ui/gestures/swipe-way';
import { IconButton } from '../../ui/icons/icon';
import { SafeLink } from '../../ui/links/safe-link';
import { useStoredScroll } from '../../ui/motion/use-stored-scroll';
import { closeConfirmation } from '../../ui/notices/confirm-stored';
import { elementMarks } from '../../ui/schedule-source';
import { ElementImage } from '../../ui/tiles/element-image';
import { TileArt } from '../../ui/tiles/tile-art';
import type { PersonalReaderProps } from '../screen-props';
import { ChildGroups } from './child-groups';
import { ItemText } from './item-text';
import { PERSONAL_READER_LABELS } from './personal-reader-labels';
import './reader.css';
import { shelfStorageKey } from './shelf-position';
import { WorkShelf } from './work-shelf';

/** Controls that handle swipes and arrow keys themselves. */
const OWN_GESTURES = 'button, a, video, audio, input, [data-vx-pdf], .pes-children';
const OWN_KEYS = 'video, audio, input, [data-vx-pdf]';

const LEAST_SWIPE = 40;

/** Shows one element by itself; a swipe leads to its neighbours. */
export function PersonalReader(props: PersonalReaderProps) {
  const { item, contents, peers, hold, onBack, onChild, onPeer, privateOrder = false, groupKey } = props;
  const { locale, p } = useLocale();
  const start = useRef<{ x: number; y: number }>(undefined);
  const reader = useRef<HTMLElement>(null);
  const content = useRef<HTMLDivElement>(null);
  const isOrder = privateOrder && elementMediaKind(item) === 'collection';
  const isGroup = isOrder && groupKey !== undefined;
  useStoredScroll(content, isGroup ? `${shelfStorageKey(item.ref)}:scroll:${groupKey}` : undefined);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the next element may lack the control that had the focus
  useEffect(() => {
    const focused = document.activeElement;
    if (!reader.current!.contains(focused) || focused?.matches(':disabled')) {
      reader.current!.focus({ preventScroll: true });
    }
  }, [item.key, groupKey]);
  useEffect(closeConfirmation, []);
  const position = peers.findIndex(({ key }) => key === item.key);
  const stepTo = (offset: number) => {
    const peer = position < 0 ? undefined : peers[position + offset];
    if (peer) onPeer(peer);
  };
  const isRightToLeft = directionOf(locale) === 'rtl';

  const swipe = {
    onPointerDown({ isPrimary, button, target, clientX, clientY }: PointerEvent) {
      const isPlain = isPrimary && button === 0 && !(target as Element).closest(OWN_GESTURES);
      start.current = isPlain ? { x: clientX, y: clientY } : undefined;
    },
    onPointerUp({ clientX, clientY }: PointerEvent) {
      if (!start.current) return;
      const way = { x: clientX - start.current.x, y: clientY - start.current.y };
      start.current = undefined;
      const step = pagesBySwipe(way, LEAST_SWIPE, isRightToLeft);
      if (step !== 0) stepTo(step);
    },
    onPointerCancel() {
      start.current = undefined;
    },
  };
  const goByKey = (event: KeyboardEvent) => {
    const step = pagesByKey(event.key, isRightToLeft);
    if (step === 0 || (event.target as Element).closest(OWN_KEYS)) return;
    event.preventDefault();
    stepTo(step);
  };

  return (
    <article
      ref={reader}
      tabIndex={-1}
      className="pes-reader k-sideways"
      aria-label={shownTitle(item.title, locale)}
      data-personal-reader={item.key}
      data-personal-underorder={isOrder ? item.key : undefined}
      data-work-order-group={groupKey}
      data-reader-kind={elementMediaKind(item)}
      data-kfw-no-gesture
      onKeyDown={goByKey}
      {...swipe}
    >
      <header>
        <IconButton name="return" label={p(PERSONAL_READER_LABELS.back)} onClick={onBack} />
        {isOrder && (
          <TileArt
            plane="elements"
            className="pes-art"
            name={item.isCategory ? 'folder' : item.kind}
            source={itemImage(item)}
            data-reference-face={item.sourceId && referenceLineKind(item.sourceId)}
            {...hold}
          />
        )}
        <h2 className="k-h4" dir="auto" {...elementMarks(item.ref)} {...hold}>
          {shownTitle(item.title, locale)}
        </h2>
        {!isOrder && peers.length > 1 && (
          <nav aria-label={item.title}>
            <IconButton
              name="return"
              label={p(PERSONAL_READER_LABELS.previous)}
              disabled={position <= 0}
              onClick={() => stepTo(-1)}
            />
            <IconButton
              name="forward"
              label={p(PERSONAL_READER_LABELS.next)}
              disabled={position < 0 || position === peers.length - 1}
              onClick={() => stepTo(1)}
            />
          </nav>
        )}
      </header>
      <div key={`${item.key}:${groupKey}`} ref={content} className="pes-reader-content k-sideways">
        {isOrder ? (
          <>
            {groupKey === undefined && (
              <ChildGroups
                items={contents.filter((child) => elementMediaKind(child) === 'collection')}
                onOpen={onChild}
              />
            )}
            <WorkShelf work={item} items={contents} onOpen={onChild} groupKey={groupKey} variant="order" />
          </>
        ) : (
          <>
            <ReaderContent {...props} />
            {elementMediaKind(item) === 'collection' && <ChildGroups items={contents} onOpen={onChild} />}
          </>
        )}
      </div>
    </article>
  );
}

function ReaderContent({ item, facts, hasDate, hold }: PersonalReaderProps) {
  const { locale } = useLocale();
  const { ref, media, title, cover, sourceId = '' } = item;
  const kind = elementMediaKind(item);
  const source = media?.src ?? findAtlasVolume(sourceId)?.url ?? item.url;
  if (source && kind === 'pdf') {
    return (
      <>
        {media && (
          <div className="pes-about">
            {facts}
            <ItemText item={item} />
          </div>
        )}
        <PdfViewer src={media ? source : resolveAssetUrl(source)} title={title} simple horizontal />
      </>
    );
  }
  if (source && (kind === 'image' || kind === 'video' || kind === 'audio')) {
    return (
      <>
        {kind === 'image' && <ElementImage source={source} size="page" alt={title} {...elementMarks(ref)} {...hold} />}
        {kind === 'audio' && cover && <ElementImage source={cover} size="page" />}
        {kind !== 'image' && (
          <MediaPlayer kind={kind} source={source} label={title} poster={cover} locale={locale} controls />
        )}
        {facts}
        <ItemText item={item} />
        {media && <SaveFileButton asset={media} title={title} />}
      </>
    );
  }
  return <Article {...{ item, facts, hasDate, hold }} />;
}

function Article({ item, facts, hasDate, hold }: Pick<PersonalReaderProps, 'item' | 'facts' | 'hasDate' | 'hold'>) {
  const { locale, p } = useLocale();
  const day = new Intl.DateTimeFormat(dateLanguage(locale), { dateStyle: 'long' });
  const moment = new Intl.DateTimeFormat(dateLanguage(locale), { dateStyle: 'long', timeStyle: 'short' });
  const { cover, times, location, url, media, kind, title } = item;
  const isCollection = elementMediaKind(item) === 'collection';
  const address = url && checkExternalUrl(url);
  return (
    <>
      {cover && <TileArt plane="elements" name={kind} source={cover} {...hold} />}
      {facts}
      <ItemText item={item} />
      {!isCollection &&
        !hasDate &&
        times.map(({ value }) => (
          <time key={value} className="k-small" dateTime={value}>
            {Number.isNaN(timeOf(value)) ? value : (isIsoDate(value) ? day : moment).format(timeOf(value))}
          </time>
        ))}
      {!isCollection && location && (
        <p className="k-small" dir="auto">
          {location}
        </p>
      )}
      {address && (
        <SafeLink className="k-button quiet" href={address} title={p(PERSONAL_READER_LABELS.open)}>
          {new URL(address).host} <span data-turn>↗</span>
        </SafeLink>
      )}
      {!address && !isCollection && media && (
        <button
          type="button"
          className="k-button quiet"
          onClick={() => void saveBoardFile({ src: media.src, name: nameFor(title, media.name) })}
        >
          {p(PERSONAL_READER_LABELS.open)}
        </button>
      )}
    </>
  );
}
