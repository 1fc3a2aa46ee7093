import { memo } from 'react';
import type { LocalizedText } from '../../base/languages';
import type { StandardOrderKey } from '../../content/categories/standard-order-keys';
import { STANDARD_ORDER_LABELS, type StandardOrderLabel } from '../../content/texts/standard-order-labels';
import { STUDIO_LABELS } from '../../content/texts/studio-labels';
import type { BoardDocument } from '../../model/board/types';
import { projectMemberEntries } from '../../model/categories/project-orders';
import { resolveElementCover } from '../../model/collection/element-cover';
import type { ElementEntry } from '../../model/edit/element-index';
import { shownName } from '../../model/edit/naming';
import { toggleDone } from '../../model/element/done';
import { awaitsTick, type DatedEntry } from '../../model/element/due';
import { isArchived, isPaid, isStarred, setPaid } from '../../model/element/marks';
import { canBePaid, priceOf } from '../../model/element/price';
import { setStandardRecord } from '../../model/element/standard-record';
import { ownNotes, textBelowName } from '../../model/element/text/element-text';
import { pictureFile } from '../../model/files/board-asset';
import type { ElementRef } from '../../model/records/element-ref';
import type { StandardRecord } from '../../model/records/standard-record';
import { standardCategoryOf } from '../../model/standard-orders/standard-category';
import { useLocale } from '../../shell/language/locale';
import { MotifIcon } from '../../ui/icons/motif-icon';
import { CheckButton } from '../../ui/pieces/check-button';
import { pageOfSite } from '../../ui/records/element-notes';
import { entryFigure, entryMeta, InlineParts } from '../../ui/records/entry-meta';
import { RecordSteps } from '../../ui/records/record-details';
import { recordWays } from '../../ui/records/record-ways';
import { breakableName } from '../../ui/tiles/breakable-name';
import { TileArt } from '../../ui/tiles/tile-art';
import { EntryMenu } from './entry-menu';
import { StandardProjectPanel } from './project-panel';
import { WayButton } from './way-button';

export interface EntryActions {
  /** Returns whether the project took the change of the element with this title. `done` says what has happened. */
  onChange(operation: (root: BoardDocument) => BoardDocument, title: string, done?: LocalizedText): boolean;
  /** The same for a box. Without `done`, nothing is said: one sees the tick. */
  onTick(operation: (root: BoardDocument) => BoardDocument, title: string, done?: LocalizedText): boolean;
  onOpen(ref: ElementRef): void;
  onEdit(entry: DatedEntry): void;
}

interface EntryCardProps extends EntryActions {
  entry: DatedEntry;
  category: StandardOrderKey;
  /** Only for projects and collections, which show what lies in them. */
  root: BoardDocument | undefined;
  today: string;
  /** The day under whose heading it stands. */
  heading?: string;
  /** Whether it should have been ticked off by now. */
  isLate: boolean;
}

const LONGEST_SUMMARY = 240;

const SAVED = STANDARD_ORDER_LABELS.saved;

/** Orders in which things of many kinds are, so that each shows what it is. */
const MIXED: readonly StandardOrderKey[] = ['inbox', 'files', 'media'];

/** Whether an element shows the things that belong to it. */
export const isProject = (category: StandardOrderKey, entry: ElementEntry): boolean =>
  ['projects', 'collections'].includes(standardCategoryOf(category, entry));

