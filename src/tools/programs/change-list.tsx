import { type ReactNode, useState } from 'react';
import { ownValue } from '../../base/lookup';
import { dayText } from '../../base/moment-format';
import { fillText } from '../../base/text';
import type { IconName } from '../../content/drawings/icon-paths';
import type { VariableValue } from '../../model/graph/project-records';
import type { FieldChange, ProgramChange } from '../../model/script/program-changes';
import { useLocale } from '../../shell/language/locale';
import { Icon } from '../../ui/icons/icon';
import { COUNTED_TEXTS, FIELD_TEXTS, KIND_TEXTS, PROGRAM_TEXTS } from './texts';
import { useCounted } from './use-counted';
import { valueText } from './value-text';

const FIRST = 6;

interface ChangeListProps {
  title: ReactNode;
  icon: IconName;
  className?: string;
  changes: readonly ProgramChange[];
}

/** A list of changes of one kind, each with its name and a summary. */
export function ChangeList({ title, icon, className = '', changes }: ChangeListProps) {
  const { p } = useLocale();
  const [showsAll, setShowsAll] = useState(false);
  if (changes.length === 0) return null;
  return (
    <section className={`group ${className}`.trimEnd()}>
      <h2>{title}</h2>
      <ul>
        {(showsAll ? changes : changes.slice(0, FIRST)).map((change) => (
          <li key={`${change.kind} ${change.id}`}>
            <i>
              <Icon name={icon} size={16} />
            </i>
            <span>
              <b>
                <Name of={change} />
                {change.kind === 'relation' && (
                  <>
                    <Arrow />
                    <bdi>{change.to}</bdi>
                  </>
                )}
              </b>
              <span className="k-small">
                <About change={change} isRemoved={icon === 'minus'} />
              </span>
            </span>
          </li>
        ))}
      </ul>
      {!showsAll && changes.length > FIRST && (
        <button type="button" className="k-button" onClick={() => setShowsAll(true)}>
          {fillText(p(PROGRAM_TEXTS.allOf), { count: changes.length })}
        </button>
      )}
    </section>
  );
}

function Name({ of: { kind, name } }: { of: ProgramChange }) {
  const { p } = useLocale();
  const text = ownValue(KIND_TEXTS, kind);
  return <bdi>{name || (text && p(text))}</bdi>;
}

const Arrow = () => (
  <>
    {' '}
    <span data-turn>→</span>{' '}
  </>
);

function About({ change, isRemoved }: { change: ProgramChange; isRemoved: boolean }) {
  const { p, locale } = useLocale();
  const counted = useCounted();
  if (change.fields.length > 0) {
    return change.fields.map((field, index) => (
      <span key={field.field}>
        {index > 0 && ' · '}
        <Field {...field} of={change.kind} />
      </span>
    ));
  }
  switch (change.kind) {
    case 'order':
      return isRemoved && change.elements > 0
        ? counted(COUNTED_TEXTS.orderOf, change.elements)
        : p(PROGRAM_TEXTS.order);
    case 'relation':
      return change.label ? fillText(p(PROGRAM_TEXTS.connectionCalled), change) : p(PROGRAM_TEXTS.connection);
    case 'element': {
      const place = change.order ? fillText(p(PROGRAM_TEXTS.elementIn), change) : p(PROGRAM_TEXTS.element);
      return change.date ? `${place} · ${dayText(change.date, locale)}` : place;
    }
    case 'variable':
      return `${p(PROGRAM_TEXTS.variable)} · ${valueText('value', change.value, locale)}`;
    default:
      return change.name && p(KIND_TEXTS[change.kind]);
  }
}

function Field({ field, before, after, of }: FieldChange & { of: ProgramChange['kind'] }) {
  const { p, locale } = useLocale();
  const name = p(of === 'project' && field === 'name' ? KIND_TEXTS.project : FIELD_TEXTS[field]);
  if (before === undefined || after === undefined) return name;
  const readable = (value: VariableValue) => {
    if (value === '') return '–';
    if (field === 'date') return dayText(String(value), locale);
    return valueText(field, value, locale);
  };
  return (
    <>
      {name}: <bdi>{readable(before)}</bdi>
      <Arrow />
      <bdi>{readable(after)}</bdi>
    </>
  );
}
