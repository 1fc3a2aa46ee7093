/*
 * Shows a packet as a whole: its heading, the shelf with a caption for the volume in sight, and
 * the ways to install, open or take things along. The chosen index comes from the packet reader
 * and returns to it through `onChosen`, while the choice between line and grid stays here. Shelf,
 * pager and caption share that index: the pager moves the shelf through its handle, and the
 * caption shows whichever volume is current. `compact` drops words and controls, and `openLine`
 * gives the heading its explanation and its own buttons.
 */
import { useRef, useState } from 'react';
import { clamp } from '../../base/clamp';
import { textForLocale } from '../../base/languages';
import { SERIES_VIDEOS, seriesVideoConceptId, seriesVideoPath } from '../../content/library/series-videos';
import type { AtlasVolume } from '../../content/library/volume';
import { libraryPacketId, SERIES_PACKET, volumeDescription } from '../../model/catalogue/library';
import { resolveAssetUrl } from '../../shell/files/assets';
import { useLocale } from '../../shell/language/locale';
import { Icon, IconButton } from '../../ui/icons/icon';
import { Choice } from '../../ui/pieces/choice';
import { SpokenStatus } from '../../ui/pieces/spoken-status';
import type { PacketReaderProps } from '../reader-props';
import { BackButton } from './back-button';
import { CoverShelf, type Shelf, type ShelfMode } from './cover-shelf';
import { PACKET_LABELS } from './packet-labels';
import type { PacketDocument } from './packet-pdf';
import { PacketResources } from './packet-resources';
import { PacketWebsite } from './packet-website';

/**
 * The props of the reader pass through; those added here are what the packet reader has worked out
 * or holds as state.
 */
interface PacketViewProps extends PacketReaderProps {
  compact: boolean;
  /**
   * In the order of the shelf. An index, here and in the shelf, refers to this list.
   */
  volumes: readonly AtlasVolume[];
  /** The index of the volume in sight. */
  chosen: number;
  /**
   * Reaches the shelf as `onCurrent`, so presses on a cover and moves along the shelf report here.
   */
  onChosen(index: number): void;
  /**
   * True while a line or a PDF lies above. The view is hidden and not removed, so the chosen mode
   * survives.
   */
  isHidden: boolean;
  onLine(volume: AtlasVolume): void;
  /**
   * Wider than a volume, because the resources open PDFs that are not on the shelf.
   */
  onPdf(document: PacketDocument): void;
}