/** One element of a standard order. */
export const EntryCard = memo(function EntryCard(props: EntryCardProps) {
  const { entry, category, root, today, heading, isLate, onChange, onTick, onOpen, onEdit } = props;
  const { p, locale } = useLocale();
  const { node, board, ref, key, standard: record } = entry;
  const label = (name: StandardOrderLabel) => p(STANDARD_ORDER_LABELS[name]);
  const shown = standardCategoryOf(category, entry);
  // A reminder has no other list in which it can be reopened.
  const hasBox = shown === 'tasks' || (shown === 'calendar' && awaitsTick(entry));
  const title = shownName(node, board, locale);
  const isDone = node.status === 'done';
  const { message, place } = record;
  const price = priceOf(entry);
  const change = (operation: (newest: BoardDocument) => BoardDocument, done?: LocalizedText) =>
    onChange(operation, title, done);
  const set = (patch: Partial<StandardRecord>, done?: LocalizedText) =>
    onTick((newest) => setStandardRecord(newest, ref, patch), title, done);
  const [figure, ...notes] = entryFigure(node, record, { today, heading }, locale);
  // The text of a bill begins with its sum, which stands beside it.
  const text = textBelowName(node, locale);
  const summary = price && text.startsWith(`${figure} · `) ? text.slice(`${figure} · `.length) : text;
  const words = [pageOfSite({ title, url: node.url }), ownNotes(node), summary].map((part) =>
    part.slice(0, LONGEST_SUMMARY),
  );
  const facts = [...entryMeta(node, record, { today, heading }, locale), ...words].filter(Boolean);
  const ways = recordWays(record);
  const picture = resolveElementCover(entry) ?? pictureFile(node, board);
  const members = root && hasBoard(entry) ? projectMemberEntries(root, ref) : undefined;
  return (
    <article
      className="entry"
      data-standard-ref={key}
      data-done={isDone}
      data-archived={isArchived(entry)}
      data-late={isLate || undefined}
    >
      <div className="row">
        {hasBox && (
          <CheckButton
            label={`${label(isDone ? 'reopen' : 'complete')} · ${title}`}
            checked={isDone}
            onChange={() => onTick((newest) => toggleDone(newest, ref), title, isDone ? SAVED : STUDIO_LABELS.done)}
          />
        )}
        {canBePaid(price) && (
          <CheckButton
            label={`${label('markPaid')} · ${title}`}
            checked={isPaid(entry)}
            onChange={(paid) => onTick((newest) => setPaid(newest, ref, paid), title, SAVED)}
          />
        )}
        {shown === 'places' && (
          <CheckButton
            label={`${label(place?.visited ? 'visited' : 'unvisited')} · ${title}`}
            checked={!!place?.visited}
            onChange={(visited) => set({ place: { ...place, visited } }, SAVED)}
          />
        )}
        {shown === 'messages' && (
          <CheckButton
            label={`${label(message?.read ? 'read' : 'markRead')} · ${title}`}
            checked={!!message?.read}
            onChange={(read) => set({ message: { ...message, read } }, SAVED)}
          />
        )}
        {price?.kind === 'budget' && <MotifIcon name="finance" />}
        {category === 'calendar' && !hasBox && <MotifIcon name="calendar" />}
        {(picture || (MIXED.includes(category) && !hasBox)) && (
          <TileArt plane="order" name={node.kind === 'file' ? 'document' : node.kind} source={picture} lazy />
        )}
        <button type="button" className="what" onClick={() => onOpen(ref)}>
          <span className="words">
            <b>
              <bdi>{breakableName(title)}</bdi>
              {isStarred(entry) && <MotifIcon name="priority" />}
            </b>
            <InlineParts parts={isLate ? [<em key="late">{label('overdue')}</em>, ...facts] : facts} />
          </span>
          {figure && (
            <span className="figure">
              {figure} <small>{notes.join(' ')}</small>
            </span>
          )}
        </button>
        {ways[0] && <WayButton way={ways[0]} title={title} />}
        <EntryMenu {...{ entry, title, ways, onEdit }} onChange={change} />
      </div>
      {root && <RecordSteps {...{ record, members, set }} />}
      {root && members && (
        <StandardProjectPanel project={ref} {...{ root, members, onOpen, onTick }} onChange={change} />
      )}
    </article>
  );
});

const hasBoard = ({ node, board }: ElementEntry): boolean => !!board.maps?.some(({ id }) => id === node.submapId);
