import { directionOf, type Locale, type LocalizedText, textForLocale } from '../../base/languages';
import { ownValue } from '../../base/lookup';
import { dayText } from '../../base/moment-format';
import { numberFormat } from '../../base/numbers/number-format';
import { ART_KINDS, WORK_PASS_LABELS as LABELS } from '../../content/workshop/work-pass-labels';
import type { WorkPass, WorkPassStep } from '../../model/element/text/work-pass';
import type { WorkPassPdfInput } from './page-layout';

export type PassLabel = keyof typeof LABELS;

/** The name of a kind of art; a kind that isn't ours as it is stored. */
export function artKindLabel(kind: string, locale: Locale): string {
  const label = ownValue<LocalizedText>(ART_KINDS, kind);
  return label ? textForLocale(label, locale) : kind;
}

/** The facts of a pass that aren't empty, with their labels. */
export function passFacts(work: WorkPass, locale: Locale): [PassLabel, string][] {
  const facts: [PassLabel, string][] = [
    ['kind', artKindLabel(work.kind, locale)],
    ['technique', work.technique],
    ['material', work.material],
    ['date', work.createdOn && dayText(work.createdOn, locale)],
    ['edition', work.edition],
    ['rights', work.rights],
    ['source', work.source],
    ['review', textForLocale(LABELS[work.review], locale)],
  ];
  return facts.filter(([, value]) => value);
}

/** The same in all languages, as in the stored pass. */
export const minutesText = ({ minutes }: WorkPassStep): string => (minutes === undefined ? '' : `${minutes} min`);

/** What is printed of a pass. */
export function pdfInputOf(work: WorkPass, locale: Locale, image: string | undefined): WorkPassPdfInput {
  const p = (text: LocalizedText) => textForLocale(text, locale);
  const { title, artist, externalReference, original, steps } = work;
  const field = (label: PassLabel, value: string) => ({ label: p(LABELS[label]), value });
  const size = numberFormat(locale, { style: 'unit', unit: 'byte', unitDisplay: 'long' });
  const file = original && `${original.name}\n${original.mime} · ${size(original.size)}\nSHA-256: ${original.sha256}`;
  return {
    title,
    subtitle: `dOPUS · ${p(LABELS.title)}`,
    fields: [
      field('artist', artist),
      ...passFacts(work, locale).map(([label, value]) => field(label, value)),
      ...(externalReference ? [field('external', externalReference)] : []),
      ...(file ? [field('originalLabel', file)] : []),
    ],
    steps: steps.map((step) => ({
      title: step.title.trim() ? step.title : p(LABELS.step),
      body: [step.body, minutesText(step)].filter(Boolean).join('\n'),
    })),
    note: `${p(LABELS.own)}\n${p(LABELS.statusNote)}`,
    image,
    rtl: directionOf(locale) === 'rtl',
  };
}