export function PacketView(props: PacketViewProps) {
  const { packet, volumes, compact, chosen, isHidden, busy, onLine, onPdf } = props;
  // `installLabel` has no default on purpose of the code below: its absence selects another icon
  // and the packet's own label.
  const { openLine, onInstall, onBack, onOpenClip, installLabel, backLabel = 'Zov' } = props;
  const { locale, p } = useLocale();
  // The switch for this is left out when compact, so a reader that is compact from the start stays
  // with the line.
  const [mode, setMode] = useState<ShelfMode>('line');
  // The pager goes through this handle and does not set the index itself, so that the shelf
  // scrolls along.
  const shelf = useRef<Shelf>(null);
  // The list can get shorter than the index, as it depends on language and snapshot: index 6 of 4
  // volumes becomes 3.
  const current = clamp(chosen, 0, volumes.length - 1);
  // Undefined for an empty packet, which then has no caption and no pager.
  const volume = volumes[current];

  // One set of props for each place where the button can stand; undefined without `onInstall`,
  // which removes it from all of them. Compact, it stands once: in the heading with `openLine`, in
  // the footer without. In the full view it stands in the bar, and with `openLine` in the heading
  // as well.
  const install = onInstall && {
    name: installLabel ? ('order' as const) : ('plus' as const),
    label: installLabel ?? p(PACKET_LABELS.packet),
    disabled: busy,
    onClick: onInstall,
  };
  // `data-packet` goes while the view is hidden, because a visible reading line carries the same
  // mark. A cover opens the line when compact and the PDF otherwise; the full view has a button
  // for each. Clips appear for the one packet that is the series, if the caller can open them.
  return (
    <section
      className="packet"
      aria-label={packet.title}
      hidden={isHidden}
      data-packet={isHidden ? undefined : packet.id}
      data-compact={compact || undefined}
      data-kfw-no-gesture
    >
      {onBack && <BackButton label={compact ? undefined : backLabel} onClick={onBack} />}
      <Heading packet={packet} openLine={openLine}>
        {openLine && (
          <IconButton
            name="book"
            label={p(PACKET_LABELS.bookLine)}
            onClick={({ currentTarget }) => openLine(currentTarget)}
          />
        )}
        {openLine && install && <IconButton {...install} />}
      </Heading>
      {!openLine && (compact || props.includeHomepage) && <PacketWebsite packet={packet} compact={compact} />}

      <CoverShelf
        ref={shelf}
        {...{ volumes, mode, current, onLine }}
        onCurrent={props.onChosen}
        onOpen={compact ? onLine : onPdf}
      />
      {mode === 'line' && volume && (
        <div className="caption" data-reading-caption={volume.key}>
          <div className="pager">
            <IconButton
              name="return"
              label={compact ? 'Previous element' : p(PACKET_LABELS.previous)}
              disabled={current === 0}
              onClick={() => shelf.current!.show(current - 1)}
            />
            {!compact && (
              <span className="k-small k-num">
                <bdi>
                  {current + 1} / {volumes.length}
                </bdi>
              </span>
            )}
            <IconButton
              name="forward"
              label={compact ? 'Next element' : p(PACKET_LABELS.next)}
              disabled={current === volumes.length - 1}
              onClick={() => shelf.current!.show(current + 1)}
            />
          </div>
          <div>
            <SpokenStatus>{volume.title}</SpokenStatus>
            <h2 className="k-h4" dir="auto">
              {volume.title}
            </h2>
            <p className="k-read" dir="auto">
              {volumeDescription(volume, locale)}
            </p>
          </div>
          {!compact && (
            <div className="ways">
              <button type="button" className="k-button main" onClick={() => onPdf(volume)}>
                {p(PACKET_LABELS.open)}
              </button>
              <button type="button" className="k-button quiet" onClick={() => onLine(volume)}>
                <i className="up">
                  <Icon name="return" size={18} />
                </i>
                {p(PACKET_LABELS.bookLine)}
              </button>
            </div>
          )}
        </div>
      )}
      {onOpenClip && packet.id === SERIES_PACKET && <Clips onOpen={onOpenClip} />}
      {compact && !openLine && install && (
        <footer>
          <IconButton {...install} />
        </footer>
      )}
      {!compact && (
        <div className="bar">
          {install && (
            <button type="button" className="k-button quiet" disabled={busy} onClick={install.onClick}>
              {!installLabel && <Icon name="plus" size={18} />}
              {install.label}
            </button>
          )}
          <Choice
            label={packet.title}
            options={[
              { value: 'grid', label: p(PACKET_LABELS.grid) },
              { value: 'line', label: p(PACKET_LABELS.line) },
            ]}
            value={mode}
            onChange={setMode}
          />
        </div>
      )}
      {onInstall && props.showProjectExtras !== false && (
        <PacketResources {...{ packet, volumes, onPdf }} hasPurpose={!openLine} />
      )}
    </section>
  );
}

interface HeadingProps extends Pick<PacketReaderProps, 'packet' | 'openLine'> {
  /**
   * The buttons that stand between the title and the explanation.
   */
  children: React.ReactNode;
}

/** Names the packet. Where a reference line can open, it explains the packet, and the line unfolds out of the cover. */
function Heading({ packet, openLine, children }: HeadingProps) {
  const { locale, p } = useLocale();
  // The same picture goes into a button or a plain span, depending on `openLine`. Its alt text is
  // empty because the title beside it, or the button's label, already names the packet.
  const cover = (
    <img
      src={resolveAssetUrl(packet.cover)}
      alt=""
      draggable={false}
      data-schedule-atlas-id={libraryPacketId(packet)}
    />
  );
  // Without `openLine` the mark is undefined, and React leaves the attribute out. The button
  // passes itself on, so the caller knows which element the line starts from.
  return (
    <header data-atlas-work={openLine && packet.id}>
      {openLine ? (
        <button
          type="button"
          className="cover"
          aria-label={`${packet.title} · ${p(PACKET_LABELS.bookLine)}`}
          onClick={({ currentTarget }) => openLine(currentTarget)}
        >
          {cover}
        </button>
      ) : (
        <span className="cover">{cover}</span>
      )}
      <h1 className="k-h">{packet.title}</h1>
      {children}
      {openLine && <p className="k-small">{textForLocale(packet.purpose, locale)}</p>}
    </header>
  );
}

/**
 * The films of the series as a row of pictures. They carry no visible text, so each button takes
 * its name from the title. The id that marks a button is also the one handed to `onOpen`.
 */
function Clips({ onOpen }: { onOpen(conceptId: string): void }) {
  const { p } = useLocale();
  return (
    <fieldset className="clips" aria-label="Videos">
      {SERIES_VIDEOS.map(({ id, title }) => (
        <button
          key={id}
          type="button"
          aria-label={p(title)}
          title={p(title)}
          data-schedule-atlas-id={seriesVideoConceptId(id)}
          onClick={() => onOpen(seriesVideoConceptId(id))}
        >
          <img src={resolveAssetUrl(seriesVideoPath(id, 'webp'))} alt="" draggable={false} loading="lazy" />
          <Icon name="play" />
        </button>
      ))}
    </fieldset>
  );
}
