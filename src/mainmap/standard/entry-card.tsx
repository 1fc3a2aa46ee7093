import { type CSSProperties, memo } from 'react';
import type { StandardOrderKey } from '../../content/categories/standard-order-keys';
import type { BoardDocument, BoardNode } from '../../model/board/types';
import { projectMemberEntries } from '../../model/categories/project-orders';
import type { ElementEntry } from '../../model/edit/element-index';
import { toggleDone } from '../../model/element/done';
import { isArchived, isStarred, setArchived, setFavorite } from '../../model/element/marks';
import { setStandardRecord } from '../../model/element/standard-record';
import { assetUrl } from '../../model/files/board-asset';
import type { ElementRef } from '../../model/records/element-ref';
import type { StandardRecord } from '../../model/records/standard-record';
import { structuredBodySummary } from '../../model/tool-records/structured-body';
import { useLocale } from '../../shell/language/locale';
import { Icon } from '../../ui/icons/icon';
import { MotifIcon } from '../../ui/icons/motif-icon';
import { CheckButton } from '../../ui/pieces/check-button';
import { Chip } from '../../ui/pieces/chip';
import { SafeLink } from '../../ui/safe-link';
import { ElementImage } from '../../ui/tiles/element-image';
import { entryMeta } from './entry-meta';
import { StandardProjectPanel } from './project-panel';
import { standardCategoryOf } from './record-form';
import { STANDARD_ORDER_LABELS, type StandardOrderLabel } from './standard-order-labels';

export interface EntryActions {
  /** Returns whether the project took the change. */
  onChange(operation: (root: BoardDocument) => BoardDocument): boolean;
  onOpen(ref: ElementRef): void;
  onEdit(entry: ElementEntry): void;
}

interface EntryCardProps extends EntryActions {
  entry: ElementEntry;
  record: StandardRecord;
  category: StandardOrderKey;
  /** Only for projects and collections, which show what lies in them. */
  root: BoardDocument | undefined;
}

const LONGEST_SUMMARY = 240;

/** Whether an element shows the things that belong to it. */
export const isProject = (category: StandardOrderKey, node: BoardNode, record: StandardRecord): boolean =>
  ['projects', 'collections'].includes(standardCategoryOf(category, node, record));

/** One element of a standard order. */
export const EntryCard = memo(function EntryCard(props: EntryCardProps) {
  const { entry, record, category, root, onChange, onOpen, onEdit } = props;
  const { p, locale } = useLocale();
  const { node, board, ref, key } = entry;
  const label = (name: StandardOrderLabel) => p(STANDARD_ORDER_LABELS[name]);
  const shown = standardCategoryOf(category, node, record);
  const title = node.text || label('new');
  const isDone = node.status === 'done';
  const { finance } = record;
  const [favorite, archived] = [isStarred(entry), isArchived(entry)];
  const set = (patch: Partial<StandardRecord>) => onChange((newest) => setStandardRecord(newest, ref, patch));
  const summary = structuredBodySummary(node, locale).slice(0, LONGEST_SUMMARY);
  const picture = node.kind === 'image' ? assetUrl(node.assetId, board) : '';
  const members = root && hasBoard(entry) ? projectMemberEntries(root, ref) : undefined;
  return (
    <article className="entry" data-standard-ref={key} data-done={isDone} data-archived={archived}>
      <div className="row">
        {shown === 'tasks' && (
          <CheckButton
            label={`${label(isDone ? 'reopen' : 'complete')} · ${title}`}
            checked={isDone}
            disabled={node.locked}
            onChange={() => onChange((newest) => toggleDone(newest, ref))}
          />
        )}
        {finance && finance.budget === undefined && (
          <CheckButton
            label={`${label(finance.paid ? 'paid' : 'unpaid')} · ${title}`}
            checked={!!finance.paid}
            onChange={(paid) => set({ finance: { ...finance, paid } })}
          />
        )}
        {finance?.budget !== undefined && <MotifIcon name="finance" />}
        {picture && (
          <span className="k-art">
            <ElementImage source={picture} />
          </span>
        )}
        <button type="button" className="what" onClick={() => onOpen(ref)}>
          <b>
            <bdi>{title}</bdi>
          </b>
          {summary && (
            <span className="k-small summary">
              <bdi>{summary}</bdi>
            </span>
          )}
          <Meta parts={entryMeta(node, record, locale, label)} />
        </button>
        <span className="acts">
          <button
            type="button"
            className="k-tool"
            aria-label={`${label('edit')} · ${title}`}
            disabled={node.locked}
            onClick={() => onEdit(entry)}
          >
            <MotifIcon name="design" />
          </button>
          <button
            type="button"
            className="k-tool"
            aria-label={`${label(favorite ? 'favoriteRemove' : 'favoriteAdd')} · ${title}`}
            aria-pressed={favorite}
            onClick={() => onChange((newest) => setFavorite(newest, ref, !favorite))}
          >
            <MotifIcon name="priority" />
          </button>
          <button
            type="button"
            className="k-tool"
            aria-label={`${label(archived ? 'restore' : 'archive')} · ${title}`}
            onClick={() => onChange((newest) => setArchived(newest, ref, !archived))}
          >
            {archived ? <Icon name="undo" /> : <MotifIcon name="folder" />}
          </button>
        </span>
      </div>
      <Details isProject={root !== undefined} {...{ shown, record, members, set, label }} />
      {root && members && <StandardProjectPanel project={ref} {...{ root, members, onChange, onOpen }} />}
    </article>
  );
});

