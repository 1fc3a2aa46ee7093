/*
 * Shows the entries behind a shared label as a dialog with a close button and a list. The caller
 * owns the open state: the panel only reports a close or the ref of the pressed row, and hides
 * nothing itself. Rows keep the order of the entries passed in.
 */
import type { RefObject } from 'react';
import { timeFormats } from '../../../base/time-formats';
import { STUDIO_LABELS } from '../../../content/texts/studio-labels';
import type { ElementRef } from '../../../model/records/element-ref';
import type { TimelineEntry } from '../../../model/time/dated-entries';
import { useLocale } from '../../../shell/language/locale';
import { elementMarks } from '../../../ui/element-marks';
import { IconButton } from '../../../ui/icons/icon';
import { LongList } from '../../../ui/pieces/long-list';
import { Row } from '../../../ui/pieces/row';
import { TileArt } from '../../../ui/tiles/tile-art';
import { TIMELINE_LABELS } from './timeline-texts';

interface GroupPanelProps {
  /**
   * Attached to the section, which gives the caller the panel's element.
   */
  surface: RefObject<HTMLElement | null>;
  entries: readonly TimelineEntry[];
  onOpen(ref: ElementRef): void;
  onClose(): void;
}

/** The entries of a shared label. */
export function GroupPanel({ surface, entries, onOpen, onClose }: GroupPanelProps) {
  const { locale, p, t } = useLocale();
  // Each row picks one of the two: an all-day entry gets the day format, any other the moment
  // format. A finished entry has the word for done and a dot in front.
  const { day, moment } = timeFormats(locale);
  return (
    <section ref={surface} className="k-sheet group" role="dialog" aria-label={p(TIMELINE_LABELS.grouped)}>
      <header>
        <h3 className="k-h4">{p(TIMELINE_LABELS.grouped)}</h3>
        <IconButton name="close" label={t('close')} onClick={onClose} data-autofocus />
      </header>
      <div className="body">
        <LongList className="k-list full" items={entries}>
          {({ key, ref, title, at, allDay, motif, cover, done }) => (
            <Row
              key={key}
              title={title}
              note={`${done ? `${p(STUDIO_LABELS.done)} · ` : ''}${(allDay ? day : moment).format(at)}`}
              start={<TileArt plane="order" name={motif} source={cover} lazy />}
              onClick={() => onOpen(ref)}
              {...elementMarks(ref)}
            />
          )}
        </LongList>
      </div>
    </section>
  );
}
