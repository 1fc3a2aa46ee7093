import { useEffect, useRef } from 'react';
import { momentOrStart, timeOf } from '../../base/dates';
import { dateLanguage, type Locale } from '../../base/languages';
import { MAP_LABELS } from '../../content/texts/map-labels';
import type { BoardDocument } from '../../model/board/types';
import type { DatedEntry } from '../../model/element/due';
import { upcomingDatedEntries } from '../../model/map/tree-queries';
import { elementRefId } from '../../model/records/element-ref';
import { useLocale } from '../../shell/language/locale';
import { IconButton } from '../../ui/icons/icon';
import { useMinute } from '../../ui/use-minute';
import { nodeItem } from '../items/node-item';
import { openItemLine } from '../operations/places/open-line';
import { closeTimePanel } from '../operations/places/time-panel';
import { useMap, useMapState } from '../state/map-context';

/** What has a date and is still to come, below the time. */
export function TimePanel() {
  const isShown = useMapState(({ timeOpen, timePulled }) => timeOpen || timePulled);
  return isShown ? <OpenTimePanel /> : null;
}

function OpenTimePanel() {
  const map = useMap();
  const { p, locale } = useLocale();
  const root = useMapState((_state, { rootBoard }) => rootBoard);
  const board = useMapState((_state, host) => host.board);
  const isOpen = useMapState(({ timeOpen, timePulled }) => timeOpen && !timePulled);
  const panel = useRef<HTMLElement>(null);
  useEffect(() => {
    if (!isOpen) return undefined;
    const opener = document.activeElement as HTMLElement | null;
    panel.current!.querySelector('button')!.focus({ preventScroll: true });
    return () => opener?.focus({ preventScroll: true });
  }, [isOpen]);
  const now = useMinute();
  const entries = upcomingDatedEntries(root, now);
  const moment = new Intl.DateTimeFormat(dateLanguage(locale), { dateStyle: 'full', timeStyle: 'short' });
  return (
    <section
      ref={panel}
      className="vx-time-panel"
      aria-label={p(MAP_LABELS.upcoming)}
      data-vx-time-body
      data-open={isOpen}
    >
      <header data-vx-time-handle>
        <time>{moment.format(now)}</time>
        <IconButton name="close" label={p(MAP_LABELS.close)} data-vx-control onClick={() => closeTimePanel(map)} />
      </header>
      <div data-vx-control>
        <h2>{p(MAP_LABELS.upcoming)}</h2>
        {entries.length === 0 && <p>{p(MAP_LABELS.emptyPlans)}</p>}
        <ul className="k-list">
          {entries.map((entry) => (
            <li key={elementRefId({ boardId: entry.board.id, nodeId: entry.node.id })}>
              <UpcomingRow {...{ entry, board, locale }} />
            </li>
          ))}
        </ul>
      </div>
    </section>
  );
}

function UpcomingRow({ entry, board, locale }: { entry: DatedEntry; board: BoardDocument; locale: Locale }) {
  const map = useMap();
  const item = nodeItem(entry.node, entry.board, board.id);
  const hasClock = !!entry.node.moment;
  const form = new Intl.DateTimeFormat(dateLanguage(locale), {
    dateStyle: 'medium',
    ...(hasClock && { timeStyle: 'short' }),
  });
  return (
    <button type="button" className="k-row" onClick={() => openItemLine(map, item, true)}>
      <span>
        <b dir="auto">{item.title}</b>
        <small>{form.format(timeOf(momentOrStart(entry.node)))}</small>
      </span>
    </button>
  );
}