const hasBoard = ({ node, board }: ElementEntry): boolean => !!board.maps?.some(({ id }) => id === node.submapId);

function Meta({ parts }: { parts: readonly string[] }) {
  if (parts.length === 0) return null;
  return (
    <span className="k-small">
      {parts.map((part, index) => (
        <span key={index}>
          {index > 0 && ' · '}
          <bdi>{part}</bdi>
        </span>
      ))}
    </span>
  );
}

interface DetailsProps {
  /** The order whose fields it shows. */
  shown: StandardOrderKey;
  record: StandardRecord;
  isProject: boolean;
  /** What belongs to a project. */
  members: readonly ElementEntry[] | undefined;
  set: (patch: Partial<StandardRecord>) => boolean;
  label: (name: StandardOrderLabel) => string;
}

/** What the element's record adds: goals and steps, ways to reach somebody, a place on the map. */
function Details({ shown, record, isProject, members = [], set, label }: DetailsProps) {
  const { goal, milestones = [], contact, message, place } = record;
  const tasks = members.filter(({ node }) => node.kind === 'task');
  const total = milestones.length + tasks.length;
  const done =
    milestones.filter((step) => step.done).length + tasks.filter(({ node }) => node.status === 'done').length;
  const map = place && mapAddress(place);
  const phone = contact?.phone?.replace(/[^+\d]/g, '');
  const isPlace = place || shown === 'places';
  const isMessage = message || shown === 'messages';
  const hasLinks = contact?.email || phone || isPlace || isMessage;
  return (
    <>
      {isProject && goal && (
        <p className="goal">
          <bdi>{goal}</bdi>
        </p>
      )}
      {isProject && total > 0 && (
        <div className="progress">
          <span>
            {label('progress')} · <bdi>{`${done}/${total}`}</bdi>
          </span>
          <span className="k-progress" aria-hidden="true">
            <i style={{ '--done': done / total } as CSSProperties} />
          </span>
        </div>
      )}
      {isProject && milestones.length > 0 && (
        <ul className="steps">
          {milestones.map((step) => (
            <li key={step.id}>
              <CheckButton
                label={step.title}
                checked={step.done}
                onChange={(isDone) =>
                  set({ milestones: milestones.map((other) => (other === step ? { ...step, done: isDone } : other)) })
                }
              />
              <bdi>{step.title}</bdi>
            </li>
          ))}
        </ul>
      )}
      {hasLinks && (
        <div className="links">
          {contact?.email && (
            <a className="k-chip" href={`mailto:${encodeURIComponent(contact.email)}`}>
              {label('email')} <bdi dir="ltr">{contact.email}</bdi>
            </a>
          )}
          {phone && (
            <a className="k-chip" href={`tel:${phone}`}>
              {label('phone')} <bdi dir="ltr">{contact!.phone}</bdi>
            </a>
          )}
          {map && (
            <SafeLink className="k-chip" href={map}>
              {label('map')}
            </SafeLink>
          )}
          {isPlace && (
            <Chip
              aria-pressed={!!place?.visited}
              onClick={() => set({ place: { ...place, visited: !place?.visited } })}
            >
              {label(place?.visited ? 'visited' : 'unvisited')}
            </Chip>
          )}
          {isMessage && (
            <Chip aria-pressed={!!message?.read} onClick={() => set({ message: { ...message, read: !message?.read } })}>
              {label(message?.read ? 'read' : 'markRead')}
            </Chip>
          )}
        </div>
      )}
    </>
  );
}

const MAPS = 'https://www.openstreetmap.org';

/** Where a place shows on a public map. */
function mapAddress({ address, latitude, longitude }: NonNullable<StandardRecord['place']>): string | undefined {
  if (latitude !== undefined && longitude !== undefined) {
    return `${MAPS}/?mlat=${latitude}&mlon=${longitude}#map=16/${latitude}/${longitude}`;
  }
  return address ? `${MAPS}/search?query=${encodeURIComponent(address)}` : undefined;
}
