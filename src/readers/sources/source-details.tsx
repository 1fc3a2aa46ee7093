import type { ReactNode } from 'react';
import type { SourceEvent, SourceFact, SourceOrder } from '../../model/records/source-order';
import type { SourceOriginal } from '../../model/sources/open-source-original';
import type { SourceOrderEntry } from '../../model/sources/source-orders';
import { useLocale } from '../../shell/language/locale';
import { SafeLink } from '../../ui/links/safe-link';
import { useAppLink } from '../../ui/links/use-app-link';
import { EventTime, sourceDate } from './event-time';
import { isReadableHere } from './original-reader';
import { SOURCE_ORDER_LABELS as LABELS } from './source-order-labels';
import './sources.css';

type Field = readonly [label: keyof typeof LABELS, value: ReactNode];

/** Terms and values; empty ones are left out. */
function Fields({ fields }: { fields: readonly Field[] }) {
  const { p } = useLocale();
  return (
    <dl>
      {fields.map(
        ([label, value]) =>
          value && (
            <div key={label}>
              <dt>{p(LABELS[label])}</dt>
              <dd dir="auto" className={label === 'action' ? 'k-read' : undefined}>
                {value}
              </dd>
            </div>
          ),
      )}
    </dl>
  );
}

export function EventDetails({ entry, data }: { entry: SourceOrderEntry; data: SourceEvent }) {
  return (
    <>
      <EventTime entry={entry} />
      <EventFields data={data} action={entry.node.body} />
    </>
  );
}

function EventFields({ data, action }: { data: SourceEvent; action?: string }) {
  const { p } = useLocale();
  const { participant, context, level, direction, effect } = data;
  return (
    <Fields
      fields={[
        ['participant', participant],
        ['action', action],
        ['context', context],
        ['level', level],
        ['direction', p(LABELS[direction])],
        ['effect', effect],
      ]}
    />
  );
}

function FactFields({ data }: { data: SourceFact }) {
  const { locale, p } = useLocale();
  const { review = 'unchecked', medium, issuer, locator, sourceDate: date } = data;
  return (
    <Fields
      fields={[
        ['review', p(LABELS[review])],
        ['medium', p(LABELS[medium])],
        ['issuer', issuer],
        ['locator', locator],
        ['sourceDate', date && sourceDate(date, locale)],
      ]}
    />
  );
}

/**
 * What is known about a source that has nothing above it: it came with a work, or its event or topic was deleted. The
 * day and the text of an event stand beside it.
 */
export function LoneSource({ data }: { data: SourceOrder }) {
  if (data.kind === 'topic') return null;
  return (
    <div className="source-order">
      {data.kind === 'fact' ? <FactFields data={data} /> : <EventFields data={data} />}
    </div>
  );
}

interface FactDetailsProps {
  data: SourceFact;
  /** Missing when the original, or the version that was cited, is gone. */
  original: SourceOriginal | undefined;
  onRead(): void;
}

export function FactDetails({ data, original, onRead }: FactDetailsProps) {
  const { p } = useLocale();
  const { hasFailed, onClick } = useAppLink(original?.url ?? '', original?.ref.nodeId);
  return (
    <>
      <FactFields data={data} />
      {original && isReadableHere(original) && (
        <button type="button" className="k-button main" onClick={onRead}>
          {p(LABELS.openOriginal)}
        </button>
      )}
      {original && !isReadableHere(original) && (
        <SafeLink className="k-button main" href={original.url} onClick={onClick}>
          {p(LABELS.openOriginal)} <span data-turn>↗</span>
        </SafeLink>
      )}
      {(!original || hasFailed) && <p role="alert">{p(LABELS.unavailable)}</p>}
    </>
  );
}
