import { type ReactNode, useState } from 'react';
import { storedTexts } from '../../model/board/stored-texts';
import type { BoardDocument } from '../../model/board/types';
import { elementsOf } from '../../model/edit/element-index';
import type { ElementRef } from '../../model/records/element-ref';
import type { SourceEvent, SourceFact } from '../../model/records/source-order';
import { openSourceOriginal, type SourceOriginal } from '../../model/sources/open-source-original';
import { type SourceOrderEntry, sourceOrderAt } from '../../model/sources/source-orders';
import { useLocale } from '../../shell/language/locale';
import { SafeLink } from '../../ui/links/safe-link';
import { useAppLink } from '../../ui/links/use-app-link';
import { Sheet } from '../../ui/overlay/sheet';
import { EventTime, sourceDate } from './event-time';
import { isReadableHere, OriginalReader } from './original-reader';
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
      <EventFields data={data} action={storedTexts(entry.node).body} />
    </>
  );
}

function EventFields({ data, action, end }: { data: SourceEvent; action?: string; end?: string }) {
  const { locale, p } = useLocale();
  const { participant, context, level, direction, effect } = data;
  return (
    <Fields
      fields={[
        ['end', end && sourceDate(end, locale)],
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

interface SourceContentsProps {
  root: BoardDocument;
  element: ElementRef;
}

/** What is known about an event or a fact that is opened as an element. Its day, text and facts stand beside it. */
export function SourceContents({ root, element }: SourceContentsProps) {
  const [isReading, setReading] = useState(false);
  const entry = sourceOrderAt(elementsOf(root), element);
  if (!entry || entry.data.kind === 'topic') return null;
  const { data } = entry;
  if (data.kind === 'event') {
    return (
      <div className="source-order">
        <EventFields data={data} end={data.end} />
      </div>
    );
  }
  const original = openSourceOriginal(root, entry);
  return (
    <div className="source-order">
      <FactDetails data={data} original={original} onRead={() => setReading(true)} />
      {original && (
        <Sheet open={isReading} onClose={() => setReading(false)} long title={<bdi>{original.title}</bdi>}>
          <div className="source-order">
            <OriginalReader original={original} locator={data.locator} />
          </div>
        </Sheet>
      )}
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
