import type { CSSProperties } from 'react';
import type { StandardOrderKey } from '../../content/categories/standard-order-keys';
import { STANDARD_ORDER_LABELS, type StandardOrderLabel } from '../../content/texts/standard-order-labels';
import type { ElementEntry } from '../../model/edit/element-index';
import { isDone } from '../../model/element/marks';
import { isTask } from '../../model/element/task';
import type { StandardRecord } from '../../model/records/standard-record';
import { useLocale } from '../../shell/language/locale';
import { Icon } from '../icons/icon';
import { SafeLink } from '../links/safe-link';
import { CheckButton } from '../pieces/check-button';
import { Chip } from '../pieces/chip';
import { contactWays } from './contact-ways';
import './records.css';

interface RecordDetailsProps {
  /** The order whose fields it shows. */
  shown: StandardOrderKey;
  record: StandardRecord;
  isProject: boolean;
  /** What belongs to a project. */
  members: readonly ElementEntry[] | undefined;
  set(patch: Partial<StandardRecord>): void;
}

/** What an element's record adds: goals and steps, ways to reach somebody, a place on the map. */
export function RecordDetails({ shown, record, isProject, members = [], set }: RecordDetailsProps) {
  const { p } = useLocale();
  const label = (name: StandardOrderLabel) => p(STANDARD_ORDER_LABELS[name]);
  const { goal, milestones = [], message, place } = record;
  const tasks = members.filter(isTask);
  const total = milestones.length + tasks.length;
  const done = milestones.filter((step) => step.done).length + tasks.filter(({ node }) => isDone(node)).length;
  const map = place && mapAddress(place);
  const ways = contactWays(record);
  const isPlace = place || shown === 'places';
  const isMessage = message || shown === 'messages';
  const hasLinks = ways.length > 0 || isPlace || isMessage;
  return (
    <>
      {isProject && goal && (
        <p className="record-goal">
          <bdi>{goal}</bdi>
        </p>
      )}
      {isProject && total > 0 && (
        <div className="record-progress">
          <span>
            {label('progress')} · <bdi>{`${done}/${total}`}</bdi>
          </span>
          <span className="k-progress" aria-hidden="true">
            <i style={{ '--done': done / total } as CSSProperties} />
          </span>
        </div>
      )}
      {isProject && milestones.length > 0 && (
        <ul className="record-steps">
          {milestones.map((step) => (
            <li key={step.id}>
              <CheckButton
                label={step.title}
                checked={step.done}
                onChange={(ticked) =>
                  set({ milestones: milestones.map((other) => (other === step ? { ...step, done: ticked } : other)) })
                }
              />
              <bdi>{step.title}</bdi>
            </li>
          ))}
        </ul>
      )}
      {hasLinks && (
        <div className="record-links">
          {ways.map(({ name, text, href }) => (
            <a key={name} className="k-chip" href={href}>
              {label(name)} <bdi dir="ltr">{text}</bdi>
            </a>
          ))}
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
              {place?.visited && <Icon name="tick" size={16} />}
              {label(place?.visited ? 'visited' : 'unvisited')}
            </Chip>
          )}
          {isMessage && (
            <Chip aria-pressed={!!message?.read} onClick={() => set({ message: { ...message, read: !message?.read } })}>
              {message?.read && <Icon name="tick" size={16} />}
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
