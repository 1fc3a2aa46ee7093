/*
 * Lists the publications of a line in the order they are given, each with its date, its summary
 * and a button for each of its blocks. It holds no state: a press goes to `onRead`, and the caller
 * decides what reading means.
 */
import { momentFormat } from '../../../base/moment-format';
import { blockLabel, type ResolvedMaterial } from '../../../model/lines/line-reference';
import { useLocale } from '../../../shell/language/locale';
import { Fold } from '../../../ui/pieces/fold';
import { LINE_READER_LABELS } from '../reader-texts';
import type { TimelinePublication } from './reading-progress';

interface LineTimelineProps {
  /**
   * The order matters for entries without a summary. Index 0 gets the text for a first publication
   * and every later index the text for an update.
   */
  timeline: readonly TimelinePublication[];
  materials: readonly ResolvedMaterial[];
  /**
   * Receives the entry along with the block, so the caller knows from which publication the reader
   * jumped.
   */
  onRead(entry: TimelinePublication, blockId: string): void;
}

/** When the line was published and extended, with links to the blocks. */
export function LineTimeline({ timeline, materials, onRead }: LineTimelineProps) {
  const { t, p, locale } = useLocale();
  return (
    <Fold className="line-timeline" title={t('timeline')}>
      <ol>
        {timeline.map((entry, index) => (
          <li key={entry.id}>
            <time className="k-small" dateTime={entry.publishedAt}>
              {momentFormat(locale).format(new Date(entry.publishedAt))}
            </time>
            <p dir="auto">
              {entry.summary ||
                p(index === 0 ? LINE_READER_LABELS.firstPublication : LINE_READER_LABELS.updatedPublication)}
            </p>
            {entry.blocks.map((block) => (
              <button key={block.id} type="button" className="k-chip" onClick={() => onRead(entry, block.id)}>
                <bdi>{blockLabel(block, materials) ?? p(LINE_READER_LABELS.block)}</bdi>
              </button>
            ))}
          </li>
        ))}
      </ol>
    </Fold>
  );
}
