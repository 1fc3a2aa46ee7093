/*
 * Shows a fixed group of example meanings side by side in two chosen languages. The choice of
 * group and languages is the one thing the person controls; it is kept by `useStoredForm`, and the
 * cards, the count and the saved text are all derived from it on render or on save. Changes to the
 * choice go through `choose`, which also clears the message of an earlier save. Saving is offered
 * just when the caller passes `onCollect`.
 */
import { oneOf } from '../../base/checks';
import { directionOf } from '../../base/languages';
import {
  MEANING_SET_LABELS as LABELS,
  MEANING_SET_LANGUAGES,
  MEANING_SETS,
  type MeaningSet,
  type MeaningSetLanguage,
} from '../../content/workshop/meaning-sets';
import { useLocale } from '../../shell/language/locale';
import { LOCALE_NAMES } from '../../shell/language/texts';
import { PanelField } from '../../ui/fields/panel-field';
import { SelectInput } from '../../ui/fields/select-input';
import { IconButton } from '../../ui/icons/icon';
import type { PublicToolProps } from '../public-tool/public-tool';
import { ToolActions, useToolMessage } from '../public-tool/tool-actions';
import { ToolFrame } from '../public-tool/tool-frame';
import { takeFields, useStoredForm } from '../public-tool/use-stored-form';
import './language.css';

/**
 * The keys are the source of the `Group` type, of the options in the select and of the check on
 * stored values, so a new group is added here. The labels name both languages and are not
 * translated.
 */
const GROUPS = { bank: 'Bank / bank', order: 'Ordnung / order' } as const;
type Group = keyof typeof GROUPS;

interface Choice {
  group: Group;
  left: MeaningSetLanguage;
  right: MeaningSetLanguage;
}

/**
 * Serves as the starting choice and gives `takeFields` the shape of the form.
 */
const FIRST_CHOICE: Choice = { group: 'bank', left: 'de', right: 'en' };
const isLanguage = oneOf(MEANING_SET_LANGUAGES);
/**
 * One check for each field of `Choice`. What was stored may come from an earlier state of the
 * tool, so it is not taken over as it is.
 */
const CHOICES = { group: oneOf(Object.keys(GROUPS)), left: isLanguage, right: isLanguage };

/**
 * The language code selects the subdomain, and the word is encoded as one path segment: "für"
 * becomes "f%C3%BCr".
 */
const wordLink = (language: MeaningSetLanguage, word: string): string =>
  `https://${language}.wiktionary.org/wiki/${encodeURIComponent(word)}`;

/** Shows, on fixed examples, how the meanings of one word part ways between two languages. */
export function MeaningSetsTool({ onCollect }: Partial<Pick<PublicToolProps, 'onCollect'>>) {
  const { p } = useLocale();
  const [{ group, left, right }, setChoice] = useStoredForm('korvo_meaning_sets_v1', (stored) =>
    takeFields(stored, FIRST_CHOICE, CHOICES),
  );
  const { message, save, clear } = useToolMessage();
  const sets = MEANING_SETS.filter((set) => set.group === group);
  // The note about the model belongs to the group `order` alone. It appears both on the page and
  // in the saved text, so both places read this flag.
  const isOrder = group === 'order';

  // Lays the new fields over the current choice. The swap button passes both sides in one call, so
  // de / en becomes en / de without a state in between where both are the same. The message is
  // cleared because it spoke of the choice before.
  const choose = (fields: Partial<Choice>) => {
    setChoice({ group, left, right, ...fields });
    clear();
  };
  // The side is both the key of the label and the field that is changed, so one function serves
  // both selects.
  const languageField = (side: 'left' | 'right', value: MeaningSetLanguage) => (
    <PanelField label={p(LABELS[side])}>
      <SelectInput
        options={MEANING_SET_LANGUAGES}
        value={value}
        label={(language) => LOCALE_NAMES[language]}
        onChange={(language) => choose({ [side]: language })}
      />
    </PanelField>
  );
  // Builds the plain text that is saved, from the choice at the time of the press. Blank lines
  // part the heading, the sets and the closing note; within a set, single line breaks part the
  // words, the definition, the examples and the links.
  const describe = () =>
    [
      `${p(LABELS.selected)} · ${LOCALE_NAMES[left]} / ${LOCALE_NAMES[right]}`,
      ...sets.map(({ label, definition, words, examples }) =>
        [
          `${p(label)}: ${words[left]} → ${words[right]}`,
          p(definition),
          examples[left],
          examples[right],
          wordLink(left, words[left]),
          wordLink(right, words[right]),
        ].join('\n'),
      ),
      p(LABELS.languageNote) + (isOrder ? `\n${p(LABELS.model)}` : ''),
    ].join('\n\n');

  return (
    <ToolFrame
      action="language"
      family="Dictra"
      title={p(LABELS.title)}
      about={p(LABELS.languageNote)}
      form={
        <>
          <PanelField label={p(LABELS.meaning)}>
            <SelectInput
              options={Object.keys(GROUPS) as Group[]}
              value={group}
              label={(key) => GROUPS[key]}
              onChange={(next) => choose({ group: next })}
            />
          </PanelField>
          <div className="pair">
            {languageField('left', left)}
            <IconButton name="swap" label={p(LABELS.reverse)} onClick={() => choose({ left: right, right: left })} />
            {languageField('right', right)}
          </div>
          <p className="k-small">
            {sets.length} · {p(LABELS.selected)}
          </p>
        </>
      }
    >
      {sets.map((set) => (
        <SetCard key={set.id} {...{ set, left, right }} />
      ))}
      {isOrder && <p className="vx-tool-note">{p(LABELS.model)}</p>}
      <ToolActions
        message={message}
        canSave
        onSave={onCollect && (() => save(() => onCollect(p(LABELS.title), describe())))}
      />
    </ToolFrame>
  );
}

function SetCard({ set, left, right }: Omit<Choice, 'group'> & { set: MeaningSet }) {
  const { p } = useLocale();
  const { label, definition, words, examples } = set;
  // Nothing stops a person from choosing the same language on both sides. The lists below
  // therefore use the position as key; with the language as key, de / de would give two equal
  // keys.
  const sides = [left, right] as const;
  return (
    <article className="meaning-set">
      <h3 className="k-h4">{p(label)}</h3>
      <p className="k-h">
        <bdi lang={left}>{words[left]}</bdi> ↔ <bdi lang={right}>{words[right]}</bdi>
      </p>
      <p>{p(definition)}</p>
      <p className="k-small">{p(LABELS.contextual)}</p>
      {sides.map((language, side) => (
        <p key={`${side}`} className="k-read" lang={language} dir={directionOf(language)}>
          {examples[language]}
        </p>
      ))}
      <p className="k-small">
        {sides.map((language, side) => (
          <a key={`${side}`} href={wordLink(language, words[language])} target="_blank" rel="noreferrer">
            {p(LABELS.dictionary)} · {LOCALE_NAMES[language]} <span data-turn>↗</span>
          </a>
        ))}
      </p>
    </article>
  );
}
