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
import { recordWays } from './record-ways';
import './records.css';

interface RecordStepsProps {
  record: StandardRecord;
  /** What belongs to the project. */
  members?: readonly ElementEntry[];
  set(patch: Partial<StandardRecord>): void;
}

/** The goal of a project, and how far it has got. */
export function RecordSteps({ record, members = [], set }: RecordStepsProps) {
  const { p } = useLocale();
  const { goal, milestones = [] } = record;
  const tasks = members.filter(isTask);
  const total = milestones.length + tasks.length;
  const done = milestones.filter((step) => step.done).length + tasks.filter(({ node }) => isDone(node)).length;
  return (
    <>
      {goal && (
        <p>
          <bdi>{goal}</bdi>
        </p>
      )}
      {total > 0 && (
        <div className="record-progress">
          <span>
            {p(STANDARD_ORDER_LABELS.progress)} · <bdi>{`${done}/${total}`}</bdi>
          </span>
          <span className="k-progress" aria-hidden="true">
            <i style={{ '--done': done / total } as CSSProperties} />
          </span>
        </div>
      )}
      {milestones.length > 0 && (
        <ul className="record-steps">
          {milestones.map((step) => (
            <li key={step.id}>
              {/* biome-ignore lint/a11y/noLabelWithoutControl: the button is inside */}
              <label>
                <CheckButton
                  label={step.title}
                  checked={step.done}
                  onChange={(ticked) =>
                    set({ milestones: milestones.map((other) => (other === step ? { ...step, done: ticked } : other)) })
                  }
                />
                <bdi>{step.title}</bdi>
              </label>
            </li>
          ))}
        </ul>
      )}
    </>
  );
}

interface RecordLinksProps extends Pick<RecordStepsProps, 'record' | 'set'> {
  /** The order whose fields it shows. */
  shown: StandardOrderKey;
}

/** Ways to reach somebody, a place on the map, and what one has seen of it. */
export function RecordLinks({ shown, record, set }: RecordLinksProps) {
  const { p } = useLocale();
  const label = (name: StandardOrderLabel) => p(STANDARD_ORDER_LABELS[name]);
  const { message, place } = record;
  const ways = recordWays(record);
  const isPlace = place || shown === 'places';
  const isMessage = message || shown === 'messages';
  if (ways.length === 0 && !isPlace && !isMessage) return null;
  return (
    <div className="record-links">
      {ways.map(({ name, text, href }) =>
        name === 'map' ? (
          <SafeLink key={name} className="k-chip" href={href}>
            {label(name)}
          </SafeLink>
        ) : (
          <a key={name} className="k-chip" href={href}>
            {label(name)} <bdi dir="ltr">{text}</bdi>
          </a>
        ),
      )}
      {isPlace && (
        <Chip aria-pressed={!!place?.visited} onClick={() => set({ place: { ...place, visited: !place?.visited } })}>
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
  );
}
