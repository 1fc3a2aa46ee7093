import type { LocalizedText } from '../../base/languages';
import { ownValue } from '../../base/lookup';
import { ART_KINDS, WORK_PASS_LABELS as LABELS } from '../../content/workshop/work-pass-labels';
import type { WorkPass, WorkPassStep } from '../../model/tool-records/work-pass';
import type { WorkPassPdfInput } from './page-layout';

type Translate = (text: LocalizedText) => string;
export type PassLabel = keyof typeof LABELS;

/** The name of a kind of art; a kind that isn't ours as it is stored. */
export function artKindLabel(kind: string, p: Translate): string {
  const label = ownValue<LocalizedText>(ART_KINDS, kind);
  return label ? p(label) : kind;
}

/** The facts of a pass that aren't empty, with their labels. */
export function passFacts(work: WorkPass, p: Translate): [PassLabel, string][] {
  const facts: [PassLabel, string][] = [
    ['kind', artKindLabel(work.kind, p)],
    ['technique', work.technique],
    ['material', work.material],
    ['date', work.createdOn],
    ['edition', work.edition],
    ['rights', work.rights],
    ['source', work.source],
    ['review', p(LABELS[work.review])],
  ];
  return facts.filter(([, value]) => value);
}

export const minutesText = ({ minutes }: WorkPassStep): string => (minutes === undefined ? '' : `${minutes} min`);

/** What is printed of a pass. */
export function pdfInputOf(work: WorkPass, p: Translate, image: string | undefined, rtl: boolean): WorkPassPdfInput {
  const { title, artist, externalReference, original, steps } = work;
  const field = (label: PassLabel, value: string) => ({ label: p(LABELS[label]), value });
  const file = original && `${original.name}\n${original.mime} · ${original.size} bytes\nSHA-256: ${original.sha256}`;
  return {
    title,
    subtitle: `dOPUS · ${p(LABELS.title)}`,
    fields: [
      field('artist', artist),
      ...passFacts(work, p).map(([label, value]) => field(label, value)),
      ...(externalReference ? [field('external', externalReference)] : []),
      ...(file ? [field('originalLabel', file)] : []),
    ],
    steps: steps.map((step) => ({
      title: step.title.trim() ? step.title : p(LABELS.step),
      body: [step.body, minutesText(step)].filter(Boolean).join('\n'),
    })),
    note: `${p(LABELS.own)}\n${p(LABELS.statusNote)}`,
    image,
    rtl,
  };
}
